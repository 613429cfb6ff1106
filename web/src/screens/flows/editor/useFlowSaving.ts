/*
 * Saves the editor's draft and merges it with what others have stored meanwhile. `save` runs
 * `write` inside `attempt`; `write` hands the sending to `flowDraft.save`, and `saveFlow` gets
 * `buildFlow` to turn the stored version into the new one. If the merge would replace texts by
 * others, `buildFlow` throws, and `write` asks the member and starts again with the texts agreed
 * to. New custom fields are created after the flow itself is written.
 */
import { useState } from 'react'
import { type Channel, isActive } from '../../../../../shared/channels/channelHealth.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { askOverwrite } from '../../../components/forms/overwriteCheck.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { type StoredFlow, withDefaultName } from '../../../data/flows/flows.ts'
import { flowToForm } from '../../../data/flows/flowToForm.ts'
import { formToFlow } from '../../../data/flows/formToFlow.ts'
import { findTextsOnlyIn, mergeFlowForms } from '../../../data/flows/mergeFlowForms.ts'
import { findNewFields } from '../../../data/flows/newFields.ts'
import { saveFlow } from '../../../data/flows/saveFlow.ts'
import { createFieldDef, readFieldDef } from '../../../data/inbox/fieldDefs.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { readRecentlySaved, rememberSaved } from '../../../services/unsaved.ts'
import { buildFlowDraftKey, type SavedFlow, type useFlowDraft } from './useFlowDraft.ts'

interface FlowSavingOptions {
  wsId: string
  uid: string
  flowDraft: ReturnType<typeof useFlowDraft>
  customerT: T
  fieldDefs: FieldDef[]
  /** The accounts that can have auto-replies. */
  accounts: Channel[]
  existing: StoredFlow | null
  onSaved: () => void
}

export function useFlowSaving(options: FlowSavingOptions) {
  const { wsId, uid, flowDraft, customerT, fieldDefs, accounts, existing, onSaved } = options
  const { draft, mergeDraft } = flowDraft
  const { t } = useT()
  const isSuspended = useWorkspace().current?.suspended === true
  const [isSaving, setIsSaving] = useState(false)
  const { error, fail, attempt } = useAttempt(undefined, {
    path: `/w/${wsId}/flows/${existing?.id ?? `new?template=${draft.template}`}`,
  })
  // True just for a new auto-reply that is switched on. In a suspended workspace that is the one
  // case refused here; edits and switched-off new ones go through.
  const startsNow = !existing && draft.enabled

  async function createField({ id: key, ...field }: FieldDef) {
    // Another member may have created the field meanwhile.
    if (!(await readFieldDef(wsId, key))) await createFieldDef(wsId, { key, ...field }, uid)
  }

  /**
   * Asks before it replaces texts that others have written meanwhile. `confirmedTexts` are those that the member has
   * already agreed to replace.
   */
  async function write(confirmedTexts: string[] = []): Promise<void> {
    if (isSuspended && startsNow) throw i18nError('suspended.blocked', 'The workspace is suspended.')
    // Carries the conflicting texts from `buildFlow` out to the `catch`, which tells a conflict
    // from other failures by this list and not by the error.
    let replacedTexts: string[] = []
    try {
      await flowDraft.save(
        async (_newId, { sent, sentBefore, isLatest }) => {
          // Works on the fields that were sent, not on `draft`, because the member may type on
          // while the save runs.
          const { form, before } = mergeDraft(sent)
          let saved: SavedFlow | undefined
          const buildFlow = (stored: StoredFlow | null) => {
            // Stops a sending that a newer one has overtaken, before it can put older values over
            // newer ones.
            if (!isLatest()) throw i18nError('editing.overtaken', 'Its writer has saved it anew.')
            if (!stored) return formToFlow(form, t, customerT)
            const remote = flowToForm(withDefaultName(stored, t), customerT)
            // What an earlier sending contained. It may have reached the server without an answer,
            // so the merge and the search for foreign texts both get it.
            const sentForm = sentBefore && mergeDraft(sentBefore).form
            const combined = mergeFlowForms(before, form, remote, sentForm)
            replacedTexts = findTextsOnlyIn(remote, t, combined, before, sentForm, confirmedTexts)
            if (replacedTexts.length > 0) throw new Error('Others have written the same anew.')
            // Stays undefined if nothing was stored yet. There is then no replaced version to
            // remember below.
            saved = { over: remote, form: combined }
            return formToFlow(combined, t, customerT)
          }
          // A new flow is written under the draft's `newId`, so a retry hits the same document
          // instead of creating a second one. `uid` is passed for new flows only.
          await saveFlow(wsId, existing?.id ?? flowDraft.newId, buildFlow, existing ? undefined : uid)
          const name = buildFlowDraftKey(wsId, existing?.id ?? flowDraft.newId)
          if (saved) rememberSaved(uid, name, [...readRecentlySaved(uid, name), saved])
          await Promise.all(findNewFields(form.extraSteps, fieldDefs).map(createField))
        },
        {
          // Keeps the form filled in until the screen closes.
          next: flowDraft.fields,
          // What was typed during the save is now based on the form just sent, so the next merge
          // has to compare with that.
          findUnsavedRest: (typed, sent) => ({ ...typed, before: mergeDraft(sent).form }),
          onSaved(_, hasTypedOn) {
            if (startsNow) notifyStarted()
            if (!hasTypedOn) onSaved()
          },
        },
      )
    } catch (failure) {
      if (replacedTexts.length === 0) throw failure
      // The list grows with each round: after agreeing to A and then meeting B, the third try
      // passes A and B. If the member declines, `write` ends without an error.
      if (await askOverwrite(t, replacedTexts)) await write([...confirmedTexts, ...replacedTexts])
    }
  }

  function notifyStarted() {
    const { name } = formToFlow(draft, t, customerT)
    // An empty `channelIds` stands for all accounts. With [] one active account is enough for
    // `flows.savedOn`; with one chosen account that is inactive, the text is `flows.savedWaiting`.
    const canAnswer = accounts.some(
      (account) =>
        isActive(account) && (draft.channelIds.length === 0 || draft.channelIds.includes(account.id)),
    )
    notify({ name, text: t(canAnswer ? 'flows.savedOn' : 'flows.savedWaiting'), isSuccess: true })
  }

  async function save() {
    setIsSaving(true)
    await attempt(() => write())
    setIsSaving(false)
  }

  return { isSaving, error, fail, save }
}
