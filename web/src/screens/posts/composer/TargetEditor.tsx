/*
 * Edits one target of a post. It keeps no state of its own: each field shows a value from `target`
 * and sends its change through `patch`, so the parent must pass the new target back in for the
 * field to move. The platform's spec and a few platform checks decide which fields appear. The AI
 * buttons go through `ai` with the channel id and lock the text while an answer is on its way.
 */
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import {
  CHANNEL_LABELS,
  FORMAT_LABELS,
  type PostFormat,
} from '../../../../../shared/channels/channelSpecs.ts'
import type { PostTarget } from '../../../../../shared/posts/post.ts'
import { specOf, targetText } from '../../../../../shared/posts/targets.ts'
import { Field } from '../../../components/forms/Field.tsx'
import type { Media } from '../../../data/media/media.ts'
import { useT } from '../../../i18n/useT.ts'
import { HashtagsField } from './HashtagsField.tsx'
import { PostCheck } from './PostCheck.tsx'
import { TargetBoardSelect } from './TargetBoardSelect.tsx'
import { targetTextCount } from './targetTextCount.ts'
import { TikTokSettings } from './tiktok/TikTokSettings.tsx'
import type { useAiText } from './useAiText.ts'
import type { CreatorInfoEntry } from './useTikTokAccountInfo.ts'

interface TargetEditorProps {
  wsId: string
  channelId: string
  channel: Channel | undefined
  target: PostTarget
  baseText: string
  link: string
  editable: boolean
  /**
   * Messages for this channel alone, already picked out by the parent.
   */
  problems: string[]
  patch: (change: Partial<PostTarget>) => void
  /**
   * Taken from the hook's return type, so the two cannot drift apart.
   */
  ai: ReturnType<typeof useAiText>
  creator: CreatorInfoEntry | undefined
  reloadCreator: () => void
  /**
   * The target's media in order. Only the first video is used here, for the TikTok settings.
   */
  media: Media[]
}

/**
 * `as const` keeps the literal types, from which the translation keys below are built.
 */
const PRIVACIES = ['public', 'unlisted', 'private'] as const

/** A target is one channel's version of the post. */
export function TargetEditor(props: TargetEditorProps) {
  const { wsId, channelId, channel, target, baseText, link, editable, problems, patch, media } = props
  const { t } = useT()
  const { isWriting, rewrite, writeHashtags } = props.ai
  // The defaults are for display. A target without a format shows "post", but nothing is written
  // to it until the person changes the field. `text` has no default here because null and
  // undefined both mean that the target has no text of its own.
  const { platform, text, hashtags = [], format = 'post', title = '', privacy, firstComment = '' } = target
  // Read with `?.` throughout, so a platform without a spec still renders: it has no format
  // options and no limit to exceed.
  const spec = specOf(platform)
  // Counted from the base text and link together with the target, not from the length of the
  // field, which may be empty. Reaching the limit is allowed: with a `maxText` of 500, a count of
  // 500 looks normal and 501 is marked as an error.
  const count = targetTextCount({ baseText, link }, target)

  // A function that returns an element, not a component. A component defined in here would be a
  // new type on each render, and React would mount its button anew and lose the focus. While one
  // answer is being written all three buttons are disabled.
  const aiButton = (label: string, action: () => void, hint?: string) => (
    <button
      type="button"
      className="bm-btn bm-btn-ghost bm-btn-small"
      title={hint}
      disabled={isWriting}
      onClick={action}
    >
      {label}
    </button>
  )

  // Emptying the text patches null rather than an empty string, which returns the target to having
  // no text of its own. The check gets the text that `targetText` works out, without the link, so
  // it also works while the field is empty. Pinterest has the title field even where its spec does
  // not require a title, and an empty `privacy` is shown as public.
  return (
    <>
      <div className="bm-target-head">
        <p className="bm-label">
          {CHANNEL_LABELS[platform]} · {channel?.name ?? channelId}
        </p>
        {editable && (
          <div className="bm-row">
            {aiButton(t('ai.rewrite'), () => rewrite(channelId, ''), t('ai.rewriteHint'))}
            {aiButton(t('ai.shorter'), () => rewrite(channelId, 'shorter'))}
            {aiButton(`# ${t('ai.hashtags')}`, () => writeHashtags(channelId))}
          </div>
        )}
      </div>
      <Field
        label={t('composer.override')}
        hint={
          <span className={spec && count > spec.maxText ? 'bm-count bm-hint-error' : 'bm-count'}>
            {spec?.weightedText && `${t('composer.x.countHint')} `}
            {count} / {spec?.maxText}
          </span>
        }
      >
        <textarea
          rows={6}
          placeholder={t('composer.overridePlaceholder')}
          disabled={!editable}
          readOnly={isWriting}
          value={text ?? ''}
          onChange={({ target: { value } }) => patch({ text: value || null })}
        />
      </Field>
      {editable && <PostCheck wsId={wsId} text={targetText({ baseText }, target)} platform={platform} />}
      <HashtagsField
        hashtags={hashtags}
        max={spec?.maxHashtags}
        disabled={!editable}
        onChange={(words) => patch({ hashtags: words })}
      />
      <Field label={t('composer.format')}>
        <select
          disabled={!editable || spec?.formatFromMedia}
          value={format}
          onChange={({ target: { value } }) => patch({ format: value as PostFormat })}
        >
          {spec?.formats.map((one) => (
            <option key={one} value={one}>
              {FORMAT_LABELS[one]}
            </option>
          ))}
        </select>
      </Field>
      {(spec?.requiresTitle || platform === 'pinterest') && (
        <Field
          label={`${t(platform === 'pinterest' ? 'composer.pinTitle' : 'composer.videoTitle')} (${title.length}/${spec?.maxTitle})`}
        >
          <input
            disabled={!editable}
            value={title}
            onChange={({ target: { value } }) => patch({ title: value })}
          />
        </Field>
      )}
      {platform === 'youtube' && (
        <Field label={t('composer.privacy')}>
          <select
            disabled={!editable}
            value={privacy || 'public'}
            onChange={({ target: { value } }) => patch({ privacy: value as PostTarget['privacy'] })}
          >
            {PRIVACIES.map((one) => (
              <option key={one} value={one}>
                {t(`composer.privacy.${one}`)}
              </option>
            ))}
          </select>
        </Field>
      )}
      {platform === 'pinterest' && (
        <TargetBoardSelect target={target} channel={channel} editable={editable} patch={patch} />
      )}
      {platform === 'tiktok' && (
        <TikTokSettings
          target={target}
          creator={props.creator}
          editable={editable}
          patch={patch}
          reload={props.reloadCreator}
          video={media.find(({ kind }) => kind === 'video')}
        />
      )}
      {platform === 'instagram' && (
        <Field label={t('composer.firstComment')}>
          <input
            disabled={!editable}
            value={firstComment}
            onChange={({ target: { value } }) => patch({ firstComment: value })}
          />
        </Field>
      )}
      {problems.length > 0 && (
        <ul className="bm-problems">
          {problems.map((problem, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two files may have the same problem.
            <li key={index}>{problem}</li>
          ))}
        </ul>
      )}
    </>
  )
}
