import type { Spoken } from '../../../shared/languages.ts'
import type { CustomerTexts } from './customerTexts.ts'
import { de } from './de.ts'
import { en } from './en.ts'
import { es } from './es.ts'
import { fr } from './fr.ts'
import { pt } from './pt.ts'
import { sv } from './sv.ts'

export const CUSTOMER_TEXTS: Record<Spoken, CustomerTexts> = { en, sv, de, fr, es, pt }
