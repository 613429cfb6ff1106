/*
 * Builds the French dictionary from whatever the French index exports.
 */
import * as texts from '../fr/index.ts'
import { corePack } from '../LanguagePackTexts.ts'

/**
 * A core key that no exported namespace holds is a type error here.
 */
export default corePack(texts)
