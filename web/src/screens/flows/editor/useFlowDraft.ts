import { useState } from 'react'
import { isSame } from '../../../../../shared/merging.ts'
import { useFormDraft } from '../../../components/forms/useFormDraft.ts'
import type { FlowForm } from '../../../data/flows/flowForm.ts'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'
import { findTextsOnlyIn, mergeFlowForms } from '../../../data/flows/mergeFlowForms.ts'
import { useT } from '../../../i18n/useT.ts'
import { readUnsaved } from '../../../services/unsaved.ts'

interface StoredDraft {
  form?: FlowForm
  /** The version on which `form` is based, for merging. */
  before?: FlowForm
  section?: FlowSection
  /** The id of a new auto-reply. A retry of an interrupted save uses the same id. */
  newId: string
}

export interface SavedFlow {
  /** The version that the save replaced. While the local cache still returns it, the editor uses `form` instead. */
  over: FlowForm
  form: FlowForm
}

/** `flow` is the auto-reply's id, or the template of a new one. */
export const buildFlowDraftKey = (wsId: string, flow: string): string => `flow.${wsId}.${flow}`

/** Earlier versions of the client stored the form's fields directly in the draft. */
const readForm = (draft: StoredDraft): FlowForm | undefined =>
  draft.form ?? ('template' in draft ? (draft as unknown as FlowForm) : undefined)

/**
 * The version on which the locally stored draft is based. If that is missing, the draft itself. Undefined without a
 * draft.
 */
export function readFlowStart(uid: string, wsId: string, flowId: string): FlowForm | undefined {
  const draft = readUnsaved<StoredDraft>(uid, buildFlowDraftKey(wsId, flowId))
  return draft ? (draft.before ?? readForm(draft)) : undefined
}

/**
 * `start` is the auto-reply without the draft's changes. If it is on the server already (`isStored`), other members may
 * change it while the draft is open. Fields that the draft hasn't changed then get the new values.
 */
export function useFlowDraft(draftKey: string, start: FlowForm, isStored: boolean) {
  const { t } = useT()
  const [generatedId] = useState(() => crypto.randomUUID())
  const formDraft = useFormDraft<StoredDraft>(draftKey, { newId: generatedId })

  function mergeDraft(latest: StoredDraft) {
    const local = readForm(latest)
    const { before = {} as FlowForm } = latest
    if (!local) return { form: start, before: start }
    if (!isStored) return { form: local, before }
    const form = mergeFlowForms(before, local, start)
    // If other members have changed the same texts as the draft, `before` stays as it is. Saving then asks before it
    // replaces their texts.
    return { form, before: findTextsOnlyIn(start, t, form, before).length > 0 ? before : start }
  }

  const draft = mergeDraft(formDraft.fields).form
  const isChanged = !isSame(draft, start)
  const [isRestored, setIsRestored] = useState(isChanged)

  function change(changes: Partial<FlowForm>, section: FlowSection) {
    // A save may have reached the server although its answer was lost. Undoing the changes then has to be saved, too.
    const isUndone = isSame({ ...draft, ...changes }, start) && !formDraft.lastSent()
    if (isUndone && formDraft.reset(formDraft.fields)) return
    formDraft.change((latest) => {
      const { form, before } = mergeDraft(latest)
      return { form: { ...form, ...changes }, before, section }
    })
  }

  function startOver() {
    formDraft.reset(formDraft.fields)
    setIsRestored(false)
  }

  const { section, newId } = formDraft.fields
  return { ...formDraft, section, newId, draft, isChanged, isRestored, mergeDraft, change, startOver }
}
