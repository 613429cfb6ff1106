/*
 * Holds the sentences and button labels, in English and Swedish, for asking people about e-mails
 * from a business and for showing where they stand. Names, platforms and addresses are put in as
 * they come, and nothing is escaped or shortened here. Each standing pairs a sentence with the
 * answers that still make sense in it.
 */
import type { EmailConsentStatus } from '../../../shared/inbox/conversation.ts'
import type { Language } from '../../language.ts'

/** Beside the answers: somebody gets e-mails and may want no more, is about to report one, or has reported it. */
export type ConsentStanding = EmailConsentStatus | 'reading' | 'reporting' | 'reported'

/**
 * `yes` and `no` are optional because only an open question needs both: `confirmed` offers just
 * `no`, and `unsubscribed` just `yes`. The compiler demands the other texts in each language.
 */
interface ConsentTexts {
  /**
   * `text` is plain text with a blank line between its two paragraphs, not HTML.
   */
  mail: { subject(name: string): string; text(name: string): string; link: string }
  /** Where a chat has given the address, whose writer may be somebody else. */
  chat: { from(platform: string): string; notMe: string; thanks: string }
  title(name: string): string
  gone: string
  /** Where the address itself is not known any more. */
  yourAddress: string
  /** How things stand, and what the person can still say. */
  answers: Record<
    ConsentStanding,
    { standing(name: string, email: string): string; yes?: string; no?: string }
  >
}

/** What a business's customers read when it asks whether it may send them e-mails. */
export const CONSENT_TEXTS: Record<Language, ConsentTexts> = {
  en: {
    mail: {
      subject: (name: string) => `Would you like emails from ${name}?`,
      // The last sentence is a promise. Asking the same address again after silence would break
      // it.
      text: (name: string) =>
        `${name} would like to send you news and offers by email.\n\nPress the button to answer. If you do nothing, you get no more emails about this.`,
      link: 'Answer yes or no',
    },
    chat: {
      from: (platform) =>
        `This address was given in a chat on ${platform}. If that was not you, say so before you answer.`,
      notMe: 'That was not me',
      thanks: 'Thank you for telling us. Your address no longer belongs to that chat.',
    },
    title: (name: string) => `Emails from ${name}`,
    gone: 'This link no longer works. Ask the business if you have questions about its emails.',
    yourAddress: 'your address',
    answers: {
      pending: {
        // `yourAddress` fits in the middle of a sentence in place of `email`: `standing('Salon',
        // 'your address')` gives "May Salon send news and offers to your address?" Both arguments
        // are strings, so the compiler does not notice if they are swapped.
        standing: (name: string, email: string) => `May ${name} send news and offers to ${email}?`,
        yes: 'Yes, please',
        no: 'No, thank you',
      },
      confirmed: {
        standing: (name: string, email: string) => `Thank you! ${name} may send emails to ${email}.`,
        no: 'Unsubscribe',
      },
      unsubscribed: {
        standing: (name: string, email: string) => `${name} sends no emails to ${email}.`,
        yes: 'I would like emails after all',
      },
      reading: {
        // Unlike `confirmed`, this does not thank the person, who has not just answered. The
        // answer on offer is the same.
        standing: (name: string, email: string) => `${name} sends news and offers to ${email}.`,
        no: 'Unsubscribe',
      },
      reporting: {
        // The report is the `no` of this standing, under its own label. The sentence also promises
        // that the e-mails stop, not only that the report arrives.
        standing: (name: string, email: string) =>
          `Did you never ask for emails from ${name}, or is something wrong with this one? Report it, and nothing more comes to ${email}.`,
        no: 'Report abuse',
      },
      reported: {
        // A report is not the last word: `yes` leaves the person a way back, as in `unsubscribed`.
        standing: (name: string, email: string) =>
          `Thank you for telling us. ${name} sends no more emails to ${email}.`,
        yes: 'I would like emails after all',
      },
    },
  },
  sv: {
    mail: {
      // The types check only that the Swedish texts exist. A change to what the English ones
      // promise has to be made here by hand.
      subject: (name: string) => `Vill du få mejl från ${name}?`,
      text: (name: string) =>
        `${name} vill gärna mejla dig nyheter och erbjudanden.\n\nTryck på knappen för att svara. Gör du ingenting får du inga fler mejl om det här.`,
      link: 'Svara ja eller nej',
    },
    chat: {
      from: (platform) =>
        `Adressen skrevs i en chatt på ${platform}. Var det inte du? Säg till innan du svarar.`,
      notMe: 'Det var inte jag',
      thanks: 'Tack för att du berättade. Din adress hör inte längre till den chatten.',
    },
    title: (name: string) => `Mejl från ${name}`,
    gone: 'Länken fungerar inte längre. Fråga företaget om du undrar något om mejlen.',
    yourAddress: 'din adress',
    answers: {
      pending: {
        standing: (name: string, email: string) => `Får ${name} mejla nyheter och erbjudanden till ${email}?`,
        yes: 'Ja, gärna',
        no: 'Nej tack',
      },
      confirmed: {
        standing: (name: string, email: string) => `Tack! ${name} får mejla till ${email}.`,
        no: 'Avregistrera mig',
      },
      unsubscribed: {
        standing: (name: string, email: string) => `${name} mejlar inte till ${email}.`,
        yes: 'Jag vill ha mejl ändå',
      },
      reading: {
        standing: (name: string, email: string) => `${name} mejlar nyheter och erbjudanden till ${email}.`,
        no: 'Avregistrera mig',
      },
      reporting: {
        standing: (name: string, email: string) =>
          `Har du aldrig bett om mejl från ${name}, eller är något fel med det här? Anmäl det, så kommer inget mer till ${email}.`,
        no: 'Anmäl missbruk',
      },
      reported: {
        standing: (name: string, email: string) =>
          `Tack för att du berättade. ${name} mejlar inte mer till ${email}.`,
        yes: 'Jag vill ha mejl ändå',
      },
    },
  },
}
