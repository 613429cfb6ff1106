/*
 * Registers the analytics texts. German, French, Spanish and Portuguese add just the channel
 * statistics, which their packs leave out.
 */
import { addTexts } from './addTexts.ts'
import * as de from './de/channels/stats.ts'
import * as en from './en/bundles/analytics.ts'
import * as es from './es/channels/stats.ts'
import * as fr from './fr/channels/stats.ts'
import * as pt from './pt/channels/stats.ts'
import * as sv from './sv/bundles/analytics.ts'

addTexts({ en, sv, de, fr, es, pt })
