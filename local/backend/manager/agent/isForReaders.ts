import { ANY_PLATFORM } from './findNamedAccounts.ts'
import { DAY } from './parseTime.ts'

/**
 * Decides which parts of a member's request belong in the text that the agent writes, and which are instructions to the
 * agent.
 */

const IT = '(?:it|this|that|them|den|det|de|dem|detta)'
const LANGUAGES =
  '(?:(?:engl|swed|span|turk|finn|pol|dan)ish|german|french|norwegian|arabic|' +
  '(?:engel|sven|span?|ty|fran|nor|dan|fin|pol|turki|arabi)sk(?:a|t)?)'

/** Keeps "we never close" and "you can add a coffee" from counting as instructions. They are meant for the readers. */
const NOT_AFTER_PRONOUN =
  "(?<!(?<!\\p{L})(?:i|we|you|they|who|it|to|can|vi|ni|du|jag|de|som|kan|att)(?:['’]ll)?(?: (?:also|always|även|alltid))? )"

/** Each pattern marks an instruction to the agent, wherever it occurs in a clause. */
const SIGNS = [
  'post(?:s|ed|ing)?|re-?post\\p{L}*|publi(?:sh|cer)\\p{L}*|schedul\\p{L}*|schemalägg\\p{L}*|draft\\p{L}*|upload\\p{L}*',
  'posta|\\p{L}*inlägg\\p{L}*|utkast\\p{L}*|lägga? (?:upp|ut|in|till)|ladda upp',
  `${IT} (?:\\p{L}+ ){0,2}?(?:go(?:es)? (?:out|up|live)|be (?:out|up|live)|ut|upp)`,
  `(?:save|send|put|keep|leave|hold|run|spara|skicka|lägga?|håll|kör|vänta med) ${IT}(?! (?:home )?to you)`,
  '(?:save|spara) (?:as|som)|asap|immediately|omedelbart|genast|snarast',
  '(?:show|ask|tell|send|give|remind|visa|fråga|säg|skicka|ge|påminn)(?: it| den| det)?(?: to| till| åt| för)? (?:me|mig)',
  '(?:see|check|read|ask|look|se|kolla|läsa?|fråga|titta)(?: \\p{L}+){0,3} (?:first|later|först|sen|senare)',
  '(?:once|when|after|as soon as|när|så fort|efter att) \\p{L}+ (?:says?|has|have|approves?|säger|har|sagt)|ok(?:ay|ej)?(?=\\W*$)',
  'wait (?:for|with|until)|hold off|vänta (?:med|på|tills)|(?:if|om) (?:you|du) (?:think|want|like|can|have|tycker|vill|kan|hinner|har)',
  `${NOT_AFTER_PRONOUN}(?:tell|ask|inform|remind|fråga|meddela) (?!(?:us|you|your|oss|dina|era)(?!\\p{L}))\\p{L}+`,
  'approv\\p{L}*|godkänn\\p{L}*|feedback|budget\\p{L}*|deadline|urgent|bråttom',
  'secret\\p{L}*|hemlig\\p{L}*|confidential\\p{L}*|privately|between (?:us|you and me)|mellan oss|too private|för privat\\p{L}*',
  'yet|inte än|(?:before|until|innan|förrän|tills) (?:i|you|jag|du)',
  '(?:\\d+ |\\p{L}+ )?(?:hashtag|emoji|smiley)\\p{L}*|links?|länk(?:en|ar)?|tag(?:ga)?|@\\p{L}+',
  '(?:with|using|use|med|använd) (?:\\p{L}+ ){0,2}?(?:picture|photo|image|bild|foto)\\p{L}*',
  '(?:in|with|use|i|på|med|använd) (?:an?|the|en|ett) (?:\\p{L}+ ){0,2}?(?:tone|style|way|voice|ton|stil|sätt)',
  '(?:for|to|in|till|i) (?:(?:the|our|vårt) )?(?:newsletter|nyhetsbrevet)',
  `${NOT_AFTER_PRONOUN}(?:add|include|insert|attach|bifoga|infoga)`,
  `(?:in|på|to|till) ${LANGUAGES}`,
  '(?:max(?:imum)?|at most|no more than|högst|under|about|ungefär) \\d+ (?:words|characters|lines|sentences|ord|tecken|rader|meningar)',
  `${NOT_AFTER_PRONOUN}(?:do not|don['’]?t|never)(?! (?:miss|forget|wait|hesitate|worry))`,
  "(?:not|cannot|\\p{L}*n['’]t|never|inte|aldrig) (?:\\p{L}+ )?(?:mention|talk|say|tell|want|write|afford|prata|säga|nämna|berätta|skriva|råd)|vill inte",
  '(?:need|behöver) (?:it|this|det|den)|cancel|delete|remove|avboka|ta bort|ställ in',
  'no,? wait|wait,? no|never ?mind|scratch that|on second thought|nej,? vänta|vänta,? nej|förresten|glöm det|strunta i',
  '(?:or|eller) (?:is|should|not|maybe|about|one|what|är|ska|inte|kanske|om|ett|en|hur|vad)|(?:or|eller)(?=\\W*$)',
  "what do you think|(?:do|don[’']t) you think|vad (?:tycker|tror) du|(?:tycker|tror) du|not sure|osäker|maybe|kanske",
  '(?:one|another|ett|en|ett till) (?:about|for|om|till)|same as|samma som|like last|som förra',
]

