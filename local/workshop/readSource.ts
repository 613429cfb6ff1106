import { readFileSync } from 'node:fs'
import type { FileSource } from '../files/bytes.ts'

/** The file's bytes. A drawing that knew its place on the disk could show its neighbours. */
export const readSource = (source: FileSource): Buffer =>
  typeof source === 'string' ? readFileSync(source) : source
