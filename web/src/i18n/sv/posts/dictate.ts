/*
 * Swedish texts for dictating a post: starting, recording, writing it down, and the ways it can
 * fail.
 */
import type { dictate as dictateEn } from '../../en/posts/dictate.ts'

/**
 * The endings after `dictate.error.` contain hyphens, so these keys must stay quoted.
 * `dictate.recording` takes its limit from `{max}`, but `dictate.startTitle` spells out three
 * minutes; a new limit has to be written there by hand.
 */
export const dictate: Record<keyof typeof dictateEn, string> = {
  'dictate.cancel': 'Avbryt inspelningen',
  'dictate.error.empty': 'Inget tal hördes. Försök igen, lite närmare mikrofonen.',
  'dictate.error.mic-denied':
    'Brindlemark får inte använda mikrofonen. Tillåt det i webbläsarens eller telefonens inställningar och försök igen.',
  'dictate.error.mic-failed': 'Inspelningen misslyckades. Försök igen.',
  'dictate.error.mic-missing': 'Ingen mikrofon hittades.',
  'dictate.error.too-short': 'Inspelningen var för kort. Prata lite längre.',
  'dictate.error.unsupported':
    'Den här webbläsaren kan inte spela in ljud. Öppna Brindlemark i en vanlig webbläsare som Safari eller Chrome, inte inuti Instagram- eller Facebookappen, eller skriv i stället.',
  'dictate.recording': 'Spelar in {elapsed} av {max}',
  'dictate.sending': 'Skriver ner det',
  'dictate.start': 'Diktera',
  'dictate.startTitle':
    'Prata i stället för att skriva, i upp till tre minuter. Texten hamnar i fältet, där du kan ändra den.',
  'dictate.stop': 'Stoppa och skriv ner',
}
