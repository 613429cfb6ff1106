import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { usePostStates } from '../../../data/posts/usePostStates.ts'
import { useT } from '../../../i18n/useT.ts'

/** The parts of a card that depend on the current status of its post. */
export function usePostCard(wsId: string, { kind, status, link }: ActionCard) {
  const { t } = useT()
  const id = link?.screen === 'compose' ? link.id : undefined
  const state = usePostStates(wsId, id ? [id] : [])[id ?? '']
  if (!state) return {}
  const told = { state: t(`status.${state}`) }
  if (state === 'deleted') return { ...told, link: undefined, isReady: false }
  if (status === 'pending') {
    if (state === 'draft') return { hasDraft: true }
    return state === 'published' || state === 'publishing' ? { ...told, isReady: false } : told
  }
  // The card itself already says "draft" or "scheduled".
  return state === (kind === 'draft' ? 'draft' : 'scheduled') ? {} : told
}
