/** Distinguishes orders to the agent from questions and remarks. */

const OPENING =
  '(?:^|[.!?;:,\\n]\\s*|\\s(?:and|och|then|sen|sedan|so|så)\\s+)' +
  '(?:(?:(?:help|hjälp) (?:me|us|mig|oss)(?: to| att)?|please|pls|plz|hi|hey|hello|ruvo|ok|okay|yes|also|now|and|just|snälla|hej|ja|och|nu|bara|gärna|sen|då)[\\s,!]+){0,6}'
/** Matches "can you" in "can you write". "Can we write" is a real question. */
const POLITE_REQUEST =
  '(?:(?:can|could|would|will) (?:you|u)|' +
  "(?:i|we)(?:['’]d| would)? (?:want|like|need)(?: (?:you|u))? to|let['’]?s|" +
  '(?:kan|kunde|skulle|vill) (?:du|ni)(?: (?:kunna|vilja))?|' +
  '(?:jag|vi) (?:vill|skulle vilja|behöver)(?: att (?:du|ni|vi))?)'
const POLITE_FILLER =
  '(?: (?:please|pls|plz|also|just|snälla|också|bara|(?:help|hjälpa?) (?:me|us|mig|oss)(?: to| att| med att)?)){0,4}'

const WRITE_VERBS =
  'write(?! down)|draft|compose|post|publish|schedule|share|put (?:up|out)|' +
  'skriv(?:a|er)?(?! (?:upp|ner|ned)(?!\\p{L}))|posta|publicera|schemalägga?|dela|lägga? (?:upp|ut)'
const MAKE_VERBS =
  'make|create|prepare|do|give|göra?|gör|skapa|ta fram|fixa|ge|' +
  "(?:(?:i|we)(?: really|['’]d| would)? )?(?:want|need|like)|(?:can|could|may) (?:i|we) (?:have|get)|" +
  '(?:(?:jag|vi) )?(?:vill ha|behöver|skulle vilja ha)|(?:kan|får|skulle) (?:jag|vi) få'
const OTHER_VERBS =
  'plan|propose|suggest|turn|add|save|note|planera|föreslå|lägga? (?:in|till)|spara|anteckna'
const CHANGE_VERBS =
  'publish|post|schedule|reschedule|move|change|edit|update|replace|swap|rewrite|cancel|delete|remove|stop|' +
  'publicera|posta|schemalägga?|flytta|ändra|redigera|uppdatera|ta bort|ställ in|avboka|stoppa|ersätta?|byta?(?: ut)?|skriva? om|lägga? (?:upp|ut)'

/** Excludes questions such as "do we have" and "gör vi", in which the subject follows the verb. */
const NO_SUBJECT_NEXT = '(?! (?:i|we|you|they|jag|vi|du|ni|man)(?!\\p{L}))'

const buildOrderPattern = (verbs: string, what = '') =>
  new RegExp(
    `${OPENING}(?:${POLITE_REQUEST}${POLITE_FILLER} )?(?:(?:do not|don['’]t|never) )?` +
      `(?<verb>${verbs})(?!\\p{L})${NO_SUBJECT_NEXT}\\s*(?:(?:me|us|mig|oss|åt mig|åt oss) )?(?<what>${what}.*)$`,
    'isu',
  )

const ORDER_TO_WRITE = buildOrderPattern(WRITE_VERBS)
const ORDER_TO_MAKE = buildOrderPattern(`${WRITE_VERBS}|${MAKE_VERBS}`)
const ORDER_TO_CREATE = buildOrderPattern(`${WRITE_VERBS}|${MAKE_VERBS}|${OTHER_VERBS}`)

/** Matches an order about an existing post, such as "move Wednesday's post" or "ta bort inlägget om rean". */
const ORDER_TO_CHANGE = buildOrderPattern(
  CHANGE_VERBS,
  "(?:(?:(?:the|that|this|my|our) |\\p{L}+['’]s )(?:\\p{L}+ ){0,2}?(?:posts?|drafts?)|" +
    '(?:\\p{L}+ ){0,2}?(?:\\p{L}*inlägget|\\p{L}*inläggen|utkastet)|\\p{L}+s (?:\\p{L}+ )?(?:inlägg|utkast))(?!\\p{L})',
)

const POST = '(?:posts?|drafts?|captions?|\\p{L}*(?:inlägg|inlagg)|utkast)'
const EMAIL = '(?:e-?mails?|mails?|newsletters?|\\p{L}*mejl(?:utkast)?|mail|nyhetsbrev)'

