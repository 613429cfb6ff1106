import { setTimeout } from 'node:timers/promises'
import { isSenderComplete } from '../../../../shared/mail/mailSender.ts'
import type { SequenceWaitReason } from '../../../../shared/mail/mailSequences.ts'
import { parseDate } from '../../../../shared/stored.ts'
import { patchFields, pathPatternOf, workspaceOf } from '../../../documents/records.ts'
import type { Job } from '../../../Scheduler.ts'
import type { Services } from '../../../services.ts'
import { findHoldReason, senderPath } from '../sending/sendingState.ts'
import { PORTION_SIZE } from '../sending/sendPortion.ts'
import { pauseSequenceFor } from './operator.ts'
import { byActive, enrollmentsPath, sequenceAt } from './sequenceRecord.ts'
import { SequenceRun } from './sequenceRun.ts'
import { buildDepartureWrite } from './updateEnrollments.ts'

/**
 * The pause after each portion of `PORTION_SIZE` people. It limits the speed to about 1000 people a second, so that a
 * member has time to stop the sending.
 */
const PORTION_PAUSE_MS = 125

/**
 * Sends the e-mails of an automation that are due. The commit that stores a person's e-mail also moves them to the next
 * step, so that nobody gets an e-mail twice after a restart.
 *
 * If the automation is archived, removes the people who are still in it instead.
 */
export const sequenceJob = (services: Services): Job => ({
  path: pathPatternOf('mailSequences'),
  dueAt: ({ status, nextAt }) =>
    status === 'active' || status === 'archived' ? parseDate(nextAt)?.getTime() : undefined,
  async run(path, stopping) {
    while (!stopping.aborted && runPortion(services, path)) {
      await setTimeout(PORTION_PAUSE_MS, undefined, { signal: stopping }).catch(() => {})
    }
  },
})

function runPortion(services: Services, path: string): boolean {
  const { records } = services
  const sequence = sequenceAt(records, path)
  if (sequence?.status === 'archived') return removeWaitingPeople(services, path)
  if (sequence?.status !== 'active') return false
  const reason = findWaitReason(services, workspaceOf(path))
  if (reason) {
    records.commit([patchFields(path, { waiting: { reason }, nextAt: undefined })])
    return false
  }
  const run = new SequenceRun(services, path, sequence)
  run.processDue(PORTION_SIZE)
  const { isBroken, isComplete, waitReason, nextAt } = run
  if (isBroken) {
    pauseSequenceFor(services, path, 'checks')
    return false
  }
  const waiting = waitReason && { reason: waitReason }
  records.commit([
    ...run.buildWrites(),
    ...(isComplete ? [patchFields(path, { waiting, nextAt: nextAt && new Date(nextAt) })] : []),
  ])
  return !isComplete
}

function findWaitReason({ records }: Services, workspace: string): SequenceWaitReason | undefined {
  const holdReason = findHoldReason(records, workspace)
  // `paused` means that the workspace's e-mail sender is suspended. Members see the same message as during a review.
  if (holdReason === 'paused') return 'review'
  if (holdReason) return holdReason as SequenceWaitReason
  const isReady = isSenderComplete(records.readOrEmpty('mailSettings', senderPath(workspace)))
  return isReady ? undefined : 'no_sender'
}

function removeWaitingPeople({ records, documents }: Services, path: string): boolean {
  const people = documents.find(enrollmentsPath(path), byActive, 'active', PORTION_SIZE)
  records.commit([
    ...people.map((one) => buildDepartureWrite(one.path)),
    ...(people.length === 0 ? [patchFields(path, { nextAt: undefined })] : []),
  ])
  return people.length > 0
}
