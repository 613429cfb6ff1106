/*
 * Offers the brand's colors plus black and white as swatches, followed by a field for a free
 * color. Both report through the same `onPick`.
 */
import { type BrandKit, brandPaletteColors } from '../../../../../shared/brand/kit.ts'
import { parseColor } from '../../../../../shared/colors.ts'
import { useT } from '../../../i18n/useT.ts'
import { ColorField } from '../../forms/ColorField.tsx'
import { Swatch } from '../../forms/Swatch.tsx'

interface ColorSwatchesProps {
  label: string
  kit: BrandKit
  value: string | null | undefined
  onPick: (color: string) => void
}

export function ColorSwatches({ label, kit, value, onPick }: ColorSwatchesProps) {
  const { t } = useT()
  // The Set drops exact repeats, which would also clash as React keys, and keeps the brand's
  // colors in front. A swatch is marked only if `value` is the same string; a value that can't be
  // parsed shows as black in the color field.
  const colors = [...new Set([...brandPaletteColors(kit), '#000000', '#ffffff'])]
  return (
    <fieldset className="bm-group bm-canvas-colors">
      <legend className="bm-label">{label}</legend>
      <div className="bm-row">
        {colors.map((color) => (
          <Swatch key={color} color={color} isChosen={color === value} onPick={onPick} />
        ))}
        <ColorField
          hidesLabel
          label={t('canvas.color')}
          value={parseColor(value) ?? '#000000'}
          onChange={onPick}
        />
      </div>
    </fieldset>
  )
}
