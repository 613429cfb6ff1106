/*
 * Registers the inbox texts in English and Swedish when it is imported.
 */
import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/inbox.ts'
import * as sv from './sv/bundles/inbox.ts'

addTexts({ en, sv })
