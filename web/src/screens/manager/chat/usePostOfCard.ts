import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { usePostStates } from '../../../data/posts/usePostStates.ts'
import { useT } from '../../../i18n/useT.ts'

/** A card's post may have been changed, published or deleted on another screen. */
export function usePostOfCard(wsId: string, { kind, status, link, lines, before }: ActionCard) {
  const { t } = useT()
  const id = link?.screen === 'compose' ? link.id : undefined
  const { status: postStatus, baseText } = usePostStates(wsId, id ? [id] : [])[id ?? ''] ?? {}
  const isDraftExpected = status === 'pending' || kind === 'draft'
  const isExpected = !postStatus || postStatus === (isDraftExpected ? 'draft' : 'scheduled')
  // The card proposes another time or text for a scheduled post. "Scheduled" would look as if that was done.
  const isChange = status === 'pending' && postStatus === 'scheduled'
  const isCorrected = baseText !== undefined && before !== undefined && baseText !== before.baseText
  // The other lines of a draft are problems, such as a blank in the old text.
  const otherLines = kind === 'draft' ? [] : lines.slice(1)
  return {
    lines: isCorrected ? [baseText, ...otherLines] : lines,
    link: postStatus === 'deleted' ? undefined : link,
    canBeApproved: postStatus !== 'deleted' && postStatus !== 'published' && postStatus !== 'publishing',
    hasDraft: postStatus === 'draft',
    statusText: isExpected || isChange ? undefined : t(`status.${postStatus}`),
  }
}
