/*
 * Holds a sample announcement for each starter industry in English and Swedish, and picks one by
 * industry and language. `starterEmail` leaves the choice to `findStarter`, which gives null for
 * an industry without starters, the Swedish texts for `sv` and the English ones for any other
 * language. The result is the object in the table itself, so a caller that changes it changes it
 * for later callers too.
 */
import { findStarter, type Starters } from '../industries.ts'

/**
 * The tests limit the length of each text: 39 characters for the subject, 35 for the preheader, 29
 * for the title and 18 for the button.
 */
interface AnnouncementTexts {
  subject: string
  preheader: string
  title: string
  /**
   * One paragraph, an empty line and exactly three lines that begin with `- `. The tests reject
   * any other shape, and more than 165 characters.
   */
  body: string
  button: string
}

export interface EmailStarter {
  announcement: AnnouncementTexts
}

/**
 * Words in square brackets are blanks, which no code here fills in. The tests want at least three
 * in each announcement, counted over all its texts: the English one for salons has five, two in
 * the subject, one in the preheader and two in the body.
 */
export const EMAIL_STARTERS: Starters<EmailStarter> = {
  salon: {
    en: {
      announcement: {
        subject: '[Percent] off all colour in [month]',
        preheader: 'Book your time before [date].',
        title: 'Time for a new colour?',
        body: 'Until [date] you get [percent] off every colour treatment.\n\n- Advice before we begin\n- A mask that keeps the shine\n- Coffee while the colour sets',
        button: 'Book your time',
      },
    },
    sv: {
      announcement: {
        subject: '[Procent] på all färgning i [månad]',
        preheader: 'Boka din tid före [datum].',
        title: 'Dags för en ny färg?',
        body: 'Till och med [datum] får du [procent] rabatt på all färgning.\n\n- Rådgivning innan vi börjar\n- En inpackning som bevarar glansen\n- Kaffe medan färgen verkar',
        button: 'Boka din tid',
      },
    },
  },
  gym: {
    en: {
      announcement: {
        subject: '[Programme name] starts on [date]',
        preheader: 'There are [number] places.',
        title: 'Get strong together',
        body: '[Programme name] runs for [number] weeks, with the same group and the same coach.\n\n- Two sessions a week\n- Exercises for every level\n- A test before and after',
        button: 'Save my place',
      },
    },
    sv: {
      announcement: {
        subject: '[Programmets namn] startar [datum]',
        preheader: 'Det finns [antal] platser.',
        title: 'Bli stark tillsammans',
        body: '[Programmets namn] pågår i [antal] veckor, med samma grupp och samma tränare.\n\n- Två pass i veckan\n- Övningar för alla nivåer\n- Test före och efter',
        button: 'Boka min plats',
      },
    },
  },
  restaurant: {
    en: {
      announcement: {
        subject: 'Our new menu is here on [date]',
        preheader: 'Taste it first, on [weekday].',
        title: 'A taste of [season]',
        body: 'From [date] we serve a new menu, made of the best that [season] has to offer.\n\n- Starter: [dish]\n- Main course: [dish]\n- Dessert: [dish]',
        button: 'Book a table',
      },
    },
    sv: {
      announcement: {
        subject: 'Den [datum] kommer vår nya meny',
        preheader: 'Smaka först av alla på [veckodag].',
        title: 'En smak av [årstid]',
        body: 'Från den [datum] serverar vi en ny meny med det bästa av [årstid].\n\n- Förrätt: [rätt]\n- Varmrätt: [rätt]\n- Dessert: [rätt]',
        button: 'Boka bord',
      },
    },
  },
  coach: {
    en: {
      announcement: {
        subject: '[Programme name] opens on [date]',
        preheader: 'There are [number] places.',
        title: 'Shall we begin in [month]?',
        body: 'My programme on [topic] opens on [date], and you are the first to know.\n\n- [Number] weeks together\n- A call every week\n- Answers to your questions in between',
        button: 'Tell me more',
      },
    },
    sv: {
      announcement: {
        subject: '[Programmets namn] öppnar [datum]',
        preheader: 'Det finns [antal] platser.',
        title: 'Ska vi börja i [månad]?',
        body: 'Mitt program om [ämne] öppnar den [datum], och du får veta det först.\n\n- [Antal] veckor tillsammans\n- Ett samtal i veckan\n- Svar på dina frågor däremellan',
        button: 'Berätta mer',
      },
    },
  },
}

/**
 * `('gym', 'de')` gives the English texts, unlike `starterCommentFlow`, which gives null for that
 * language. `('other', 'sv')` gives null.
 */
export const starterEmail = (industry: unknown, lang: string): EmailStarter | null =>
  findStarter(EMAIL_STARTERS, industry, lang)
