import { setImmediate, setTimeout } from 'node:timers/promises'
import { isSenderComplete } from '../../../../shared/mail/mailSender.ts'
import type { SequenceWaitReason } from '../../../../shared/mail/mailSequences.ts'
import { timeOf } from '../../../../shared/stored.ts'
import type { Job } from '../../../background.ts'
import { anyPathOf, fieldsWrite, workspaceOf } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { heldReason, senderPath } from '../sending/sendingStanding.ts'
import { PORTION } from '../sending/sendPortion.ts'
import { leaveWrite } from './contactNews.ts'
import { Round } from './round.ts'
import { byActive, enrollmentsPath, sequenceAt } from './sequenceRecord.ts'

/** The pause between two portions, so that a member has time to stop the sending. */
const PORTION_MS = 125

/**
 * Runs an automation, also after a restart. The commit that stores a person's e-mail also moves them to the next step,
 * so that nobody gets an e-mail twice.
 */
export const sequenceJob = (services: Services): Job => ({
  path: anyPathOf('mailSequences'),
  dueAt: ({ status, nextAt }) =>
    status === 'active' || status === 'archived' ? timeOf(nextAt)?.getTime() : undefined,
  async run(path, stopping) {
    while (!stopping.aborted && (await goOn(services, path))) {
      await setTimeout(PORTION_MS, undefined, { signal: stopping }).catch(() => {})
    }
  },
})

/** Handles one portion of the people who are due. Returns false if nobody else is due now. */
async function goOn(services: Services, path: string): Promise<boolean> {
  // Many people may be due at once. Let the server answer other requests in between.
  await setImmediate()
  const { records } = services
  const sequence = sequenceAt(records, path)
  if (sequence?.status === 'archived') return dismiss(services, path)
  if (sequence?.status !== 'active') return false
  const reason = reasonToWait(services, workspaceOf(path))
  if (reason) {
    records.commit([fieldsWrite(path, { waiting: { reason }, nextAt: undefined })])
    return false
  }
  const round = new Round(services, path, sequence)
  round.takeOn(PORTION)
  const { isBroken, isOver, waitsFor, nextAt } = round
  if (isBroken) {
    records.commit([fieldsWrite(path, { status: 'paused', pauseReason: 'checks', waiting: undefined })])
    return false
  }
  const waiting = waitsFor && { reason: waitsFor }
  records.commit([
    ...round.writes(),
    ...(isOver ? [fieldsWrite(path, { waiting, nextAt: nextAt && new Date(nextAt) })] : []),
  ])
  return !isOver
}

function reasonToWait({ records }: Services, workspace: string): SequenceWaitReason | undefined {
  const held = heldReason(records, workspace)
  // Only the sender is suspended. Members see this as a review.
  if (held === 'paused') return 'review'
  if (held) return held as SequenceWaitReason
  const isReady = isSenderComplete(records.readOrEmpty('mailSettings', senderPath(workspace)))
  return isReady ? undefined : 'no_sender'
}

/** Removes people who still wait in an archived automation. Returns false once nobody is left. */
function dismiss({ records, documents }: Services, path: string): boolean {
  const people = documents.find(enrollmentsPath(path), byActive, 'active', PORTION)
  records.commit([
    ...people.map((one) => leaveWrite(one.path)),
    ...(people.length === 0 ? [fieldsWrite(path, { nextAt: undefined })] : []),
  ])
  return people.length > 0
}
