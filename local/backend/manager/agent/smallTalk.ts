/*
 * Holds fixed answers for messages that ask for no work, such as a greeting, a thank-you or a bare
 * "yes". Each entry pairs the phrases that call for it with one answer per language, and it is
 * plain data: nothing here matches a message or changes a post.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { Phrases } from './matchPhrases.ts'

interface SmallTalk {
  phrases: Phrases
  answer: Record<MainLanguage, string>
}

/**
 * Exported apart from the list because it is an answer in its own right; the entry for greetings
 * and calls for help reuses it.
 */
export const WHAT_I_DO: Record<MainLanguage, string> = {
  en: 'I look after your posts. Ask me for example:\n- "What should I post this week?"\n- "Plan next week"\n- "Write an email about our summer hours"\n- "What did people like?"\n- "Remember that we are closed on Mondays"',
  sv: 'Jag håller ordning på dina inlägg. Fråga mig till exempel:\n- ”Vad ska jag lägga upp i veckan?”\n- ”Planera nästa vecka”\n- ”Skriv ett mejl om våra sommartider”\n- ”Vad gillade folk?”\n- ”Kom ihåg att vi har stängt på måndagar”',
}

/**
 * None of these answers may claim that something was done, since an entry can only return text.
 */
export const SMALL_TALK: SmallTalk[] = [
  {
    phrases: {
      en: ['yes', 'yep', 'ok', 'okay', 'looks good', 'all good', 'go on', 'go ahead', 'do it'],
      sv: ['ja', 'japp', 'ok', 'okej', 'kör', 'duger', 'ser bra ut', 'blir bra'],
    },
    // Only the button on a card approves its proposal, so that nothing is published by mistake.
    answer: {
      en: 'Then press the button on the card. Nothing goes out before you do.',
      sv: 'Tryck då på knappen på kortet. Inget går ut innan du har gjort det.',
    },
  },
  {
    phrases: { en: ['never mind'], sv: ['strunta i', 'glöm det'] },
    answer: {
      en: 'Nothing goes out without you. Tell me what you would like instead.',
      sv: 'Inget går ut utan dig. Säg vad du vill ha i stället.',
    },
  },
  {
    phrases: { en: ['thanks', 'thank', 'great', 'perfect'], sv: ['tack', 'toppen', 'perfekt'] },
    answer: { en: 'You are welcome.', sv: 'Varsågod.' },
  },
  {
    phrases: {
      en: ['hi', 'hello', 'hey', 'help', 'what can you', 'who are you', 'how does this'],
      sv: ['hej', 'hejsan', 'hallå', 'hjälp', 'vad kan du', 'vem är du', 'hur funkar det'],
    },
    answer: WHAT_I_DO,
  },
]
