/*
 * Adds the brand texts in English and Swedish on import.
 */
import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/brand.ts'
import * as sv from './sv/bundles/brand.ts'

addTexts({ en, sv })
