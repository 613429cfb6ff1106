import { phrases, plainWords } from './plainWords.ts'

/** What words do in a sentence that ends messages, in any language: people need not know which one a business has. */
const WORDS = {
  /** Asks for an end, of whatever it may be. */
  stop:
    'stop stopp stoop stpo sotp stopall stoppa sluta avsluta quit end aufhören ' +
    'arrêt arrêter arrêtez arrête parar pare paren parem sair salir baja',
  start: 'start starta',
  /** Can only mean the messages. */
  leave:
    'unsubscribe unsub optout avregistrera avregistrering avanmäl avanmäla avprenumerera ' +
    'abmelden abmeldung abbestellen austragen ' +
    'désabonner désabonnez désabonnement désinscrire désinscrivez désinscription ' +
    'desuscribir desuscribirme descadastrar descadastre',
  /** A no to whatever is named beside it. */
  refuse: 'inga keine',
  messages:
    'message messages text texts sms spam ads mailing list meddelande meddelanden utskick reklam listan ' +
    'nachricht nachrichten werbung liste publicité pub mensaje mensajes publicidad lista ' +
    'mensagem mensagens propaganda',
  writing:
    'messaging texting writing sending contacting spamming messa smsa spamma skriva skicka kontakta ' +
    'schreiben schicken senden écrire envoyer contacter ' +
    'escribir escribirme enviar enviarme mandar mandarme contactarme escrever contatar',
  polite:
    'please pls plz thanks thank you now it this hi hello hey ' +
    'snälla tack vänligen nu genast hej nej bitte danke jetzt sofort hallo nein ' +
    'merci s il vous te plaît svp stp maintenant bonjour ' +
    'por favor gracias ya hola obrigado obrigada já agora olá oi',
  /** An answer by itself, but "non-stop" is something else. */
  no: 'no non não',
  /** What else belongs to such a sentence. Any other word makes something different of it: "I will stop by". */
  more:
    'i want would like to me my from your the these those of all any more send getting receiving receive get ' +
    'automatic anymore again ever can how do ' +
    'jag vill mig att till från era dina de här dessa alla fler mer längre skickar få automatiska igen kan ' +
    'ich möchte will mich mir von euch eure ihre den die diese zu mehr bekommen erhalten automatischen ' +
    'je veux voudrais souhaite m moi d des vos votre les ces la plus recevoir automatiques ' +
    'quiero quisiera darme los las sus tus estos más recibir ' +
    'quero gostaria a as o os da das suas essas mais receber',
}
type Kind = keyof typeof WORDS

const KINDS = new Map(
  Object.entries(WORDS).flatMap(([kind, words]) => plainWords(words).map((word) => [word, kind as Kind])),
)

/** Phrases that do the same as one of these words. */
const PHRASES: [phrase: RegExp, word: string][] = [
  [
    phrases(
      'opt(?:ing)? out|leave me alone|take me off|(?:remove|delete) me(?: from)?',
      '(?:do not|don ?t|never) (?:write|text|message|contact|spam)(?: to)? me',
      'skriv inte(?: till mig)?|kontakta mig inte|ta bort mig(?: från)?|lämna mig i ?fred',
      'meld(?:e|et|en sie)? mich(?: bitte)? ab|tragt? mich(?: bitte)? aus|lasst? mich(?: bitte)? in ruhe',
      'schreib(?:t|en sie)? mir(?: bitte)? nicht(?: mehr)?|nicht mehr schreiben|hört?(?: bitte)? auf',
      'ne m (?:écris|écrivez|contacte|contactez) plus|laissez? moi tranquille',
      'dar de baja|(?:borra|quita|elimina|saca)(?:d|n)?me(?: de)?|(?:da|dad|de|den|dar)me de baja|no me (?:escriba|contacte)(?:s|n|is)?|deja(?:d|n)?me en paz',
      'não me (?:escreva|contate)m?|me (?:tir|remov)[ae]m? d[ae]|me deix[ae]m? em paz',
    ),
    'unsubscribe',
  ],
  [phrases('deja(?:d|n)? de|dejen de|para de|^para(?: ya)?$'), 'stop'],
  [
    phrases(
      'no more|(?:do not|don ?t) (?:send|want(?: to (?:get|receive))?)',
      'inte(?: längre)? (?:ha|få)|skicka inte',
      '(?:schickt?|sendet?)(?: mir)?(?: bitte)? keine',
      'ne (?:veux|souhaite|désire) (?:plus|pas)|ne m (?:envoie|envoies|envoyez) (?:plus|pas)|^plus de',
      'no (?:quiero|deseo|más)|no me (?:envíe|mande)(?:s|n|is)?',
      'não quero|não me (?:envie|mande|manda)m?|chega de',
    ),
    'inga',
  ],
  [
    phrases(
      '(?:can|could|would) you|kan (?:ni|du)|könnte?t? ihr|können sie|kannst du|pouvez vous|peux tu',
      'puedes|pueden|podéis|pode|podem',
    ),
    'please',
  ],
]

/** One letter too many, missing or wrong. */
function isNearly(word: string, other: string): boolean {
  let at = 0
  while (at < word.length && word[at] === other[at]) at++
  const [rest, otherRest] = [word.slice(at), other.slice(at)]
  return rest.slice(1) === otherRest || rest === otherRest.slice(1) || rest.slice(1) === otherRest.slice(1)
}

/** Shorter ones lie too near to others, such as "abmelden" to "anmelden". */
const LONG_WORDS = [...KINDS].filter(([word, kind]) => kind === 'leave' && word.length > 9)

const kindOf = (word: string): Kind | undefined =>
  KINDS.get(word) ?? LONG_WORDS.find(([long]) => isNearly(word, long))?.[1]

type Wish = 'stop' | 'start'

/** What one sentence says. A bare "Stop" may also belong to what is said beside it. */
function meaningOf(sentence: string): Wish | 'bareStop' | 'polite' | 'other' {
  const said = plainWords(sentence.replace(/(\p{L})\1{2,}/giu, '$1')).join(' ')
  const words = PHRASES.reduce((text, [phrase, word]) => text.replace(phrase, word), said)
  const kinds = plainWords(words).map(kindOf)
  const has = (...some: Kind[]) => some.some((kind) => kinds.includes(kind))
  const isWish = has('stop', 'leave', 'start')
  const first = kinds.find((kind) => kind !== 'more' && kind !== 'polite')
  // "I don't want to stop the messages"
  const isDenied = isWish && (first === 'refuse' || first === 'no')
  if (kinds.includes(undefined) || isDenied) return 'other'
  if (has('leave') || (has('stop', 'refuse') && has('messages')) || (has('stop') && has('writing')))
    return 'stop'
  if (has('refuse', 'more', 'messages', 'writing')) return 'other'
  // In capitals it is the word that our own texts ask for.
  if (has('stop')) return /^\s*STOPP?\s*$/.test(sentence) ? 'stop' : 'bareStop'
  return has('start') ? 'start' : 'polite'
}

/** What somebody wants of automatic messages, and whether they say anything else, which a member has to read. */
export function readWish(text: string): { wish?: Wish; saysMore: boolean } {
  const meanings = text.split(/[.,;:!?\n]+/).map(meaningOf)
  const saysMore = meanings.includes('other')
  if (meanings.includes('stop') || (!saysMore && meanings.includes('bareStop')))
    return { wish: 'stop', saysMore }
  return { wish: !saysMore && meanings.includes('start') ? 'start' : undefined, saysMore }
}
