import { normalizeBrand } from '../../../shared/brand/brand.ts'
import { brandPath } from '../../brandRecord.ts'
import type { RecordServices } from '../../services.ts'
import { removeEmoji, removeExclamations, removeHashtags } from '../ai/rewriteText.ts'
import { splitSentences } from '../ai/splitSentences.ts'
import { listMemories } from '../manager/memories.ts'
import { parseHashtags } from '../manager/week/brandThemes.ts'

export interface HouseStyle {
  /** Removes emoji, hashtags and exclamation marks, if the brand profile says "No emoji" and so on. */
  applyRules(draft: string): string
  /** Up to three of the business's own hashtags, then all of `others`. Empty if the brand profile says "No hashtags". */
  listHashtags(others?: string[]): string[]
}

const RULES = [
  [/emoji|smiley|smilis/i, removeEmoji],
  [/hash ?tag/i, removeHashtags],
  [/exclamation|utropstecken/i, removeExclamations],
] as const

const NO = "(?:no|never|don['’]?t|do not|without|avoid|inga|ingen|aldrig|inte|utan|undvik)"
const USE = '(?:we|vi|please|use|write|add|any|använda?|skriva?|några)'
const FEATURE = '(?:emoji|smiley|smilis|hash ?tag|exclamation|utropstecken)\\p{L}*(?: marks?| points?)?'
/** Matches "Use no emoji" and "Never use hashtags or emojis", but not "No emoji on LinkedIn". */
const BAN = new RegExp(
  `^(?:${USE} )*${NO} (?:(?:${NO}|${USE}) )*${FEATURE}(?:(?:,| and| or| och|` +
    ` eller)* ${FEATURE})*(?: (?:in|i) (?:our |my |våra |mina )?(?:posts|inlägg(?:en)?))?\\W*$`,
  'iu',
)
const MAX_HASHTAGS = 3

export function loadHouseStyle({ records }: Pick<RecordServices, 'records'>, workspace: string): HouseStyle {
  const stored = records.get(brandPath(workspace))
  const { standingInstructions = '', dontList } = normalizeBrand(stored)
  // In the list "Never", a line needs no "no".
  const lines = [
    ...splitSentences(standingInstructions),
    ...listMemories({ records }, workspace).map(({ text }) => text),
    ...splitSentences(dontList).map((line) => `No ${line}`),
  ]
  const bans = lines.filter((line) => BAN.test(line)).join()
  const rules = RULES.flatMap(([feature, remove]) => (feature.test(bans) ? remove : []))
  return {
    applyRules: (draft) => rules.reduce((text, remove) => remove(text), draft),
    listHashtags: (others = []) =>
      rules.includes(removeHashtags)
        ? []
        : [...new Set([...parseHashtags(stored).slice(0, MAX_HASHTAGS), ...others])],
  }
}
