import { readFileSync } from 'node:fs'
import type { FileSource } from '../files/contentStore.ts'

/** Reads the whole file. If the image library got the path instead, an SVG could include other files of its folder. */
export const readSource = (source: FileSource): Buffer =>
  typeof source === 'string' ? readFileSync(source) : source
