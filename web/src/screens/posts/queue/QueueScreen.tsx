import { ListChecks } from 'lucide-react'
import { useState } from 'react'
import type { PostStatus } from '../../../../../shared/posts/post.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { usePosts } from '../../../data/posts/posts.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { EvergreenPanel } from './EvergreenPanel.tsx'
import { PostRow } from './PostRow.tsx'
import './QueueScreen.css'

/** The tabs and the statuses that each lists. Evergreen posts have a panel of their own. */
const QUEUE_TABS = {
  scheduled: ['scheduled', 'publishing'],
  published: ['published', 'partial'],
  failed: ['failed'],
  drafts: ['draft', 'cancelled'],
  evergreen: [],
} as const satisfies Record<string, readonly PostStatus[]>

type QueueTab = keyof typeof QUEUE_TABS

export function QueueScreen() {
  const { t } = useT()
  const { current } = useWorkspace()
  const wsId = current?.id ?? ''
  const zone = zoneOf(current)
  const [tab, setTab] = useState<QueueTab>('scheduled')
  const [error, setError] = useState('')

  /** For the buttons, which tell of their failures themselves. */
  const fail = (failure: unknown) => setError(failure ? errorText(t, failure) : '')

  return (
    <>
      <PageHeader help="queue" title={t('queue.title')} subtitle={t('queue.subtitle')} />
      <div className="bm-tabs bm-queue-tabs">
        {(Object.keys(QUEUE_TABS) as QueueTab[]).map((one) => (
          <button
            key={one}
            type="button"
            className="bm-tab"
            aria-pressed={tab === one}
            onClick={() => setTab(one)}
          >
            {t(`queue.tab.${one}`)}
          </button>
        ))}
      </div>
      {error && <Message tone="danger">{error}</Message>}
      {tab === 'evergreen' ? (
        <EvergreenPanel wsId={wsId} zone={zone} onError={fail} />
      ) : (
        <PostList key={tab} wsId={wsId} zone={zone} statuses={QUEUE_TABS[tab]} onError={fail} />
      )}
    </>
  )
}

interface PostListProps {
  wsId: string
  zone: string
  statuses: readonly PostStatus[]
  onError: (error: unknown) => void
}

function PostList({ wsId, zone, statuses, onError }: PostListProps) {
  const { t } = useT()
  const { items, loading } = usePosts(wsId, { statuses })
  if (loading) return <Loading />
  if (items.length === 0) {
    return (
      <EmptyState icon={<ListChecks size={20} />} title={t('queue.emptyTab')} text={t('queue.emptyText')} />
    )
  }
  return (
    <ul className="bm-card bm-posts">
      {items.map((post) => (
        <PostRow key={post.id} wsId={wsId} zone={zone} post={post} onError={onError} />
      ))}
    </ul>
  )
}
