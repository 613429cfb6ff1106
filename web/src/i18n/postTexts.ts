/*
 * Hands the post texts to addTexts on load, in English and Swedish only.
 */
import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/posts.ts'
import * as sv from './sv/bundles/posts.ts'

addTexts({ en, sv })
