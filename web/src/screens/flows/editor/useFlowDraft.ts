import { useState } from 'react'
import { isSame } from '../../../../../shared/merging.ts'
import { useKeptFields } from '../../../components/forms/useKeptFields.ts'
import { layOver, wordsOnlyIn } from '../../../data/flows/combineForms.ts'
import type { FlowForm } from '../../../data/flows/flowForm.ts'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'
import { useT } from '../../../i18n/useT.ts'
import { readUnsaved } from '../../../services/unsaved.ts'

interface KeptDraft {
  form?: FlowForm
  /** What its writer has seen of what others have made. */
  before?: FlowForm
  /** Where its person was. */
  section?: FlowSection
  /** Where a new one is saved, also after something has cut that off. */
  newId: string
}

/** A save, and what it was made over: for a moment the device may still have that. */
export interface SavedFlow {
  over: FlowForm
  form: FlowForm
}

/** Where the draft of an auto-reply lies on the device, or, by their template, those of new ones. */
export const flowDraftName = (wsId: string, flow: string): string => `flow.${wsId}.${flow}`

/** Earlier builds kept the form alone. */
const formOf = (kept: KeptDraft): FlowForm | undefined =>
  kept.form ?? ('template' in kept ? (kept as unknown as FlowForm) : undefined)

/** What the draft on the device was made from, or else the draft itself. */
export function readFlowStart(uid: string, wsId: string, flowId: string): FlowForm | undefined {
  const kept = readUnsaved<KeptDraft>(uid, flowDraftName(wsId, flowId))
  return kept ? (kept.before ?? formOf(kept)) : undefined
}

/**
 * What somebody makes of an auto-reply. It lies on their device until it is saved or thrown away; what they have not
 * changed follows what is stored. `start` is that, or what a new one begins with.
 */
export function useFlowDraft(keptAs: string, start: FlowForm, isStored: boolean) {
  const { t } = useT()
  const [ownId] = useState(() => crypto.randomUUID())
  const kept = useKeptFields<KeptDraft>(keptAs, { newId: ownId })

  function editOf(latest: KeptDraft) {
    const mine = formOf(latest)
    const { before = {} as FlowForm } = latest
    if (!mine) return { form: start, before: start }
    if (!isStored) return { form: mine, before }
    const form = layOver(before, mine, start)
    return { form, before: wordsOnlyIn(start, t, form, before).length > 0 ? before : start }
  }

  const draft = editOf(kept.fields).form
  const isChanged = !isSame(draft, start)
  const [isRestored, setIsRestored] = useState(isChanged)

  function change(news: Partial<FlowForm>, section: FlowSection) {
    const isBack = isSame({ ...draft, ...news }, start) && !kept.lastSent()
    if (isBack && kept.reset(kept.fields)) return
    kept.change((latest) => {
      const { form, before } = editOf(latest)
      return { form: { ...form, ...news }, before, section }
    })
  }

  function startOver() {
    kept.reset(kept.fields)
    setIsRestored(false)
  }

  const { section, newId } = kept.fields
  return { ...kept, section, newId, draft, isChanged, isRestored, editOf, change, startOver }
}
