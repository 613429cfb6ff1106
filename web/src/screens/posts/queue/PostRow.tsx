/*
 * Shows one post of the queue with its time, status, channels and notes, next to the buttons that
 * its state allows. The row itself only displays; the actions are a separate component that
 * derives from the status which buttons appear and which data call each one makes. Actions don't
 * change the post locally, so the row shows a new state only when the parent passes a new `post`.
 * Errors are reported to the parent, which is also told to clear the previous one when an action
 * starts.
 */
import { CalendarX, Copy, Recycle, Trash2 } from 'lucide-react'
import { memo } from 'react'
import { Link, useNavigate } from 'react-router'
import { STATUS_BADGES, shortText } from '../../../../../shared/channels/platform.ts'
import { hasFailed, type Post } from '../../../../../shared/posts/post.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { IconAction } from '../../../components/ui/IconAction.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { setPostEvergreen } from '../../../data/posts/evergreen.ts'
import { useOpenPost } from '../../../data/posts/openedPost.ts'
import {
  cancelPost,
  deleteFailedPost,
  deletePost,
  duplicatePost,
  retryPost,
} from '../../../data/posts/posts.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { confirmDelete } from '../../../services/confirm.ts'
import { formatDateTime, toDate } from '../../../utils/time.ts'
import { failedTargetsNote } from './failedTargetsNote.ts'
import { TargetBadge } from './TargetBadge.tsx'

interface PostRowProps {
  wsId: string
  zone: string
  post: Post
  /** Also called with null when an action starts, to clear an earlier error. */
  onError: (error: unknown) => void
}

/**
 * `memo` compares props by reference, so the row skips rendering only while the parent passes the
 * same `post` object and the same `onError` function.
 */
export const PostRow = memo(function PostRow({ wsId, zone, post, onError }: PostRowProps) {
  const { t } = useT()
  // A post stored without a status is treated as a draft, here and in the actions below.
  const { status = 'draft', baseText, scheduledAt, targets = {}, automation, error } = post
  // If there is a note, its translated text replaces the raw `error` and loses the error styling.
  // It is shown only when the post has an `error` at all.
  const note = failedTargetsNote(post)
  return (
    <li className="bm-post">
      <div className="bm-post-when">
        <span>{formatDateTime(toDate(scheduledAt), zone) || t('queue.unscheduled')}</span>
        <span className={STATUS_BADGES[status] ?? 'bm-badge'}>{t(`status.${status}`)}</span>
      </div>
      <div className="bm-post-what">
        <p>{shortText(baseText, 140) || '…'}</p>
        <div className="bm-row">
          {Object.entries(targets).map(([id, target]) => (
            <TargetBadge key={id} post={post} target={target} />
          ))}
          {post.source === 'evergreen' && (
            <span className="bm-badge bm-badge-accent">
              <Recycle size={13} aria-hidden />
              {t('evergreen.badge')}
            </span>
          )}
          {automation && (
            <Link
              className="bm-badge bm-badge-accent"
              to={`/w/${wsId}/flows/${automation.flowId}`}
              title={t('queue.automation', { name: automation.name || '' })}
            >
              {t('queue.automation', { name: automation.name || '' })}
            </Link>
          )}
        </div>
        {status === 'draft' && post.evergreenNote && (
          <p className="bm-hint">{t(`evergreen.note.${post.evergreenNote}`)}</p>
        )}
        {error && (
          <p className={note ? 'bm-hint' : 'bm-hint bm-hint-error'}>
            {note ? t(`queue.note.${note}`) : error}
          </p>
        )}
      </div>
      <PostActions wsId={wsId} post={post} onError={onError} />
    </li>
  )
})

/**
 * Anyone can open the post, but the other buttons need `canEdit`. A draft that hasn't failed gets
 * duplicate and delete, for example, while a scheduled one gets duplicate and cancel: it has to be
 * cancelled before it can be deleted here.
 */
