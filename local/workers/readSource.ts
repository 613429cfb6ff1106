import { readFileSync } from 'node:fs'
import type { FileSource } from '../files/contentStore.ts'

/** Reads the whole file, because an SVG that is opened by its path could include other files of its folder. */
export const readSource = (source: FileSource): Buffer =>
  typeof source === 'string' ? readFileSync(source) : source
