import { AUTO_PAUSE_REASONS, type SequencePauseReason } from '../../../../shared/mail/mailSequences.ts'
import { parseOption } from '../../../../shared/stored.ts'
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
  const sequence = sequenceAt(records, path)
  if (sequence?.status !== 'active' && sequence?.status !== 'paused') return
  const isPausedByMember = sequence.pauseReason === 'user' || sequence.isPausedByMember || undefined
  const pausedAt = new Date(clock.now())
  records.commit([
    patchFields(path, { status: 'paused', pauseReason, isPausedByMember, pausedAt, waiting: undefined }),
  ])
}

/**
 * Ends a pause that only an operator can end. If a member had already paused the automation when this pause began, it
 * stays paused, but members can resume it. Returns false if the automation wasn't paused.
 */
export function resumePausedSequence(services: Services, path: string, ...extraWrites: Write[]): boolean {
  const { status, pauseReason, isPausedByMember } = sequenceAt(services.records, path) ?? {}
  if (status !== 'paused') return false
  const fields = isPausedByMember ? { pauseReason: 'user' } : resumedFields(services)
  services.records.commit([patchFields(path, { ...fields, isPausedByMember: undefined }), ...extraWrites])
  if (!isPausedByMember && parseOption(pauseReason, AUTO_PAUSE_REASONS)) {
    sendDecisionMails(
      services,
      workspaceOf(path),
      'automation',
      undefined,
      `mail/automations/${idInPath(path)}`,
    )
  }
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
