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
  draftKey: string
  start: FlowForm
  /** Null for a new or deleted auto-reply. */
  existing: StoredFlow | null
  /** Translates into the language of the business, for texts that its customers get. */
  customerT: T
  otherFlows: StoredFlow[]
  fieldDefs: FieldDef[]
  accounts: Channel[]
}

export function useFlowWizard(options: FlowWizardOptions) {
  const { wsId, uid, draftKey, start, existing, otherFlows, accounts } = options
  const { t } = useT()
  const flowDraft = useFlowDraft(draftKey, start, existing !== null)
  const draft = existing ? flowDraft.draft : { ...flowDraft.draft, id: null }
  const [isAdvancedOpen, setIsAdvancedOpen] = useState(draft.aiReply.on || draft.extraSteps.length > 0)

  const sections = templateSections(draft.template)
  const first = sections[0] as FlowSection
  const [initialSection] = useState(flowDraft.section ?? first)
  const { section, open, leave } = useSectionRoute(sections, initialSection)
  const index = sections.indexOf(section)
  const isLast = index === sections.length - 1
  const leaveForList = () => leave(`/w/${wsId}/flows`)

  // The code in this auto-reply's own chat link doesn't count as taken. `otherFlows` may contain this auto-reply if its
  // first save succeeded, but the answer was lost.
  const takenCodes = otherFlows.flatMap(
    ({ id, trigger }) => (id !== flowDraft.newId && trigger.refCode) || [],
  )
  const findError = (one: FlowSection) => validateFlowSection(draft, one, { takenCodes, accounts })
  const { card, errorKey, checkSection } = useSectionCheck({ section, open, findError })

  const isSamePath = useIsSamePath()
  const saving = useFlowSaving({
    wsId,
    uid,
    flowDraft,
    customerT: options.customerT,
    fieldDefs: options.fieldDefs,
    accounts,
    existing,
    onSaved: () => isSamePath() && leaveForList(),
  })

  function check(one: FlowSection): boolean {
    if (checkSection(one)) return true
    if (findError(one) === validateExtraSteps(draft)) setIsAdvancedOpen(true)
    return false
  }

  function jump(to: FlowSection) {
    saving.fail('')
    flowDraft.change({}, to)
    open(to)
  }

  async function goNext() {
    if (!isLast) {
      if (check(section)) jump(sections[index + 1] ?? section)
    } else if (sections.every(check)) {
      await lockWhileSaving(draftKey, saving.save())
    }
  }

  async function goBack() {
    const before = sections[index - 1]
    if (before) jump(before)
    else if (await confirmDiscard()) {
      flowDraft.forget()
      leaveForList()
    }
  }

  async function startOver() {
    if (!(await confirmDiscard())) return
    flowDraft.startOver()
    saving.fail('')
    open(first)
  }

  const confirmDiscard = async () =>
    !flowDraft.isChanged ||
    askConfirm({
      message: t('flows.draft.discard'),
      confirmLabel: t('flows.draft.discardConfirm'),
      cancelLabel: t('common.back'),
      danger: true,
    })

  return {
    draft,
    change: (changes: Partial<FlowForm>) => flowDraft.change(changes, section),
    takenCodes,
    /** Whether the auto-reply has been deleted. */
    isGone: flowDraft.draft.id !== null && !existing,
    isRestored: flowDraft.isRestored,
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
    message: errorKey ? t(errorKey) : saving.error,
    /** The index of the advanced step with an error; -1 for none. */
    faultyStep: errorKey ? findFaultyStep(draft, section) : -1,
    fail: saving.fail,
  }
}
