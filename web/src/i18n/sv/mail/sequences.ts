/*
 * Holds the Swedish entries for mail sequences, of which there are none.
 */
import type { sequences as sequencesEn } from '../../en/mail/sequences.ts'

/**
 * An empty object satisfies this type only while the English map has no keys; the first key added
 * there makes this line fail to compile until it is translated.
 */
export const sequences: Record<keyof typeof sequencesEn, string> = {}
