/*
 * Shows which channels a failed post reached and what went wrong on the others, and lets the
 * member retry, return it to a draft or delete it. Each action first waits for the server call and
 * then reports its result through `onChanged`, so that the parent can react. The panel itself
 * never changes `post`.
 */
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { PLATFORM_NAMES } from '../../../../../shared/channels/platform.ts'
import { enabledTargets, type Post } from '../../../../../shared/posts/post.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { deleteFailedPost, retryPost, returnToDraft } from '../../../data/posts/posts.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { confirmDelete } from '../../../services/confirm.ts'

interface FailedPostPanelProps {
  wsId: string
  post: Post
  /**
   * May lack a channel that the post was meant for. The list then shows the id instead of a name.
   */
  channels: Record<string, Channel | undefined>
  canEdit: boolean
  onChanged: (result: 'retried' | 'draft' | 'deleted') => void
  onError: (error: unknown) => void
}

export function FailedPostPanel({ wsId, post, channels, canEdit, onChanged, onError }: FailedPostPanelProps) {
  const { t } = useT()
  const { id: postId, error } = post
  // A partial post may already be out on some channels. It gets its own texts, also when asking
  // before deletion, and can't be returned to a draft.
  const isPartial = post.status === 'partial'
  // Names the post for all three calls below.
  const postRef = { wsId, postId }

  // If the call fails, `onChanged` is skipped and the rejection passes to the button, which has
  // `onError` for it. The same holds for the two functions below.
  async function retry() {
    await retryPost(postRef)
    onChanged('retried')
  }

  async function makeDraft() {
    await returnToDraft(postRef)
    onChanged('draft')
  }

  async function remove() {
    const question = t(isPartial ? 'failed.deleteConfirmPartial' : 'failed.deleteConfirm')
    // Declining is not an error: the function ends normally, and neither the post nor the parent
    // notices anything.
    if (!(await confirmDelete(t, question))) return
    await deleteFailedPost(postRef)
    onChanged('deleted')
  }

  return (
    <section className="bm-card bm-stack bm-danger-zone">
      <h2>{t(isPartial ? 'failed.titlePartial' : 'failed.title')}</h2>
      <ul className="bm-failed-targets">
        {enabledTargets(post).map(([id, target]) => (
          <li key={id}>
            <BrandMark
              brand={target.platform}
              shape="pill"
              size={16}
              title={PLATFORM_NAMES[target.platform]}
            />{' '}
            <strong>{formatNameAndValue(channels[id]?.name ?? id)}</strong>
            {target.status === 'published' ? (
              <span className="bm-muted">{t('failed.published')}</span>
            ) : (
              <span className="bm-hint-error">{target.error || error || t('status.failed')}</span>
            )}
          </li>
        ))}
      </ul>
      <p className="bm-hint">{t(isPartial ? 'failed.hintPartial' : 'failed.hint')}</p>
      {canEdit && (
        <div className="bm-row">
          <BusyButton className="bm-btn bm-btn-primary" onClick={retry} onError={onError}>
            {t('queue.retry')}
          </BusyButton>
          {!isPartial && (
            <BusyButton onClick={makeDraft} onError={onError}>
              {t('failed.toDraft')}
            </BusyButton>
          )}
          <BusyButton className="bm-btn bm-btn-danger" onClick={remove} onError={onError}>
            {t('common.delete')}
          </BusyButton>
        </div>
      )}
    </section>
  )
}
