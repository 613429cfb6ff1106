/*
 * Puts the whole screen for writing a post together and is the one place where its state meets.
 * `usePostEdit` holds the post and the edit, and the cards change it only through `setEdit` or
 * `writing`. From the edit follow the attached media, then the problems found by validation, which
 * go to the actions, the text card and the preview. The hooks depend on each other's results, so
 * their order matters: validation needs media and channels, the actions need the problems, and the
 * AI reports its errors through the actions.
 */
import { Trash2 } from 'lucide-react'
import { useEffect, useMemo, useState } from 'react'
import { Link, useLocation, useParams, useSearchParams } from 'react-router'
import { isPublishPlatform } from '../../../../../shared/channels/channelSpecs.ts'
import { PLATFORM_NAMES } from '../../../../../shared/channels/platform.ts'
import { isBeingPrepared, mediaForValidation } from '../../../../../shared/media/media.ts'
import {
  hasFailed,
  isUneditedSinceHeld,
  type PostEdit,
  type PostTarget,
  type PostTargets,
} from '../../../../../shared/posts/post.ts'
import { applyFormatFromMedia } from '../../../../../shared/posts/targets.ts'
import { translateProblem } from '../../../../../shared/posts/translateProblem.ts'
import { validatePost } from '../../../../../shared/posts/validatePost.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { UnsavableText } from '../../../components/editing/UnsavableText.tsx'
import { reserveBarSpace } from '../../../components/hooks/reserveBarSpace.ts'
import { useAskBeforeLeaving } from '../../../components/hooks/useAskBeforeLeaving.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { useAttachedMedia } from '../../../data/media/media.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatLocalInput } from '../../../utils/time.ts'
import { ActionsCard } from './ActionsCard.tsx'
import { PostAutomationSlot } from './automation/PostAutomationSlot.tsx'
import { BriefCard } from './BriefCard.tsx'
import { ChannelsCard } from './ChannelsCard.tsx'
import { FailedPostPanel } from './FailedPostPanel.tsx'
import { MediaCard } from './MediaCard.tsx'
import { PreviewColumn } from './PreviewColumn.tsx'
import { PublishProgress } from './PublishProgress.tsx'
import { type PostChannel, patchTarget, setMedia, toggleChannel } from './postEdit.ts'
import { ReviewBanner } from './ReviewBanner.tsx'
import { TextCard } from './TextCard.tsx'
import { useAiText } from './useAiText.ts'
import { usePostActions } from './usePostActions.ts'
import { usePostEdit } from './usePostEdit.ts'
import { useTikTokAccountInfo } from './useTikTokAccountInfo.ts'
import './Composer.css'

/**
 * The brief can come from the URL, which may hold a text of any length, so it is cut to this many
 * characters.
 */
const MAX_BRIEF = 1000
/**
 * One shared array, so that `disconnected` stays the same object between renders while the
 * channels load. A new `[]` each time would look like a change to whatever compares it.
 */
const NO_CHANNELS: PostChannel[] = []

interface ComposerProps {
  /**
   * The key of the history entry that opened this composer. Going back to that entry continues the post that was begun
   * there.
   */
  arrival: string
}

