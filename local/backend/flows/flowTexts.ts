/*
 * Holds the fixed sentences that auto-replies need besides the texts written by members: for
 * opting out and in, for invalid answers and for AI replies. They exist in six languages.
 * `flowTextsOf` picks one set for a whole workspace, so the language doesn't depend on the contact
 * or on the message that is answered.
 */
import type { Locale } from '../../../shared/locales.ts'
import type { Records } from '../../documents/records.ts'
import { customerLocaleOf } from '../../language.ts'

/**
 * A new field has to be filled in for each language before the code passes the type check, because
 * `FLOW_TEXTS` is a full record of locales.
 */
interface FlowTexts {
  /** Confirms an opt-out. Says that it is only for this chat. */
  optedOut: string
  /**
   * Answers START. It repeats how to opt out, and the tests look for that word in the Swedish
   * text.
   */
  optedIn: string
  /**
   * By the kind of answer that was asked for. A question with an `invalidText` of its own uses
   * that instead. The entry for `email` also serves the `collectEmail` step. The examples show
   * what is accepted: a birthday may leave out the year, while a date without one is asked for
   * again.
   */
  invalidAnswer: Record<'text' | 'email' | 'number' | 'date' | 'birthday' | 'yesno', string>
  /**
   * A function, because the notice goes below an answer that isn't known in advance. The notice
   * counts towards the length of the message, so a longer one leaves less room for the answer.
   */
  markAsAutomatic(answer: string): string
  /**
   * Begins the reply of the AI to a mere greeting such as "Hej!", which contains no question to
   * look up.
   */
  greeting: string
  /**
   * Sent when the AI has no answer. It promises that a person will write, so it belongs together
   * with marking the contact as `needsHuman`.
   */
  handedOver: string
}

/**
 * START and STOP in these texts are commands that the contact types back. A translation may change
 * the sentence around them, but has to name a word that is recognized as an opt-out or opt-in.
 * Swedish can say STOPP because that spelling is recognized too.
 */
