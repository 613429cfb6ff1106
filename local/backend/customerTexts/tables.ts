import type { IncomingMessage } from 'node:http'
import { oneOf } from '../../../shared/stored.ts'
import { SPOKEN, type Spoken } from '../../language.ts'
import type { CustomerTexts } from './customerTexts.ts'
import { de } from './de.ts'
import { en } from './en.ts'
import { es } from './es.ts'
import { fr } from './fr.ts'
import { pt } from './pt.ts'
import { sv } from './sv.ts'

export const CUSTOMER_TEXTS: Record<Spoken, CustomerTexts> = { en, sv, de, fr, es, pt }

/** For somebody of whom nothing is known: the language that their browser asks for, and English. */
export function readersLanguages({ headers }: IncomingMessage): Spoken[] {
  const asked = (headers['accept-language'] ?? '').toLowerCase().split(',')
  const known = asked.map((one) => oneOf(/^\s*([a-z]+)/.exec(one)?.[1], SPOKEN))
  return [...new Set<Spoken>([known.find(Boolean) ?? 'en', 'en'])]
}
