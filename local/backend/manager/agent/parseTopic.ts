import { capitalize } from '../../capitalize.ts'
import {
  findInstructionIndex,
  findStyleInstructions,
  isForReaders,
  type PreviousClause,
} from './isForReaders.ts'
import { THANKS } from './matchPhrases.ts'
import { EVERY, WHEN } from './parseTime.ts'
import { isInstruction } from './sortInstructions.ts'
import { toMainClauses } from './toMainClauses.ts'

export interface RequestedTopic {
  /** The topic without the instructions, such as "our opening hours". */
  words: string
  /** False for "write about our opening hours", and true for "write that we are open". */
  isStatement: boolean
  /** Instructions to the agent, such as "make it short". */
  instructions: string[]
  /** Example: "Write a post on Saturday about". */
  request: string
}

const REQUEST =
  /(?<!\p{L})(?:posts?|captions?|drafts?|something|write|one(?= about| that)|e-?mails?|newsletters?|posta|publish|publicera|lägga? (?:ut|upp)|inlägg(?:et)?|utkast|mejl(?:et)?|nyhetsbrev(?:et)?|något|skriv(?:a|er)?)(?!\p{L})[^:]*?(?::|(?<!\p{L})(about|om|that|att|(?:with|med)(?= (?:our|my|new|våra?|vårt|mina?|nya) )(?!(?: \p{L}+){1,4} (?:about|om|that|att) |(?: \p{L}+){1,3} (?:photo|picture|image|video|logo|tone|colou?r|style|bild|foto|film|logga|logotyp|ton|färg|stil)))(?!\p{L}):?)\s*(.+)$/isu

/** Matches "We are closed on Friday, write a post about it". */
const TOPIC_BEFORE_REQUEST =
  /^(?:(?:hi|hey|hello|hej)(?:,? ruvo)?(?!\p{L})[\s,.!]*)?(.+?)[,.!]\s+([^,.!]*)\s(?:about|om)\s+(?:it|this|that|det|detta)(?=\W*$|[,.!?;]\s|\s(?:and|och|please|pls|tack)\s)\??(.*)$/isu

const WRITING_WORD =
  /(?<!\p{L})(?:writ|post|draft|e-?mail|newsletter|skriv|inlägg|utkast|mejl|nyhetsbrev|lägg)/iu

/** A request phrased as a question, such as "Can you write …?". Its question mark must not end up in the text. */
const POLITE_QUESTION =
  /(?<!\p{L})(?:(?:can|could|would|will) (?:you|u|we|i)|(?:kan|kunde|skulle|vill|får) (?:du|ni|vi|jag))(?!\p{L})/iu

const THAT = /^(?:that|att)\s+/i
const SAYS = /^(?:says?|säger)(?: that| att)?:?\s+/i

const SENTENCES = /(?<=[.!?])(?=\s)/
const CLAUSES =
  /(?=[,;]\s|\s[–-]\s|\s(?:but|men|without|utan|and|och)\s|(?<!\s(?:and|och))\s(?:post|publish|posta|publicera|lägg (?:ut|upp)) (?:it|det|den) (?:now|nu)\W*$)/i

/**
 * Matches "but do not say that". In "We are closed because Anna is ill, but do not say that", the reason is then left
 * out of the post too.
 */
