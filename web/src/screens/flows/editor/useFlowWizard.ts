/*
 * Leads through the sections of an auto-reply's template one at a time and saves at the end. The
 * form lives in local state; `useSectionRoute` decides which section is open, and
 * `useSectionCheck` which error is shown. `goNext` checks the open section and moves on, or on the
 * last one checks them all and calls `save`, which leaves the editor.
 */
import { useState } from 'react'
import { type Channel, isActive } from '../../../../../shared/channels/channelHealth.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import type { FlowForm } from '../../../data/flows/flowForm.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { type FlowSection, templateSections } from '../../../data/flows/flowTemplates.ts'
import { formToFlow } from '../../../data/flows/formToFlow.ts'
import { findNewFields } from '../../../data/flows/newFields.ts'
import { saveFlow } from '../../../data/flows/saveFlow.ts'
import { findFaultyStep, validateExtraSteps, validateFlowSection } from '../../../data/flows/validateFlow.ts'
import { createFieldDef } from '../../../data/inbox/fieldDefs.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { afterSaving } from '../../../services/waitForDelivery.ts'
import { useSectionCheck } from './useSectionCheck.ts'
import { useSectionRoute } from './useSectionRoute.ts'

export interface FlowWizardOptions {
  wsId: string
  uid: string
  /** The form when the editor opens. Later changes by others don't reach it. */
  start: FlowForm
  /** Null for a new auto-reply. */
  existing: StoredFlow | null
  /** Translates into the language of the business, for texts that its customers get. */
  customerT: T
  /** The codes in the chat links of the workspace's other auto-replies. */
  takenCodes: string[]
  fieldDefs: FieldDef[]
  /** The accounts that can have auto-replies. */
  accounts: Channel[]
}

export function useFlowWizard(options: FlowWizardOptions) {
  const { wsId, uid, start, existing, customerT, takenCodes, fieldDefs, accounts } = options
  const { t } = useT()
  const isSuspended = useWorkspace().current?.suspended === true
  // `start` counts on the first render only, so a later value doesn't overwrite what the member
  // has typed.
  const [draft, setDraft] = useState(start)
  // Opens the advanced part at the start if it already holds something. Afterwards it changes
  // through the toggle or a failed check.
  const [isAdvancedOpen, setIsAdvancedOpen] = useState(draft.aiReply.on || draft.extraSteps.length > 0)
  const [isSaving, setIsSaving] = useState(false)
  const { error, fail, attempt } = useAttempt()
  const isSamePath = useIsSamePath()

  const sections = templateSections(draft.template)
  const { section, open, leave } = useSectionRoute(sections, `/w/${wsId}/flows`)
  const index = sections.indexOf(section)
  const isLast = index === sections.length - 1

  // Reads the current draft on each render, so a shown error disappears as soon as the input is
  // corrected.
  const findError = (one: FlowSection) => validateFlowSection(draft, one, { takenCodes, accounts })
  const { card, errorKey, checkSection } = useSectionCheck({ section, open, findError })

  // `checkSection` also opens the faulty section. If the error comes from the extra steps, the
  // advanced part is unfolded too, as the faulty step could otherwise be hidden.
  function check(one: FlowSection): boolean {
    if (checkSection(one)) return true
    if (findError(one) === validateExtraSteps(draft)) setIsAdvancedOpen(true)
    return false
  }

  // Clears the message of a failed save, which would otherwise still stand above another section.
  // Nothing is checked here.
  function jump(to: FlowSection) {
    fail('')
    open(to)
  }

  // `every` stops at the first faulty section. With sections A, B and C and an error in B, A
  // passes, B opens, C isn't checked and nothing is saved.
  async function goNext() {
    if (!isLast) {
      if (check(section)) jump(sections[index + 1] ?? section)
    } else if (sections.every(check)) {
      setIsSaving(true)
      await attempt(save)
      setIsSaving(false)
    }
  }

  function goBack() {
    // On the first section the index is -1, which gives undefined, and going back then leaves the
    // editor.
    const before = sections[index - 1]
    if (before) jump(before)
    else leave()
  }

  async function save() {
    if (isSuspended && !existing) throw i18nError('suspended.blocked', 'The workspace is suspended.')
    for (const { id: key, ...field } of findNewFields(draft.extraSteps, fieldDefs)) {
      // Not awaited: the flow is saved without waiting for its new fields.
      attempt(() => createFieldDef(wsId, { key, ...field }, uid))
    }
    const flow = formToFlow(draft, t, customerT)
    // `leave` moves through the browser's history, so it runs only while `isSamePath` holds.
    // Otherwise it would pull the member away from a screen opened meanwhile.
    await afterSaving(saveFlow(wsId, flow, uid, existing), () => isSamePath() && leave())
    // The notice below is for new auto-replies; a changed one is saved without it.
    if (existing) return
    const canAnswer = accounts.some(
      (account) =>
        isActive(account) && (draft.channelIds.length === 0 || draft.channelIds.includes(account.id)),
    )
    notify({ name: flow.name, text: t(canAnswer ? 'flows.savedOn' : 'flows.savedWaiting'), isSuccess: true })
  }

  return {
    draft,
    // Merges into the latest state, so two changes in a row both survive. The merge is shallow:
    // nested objects such as `link` must be passed whole.
    change: (changes: Partial<FlowForm>) => setDraft((latest) => ({ ...latest, ...changes })),
    sections,
    section,
    isLast,
    card,
    jump,
    goBack,
    goNext,
    isAdvancedOpen,
    toggleAdvanced: () => setIsAdvancedOpen(!isAdvancedOpen),
    isSaving,
    message: errorKey ? t(errorKey) : error,
    /** The index of the advanced step with an error; -1 for none. */
    faultyStep: errorKey ? findFaultyStep(draft, section) : -1,
    fail,
  }
}
