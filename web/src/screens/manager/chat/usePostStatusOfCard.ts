/*
 * Derives from a post's current status the fields that override those of its card; without a
 * linked post or a known status, it returns none.
 */
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { usePostStates } from '../../../data/posts/usePostStates.ts'
import { useT } from '../../../i18n/useT.ts'

export function usePostStatusOfCard(wsId: string, { kind, status, link }: ActionCard) {
  const { t } = useT()
  const id = link?.screen === 'compose' ? link.id : undefined
  const postStatus = usePostStates(wsId, id ? [id] : [])[id ?? '']
  if (!postStatus) return {}
  const shown = { statusText: t(`status.${postStatus}`) }
  // The `link` key must be present: `useLiveCard` spreads this result last, so an explicit
  // undefined removes the card's link.
  if (postStatus === 'deleted') return { ...shown, link: undefined, canBeApproved: false }
  if (status === 'pending') {
    if (postStatus === 'draft') return { hasDraft: true }
    return postStatus === 'published' || postStatus === 'publishing'
      ? { ...shown, canBeApproved: false }
      : shown
  }
  // The expected status needs no text.
  return postStatus === (kind === 'draft' ? 'draft' : 'scheduled') ? {} : shown
}
