/*
 * Lets a block's colour be picked from the brand's palette, chosen freely or removed. Palette
 * colours are put in lower case and then in a set, so that `#FFF000` and `#fff000` give one
 * swatch, and the strict comparison with `value` finds the chosen one.
 */
import { type BrandKit, brandPaletteColors } from '../../../../../../shared/brand/kit.ts'
import { ColorField } from '../../../../components/forms/ColorField.tsx'
import { GroupField } from '../../../../components/forms/GroupField.tsx'
import { Swatch } from '../../../../components/forms/Swatch.tsx'
import { useT } from '../../../../i18n/useT.ts'

interface BlockColorFieldProps {
  kit: BrandKit | null
  value: string | undefined
  /**
   * Null removes the colour.
   */
  onChange: (color: string | null) => void
}

export function BlockColorField({ kit, value, onChange }: BlockColorFieldProps) {
  const { t } = useT()
  // Lower case, like the colours that an e-mail stores.
  const colors = new Set(brandPaletteColors(kit).map((color) => color.toLowerCase()))
  // The button shows no text, so this serves as both its tooltip and its accessible name. Without
  // a value it is pressed, although the colour field then shows white.
  const none = t('mail.inspector.pad.none')
  return (
    <GroupField className="bm-inspector-row" label={t('mail.inspector.color')}>
      <div className="bm-row">
        <button
          type="button"
          className="bm-swatch bm-swatch-none"
          aria-pressed={!value}
          title={none}
          aria-label={none}
          onClick={() => onChange(null)}
        />
        {[...colors].map((color) => (
          <Swatch key={color} color={color} isChosen={color === value} onPick={onChange} />
        ))}
        <ColorField label={t('mail.inspector.customColor')} value={value ?? '#ffffff'} onChange={onChange} />
      </div>
    </GroupField>
  )
}
