import type { FullPalette, PaletteRole } from '../../../../../shared/brand/kit.ts'
import { bestTextColor } from '../../../../../shared/colors.ts'

type Colors = Partial<Record<PaletteRole, string>>

/** A new accent colour also changes the colour of the text on it, unless that is a custom one. */
export function changePaletteColor(
  { accent, onAccent }: FullPalette,
  role: PaletteRole,
  color: string,
): Colors {
  const isCustom = onAccent.toLowerCase() !== bestTextColor(accent)
  return { [role]: color, ...(role === 'accent' && !isCustom && { onAccent: bestTextColor(color) }) }
}
