import type { MainLanguage } from '../../../../shared/locales.ts'
import { EVERY } from './parseTime.ts'
import { removeTopic } from './parseTopic.ts'

const REMINDER_REQUEST =
  /^(?:(?:please|can you|hi|hey|ruvo|hej|kan du|snälla)[\s,]+)*(?:remind me|påminn(?:a)? (?:mig|oss))(?!\p{L})/iu

const RECURRENCE = new RegExp(`[\\s,]*(?<!\\p{L})${EVERY}(?!\\p{L})[\\s,]*`, 'iu')

/**
 * Whether a message asks for a routine, such as "Remind me every Monday to plan the week". Also true for "Remind me to
 * call Anna", because the agent has no other reminders. False for "Write that we have live music every Friday".
 */
export const isRecurringRequest = (text: string): boolean =>
  REMINDER_REQUEST.test(text) || RECURRENCE.test(removeTopic(text))

/**
 * Removes "every Friday" from a routine's prompt, because the routine has its own schedule. Keeps it in "Write that we
 * have live music every Friday".
 */
export const removeRecurrence = (text: string): string =>
  RECURRENCE.test(removeTopic(text)) ? text.replace(RECURRENCE, ' ').trim() : text

export const ROUTINE_HINT: Record<MainLanguage, string> = {
  en: 'What I should do again and again is a routine: open "Routines" above, press "Add a routine", and write there what you would say to me here. I have changed nothing.',
  sv: 'Det jag ska göra om och om igen är en rutin: öppna ”Rutiner” här ovanför, tryck på ”Lägg till en rutin” och skriv där det du skulle säga till mig här. Jag har inte ändrat något.',
}
