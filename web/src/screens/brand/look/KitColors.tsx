/*
 * Edits the colours of a brand kit and, for a kit with a palette, the shape of its buttons.
 * Nothing is stored here: the fields show the normalized palette, and every edit goes to the
 * parent as a partial change of the form fields. `ExtraColors` works on a plain list, which
 * `KitColors` turns into the text that the form keeps.
 */
import { Plus, X } from 'lucide-react'
import {
  type BrandKit,
  BUTTON_RADII,
  type ButtonRadius,
  MAX_EXTRA_COLORS,
  normalizePalette,
  PALETTE_ROLES,
} from '../../../../../shared/brand/kit.ts'
import { ColorField } from '../../../components/forms/ColorField.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { IconAction } from '../../../components/ui/IconAction.tsx'
import { useT } from '../../../i18n/useT.ts'
import { changePaletteColor } from './changePaletteColor.ts'
import type { KitFields } from './kitFields.ts'

interface KitColorsProps {
  kit: BrandKit
  canEdit: boolean
  /**
   * Gets just the fields that change, for the parent to merge into its own.
   */
  onChange: (changes: Partial<KitFields>) => void
}

export function KitColors({ kit, canEdit, onChange }: KitColorsProps) {
  const { t } = useT()
  // Fills what the kit leaves out, so there is a colour for each role even when `kit.palette` is
  // missing.
  const palette = normalizePalette(kit)
  // A kit with a palette offers a field for every role. One without offers the three basic
  // colours, and no choice of button shape either. `as const` keeps the roles as literal types, so
  // that they can index `palette`.
  const colors = kit.palette
    ? PALETTE_ROLES.map((role) => ({ role, label: t(`brand.palette.${role}`) }))
    : ([
        { role: 'background', label: t('brand.kit.bg') },
        { role: 'accent', label: t('brand.kit.accent') },
        { role: 'text', label: t('brand.kit.text') },
      ] as const)

  // The form holds the extras as one text, separated by spaces: `['#444444', '#f4b860']` becomes
  // `#444444 #f4b860`. Colours beyond the maximum are cut off at the end.
  const changeExtras = (extras: string[]) => onChange({ extras: extras.slice(0, MAX_EXTRA_COLORS).join(' ') })

  return (
    <>
      <fieldset className="bm-group">
        <legend className="bm-label">{t('brand.palette.title')}</legend>
        <div className="bm-colors">
          {colors.map(({ role, label }) => (
            <ColorField
              key={role}
              label={label}
              value={palette[role]}
              onChange={(color) => onChange(changePaletteColor(palette, role, color))}
            />
          ))}
        </div>
      </fieldset>
      {kit.palette && (
        <Field label={t('brand.scan.buttons')}>
          <select
            value={kit.radius}
            onChange={({ target }) => onChange({ radius: target.value as ButtonRadius })}
          >
            {BUTTON_RADII.map((radius) => (
              <option key={radius} value={radius}>
                {t(`brand.radius.${radius}`)}
              </option>
            ))}
          </select>
        </Field>
      )}
      {(canEdit || palette.extras.length > 0) && (
        <ExtraColors
          extras={palette.extras}
          newColor={palette.accent}
          canEdit={canEdit}
          onChange={changeExtras}
        />
      )}
    </>
  )
}

interface ExtraColorsProps {
  extras: string[]
  /**
   * The colour that an added extra starts with. The parent passes the accent colour.
   */
  newColor: string
  canEdit: boolean
  /**
   * Gets the whole new list, not just the colour that changed.
   */
  onChange: (extras: string[]) => void
}

/**
 * Each edit builds a new array with `with`, `toSpliced` or a spread, so the `extras` prop is never
 * mutated. The button for adding disappears at the maximum. The parent leaves this group out for a
 * reader when there are no extras.
 */
function ExtraColors({ extras, newColor, canEdit, onChange }: ExtraColorsProps) {
  const { t } = useT()
  return (
    <fieldset className="bm-group">
      <legend className="bm-label">{t('brand.palette.extras')}</legend>
      <div className="bm-row">
        {extras.map((extra, index) => {
          // Counts from 1, and gives each field and its remove button a name of their own, as the
          // visible label is hidden.
          const label = `${t('brand.palette.extras')} ${index + 1}`
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: an extra colour is identified by its position.
            <div key={index} className="bm-extra-color">
              <ColorField
                hidesLabel
                label={label}
                value={extra}
                onChange={(color) => onChange(extras.with(index, color))}
              />
              {canEdit && (
                <IconAction
                  icon={<X size={16} aria-hidden />}
                  label={t('brand.palette.removeColour')}
                  itemName={label}
                  onClick={() => onChange(extras.toSpliced(index, 1))}
                />
              )}
            </div>
          )
        })}
        {canEdit && extras.length < MAX_EXTRA_COLORS && (
          <button
            type="button"
            className="bm-btn bm-btn-secondary bm-btn-small"
            onClick={() => onChange([...extras, newColor])}
          >
            <Plus size={16} aria-hidden />
            {t('brand.palette.addColour')}
          </button>
        )}
      </div>
      <p className="bm-hint">{t('brand.palette.extrasHint')}</p>
    </fieldset>
  )
}
