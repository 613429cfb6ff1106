import { oneOf } from './oneOf.ts'
import { WEEKDAY } from './parseTime.ts'
import { ANY_PLATFORM } from './platformNames.ts'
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

export interface Clause<Change> {
  text: string
  /** Missing if the clause was not understood. */
  change?: Change
}

const PRAISE = 'good|great|perfect|lovely|nice|fin|fint|bra|toppen|perfekt|jättebra|bra ut|looks good'
const COURTESY = oneOf(
  'please|pls|plz|snälla|thanks|thx|thank you|tack',
  'hi|hey|hello|hej|(?:good )?morning(?=[,.!])|good morning|ruvo',
  'lol|haha|oh(?: dear| no)?|äsch|äh|suck|hmm*|asså|alltså',
  'yes|yep|yeah|ja|japp|jo|ok|okay|okej|all good|fine|almost|nästan',
  'nej|(?:no|nah)(?=,|\\.|$| (?:go|try|something|not))',
  "that['’]?ll do|det duger|same text|samma text",
  `(?:that['’]?s |that is |that looks |it looks |it['’]?s |det är |det ser |(?:den|det) blir )?(?:really |jätte|så )?${oneOf(PRAISE)}`,
  '(?:now|next(?: thing)?|nu|jaha)(?=[,:.])|by the way|btw|förresten',
  '(?:sorry|förlåt)(?=,)|perhaps|maybe|kanske',
  'and|but|also|then|so|actually|och|men|också|sen|så|faktiskt',
  '(?:can|could|would|will|kan|kunde|skulle) ' +
    '(?:you(?: just)?|du|ni|we|vi|it|den|det(?! (?:första|andra|tredje|sista)))',
  "(?:i|we)(?:['’]d| would) like(?: (?:(?:you|it) )?to)?|(?:i|we) want (?:you to|it)",
  '(?:jag|vi) vill (?:att du|ha det|ha)',
)
export const COURTESY_BEFORE = new RegExp(`^(?:${COURTESY}(?![\\p{L}\\d])[\\s,.!:]*)+`, 'iu')
const COURTESY_AFTER = new RegExp(
  `(?:,?\\s+${oneOf(
    'please|pls|plz|snälla|thanks|thx|thank you|tack',
    'instead(?: of \\d\\S*)?|i ?stället(?: för \\d\\S*)?',
    "lol|haha|tbh|innit|wouldn['’]?t it|isn['’]?t it|i think|va|typ",
    'maybe|perhaps|kanske|then|då|bara',
  )})+$`,
  'iu',
)

/** In "Rewrite it so that it is funnier", the rest says it all. */
const REWRITE_SO_THAT =
  /^(?:.*(?<!\p{L}))?(?:rewrite|redo|skriva? om|göra? om) (?:it|this|the (?:text|post)|den|det|texten|inlägget),? (?:so (?:that )?|and |så (?:att )?|och )(?=\S)/iu

/** "Can you add our address?" is a question, but the address isn't. */
const POLITE_QUESTION = /^((?:can|could|would|will|kan|kunde|skulle) .*)\?$/i

/** Between two requests, as in "Shorter, and move it to Friday". */
const SEPARATOR = oneOf(
  // Not in "on Monday and Friday", "Facebook and Instagram", "tea, not coffee" and `say "you" and not "they"`
  `(?!(?<=${WEEKDAY}),? (?:(?:and|och) )?${WEEKDAY})${oneOf(
    ',\\s(?!(?:it |det )?(?:should|ska) )(?!(?:but |men )?(?:not|inte) (?:(?:on|på) )?\\S+(?: \\S+)?$)',
    `\\s(?!(?<=${ANY_PLATFORM}\\s)(?:and|och) ${ANY_PLATFORM})(?:and|och|but|men)\\s(?!(?:not|inte) ")`,
  )}`,
  '\\s(?:so|så)\\s(?=(?:take|move|put|skip|remove|ta|flytta|lägg|hoppa|skippa) )',
  ';\\s|(?<=\\p{L}{3})\\.\\s',
  // "Tomorrow at 9 on Facebook"
  `\\s(?<=(?:\\d|[ap]m|day|dag|morrow|morgon|morning|noon|evening|kväll)\\s)(?=(?:on|på) ${ANY_PLATFORM})`,
)
/** Quoted text is never split. */
const BETWEEN_CLAUSES = new RegExp(`(${SEPARATOR})(?=(?:[^"]*"[^"]*")*[^"]*$)`, 'iu')

/** `Add "Happy Easter!" at the end` is one sentence. */
function joinQuotes(sentences: string[]): string[] {
  const joined: string[] = []
  for (const sentence of sentences) {
    const last = joined.at(-1) ?? ''
    const isQuoteOpen = (last.match(/"/g)?.length ?? 0) % 2 === 1
    const continues = /"\s*$/.test(last) && /^\p{Ll}/u.test(sentence)
    if (isQuoteOpen || continues) joined[joined.length - 1] += sentence
    else joined.push(sentence)
  }
  return joined
}

/** As in "The times are 2 and 3.30, add that", which is one command. */
const ENDS_WITH_ADD_THAT =
  /, (?:and |och )?(?:(?:add|write|say|put|mention) (?:it|this|that)(?: in| too)?|(?:lägg|skriv|ta) (?:in|till|dit|med) det)\W*$/iu

/** In "About our workshop, Saturday 10 April at 2", the date belongs to the text. */
const IS_DATE = /^\p{L}+ \d{1,2} \p{L}{3}/u

/** As in "Move it to Friday, so people see it". */
const IS_REASON = /^(?:so|because|since|as|that['’]?s (?:when|why)|så|för att|eftersom|då|innan) /iu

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
  for (const sentence of joinQuotes(splitSentences(text.replace(/[“”«»]/g, '"')))) {
    const firstIndex = clauses.length
    // `split` also returns what stood between the clauses, at the odd indexes.
    const request = sentence
      .trim()
      .replace(POLITE_QUESTION, '$1')
      .replace(/^(?:now|next(?: thing)?|then|so|nu|sen|så)[,:] /i, '')
    const parts = ENDS_WITH_ADD_THAT.test(request) ? [request] : request.split(BETWEEN_CLAUSES)
    for (let index = 0; index < parts.length; index += 2) {
      const part = parts[index] ?? ''
      const clause = trimRequest(part)
      const added = clauses.at(-1)?.change
      // In "make it short and friendly", the second word needs the verb too.
      // In "Add: Meet us tomorrow on Facebook", Facebook belongs to the text.
      const isText = added?.words && (parts[index - 1] === ' ' || IS_DATE.test(clause))
      const change = isText
        ? undefined
        : (findCommand(clause, commands) ??
          (added && findCommand(`make it ${clause}`, commands)) ??
          // "Shorter, and write that it is free" wants no new text.
          (added && findCommand(clause.replace(/^(?:write|skriv) (?=that |att )/i, 'add '), commands)))
      if (change?.words) change.words += /[.!?]*$/.exec(part)?.[0]
      if (change) clauses.push({ text: clause, change })
      else if (added?.words && !part.endsWith('?')) added.words += (parts[index - 1] ?? ' ') + part
      else if (/[\p{L}\d]/u.test(clause) && !(added && IS_REASON.test(part))) clauses.push({ text: clause })
    }
    // As in "Replace come and try one with welcome"
    if (clauses.slice(firstIndex).some(({ change }) => change)) continue
    const whole = trimRequest(sentence)
    const change = findCommand(whole, commands)
    if (change) clauses.splice(firstIndex, Number.POSITIVE_INFINITY, { text: whole, change })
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
