/*
 * Swedish texts for a suspended workspace: what stops, and what can still be done.
 */
import type { suspended as suspendedEn } from '../../en/workspaces/suspended.ts'

/**
 * `suspended.blocked` is about scheduling posts and turning on automatic replies;
 * `suspended.publishBlocked` is about publishing right now.
 */
export const suspended: Record<keyof typeof suspendedEn, string> = {
  'suspended.banner':
    'Arbetsytan är avstängd. Ingenting publiceras eller skickas härifrån: inga inlägg, meddelanden, autosvar eller mejl, och API:et är stängt. Du kan fortfarande läsa allt, ändra utkast, exportera och ta bort.',
  'suspended.learnMore': 'Vad det betyder',
  'suspended.blocked':
    'Arbetsytan är avstängd, så det går inte att schemalägga inlägg eller slå på autosvar.',
  'suspended.publishBlocked': 'Arbetsytan är avstängd, så ingenting kan publiceras just nu.',
}
