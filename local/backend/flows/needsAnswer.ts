import { buildPhrasePattern, splitIntoPlainWords } from './splitIntoPlainWords.ts'

const buildWordSet = (...lines: string[]) => new Set(lines.flatMap(splitIntoPlainWords))

const THANKS = buildWordSet(
  'tack tackar jättetack hejdå thanks thank thx cheers bye goodbye danke dank dankeschön tschüss ciao',
  'merci gracias adiós obrigado obrigada valeu tchau',
)

/**
 * Words that are ignored beside others, as in "Thank you so much". A message of only these words, such as "Hej!", still
 * needs an answer.
 */
const FILLER_WORDS = buildWordSet(
  'tusen snälla så mycket själv alla den då er till you so very much a lot all again to hej and och',
  'vielen lieben schön sehr dir euch ihnen und beaucoup mille à vous toi et bien très',
  'muchas muchísimas mil a ti y muito muita e',
)

const YES = buildWordSet('ja japp yes yep oui sí sim')

const CLOSING = buildWordSet(
  '👍 👌 ok okej oki nej nä bra fint toppen super perfekt kanon underbart lugnt detsamma',
  'okay no nope good great fine perfect lovely wonderful cool nice',
  'nein gut prima parfait non génial vale perfecto genial não beleza perfeito ótimo',
)

const GOODBYES = buildPhrasePattern(
  'hej då|vi ses(?: då| sen| snart| i ?morgon| på [a-z]+dag)?|ha det(?: så)? (?:bra|fint)',
  '(?:ha en )?(?:bra|fin|trevlig|skön) (?:dag|kväll|helg)',
  'see you(?: soon| later| then| there| tomorrow| on [a-z]+day)?|take care|have a (?:nice|good|great|lovely) (?:day|evening|weekend|one)',
  'auf wiedersehen|bis (?:dann|bald|später|morgen|[a-z]+tag)|schönen (?:tag|abend)(?: noch)?|schönes wochenende',
  'au revoir|à (?:bientôt|demain|(?:lun|mar|mercre|jeu|vendre|same)di)|bonne (?:journée|soirée)|bon week end|d accord',
  'hasta (?:luego|pronto|mañana|el (?:(?:lun|mart|miércol|juev|viern)es|sábado|domingo))|buen finde|até (?:logo|mais|breve|amanhã)|(?:tenha um bom|bom resto de) dia|bom fim de semana',
  'god (?:jul|fortsättning)|gott nytt(?: år)?|glad (?:påsk|midsommar)|trevlig (?:midsommar|sommar)',
  'merry christmas|happy (?:new year|easter|holidays)',
  '(?:frohe|schöne) (?:weihnachten|ostern|feiertage)|frohes (?:fest|neues(?: jahr)?)|guten rutsch',
  'joyeux noël|joyeuses (?:fêtes|pâques)|bonne année|bonnes fêtes',
  'feliz (?:navidad|año nuevo|ano novo|año|pascua|natal)|felices fiestas|boas festas',
)

/** Matches "for the info" in "Thanks for the info". */
const FOR_SOMETHING = buildPhrasePattern(
  '(?:för|for|für|pour|por|pel[ao]s?)(?: (?:the|your|all|any|quick|den|det|all|ert|ditt|snabba|die|deine|eure|ihre|schnelle' +
    '|votre|ton|l|la|vos|les|tu|el|vuestra|su|lo de|a|o|sua))*' +
    ' (?:help|info|information|reply|answer|everything|today|hjälpen|hjälp|svaret|svar|infon|informationen|allt|i ?dag|senast' +
    '|hilfe|antwort|infos|alles|heute|aide|réponse|tout|aujourd hui' +
    '|ayuda|respuesta|información|todo|hoy|ajuda|resposta|informação|tudo|hoje)',
)

const findMeaningfulWords = (text: string): string[] =>
  splitIntoPlainWords(
    splitIntoPlainWords(text).join(' ').replace(GOODBYES, 'bye').replace(FOR_SOMETHING, ''),
  ).filter((word) => !FILLER_WORDS.has(word))

/** "Thanks!" and a heart need no answer. */
export function needsAnswer(text: string): boolean {
  if (text.includes('?')) return true
  const words = findMeaningfulWords(text)
  const isClosing = words.every((word) => THANKS.has(word) || YES.has(word) || CLOSING.has(word))
  return !isClosing || (words.length === 0 && splitIntoPlainWords(text).length > 0)
}

/** Matches "Tell me if that works" and "Säg till om det passar". */
const PROPOSAL =
  /(?<!\p{L})(if|om)( [\p{L}\p{N}:.]+){1,3} (works?|suits?|fits?|ok|okay|fine|good|passar|funkar|fungerar|bra|okej)(?!\p{L})/iu

/**
 * Whether a text needs an answer because of the message before it, even if `needsAnswer` returns false. Any reply to a
 * question does, and so does "Yes". "Perfect!" does only after a proposal such as "Tell me if that works".
 */
export function continuesConversation(text: string, previousMessage: string): boolean {
  if (previousMessage.includes('?')) return true
  return findMeaningfulWords(text).some(
    (word) => YES.has(word) || (!THANKS.has(word) && PROPOSAL.test(previousMessage)),
  )
}
