import { normalizeBrand } from '../../../shared/brand/brand.ts'
import { startOf } from '../../../shared/cutText.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { brandPath } from '../../brandRecord.ts'
import type { Services } from '../../services.ts'
import { sentence } from '../manager/agent/postTexts.ts'
import { memoriesOf } from '../manager/memories.ts'
import { hashtagsOf } from '../manager/week/brandThemes.ts'
import { stemsOf } from '../stems.ts'
import { type HouseRule, houseRule } from './houseRules.ts'
import { inStyle } from './inStyle.ts'
import { neverWord, wordsOfHashtag } from './neverWords.ts'

/** The writing style from the brand profile. */
export interface HouseStyle {
  /** Applies the rules that code can enforce. */
  text(draft: string): string
  /** Whether the text contains no banned word. */
  mayBeSaid(text: string): boolean
  /** The business's favourite hashtags, then `others`, without those that contain a banned word. */
  hashtags(others?: string[]): string[]
  /** Lists the instructions that concern the text and that only people can follow. Empty if there are none. */
  reminder(words: string, lang: MainLanguage): string
}

const INTRO: Record<MainLanguage, string> = { en: 'Keep in mind:', sv: 'Tänk på:' }
const NEVER: Record<MainLanguage, string> = { en: 'under "Never"', sv: 'under ”Aldrig”' }
const MOST_REMINDERS = 3
const MOST_HASHTAGS = 3
const LONGEST = 5000

/** A full stop within quotation marks, or within a number, doesn't end a sentence. */
const SENTENCES = /(?:["”“][^"”“\n]*["”“]|[^.!?\n]|[.!?](?=\S))+[.!?]*/g

interface Line {
  text: string
  isNever: boolean
  rule?: HouseRule
}

const isBroken = (rule: HouseRule | undefined, text: string): boolean =>
  rule?.kind === 'noWords' && rule.words.some((word) => neverWord(word).test(text))

/** Every text that the backend writes for a business must pass through this. */
export function houseStyle({ records }: Pick<Services, 'records'>, workspace: string): HouseStyle {
  const stored = records.get(brandPath(workspace))
  const { standingInstructions = '', dontList } = normalizeBrand(stored)
  const linesOf = (text: string, isNever: boolean): Line[] =>
    (startOf(text, LONGEST).match(SENTENCES) ?? [])
      .map((line) => line.trim())
      .filter(Boolean)
      .map((line) => ({ text: line, isNever, rule: houseRule(line, isNever) }))
  const lines = [...linesOf(standingInstructions, false), ...linesOf(dontList, true)]
  const rules = lines.flatMap(({ rule }) => rule ?? [])
  const mayBeSaid = (text: string) => rules.every((rule) => !isBroken(rule, text))
  // A draft may be about a banned word and then keeps it, so people get a reminder.
  const forPeople = lines.filter(({ rule }) => !rule || rule.kind === 'noWords')

  return {
    text: (draft) => inStyle(draft, rules),
    mayBeSaid,
    hashtags(others = []) {
      if (rules.some(({ kind }) => kind === 'noHashtags')) return []
      const favourites = hashtagsOf(stored).filter((tag) => mayBeSaid(wordsOfHashtag(tag)))
      const rest = others.filter((tag) => mayBeSaid(wordsOfHashtag(tag)))
      return [...new Set([...favourites.slice(0, MOST_HASHTAGS), ...rest])]
    },
    reminder(words, lang) {
      const stems = stemsOf(words)
      const isAbout = (text: string) => [...stemsOf(text)].some((stem) => stems.has(stem))
      const broken = forPeople.filter(({ rule }) => isBroken(rule, words))
      const others = forPeople.filter((line) => !broken.includes(line) && isAbout(line.text))
      const found = [
        ...[...broken, ...others].map(({ text, isNever }) => (isNever ? `${text} (${NEVER[lang]})` : text)),
        ...memoriesOf({ records }, workspace).flatMap(({ text }) => (isAbout(text) ? text : [])),
      ]
      return found.length > 0 ? [INTRO[lang], ...found.slice(0, MOST_REMINDERS).map(sentence)].join(' ') : ''
    },
  }
}
