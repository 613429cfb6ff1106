/*
 * Moves an automation between draft, active, paused and archived. `setMailSequenceStatus` checks
 * the caller's role, loads the automation and hands both to the matching entry of `ACTIONS`, which
 * refuses the change or returns the fields to patch. Starting and resuming also pass through
 * `requireReady`, which checks the workspace, the trigger and each step's e-mail. `requireTrigger`
 * is exported because saving an active automation needs the same check.
 */
import { isContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import {
  AUTO_PAUSE_REASONS,
  type SequenceAction,
  type SequencePlan,
} from '../../../../shared/mail/mailSequences.ts'
import type { MailOperations } from '../../../../shared/mail/operations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { parseOption } from '../../../../shared/stored.ts'
import { patchFields } from '../../../documents/records.ts'
import {
  type Call,
  isOperator,
  type OperationsOf,
  refuseWith,
  requireEditor,
  requireMember,
  requireSignIn,
} from '../../call.ts'
import { countErrors } from '../sending/campaignRecord.ts'
import { findHoldReason } from '../sending/sendingState.ts'
import { REFUSALS } from './refusals.ts'
import { type StoredSequence, sequenceAt, sequencesPath } from './sequenceRecord.ts'

interface ActionContext {
  call: Call
  workspace: string
  byOperator: boolean
  sequence: StoredSequence
}

/**
 * Undefined means that the automation already has the wanted status, so nothing is written and a
 * repeated click does no harm.
 */
const ACTIONS: Record<SequenceAction, (context: ActionContext) => Record<string, unknown> | undefined> = {
  start(context) {
    const { call, sequence } = context
    if (sequence.status === 'active') return undefined
    if (sequence.status !== 'draft')
      refuseWith(call, REFUSALS, sequence.status === 'archived' ? 'archived' : 'held')
    requireReady(context)
    const now = new Date(call.clock.now())
    // `startedAt` is set here but not on resuming. `findNewcomers` compares with it, so people who
    // already matched the trigger at the start don't join.
    return { status: 'active', startedAt: now, nextAt: now }
  },

  pause: ({ call, sequence: { status } }) => {
    if (status === 'paused') return undefined
    if (status !== 'active') refuseWith(call, REFUSALS, status === 'archived' ? 'archived' : 'notRunning')
    return { status: 'paused', pauseReason: 'user', waiting: undefined }
  },

  resume(context) {
    const { call, sequence, byOperator } = context
    const { status, pauseReason } = sequence
    if (status === 'active') return undefined
    if (status !== 'paused') refuseWith(call, REFUSALS, status === 'archived' ? 'archived' : 'notRunning')
    // Members can end a pause that they made themselves, but a pause with one of the
    // `AUTO_PAUSE_REASONS` can be ended only by an operator.
    if (!byOperator && parseOption(pauseReason, AUTO_PAUSE_REASONS)) refuseWith(call, REFUSALS, 'held')
    requireReady(context)
    return resumedFields(call)
  },

  archive({ call, sequence: { status } }) {
    if (status === 'archived') return undefined
    // A draft has never run, so it is not archived. `deleteMailSequence` removes it instead.
    if (status === 'draft') refuseWith(call, REFUSALS, 'notRunning')
    const nextAt = new Date(call.clock.now())
    return { status: 'archived', pauseReason: undefined, waiting: undefined, nextAt }
  },
}

export const sequenceStatus = {
  setMailSequenceStatus(call) {
    // Being an operator is checked before the workspace role, because it decides which role is
    // required. It also lets `resume` end an automatic pause.
    const byOperator = isOperator(call, requireSignIn(call).uid)
    // An operator can resume an automation with any role in the workspace, even as a viewer.
    const { workspace } =
      byOperator && call.argument.action === 'resume' ? requireMember(call) : requireEditor(call)
    const { sequenceId, action } = call.argument
    const path = `${sequencesPath(workspace)}/${sequenceId}`
    const sequence = sequenceAt(call.records, path) ?? refuseWith(call, REFUSALS, 'gone')
    const fields = ACTIONS[action]({ call, workspace, byOperator, sequence })
    if (fields) call.records.commit([patchFields(path, fields)])
  },
} satisfies Partial<OperationsOf<MailOperations>>

/** `nextAt` makes the job look at once for e-mails that became due during the pause. */
export const resumedFields = ({ clock }: Pick<Call, 'clock'>) => ({
  status: 'active',
  pauseReason: undefined,
  nextAt: new Date(clock.now()),
})

function requireReady({ call, workspace, sequence }: ActionContext): void {
  const { records } = call
  if (findHoldReason(records, workspace) === 'closed') refuseWith(call, REFUSALS, 'closed')
  // A welcome automation needs its form only to start. Once started, it continues even if the form is deleted.
  if (sequence.kind !== 'welcome') requireTrigger(call, workspace, sequence)
  else if (sequence.status === 'draft' && !records.get(recordPath(workspace, 'mailForms', sequence.formId))) {
    refuseWith(call, REFUSALS, 'noForm')
  }
  // The steps are checked in order and the first bad one ends the call.
  if (sequence.steps.length === 0) refuseWith(call, REFUSALS, 'noEmail')
  for (const [index, { mailId }] of sequence.steps.entries()) {
    const path = recordPath(workspace, 'campaigns', mailId)
    const stored = mailId ? records.get(path) : undefined
    // A step fails if it has no e-mail, if its e-mail was deleted, or if the content has errors.
    // `n` counts from 1 for the message, so a problem at index 0 is reported as step 1.
    if (!stored || countErrors(call, path, stored.content) > 0)
      refuseWith(call, REFUSALS, 'errors', { n: index + 1 })
  }
}

/**
 * Takes a plan and not a stored automation, so that `saveMailSequence` can check changes before
 * storing them.
 */
export function requireTrigger(call: Call, workspace: string, { trigger, stopTagId }: SequencePlan): void {
  const { records } = call
  const { type, formId, tagId, segmentId } = trigger
  // Missing ids are refused first, so the lookups of tags and segments below have an id to work
  // with.
  if ((type === 'tag' && !tagId) || (type === 'segment' && !segmentId)) refuseWith(call, REFUSALS, 'trigger')
  // People with the stop tag can't join, so with the same tag as the trigger nobody ever would.
  if (tagId && tagId === stopTagId) refuseWith(call, REFUSALS, 'sameTag')
  // `any` stands for no particular form, so there is no record to look up.
  if (type === 'form' && formId !== 'any' && !records.get(recordPath(workspace, 'mailForms', formId)))
    refuseWith(call, REFUSALS, 'formGone')
  if (type === 'tag' && !records.get(recordPath(workspace, 'tags', tagId)))
    refuseWith(call, REFUSALS, 'tagGone')
  // A deleted segment and one with an unreadable filter are refused alike, because
  // `buildTriggerFilter` would match nobody with either.
  if (
    type === 'segment' &&
    !isContactFilter(records.get(recordPath(workspace, 'segments', segmentId))?.filters)
  ) {
    refuseWith(call, REFUSALS, 'segmentGone')
  }
}
