/*
 * Registers the English and Swedish channel texts as an import side effect.
 */
import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/channels.ts'
import * as sv from './sv/bundles/channels.ts'

addTexts({ en, sv })
