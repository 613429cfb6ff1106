/*
 * Builds the Spanish dictionary from whatever the Spanish index exports.
 */
import * as texts from '../es/index.ts'
import { corePack } from '../LanguagePackTexts.ts'

/**
 * A core key that no exported namespace holds is a type error here.
 */
export default corePack(texts)
