/*
 * Creates, changes and deletes a workspace's mail automations together with the e-mails of their
 * steps. Each operation first requires an editor, then reads the stored records, refuses what is
 * not allowed, and puts its writes into a single commit. An automation and its e-mails refer to
 * each other by id, so new ids are made before the writes are built. New automations begin as
 * drafts. Starting them is left to `sequenceStatus.ts`, whose trigger check is also used here when
 * a running automation is saved.
 */
import { isDeepStrictEqual } from 'node:util'
import { cleanCampaignName, prepareStoredMail } from '../../../../shared/mail/campaign.ts'
import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import {
  normalizeSequence,
  type SequencePlan,
  type SequenceStep,
  sequenceLimits,
} from '../../../../shared/mail/mailSequences.ts'
import type { MailOperations, StepMails } from '../../../../shared/mail/operations.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { mergeRecord, newId, patchFields, patchRecord, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { type Call, type OperationsOf, refuseWith, requireEditor } from '../../call.ts'
import { REFUSALS } from './refusals.ts'
import { sequenceAt, sequencesPath } from './sequenceRecord.ts'
import { requireTrigger } from './sequenceStatus.ts'

/** In characters of JSON, for all e-mails that are created together. */
const MAX_MAILS_LENGTH = 1_000_000

const bySequence: KeyOf = ({ sequenceId }) => sequenceId?.stringValue

export const sequenceSaving = {
  // Creates an automation if no id is given, and otherwise updates the stored one. The returned id
  // lets the client save the same automation again instead of creating a second one.
  saveMailSequence(call) {
    const { workspace } = requireEditor(call)
    const { sequence: plan, mails: newMails, sequenceId: existingId } = call.argument
    if (JSON.stringify(newMails).length > MAX_MAILS_LENGTH) refuseWith(call, REFUSALS, 'tooLong')
    const isNew = !existingId
    const sequenceId = existingId ?? newId()
    const path = `${sequencesPath(workspace)}/${sequenceId}`
    const before = sequenceAt(call.records, path)
    // Only a new automation adds to the count, so existing ones can still be saved when the
    // workspace is at its limit.
    if (isNew) requireBelowLimit(call, workspace)
    else if (!before) refuseWith(call, REFUSALS, 'gone')
    if (before?.status === 'archived') refuseWith(call, REFUSALS, 'archived')
    // A draft may be incomplete, because `requireReady` checks it at the start. An active
    // automation gets no such later check, so its plan must be usable now.
    if (before?.status === 'active') {
      const pickTrigger = ({ trigger, stopTagId }: SequencePlan) => ({ trigger, stopTagId })
      // Only a changed trigger or stop tag is checked. Otherwise, deleting the tag of a running
      // automation would block every later edit of its steps.
      if (!isDeepStrictEqual(pickTrigger(plan), pickTrigger(before))) requireTrigger(call, workspace, plan)
      if (plan.steps.length === 0) refuseWith(call, REFUSALS, 'noEmail')
    }

    const mails = new Map<string, Write>()
    const steps = plan.steps.map((step): SequenceStep => {
      // The client may not know yet that this step has an e-mail.
      const existingMailId = before?.steps.find(({ id }) => id === step.id)?.mailId
      // The stored e-mail wins over whatever the client sent. If `s1` already has `m1` and the
      // client sends a new mail for `s1` again, the step keeps `m1` and no second e-mail is
      // created.
      if (existingMailId) return { ...step, mailId: existingMailId }
      const newMail = newMails[step.id]
      if (!newMail) return { ...step, mailId: validateMailId(call, workspace, sequenceId, step.mailId) }
      const mailId = newId()
      mails.set(step.id, buildMailWrite(call, workspace, mailId, sequenceId, newMail))
      return { ...step, mailId }
    })
    const saved: SequencePlan = {
      ...plan,
      steps,
      // Members can't change these two settings of a form's welcome automation.
      ...(before?.kind === 'welcome' && { trigger: before.trigger, allowReenroll: before.allowReenroll }),
    }
    const now = new Date(call.clock.now())
    // New e-mails and the steps that name them are committed together, so that no step points to
    // an e-mail that was not stored.
    call.records.commit([
      ...mails.values(),
      isNew
        ? setRecord(path, { ...saved, status: 'draft', createdAt: now })
        : // Run the automation again, because the changes may have made e-mails due.
          patchFields(path, { ...saved, nextAt: now }),
    ])
    return { sequenceId }
  },

  // Can be repeated: while the form has a welcome automation that is not archived, its e-mail is
  // returned and the given content and name are ignored. An archived one is replaced by a new
  // draft.
  createFormWelcome(call) {
    const { workspace } = requireEditor(call)
    const { formId, content, name } = call.argument
    const formPath = recordPath(workspace, 'mailForms', formId)
    const { welcome, reward } =
      call.records.read('mailForms', formPath) ?? refuseWith(call, REFUSALS, 'noForm')
    const current = sequenceAt(call.records, `${sequencesPath(workspace)}/${welcome?.sequenceId}`)
    if (current && current.status !== 'archived') {
      // The automation's first step is the better source. The id on the form is used if there is
      // no step or the step has no e-mail.
      return { mailId: current.steps[0]?.mailId ?? welcome?.mailId }
    }

    requireBelowLimit(call, workspace)
    const [sequenceId, mailId] = [newId(), newId()]
    const plan = normalizeSequence({
      trigger: { type: 'form', formId },
      steps: [{ id: 's1', mailId, delay: { n: 0, unit: 'hours' } }],
    })
    // Three records change together: the e-mail names its automation, the automation names the
    // e-mail and the form, and the form names both.
    call.records.commit([
      buildMailWrite(call, workspace, mailId, sequenceId, { content: addReward(content, reward), name }),
      setRecord(`${sequencesPath(workspace)}/${sequenceId}`, {
        ...plan,
        kind: 'welcome',
        formId,
        status: 'draft',
        createdAt: new Date(call.clock.now()),
      }),
      mergeRecord(formPath, { welcome: { sequenceId, mailId } }),
    ])
    return { mailId }
  },

  // Deletes only drafts that nobody has joined. Automations that were started can be archived
  // instead.
  deleteMailSequence(call) {
    const { workspace } = requireEditor(call)
    const { sequenceId } = call.argument
    const path = `${sequencesPath(workspace)}/${sequenceId}`
    const sequence = sequenceAt(call.records, path)
    // Deleting twice is no error: the second call finds nothing and returns.
    if (!sequence) return
    if (sequence.status !== 'draft' || sequence.stats.enrolled > 0) refuseWith(call, REFUSALS, 'joined')
    const { kind, formId } = sequence
    const formPath = recordPath(workspace, 'mailForms', formId)
    // E-mails are found by their own `sequenceId`, not through the steps, because saving a plan
    // without a step leaves that step's e-mail stored. The form is patched only if it still
    // exists.
    call.records.commit([
      { path, delete: true },
      ...call.records
        .findIds(collectionPath(workspace, 'campaigns'), bySequence, sequenceId)
        .map((id): Write => ({ path: recordPath(workspace, 'campaigns', id), delete: true })),
      ...(kind === 'welcome' && call.records.get(formPath)
        ? [patchRecord(formPath, [{ path: ['welcome'], value: undefined }])]
        : []),
    ])
  },
} satisfies Partial<OperationsOf<MailOperations>>

