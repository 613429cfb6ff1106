import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { textOf } from '../../../shared/stored.ts'
import type { Language } from '../../language.ts'
import { capital } from '../capital.ts'
import { FIRST_NAMES } from './firstNames.ts'

const WORD = /\p{L}[\p{L}\p{M}'’-]+/gu

export const wordsOf = (text: string): string[] => text.toLowerCase().match(WORD) ?? []

/** Small words that businesses begin their names with. */
const NO_NAMES = new Set('and den det din ditt en ett hos och our the vi your'.split(' '))

/** All that a contact may be called, in whole and in part. */
export function namesOf({ participant, fields, email = '' }: Conversation): string[] {
  const { name = '', username = '' } = participant
  // Many add what they do: "Anna Berg | Hair & nails".
  const [shown = ''] = name.match(/\p{L}(?:[\p{L}\p{M}'’. -]*[\p{L}\p{M}])?/u) ?? []
  const words = shown.match(WORD) ?? []
  const noted = [fields.first_name, fields.last_name].flatMap((part) => textOf(part)?.trim() || [])
  const names = [
    shown.trim(),
    // A long one is a sentence, which at most begins with a name.
    ...(words.length > 3 ? words.slice(0, 1) : words),
    noted.join(' '),
    ...noted,
    email,
    username && `@${username}`,
    isPlainWord(username) ? '' : username,
  ]
  return names.filter((one) => one.length > 1 && !NO_NAMES.has(one.toLowerCase()))
}

const isPlainWord = (name: string) => /^\p{L}*$/u.test(name)

/** Whether it can't be an ordinary word, and is a name in small letters too. */
const isOnlyName = (name: string) => !isPlainWord(name) || FIRST_NAMES.has(name.toLowerCase())

/** What stands in a name's place. */
const SOMEBODY: Record<Language, { name: string; owner: string }> = {
  en: { name: 'a customer', owner: "a customer's" },
  sv: { name: 'en kund', owner: 'en kunds' },
}

/** The text without these names, which still reads as a sentence. */
export function withoutNames(text: string, names: string[], language: Language): string {
  const written = text.toLowerCase()
  const found = [...new Set(names)]
    .filter((name) => written.includes(name.toLowerCase()))
    .sort((a, b) => b.length - a.length)
  const hide = (_name: string, possessive: string | undefined, at: number, whole: string) => {
    const somebody = SOMEBODY[language][possessive ? 'owner' : 'name']
    return /(?:^|[.!?]\s+|\n)$/.test(whole.slice(0, at)) ? capital(somebody) : somebody
  }
  const words = found
    .filter((name) => !isOnlyName(name))
    .flatMap((name) => [capital(name), name.toUpperCase()])
  return (
    text
      .replace(patternOf(found.filter(isOnlyName), 'giu'), hide)
      // "In Lund" and "in May" are a place and a month.
      .replace(patternOf(words, 'gu', '(?<!(?<!\\p{L})[Ii]n? )'), hide)
  )
}

/** A pattern that finds nothing. */
const NOTHING = '(?!)'

/** Finds whole words, also with a possessive s. */
function patternOf(names: string[], flags: string, before = ''): RegExp {
  const any = names.map((name) => name.replace(/[\\^$.*+?()[\]{}|/]/g, '\\$&')).join('|') || NOTHING
  return new RegExp(`${before}(?<![\\p{L}\\p{N}])(?:${any})(['’]?s|['’])?(?![\\p{L}\\p{N}])`, flags)
}
