/*
 * Makes the canvas texts available in English and Swedish once imported.
 */
import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/canvas.ts'
import * as sv from './sv/bundles/canvas.ts'

addTexts({ en, sv })
