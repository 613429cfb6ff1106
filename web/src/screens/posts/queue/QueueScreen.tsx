/*
 * Shows a workspace's posts in tabs, where each tab stands for a group of statuses. The router
 * state or the URL picks the tab on arrival, and after that only the user changes it. The chosen
 * tab's statuses go to `PostList`, which loads the posts and can split them at a time given by the
 * link. `PostList` is keyed by tab, so a switch starts it afresh. Errors from the rows and the
 * evergreen panel end up in one message above the list.
 */
import { ListChecks } from 'lucide-react'
import { useState } from 'react'
import { useLocation, useSearchParams } from 'react-router'
import { POST_STATUSES, type Post, type PostStatus } from '../../../../../shared/posts/post.ts'
import { parseOption } from '../../../../../shared/stored.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { PressedTabs } from '../../../components/ui/PressedTabs.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { usePosts } from '../../../data/posts/posts.ts'
import { useT } from '../../../i18n/useT.ts'
import { EvergreenPanel } from './EvergreenPanel.tsx'
import { PostRow } from './PostRow.tsx'
import './QueueScreen.css'

/** The evergreen tab shows `EvergreenPanel` instead of a `PostList`. */
const QUEUE_TABS = {
  scheduled: ['scheduled', 'publishing'],
  published: ['published', 'partial'],
  failed: ['failed', 'partial'],
  drafts: ['draft', 'cancelled'],
  evergreen: [],
} as const satisfies Record<string, readonly PostStatus[]>

type QueueTab = keyof typeof QUEUE_TABS

/**
 * The key order of `QUEUE_TABS` is both the order on screen and the order in which `findTab`
 * searches.
 */
const TABS = Object.keys(QUEUE_TABS) as QueueTab[]

/**
 * The first tab with the status wins: `partial` is in two tabs and leads to `published`, not
 * `failed`. No tab contains undefined, so a missing status finds none.
 */
const findTab = (status: PostStatus | undefined) =>
  TABS.find((tab) => (QUEUE_TABS[tab] as readonly (PostStatus | undefined)[]).includes(status))

interface QueueState {
  status?: PostStatus
  /**
   * Set by a link on the dashboard whose number counts the posts since this time. Earlier posts are listed separately.
   */
  since?: number
}

export function QueueScreen() {
  const { t } = useT()
  const { current } = useWorkspace()
  const wsId = current?.id ?? ''
  const zone = zoneOf(current)
  // `since` counts only in the tab that this `status` leads to. Other tabs show one undivided
  // list, and so does a tab opened through the URL, where `status` is undefined here.
  const { status, since }: QueueState = useLocation().state ?? {}
  // Links in e-mails and on the admin desk have the status in the URL.
  const [searchParams] = useSearchParams()
  // Runs on mount only, so a later change of the router state or URL does not move the user to
  // another tab. The router state takes precedence over the URL.
  const [tab, setTab] = useState(
    () => findTab(status ?? parseOption(searchParams.get('status'), POST_STATUSES)) ?? 'scheduled',
  )
  const { error, fail } = useAttempt()

  return (
    <>
      <PageHeader help="queue" title={t('queue.title')} subtitle={t('queue.subtitle')} />
      <PressedTabs
        className="bm-social-tabs bm-queue-tabs"
        value={tab}
        tabs={TABS.map((one) => ({ value: one, text: t(`queue.tab.${one}`) }))}
        onChange={setTab}
      />
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      {tab === 'evergreen' ? (
        <EvergreenPanel wsId={wsId} zone={zone} onError={fail} />
      ) : (
        <PostList
          key={tab}
          wsId={wsId}
          zone={zone}
          statuses={QUEUE_TABS[tab]}
          since={tab === findTab(status) ? since : undefined}
          onError={fail}
        />
      )}
    </>
  )
}

interface PostListProps {
  wsId: string
  zone: string
  statuses: readonly PostStatus[]
  since?: number
  onError: (error: unknown) => void
}

/**
 * Without `since` the limit is 0, so no post with a positive time counts as earlier and the second
 * list and its heading are left out.
 */
function PostList({ wsId, zone, statuses, since = 0, onError }: PostListProps) {
  const { t } = useT()
  const { items, ...list } = usePosts(wsId, { statuses })
  if (items.length === 0) {
    return (
      <LoadingOrError list={list}>
        <EmptyState icon={<ListChecks size={20} />} title={t('queue.emptyTab')} text={t('queue.emptyText')} />
      </LoadingOrError>
    )
  }
  // True for the published tab alone. The failed tab also has `partial` posts, but divides them by
  // their planned time.
  const isPublishedTab = statuses.includes('published')
  const isEarlier = (post: Post) => (isPublishedTab ? getPublishedAt(post) : getPlannedAt(post)) < since
  const renderList = (posts: Post[]) =>
    posts.length > 0 && (
      <ul className="bm-card bm-posts">
        {posts.map((post) => (
          <PostRow key={post.id} wsId={wsId} zone={zone} post={post} onError={onError} />
        ))}
      </ul>
    )
  const earlier = items.filter(isEarlier)
  return (
    <>
      {renderList(items.filter((post) => !isEarlier(post)))}
      {earlier.length > 0 && <h2 className="bm-posts-earlier">{t('queue.earlier')}</h2>}
      {renderList(earlier)}
      <LoadingOrError list={list} />
    </>
  )
}

const getPlannedAt = ({ scheduledAt, updatedAt }: Post): number => timestampMs(scheduledAt ?? updatedAt)

/**
 * Takes the earliest known time among the published channels. If two channels published at 3000
 * and 5000, the result is 3000, so with `since` 4000 the post is listed as earlier. Times of 0 are
 * dropped because they would win the minimum, and if none is left, the planned time stands in.
 */
function getPublishedAt(post: Post): number {
  const published = Object.values(post.targets ?? {}).filter(({ status }) => status === 'published')
  const times = published.map(({ publishedAt }) => timestampMs(publishedAt))
  const known = times.filter((time) => time > 0)
  return known.length > 0 ? Math.min(...known) : getPlannedAt(post)
}
