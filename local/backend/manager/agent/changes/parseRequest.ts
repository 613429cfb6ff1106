import { detectLanguage, THANKS } from '../matchPhrases.ts'
import type { Task } from '../task.ts'
import { KNOWN_CHANGES, type KnownChange, type RequestedChange } from './knownChanges.ts'
import { removeHashtags, TOO_LONG } from './textChanges.ts'

interface Clause<Known> {
  text: string
  /** Missing if the clause was not understood. */
  change?: Known
}

export interface ChangeRequest<Known = RequestedChange> {
  clauses: Clause<Known>[]
  /** Whether a clause is clearly a change to the last card in the chat, such as "make it shorter". */
  isClear: boolean
}

const QUOTED = /["“”«»]([^"“”«»]+)["“”«»]/gu

/** In "add that we open at 9" or "write: we open at 9", the words "we open at 9" are treated like quoted text. */
const REPORTED =
  /(?<=(?:^|\s)(?:add|mention|write|say|lägg till|nämn|skriv|säg|(?:start|begin|end|finish|börja|sluta|avsluta)(?: it| den)? (?:with|med)))(?:\s*:| that| att)\s+(.+?)(?=[,.!]? (?:and|och) (?:move|make|remove|flytta|gör|ta bort)\s|$)/isu

const BETWEEN_CLAUSES = /[,;!?\n]|(?<!\bkl)\.(?!\d)|\s(?:and|but|och|men)\s/iu

const COURTESY =
  `please|pls|plz|${THANKS}|hi|hello|hey|yes|no$|ok|okay|good|great|nice|perfect|and|but|can you|could you|would you|` +
  'snälla|hej|ja|nej|okej|bra|fint|toppen|perfekt|och|men|kan du|skulle du kunna|kan den|kan det'
const COURTESY_BEFORE = new RegExp(`^(?:(?:${COURTESY})(?![\\p{L}\\p{N}])\\s*)+`, 'iu')
const COURTESY_AFTER = new RegExp(`\\s+(?:please|pls|plz|snälla|${THANKS})$`, 'iu')

export const MAX_CLAUSES = 6

/** Quoted text is never read as a request. */
export const parseRequest = (text: string): ChangeRequest => parseRequestWith(text, KNOWN_CHANGES)

/** `otherWordsForIt` matches words that mean "it", such as "the email". */
export function parseRequestWith<Known>(
  text: string,
  knownChanges: KnownChange<Known>[],
  otherWordsForIt?: RegExp,
): ChangeRequest<Known> {
  const quotes: string[] = []
  const restoreQuotes = (words: string) => words.replace(/"(\d+)"/g, (_, index) => quotes[index] ?? '')
  const replaceQuote = (_: string, words: string) => ` "${quotes.push(restoreQuotes(words.trim())) - 1}" `
  const clauses: Clause<Known>[] = []
  let [isClear, previous] = [false, '']
  const clauseTexts = text
    .replace(QUOTED, replaceQuote)
    .replace(REPORTED, replaceQuote)
    .split(BETWEEN_CLAUSES)
    .map((part) => part.replace(/\s+/g, ' ').trim().replace(COURTESY_BEFORE, '').replace(COURTESY_AFTER, ''))
    .filter(Boolean)
  // If there are too many clauses, all count as not understood, so that the whole request is refused.
  if (clauseTexts.length > MAX_CLAUSES) {
    return { clauses: clauseTexts.map((clause) => ({ text: restoreQuotes(clause) })), isClear: false }
  }
  for (const clause of clauseTexts) {
    // In "without emoji and hashtags", the second clause needs "without" from the first.
    const readings = [clause, previous.slice(0, previous.lastIndexOf(' ') + 1) + clause]
    if (otherWordsForIt) readings.push(clause.replace(otherWordsForIt, 'it'))
    const found = firstOf(readings, (reading) => findChange(reading, knownChanges, restoreQuotes))
    clauses.push({ text: restoreQuotes(clause), change: found?.change })
    isClear ||= found?.isClear ?? false
    previous = clause
  }
  return { clauses, isClear }
}

function firstOf<Item, Found>(items: Item[], find: (item: Item) => Found | undefined): Found | undefined {
  for (const item of items) {
    const found = find(item)
    if (found) return found
  }
  return undefined
}

/** In characters. A longer clause is hardly a request, and counts as not understood. */
const MAX_CLAUSE_LENGTH = 600

function findChange<Known>(
  clause: string,
  knownChanges: KnownChange<Known>[],
  restoreQuotes: (words: string) => string,
) {
  if (clause.length > MAX_CLAUSE_LENGTH) return undefined
  for (const { pattern, isClear, build } of knownChanges) {
    const found = pattern.exec(clause)
    if (!found) continue
    const groups = Object.entries(found.groups ?? {}).map(([name, words]) => [
      name,
      words && restoreQuotes(words),
    ])
    return { isClear, change: build(Object.fromEntries(groups)) }
  }
  return undefined
}

/**
 * `unknown` lists the clauses that were not understood or can't be applied. If there are any, `work` has only some of
 * the changes, and the caller must discard it.
 */
export function applyRequest<Work, Known = RequestedChange>(
  { clauses }: ChangeRequest<Known>,
  initial: Work,
  applyChange: (work: Work, change: Known) => Work | undefined,
): { work: Work; unknown: string[] } {
  const unknown: string[] = []
  let work = initial
  for (const { text: said, change } of clauses) {
    const next = change && applyChange(work, change)
    if (next) work = next
    else unknown.push(said)
  }
  return { work, unknown }
}

/** `changes` has a sentence about each change to the text. */
export interface RewrittenText {
  text: string
  /** Whether a post has hashtags besides those in its text. */
  hasHashtags?: boolean
  changes: string[]
}

/** Undefined if the change is not about the text, or can't be made. */
export function rewriteText<Work extends RewrittenText>(
  { lang, postLang }: Task,
  work: Work,
  change: RequestedChange,
): Work | undefined {
  if (change.kind !== 'text' && change.kind !== 'words') return undefined
  const text = change.rewrite(work.text, detectLanguage(work.text, []) ?? postLang)
  if (text === undefined || text === TOO_LONG) return undefined
  const hasHashtags = work.hasHashtags && change.rewrite !== removeHashtags
  if (text === work.text && hasHashtags === work.hasHashtags) return work
  return { ...work, text, hasHashtags, changes: [...work.changes, change.confirmation[lang]] }
}
