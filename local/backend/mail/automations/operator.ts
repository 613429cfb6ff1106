/*
 * Changes an automation's state from outside its normal run: pauses it, resumes it, or ends one
 * person's wait. Each function first checks the stored status and writes nothing if it doesn't
 * fit, so repeating a pause or resume has no effect. Pausing and resuming also send mails that
 * point to the automation's screen.
 */
import type { SequencePauseReason } from '../../../../shared/mail/mailSequences.ts'
import { patchFields, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { sequenceName } from '../../admin/createTranslator.ts'
import { buildOwnerMails } from '../sending/buildOwnerMails.ts'
import { sendDecisionMails } from '../sending/operator.ts'
import { type Enrollment, enrollmentsPath, sequenceAt } from './sequenceRecord.ts'
import { resumedFields } from './sequenceStatus.ts'

/** For a pause without a member's doing. Tells the owners. */
export function pauseSequenceFor(services: Services, path: string, pauseReason: SequencePauseReason): void {
  const sequence = sequenceAt(services.records, path)
  // Without this check, a second pause would replace `pauseReason` and `pausedAt` and mail the
  // owners again.
  if (sequence?.status !== 'active') return
  const mails = buildOwnerMails(services, workspaceOf(path), 'automationStopped', {
    screen: screenOf(path),
    nameIn: (language) => sequenceName(sequence, language),
  })
  const pausedAt = new Date(services.clock.now())
  services.outbox.sendAll(
    mails,
    patchFields(path, { status: 'paused', pauseReason, pausedAt, waiting: undefined }),
  )
}

const screenOf = (path: string) => `mail/automations/${idInPath(path)}`

/** Ends a pause that only an operator can end. Returns false if the automation wasn't paused. */
export function resumePausedSequence(services: Services, path: string, ...extraWrites: Write[]): boolean {
  if (sequenceAt(services.records, path)?.status !== 'paused') return false
  // `extraWrites` share the commit with the new status, and are dropped if the automation wasn't
  // paused.
  services.records.commit([patchFields(path, resumedFields(services)), ...extraWrites])
  sendDecisionMails(services, workspaceOf(path), 'automation', undefined, screenOf(path))
  return true
}

/**
 * Makes an active person due and clears their hold. The same commit sets the automation's `nextAt`
 * to now, which would otherwise keep its old time.
 */
export function endPersonsWait({ records, clock }: RecordServices, path: string, consentId: string): void {
  const enrollmentPath = `${enrollmentsPath(path)}/${consentId}`
  if (records.get<Enrollment>(enrollmentPath)?.status !== 'active') return
  records.commit([
    patchFields(enrollmentPath, { isDue: true, isFree: true, hold: undefined }),
    patchFields(path, { nextAt: new Date(clock.now()) }),
  ])
}
