/*
 * Registers the contact import texts in six languages as a side effect of being imported; it
 * exports nothing.
 */
import { addTexts } from './addTexts.ts'
import * as de from './de/inbox/contactImport.ts'
import * as en from './en/inbox/contactImport.ts'
import * as es from './es/inbox/contactImport.ts'
import * as fr from './fr/inbox/contactImport.ts'
import * as pt from './pt/inbox/contactImport.ts'
import * as sv from './sv/inbox/contactImport.ts'

// The property names are the language codes, so the import aliases cannot be renamed freely.
addTexts({ en, sv, de, fr, es, pt })
