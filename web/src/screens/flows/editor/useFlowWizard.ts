import { useState } from 'react'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { useStillHere } from '../../../components/hooks/useStillHere.ts'
import type { FlowForm } from '../../../data/flows/flowForm.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { type FlowSection, templateSections } from '../../../data/flows/flowTemplates.ts'
import { faultyStepOf, validateExtraSteps, validateFlowSection } from '../../../data/flows/validateFlow.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { savingAt } from '../../../services/places.ts'
import { useFlowDraft } from './useFlowDraft.ts'
import { useFlowSaving } from './useFlowSaving.ts'
import { useSectionCheck } from './useSectionCheck.ts'
import { useSectionPlace } from './useSectionPlace.ts'

export interface FlowWizardOptions {
  wsId: string
  uid: string
  /** The name under which the draft lies on the device. */
  keptAs: string
  /** What the editor begins with: a new one, or as it is stored now. */
  start: FlowForm
  /** Null for a new one, or when somebody has deleted it meanwhile. */
  existing: StoredFlow | null
  /** For what customers read. */
  customerT: T
  /** The workspace's other auto-replies. */
  others: StoredFlow[]
  /** The workspace's contact fields. */
  fieldDefs: FieldDef[]
  /** On which auto-replies can answer. */
  accounts: Channel[]
}

/** The way through the sections of an auto-reply, up to its saving. */
export function useFlowWizard(options: FlowWizardOptions) {
  const { wsId, uid, keptAs, start, existing, others, accounts } = options
  const { t } = useT()
  const kept = useFlowDraft(keptAs, start, existing !== null)
  const draft = existing ? kept.draft : { ...kept.draft, id: null }
  const [isAdvancedOpen, setIsAdvancedOpen] = useState(draft.aiReply.on || draft.extraSteps.length > 0)

  const sections = templateSections(draft.template)
  const first = sections[0] as FlowSection
  const [begin] = useState(kept.section ?? first)
  const { section, open, leave } = useSectionPlace(sections, begin)
  const index = sections.indexOf(section)
  const isLast = index === sections.length - 1
  const leaveForList = () => leave(`/w/${wsId}/flows`)

  // A new one may have been saved without its writer hearing of it.
  const takenCodes = others.flatMap(({ id, trigger }) => (id !== kept.newId && trigger.refCode) || [])
  const faultOf = (one: FlowSection) => validateFlowSection(draft, one, { takenCodes, accounts })
  const { card, fault, isSound } = useSectionCheck({ section, open, faultOf })

  const stillHere = useStillHere()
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

  /** Whether a section may be left. One of the advanced steps may be what is wrong. */
  function check(one: FlowSection): boolean {
    if (isSound(one)) return true
    if (faultOf(one) === validateExtraSteps(draft)) setIsAdvancedOpen(true)
    return false
  }

  function jump(to: FlowSection) {
    saving.fail('')
    kept.change({}, to)
    open(to)
  }

  async function goOn() {
    if (!isLast) {
      if (check(section)) jump(sections[index + 1] ?? section)
    } else if (sections.every(check)) {
      await savingAt(keptAs, saving.save())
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
    /** Somebody has deleted the auto-reply while it was edited here. */
    isGone: kept.draft.id !== null && !existing,
    isRestored: kept.isRestored,
    startOver,
    sections,
    section,
    isLast,
    card,
    jump,
    goBack,
    goOn,
    isAdvancedOpen,
    toggleAdvanced: () => setIsAdvancedOpen(!isAdvancedOpen),
    isSaving: saving.isSaving,
    message: fault ? t(fault) : saving.error,
    /** The position of the advanced step that has to be mended; -1 for none. */
    faultyStep: fault ? faultyStepOf(draft, section) : -1,
    fail: saving.fail,
  }
}