const FLOW_TEXTS: Record<Locale, FlowTexts> = {
  en: {
    optedOut: 'You will get no more automatic messages from us here. Write START if you change your mind.',
    optedIn: 'Welcome back! You get our automatic messages again. Write STOP to end them.',
    invalidAnswer: {
      text: 'Could you write that in words?',
      email: 'That does not look like an email address. Could you write it once more?',
      number: 'Could you write that as a number?',
      date: 'Could you write the date with its year, like 2026-03-14?',
      birthday: 'Could you write the day and the month, like 14 March?',
      yesno: 'Could you answer yes or no?',
    },
    // The answer "450 kr" becomes "450 kr", an empty line and then the notice in brackets.
    markAsAutomatic: (answer) => `${answer}\n\n(This is an automatic answer.)`,
    greeting: 'Hello! What would you like to know?',
    handedOver:
      'I am an automatic reply and cannot answer that one. I have asked a colleague, who will write to you here.',
  },
  sv: {
    optedOut: 'Du får inga fler automatiska meddelanden från oss här. Skriv START om du ändrar dig.',
    optedIn:
      'Välkommen tillbaka! Nu får du våra automatiska meddelanden igen. Skriv STOPP om du vill slippa dem.',
    invalidAnswer: {
      text: 'Kan du skriva det med ord?',
      email: 'Det där ser inte ut som en mejladress. Kan du skriva den en gång till?',
      number: 'Kan du skriva det med siffror?',
      date: 'Kan du skriva datumet med år, till exempel 2026-03-14?',
      birthday: 'Kan du skriva dag och månad, till exempel 14 mars?',
      yesno: 'Kan du svara ja eller nej?',
    },
    // The tests recognize an AI reply by the word "automatiskt" in this notice, so a new wording
    // has to keep it or change them as well.
    markAsAutomatic: (answer) => `${answer}\n\n(Det här är ett automatiskt svar.)`,
    greeting: 'Hej! Vad undrar du?',
    handedOver:
      'Det kan jag tyvärr inte svara på, för jag är ett autosvar. Jag har bett en kollega svara dig här i chatten.',
  },
  de: {
    optedOut:
      'Du bekommst hier keine automatischen Nachrichten mehr von uns. Schreib START, wenn du es dir anders überlegst.',
    optedIn:
      'Schön, dass du wieder da bist! Du bekommst wieder automatische Nachrichten von uns. Mit STOP beendest du sie.',
    invalidAnswer: {
      text: 'Kannst du das in Worten schreiben?',
      email: 'Das sieht nicht nach einer E-Mail-Adresse aus. Schreibst du sie noch einmal?',
      number: 'Kannst du das als Zahl schreiben?',
      date: 'Kannst du das Datum mit Jahr schreiben, zum Beispiel 2026-03-14?',
      birthday: 'Kannst du Tag und Monat schreiben, zum Beispiel 14. März?',
      yesno: 'Kannst du mit Ja oder Nein antworten?',
    },
    markAsAutomatic: (answer) => `${answer}\n\n(Das ist eine automatische Antwort.)`,
    greeting: 'Hallo! Was möchtest du wissen?',
    handedOver:
      'Ich antworte hier automatisch und weiß das leider nicht. Ich habe im Team Bescheid gesagt, gleich schreibt dir jemand.',
  },
  fr: {
    optedOut:
      'Vous ne recevrez plus ici de messages automatiques de notre part. Écrivez START si vous changez d’avis.',
    optedIn:
      'Ravis de vous retrouver ! Vous recevez à nouveau nos messages automatiques. Écrivez STOP pour les arrêter.',
    invalidAnswer: {
      text: 'Pouvez-vous l’écrire avec des mots ?',
      email: 'Cela ne ressemble pas à une adresse e-mail. Pouvez-vous la réécrire ?',
      number: 'Pouvez-vous l’écrire en chiffres ?',
      date: 'Pouvez-vous écrire la date avec l’année, par exemple 2026-03-14 ?',
      birthday: 'Pouvez-vous écrire le jour et le mois, par exemple 14 mars ?',
      yesno: 'Pouvez-vous répondre par oui ou par non ?',
    },
    markAsAutomatic: (answer) => `${answer}\n\n(Ceci est une réponse automatique.)`,
    greeting: 'Bonjour ! Que voulez-vous savoir ?',
    handedOver:
      'Je réponds automatiquement et je ne connais pas la réponse. J’ai prévenu l’équipe, quelqu’un vous écrira ici.',
  },
  es: {
    optedOut: 'Ya no recibirás aquí más mensajes automáticos nuestros. Escribe START si cambias de idea.',
    optedIn:
      '¡Qué bien tenerte de vuelta! Vuelves a recibir nuestros mensajes automáticos. Escribe STOP para pararlos.',
    invalidAnswer: {
      text: '¿Puedes escribirlo con palabras?',
      email: 'Eso no parece una dirección de correo. ¿La escribes otra vez?',
      number: '¿Puedes escribirlo con números?',
      date: '¿Puedes escribir la fecha con el año, por ejemplo 2026-03-14?',
      birthday: '¿Puedes escribir el día y el mes, por ejemplo 14 de marzo?',
      yesno: '¿Puedes responder sí o no?',
    },
    markAsAutomatic: (answer) => `${answer}\n\n(Esta es una respuesta automática.)`,
    greeting: '¡Hola! ¿Qué quieres saber?',
    handedOver:
      'Respondo de forma automática y eso no lo sé. He avisado al equipo y alguien te escribirá por aquí.',
  },
  pt: {
    optedOut: 'Você não vai mais receber nossas mensagens automáticas aqui. Escreva START se mudar de ideia.',
    optedIn:
      'Que bom ter você de volta! Você voltou a receber nossas mensagens automáticas. Escreva STOP para parar.',
    invalidAnswer: {
      text: 'Você pode escrever isso com palavras?',
      email: 'Isso não parece um endereço de e-mail. Pode escrever de novo?',
      number: 'Você pode escrever isso em números?',
      date: 'Você pode escrever a data com o ano, por exemplo 2026-03-14?',
      birthday: 'Você pode escrever o dia e o mês, por exemplo 14 de março?',
      yesno: 'Você pode responder sim ou não?',
    },
    markAsAutomatic: (answer) => `${answer}\n\n(Esta é uma resposta automática.)`,
    greeting: 'Oi! O que você quer saber?',
    handedOver:
      'Eu respondo automaticamente e isso eu não sei. Já avisei a equipe, alguém vai escrever para você aqui.',
  },
}

/**
 * Needs no fallback, since each locale has its texts. The language is looked up at each call, so a
 * change of the brand's language applies from the next message.
 */
export const flowTextsOf = (records: Records, workspace: string): FlowTexts =>
  FLOW_TEXTS[customerLocaleOf(records, workspace)]
