import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { textOf } from '../../../shared/stored.ts'
import type { Language } from '../../language.ts'
import { capital } from '../capital.ts'
import { FIRST_NAMES } from './firstNames.ts'

const WORD = /\p{L}[\p{L}\p{M}'’-]+/gu

export const wordsOf = (text: string): string[] => text.toLowerCase().match(WORD) ?? []

/** All that a contact may be called. */
export function namesOf({ participant, fields, email = '' }: Conversation): string[] {
  const { name = '', username = '' } = participant
  // Many add what they do: "Anna Berg | Hair & nails".
  const [shown = ''] = name.match(/\p{L}(?:[\p{L}\p{M}'’. -]*[\p{L}\p{M}])?/u) ?? []
  const noted = [fields.first_name, fields.last_name].flatMap((part) => textOf(part)?.trim() || [])
  const wholes = [shown, noted.join(' ')].filter((whole) => whole.includes(' '))
  const firsts = [shown.split(' ')[0], textOf(fields.first_name)?.trim()]
  return [
    ...wholes,
    ...firsts.flatMap((first) => (first && isFirstName(first) ? first : [])),
    email,
    username && `@${username}`,
    // A plain word, or a number, may say anything.
    /\p{L}\P{L}|\P{L}\p{L}/u.test(username) ? username : '',
  ].filter(Boolean)
}

const isFirstName = (name: string) =>
  name
    .toLowerCase()
    .split('-')
    .every((part) => FIRST_NAMES.has(part))

/** What stands in a name's place. */
const SOMEBODY: Record<Language, { name: string; owner: string }> = {
  en: { name: 'a customer', owner: "a customer's" },
  sv: { name: 'en kund', owner: 'en kunds' },
}

/** Words of businesses. "Yoga Studio" is a name only as it is written: anybody may have "a yoga studio". */
const TRADES = new Set(
  (
    'användare bar beauty café gym hair hår klipp massage naglar nails salon salong shop spa studio ' +
    'trainer tränare user yoga'
  ).split(' '),
)

const isBusiness = (name: string) =>
  name
    .toLowerCase()
    .split(' ')
    .some((word) => TRADES.has(word))

/**
 * The text without these names, which still reads as a sentence. A word that may be something else stays: to lose a
 * fact is worse than to keep a first name.
 */
export function withoutNames(text: string, names: string[], language: Language): string {
  const written = text.toLowerCase()
  const found = [...new Set(names)]
    .filter((name) => written.includes(name.toLowerCase()))
    .sort((a, b) => b.length - a.length)
  const hide = (_name: string, possessive: string | undefined, at: number, text: string) => {
    const somebody = SOMEBODY[language][possessive ? 'owner' : 'name']
    return OPENS_SENTENCE.test(wordsBefore(text, at)) ? capital(somebody) : somebody
  }
  return text
    .replace(patternOf(found.filter(isBusiness), 'gu'), hide)
    .replace(
      patternOf(
        found.filter((name) => !isBusiness(name) && !isFirstName(name)),
        'giu',
      ),
      hide,
    )
    .replace(patternOf(found.filter(isFirstName), 'giu'), (name, possessive, at, text) =>
      isAlone(wordsBefore(text, at), text.slice(at + name.length)) ? hide(name, possessive, at, text) : name,
    )
}

/** The last few: a long text is looked through once, not once for each name. */
const wordsBefore = (text: string, at: number): string => text.slice(Math.max(0, at - 100), at)

const OPENS_SENTENCE = /(?:^|[.!?]\s+|\n)$/

/** With a capital at the beginning of a sentence, these are no part of the name that follows. */
const OPENERS = new Set(
  (
    'and ask att boka book but call customer för fråga ge give if kunden med men när och om påminn remind ring ' +
    'säg tell text when with'
  ).split(' '),
)

/** Whether a first name between these is no part of another name, as in "Salong Emma", "Emma Ek" or "emma.se". */
function isAlone(before: string, after: string): boolean {
  if (/[@#/]$|[\p{L}\p{N}][-._]$/u.test(before)) return false
  if (/^(?:[-.@_/][\p{L}\p{N}]| \p{Lu})/u.test(after)) return false
  const [, start = '', word = ''] = before.match(/^(.*?)([\p{L}\p{M}]+) $/su) ?? []
  if (word === word.toLowerCase()) return !TRADES.has(word)
  return OPENS_SENTENCE.test(start) && OPENERS.has(word.toLowerCase())
}

/** A pattern that finds nothing. */
const NOTHING = '(?!)'

/** Finds whole words, also with a possessive s. */
function patternOf(names: string[], flags: string): RegExp {
  const any = names.map((name) => name.replace(/[\\^$.*+?()[\]{}|/]/g, '\\$&')).join('|') || NOTHING
  return new RegExp(`(?<![\\p{L}\\p{N}])(?:${any})(['’]?s|['’])?(?![\\p{L}\\p{N}])`, flags)
}
