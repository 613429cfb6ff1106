import { CHANNEL_SPECS, isPublishPlatform, type Platform } from '../../../shared/channels/channelSpecs.ts'
import { cutText } from '../../../shared/cutText.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { listOf, recordOf } from '../../../shared/stored.ts'
import { brandIn } from '../../brandRecord.ts'
import { languageOf } from '../../language.ts'
import { aiUseWrites } from '../apps/aiUsage.ts'
import { type HouseStyle, houseStyle } from '../brand/houseStyle.ts'
import {
  type Call,
  givenId,
  givenText,
  type Operation,
  type Operations,
  refuse,
  requireEditor,
} from '../call.ts'
import { capital } from '../capital.ts'
import { briefMatterOf } from './briefMatter.ts'

/** No AI lives on this machine: simple rules answer in its place, and say so beside what they write. */

const TEXTS = {
  en: {
    byRules: 'Written by the local services, without AI.',
    noMatter: 'Say what your followers should know, for example "We have new opening hours from Monday".',
    nothingToChange:
      'The local services have no AI, and their simple rules find nothing to change in this text.',
    deaf: 'The local services hear no speech. Write it down instead.',
  },
  sv: {
    byRules: 'Skrivet av de lokala tjänsterna, utan AI.',
    noMatter: 'Skriv vad följarna ska få veta, till exempel ”Vi har nya öppettider från måndag”.',
    nothingToChange:
      'De lokala tjänsterna har ingen AI, och deras enkla regler hittar inget att ändra i texten.',
    deaf: 'De lokala tjänsterna hör inget tal. Skriv det i stället.',
  },
}

const MAX_TEXT = 70_000
/** Each gets a text of its own. */
const MAX_CHANNELS = 200

const WORK: Operations = {
  aiCompose(call) {
    const style = styleFor(call)
    const spoken = editorsLanguage(call)
    const texts = TEXTS[spoken]
    const said = givenText(call, 'brief', { required: true, max: MAX_TEXT })
    const brief = briefMatterOf(said) ?? refuse(texts.noMatter)
    const channels = listOf(call.argument.channels).slice(0, MAX_CHANNELS).map(recordOf)
    const sentence = capital(brief)
    const body = style.text(/[.!?…]$/.test(sentence) ? sentence : `${sentence}.`)
    const targets = channels.flatMap(({ id, platform }) => {
      if (typeof id !== 'string' || !isPublishPlatform(platform)) return []
      const text = cutText(body, mostOn(platform))
      return [[id, { text, hashtags: hashtagsFor(brief, style, platform), firstComment: '' }]]
    })
    return {
      baseText: cutText(body, mostOn()),
      targets: Object.fromEntries(targets),
      rationale: `${texts.byRules} ${style.reminder(brief, spoken)}`.trim(),
      costUsd: 0,
    }
  },

  aiRewrite(call) {
    const style = styleFor(call)
    const text = givenText(call, 'text', { required: true, max: MAX_TEXT })
    const isShorter = givenText(call, 'instruction') === 'shorter'
    const rewritten = rewrite(isShorter ? cutText(text, text.length / 2) : text, style, platformOf(call))
    if (rewritten === text) refuse(TEXTS[editorsLanguage(call)].nothingToChange)
    return { text: rewritten, hashtags: [] }
  },

  aiHashtags(call) {
    requireEditor(call)
    const platform = platformOf(call)
    const text = unsigned(givenText(call, 'text', { max: MAX_TEXT }))
    return { hashtags: hashtagsFor(text, styleFor(call), platform) }
  },

  aiTranscribe(call) {
    refuse(TEXTS[editorsLanguage(call)].deaf)
  },

  aiCheckPost(call) {
    const { workspace } = requireEditor(call)
    const text = givenText(call, 'text', { required: true, max: MAX_TEXT })
    const voice = brandIn(call.records, workspace).voice
    const firstLine = text.split('\n', 1)[0] ?? ''
    const asksOrCounts = /[?!\d]/.test(firstLine)
    return {
      brandVoice: voice ? { level: /[A-ZÅÄÖ]{6}|!!/.test(text) ? 0 : 2, levels: 3 } : undefined,
      hook: { level: firstLine.length > 120 ? 0 : asksOrCounts ? 2 : 1, levels: 3 },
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
}

/** Each counts, once it is done. */
export const writing: Operations = Object.fromEntries(
  Object.entries(WORK).map(([name, work]): [string, Operation] => [
    name,
    (call) => {
      const done = work(call)
      call.records.commit(aiUseWrites(call, `workspaces/${givenId(call, 'wsId')}`, name))
      return done
    },
  ]),
)

const editorsLanguage = (call: Call): MainLanguage =>
  languageOf(call.records, `workspaces/${requireEditor(call).wsId}`)

const styleFor = (call: Call): HouseStyle => houseStyle(call, requireEditor(call).workspace)

function platformOf(call: Call): Platform | undefined {
  const platform = givenText(call, 'platform')
  return isPublishPlatform(platform) ? platform : undefined
}

/** Earlier texts say in themselves how they were written. */
const unsigned = (text: string): string =>
  Object.values(TEXTS)
    .reduce((rest, { byRules }) => rest.replace(byRules, ''), text)
    .trim()

/** The same text in the style of the house, with its lines set apart. Nothing of it is lost where it fitted before. */
export function rewrite(text: string, style: HouseStyle, platform?: Platform): string {
  const rewritten = style.text(linesApart(unsigned(text)))
  const most = mostOn(platform)
  if (text.length > most + HASHTAGS_ROOM) return cutText(rewritten, most)
  return rewritten.length <= Math.max(text.length, most) ? rewritten : text
}

const linesApart = (text: string): string =>
  text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)
    .join('\n\n')

/** Hashtags need some room too. */
const HASHTAGS_ROOM = 60

const mostOn = (platform?: Platform): number =>
  (platform ? CHANNEL_SPECS[platform].maxText : MAX_TEXT) - HASHTAGS_ROOM

const MOST_FOUND = 3

/** The favourite ones of the house, and the longest words. */
function hashtagsFor(text: string, style: HouseStyle, platform?: Platform): string[] {
  const words = new Set(text.toLowerCase().match(/\p{L}{5,}/gu) ?? [])
  const longest = [...words].sort((a, b) => b.length - a.length).slice(0, MOST_FOUND)
  return style.hashtags(longest).slice(0, platform ? CHANNEL_SPECS[platform].maxHashtags : undefined)
}
