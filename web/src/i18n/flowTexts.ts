/*
 * Importing this module passes the English and Swedish flow texts to addTexts.
 */
import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/flows.ts'
import * as sv from './sv/bundles/flows.ts'

addTexts({ en, sv })