const NOT_THAT = /(?:not|n['’]t|never|inte)(?!\p{L}).* (?:it|that|this|det|detta)\W*$/isu
const REASON = /,?\s(?:because|since|eftersom|för)\s.*$/is

/** Matches "… and write that", after which the topic continues. */
const AND_WRITE_THAT =
  /,?\s(?:and|och) (?:also )?(?:write|say|mention|skriv|säg|nämn|berätta) (?:that|att) (?=\p{L})/iu

/** A quoted text is not searched for instructions. */
const QUOTED = /^["“”«»]([^"“”«»]*\p{L}{2}[^"“”«»]*)["“”«»][.!]?$/u

const NAMELESS = /^(?:it|this|that|them|det|den|detta|texten|inlägget|the (?:post|text))$/i

const EDGES = /^[\s,;(&–-]+|(?<![\s,;()&–-])[\s,;()&–-]+$/g

/** With one of these verbs, a time at the end is when to publish: "Schedule a post about the sale for Friday at 10". */
const PUBLISHING_VERB = /(?<!\p{L})(?:schedule|publish|schemalägga?|publicera)(?!\p{L})/iu
const TIME_AT_THE_END = new RegExp(` (?:(?:for|to|till) ${WHEN}|now|right away|nu|direkt)$`, 'iu')
const DAY_AT_THE_END = new RegExp(` (?:for|till(?= på)) ${WHEN}$`, 'iu')
/** "Every Friday" is an instruction in "a post about curls every Friday", but not in "we have jazz every Friday". */
const REPETITION_AT_THE_END = new RegExp(`,? ${EVERY}$`, 'iu')

/** "Thanks" ends a request, but in "say thanks" it belongs to the text. */
const COURTESY = new RegExp(
  `(?:,?\\s+(?:please|pls|plz|snälla|instead|i ?stället|(?<!(?:say|many|big|säga?|säger|ett|stort|vårt)\\s)${THANKS}))+[.!]*$`,
  'iu',
)

function separateInstructions(
  text: string,
  previous?: PreviousClause,
  isEmail = false,
): { words: string; instructions: string[] } {
  const instructions: string[] = []
  const words = text.split(SENTENCES).map((sentence, sentenceIndex) => {
    const clauses = sentence.split(CLAUSES).flatMap((clause, index) => {
      // Only the first clause is split where an instruction begins. A later clause with an instruction stays whole.
      const place = sentenceIndex + index > 0 || isInstruction(clause) ? -1 : findInstructionIndex(clause)
      return place > 0 ? [clause.slice(0, place), clause.slice(place)] : [clause]
    })
    const isForAgent = (clause: string, index: number) =>
      isInstruction(clause) ||
      isInstruction(clause.replace(COURTESY, '')) ||
      findInstructionIndex(clause) >= 0 ||
      (!!previous &&
        sentenceIndex + index > 0 &&
        !isForReaders(clause, isEmail && sentenceIndex > 0 ? 'email' : index === 0 ? 'nothing' : previous))
    const place = clauses.findIndex(isForAgent)
    if (place < 0) return sentence
    const before = clauses.slice(0, place).join('')
    const forReaders = NOT_THAT.test(clauses[place] ?? '') ? before.replace(REASON, '') : before
    // Clauses after an instruction may explain it, so they belong to the instructions too.
    const said = [before.slice(forReaders.length)]
    for (const clause of clauses.slice(place)) {
      if (isInstruction(clause) && said.join('').trim() !== '' && !NOT_THAT.test(clause)) said.push(clause)
      else said.push(`${said.pop()}${clause}`)
    }
    instructions.push(...said.map((aside) => aside.replace(EDGES, '').replace(COURTESY, '')).filter(Boolean))
    return forReaders
  })
  return { words: words.join(''), instructions }
}

/**
 * Undefined if the text names no topic, as in "Write a post". A later sentence may be meant for the readers or for the
 * agent. If that is unclear, `isEmail` decides: in an e-mail, the sentence is for the readers, otherwise for the agent.
 */
export function parseTopic(text: string, { isEmail = false } = {}): RequestedTopic | undefined {
  const [, earlier = '', order = '', afterRequest = ''] = TOPIC_BEFORE_REQUEST.exec(text) ?? []
  const topicBefore = WRITING_WORD.test(order) ? earlier : undefined
  const [, marker = '', after = ''] = REQUEST.exec(text) ?? []
  const rest = (topicBefore === undefined ? after : topicBefore + afterRequest).trim()
  const request = text.replace(rest, '')
  const instructions = findStyleInstructions(request)
  const isNamed = topicBefore === undefined && /^(?:about|om|with|med)$/i.test(marker) && !THAT.test(rest)
  const [, quoted] = QUOTED.exec(rest) ?? []
  if (quoted) return { words: quoted, isStatement: !isNamed, instructions, request }
  // In "Write a post: …", the text after the colon is the member's own, so `isForReaders` doesn't check it.
  const isAfterColon = topicBefore === undefined && !marker
  const previous = isAfterColon ? undefined : isNamed ? 'name' : 'statement'
  const parts = toMainClauses(rest.replace(THAT, '').replace(SAYS, ''), text)
    .split(AND_WRITE_THAT)
    .map((part, index) => {
      const { words, instructions: others } = separateInstructions(
        index === 0 ? part : capitalize(part),
        previous,
        isEmail,
      )
      instructions.push(...others)
      return words
    })
  const isQuestion = topicBefore === undefined && marker !== '' && POLITE_QUESTION.test(request)
  const joined = parts.join('. ').replace(EDGES, '')
  const withoutCourtesy = (
    isQuestion ? joined.replace(/\s*\?+$/, '').replace(/\?+(?=\s)/, '.') : joined
  ).replace(COURTESY, '')
  const ends = [
    ...(isNamed ? [REPETITION_AT_THE_END] : []),
    ...(PUBLISHING_VERB.test(request) ? [TIME_AT_THE_END] : isNamed ? [DAY_AT_THE_END] : []),
  ]
  const [when = ''] = ends.flatMap((end) => end.exec(withoutCourtesy) ?? [])
  if (when) instructions.push(when.replace(EDGES, ''))
  const words = withoutCourtesy.slice(0, withoutCourtesy.length - when.length)
  if (!/\p{L}{2}/u.test(words) || NAMELESS.test(words)) return undefined
  return {
    words: toMainClauses(words, text),
    isStatement: !isNamed || /: \p{L}/u.test(words),
    instructions,
    request,
  }
}

export function removeTopic(text: string): string {
  const topic = parseTopic(text)
  return topic ? [topic.request, ...topic.instructions].join(' ') : text
}
