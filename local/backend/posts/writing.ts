/*
 * Answers requests for help with a post's text by fixed rules: write from a brief, rewrite,
 * suggest hashtags, transcribe and judge a draft. Each operation starts with requireEditor, then
 * reads what it needs of the brand's house style and voice from the records. Refusals and the
 * rationale are in the caller's language, while the post itself follows postLanguageOf or the
 * language detected in the text. The exported `writing` wraps each operation in withUsageCount,
 * which commits the usage once the operation has returned.
 */
import type { InWorkspace } from '../../../shared/arguments.ts'
import { CHANNEL_SPECS, type Platform } from '../../../shared/channels/channelSpecs.ts'
import type { Locale } from '../../../shared/locales.ts'
import type { PostOperations } from '../../../shared/posts/operations.ts'
import { truncateAtWord } from '../../../shared/truncate.ts'
import { loadBrand } from '../../brandRecord.ts'
import { detectTextLanguage } from '../../detectTextLanguage.ts'
import { postLanguageOf } from '../../language.ts'
import { parseWritingRequest } from '../ai/parseWritingRequest.ts'
import { listLongestWords, rephrase, shorten } from '../ai/rewriteText.ts'
import { writeFromBrief } from '../ai/writeFromBrief.ts'
import { buildAiUsageWrites } from '../apps/buildAiUsageWrites.ts'
import { type HouseStyle, loadHouseStyle } from '../brand/loadHouseStyle.ts'
import { type Call, callerLanguageOf, type OperationsOf, refuse, requireEditor } from '../call.ts'
import { listGeneralTopics } from '../manager/week/listTopics.ts'
import { MAX_AI_TEXT } from './arguments.ts'

/** The local backend has no AI: simple rules write the texts. */

const TEXTS = {
  en: {
    writtenByRules: 'Written by the local services, without AI.',
    noTopic: 'Say what your followers should know, for example "We have new opening hours from Monday".',
    nothingToChange:
      'The local services have no AI, and their simple rules find nothing to change in this text.',
    noTranscription: 'The local services hear no speech. Write it down instead.',
  },
  sv: {
    writtenByRules: 'Skrivet av de lokala tjänsterna, utan AI.',
    noTopic: 'Skriv vad följarna ska få veta, till exempel ”Vi har nya öppettider från måndag”.',
    nothingToChange:
      'De lokala tjänsterna har ingen AI, och deras enkla regler hittar inget att ändra i texten.',
    noTranscription: 'De lokala tjänsterna hör inget tal. Skriv det i stället.',
  },
}

/**
 * The operations without the usage count. Their keys are also the names that withUsageCount
 * accepts, so a new operation needs an entry here and in `writing`.
 */
const OPERATIONS = {
  // Writes one base text and then fits it to each channel, so the channels differ only in where
  // the text is cut and in their hashtags.
  aiCompose(call) {
    const { workspace } = requireEditor(call)
    const { brief, channels } = call.argument
    const style = loadHouseStyle(call, workspace)
    const lang = postLanguageOf(call.records, workspace)
    // An empty result isn't a refusal yet. If parseWritingRequest still recognises the brief as a
    // request, a ready text takes its place below.
    const written = writeFromBrief(brief, lang)
    // "Write a funny post" names no topic. "Make it shorter" doesn't even ask for a post.
    if (!written && !parseWritingRequest(brief, [])) refuse(TEXTS[callerLanguageOf(call)].noTopic)
    // The house rules come before the cut for each channel, so that the length is measured on the
    // wording that they leave.
    const text = style.applyRules(written?.text ?? findReadyText(call, workspace))
    const targets = channels.map(({ id, platform }) => {
      // Hashtags are left out only if wantsHashtags is exactly false. With a ready text `written`
      // is empty, so they are suggested. They come from the whole text, also when the channel gets
      // a shorter one.
      const hashtags = written?.wantsHashtags === false ? [] : suggestHashtags(text, style, platform)
      return [id, { text: fitText(text, maxTextLength(platform)), hashtags, firstComment: '' }] as const
    })
    return {
      baseText: text,
      targets: Object.fromEntries(targets),
      rationale: TEXTS[callerLanguageOf(call)].writtenByRules,
      costUsd: 0,
    }
  },

  aiRewrite(call) {
    const { workspace } = requireEditor(call)
    const { text, instruction, platform } = call.argument
    const style = loadHouseStyle(call, workspace)
    // Only "shorter" drops text on purpose. Any other instruction leads to the brand's style, and
    // the platform's limit counts only there.
    const rewritten =
      instruction === 'shorter'
        ? style.applyRules(shorten(text))
        : rewriteInBrandStyle(text, style, postLanguageOf(call.records, workspace), platform)
    // rewriteInBrandStyle gives the text back as it was when no draft will do, and shortening can
    // end the same way. Both are refused here, so that the person learns why nothing changed.
    if (rewritten === text) refuse(TEXTS[callerLanguageOf(call)].nothingToChange)
    return { text: rewritten, hashtags: [] }
  },

  aiHashtags(call) {
    const { workspace } = requireEditor(call)
    const { text, platform } = call.argument
    return { hashtags: suggestHashtags(text, loadHouseStyle(call, workspace), platform) }
  },

  aiTranscribe(call) {
    requireEditor(call)
    refuse(TEXTS[callerLanguageOf(call)].noTranscription)
  },

  // Judges by patterns for English and Swedish words. The call to action and the risky claims are
  // 1 or 0: a link or "booking" counts as a call, because the words need to match only at their
  // start, and "10 kg" counts as risky.
  aiCheckPost(call) {
    const { workspace } = requireEditor(call)
    const { text } = call.argument
    // Without a voice, brandVoice stays undefined, which is no verdict instead of a bad one.
    const voice = loadBrand(call.records, workspace).voice
    // The text follows the rules if applying them changes nothing. Six capitals in a row or "!!"
    // still bring the voice from 2 down to 0.
    const followsRules = loadHouseStyle(call, workspace).applyRules(text) === text
    const firstLine = text.split('\n', 1)[0] ?? ''
    // "Open 7 days" gives hook level 2 for its digit and "New cakes today" gives 1. A first line
    // of 121 characters gives 0, even with a question mark.
    const hasQuestionOrNumber = /[?!\d]/.test(firstLine)
    return {
      brandVoice: voice
        ? { level: followsRules && !/[A-ZÅÄÖ]{6}|!!/.test(text) ? 2 : 0, levels: 3 }
        : undefined,
      hook: { level: firstLine.length > 120 ? 0 : hasQuestionOrNumber ? 2 : 1, levels: 3 },
      cta: {
        yes: /https?:|\b(?:book|call|visit|order|comment|boka|ring|kom|beställ|kommentera)/i.test(text)
          ? 1
          : 0,
      },
      riskyClaims: {
        yes: /\b(?:guarantee|cures?|garantera|botar|bota)\b|(?<!\d)\d+ kg\b/i.test(text) ? 1 : 0,
      },
    }
  },
} satisfies Partial<OperationsOf<PostOperations>>

