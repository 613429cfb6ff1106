import { removeEmoji, removeHashtags } from '../manager/agent/changes/textChanges.ts'
import { removeBannedWords } from './bannedWords.ts'
import type { HouseRule } from './parseHouseRule.ts'

const removeLeftoverSpaces = (text: string): string => text.replace(/(?<=\S) +(?=[.,!?…]|$)/gm, '')

function applyRule(text: string, rule: HouseRule): string {
  switch (rule.kind) {
    case 'noWords':
      return removeBannedWords(text, rule.words)
    case 'noEmoji':
      return removeLeftoverSpaces(removeEmoji(text))
    case 'noHashtags':
      return removeHashtags(text)
    case 'noExclamations':
      return text.replace(/[?!]+/g, (signs) => (signs.includes('?') ? '?' : '.'))
    case 'noExclamationRows':
      return text.replace(/!{2,}/g, '!')
    default:
      return text
  }
}

const COUNTERS = {
  sentences: (text: string) => splitSentencesWithGaps(text).length,
  words: (text: string) => text.split(/\s+/).length,
  characters: (text: string) => text.length,
}

/**
 * Each sentence begins with the white space before it, so that joining them restores the text. A full stop after a
 * digit doesn't end a sentence, because "1." may be the number of a list item.
 */
const splitSentencesWithGaps = (text: string): string[] => text.split(/(?<=[^\d\s][.!?…])(?=\s)/u)

/**
 * Makes a draft follow the brand's rules, such as "No emoji" or "Always end with: See you!". If the draft exceeds a
 * limit such as "At most 3 sentences", its last sentences are dropped, but never the first one or the closing words.
 */
export function applyHouseRules(draft: string, rules: HouseRule[]): string {
  const text = rules.reduce(applyRule, draft)
  const closings = rules.flatMap((rule) => (rule.kind === 'closing' ? rule.words : []))
  const limits = findStrictestLimits(rules)
  const addClosings = (parts: string[]) => {
    const body = parts.join('').trimEnd()
    return [body, ...closings.filter((words) => !body.includes(words))].join('\n\n')
  }
  const isTooLong = (parts: string[]) =>
    limits.some(({ unit, max }) => COUNTERS[unit](addClosings(parts)) > max)
  const parts = splitSentencesWithGaps(text)
  if (!isTooLong(parts)) return addClosings(parts)
  let [fits, tooMany] = [1, parts.length]
  while (tooMany - fits > 1) {
    const middle = (fits + tooMany) >> 1
    if (isTooLong(parts.slice(0, middle))) tooMany = middle
    else fits = middle
  }
  return addClosings(parts.slice(0, fits))
}

type Limit = Extract<HouseRule, { kind: 'limit' }>

function findStrictestLimits(rules: HouseRule[]): Limit[] {
  const limits = new Map<Limit['unit'], Limit>()
  for (const rule of rules) {
    if (rule.kind !== 'limit') continue
    if (rule.max < (limits.get(rule.unit)?.max ?? Number.POSITIVE_INFINITY)) limits.set(rule.unit, rule)
  }
  return [...limits.values()]
}
