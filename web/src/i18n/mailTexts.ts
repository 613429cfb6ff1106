/*
 * Registers the mail texts in six languages when it is imported.
 */
import { addTexts } from './addTexts.ts'
import * as de from './de/bundles/mail.ts'
import * as en from './en/bundles/mail.ts'
import * as es from './es/bundles/mail.ts'
import * as fr from './fr/bundles/mail.ts'
import * as pt from './pt/bundles/mail.ts'
import * as sv from './sv/bundles/mail.ts'

addTexts({ en, sv, de, fr, es, pt })
