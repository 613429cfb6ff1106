import { AUTO_PAUSE_REASONS, type SequencePauseReason } from '../../../../shared/mail/mailSequences.ts'
import { oneOf } from '../../../../shared/stored.ts'
import { fieldsWrite, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { tell } from '../sending/operator.ts'
import { type Enrollment, enrollmentsPath, sequenceAt } from './sequenceRecord.ts'
import { resumed } from './status.ts'

export function pauseSequence(
  { records, clock }: RecordServices,
  path: string,
  pauseReason: SequencePauseReason,
): void {
  const sequence = sequenceAt(records, path)
  if (sequence?.status !== 'active' && sequence?.status !== 'paused') return
  const isPausedByMember = sequence.pauseReason === 'user' || sequence.isPausedByMember || undefined
  const pausedAt = new Date(clock.now())
  records.commit([
    fieldsWrite(path, { status: 'paused', pauseReason, isPausedByMember, pausedAt, waiting: undefined }),
  ])
}

export function letSequenceGoOn(services: Services, path: string, ...along: Write[]): boolean {
  const { status, pauseReason, isPausedByMember } = sequenceAt(services.records, path) ?? {}
  if (status !== 'paused') return false
  const goesOn = isPausedByMember ? { pauseReason: 'user' } : resumed(services)
  services.records.commit([fieldsWrite(path, { ...goesOn, isPausedByMember: undefined }), ...along])
  if (!isPausedByMember && oneOf(pauseReason, AUTO_PAUSE_REASONS)) {
    tell(services, workspaceOf(path), 'automation', undefined, `mail/automations/${idInPath(path)}`)
  }
  return true
}

/** Ends one person's wait now, while everybody else keeps waiting. */
export function endPersonsWait({ records, clock }: RecordServices, path: string, noteId: string): void {
  const place = `${enrollmentsPath(path)}/${noteId}`
  if (records.get<Enrollment>(place)?.status !== 'active') return
  records.commit([
    fieldsWrite(place, { isDue: true, isFree: true, hold: undefined }),
    fieldsWrite(path, { nextAt: new Date(clock.now()) }),
  ])
}
