/*
 * Finds and reads font files from installed packages, and picks a file that exists for a family
 * and weight.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { fontFile, libraryWeight } from '../../shared/media/canvas/fonts.ts'

const require = createRequire(import.meta.url)

/** Finds a font in `node_modules`, such as "@expo-google-fonts/lora/…/Lora_400Regular.ttf". */
export const packagedFontPath = (file: string): string => require.resolve(file)

export const readPackagedFont = (file: string): Buffer => readFileSync(packagedFontPath(file))

export function libraryFontFile(family: string, weight: number): string {
  const file = fontFile(family, libraryWeight(weight))
  try {
    // Throws if the package lacks this weight. Weight 400 is then returned without such a test.
    require.resolve(file)
    return file
  } catch {
    return fontFile(family, 400)
  }
}
