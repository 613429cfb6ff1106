/*
 * Tells users how much space their files take up.
 */
import type { storage as storageEn } from '../../en/media/storage.ts'

/**
 * {size} has to arrive with its unit, since the sentence adds none: "12 MB" gives "Dina filer tar
 * 12 MB."
 */
export const storage: Record<keyof typeof storageEn, string> = {
  'storage.used': 'Dina filer tar {size}.',
}
