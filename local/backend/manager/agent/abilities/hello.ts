import type { Language } from '../../../../language.ts'
import type { Ability } from '../ability.ts'

const TEXTS: Record<Language, string> = {
  en: 'I look after your posts. Ask me for example:\n- "What should I post this week?"\n- "Plan next week"\n- "What did people like?"\n- "Remember that we are closed on Mondays"\nWhat I propose happens only when you press the button on its card.',
  sv: 'Jag håller ordning på dina inlägg. Fråga mig till exempel:\n- ”Vad ska jag lägga upp i veckan?”\n- ”Planera nästa vecka”\n- ”Vad gillade folk?”\n- ”Kom ihåg att vi har stängt på måndagar”\nDet jag föreslår händer först när du trycker på knappen på kortet.',
}

/** Greetings, thanks, a yes where a press is needed, and the question what the agent can do. */
export const hello: Ability = {
  says: {
    en: ['hi', 'hello', 'hey', 'help', 'what can you', 'who are you', 'thanks', 'thank', 'yes', 'ok', 'okay'],
    sv: ['hej', 'hjälp', 'vad kan du', 'vem är du', 'tack', 'ja', 'ok', 'okej', 'hallå'],
  },
  answer: ({ lang }) => ({ text: TEXTS[lang] }),
}
