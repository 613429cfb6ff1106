import { useState } from 'react'
import { isSame } from '../../../../../shared/merging.ts'
import { useFormDraft } from '../../../components/forms/useFormDraft.ts'
import type { FlowForm } from '../../../data/flows/flowForm.ts'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'
import { findTextsOnlyIn, mergeFlowForms } from '../../../data/flows/mergeFlowForms.ts'
import { useT } from '../../../i18n/useT.ts'
import { readUnsaved } from '../../../services/unsaved.ts'

/** The draft in the browser's storage. */
interface KeptDraft {
  form?: FlowForm
  /** The server's version that the member has seen last, as the base for merging. */
  before?: FlowForm
  /** The section that was open. */
  section?: FlowSection
  /** The id of a new auto-reply. A retry of an interrupted save uses the same id. */
  newId: string
}

/** A saved form, in the browser's storage. */
export interface SavedFlow {
  /** The version that the save replaced. The local cache may still return it for a moment. */
  over: FlowForm
  form: FlowForm
}

/** The key under which a draft is stored locally. `flow` is the auto-reply's id, or the template of a new one. */
export const flowDraftName = (wsId: string, flow: string): string => `flow.${wsId}.${flow}`

/** Earlier versions stored only the form. */
const readForm = (kept: KeptDraft): FlowForm | undefined =>
  kept.form ?? ('template' in kept ? (kept as unknown as FlowForm) : undefined)

/** The version on which the locally stored draft is based, or else the draft itself. */
export function readFlowStart(uid: string, wsId: string, flowId: string): FlowForm | undefined {
  const kept = readUnsaved<KeptDraft>(uid, flowDraftName(wsId, flowId))
  return kept ? (kept.before ?? readForm(kept)) : undefined
}

/**
 * The draft of an auto-reply, which is stored locally until it is saved or discarded. Fields that the member has not
 * changed follow `start`: the server's version, or the initial form of a new auto-reply.
 */
export function useFlowDraft(keptAs: string, start: FlowForm, isStored: boolean) {
  const { t } = useT()
  const [ownId] = useState(() => crypto.randomUUID())
  const kept = useFormDraft<KeptDraft>(keptAs, { newId: ownId })

  function mergeDraft(latest: KeptDraft) {
    const mine = readForm(latest)
    const { before = {} as FlowForm } = latest
    if (!mine) return { form: start, before: start }
    if (!isStored) return { form: mine, before }
    const form = mergeFlowForms(before, mine, start)
    // If the draft would replace newer texts by others, the base stays, so that saving asks about them.
    return { form, before: findTextsOnlyIn(start, t, form, before).length > 0 ? before : start }
  }

  const draft = mergeDraft(kept.fields).form
  const isChanged = !isSame(draft, start)
  const [isRestored, setIsRestored] = useState(isChanged)

  function change(changes: Partial<FlowForm>, section: FlowSection) {
    // The server may have got the last save, even without an answer. Then undoing its changes is a change to save, too.
    const isBack = isSame({ ...draft, ...changes }, start) && !kept.lastSent()
    if (isBack && kept.reset(kept.fields)) return
    kept.change((latest) => {
      const { form, before } = mergeDraft(latest)
      return { form: { ...form, ...changes }, before, section }
    })
  }

  function startOver() {
    kept.reset(kept.fields)
    setIsRestored(false)
  }

  const { section, newId } = kept.fields
  return { ...kept, section, newId, draft, isChanged, isRestored, mergeDraft, change, startOver }
}
