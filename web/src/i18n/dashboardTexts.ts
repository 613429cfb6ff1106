/*
 * Registers the dashboard texts in English and Swedish on first import.
 */
import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/dashboard.ts'
import * as sv from './sv/bundles/dashboard.ts'

addTexts({ en, sv })