/** Matches "A post about the sale". */
const ORDER_WITHOUT_VERB = new RegExp(
  `^(?:\\s(?:and|och)\\s)?(?:(?:please|hi|hey|hello|hej|snälla)[\\s,!]+){0,6}` +
    `(?<what>(?:(?:an?|one|another|new|ett|nytt)\\s+(?:\\p{L}+ ){0,2}?){0,3}(?:${POST}|${EMAIL})(?:\\s+(?:about|that|for|om|att|till)\\s|:).*[^?\\s])\\s*$`,
  'isu',
)

/** Matches the word or punctuation after the noun, such as "about" in "a post about soup". */
const AFTER_NOUN =
  /[:,.!?;\n]|(?<!\p{L})(?:about|that|which|for|on|to|from|of|with|in|saying|asking|om|att|som|där|till|på|från|av|för|med|i|inför)(?!\p{L})/iu

const endingWith = (noun: string) => new RegExp(`(?<!\\p{L})${noun}(?: (?:draft|text))?$`, 'iu')
const IS_EMAIL = endingWith(EMAIL)
const IS_POST = endingWith(
  `(?:${POST}|one|another|ett|texts?|something|anything|lines|\\p{L}*inlägget|utkastet|något|nåt|rader)`,
)

/** Matches the words between the nouns in "an email and a post". */
const ANOTHER = ' (?:and|och|&|plus) (?:(?:also|också|an?|one|ett|\\p{L}+) ){0,2}'
const IS_BOTH = endingWith(`(?:${EMAIL}${ANOTHER}${POST}|${POST}${ANOTHER}${EMAIL})`)

/**
 * Matches the rest of an order that names no kind of text, such as "about it" in "write about it". The order is then
 * for a post.
 */
const NO_NOUN =
  /^(?:(?:on|på) \p{L}+ )?(?:about|that(?! (?:now|right|asap|on|at|to|for|please|today|tomorrow)(?!\p{L}))|om|att)(?!\p{L})|^:/iu
const THIS = /^(?:this|the following|det här|detta|följande)?$/i
/** "Write a post that answers it" names no topic, so `findRequestedKind` returns undefined. */
const ANSWERING = /\s(?:that|which|som) (?:answers? (?:it|that|them)|svarar(?: på det| dem)?)\W*$/iu

export const isCreationRequest = (text: string): boolean =>
  ORDER_TO_CREATE.test(text) || ORDER_WITHOUT_VERB.test(text)

/**
 * What an order is about: "move the post" is about an `existing` post, and "write a poem" about something `unknown`.
 */
export type RequestedKind = 'post' | 'email' | 'both' | 'existing' | 'unknown'

/** Matches "but don't write about the fire". */
const PROHIBITION = /(?:[,.;!?]|\s(?:but|and|so|men|och))\s+(?:do not|don['’]?t|never)(?!\p{L}).*$/isu

export function findRequestedKind(message: string): RequestedKind | undefined {
  const text = message.replace(PROHIBITION, '')
  if (ORDER_TO_CHANGE.test(text)) return 'existing'
  const { what } = (ORDER_TO_MAKE.exec(text) ?? ORDER_WITHOUT_VERB.exec(text))?.groups ?? {}
  if (what === undefined) return undefined
  const end = what.search(AFTER_NOUN)
  const [noun, after] = end < 0 ? [what, ''] : [what.slice(0, end), what.slice(end)]
  if (ANSWERING.test(what)) return undefined
  if (IS_BOTH.test(noun.trim())) return 'both'
  if (IS_EMAIL.test(noun.trim())) return 'email'
  if (IS_POST.test(noun.trim())) return 'post'
  if (!ORDER_TO_WRITE.test(text)) return undefined
  if (THIS.test(noun.trim())) return NO_NOUN.test(after) ? 'post' : 'unknown'
  return /^(?:an?|ett|en) /i.test(noun) ? 'unknown' : undefined
}

const QUESTION =
  /^(?:(?:hi|hey|hello|ruvo|hej|hallå|ok|och|and|so|så)[\s,!]+)*(?:(?:can|could) (?:you|u) |kan du )?(?:did|do|does|has|have|had|is|are|was|were|should|shall|what|which|when|who|why|how|where|any|tell me|show me|har|hade|gick|går|finns|fanns|är|var|vad|vilk(?:a|en|et)|när|vem|varför|hur|ska|kom|blev|la|lade|skrev|berätta|visa|kolla|check|undrar|i wonder)(?!\p{L})/iu

/** "Can you write a post?" is an order, not a question. */
export const isQuestion = (text: string): boolean =>
  !isCreationRequest(text) && (QUESTION.test(text) || /\?\W*$/.test(text))
