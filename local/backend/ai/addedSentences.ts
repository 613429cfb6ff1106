/*
 * Holds ready-made sentences that can be put before or after a text, one set per language. There
 * is no logic here: `Record<Locale, AddedSentences>` makes the compiler demand a full set for each
 * locale, so a new locale needs its own entry.
 */
import type { Locale } from '../../../shared/locales.ts'

/**
 * The fields are whole sentences with their own punctuation, so they can be joined to a text with
 * a space. The type doesn't fix the length of `more`: each locale has two entries, and a reader of
 * the list should not assume more.
 */
interface AddedSentences {
  /** Ends a text that only names its subject, such as "Our new sauna". */
  askUs: string
  /** Ends any other text. */
  seeYou: string
  /**
   * Speaks to several people in each language, unlike `question`, which in some speaks to one.
   */
  greeting: string
  /**
   * Names no subject, so it fits a text about anything.
   */
  warm: string
  /**
   * "It" points back to the text, so this can't come first. It ends with an emoji after the full
   * stop, so a check for closing punctuation at the very end would not find any.
   */
  playful: string
  /** Make a text longer, one after the other. */
  more: string[]
  /**
   * Asks about what stands before it, so it needs a text in front.
   */
  question: string
  /**
   * A complete question, not the start of "Did you know that", so the text beside it needs no new
   * word order.
   */
  didYouKnow: string
}

/** What the rules add to a text, in the language of that text. */
export const ADDED_SENTENCES: Record<Locale, AddedSentences> = {
  en: {
    askUs: 'Would you like to know more? Write to us here.',
    seeYou: 'See you soon!',
    greeting: 'Hello everyone!',
    warm: 'We are so glad to have you with us.',
    playful: 'It puts us in a good mood. 😄',
    more: [
      'Tell a friend who would like this.',
      'Do you have a question? Write to us here, and we will answer.',
    ],
    question: 'What do you think?',
    didYouKnow: 'Did you know?',
  },
  sv: {
    askUs: 'Vill du veta mer? Skriv till oss här.',
    seeYou: 'Vi ses!',
    greeting: 'Hej på er!',
    warm: 'Vi är så glada att ha er hos oss.',
    playful: 'Det gör oss på gott humör. 😄',
    more: [
      'Tipsa gärna en vän som skulle gilla det här.',
      'Har du en fråga? Skriv till oss här, så svarar vi.',
    ],
    question: 'Vad tycker du?',
    didYouKnow: 'Visste du det här?',
  },
  de: {
    askUs: 'Möchtest du mehr wissen? Schreib uns hier.',
    seeYou: 'Bis bald!',
    greeting: 'Hallo zusammen!',
    warm: 'Schön, dass es euch gibt.',
    playful: 'Das macht uns gute Laune. 😄',
    more: ['Erzähl es gern weiter.', 'Hast du eine Frage? Schreib uns hier, wir antworten dir.'],
    question: 'Was meinst du?',
    didYouKnow: 'Wusstest du das schon?',
  },
  fr: {
    askUs: 'Envie d’en savoir plus ? Écrivez-nous ici.',
    seeYou: 'À bientôt !',
    greeting: 'Bonjour à tous !',
    warm: 'Merci d’être là.',
    playful: 'Ça nous met de bonne humeur. 😄',
    more: ['Parlez-en autour de vous.', 'Une question ? Écrivez-nous ici, nous vous répondrons.'],
    question: 'Qu’en pensez-vous ?',
    didYouKnow: 'Le saviez-vous ?',
  },
  es: {
    askUs: '¿Quieres saber más? Escríbenos aquí.',
    seeYou: '¡Hasta pronto!',
    greeting: '¡Hola a todos!',
    warm: 'Gracias por estar ahí.',
    playful: 'Nos pone de buen humor. 😄',
    more: ['Cuéntaselo a quien le pueda gustar.', '¿Tienes una pregunta? Escríbenos aquí y te respondemos.'],
    question: '¿Qué te parece?',
    didYouKnow: '¿Lo sabías?',
  },
  pt: {
    askUs: 'Quer saber mais? Escreva para nós aqui.',
    seeYou: 'Até logo!',
    greeting: 'Olá, pessoal!',
    warm: 'Que bom ter vocês com a gente.',
    playful: 'Isso nos deixa de bom humor. 😄',
    more: ['Conte para quem vai gostar disso.', 'Tem uma pergunta? Escreva aqui, e nós respondemos.'],
    question: 'O que você acha?',
    didYouKnow: 'Você sabia?',
  },
}
