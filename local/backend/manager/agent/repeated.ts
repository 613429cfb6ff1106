import type { Language } from '../../../language.ts'
import { requestIn } from './matter.ts'

const REMIND =
  /^(?:(?:please|can you|hi|hey|ruvo|hej|kan du|snälla)[\s,]+)*(?:remind me|påminn(?:a)? (?:mig|oss))(?!\p{L})/iu

const EVERY =
  /(?<!\p{L})(?:every|each|varje) (?:(?:single|other|ny|annan) )?(?:day|morning|evening|week|month|(?:mon|tues|wednes|thurs|fri|satur|sun)day|dag|morgon|kväll|vecka|månad|(?:mån|tis|ons|tors|fre|lör|sön)dag)(?!\p{L})/iu

/** Whether somebody wants a thing done again and again. What a post is to say of every Friday is none. */
export const isRepeated = (text: string): boolean => REMIND.test(text) || EVERY.test(requestIn(text))

export const ROUTINES: Record<Language, string> = {
  en: 'What I should do again and again is a routine: open "Routines" above, press "Add a routine", and write there what you would say to me here. I have changed nothing.',
  sv: 'Det jag ska göra om och om igen är en rutin: öppna ”Rutiner” här ovanför, tryck på ”Lägg till en rutin” och skriv där det du skulle säga till mig här. Jag har inte ändrat något.',
}
