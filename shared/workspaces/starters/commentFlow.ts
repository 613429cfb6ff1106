import { findStarter, type Starters } from '../industries.ts'

export interface CommentFlowStarter {
  keyword: string
  opening: string
  /** The button that says yes to the question in `opening`. */
  button: string
  /** The message whose `{link}` is replaced by the auto-reply's link. */
  link: string
}

export const COMMENT_FLOW_STARTERS: Starters<CommentFlowStarter> = {
  salon: {
    en: {
      keyword: 'BOOK',
      opening: 'Hi! Would you like the link to book a time?',
      button: 'Yes please',
      link: 'Here you go. Pick a time that suits you: {link}',
    },
    sv: {
      keyword: 'BOKA',
      opening: 'Hej! Vill du ha länken för att boka tid?',
      button: 'Ja, gärna',
      link: 'Varsågod. Välj en tid som passar dig: {link}',
    },
  },
  gym: {
    en: {
      keyword: 'TRIAL',
      opening: 'Hi! Would you like to try a class for free?',
      button: 'Yes please',
      link: 'Great! Pick your free class here: {link}',
    },
    sv: {
      keyword: 'PROVA',
      opening: 'Hej! Vill du prova ett pass gratis?',
      button: 'Ja, gärna',
      link: 'Vad kul! Välj ditt gratispass här: {link}',
    },
  },
  restaurant: {
    en: {
      keyword: 'MENU',
      opening: "Hi! Would you like to see this week's menu?",
      button: 'Yes please',
      link: "Here's the menu: {link} Hope to see you soon!",
    },
    sv: {
      keyword: 'MENY',
      opening: 'Hej! Vill du se veckans meny?',
      button: 'Ja, gärna',
      link: 'Här är menyn: {link} Hoppas vi ses snart!',
    },
  },
  coach: {
    en: {
      keyword: 'GUIDE',
      opening: 'Hi! Would you like my free guide?',
      button: 'Yes please',
      link: "Here's the guide: {link} Tell me what you think!",
    },
    sv: {
      keyword: 'GUIDE',
      opening: 'Hej! Vill du ha min gratisguide?',
      button: 'Ja, gärna',
      link: 'Här är guiden: {link} Berätta vad du tycker!',
    },
  },
}

/**
 * Null for an industry or a language without starter texts. On its own, `findStarter` would return English texts for a
 * French business.
 */
export const starterCommentFlow = (industry: unknown, lang: string): CommentFlowStarter | null =>
  lang === 'en' || lang === 'sv' ? findStarter(COMMENT_FLOW_STARTERS, industry, lang) : null
