/*
 * Swedish text for the space that files take.
 */
import type { storage as storageEn } from '../en/storage.ts'

/**
 * The sentence names no unit, so `{size}` has to bring its own.
 */
export const storage: Record<keyof typeof storageEn, string> = {
  'storage.used': 'Dina filer tar {size}.',
}
