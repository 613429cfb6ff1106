/*
 * Holds the fixed phrases for an e-mail, one set for each locale. The `Record` type makes the
 * compiler demand a complete set when a locale is added.
 */
import type { Locale } from '../../../../shared/locales.ts'

/**
 * Only the greeting holds a tag: the words after the bar, such as "there", stand in for a missing
 * first name.
 */
interface MailSentences {
  /** Written as markup. */
  greeting: string
  /**
   * Includes its own punctuation, since the German phrase ends without a comma and the others with
   * one. Code that uses it shouldn't add any.
   */
  regards: string
  /**
   * `business` may be empty; each language then names the sender with a phrase such as "us".
   */
  news(business: string): string
  /**
   * The English and Swedish wordings equal `POSTS_HEADING`, which `isTemplateSentence` recognizes.
   * If only this one is changed, it is no longer recognized.
   */
  latestPosts: string
  book: string
  visitWebsite: string
  readMore: string
}

/** What the rules add to an e-mail, in the language of its text. */
export const MAIL_SENTENCES: Record<Locale, MailSentences> = {
  en: {
    greeting: 'Hi {{first_name|there}}!',
    regards: 'Warm regards,',
    // `||` also catches an empty name, which `??` would let through as "News from ".
    news: (business) => `News from ${business || 'us'}`,
    latestPosts: 'Lately from us',
    book: 'Book now',
    visitWebsite: 'Visit our website',
    readMore: 'Read more',
  },
  sv: {
    greeting: 'Hej {{first_name|du}}!',
    regards: 'Varma hälsningar,',
    news: (business) => `Nyheter från ${business || 'oss'}`,
    latestPosts: 'Senast hos oss',
    book: 'Boka nu',
    visitWebsite: 'Besök vår webbplats',
    readMore: 'Läs mer',
  },
  de: {
    greeting: 'Hallo {{first_name|zusammen}}!',
    regards: 'Herzliche Grüße',
    news: (business) => `Neues von ${business || 'uns'}`,
    latestPosts: 'Zuletzt bei uns',
    book: 'Jetzt buchen',
    visitWebsite: 'Zu unserer Website',
    readMore: 'Mehr erfahren',
  },
  fr: {
    greeting: 'Bonjour {{first_name|à tous}} !',
    regards: 'Bien à vous,',
    news: (business) => `Des nouvelles de ${business || 'nous'}`,
    latestPosts: 'Nos dernières publications',
    book: 'Réserver',
    visitWebsite: 'Voir notre site',
    readMore: 'En savoir plus',
  },
  es: {
    greeting: '¡Hola, {{first_name|a todos}}!',
    regards: 'Un abrazo,',
    // The substitute has to fit after "de", so it is a phrase and not the bare pronoun.
    news: (business) => `Novedades de ${business || 'nuestra parte'}`,
    latestPosts: 'Lo último',
    book: 'Reserva ahora',
    visitWebsite: 'Visita nuestra web',
    readMore: 'Más información',
  },
  pt: {
    greeting: 'Oi, {{first_name|pessoal}}!',
    regards: 'Um abraço,',
    news: (business) => `Novidades de ${business || 'nossa parte'}`,
    latestPosts: 'Nossas últimas publicações',
    book: 'Reserve agora',
    visitWebsite: 'Visite nosso site',
    readMore: 'Saiba mais',
  },
}