export function Composer({ arrival }: ComposerProps) {
  const { t, locale } = useT()
  const { wsId = '', postId } = useParams()
  const [search] = useSearchParams()
  // Present only when navigation passed an idea along in the history state. Opened any other way,
  // the composer starts with an empty text and no `ideaId`.
  const idea = useLocation().state?.idea as { id: string; text: string } | undefined
  const { current, canEdit } = useWorkspace()
  const uid = useAuth().user?.uid ?? ''
  const zone = zoneOf(current)

  // `at` is a time in milliseconds. If it is missing, `Number.NaN` makes the date invalid. Without
  // that fallback, `Number(null)` would be 0 and suggest a time in 1970.
  const writing = usePostEdit({
    wsId,
    uid,
    zone,
    postId,
    arrival,
    text: idea?.text ?? '',
    when: formatLocalInput(new Date(Number(search.get('at') || Number.NaN)), zone),
    ideaId: idea?.id,
    canEdit,
  })
  // `canEdit` says what the member may do in the workspace, and goes into the hook. `editable`
  // comes out of it and applies to this post, so the fields below depend on `editable`.
  const { post, edit, setEdit, isOpen, isDraft, isEditable: editable, saveState } = writing
  // All three must be true: the workspace is suspended, the post is a draft, and it was marked as
  // held. Once the suspension ends, the message disappears even if `heldAt` is still set.
  const isHeld = current?.suspended === true && isDraft && Boolean(post?.heldAt)

  const channelList = useChannels(wsId)
  // Channels on platforms that can't be published to are left out of the choice. They remain in
  // `channelList.byId`, which is used for lookups.
  const channels = useMemo(
    () => channelList.items.filter((one): one is PostChannel => isPublishPlatform(one.platform)),
    [channelList.items],
  )

  // Targets whose channel isn't in the list. This alone doesn't mean that they were disconnected,
  // because the list may not have loaded yet.
  const unlisted = useMemo(
    () => listUnlistedChannels(edit.targets, channelList.byId),
    [edit.targets, channelList.byId],
  )
  // While the list is loading or has failed, every target could be missing from it. Showing those
  // as disconnected would invite the member to remove good channels.
  const disconnected = channelList.loading || channelList.error ? NO_CHANNELS : unlisted
  // Adds an entry named after the platform for each unlisted target, so that the cards find a name
  // for every target. Validation gets `channelList.byId` instead, where a missing channel is still
  // missing.
  const channelById = useMemo(
    () => ({ ...channelList.byId, ...Object.fromEntries(unlisted.map((one) => [one.id, one])) }),
    [channelList.byId, unlisted],
  )

  // Memoized because the array is built anew each time, and both the media lookup and the
  // validation below depend on it.
  const mediaIds = useMemo(() => listAttachedMediaIds(edit), [edit])
  const attached = useAttachedMedia(wsId, mediaIds)
  const { byId: mediaById, isComplete } = attached

  const tiktokIds = Object.keys(edit.targets).filter((id) => edit.targets[id]?.platform === 'tiktok')
  // For a post that can't be edited the list is empty, so no TikTok account is asked for.
  const { creators, loadCreator } = useTikTokAccountInfo(wsId, editable ? tiktokIds : [])

  const isPublished = post?.status === 'published'
  // Checks the post again on each change of the edit, its media or its channels. A published post
  // gets no problems, since nothing about it can be corrected any more.
  const problems = useMemo(() => {
    // Media that are still being looked up would count as deleted.
    if (!isComplete || isPublished) return []
    // An id without a media item still gets an entry here, which is how validation learns that
    // something attached is gone. For TikTok creators, only the `info` is passed on, and it is
    // undefined until it has loaded.
    const found = validatePost({
      ...edit,
      mediaById: Object.fromEntries(mediaIds.map((id) => [id, mediaForValidation(mediaById[id])])),
      channels: channelList.byId,
      creators: Object.fromEntries(Object.entries(creators).map(([id, entry]) => [id, entry?.info])),
    })
    // Translated here once, so that the cards can show the errors as they are. This is why
    // `locale` is among the dependencies.
    return found.map((one) => ({
      ...one,
      errors: one.errors.map((error) => translateProblem(locale, error)),
    }))
  }, [edit, mediaById, isComplete, isPublished, mediaIds, channelList.byId, creators, locale])
  // The first error of the first TikTok entry. If TikTok has the errors B and C, this is B, and it
  // is the tooltip of the disabled buttons. Problems on other platforms don't disable the buttons.
  // They reach `usePostActions` through `problems`.
  const tiktokProblem = problems.find(({ platform }) => platform === 'tiktok')?.errors[0] ?? ''

  const postActions = usePostActions({
    wsId,
    zone,
    isSuspended: current?.suspended === true,
    writing,
    problems,
    channels: channelById,
  })
  // Must come after `usePostActions`, because errors of the AI are shown in the same place as
  // those of saving and publishing.
  const ai = useAiText({
    wsId,
    writing,
    channels: channelById,
    mediaById,
    ideaText: idea?.text ?? '',
    firstBrief: (search.get('brief') ?? '').slice(0, MAX_BRIEF),
    fail: postActions.fail,
  })

  const hasTargets = Object.keys(edit.targets).length > 0
  // Hides an error as soon as the member has done what it asks for. It is only hidden, not
  // cleared: if the brief is emptied again, the message is back. The comparison is between
  // translated texts, so it works only while the error was set from these same keys.
  const isErrorSolved =
    (postActions.error === t('ai.needBrief') && ai.brief.trim() !== '') ||
    (postActions.error === t('composer.needChannel') && hasTargets)

  // Reported by the automation slot. Until the auto-reply has been created, `isReady` is false and
  // the post can't be scheduled or published from the card.
  const [isCreatingAutomation, setIsCreatingAutomation] = useState(false)

  // Asks only about changes that must be saved by hand. Drafts are saved automatically, so leaving
  // one doesn't raise this question.
  useAskBeforeLeaving({
    hasChanges: writing.needsManualSave,
    message: t('composer.notSaved'),
    discard: writing.discardChanges,
  })

  // Runs once for each composer. When a new post gets its permanent URL the composer is kept, so
  // the page doesn't jump while the member types. `void` is there because an effect may return
  // only a cleanup function or nothing.
  useEffect(() => void window.scrollTo(0, 0), [])

  // The change of format below isn't made by the member. On a post that is no draft it therefore
  // goes through `correct` and not through `setEdit`, like the member's own changes.
  const changeFormats = isDraft ? setEdit : writing.correct
  // Keeps the format of each target in line with the attached media, also when the media finish
  // loading after the post was opened.
  useEffect(() => {
    // Compares by identity, so `applyFormatFromMedia` has to return the same object when nothing
    // changes. If it returned a copy, each run would set new targets and start the next run,
    // without end.
    if (!editable || applyFormatFromMedia(edit.targets, edit.mediaIds, mediaById) === edit.targets) return
    // Applied again to the latest edit instead of reusing the result above, which may be older
    // than what the member has just changed.
    changeFormats((latest) => ({
      ...latest,
      targets: applyFormatFromMedia(latest.targets, latest.mediaIds, mediaById),
    }))
  }, [editable, edit.targets, edit.mediaIds, mediaById, changeFormats])

  // The title stays when a new post is first saved, because a longer one could push everything down.
  const title = t(writing.isNew ? 'composer.title' : 'composer.editTitle')
  // No hook may follow this point, because React needs the same hooks in every render, whether the
  // post is open or not.
  if (!isOpen) {
    // Without an error the post is still loading. With one, the member can try again, and text
    // that couldn't be saved is still shown.
    if (!writing.loadErrorText) return <Loading size="lg" />
    return (
      <>
        <PageHeader help="composer" title={title} />
        <Message tone="danger">{writing.loadErrorText}</Message>
        <UnsavableText text={writing.unsavableText} onDiscard={writing.discardUnsavableText} />
        <div className="bm-row">
          <button type="button" className="bm-btn bm-btn-primary" onClick={writing.tryAgain}>
            {t('queue.retry')}
          </button>
          <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/queue`}>
            {t('queue.title')}
          </Link>
        </div>
      </>
    )
  }

  // While the post is being scheduled or published, the content that the member approved must not change.
  const isLocked = postActions.action === 'schedule' || postActions.action === 'publish'
  // `editable` decides whether controls are there at all, `canWrite` whether they can be used at
  // the moment. The actions card gets `editable`, since its buttons must stay visible to show the
  // progress. Saving a draft doesn't lock anything, so the member can go on typing.
  const canWrite = editable && !isLocked
  const isFailed = post !== null && hasFailed(post)
  const isScheduled = post?.status === 'scheduled'
  // Works on the latest edit, like the other calls of `setEdit`, so that two changes in quick
  // succession don't undo each other.
  const patch = (channelId: string, change: Partial<PostTarget>) =>
    setEdit((latest) => patchTarget(latest, channelId, change))

  return (
    <>
      <PageHeader
        help="composer"
        title={title}
        subtitle={t(`status.${post?.status ?? 'draft'}`)}
        actions={
          editable && (
            <BusyButton
              className="bm-btn bm-btn-danger"
              // A new post has the button's place from the start, so that nothing moves when it is first saved.
              style={{ visibility: post ? 'visible' : 'hidden' }}
              icon={<Trash2 size={18} aria-hidden />}
              disabled={postActions.action !== null}
              onClick={postActions.cancelOrDelete}
            >
              {t(isScheduled ? 'composer.cancelSchedule' : 'common.delete')}
            </BusyButton>
          )
        }
      />
      {canEdit && !channelList.loading && !channelList.error && channels.length === 0 && (
        <p className="bm-banner bm-banner-warn">
          <span>{t('composer.noChannels')}</span>
          <Link to={`/w/${wsId}/channels`}>{t('calendar.connect')}</Link>
        </p>
      )}
      {isHeld && (
        <Message tone="accent">
          {t(post && isUneditedSinceHeld(post) ? 'composer.held' : 'composer.heldChanged')}
        </Message>
      )}
      {isPublished && <Message tone="accent">{t('composer.published')}</Message>}
      <UnsavableText text={writing.unsavableText} onDiscard={writing.discardUnsavableText} />
      <ReviewBanner post={post} />
      {post && isFailed && (
        <FailedPostPanel
          wsId={wsId}
          post={post}
          channels={channelById}
          canEdit={canEdit}
          onChanged={postActions.reload}
          onError={postActions.fail}
        />
      )}
      <div className="bm-composer">
        <div className="bm-composer-steps">
          <ChannelsCard
            listState={channelList}
            channels={channels}
            disconnected={disconnected}
            targets={edit.targets}
            disabled={!canWrite}
            onToggle={(channel) => setEdit((latest) => toggleChannel(latest, channel, mediaById))}
          />
          <MediaCard
            wsId={wsId}
            mediaIds={edit.mediaIds}
            media={attached}
            editable={canWrite}
            onChange={(ids) => setEdit((latest) => setMedia(latest, ids, mediaById))}
          />
          <PostAutomationSlot
            wsId={wsId}
            disconnected={disconnected}
            targets={edit.targets}
            automation={edit.automation}
            editable={editable}
            disabled={isLocked}
            onChange={(automation) => setEdit((latest) => ({ ...latest, automation }))}
            onBusy={setIsCreatingAutomation}
          />
          {editable && (
            <BriefCard
              wsId={wsId}
              ai={ai}
              hasTargets={hasTargets}
              disabled={!canWrite}
              onError={postActions.fail}
            />
          )}
          <TextCard
            wsId={wsId}
            edit={edit}
            onEdit={(change) => setEdit((latest) => ({ ...latest, ...change }))}
            patch={patch}
            channels={channelById}
            mediaById={mediaById}
            problems={problems}
            editable={canWrite}
            ai={ai}
            creators={creators}
            loadCreator={loadCreator}
          />
          <ActionsCard
            zone={zone}
            when={writing.when}
            onWhen={writing.setWhen}
            editable={editable}
            isReady={isComplete && !isCreatingAutomation && !ai.isWriting}
            isPreparing={mediaIds.flatMap((id) => mediaById[id] ?? []).some(isBeingPrepared)}
            hasTargets={hasTargets}
            tiktokProblem={tiktokProblem}
            saving={postActions}
            saveState={writing.needsManualSave ? 'unsaved' : isDraft ? saveState : ''}
          />
          {(postActions.action === 'publish' || post?.status === 'publishing') && (
            <PublishProgress
              targets={edit.targets}
              post={post}
              channels={channelById}
              hasVideo={mediaIds.some((id) => mediaById[id]?.kind === 'video')}
            />
          )}
          {postActions.error && !isErrorSolved && (
            <div ref={reserveBarSpace} className="bm-composer-error">
              <Message tone="danger">
                {postActions.error} {postActions.isUnscheduled && isDraft && t('composer.unscheduled')}
              </Message>
            </div>
          )}
        </div>
        <PreviewColumn edit={edit} channels={channelById} mediaById={mediaById} problems={problems} />
      </div>
    </>
  )
}

/**
 * Builds a channel from what the target itself knows, its id and platform. The real name is no
 * longer available, so the platform's name takes its place.
 */
const listUnlistedChannels = (targets: PostTargets, byId: Record<string, unknown>): PostChannel[] =>
  Object.entries(targets).flatMap(([id, { platform }]) =>
    byId[id] ? [] : [{ id, platform, name: PLATFORM_NAMES[platform] }],
  )

/**
 * Targets may have media of their own besides those of the post. Each id is listed once, in the
 * order of first appearance: `a, b` for the post and `b, c` for a target give `a, b, c`.
 */
const listAttachedMediaIds = ({ mediaIds, targets }: PostEdit): string[] => [
  ...new Set([...mediaIds, ...Object.values(targets).flatMap((target) => target.mediaIds ?? [])]),
]
