/*
 * Portuguese line for storage use; {size} must stay untranslated.
 */
import type { storage as storageEn } from '../../en/media/storage.ts'
import type { PackTexts } from '../../packTexts.ts'

export const storage: PackTexts<typeof storageEn> = {
  'storage.used': 'Seus arquivos ocupam {size}.',
}
