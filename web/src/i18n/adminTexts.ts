/*
 * Registers the admin texts, and by its first import the mail texts too. Four more languages
 * supply only their moderation texts here.
 */
import './mailTexts.ts'
import { addTexts } from './addTexts.ts'
import * as de from './de/pages/moderation.ts'
import * as en from './en/bundles/admin.ts'
import * as es from './es/pages/moderation.ts'
import * as fr from './fr/pages/moderation.ts'
import * as pt from './pt/pages/moderation.ts'
import * as sv from './sv/bundles/admin.ts'

addTexts({ en, sv, de, fr, es, pt })