/**
 * Archived automations don't count. With a limit of 3, two drafts and five archived ones leave
 * room for one more, but three drafts do not.
 */
function requireBelowLimit(call: Call, workspace: string): void {
  const current = call.records.list(
    sequencesPath(workspace),
    (_id, { status }) => status?.stringValue !== 'archived',
  )
  if (current.length >= sequenceLimits.perWorkspace) {
    refuseWith(call, REFUSALS, 'tooMany', { n: sequenceLimits.perWorkspace })
  }
}

/** Null for a campaign or another automation's e-mail, because this automation must not send those. */
function validateMailId(
  { records }: Call,
  workspace: string,
  sequenceId: string,
  mailId: string | null,
): string | null {
  // A new automation has a fresh id that no stored e-mail carries, so an id sent by the client
  // becomes null here. A step without an e-mail can be saved, but `requireReady` refuses to start
  // it.
  const mail = records.readIn(workspace, 'campaigns', mailId)
  return mail?.kind === 'sequence' && mail.sequenceId === sequenceId ? mailId : null
}

/** An automation's e-mail stays a `draft`, because members can edit only drafts. */
function buildMailWrite(
  { clock, caller }: Call,
  workspace: string,
  mailId: string,
  sequenceId: string,
  { content: written, name }: StepMails[string],
): Write {
  const { content, mediaIds } = prepareStoredMail(written)
  const now = new Date(clock.now())
  return setRecord(recordPath(workspace, 'campaigns', mailId), {
    kind: 'sequence',
    sequenceId,
    status: 'draft',
    name: cleanCampaignName(name),
    content,
    mediaIds,
    createdBy: caller?.uid,
    createdAt: now,
    updatedAt: now,
  })
}

/** Adds the form's reward, such as a discount code, above the first button, or else at the end. */
function addReward(mail: MailDocument, reward: string): MailDocument {
  const text = reward.trim()
  if (!text) return mail
  const { blocks } = mail
  // A run of line breaks counts as one, so "SAVE10\n\nThank you" becomes two paragraphs with no
  // empty one between them.
  const paras = text.split(/\n+/).map((line) => [{ t: line, b: true }])
  const button = blocks.findIndex(({ type }) => type === 'button')
  const index = button === -1 ? blocks.length : button
  // With the blocks text, button, text, `index` is 1 and the reward lands between the first text
  // and the button. `toSpliced` copies the list, so the caller's mail stays unchanged.
  return { ...mail, blocks: blocks.toSpliced(index, 0, { type: 'text', paras } as never) }
}
