/*
 * Answers small talk with fixed texts: greetings and calls for help, thanks, and a yes typed in
 * the chat. The three abilities read nothing but the language of the task, return no cards and
 * write nothing, so a typed yes leaves a waiting card as it was.
 */
import type { Language } from '../../../../language.ts'
import type { Ability } from '../ability.ts'

/**
 * The quoted lines are examples that users will type as they stand, so each must stay a sentence
 * that some ability understands.
 */
const HELP: Record<Language, string> = {
  en: 'I look after your posts. Ask me for example:\n- "What should I post this week?"\n- "Plan next week"\n- "What did people like?"\n- "Remember that we are closed on Mondays"',
  sv: 'Jag håller ordning på dina inlägg. Fråga mig till exempel:\n- ”Vad ska jag lägga upp i veckan?”\n- ”Planera nästa vecka”\n- ”Vad gillade folk?”\n- ”Kom ihåg att vi har stängt på måndagar”',
}

/** A greeting, or the question what the agent can do. */
export const hello: Ability = {
  says: {
    en: ['hi', 'hello', 'hey', 'help', 'what can you', 'who are you'],
    sv: ['hej', 'hejsan', 'hallå', 'hjälp', 'vad kan du', 'vem är du'],
  },
  answer: ({ lang }) => ({ text: HELP[lang] }),
}

const WELCOME: Record<Language, string> = { en: 'You are welcome.', sv: 'Varsågod.' }

export const thanks: Ability = {
  says: { en: ['thanks', 'thank', 'great', 'perfect'], sv: ['tack', 'toppen', 'perfekt'] },
  answer: ({ lang }) => ({ text: WELCOME[lang] }),
}

const PRESS: Record<Language, string> = {
  en: 'Then press the button on the card. Nothing goes out before you do.',
  sv: 'Tryck då på knappen på kortet. Inget går ut innan du har gjort det.',
}

/** A yes in words. Only a press counts, so that nobody sends anything by mistake. */
export const yes: Ability = {
  says: { en: ['yes', 'ok', 'okay', 'approve'], sv: ['ja', 'ok', 'okej', 'godkänn', 'kör'] },
  answer: ({ lang }) => ({ text: PRESS[lang] }),
}
