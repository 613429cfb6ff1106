/*
 * Lets a member select posts from the recent ones of a workspace. `useRecentPosts` supplies the
 * posts or an error from the cache that the parent holds, and the selection itself also lives in
 * the parent. Tiles and the remove buttons both go through `toggle`, which hands a new list of ids
 * to `onPostIds`.
 */
import { RefreshCw, X } from 'lucide-react'
import { MAX_POSTS } from '../../../../../shared/flows/flow.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { PostTiles } from './PostTiles.tsx'
import { type RecentPostsCache, useRecentPosts } from './useRecentPosts.ts'

interface ChosenPostsProps extends RecentPostsCache {
  wsId: string
  postIds: string[]
  /**
   * Receives the complete new selection, not just the id that changed.
   */
  onPostIds: (ids: string[]) => void
}

export function ChosenPosts({ wsId, postIds, onPostIds, ...cache }: ChosenPostsProps) {
  const { t } = useT()
  const { posts, error, load } = useRecentPosts(wsId, cache)
  // Neither value exists until the first answer is stored. After a failure `error` is set, so the
  // rest renders with a retry button instead of the loading label.
  if (!posts && error === undefined) return <Loading label={t('flows.post.loading')} />

  const isFull = postIds.length >= MAX_POSTS
  // Selected ids without a tile, for example of posts that are no longer recent. If loading
  // failed, `posts` is undefined and all selected ids land here, so they can still be removed.
  const unlistedIds = postIds.filter((id) => !posts?.some((post) => post.id === id))
  // Doesn't check the limit itself: `PostTiles` disables unselected tiles when `isFull` is true.
  const toggle = (id: string) =>
    onPostIds(postIds.includes(id) ? postIds.filter((one) => one !== id) : [...postIds, id])
  return (
    <>
      {error !== undefined && (
        <>
          <Message tone="danger">{errorText(t, error)}</Message>
          <BusyButton icon={<RefreshCw size={16} />} onClick={load}>
            {t('flows.post.load')}
          </BusyButton>
        </>
      )}
      {posts?.length === 0 && <p className="bm-muted">{t('flows.post.none')}</p>}
      {posts && posts.length > 0 && (
        <>
          <div role="status">
            <p className="bm-label">{t('flows.post.selected', { n: postIds.length })}</p>
            {isFull && <p className="bm-hint">{t('flows.post.max', { max: MAX_POSTS })}</p>}
          </div>
          <PostTiles posts={posts} chosen={postIds} isFull={isFull} onToggle={toggle} />
        </>
      )}
      {unlistedIds.length > 0 && (
        <ul className="bm-post-lines">
          {unlistedIds.map((id) => (
            <li key={id}>
              <span>{t('flows.post.unknown', { id })}</span>
              <button
                type="button"
                className="bm-btn bm-btn-ghost bm-btn-small bm-btn-icon"
                aria-label={t('flows.post.remove')}
                onClick={() => toggle(id)}
              >
                <X size={16} aria-hidden />
              </button>
            </li>
          ))}
        </ul>
      )}
    </>
  )
}
