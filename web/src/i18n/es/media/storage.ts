/*
 * Holds the one Spanish sentence saying how much space the user's files take up.
 */
import type { storage as storageEn } from '../../en/media/storage.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * {size} must arrive with its unit, as in "12 MB", since the sentence adds none.
 */
export const storage: LanguagePackTexts<typeof storageEn> = {
  'storage.used': 'Tus archivos ocupan {size}.',
}
