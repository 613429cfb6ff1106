/*
 * Supplies the Swedish notice for a page that hasn't been built yet.
 */
import type { notBuilt as notBuiltEn } from '../en/notBuilt.ts'

/**
 * The sentence has no placeholder, so the same text suits whichever page shows it.
 */
export const notBuilt: Record<keyof typeof notBuiltEn, string> = {
  'notBuilt.text': 'Den här sidan är inte byggd än.',
}
