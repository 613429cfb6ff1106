/*
 * Registers the manager texts in English and Swedish when it is imported.
 */
import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/manager.ts'
import * as sv from './sv/bundles/manager.ts'

addTexts({ en, sv })
