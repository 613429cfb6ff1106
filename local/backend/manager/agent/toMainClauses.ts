/**
 * Swedish adverbs that stand before the verb in a subordinate clause ("att vi inte har"), but after the verb in a main
 * clause ("vi har inte").
 */
const ADVERB = /^(?:inte|aldrig|tyvärr|snart|nu|också|alltid|bara|redan|äntligen|fortfarande|även|gärna)$/iu

const VERB =
  /^(?!(?:här|där|mer|fler|er|eller|efter|under|över|år|när|sommar|vinter|januari|februari|söndagar|lördagar|kvällar|timmar|veckor)$)(?:\p{L}+(?:[aey]r|ade|ades)|\p{L}+(?:år|ör)|är|kan|kunde|ska|skall|skulle|vill|ville|måste|bör|finns|fanns|ses|syns|släpps|säljs|blev|fick|gick|hade|hann|kom|tog|gjorde)$/iu

/** A plural noun may end like a verb. After one of these words, it is a noun. */
const BEFORE_NOUN = /^(?:våra|era|dina|alla|nya|några|många|fler|flera|de|dessa|\d+)$/iu

const CLAUSE_BOUNDARY = /[,;:]$|^(?:och|men|som|när|om|att|för|så|innan|eftersom)$/iu

const MAX_SUBJECT_WORDS = 4

/**
 * Changes the word order of a subordinate clause to that of a main clause: "vi inte har öppet" becomes "vi har inte
 * öppet".
 */
function toMainClause(clause: string): string {
  const words = clause.split(' ')
  const adverb = words.findIndex((word) => ADVERB.test(word))
  const subject = words.slice(0, Math.max(0, adverb))
  const hasVerb = subject.some((word, at) => VERB.test(word) && !BEFORE_NOUN.test(words[at - 1] ?? ''))
  if (subject.length === 0 || subject.length > MAX_SUBJECT_WORDS || hasVerb || subject.some(isBoundary))
    return clause
  const rest = words.slice(adverb)
  const verb = rest.findIndex((word) => VERB.test(word.replace(/[,;:]$/, '')))
  const between = rest.slice(0, verb)
  // If no verb can be moved, the sentence begins with "we want to tell you that", after which the old word order is
  // right.
  if (verb < 0 || between.some(isBoundary)) return `vi vill berätta att ${clause}`
  const [, verbWord = '', punctuation = ''] = /^(.*?)([,;:]?)$/.exec(rest[verb] ?? '') ?? []
  return [...subject, verbWord, `${between.join(' ')}${punctuation}`, ...rest.slice(verb + 1)].join(' ')
}

const isBoundary = (word: string) => CLAUSE_BOUNDARY.test(word)

/** Finds the sentences of `words` that followed "att" ("that") in `request`, and changes them into main clauses. */
export function toMainClauses(words: string, request: string): string {
  const original = request.toLowerCase()
  return words.replace(/(?<=^|[.!?]\s+|\n)\p{L}[^.!?\n]*/gu, (sentence) => {
    const opening = sentence.split(' ', 2).join(' ').toLowerCase()
    if (!original.includes(` att ${opening}`)) return sentence
    const mainClause = toMainClause(sentence)
    return /^\p{Lu}/u.test(sentence) ? mainClause.charAt(0).toUpperCase() + mainClause.slice(1) : mainClause
  })
}
