/*
 * Importing this module registers the assistant's English and Swedish texts.
 */
import { addTexts } from './addTexts.ts'
import * as en from './en/assistant.ts'
import * as sv from './sv/assistant.ts'

addTexts({ en, sv })
