import { normalizeBrand } from '../../../shared/brand/brand.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { truncate } from '../../../shared/truncate.ts'
import { brandPath } from '../../brandRecord.ts'
import type { Services } from '../../services.ts'
import { extractStems } from '../extractStems.ts'
import { toSentence } from '../manager/agent/postTexts.ts'
import { listMemories } from '../manager/memories.ts'
import { parseHashtags } from '../manager/week/brandThemes.ts'
import { applyHouseRules } from './applyHouseRules.ts'
import { buildBannedWordPattern, splitHashtag } from './bannedWords.ts'
import { type HouseRule, parseHouseRule } from './parseHouseRule.ts'

export interface HouseStyle {
  /** Applies the instructions of the brand profile that code can enforce, such as "No emoji" or "At most 50 words". */
  applyRules(draft: string): string
  /** Whether the text contains no banned word. */
  isAllowed(text: string): boolean
  /**
   * Up to three of the business's own hashtags, then all of `others`. Leaves out hashtags with a banned word. Empty if
   * a rule forbids hashtags.
   */
  listHashtags(others?: string[]): string[]
  /**
   * A reminder for the person who checks a draft, such as "Keep in mind: No discounts." `words` is the draft or its
   * topic. Lists up to three instructions or remembered facts that may concern it. Empty if there are none.
   */
  buildReminder(words: string, lang: MainLanguage): string
}

const INTRO: Record<MainLanguage, string> = { en: 'Keep in mind:', sv: 'Tänk på:' }
const NEVER: Record<MainLanguage, string> = { en: 'under "Never"', sv: 'under ”Aldrig”' }
const MAX_REMINDERS = 3
const MAX_HASHTAGS = 3
const MAX_LENGTH = 5000

/** A full stop within quotation marks, or in "2.5" or "example.com", doesn't end a sentence. */
const SENTENCES = /(?:["”“][^"”“\n]*["”“]|[^.!?\n]|[.!?](?=\S))+[.!?]*/g

interface Line {
  text: string
  /** Whether the line stands under "Never" in the brand profile. */
  isNever: boolean
  rule?: HouseRule
}

const hasBannedWord = (rule: HouseRule | undefined, text: string): boolean =>
  rule?.kind === 'noWords' && rule.words.some((word) => buildBannedWordPattern(word).test(text))

export function loadHouseStyle({ records }: Pick<Services, 'records'>, workspace: string): HouseStyle {
  const stored = records.get(brandPath(workspace))
  const { standingInstructions = '', dontList } = normalizeBrand(stored)
  const linesOf = (text: string, isNever: boolean): Line[] =>
    (truncate(text, MAX_LENGTH).match(SENTENCES) ?? [])
      .map((line) => line.trim())
      .filter(Boolean)
      .map((line) => ({ text: line, isNever, rule: parseHouseRule(line, isNever) }))
  const lines = [...linesOf(standingInstructions, false), ...linesOf(dontList, true)]
  const rules = lines.flatMap(({ rule }) => rule ?? [])
  const isAllowed = (text: string) => rules.every((rule) => !hasBannedWord(rule, text))
  // People have to check the instructions that code can't enforce. Banned words are among them: `applyRules` removes
  // the sentences that contain one, but never the first sentence of a draft.
  const linesForPeople = lines.filter(({ rule }) => !rule || rule.kind === 'noWords')

  return {
    applyRules: (draft) => applyHouseRules(draft, rules),
    isAllowed,
    listHashtags(others = []) {
      if (rules.some(({ kind }) => kind === 'noHashtags')) return []
      const ownHashtags = parseHashtags(stored).filter((tag) => isAllowed(splitHashtag(tag)))
      const rest = others.filter((tag) => isAllowed(splitHashtag(tag)))
      return [...new Set([...ownHashtags.slice(0, MAX_HASHTAGS), ...rest])]
    },
    buildReminder(words, lang) {
      const stems = extractStems(words)
      const isAbout = (text: string) => [...extractStems(text)].some((stem) => stems.has(stem))
      const broken = linesForPeople.filter(({ rule }) => hasBannedWord(rule, words))
      const others = linesForPeople.filter((line) => !broken.includes(line) && isAbout(line.text))
      const found = [
        ...[...broken, ...others].map(({ text, isNever }) => (isNever ? `${text} (${NEVER[lang]})` : text)),
        ...listMemories({ records }, workspace).flatMap(({ text }) => (isAbout(text) ? text : [])),
      ]
      return found.length > 0 ? [INTRO[lang], ...found.slice(0, MAX_REMINDERS).map(toSentence)].join(' ') : ''
    },
  }
}
