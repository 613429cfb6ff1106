import { normalizeBrand } from '../../../shared/brand/brand.ts'
import { startOf } from '../../../shared/cutText.ts'
import type { Language } from '../../language.ts'
import type { Services } from '../../services.ts'
import { sentence } from '../manager/agent/postTexts.ts'
import { memoriesOf } from '../manager/memories.ts'
import { hashtagsOf } from '../manager/week/brandThemes.ts'
import { stemsOf } from '../stems.ts'
import { type HouseRule, houseRule } from './houseRules.ts'
import { inStyle, wholeWord } from './inStyle.ts'

/** What a business wants of everything that is written for it. */
export interface HouseStyle {
  /** The text as the business wants it, as far as rules can make it so. */
  text(draft: string): string
  /** Whether nothing in the text is among the words that are never said. */
  mayBeSaid(text: string): boolean
  /** The favourite hashtags, and then these. */
  hashtags(others?: string[]): string[]
  /** What only people can see to, as far as it bears on these words. Empty when nothing does. */
  reminder(words: string, lang: Language): string
}

const INTRO: Record<Language, string> = { en: 'Keep in mind:', sv: 'Tänk på:' }
const NEVER: Record<Language, string> = { en: 'under "Never"', sv: 'under ”Aldrig”' }
const MOST_REMINDERS = 3
const MOST_HASHTAGS = 3
const LONGEST = 5000

/** A full stop within quotation marks, or within a number, ends no sentence. */
const SENTENCES = /(?:["”“][^"”“\n]*["”“]|[^.!?\n]|[.!?](?=\S))+[.!?]*/g

interface Line {
  text: string
  isNever: boolean
  rule?: HouseRule
}

/** Whatever writes for a business lets its words pass through this. */
export function houseStyle({ records }: Pick<Services, 'records'>, workspace: string): HouseStyle {
  const stored = records.get(`${workspace}/brand/profile`)
  const { standingInstructions = '', dontList } = normalizeBrand(stored)
  const linesOf = (text: string, isNever: boolean): Line[] =>
    (startOf(text, LONGEST).match(SENTENCES) ?? [])
      .map((line) => line.trim())
      .filter(Boolean)
      .map((line) => ({ text: line, isNever, rule: houseRule(line, isNever) }))
  const lines = [...linesOf(standingInstructions, false), ...linesOf(dontList, true)]
  const rules = lines.flatMap(({ rule }) => rule ?? [])
  const never = rules.flatMap((rule) => (rule.kind === 'noWords' ? rule.words : [])).map(wholeWord)
  // What a draft has lost by a rule is for people to mend.
  const forPeople = lines.filter(({ rule }) => !rule || rule.kind === 'noWords')

  return {
    text: (draft) => inStyle(draft, rules),
    mayBeSaid: (text) => never.every((word) => text.search(word) < 0),
    hashtags(others = []) {
      if (rules.some(({ kind }) => kind === 'noHashtags')) return []
      return [...new Set([...hashtagsOf(stored).slice(0, MOST_HASHTAGS), ...others])]
    },
    reminder(words, lang) {
      const stems = stemsOf(words)
      const known = [
        ...forPeople.map(({ text, isNever }) => (isNever ? `${text} (${NEVER[lang]})` : text)),
        ...memoriesOf({ records }, workspace).map(({ text }) => text),
      ]
      const found = known.filter((line) => [...stemsOf(line)].some((stem) => stems.has(stem)))
      return found.length > 0 ? [INTRO[lang], ...found.slice(0, MOST_REMINDERS).map(sentence)].join(' ') : ''
    },
  }
}
