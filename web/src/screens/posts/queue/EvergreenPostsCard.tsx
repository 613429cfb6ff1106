/*
 * Lists the workspace's evergreen posts, least often repeated first, and lets editors take a post
 * out of the rotation. The posts come from a hook, and the rest of that hook's result goes to the
 * loading and error display when there is nothing to list. Removing a post only calls the data
 * layer: the card keeps no copy of the list, so a row stays until the hook returns items without
 * it. Failures go to the parent through `onError`.
 */
import { Recycle } from 'lucide-react'
import { shortText } from '../../../../../shared/channels/platform.ts'
import type { Post } from '../../../../../shared/posts/post.ts'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { setPostEvergreen, useEvergreenPosts } from '../../../data/posts/evergreen.ts'
import { useOpenPost } from '../../../data/posts/openedPost.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatDate, toDate } from '../../../utils/time.ts'
import type { EvergreenPanelProps } from './evergreenPanelProps.ts'

export function EvergreenPostsCard({ wsId, zone, onError }: EvergreenPanelProps) {
  const { t } = useT()
  const openPost = useOpenPost(wsId)
  const { canEdit } = useWorkspace()
  const { items, ...list } = useEvergreenPosts(wsId)
  // A post without an `evergreen` record, or without a count in it, counts as never repeated.
  const countOf = ({ evergreen }: Post) => evergreen?.count ?? 0
  // Sorts a copy, so the hook's array stays as it is. Counts of 3, 0 and 1 are shown as 0, 1, 3,
  // and posts with equal counts keep the order in which the hook returned them.
  const posts = items.toSorted((a, b) => countOf(a) - countOf(b))

  if (posts.length === 0) {
    return (
      <LoadingOrError list={list}>
        <EmptyState
          icon={<Recycle size={20} />}
          title={t('evergreen.emptyTitle')}
          text={t('evergreen.emptyText')}
        />
      </LoadingOrError>
    )
  }
  return (
    <AccountCard title={t('evergreen.posts', { n: posts.length })}>
      <ul className="bm-posts">
        {posts.map((post) => (
          <li key={post.id} className="bm-post">
            <div className="bm-post-what">
              <p>{shortText(post.baseText, 140) || '…'}</p>
              <p className="bm-hint">
                {countOf(post) > 0
                  ? t('evergreen.count', {
                      n: countOf(post),
                      when: formatDate(toDate(post.evergreen?.lastAt), zone),
                    })
                  : t('evergreen.never')}
              </p>
            </div>
            <div className="bm-post-actions">
              <button
                type="button"
                className="bm-btn bm-btn-secondary bm-btn-small"
                onClick={() => openPost(post)}
              >
                {t('queue.open')}
              </button>
              {canEdit && (
                <BusyButton
                  className="bm-btn bm-btn-ghost bm-btn-small"
                  onClick={async () => {
                    // Clears the parent's earlier error before the new attempt, so that an old
                    // message doesn't remain after a success.
                    onError(null)
                    await setPostEvergreen({ wsId, postId: post.id, on: false })
                  }}
                  onError={onError}
                >
                  {t('evergreen.remove')}
                </BusyButton>
              )}
            </div>
          </li>
        ))}
      </ul>
    </AccountCard>
  )
}
