import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { fontFile, libraryWeight } from '../../shared/media/canvas/fonts.ts'

const require = createRequire(import.meta.url)

/** Where one of the fonts lies that come as packages, by the path that `fontFile` gives. */
export const packagedFont = (file: string): string => require.resolve(file)

export const readPackagedFont = (file: string): Buffer => readFileSync(packagedFont(file))

/** The file of a family of the library. A family that has one weight answers with that. */
export function libraryFontFile(family: string, weight: number): string {
  const file = fontFile(family, libraryWeight(weight))
  try {
    require.resolve(file)
    return file
  } catch {
    return fontFile(family, 400)
  }
}
