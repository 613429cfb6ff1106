import type { FullPalette, PaletteRole } from '../../../../../shared/brand/kit.ts'
import { bestTextColor } from '../../../../../shared/colors.ts'

type Colors = Partial<Record<PaletteRole, string>>

/** A new colour, with what follows: the text on the accent stays readable, unless somebody chose another. */
export function recolor({ accent, onAccent }: FullPalette, role: PaletteRole, color: string): Colors {
  const isChosen = onAccent.toLowerCase() !== bestTextColor(accent)
  return { [role]: color, ...(role === 'accent' && !isChosen && { onAccent: bestTextColor(color) }) }
}
