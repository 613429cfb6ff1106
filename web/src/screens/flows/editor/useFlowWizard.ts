import { useState } from 'react'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import type { FlowForm } from '../../../data/flows/flowForm.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { type FlowSection, templateSections } from '../../../data/flows/flowTemplates.ts'
import { findFaultyStep, validateExtraSteps, validateFlowSection } from '../../../data/flows/validateFlow.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { lockWhileSaving } from '../../../services/draftSlots.ts'
import { useFlowDraft } from './useFlowDraft.ts'
import { useFlowSaving } from './useFlowSaving.ts'
import { useSectionCheck } from './useSectionCheck.ts'
import { useSectionRoute } from './useSectionRoute.ts'

export interface FlowWizardOptions {
  wsId: string
  uid: string
  /** The key under which the draft is stored locally. */
  keptAs: string
  /** The server's version, or the initial form of a new auto-reply. */
  start: FlowForm
  /** Null for a new auto-reply, or if another member has deleted it meanwhile. */
  existing: StoredFlow | null
  /** Translates texts for customers. */
  customerT: T
  /** The workspace's other auto-replies. */
  others: StoredFlow[]
  fieldDefs: FieldDef[]
  /** The accounts on which auto-replies can answer. */
  accounts: Channel[]
}

/** The state of the editor, which leads through the sections of an auto-reply and saves it at the end. */
export function useFlowWizard(options: FlowWizardOptions) {
  const { wsId, uid, keptAs, start, existing, others, accounts } = options
  const { t } = useT()
  const kept = useFlowDraft(keptAs, start, existing !== null)
  const draft = existing ? kept.draft : { ...kept.draft, id: null }
  const [isAdvancedOpen, setIsAdvancedOpen] = useState(draft.aiReply.on || draft.extraSteps.length > 0)

  const sections = templateSections(draft.template)
  const first = sections[0] as FlowSection
  const [begin] = useState(kept.section ?? first)
  const { section, open, leave } = useSectionRoute(sections, begin)
  const index = sections.indexOf(section)
  const isLast = index === sections.length - 1
  const leaveForList = () => leave(`/w/${wsId}/flows`)

  // If the answer to the first save was lost, the list already has this auto-reply, whose code is not taken.
  const takenCodes = others.flatMap(({ id, trigger }) => (id !== kept.newId && trigger.refCode) || [])
  const faultOf = (one: FlowSection) => validateFlowSection(draft, one, { takenCodes, accounts })
  const { card, fault, checkSection } = useSectionCheck({ section, open, faultOf })

  const stillHere = useIsSamePath()
  const saving = useFlowSaving({
    wsId,
    uid,
    kept,
    customerT: options.customerT,
    fieldDefs: options.fieldDefs,
    accounts,
    existing,
    onSaved: () => stillHere() && leaveForList(),
  })

  /** Whether a section is valid. If the error is in an advanced step, the advanced steps are opened. */
  function check(one: FlowSection): boolean {
    if (checkSection(one)) return true
    if (faultOf(one) === validateExtraSteps(draft)) setIsAdvancedOpen(true)
    return false
  }

  function jump(to: FlowSection) {
    saving.fail('')
    kept.change({}, to)
    open(to)
  }

  async function goNext() {
    if (!isLast) {
      if (check(section)) jump(sections[index + 1] ?? section)
    } else if (sections.every(check)) {
      await lockWhileSaving(keptAs, saving.save())
    }
  }

  async function goBack() {
    const before = sections[index - 1]
    if (before) jump(before)
    else if (await mayDiscard()) {
      kept.forget()
      leaveForList()
    }
  }

  async function startOver() {
    if (!(await mayDiscard())) return
    kept.startOver()
    saving.fail('')
    open(first)
  }

  const mayDiscard = async () =>
    !kept.isChanged ||
    askConfirm({
      message: t('flows.draft.discard'),
      confirmLabel: t('flows.draft.discardConfirm'),
      cancelLabel: t('common.back'),
      danger: true,
    })

  return {
    draft,
    change: (changes: Partial<FlowForm>) => kept.change(changes, section),
    takenCodes,
    /** Another member has deleted the auto-reply while it was edited here. */
    isGone: kept.draft.id !== null && !existing,
    isRestored: kept.isRestored,
    startOver,
    sections,
    section,
    isLast,
    card,
    jump,
    goBack,
    goNext,
    isAdvancedOpen,
    toggleAdvanced: () => setIsAdvancedOpen(!isAdvancedOpen),
    isSaving: saving.isSaving,
    message: fault ? t(fault) : saving.error,
    /** The index of the advanced step with an error; -1 for none. */
    faultyStep: fault ? findFaultyStep(draft, section) : -1,
    fail: saving.fail,
  }
}
