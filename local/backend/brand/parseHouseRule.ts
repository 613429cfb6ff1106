import { parseNumber } from '../manager/agent/matchPhrases.ts'

/** A style instruction that code can enforce, such as "No emoji". */
export type HouseRule =
  | { kind: 'noEmoji' | 'noHashtags' | 'noExclamations' | 'noExclamationRows' }
  | { kind: 'noWords'; words: string[] }
  | { kind: 'limit'; max: number; unit: 'sentences' | 'words' | 'characters' }
  // From an instruction such as: Always end with "Bye!"
  | { kind: 'closing'; words: string }

const BAN_PATTERN =
  /^(?:(?:never|do not|don['’]t|please don['’]t|aldrig) (?:use|write|say|add|använda?|skriva?|säga?)|(?:använd|skriv|säg) (?:aldrig|inte|inga|inget)|no|never|without|avoid|inga|inget|ingen|aldrig|utan|undvik)(?: any| några)? (.+)$/iu

/**
 * Matches "never say cheap", which bans a word. "No discounts" doesn't match: it is about real discounts, which code
 * can't check. Neither does "Never ask customers to write reviews".
 */
const BANNED_WORD_PATTERN =
  /(?<!\S (?:to|att) )(?:say|write|säga?|skriva?|the word|ordet)(?: aldrig| inte| the word| ordet)* (\p{L}+)$/iu

const BANNED_FEATURES = [
  [/^(?:emojis?|emojier|smileys?|smilisar)$/i, 'noEmoji'],
  [/^(?:hashtags?|hashtaggar)$/i, 'noHashtags'],
  [/^(?:exclamation (?:marks?|points?)|utropstecken)$/i, 'noExclamations'],
  [
    /^(?:exclamation (?:marks?|points?) in a row|utropstecken (?:i rad|efter varandra))$/i,
    'noExclamationRows',
  ],
] as const

/** A plain list of banned words, such as "cheap, discount" under the heading "Never". */
const WORD_LIST = /^\p{L}+(?:(?:, ?(?:and |or |och |eller )?| (?:and|or|och|eller) )\p{L}+)*$/iu
const WORD_SEPARATOR = /, ?(?:(?:and|or|och|eller) )?| (?:and|or|och|eller) /iu

const QUOTED = /["”“]([^"”“]+)["”“]/g
/**
 * Words that may stand around quoted banned words. Any others may limit the ban, as in `never say "cheap" in
 * headlines`. Code doesn't enforce such a rule.
 */
const AROUND_QUOTED =
  /^(?:(?:the words?|ordet|orden|say|use|write|säg|använd|skriv|or|and|eller|och|,)(?!\p{L})\s*)*$/iu

const LIMIT =
  /^(?:(?:keep|write|make|håll|skriv|gör)? ?(?:it|them|every post|(?:all )?(?:posts|texts)|det|dem|(?:alla )?(?:inlägg(?:en)?|texter(?:na)?))?,?:? ?(?:to|till|på|under)? ?)?(?:at most|max(?:imum|imalt|\.)?|no more than|högst|inte mer än) (\p{L}+|\d+) (sentences?|meningar|words?|ord|characters?|tecken)$/iu

const SHORT =
  /^(?:(?:keep|write|håll|skriv) )?(?:(?:it|them|posts|texts|det|dem|inläggen|texterna) )?(?:short|kort)(?: (?:posts|texts|inlägg|texter))?$|^korta (?:inlägg|texter)$/i
const MAX_SENTENCES_IF_SHORT = 3

const CLOSING =
  /^(?:always |alltid )?(?:end|close|finish|avsluta|sluta)(?: (?:with|every post|all posts|each post|posts|texts|alltid|alla inlägg|varje inlägg|inläggen|inlägg|texter|med))*(?::\s*(?<plain>[^"”“]+)|:?\s*["”“](?<quoted>[^"”“]+)["”“])$/iu

/** `isNever`: the line comes from the list under the heading "Never", so it bans something even without that word. */
export function parseHouseRule(line: string, isNever: boolean): HouseRule | undefined {
  const text = line.trim().replace(/[.!,]+$/, '')
  const banned = BAN_PATTERN.exec(text)?.[1] ?? (isNever ? text : undefined)
  if (banned === undefined) return parseInstruction(text)
  const kind = BANNED_FEATURES.find(([pattern]) => pattern.test(banned))?.[1]
  if (kind) return { kind }
  if (isNever && banned === text && WORD_LIST.test(text)) {
    const words = text.split(WORD_SEPARATOR)
    return words.some((word) => BANNED_FEATURES.some(([pattern]) => pattern.test(word)))
      ? undefined
      : { kind: 'noWords', words }
  }
  const quoted = Array.from(banned.matchAll(QUOTED), ([, words = '']) => words)
  const isQuoted = quoted.length > 0 && AROUND_QUOTED.test(banned.replace(QUOTED, '').trim())
  const word = BANNED_WORD_PATTERN.exec(text)?.[1]
  return isQuoted ? { kind: 'noWords', words: quoted } : word ? { kind: 'noWords', words: [word] } : undefined
}

function parseInstruction(text: string): HouseRule | undefined {
  const { plain, quoted } = CLOSING.exec(text)?.groups ?? {}
  const words = (quoted ?? plain)?.trim()
  if (words) return { kind: 'closing', words }
  if (SHORT.test(text)) return { kind: 'limit', max: MAX_SENTENCES_IF_SHORT, unit: 'sentences' }
  const [, number = '', unit = ''] = LIMIT.exec(text) ?? []
  const max = parseNumber(number) ?? Number(number)
  if (!(max > 0)) return undefined
  return {
    kind: 'limit',
    max,
    // The first letter in English or Swedish: "sentences" or "meningar", "words" or "ord".
    unit: /^(?:s|m)/i.test(unit) ? 'sentences' : /^(?:w|o)/i.test(unit) ? 'words' : 'characters',
  }
}
