/*
 * Builds the Portuguese dictionary from whatever the Portuguese index exports.
 */
import { corePack } from '../LanguagePackTexts.ts'
import * as texts from '../pt/index.ts'

/**
 * A core key that no exported namespace holds is a type error here.
 */
export default corePack(texts)
