import type { SequencePauseReason } from '../../../../shared/mail/mailSequences.ts'
import { patchFields, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { sendDecisionMails } from '../sending/operator.ts'
import { type Enrollment, enrollmentsPath, sequenceAt } from './sequenceRecord.ts'
import { resumedFields } from './sequenceStatus.ts'

export function simulateAutoPause(
  { records, clock }: RecordServices,
  path: string,
  pauseReason: SequencePauseReason,
): void {
  if (sequenceAt(records, path)?.status !== 'active') return
  const pausedAt = new Date(clock.now())
  records.commit([patchFields(path, { status: 'paused', pauseReason, pausedAt, waiting: undefined })])
}

/** Ends a pause that only an operator can end. Returns false if the automation wasn't paused. */
export function resumePausedSequence(services: Services, path: string, ...extraWrites: Write[]): boolean {
  if (sequenceAt(services.records, path)?.status !== 'paused') return false
  services.records.commit([patchFields(path, resumedFields(services)), ...extraWrites])
  sendDecisionMails(
    services,
    workspaceOf(path),
    'automation',
    undefined,
    `mail/automations/${idInPath(path)}`,
  )
  return true
}

export function endPersonsWait({ records, clock }: RecordServices, path: string, consentId: string): void {
  const enrollmentPath = `${enrollmentsPath(path)}/${consentId}`
  if (records.get<Enrollment>(enrollmentPath)?.status !== 'active') return
  records.commit([
    patchFields(enrollmentPath, { isDue: true, isFree: true, hold: undefined }),
    patchFields(path, { nextAt: new Date(clock.now()) }),
  ])
}
