import type { Conversation } from '../../../shared/inbox/conversation.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { parseText } from '../../../shared/stored.ts'
import { capitalize } from '../capitalize.ts'
import { detectLanguage } from './agent/matchPhrases.ts'

export const splitIntoWords = (text: string): string[] =>
  text.toLowerCase().match(/\p{L}[\p{L}\p{M}'’-]+/gu) ?? []

/** "Anna Berg | Hair & nails" becomes "Anna Berg". */
export const cleanContactName = (name: string): string =>
  name.match(/\p{L}(?:[\p{L}\p{M}'’. -]*[\p{L}\p{M}])?/u)?.[0] ?? ''

/**
 * The names, e-mail address and @username by which a text may mention the contact. A first or last name alone is listed
 * only if no full name is known.
 */
export function listContactIdentifiers({ participant, fields, email = '' }: Conversation): string[] {
  const { name = '', username } = participant
  const displayName = cleanContactName(name)
  const enteredName = [fields.first_name, fields.last_name]
    .flatMap((part) => parseText(part)?.trim() || [])
    .join(' ')
  const fullNames = [displayName, enteredName].filter((one) => one.includes(' '))
  const names = fullNames.length > 0 ? fullNames : [displayName, enteredName]
  return [...names, email, username ? `@${username}` : ''].filter(Boolean)
}

/** `ending` is a pattern for the possessive ending of a name. */
const REPLACEMENTS: Record<MainLanguage, { name: string; owner: string; ending: string }> = {
  en: { name: 'a customer', owner: "a customer's", ending: "['’]s?" },
  sv: { name: 'en kund', owner: 'en kunds', ending: "['’]?s|['’]" },
}

/**
 * Replaces the names of contacts by "a customer", except those that consist of `businessWords`. A first name such as
 * "Rose" may also be an ordinary word, so its upper and lower case must match.
 */
export function replaceNames(
  text: string,
  names: string[],
  businessWords: Set<string>,
  language: MainLanguage,
): string {
  const { name: somebody, owner, ending } = REPLACEMENTS[language]
  const buildPattern = (name: string, flags = 'giu', orFollowedBy = '') => {
    const literal = name.replace(/[\\^$.*+?()[\]{}|/]/g, '\\$&')
    return new RegExp(
      `(?<![\\p{L}\\p{N}-])${literal}(${ending})?(?![\\p{L}\\p{N}]|[-.@_]\\p{L}${orFollowedBy})`,
      flags,
    )
  }
  const isOfBusiness = (name: string) =>
    splitIntoWords(name).length > 0 && splitIntoWords(name).every((word) => businessWords.has(word))
  const lowerCaseText = text.toLowerCase()
  const found = names
    .filter(
      (name) =>
        lowerCaseText.includes(name.toLowerCase()) && !isOfBusiness(name) && buildPattern(name).test(text),
    )
    .sort((a, b) => b.length - a.length)
  const fullNames = found.filter((name) => !isOneWord(name))
  // Common words are left out, since they have a capital letter at the start of a sentence. "Vi" is Swedish for "we".
  const firstNames = found
    .map((name) => name.split(' ')[0] as string)
    .filter((name) => isOneWord(name) && !isOfBusiness(name) && !detectLanguage(name, []))

  const patterns = [
    ...fullNames.map((name) => buildPattern(name)),
    // "Anna Larsson" is not the contact "Anna", so no other name may follow.
    ...firstNames.map((name) => buildPattern(name, 'gu', '| \\p{Lu}')),
  ]
  const replace = (_name: string, possessive: string | undefined, at: number, whole: string) => {
    const words = possessive ? owner : somebody
    return /(?:^|[.!?]\s+|\n)$/.test(whole.slice(0, at)) ? capitalize(words) : words
  }
  return patterns.reduce((replaced, pattern) => replaced.replace(pattern, replace), text)
}

const isOneWord = (name: string) => /^[\p{L}\p{M}'’-]+$/u.test(name)
