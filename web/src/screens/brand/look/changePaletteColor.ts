import type { FullPalette, PaletteRole } from '../../../../../shared/brand/kit.ts'
import { bestTextColor } from '../../../../../shared/colors.ts'

type Colors = Partial<Record<PaletteRole, string>>

/** With a new accent, the colour of the text on it changes too, unless that was chosen by hand. */
export function changePaletteColor(
  { accent, onAccent }: FullPalette,
  role: PaletteRole,
  color: string,
): Colors {
  const isCustom = onAccent.toLowerCase() !== bestTextColor(accent)
  return { [role]: color, ...(role === 'accent' && !isCustom && { onAccent: bestTextColor(color) }) }
}
