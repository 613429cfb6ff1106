/*
 * Hands the page texts of six languages to addTexts as soon as the module loads.
 */
import { addTexts } from './addTexts.ts'
import * as de from './de/bundles/pages.ts'
import * as en from './en/bundles/pages.ts'
import * as es from './es/bundles/pages.ts'
import * as fr from './fr/bundles/pages.ts'
import * as pt from './pt/bundles/pages.ts'
import * as sv from './sv/bundles/pages.ts'

// There is no export, so the module has to be imported for this effect.
addTexts({ en, sv, de, fr, es, pt })
