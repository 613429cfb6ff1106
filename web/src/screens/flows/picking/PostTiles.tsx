/*
 * Shows posts as tiles, the first eight directly and the rest in a collapsible part.
 */
import { useState } from 'react'
import type { RecentPost } from '../../../../../shared/flows/recentPost.ts'
import { useT } from '../../../i18n/useT.ts'
import { PostTile } from './PostTile.tsx'

interface PostTilesProps {
  posts: RecentPost[]
  chosen: string[]
  /** No more posts can be chosen. */
  isFull: boolean
  onToggle: (id: string) => void
}

const SHOWN_AT_FIRST = 8

export function PostTiles({ posts, chosen, isFull, onToggle }: PostTilesProps) {
  const { t } = useT()
  // With 12 posts, 8 are shown at once and 4 are here.
  const older = posts.slice(SHOWN_AT_FIRST)
  // Computed only on mount. Otherwise, selecting or deselecting an older post could open or close
  // the part while the member is using it.
  const [isOpen] = useState(() => older.some(({ id }) => chosen.includes(id)))

  // The React key includes the channel, but the selection compares ids alone. When the selection
  // is full, only unselected tiles are disabled, so there is a way back.
  const tiles = (shownPosts: RecentPost[]) => (
    <div className="bm-post-tiles">
      {shownPosts.map((post) => (
        <PostTile
          key={`${post.channelId} ${post.id}`}
          post={post}
          selected={chosen.includes(post.id)}
          disabled={isFull && !chosen.includes(post.id)}
          onToggle={() => onToggle(post.id)}
        />
      ))}
    </div>
  )
  return (
    <>
      {tiles(posts.slice(0, SHOWN_AT_FIRST))}
      {older.length > 0 && (
        <details className="bm-older-posts" open={isOpen}>
          <summary>{t('flows.post.older')}</summary>
          {tiles(older)}
        </details>
      )}
    </>
  )
}
