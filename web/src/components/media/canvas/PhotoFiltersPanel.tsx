/*
 * Edits the color adjustment of a photo, either with a preset or with single controls. Both write
 * the same `PhotoAdjust` value, and no preset name is stored: a preset counts as chosen while its
 * values equal the current ones. Moving a slider therefore releases the preset button without
 * further code.
 */
import type { PhotoLayer } from '../../../../../shared/media/canvas/layers.ts'
import {
  adjustCssFilter,
  NEUTRAL_ADJUST,
  normalizeAdjust,
  PHOTO_FILTERS,
  type PhotoAdjust,
  type PhotoFilter,
  sameAdjust,
} from '../../../../../shared/media/canvas/photoAdjust.ts'
import { useT } from '../../../i18n/useT.ts'
import { Check } from '../../forms/Check.tsx'
import { PercentSlider } from '../../forms/PercentSlider.tsx'
import type { UndoStep } from './useCanvasDesign.ts'

interface PhotoFiltersPanelProps {
  layer: PhotoLayer
  photoUrl: string | null
  /**
   * Gets a complete adjustment, not just the changed field. Sliders report 'merged' because one
   * drag fires many changes; clicks on presets, the checkbox and reset are 'separate'.
   */
  onChange: (adjust: PhotoAdjust, step: UndoStep) => void
}

/**
 * `Object.entries` widens the keys to string, so the cast restores the names needed for the
 * translation keys. The presets are shared constants, which is why a click passes on a copy.
 */
const FILTERS = Object.entries(PHOTO_FILTERS) as [PhotoFilter, PhotoAdjust][]

/**
 * `as const` keeps each `field` a literal, so that it can index the adjustment and form a
 * translation key.
 */
const SLIDERS = [
  { field: 'brightness', min: 50, max: 150 },
  { field: 'contrast', min: 50, max: 150 },
  { field: 'saturation', min: 0, max: 200 },
] as const

export function PhotoFiltersPanel({ layer, photoUrl, onChange }: PhotoFiltersPanelProps) {
  const { t } = useT()
  // Every control reads and spreads this normalized value instead of `layer.adjust`, so a change
  // to one field carries the others along. The reset button appears only when it differs from
  // `NEUTRAL_ADJUST`.
  const adjust = normalizeAdjust(layer.adjust)
  return (
    <>
      <fieldset className="bm-group">
        <legend className="bm-label">{t('canvas.filters')}</legend>
        <div className="bm-canvas-filters">
          {FILTERS.map(([key, preset]) => (
            <button
              key={key}
              type="button"
              className="bm-canvas-choice"
              aria-pressed={sameAdjust(adjust, preset)}
              onClick={() => onChange({ ...preset }, 'separate')}
            >
              <span className="bm-canvas-thumb">
                {photoUrl && (
                  <img
                    className="bm-canvas-cover"
                    src={photoUrl}
                    alt=""
                    style={{ filter: adjustCssFilter({ adjust: preset }) }}
                  />
                )}
              </span>
              {t(`canvas.filter.${key}`)}
            </button>
          ))}
        </div>
      </fieldset>
      {SLIDERS.map(({ field, ...range }) => (
        <PercentSlider
          key={field}
          label={t(`canvas.${field}`)}
          value={adjust[field]}
          onChange={(value) => onChange({ ...adjust, [field]: value }, 'merged')}
          {...range}
        />
      ))}
      <Check checked={adjust.mono} onChange={(mono) => onChange({ ...adjust, mono }, 'separate')}>
        {t('canvas.mono')}
      </Check>
      {!sameAdjust(adjust, NEUTRAL_ADJUST) && (
        <button
          type="button"
          className="bm-btn bm-btn-secondary bm-btn-small"
          onClick={() => onChange({ ...NEUTRAL_ADJUST }, 'separate')}
        >
          {t('canvas.resetAdjust')}
        </button>
      )}
    </>
  )
}
