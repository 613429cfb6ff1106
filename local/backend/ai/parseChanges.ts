import { splitSentences } from './splitSentences.ts'

/**
 * A change that a member can ask for in a few words, such as "shorter". Its `pattern` matches a whole clause, and `build`
 * gets the named groups. `build` returns undefined if it can't use them.
 */
export interface Command<Change> {
  pattern: RegExp
  build(groups: Partial<Record<string, string>>): Change | undefined
}

export const buildCommand = <Change>(pattern: string, build: Command<Change>['build']): Command<Change> => ({
  pattern: new RegExp(`^(?:${pattern})$`, 'iu'),
  build,
})

interface Clause<Change> {
  text: string
  /** Missing if the clause was not understood. */
  change?: Change
}

const COURTESY =
  'please|pls|plz|snälla|thanks|thx|thank you|tack|hi|hey|hello|hej|ruvo|yes|ja|' +
  '(?:no|nej)(?=,|$| (?:göra? om|try|försök|something|något|nåt|not|inte))|' +
  'ok|okay|okej|' +
  'good|great|perfect|bra|toppen|looks good|ser bra ut|' +
  'perfekt|and|but|also|then|so|actually|och|men|också|sen|så|faktiskt|maybe|kanske|' +
  '(?:can|could|would|will|kan|kunde|skulle) (?:you|du|ni|we|vi|it|den|det)|' +
  "(?:i|we)(?:['’]d| would) like (?:(?:you|it) )?to|" +
  '(?:i|we) want (?:you to|it)|(?:jag|vi) vill (?:att du|ha det|ha)'
const COURTESY_BEFORE = new RegExp(`^(?:(?:${COURTESY})(?![\\p{L}\\d])[\\s,]*)+`, 'iu')
const COURTESY_AFTER =
  /(?:,?\s+(?:please|pls|plz|snälla|thanks|thx|thank you|tack|instead|i ?stället|maybe|perhaps|kanske|then|då))+$/iu

/** In "Rewrite it so that it is funnier", the rest says it all. */
const REWRITE_SO_THAT =
  /^(?:.*(?<!\p{L}))?(?:rewrite|redo|skriva? om|göra? om) (?:it|this|the (?:text|post)|den|det|texten|inlägget),? (?:so (?:that )?|and |så (?:att )?|och )(?=\S)/iu

/** "Can you add our address?" is a question, but the address isn't. */
const POLITE_QUESTION = /^((?:can|could|would|will|kan|kunde|skulle) .*)\?$/i

/** Quoted text is never split. */
const BETWEEN_CLAUSES = /(,\s(?!(?:not|inte) \S+$)|;\s|\s(?:and|och|but|men)\s)(?=(?:[^"]*"[^"]*")*[^"]*$)/i

/** Removes what only makes a request polite. */
export const trimRequest = (clause: string): string =>
  clause
    .trim()
    .replace(REWRITE_SO_THAT, '')
    .replace(/(?<!\.)[.!?,;]+$/, '')
    .replace(COURTESY_BEFORE, '')
    .replace(COURTESY_AFTER, '')
    .trim()

export function findCommand<Change>(clause: string, commands: Command<Change>[]): Change | undefined {
  for (const { pattern, build } of commands) {
    const found = pattern.exec(clause)
    const change = found && build(found.groups ?? {})
    if (change) return change
  }
  return undefined
}

/**
 * `words` is text that the member wants to add. It may have several clauses, as in "Add our address, Main Street 5".
 */
export function parseChanges<Change extends { words?: string }>(
  text: string,
  commands: Command<Change>[],
): Clause<Change>[] {
  const clauses: Clause<Change>[] = []
  for (const sentence of splitSentences(text.replace(/[“”«»]/g, '"'))) {
    // `split` also returns what stood between the clauses, at the odd indexes.
    const parts = sentence.trim().replace(POLITE_QUESTION, '$1').split(BETWEEN_CLAUSES)
    for (let index = 0; index < parts.length; index += 2) {
      const part = parts[index] ?? ''
      const clause = trimRequest(part)
      const added = clauses.at(-1)?.change
      // In "make it short and friendly", the second word needs the verb too.
      const change = findCommand(clause, commands) ?? (added && findCommand(`make it ${clause}`, commands))
      if (change?.words) change.words += /[.!?]*$/.exec(part)?.[0]
      if (change) clauses.push({ text: clause, change })
      else if (added?.words) added.words += (parts[index - 1] ?? ' ') + part
      else if (/[\p{L}\d]/u.test(clause)) clauses.push({ text: clause })
    }
  }
  return clauses
}

/** Makes the changes that are understood and possible. `unknown` has the other clauses. */
export function applyChanges<Work, Change>(
  clauses: Clause<Change>[],
  initial: Work,
  apply: (work: Work, change: Change) => Work | undefined,
): { work: Work; unknown: string[] } {
  const unknown: string[] = []
  let work = initial
  for (const { text, change } of clauses) {
    const next = change && apply(work, change)
    if (next) work = next
    else unknown.push(text)
  }
  return { work, unknown }
}
