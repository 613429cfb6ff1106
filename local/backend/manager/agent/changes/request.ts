import type { Task } from '../task.ts'
import { languageSpoken, THANKS } from '../understanding.ts'
import { TOO_LONG } from './rewriting.ts'
import { type KnownWish, WISHES, type Wish } from './wishes.ts'

interface Clause<Known> {
  said: string
  /** Missing where the clause is none that the rules know. */
  wish?: Known
}

/** What somebody says about a piece of work. */
export interface Request<Known = Wish> {
  clauses: Clause<Known>[]
  /** It speaks of the work in so many words, so that it is also meant for it where nothing was pressed. */
  isClear: boolean
}

const QUOTED = /["“”«»]([^"“”«»]+)["“”«»]/gu

/** What follows "add that" or "skriv:" is somebody's own as if it stood in quotation marks. */
const REPORTED =
  /(?<=(?:^|\s)(?:add|mention|write|say|lägg till|nämn|skriv|säg|(?:start|begin|end|finish|börja|sluta|avsluta)(?: it| den)? (?:with|med)))(?:\s*:| that| att)\s+(.+?)(?=[,.!]? (?:and|och) (?:move|make|remove|flytta|gör|ta bort)\s|$)/isu

const BETWEEN_CLAUSES = /[,;!?\n]|(?<!\bkl)\.(?!\d)|\s(?:and|but|och|men)\s/iu

const COURTESY =
  `please|pls|plz|${THANKS}|hi|hello|hey|yes|no$|ok|okay|good|great|nice|perfect|and|but|can you|could you|would you|` +
  'snälla|hej|ja|nej|okej|bra|fint|toppen|perfekt|och|men|kan du|skulle du kunna|kan den|kan det'
const FIRST = new RegExp(`^(?:(?:${COURTESY})(?![\\p{L}\\p{N}])\\s*)+`, 'iu')
const LAST = new RegExp(`\\s+(?:please|pls|plz|snälla|${THANKS})$`, 'iu')

/** A person asks for a handful of things at once. */
export const MOST_AT_ONCE = 6

/** Cuts a request into clauses. Each has to be a known wish as a whole; somebody's own words never are one. */
export const requestOf = (text: string): Request => requestFor(text, WISHES)

/** The same for work that has wishes of its own. `names` are other words for "it". */
export function requestFor<Known>(text: string, wishes: KnownWish<Known>[], names?: RegExp): Request<Known> {
  const own: string[] = []
  const spoken = (words: string) => words.replace(/"(\d+)"/g, (_, place) => own[place] ?? '')
  const keep = (_: string, words: string) => ` "${own.push(spoken(words.trim())) - 1}" `
  const clauses: Clause<Known>[] = []
  let [isClear, before] = [false, '']
  const said = text
    .replace(QUOTED, keep)
    .replace(REPORTED, keep)
    .split(BETWEEN_CLAUSES)
    .map((part) => part.replace(/\s+/g, ' ').trim().replace(FIRST, '').replace(LAST, ''))
    .filter(Boolean)
  // Of more, none is looked at, so that none is done.
  if (said.length > MOST_AT_ONCE) {
    return { clauses: said.map((clause) => ({ said: spoken(clause) })), isClear: false }
  }
  for (const clause of said) {
    // "Without emoji and hashtags" leaves out a word the second time.
    const ways = [clause, before.slice(0, before.lastIndexOf(' ') + 1) + clause]
    if (names) ways.push(clause.replace(names, 'it'))
    const found = firstOf(ways, (way) => wishIn(way, wishes, spoken))
    clauses.push({ said: spoken(clause), wish: found?.wish })
    isClear ||= found?.isClear ?? false
    before = clause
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

/** Whoever says more than that at a stretch has written a text, not a wish. */
const LONGEST_WISH = 600

function wishIn<Known>(clause: string, wishes: KnownWish<Known>[], spoken: (words: string) => string) {
  if (clause.length > LONGEST_WISH) return undefined
  for (const { says, isClear, wish } of wishes) {
    const found = says.exec(clause)
    if (!found) continue
    const said = Object.entries(found.groups ?? {}).map(([name, words]) => [name, words && spoken(words)])
    return { isClear, wish: wish(Object.fromEntries(said)) }
  }
  return undefined
}

/**
 * Does one wish after the other. What no rule understands, or can do with this work, is `unknown`: then nothing of
 * the request may be done.
 */
export function fulfilled<Work, Known = Wish>(
  { clauses }: Request<Known>,
  begun: Work,
  fulfil: (work: Work, wish: Known) => Work | undefined,
): { work: Work; unknown: string[] } {
  const unknown: string[] = []
  let work = begun
  for (const { said, wish } of clauses) {
    const next = wish && fulfil(work, wish)
    if (next) work = next
    else unknown.push(said)
  }
  return { work, unknown }
}

/** A text in the making, and what has changed so far, in sentences. */
export interface Rewritten {
  text: string
  changes: string[]
}

/** The text as a wish wants it; undefined when it is no wish for a text. What it adds is in the text's own language. */
export function rewritten<Work extends Rewritten>(
  { lang, postLang }: Task,
  work: Work,
  wish: Wish,
): Work | undefined {
  if (wish.kind !== 'text' && wish.kind !== 'words') return undefined
  const text = wish.rewrite(work.text, languageSpoken(work.text, []) ?? postLang)
  if (text === undefined || text === TOO_LONG) return undefined
  if (text === work.text) return work
  return { ...work, text, changes: [...work.changes, wish.told[lang]] }
}
