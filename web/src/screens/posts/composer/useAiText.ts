/*
 * Lets the AI write into a post: texts for all its channels from a brief, or a rewrite or hashtags
 * for one channel. A request is built from the edit of the current render, but its answer is
 * applied through a `setEdit` updater to the edit as it is by then, since the post may change
 * during the wait. The requests go through `run`, which keeps the busy flag and hands failures to
 * `fail`.
 */
import { useState } from 'react'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { targetText } from '../../../../../shared/posts/targets.ts'
import type { MediaById } from '../../../data/media/media.ts'
import { aiCompose, aiHashtags, aiRewrite } from '../../../data/posts/aiText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { applyAiTexts, findOwnText, patchTarget } from './postEdit.ts'
import type { PostWriting } from './usePostEdit.ts'

interface AiTextOptions {
  wsId: string
  writing: PostWriting
  channels: Record<string, Channel | undefined>
  mediaById: MediaById
  firstBrief: string
  /** The text of the idea from which the post is created. */
  ideaText: string
  fail: (error: unknown) => void
}

export function useAiText(options: AiTextOptions) {
  const { wsId, writing, channels, firstBrief, ideaText, fail } = options
  const { edit, setEdit } = writing
  const { t } = useT()
  const [brief, setBrief] = useState(firstBrief)
  const [isWriting, setIsWriting] = useState(false)
  const [rationale, setRationale] = useState('')
  /** An idea's text or the last draft. While it is unchanged, another draft replaces it without a question. */
  const [givenText, setGivenText] = useState(ideaText)

  // The empty `fail` clears the last error before a new try. A failed request is caught here, so
  // the busy flag is reset after it too.
  async function run(request: () => Promise<void>) {
    setIsWriting(true)
    fail('')
    await runUninterrupted(request).catch(fail)
    setIsWriting(false)
  }

  async function generate() {
    const requestedChannels = Object.entries(edit.targets).map(([id, { platform }]) => ({
      id,
      platform,
      name: channels[id]?.name ?? '',
    }))
    if (requestedChannels.length === 0 || !brief.trim()) {
      fail(t(requestedChannels.length === 0 ? 'composer.needChannel' : 'ai.needBrief'))
      return
    }
    // The comparison is exact. If the idea gave "Sale" and the field still says "Sale", it is
    // replaced at once; "Sale!" brings up the question.
    const isOwnText = edit.baseText.trim() !== '' && edit.baseText !== givenText
    if (isOwnText && !(await askConfirm({ message: t('ai.replaceText'), confirmLabel: t('ai.generate') })))
      return
    await run(async () => {
      setRationale('')
      const mediaSummary = summarizeMedia(edit.mediaIds, options.mediaById)
      const answer = await aiCompose({ wsId, brief, channels: requestedChannels, mediaSummary })
      setEdit((current) => applyAiTexts(current, answer))
      setGivenText(answer.baseText ?? '')
      const { rationale: reason, costUsd } = answer
      // A cost of 0 is shown as 0.000, and 0.0124 as 0.012; only an undefined one is left out. The
      // cost is appended to the reason, so without a reason it isn't shown.
      const cost = costUsd === undefined ? '' : ` (${t('ai.cost', { c: costUsd.toFixed(3) })})`
      if (reason) setRationale(reason + cost)
    })
  }

  // Gives undefined for a channel that the post doesn't have, and the callers then stop without an
  // error.
  function buildTextRequest(channelId: string) {
    const target = edit.targets[channelId]
    return target && { wsId, text: targetText(edit, target), platform: target.platform }
  }

  async function rewrite(channelId: string, instruction: '' | 'shorter') {
    const request = buildTextRequest(channelId)
    if (!request) return
    await run(async () => {
      const channelName = channels[channelId]?.name ?? ''
      const { text, hashtags = [] } = await aiRewrite({ ...request, channelName, instruction })
      // An answer without hashtags leaves the target's own in place, whereas `writeHashtags`
      // stores even an empty list.
      setEdit((current) =>
        patchTarget(current, channelId, {
          text: findOwnText(text, current.baseText),
          ...(hashtags.length > 0 && { hashtags }),
        }),
      )
    })
  }

  async function writeHashtags(channelId: string) {
    const request = buildTextRequest(channelId)
    if (!request) return
    await run(async () => {
      const { hashtags = [] } = await aiHashtags(request)
      setEdit((current) => patchTarget(current, channelId, { hashtags }))
    })
  }

  return { brief, setBrief, isWriting, rationale, generate, rewrite, writeHashtags }
}

/**
 * Ids whose media isn't known are dropped, and whatever isn't a video counts as an image. Three
 * ids, of which one is unknown and one a video, give "1 image(s), 1 video(s)"; with none known the
 * summary is empty.
 */
function summarizeMedia(mediaIds: string[], byId: MediaById): string {
  const kinds = mediaIds.flatMap((id) => byId[id]?.kind ?? [])
  const videos = kinds.filter((kind) => kind === 'video').length
  return kinds.length > 0 ? `${kinds.length - videos} image(s), ${videos} video(s)` : ''
}