const AT_THE_START = [
  '(?:only|just|max\\p{L}*|at most|no more|not more|bara|endast|högst|max)',
  `(?:not|inte|except|utom|utan) ${DAY}`,
  '(?!(?:vi|det|den|de|ni|du|jag|har|är|missa|glöm|tveka|vänta) )\\p{L}+(?: (?:ut|upp|med|om|något))? (?:inte|inget|inga|aldrig)',
]

// The pattern compiles faster without the "i" flag, so the text is lowercased instead.
const SIGN = new RegExp(`(?<![\\p{L}\\d])(?:${SIGNS.join('|')})(?!\\p{L})`, 'u')
const FIRST_SIGN = new RegExp(`^(?:${AT_THE_START.join('|')})(?!\\p{L})`, 'u')

/** "We are on Instagram" is for the readers. "On Instagram" is an instruction. */
const PLATFORM = new RegExp(
  "(?<!(?<!\\p{L})(?:we(?: are|['’]re)?|us|vi|vi finns|oss|our|vår|vårt|my) (?:(?:on|på) )?(?:\\p{L}+ (?:and|och) )?)" +
    `(?:(?:only|just|bara) )?(?<!\\p{L})(?:(?:on|to|for|till|på|för) )?(?<![\\p{L}\\d])${ANY_PLATFORM}`,
  'u',
)

const CONJUNCTION = '(?:but|and|so|then|also|please|men|och|så|sen|snälla)'
const CONJUNCTION_AT_END = new RegExp(`(?:[(&–-] ?|(?<!\\p{L})${CONJUNCTION} )+$`, 'iu')
const CONJUNCTION_AT_START = new RegExp(`^(?:\\P{L}|${CONJUNCTION}(?!\\p{L}))+`, 'iu')

/** The index at which an instruction to the agent begins in a clause, or -1. */
export function findInstructionIndex(text: string): number {
  const clause = text.toLowerCase()
  if (FIRST_SIGN.test(clause.replace(CONJUNCTION_AT_START, ''))) return 0
  const indexes = [SIGN, PLATFORM].map((sign) => clause.search(sign)).filter((index) => index >= 0)
  return indexes.length > 0
    ? clause.slice(0, Math.min(...indexes)).replace(CONJUNCTION_AT_END, '').length
    : -1
}

