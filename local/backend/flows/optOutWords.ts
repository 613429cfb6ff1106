import { phrases, plainWords } from './plainWords.ts'

/** What words do in a sentence that ends messages, in any language: people need not know which one a business has. */
const WORDS = {
  /** Asks for an end, of whatever it may be. */
  stop:
    'stop stopp stoop stpo sotp stopall stoppa sluta avsluta quit aufhören ' +
    'arrêt arrêter arrêtez arrête parar pare paren parem sair salir baja basta',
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
    'message messages text texts sms spam ads offers mailing ' +
    'meddelande meddelanden meddelandena utskick utskicken reklam reklamen reklamutskick annonser erbjudanden ' +
    'nachricht nachrichten werbung publicité pub mensaje mensajes publicidad mensagem mensagens propaganda',
  /** They come from elsewhere, and a no to them leaves the chat as it is. */
  emails:
    'email emails mail mails emailing newsletter newsletters ' +
    'mejl mejlen mejla mejllista mejllistan mejlutskick maila nyhetsbrev nyhetsbrevet nyhetsbreven ' +
    'rundmail rundmails courriel courriels infolettre correo correos electrónicos boletín boletines boletim boletins',
  /** Between e-mails and messages. Anywhere else something different may follow. */
  and: 'and or och eller und oder et ou y',
  /** People leave one; but whoever says that they can't get it may mean the price list. */
  list: 'list listan liste lista',
  writing:
    'messaging texting writing sending contacting spamming bothering ' +
    'messa smsa spamma skriva skicka kontakta störa ' +
    'schreiben schicken senden écrire envoyer contacter ' +
    'escribir escribirme enviar enviarme mandar mandarme contactarme escrever contatar',
  polite:
    'please pls plz thanks thank now it this hi hello hey ' +
    'snälla tack vänligen nu genast hej nej bitte danke jetzt sofort hallo nein ' +
    'merci svp stp maintenant bonjour ' +
    'por favor gracias ya hola obrigado obrigada já agora olá oi',
  /** An answer by itself, but "non-stop" and "don't stop" are something else. */
  no: 'no non não',
  /** What else belongs to such a sentence. Any other word makes something different of it: "I will stop by". */
  more:
    'i want would like to me my from your the these those of all any more send getting receiving receive get ' +
    'automatic anymore again ever can how do with ' +
    'jag vill mig att till från er ert era dina de här dessa alla fler mer längre skickar få automatiska igen kan med ' +
    'ich möchte will mich mir von vom euch eure ihre eurem ihrem den dem die diese zu mehr bekommen erhalten automatischen ' +
    'je veux voudrais souhaite m moi d des vos votre les ces la plus recevoir automatiques ' +
    'quiero quisiera darme del los las sus tus estos más recibir ' +
    'quero gostaria a as o os da das do dos seus suas essas isso mais receber',
}
type Kind = keyof typeof WORDS

const KINDS = new Map(
  Object.entries(WORDS).flatMap(([kind, words]) => plainWords(words).map((word) => [word, kind as Kind])),
)

/** Phrases that do the same as these words. */
const PHRASES: [phrase: RegExp, words: string][] = [
  [phrases('e mails?|e ?post(?:en|meddelanden?)?|mailing ?list[ae]?'), 'email'],
  [phrases('keinen? newsletter|inget (?:mer )?nyhetsbrev'), 'keine newsletter'],
  [
    phrases(
      'thank you|from you|(?:can|could|would) you|s il (?:vous|te) plaît|de vous',
      'kan (?:ni|du)|könnte?t? ihr|können sie|kannst du|pouvez vous|peux tu|puedes|pueden|podéis|pode|podem',
      '(?:i ?m |i am )?not interested|(?:jag är )?inte intresserad|(?:ich habe )?kein interesse',
      '(?:je ne suis )?pas intéressée?|no me interesa|não (?:me interessa|tenho interesse)',
    ),
    'please',
  ],
  [
    phrases(
      'opt(?:ing)? out|leave me alone|take me off|(?:remove|delete) me(?: from)?',
      'ta bort mig(?: från)?|lämna mig i ?fred',
      'meld(?:e|et|en sie)? mich(?: bitte)? ab|tragt? mich(?: bitte)? aus|lasst? mich(?: bitte)? in ruhe',
      'hört?(?: bitte)? auf|laissez? moi tranquille',
      'dar de baja|(?:borra|quita|elimina|saca)(?:d|n)?me(?: de)?|(?:da|dad|de|den|dar)me de baja|deja(?:d|n)?me en paz',
      'me (?:tir|remov)[ae]m? d[ae]|me deix[ae]m? em paz',
    ),
    'unsubscribe',
  ],
  [phrases('end(?= .)|deja(?:d|n)? de|dejen de|para de|^para(?: ya)?$'), 'stop'],
  [
    phrases(
      '(?:do not|don ?t|never) (?:write|text|message|contact|spam)(?: to)? me',
      '(?:do not|don ?t) want to (?:get|receive)',
      'skriv inte(?: till mig)?|kontakta mig inte|vill inte(?: längre)? få',
      'schreib(?:t|en sie)? mir(?: bitte)? nicht(?: mehr)?|nicht mehr schreiben',
      'ne m (?:écris|écrivez|contacte|contactez) plus|ne (?:veux|souhaite|désire) (?:plus|pas) recevoir',
      'no me (?:escriba|contacte)(?:s|n|is)?|no (?:quiero|deseo)(?: más)? recibir',
      'não me (?:escreva|contate)m?|não quero(?: mais)? receber',
    ),
    'inga sms',
  ],
  [
    phrases(
      'no more|no longer want|(?:do not|don ?t) (?:send|want)',
      'vill inte(?: längre)? ha|inte fler|skicka inte',
      '(?:schickt?|sendet?|(?:schicken|senden) sie)(?: mir)?(?: bitte)? keine',
      'ne (?:veux|souhaite|désire) (?:plus|pas)|ne m (?:envoie|envoies|envoyez) (?:plus|pas)|^plus de?',
      'no (?:quiero|deseo|más)|no me (?:envíe|mande)(?:s|n|is)?',
      'não quero|não me (?:envie|mande|manda)m?|chega de',
    ),
    'inga',
  ],
  [phrases('do not|don ?t|not|never|inte|aldrig|nicht|nie|pas|jamais|nunca'), 'no'],
]

