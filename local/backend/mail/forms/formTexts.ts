/*
 * Holds the fixed wording around a sign-up form in each language: the page's messages, the
 * confirmation e-mail and the heading of the reward. Texts that mention the business are functions
 * of its name, and the others are plain strings.
 */
import type { Language } from '../../../language.ts'

/**
 * Each language must supply every field, so a new text does not compile until all languages have
 * it.
 */
interface FormTexts {
  closed: string
  noAddress: string
  whatNext: string
  sent: string
  again: string
  back: string
  /**
   * `text` tells the reader to press a button, and `link` is worded as the yes to its question.
   * Change them together.
   */
  mail: { subject(name: string): string; text(name: string): string; link: string }
  reward(name: string): string
}

/** What a business's customers read around a sign-up form, beside the words that are the form's own. */
export const FORM_TEXTS: Record<Language, FormTexts> = {
  en: {
    closed: 'This form is closed right now, so nobody can sign up here. Try again another day.',
    noAddress: 'That is not a complete email address. Check the spelling and try again.',
    whatNext: 'First you get an email, where you say yes. You can unsubscribe at any time.',
    sent: 'Thank you!',
    again: 'No email? Look among the spam, or sign up again.',
    back: 'Back to the page',
    mail: {
      subject: (name) => `Do you want emails from ${name}?`,
      // Inserts the name unchanged. The two line breaks set the question apart as a paragraph of
      // its own.
      text: (name) =>
        `Somebody has signed up this address for news and offers from ${name}.\n\nWas it you? Press the button and say yes. If it was not, you can forget this email: nothing changes.`,
      link: 'Yes, it was me',
    },
    reward: (name) => `A thank-you from ${name}`,
  },
  sv: {
    closed: 'Formuläret är stängt just nu, så det går inte att anmäla sig här. Försök igen en annan dag.',
    noAddress: 'Det är ingen fullständig mejladress. Kontrollera stavningen och försök igen.',
    whatNext: 'Först får du ett mejl där du svarar ja. Du kan avregistrera dig när du vill.',
    sent: 'Tack!',
    again: 'Inget mejl? Titta i skräpposten eller anmäl dig igen.',
    back: 'Tillbaka till sidan',
    mail: {
      subject: (name) => `Vill du ha mejl från ${name}?`,
      text: (name) =>
        `Någon har anmält den här adressen till nyheter och erbjudanden från ${name}.\n\nVar det du? Tryck på knappen och svara ja. Annars kan du strunta i det här mejlet, då ändras ingenting.`,
      link: 'Ja, det var jag',
    },
    reward: (name) => `Ett tack från ${name}`,
  },
}