/**
 * withUsageCount stands further down, which works because function declarations are hoisted. As a
 * const it would not be ready here.
 */
export const writing = {
  aiCompose: withUsageCount('aiCompose', OPERATIONS.aiCompose),
  aiRewrite: withUsageCount('aiRewrite', OPERATIONS.aiRewrite),
  aiHashtags: withUsageCount('aiHashtags', OPERATIONS.aiHashtags),
  aiTranscribe: withUsageCount('aiTranscribe', OPERATIONS.aiTranscribe),
  aiCheckPost: withUsageCount('aiCheckPost', OPERATIONS.aiCheckPost),
}

function withUsageCount<Argument extends InWorkspace, Answer>(
  name: keyof typeof OPERATIONS,
  operation: (call: Call<Argument>) => Answer,
) {
  return (call: Call<Argument>): Answer => {
    // The operation runs before the commit, so one that throws adds no usage.
    const answer = operation(call)
    call.records.commit(buildAiUsageWrites(call, `workspaces/${call.argument.wsId}`, name))
    return answer
  }
}

/** For a brief without a topic, such as "Write a funny post". */
function findReadyText({ records }: Call, workspace: string): string {
  const { industry } = loadBrand(records, workspace)
  const posts = records.newestIn(workspace, 'posts')
  // Takes the first general topic, or an empty text if there is none.
  return listGeneralTopics([], industry, posts, postLanguageOf(records, workspace))[0]?.text ?? ''
}

/** Follows the brand's rules. If the text does so already, it gets another ending, provided that it fits. */
export function rewriteInBrandStyle(
  text: string,
  style: HouseStyle,
  otherwise: Locale,
  platform?: Platform,
): string {
  // The language of the text itself wins. The caller's choice counts only if none is detected.
  const lang = detectTextLanguage(text) ?? otherwise
  // The channel's full limit, without the room for hashtags that aiCompose keeps free.
  const maxLength = platform ? CHANNEL_SPECS[platform].maxText : MAX_AI_TEXT
  // In order of preference: the text with the rules applied, then a rephrased one. applyRules is
  // passed without its object, so it must not rely on `this`.
  const drafts = [fitText(text, maxLength), rephrase(text, lang)].map(style.applyRules)
  // The length is checked again, because the rules and the rephrasing come after the cut. If the
  // text already follows the rules, the first draft equals it and the second gets its chance.
  return drafts.find((draft) => draft !== text && draft.length <= maxLength) ?? text
}

/** Drops the last sentences. If the first one is too long by itself, it is cut after a word. */
function fitText(text: string, maxLength: number): string {
  const shorter = text.length > maxLength ? shorten(text) : text
  // Calls itself until the text fits or shorten finds nothing more to drop. Then truncateAtWord
  // has the last word.
  return shorter === text ? truncateAtWord(text, maxLength) : fitText(shorter, maxLength)
}

const HASHTAGS_ROOM = 60

/**
 * A channel that allows 500 characters would leave 440 for the text.
 */
const maxTextLength = (platform: Platform): number => CHANNEL_SPECS[platform].maxText - HASHTAGS_ROOM

/**
 * Without a platform the end of the slice is undefined, which keeps the whole list.
 */
const suggestHashtags = (text: string, style: HouseStyle, platform?: Platform): string[] =>
  style
    .listHashtags(listLongestWords(text))
    .slice(0, platform ? CHANNEL_SPECS[platform].maxHashtags : undefined)