/** One letter too many, missing or wrong. */
function isNearly(word: string, other: string): boolean {
  let at = 0
  while (at < word.length && word[at] === other[at]) at++
  const [rest, otherRest] = [word.slice(at), other.slice(at)]
  return rest.slice(1) === otherRest || rest === otherRest.slice(1) || rest.slice(1) === otherRest.slice(1)
}

/** Shorter ones lie too near to others, such as "abmelden" to "anmelden". */
const LONG_WORDS = [...KINDS].filter(
  ([word, kind]) => (kind === 'leave' || kind === 'messages') && word.length > 9,
)

const kindOf = (word: string): Kind | 'unknown' =>
  KINDS.get(word) ?? LONG_WORDS.find(([long]) => isNearly(word, long))?.[1] ?? 'unknown'

type Meaning = 'stop' | 'start' | 'bareStop' | 'noEmails' | 'polite' | 'other'

/** "I don't want to stop the messages" */
const DENIED = /\b(?:no|refuse)(?: polite| more)* (?:stop|leave|start)\b|\b(?:stop|leave|start) no\b/

/** "Stop sending", whatever else is said beside it. */
const CLEAR_STOP = /\bstop(?: polite| more)* (?:writing|messages)\b/

/** "Why did you stop sending …" asks for more, "Can you stop sending …" for less. */
const ASKED_STOP = /(?<!unknown )\bstop\b/

/** "No emails" may only tell that none came, or that none is needed. */
const ANY_MORE = new Set(plainWords('more anymore again longer fler mer längre mehr plus más ya mais chega'))

/** "Can you stop …", but not "How do I stop …" */
const REQUEST = /^(?:polite )*(?:stop|leave)\b/

/** "I get no more emails", "Keine Mail mehr bekommen" */
const MISSED = /^(?:i (?:can )?(?:get|receive) |keine .*(?:bekommen|erhalten)\b)/

/** Whether a sentence that names e-mails, and has no unknown word, asks for an end of them. */
function endsEmails(said: string, words: string, inOrder: string, isQuestion: boolean): boolean {
  if (isQuestion) return REQUEST.test(inOrder)
  if (/\b(?:stop|leave)\b/.test(inOrder)) return true
  return (
    !MISSED.test(words) && inOrder.includes('refuse') && plainWords(said).some((word) => ANY_MORE.has(word))
  )
}

/** What one sentence says. A bare "Stop" may also belong to what is said beside it. */
function meaningsOf(sentence: string): Meaning[] {
  // In capitals it is the word that our own texts ask for.
  if (/^\s*(?:STOPP?|END)\W*$/.test(sentence)) return ['stop']
  const isQuestion = sentence.endsWith('?')
  const said = plainWords(sentence.replace(/(\p{L})\1{2,}/giu, '$1')).join(' ')
  const words = PHRASES.reduce((text, [phrase, same]) => text.replace(phrase, same), said)
  const kinds = plainWords(words).map(kindOf)
  const has = (...some: (typeof kinds)[number][]) => some.some((kind) => kinds.includes(kind))
  const inOrder = kinds.join(' ')
  if (DENIED.test(inOrder)) return ['other']
  if (has('emails') && !has('unknown')) {
    if (!endsEmails(said, words, inOrder, isQuestion)) return ['other']
    // "No more emails or texts"
    const isAboutBoth = plainWords(said).some((word) => KINDS.get(word) === 'messages')
    return isAboutBoth ? ['noEmails', 'stop'] : ['noEmails']
  }
  if (CLEAR_STOP.test(inOrder) && (!isQuestion || ASKED_STOP.test(inOrder)))
    return has('unknown', 'and') ? ['stop', 'other'] : ['stop']
  if (has('unknown', 'and')) return ['other']
  if (has('leave') || (has('stop') && has('messages', 'writing', 'list'))) return ['stop']
  // "No messages?" wonders where they are.
  if (has('refuse') && has('messages') && !isQuestion) return ['stop']
  if (has('refuse', 'more', 'messages', 'writing', 'list')) return ['other']
  // As a sentence of its own it says enough.
  if (has('stop')) return [/[.!\n]$/.test(sentence) ? 'stop' : 'bareStop']
  return [has('start') ? 'start' : 'polite']
}

const meaningsIn = (text: string): Meaning[] => text.split(/(?<=[.,;:!?\n])/).flatMap(meaningsOf)

/** Whether somebody wants no more e-mails. */
export const refusesEmails = (text: string): boolean => meaningsIn(text).includes('noEmails')

/** What somebody wants of automatic messages, and whether they say anything else, which a member has to read. */
export function readWish(text: string): { wish?: 'stop' | 'start'; saysMore: boolean } {
  const meanings = meaningsIn(text)
  const saysMore = meanings.includes('other') || meanings.includes('noEmails')
  if (meanings.includes('stop') || (!saysMore && meanings.includes('bareStop')))
    return { wish: 'stop', saysMore }
  return { wish: !saysMore && meanings.includes('start') ? 'start' : undefined, saysMore }
}
