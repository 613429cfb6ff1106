import type { SequencePauseReason } from '../../../../shared/mail/mailSequences.ts'
import { fieldsWrite, mergeRecord } from '../../../documents/records.ts'
import type { RecordServices } from '../../../services.ts'
import { type Enrollment, enrollmentsPath, sequenceAt } from './sequenceRecord.ts'
import { resumed } from './status.ts'

/** What the operator decides about an automation. */

export function pauseSequence(
  { records }: RecordServices,
  path: string,
  pauseReason: SequencePauseReason,
): void {
  const sequence = sequenceAt(records, path)
  if (sequence?.status !== 'active' && sequence?.status !== 'paused') return
  records.commit([fieldsWrite(path, { status: 'paused', pauseReason, waiting: undefined })])
}

export function letSequenceGoOn(services: RecordServices, path: string): void {
  if (sequenceAt(services.records, path)?.status !== 'paused') return
  services.records.commit([fieldsWrite(path, resumed(services))])
}

/** Whatever one person waits for is due now, while everybody else waits on. */
export function endPersonsWait({ records, clock }: RecordServices, path: string, mailbox: string): void {
  const place = `${enrollmentsPath(path)}/${mailbox}`
  if (records.get<Enrollment>(place)?.status !== 'active') return
  records.commit([mergeRecord(place, { isDue: true }), fieldsWrite(path, { nextAt: new Date(clock.now()) })])
}
