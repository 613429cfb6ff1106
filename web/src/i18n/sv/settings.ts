/*
 * Swedish labels for the name and language settings, with the save button and its confirmation.
 */
import type { settings as settingsEn } from '../en/settings.ts'

export const settings: Record<keyof typeof settingsEn, string> = {
  'settings.name': 'Namn',
  'settings.language': 'Språk',
  'settings.save': 'Spara',
  'settings.saved': 'Sparat',
}