function PostActions({ wsId, post, onError }: Pick<PostRowProps, 'wsId' | 'post' | 'onError'>) {
  const { t } = useT()
  const navigate = useNavigate()
  const openPost = useOpenPost(wsId)
  const isStillHere = useIsSamePath()
  const { canEdit } = useWorkspace()
  const uid = useAuth().user?.uid ?? ''
  const { id: postId, status = 'draft' } = post
  const address = { wsId, postId }
  const isFailed = hasFailed(post)
  // A partly published post counts too, so it can be marked as evergreen. Copies with
  // `evergreenOf` don't get that button.
  const isPublished = status === 'published' || status === 'partial'
  const isEvergreen = post.evergreen?.on === true
  // Goes into the labels of the icon buttons and the open button, so that the same action can be
  // told apart between rows.
  const itemName = shortText(post.baseText) || '…'

  // Wraps an action as a click handler that first clears the parent's error. A rejection is passed
  // on to the button, which has `onError` for it.
  const clearErrorAndRun = (action: () => Promise<unknown>) => async () => {
    onError(null)
    await action()
  }

  async function duplicate() {
    const copy = await duplicatePost({ wsId, uid, post })
    // The member may have moved to another screen while the copy was being made. Then the copy
    // still exists, but they aren't pulled away to it.
    if (isStillHere()) navigate(`/w/${wsId}/compose/${copy.postId}`)
  }

  // Declining the confirmation ends the action normally, without an error. An earlier error has
  // been cleared by then, since that happens before the question.
  async function remove() {
    // A partly published post has its own wording among the failed ones.
    const message = isFailed
      ? t(status === 'partial' ? 'failed.deleteConfirmPartial' : 'failed.deleteConfirm')
      : t('composer.deleteConfirm')
    if (!(await confirmDelete(t, message))) return
    // Must branch on the same `isFailed` as the message above, so that the member confirms the
    // kind of deletion that is then carried out.
    await (isFailed ? deleteFailedPost(address) : deletePost(address))
  }

  return (
    <div className="bm-post-actions">
      <button
        type="button"
        className="bm-btn bm-btn-secondary bm-btn-small"
        aria-label={formatNameAndValue(t('queue.open'), itemName)}
        onClick={() => openPost(post)}
      >
        {t('queue.open')}
      </button>
      {canEdit && (
        <>
          <IconAction
            icon={<Copy size={18} />}
            label={t('queue.duplicate')}
            itemName={itemName}
            onClick={clearErrorAndRun(duplicate)}
            onError={onError}
          />
          {isPublished && !post.evergreenOf && (
            <BusyButton
              className={`bm-btn bm-btn-small ${isEvergreen ? 'bm-btn-secondary' : 'bm-btn-ghost'}`}
              icon={<Recycle size={16} aria-hidden />}
              title={t(isEvergreen ? 'evergreen.markedHint' : 'evergreen.markHint')}
              aria-pressed={isEvergreen}
              onClick={clearErrorAndRun(() => setPostEvergreen({ ...address, on: !isEvergreen }))}
              onError={onError}
            >
              {t(isEvergreen ? 'evergreen.marked' : 'evergreen.mark')}
            </BusyButton>
          )}
          {isFailed && (
            <BusyButton
              className="bm-btn bm-btn-secondary bm-btn-small"
              onClick={clearErrorAndRun(() => retryPost(address))}
              onError={onError}
            >
              {t('queue.retry')}
            </BusyButton>
          )}
          {status === 'scheduled' && (
            <IconAction
              icon={<CalendarX size={18} />}
              label={t('composer.cancelSchedule')}
              itemName={itemName}
              onClick={clearErrorAndRun(() => cancelPost(address))}
              onError={onError}
            />
          )}
          {(isFailed || status === 'draft' || status === 'cancelled') && (
            <IconAction
              icon={<Trash2 size={18} />}
              label={t('common.delete')}
              itemName={itemName}
              onClick={clearErrorAndRun(remove)}
              onError={onError}
            />
          )}
        </>
      )}
    </div>
  )
}
