/*
 * Registers the academy texts in English and Swedish when first imported.
 */
import { addTexts } from './addTexts.ts'
import * as en from './en/account/academy.ts'
import * as sv from './sv/account/academy.ts'

addTexts({ en, sv })
