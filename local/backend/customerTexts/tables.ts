/*
 * Maps each locale to its table of customer texts; the `Record` type turns a missing locale into a
 * type error.
 */
import type { Locale } from '../../../shared/locales.ts'
import type { CustomerTexts } from './customerTexts.ts'
import { de } from './de.ts'
import { en } from './en.ts'
import { es } from './es.ts'
import { fr } from './fr.ts'
import { pt } from './pt.ts'
import { sv } from './sv.ts'

export const CUSTOMER_TEXTS: Record<Locale, CustomerTexts> = { en, sv, de, fr, es, pt }
