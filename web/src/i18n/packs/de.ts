/*
 * Builds the German dictionary from whatever the German index exports.
 */
import * as texts from '../de/index.ts'
import { corePack } from '../LanguagePackTexts.ts'

/**
 * A core key that no exported namespace holds is a type error here.
 */
export default corePack(texts)