/** Instructions about style that are part of the request itself, as in "write a funny post in English". */
const STYLE_INSTRUCTION = new RegExp(
  `(?<!\\p{L})(?:(?:in|på) ${LANGUAGES}|secret|hemlig\\p{L}*|funny|formal|serious|long|rolig\\p{L}*|formell\\p{L}*|lång\\p{L}*|(?:max\\p{L}*|at most|högst) \\d+ \\p{L}+)(?!\\p{L})`,
  'giu',
)

export const findStyleInstructions = (request: string): string[] => request.match(STYLE_INSTRUCTION) ?? []

/** Words with which a business speaks about itself or invites customers. */
const OWN_VOICE =
  /(?<!\p{L})(?:we|us|our|ours|vi|oss|vår|vårt|våra|er|ert|era|welcome|välkom\p{L}*|book|boka|apply|ansök|hör av|come|kom|call|ring|drop in|order|beställ|visit|besök|see you|enjoy|happy|glad|trevlig|closed|open|stängt|öppet|perfect|perfekt)(?!\p{L})/iu
/** Matches "it opens at nine" and "there will be music". */
const CONTINUES =
  /^(?:(?:it|they|she|he|det|den|de|hon|han) (?:opens?|starts?|begins?|costs?|closes?|ends?|öppnar|börjar|startar|kostar|stänger|blir|finns)|there (?:is|are|will be))(?!\p{L})/iu
/** Matches "also on Sundays" and "bring your friends". */
const ADDS_DETAIL =
  /^(?:but |men )?(?:not |inte )?(?:even|ens|also|both|including|except|with|without|from|for|at|in|on|to|until|every|free|även|också|både|inklusive|utom|med|utan|från|för|på|i|till|varje|gratis)(?!\p{L})|(?<!\p{L})(?:you|your|dig|din|ditt|dina|ni)(?!\p{L})/iu
/** Matches "but not the prices", as in "a post about the menu, but not the prices". */
const LEAVES_OUT =
  /^(?:(?:but|men|fast) )?(?:no|not|nothing|without|skip|avoid|inte|inget|inga|ingen|utan)(?!\p{L})/iu
/** Matches a statement, such as "Emma quit", but not a mere name, such as "Braids". */
const STATEMENT =
  /(?<!\p{L})(?:is|are|was|were|has|have|had|will|quit|left|needs?|wants?|must|should|är|var|har|hade|ska|slutar?|slutade|blev|vill|måste|behöver|borde)(?!\p{L})/iu
const MAX_NAME_WORDS = 2

/**
 * The text before the clause: `nothing` at the beginning of a sentence, a `name` such as "the menu", or a `statement`
 * such as "we close early". `email`: in a request for an e-mail, the topic began in an earlier sentence.
 */
export type PreviousClause = 'nothing' | 'name' | 'statement' | 'email'

/** If false, the clause is an instruction to the agent. */
export function isForReaders(clause: string, previous: PreviousClause): boolean {
  const words = clause.replace(/^(?:[\s,;–-]|(?:and|och)\s)+/i, '')
  if (!/\p{L}/u.test(words)) return true
  if (previous !== 'statement' && LEAVES_OUT.test(words)) return false
  if (previous === 'email') return true
  if (OWN_VOICE.test(words) || CONTINUES.test(words)) return true
  if (previous === 'nothing' || STATEMENT.test(words)) return false
  return (
    /\d/.test(words) ||
    words.split(/\s+/).length <= MAX_NAME_WORDS ||
    (previous === 'statement' && ADDS_DETAIL.test(words))
  )
}

/** Finds instructions such as "but not about alcohol" in the parts of the text that `question` doesn't match. */
export const findExtraInstructions = (text: string, question: RegExp): string[] =>
  text
    .split(/[,.!?;]\s+|\s(?=(?:but|men|and|och)\s)/i)
    .filter((part) => !question.test(part) && (LEAVES_OUT.test(part) || findInstructionIndex(part) === 0))
