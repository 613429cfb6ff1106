import type { InWorkspace } from '../../../shared/arguments.ts'
import { CHANNEL_SPECS, type Platform } from '../../../shared/channels/channelSpecs.ts'
import type { PostOperations } from '../../../shared/posts/operations.ts'
import { truncateAtWord } from '../../../shared/truncate.ts'
import { loadBrand } from '../../brandRecord.ts'
import { mainLanguageOf } from '../../language.ts'
import { buildAiUsageWrites } from '../apps/buildAiUsageWrites.ts'
import { type HouseStyle, loadHouseStyle } from '../brand/loadHouseStyle.ts'
import { type Call, type OperationsOf, refuse, requireEditor } from '../call.ts'
import { capitalize } from '../capitalize.ts'
import { MAX_AI_TEXT } from './arguments.ts'
import { extractPostContent } from './extractPostContent.ts'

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

const MAX_CHANNELS = 200

const OPERATIONS = {
  aiCompose(call) {
    const { workspace } = requireEditor(call)
    const style = loadHouseStyle(call, workspace)
    const language = mainLanguageOf(call.records, workspace)
    const texts = TEXTS[language]
    const brief = extractPostContent(call.argument.brief) ?? refuse(texts.noTopic)
    const channels = call.argument.channels.slice(0, MAX_CHANNELS)
    const sentence = capitalize(brief)
    const body = style.applyRules(/[.!?…]$/.test(sentence) ? sentence : `${sentence}.`)
    const targets = channels.map(({ id, platform }) => {
      const text = truncateAtWord(body, maxTextLength(platform))
      return [id, { text, hashtags: suggestHashtags(brief, style, platform), firstComment: '' }] as const
    })
    return {
      baseText: truncateAtWord(body, maxTextLength()),
      targets: Object.fromEntries(targets),
      rationale: `${texts.writtenByRules} ${style.buildReminder(brief, language)}`.trim(),
      costUsd: 0,
    }
  },

  aiRewrite(call) {
    const { workspace } = requireEditor(call)
    const { text, instruction, platform } = call.argument
    const shortened = instruction === 'shorter' ? truncateAtWord(text, text.length / 2) : text
    const rewritten = rewriteInBrandStyle(shortened, loadHouseStyle(call, workspace), platform)
    if (rewritten === text) refuse(TEXTS[mainLanguageOf(call.records, workspace)].nothingToChange)
    return { text: rewritten, hashtags: [] }
  },

  aiHashtags(call) {
    const { workspace } = requireEditor(call)
    const { text, platform } = call.argument
    return { hashtags: suggestHashtags(removeSignature(text), loadHouseStyle(call, workspace), platform) }
  },

  aiTranscribe(call) {
    const { workspace } = requireEditor(call)
    refuse(TEXTS[mainLanguageOf(call.records, workspace)].noTranscription)
  },

  aiCheckPost(call) {
    const { workspace } = requireEditor(call)
    const { text } = call.argument
    const voice = loadBrand(call.records, workspace).voice
    const firstLine = text.split('\n', 1)[0] ?? ''
    const hasQuestionOrNumber = /[?!\d]/.test(firstLine)
    return {
      brandVoice: voice ? { level: /[A-ZÅÄÖ]{6}|!!/.test(text) ? 0 : 2, levels: 3 } : undefined,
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
    const answer = operation(call)
    call.records.commit(buildAiUsageWrites(call, `workspaces/${call.argument.wsId}`, name))
    return answer
  }
}

/** Removes the note "Written by the local services…", which earlier versions added to the text itself. */
const removeSignature = (text: string): string =>
  Object.values(TEXTS)
    .reduce((rest, { writtenByRules }) => rest.replace(writtenByRules, ''), text)
    .trim()

/**
 * Also shortens a text that is too long for the platform. Returns the original if the rewritten text is longer and
 * leaves too little room for hashtags.
 */
export function rewriteInBrandStyle(text: string, style: HouseStyle, platform?: Platform): string {
  const rewritten = style.applyRules(separateLines(removeSignature(text)))
  const maxLength = maxTextLength(platform)
  if (text.length > maxLength + HASHTAGS_ROOM) return truncateAtWord(rewritten, maxLength)
  return rewritten.length <= Math.max(text.length, maxLength) ? rewritten : text
}

const separateLines = (text: string): string =>
  text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)
    .join('\n\n')

const HASHTAGS_ROOM = 60

const maxTextLength = (platform?: Platform): number =>
  (platform ? CHANNEL_SPECS[platform].maxText : MAX_AI_TEXT) - HASHTAGS_ROOM

const MAX_LONGEST_WORDS = 3

function suggestHashtags(text: string, style: HouseStyle, platform?: Platform): string[] {
  const words = new Set(text.toLowerCase().match(/\p{L}{5,}/gu) ?? [])
  const longest = [...words].sort((a, b) => b.length - a.length).slice(0, MAX_LONGEST_WORDS)
  return style.listHashtags(longest).slice(0, platform ? CHANNEL_SPECS[platform].maxHashtags : undefined)
}
