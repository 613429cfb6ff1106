/*
 * Keeps a set of short sample texts for each starter industry in English and Swedish, and hands
 * out a whole set at a time. `postTemplateTexts` asks `findStarter` and turns its null into an
 * empty object, so callers can read or spread the result without a check for null, but must expect
 * each text to be undefined. A set that is found is the table's own object and not a copy.
 */
import { findStarter, type Starters } from '../industries.ts'

/** The texts that the image templates for posts contain at first. */
export interface PostTemplateTexts {
  /** Small capitals above the headline. */
  label: string
  /**
   * At most 33 characters. The tests set a limit for each field of this type, and a new field
   * needs one too.
   */
  headline: string
  body: string
  /**
   * Written without quotation marks in all the samples.
   */
  quote: string
  /** The author of `quote`. */
  name: string
  /** A number, which `statText` explains. */
  stat: string
  /**
   * Reads on from `stat`, as in `45 min` and `for a cut, with time for a coffee`, so change the
   * two together.
   */
  statText: string
  /** A few large capitals, with the text `pill` below them. */
  big: string
  /**
   * At most 12 characters, which `11:00–14:00` with its 11 nearly fills.
   */
  pill: string
  /**
   * For restaurants this repeats the hours in `pill`, so the two must agree.
   */
  line: string
  /**
   * The tests want a single blank in square brackets and nothing around it, so a real address
   * fails here.
   */
  url: string
}

/**
 * The languages are not word for word the same: the price for lunch is `$14` in one and `135 kr`
 * in the other, and times are written `18:00` and `18.00`. The coach's texts ask readers to
 * comment GUIDE, which is also the coach's keyword in `COMMENT_FLOW_STARTERS`. Change the word in
 * both places, or the post asks for a comment that the sample auto-reply has no keyword for.
 */
export const POST_TEMPLATE_STARTERS: Starters<PostTemplateTexts> = {
  salon: {
    en: {
      label: 'NEW TIMES',
      headline: 'Fresh hair before the weekend',
      body: 'A few times are left this week. Is one of them yours?',
      quote: 'I have never been this happy with my hair.',
      name: 'Anna, customer',
      stat: '45 min',
      statText: 'for a cut, with time for a coffee',
      big: 'BALAYAGE',
      pill: 'Book now',
      line: 'New times every weekday until 18:00',
      url: '[your booking link]',
    },
    sv: {
      label: 'NYA TIDER',
      headline: 'Nyklippt lagom till helgen',
      body: 'Några tider är kvar i veckan. Är en av dem din?',
      quote: 'Så här nöjd med håret har jag aldrig varit.',
      name: 'Anna, kund',
      stat: '45 min',
      statText: 'för en klippning, med tid för kaffe',
      big: 'SLINGOR',
      pill: 'Boka nu',
      line: 'Nya tider varje vardag till 18.00',
      url: '[din bokningslänk]',
    },
  },
  gym: {
    en: {
      label: 'FREE TRIAL',
      headline: 'Your first class is on us',
      body: "Come as you are. We'll take it from there, together.",
      quote: 'I have finally found training I long for.',
      name: 'Erik, member',
      stat: '30 min',
      statText: 'is enough to feel the difference',
      big: 'STRONGER',
      pill: 'Try it free',
      line: 'New classes every weekday at 17:30',
      url: '[your web site]',
    },
    sv: {
      label: 'PROVA GRATIS',
      headline: 'Första passet bjuder vi på',
      body: 'Kom som du är. Resten tar vi tillsammans.',
      quote: 'Äntligen träning som jag längtar till.',
      name: 'Erik, medlem',
      stat: '30 min',
      statText: 'räcker för att känna skillnad',
      big: 'STARKARE',
      pill: 'Prova gratis',
      line: 'Nya pass varje vardag klockan 17.30',
      url: '[din webbplats]',
    },
  },
  restaurant: {
    en: {
      label: 'THIS WEEK',
      headline: 'New on the menu this week',
      body: 'Made from scratch, from what tastes best right now.',
      quote: 'The best lunch in town, every single time.',
      name: 'Maria, regular',
      stat: '$14',
      statText: 'for lunch, with bread and coffee',
      big: 'LUNCH',
      pill: '11:00–14:00',
      line: 'Served on weekdays, 11:00 to 14:00',
      url: '[your booking link]',
    },
    sv: {
      label: 'VECKANS MENY',
      headline: 'Nytt på menyn den här veckan',
      body: 'Lagat från grunden, av det som smakar bäst just nu.',
      quote: 'Stans bästa lunch, varenda gång.',
      name: 'Maria, gäst',
      stat: '135 kr',
      statText: 'för lunch med bröd och kaffe',
      big: 'LUNCH',
      pill: '11.00–14.00',
      line: 'Serveras på vardagar 11.00 till 14.00',
      url: '[din bokningslänk]',
    },
  },
  coach: {
    en: {
      label: 'FREE GUIDE',
      headline: 'Three steps to a calmer week',
      body: "Comment GUIDE and I'll send it to you.",
      quote: 'I got my evenings back. Thank you!',
      name: 'Lina, client',
      stat: '15 min',
      statText: 'a day is all you need to begin',
      big: 'FOCUS',
      pill: 'Free guide',
      line: 'Comment GUIDE and it is yours',
      url: '[your web site]',
    },
    sv: {
      label: 'GRATIS GUIDE',
      headline: 'Tre steg till en lugnare vecka',
      body: 'Kommentera GUIDE så skickar jag den till dig.',
      quote: 'Jag fick tillbaka mina kvällar. Tack!',
      name: 'Lina, klient',
      stat: '15 min',
      statText: 'om dagen räcker för att börja',
      big: 'FOKUS',
      pill: 'Gratis guide',
      line: 'Kommentera GUIDE så är den din',
      url: '[din webbplats]',
    },
  },
}

/**
 * The type is `Partial` because of the empty object, which `other` and unknown industries get. A
 * language other than `sv` gets the English set.
 */
export const postTemplateTexts = (industry: unknown, lang: string): Partial<PostTemplateTexts> =>
  findStarter(POST_TEMPLATE_STARTERS, industry, lang) ?? {}
