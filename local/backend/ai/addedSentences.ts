import type { Locale } from '../../../shared/locales.ts'

interface AddedSentences {
  /** Ends a text that only names its subject, such as "Our new sauna". */
  askUs: string
  /** Ends any other text. */
  seeYou: string
  greeting: string
  warm: string
  playful: string
  /** Make a text longer, one after the other. */
  more: string[]
  question: string
  didYouKnow: string
}

/** What the rules add to a text, in the language of that text. */
export const ADDED_SENTENCES: Record<Locale, AddedSentences> = {
  en: {
    askUs: 'Would you like to know more? Write to us here.',
    seeYou: 'See you soon!',
    greeting: 'Hello everyone!',
    warm: 'We look forward to seeing you.',
    playful: 'Who is in? 😄',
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
    warm: 'Vi längtar efter att få träffa er.',
    playful: 'Vem är med? 😄',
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
    warm: 'Wir freuen uns auf euch.',
    playful: 'Wer ist dabei? 😄',
    more: ['Erzähl es gern weiter.', 'Hast du eine Frage? Schreib uns hier, wir antworten dir.'],
    question: 'Was meinst du?',
    didYouKnow: 'Wusstest du das schon?',
  },
  fr: {
    askUs: 'Envie d’en savoir plus ? Écrivez-nous ici.',
    seeYou: 'À bientôt !',
    greeting: 'Bonjour à tous !',
    warm: 'Au plaisir de vous voir bientôt.',
    playful: 'Qui est partant ? 😄',
    more: ['Parlez-en autour de vous.', 'Une question ? Écrivez-nous ici, nous vous répondrons.'],
    question: 'Qu’en pensez-vous ?',
    didYouKnow: 'Le saviez-vous ?',
  },
  es: {
    askUs: '¿Quieres saber más? Escríbenos aquí.',
    seeYou: '¡Hasta pronto!',
    greeting: '¡Hola a todos!',
    warm: 'Tenemos muchas ganas de verte.',
    playful: '¿Quién se apunta? 😄',
    more: ['Cuéntaselo a quien le pueda gustar.', '¿Tienes una pregunta? Escríbenos aquí y te respondemos.'],
    question: '¿Qué te parece?',
    didYouKnow: '¿Lo sabías?',
  },
  pt: {
    askUs: 'Quer saber mais? Escreva para nós aqui.',
    seeYou: 'Até logo!',
    greeting: 'Olá, pessoal!',
    warm: 'Esperamos você!',
    playful: 'Quem topa? 😄',
    more: ['Conte para quem vai gostar disso.', 'Tem uma pergunta? Escreva aqui, e nós respondemos.'],
    question: 'O que você acha?',
    didYouKnow: 'Você sabia?',
  },
}
