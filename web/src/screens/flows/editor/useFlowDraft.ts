import { useEffect, useEffectEvent, useState } from 'react'
import { useKeptFields } from '../../../components/forms/useKeptFields.ts'
import type { FlowForm } from '../../../data/flows/flowForm.ts'
import { newFlowId, type StoredFlow } from '../../../data/flows/flows.ts'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'
import { readUnsaved } from '../../../services/unsaved.ts'

interface KeptDraft extends FlowForm {
  /** Where its person was. */
  section?: FlowSection
  /** Where a new one is saved, also after something has cut that off. */
  newId: string
}

/** Where the draft of an automation lies on the device, or, by their template, those of new ones. */
export const flowDraftName = (wsId: string, flow: string): string => `flow.${wsId}.${flow}`

/** What lies on the device of an automation. */
export const readFlowDraft = (uid: string, wsId: string, flowId: string): FlowForm | null =>
  readUnsaved(uid, flowDraftName(wsId, flowId))

/**
 * What somebody makes of an automation. It lies on their device until it is saved or thrown away. Until they change
 * something they see what is stored; from then on nothing but they change it. `begin` makes the form of that.
 */
export function useFlowDraft(wsId: string, keptAs: string, stored: StoredFlow | null, begin: () => FlowForm) {
  const [start, setStart] = useState(begin)
  const [ownId] = useState(() => newFlowId(wsId))
  const kept = useKeptFields<KeptDraft>(keptAs, { ...start, newId: ownId })
  const { section, newId, ...draft } = kept.fields
  const isChanged = JSON.stringify(draft) !== JSON.stringify(start)
  const [isRestored, setIsRestored] = useState(isChanged)

  function startOver() {
    const fresh = begin()
    setStart(fresh)
    kept.reset(kept.fields, { ...fresh, newId })
    setIsRestored(false)
  }

  const follow = useEffectEvent(() => {
    if (stored && !isChanged) startOver()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(stored): it is what there is to follow.
  useEffect(() => follow(), [stored])

  const { change, forget, handOver } = kept
  return { draft, section, newId, isChanged, isRestored, change, forget, startOver, handOver }
}
