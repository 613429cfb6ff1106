/*
 * Lets the person write the shared text of a post and, in a tab for each channel, that channel's
 * own version. The open tab is the one piece of state here; texts, targets and problems come in as
 * props. Changes to the shared part leave through `onEdit`, and changes to a channel through
 * `patch` with its id.
 */
import { useState } from 'react'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { CHANNEL_SPECS } from '../../../../../shared/channels/channelSpecs.ts'
import { PLATFORM_NAMES } from '../../../../../shared/channels/platform.ts'
import { addMissingProtocol } from '../../../../../shared/links.ts'
import type { PostEdit, PostTarget } from '../../../../../shared/posts/post.ts'
import { targetMediaIds } from '../../../../../shared/posts/targets.ts'
import type { TargetProblems } from '../../../../../shared/posts/validatePost.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import type { MediaById } from '../../../data/media/media.ts'
import { useT } from '../../../i18n/useT.ts'
import { PostCheck } from './PostCheck.tsx'
import { TargetEditor } from './TargetEditor.tsx'
import type { useAiText } from './useAiText.ts'
import type { Creators } from './useTikTokAccountInfo.ts'

interface TextCardProps {
  wsId: string
  edit: PostEdit
  /**
   * Gets just the fields that changed, as does `patch`.
   */
  onEdit: (change: Partial<PostEdit>) => void
  patch: (channelId: string, change: Partial<PostTarget>) => void
  channels: Record<string, Channel | undefined>
  mediaById: MediaById
  problems: TargetProblems[]
  editable: boolean
  ai: ReturnType<typeof useAiText>
  creators: Creators
  loadCreator: (channelId: string) => void
}

/**
 * Shares the tab state with the channel ids, so no channel may have this id.
 */
const BASE = 'base'

export function TextCard(props: TextCardProps) {
  const { wsId, edit, patch, channels, mediaById, problems, editable, ai, creators, loadCreator } = props
  const { t } = useT()
  // Holds an id rather than a target, so the editor gets the current target after each edit.
  const [tab, setTab] = useState(BASE)
  const { targets } = edit
  // Undefined on the base tab, which keeps the channel editor away.
  const target = targets[tab]
  // Used both for the mark on a tab and for the list in the editor, so the two agree. A channel
  // without an entry has no problems.
  const problemsOf = (id: string) => problems.find(({ channelId }) => channelId === id)?.errors ?? []
  // The `key` on `TargetEditor` mounts it anew when the tab changes. Without it, React would reuse
  // the editor for the next channel, and the result of a text check would move along with it.
  return (
    <section className="bm-card bm-step">
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset's background does not scroll with its tabs. */}
      <div className="bm-tabs" role="group" aria-label={t('composer.baseText')}>
        <button type="button" className="bm-tab" aria-pressed={tab === BASE} onClick={() => setTab(BASE)}>
          {t('composer.baseTab')}
        </button>
        {Object.entries(targets).map(([id, { platform }]) => {
          const hasProblems = problemsOf(id).length > 0
          return (
            <button
              key={id}
              type="button"
              className={`bm-tab bm-channel-tab ${hasProblems ? 'bm-tab-problem' : ''}`.trim()}
              aria-pressed={tab === id}
              onClick={() => setTab(id)}
            >
              <BrandMark brand={platform} shape="pill" size={16} title={PLATFORM_NAMES[platform]} />
              {channels[id]?.name ?? id}
              {hasProblems && <span className="bm-tab-sign">!</span>}
            </button>
          )
        })}
      </div>
      {tab === BASE && <BaseText {...props} />}
      {target && (
        <TargetEditor
          key={tab}
          wsId={wsId}
          channelId={tab}
          channel={channels[tab]}
          target={target}
          baseText={edit.baseText}
          link={edit.link}
          editable={editable}
          problems={problemsOf(tab)}
          patch={(change) => patch(tab, change)}
          ai={ai}
          creator={creators[tab]}
          reloadCreator={() => loadCreator(tab)}
          media={targetMediaIds(edit, target).flatMap((id) => mediaById[id] ?? [])}
        />
      )}
    </section>
  )
}

/**
 * The shared text and link. It takes the props of `TextCard` as they are and uses a few of them.
 */
function BaseText({ wsId, edit, onEdit, editable, ai }: TextCardProps) {
  const { t } = useT()
  const { baseText, link, targets } = edit
  // In the order of the targets. The first one is the platform that the text check is given, which
  // is undefined without targets.
  const platforms = Object.values(targets).map(({ platform }) => platform)
  // The strictest limit applies: with limits of 500 and 2200 it is 500. `Math.min` of nothing is
  // Infinity, so an edit without targets gets null and shows the bare length.
  const max = platforms.length > 0 ? Math.min(...platforms.map((one) => CHANNEL_SPECS[one].maxText)) : null
  // Compares the base text alone, without link or hashtags. A text of exactly `max` is not too
  // long.
  const isTooLong = max !== null && baseText.length > max
  // Worked out on each render but put in place only on blur, so that nothing is inserted while the
  // person is typing. The comparison there avoids an edit that changes nothing.
  const completeLink = addMissingProtocol(link)
  // One platform without links is enough for the hint, even if the others take them.
  const isLinkLeftOut = link !== '' && platforms.some((one) => !CHANNEL_SPECS[one].link)
  return (
    <>
      <Field
        label={t('composer.baseText')}
        hint={
          <span className={isTooLong ? 'bm-count bm-hint-error' : 'bm-count'}>
            {baseText.length}
            {max !== null && ` / ${max}`}
          </span>
        }
      >
        <textarea
          rows={8}
          placeholder={t('composer.basePlaceholder')}
          disabled={!editable}
          // The AI's answer may replace the text, and with it anything typed meanwhile.
          readOnly={ai.isWriting}
          value={baseText}
          onChange={({ target }) => onEdit({ baseText: target.value })}
        />
      </Field>
      {editable && <PostCheck wsId={wsId} text={baseText} platform={platforms[0]} />}
      <Field label={t('composer.link')} hint={isLinkLeftOut && t('composer.linkLeftOut')}>
        <input
          type="url"
          inputMode="url"
          placeholder="https://"
          disabled={!editable}
          value={link}
          onChange={({ target }) => onEdit({ link: target.value })}
          onBlur={() => completeLink !== link && onEdit({ link: completeLink })}
        />
      </Field>
    </>
  )
}
