/*
 * Edits a rectangle's fill, outline, opacity and corner radius. It keeps no state: each control
 * reads from `layer` and reports only the fields it changes. Outline-only isn't a flag of its own
 * but the fill 'none', so picking a fill color also ends that mode.
 */
import type { BrandStyle } from '../../../../../shared/brand/kit.ts'
import { parseColor } from '../../../../../shared/colors.ts'
import type { RectLayer } from '../../../../../shared/media/canvas/layers.ts'
import { useT } from '../../../i18n/useT.ts'
import { Check } from '../../forms/Check.tsx'
import { ColorField } from '../../forms/ColorField.tsx'
import { Field } from '../../forms/Field.tsx'
import { NumberInput } from '../../forms/NumberInput.tsx'
import { PercentSlider } from '../../forms/PercentSlider.tsx'
import { ColorSwatches } from './ColorSwatches.tsx'
import type { UndoStep } from './useCanvasDesign.ts'

interface ShapePanelProps {
  layer: RectLayer
  brand: BrandStyle
  onChange: (fields: Partial<RectLayer>, step: UndoStep) => void
}

export function ShapePanel({ layer, brand, onChange }: ShapePanelProps) {
  const { t } = useT()
  // Without a stored width, a shape with a stroke shows 2 and one without shows 0. The default
  // reads `stroke`, so `stroke` must come first in this destructuring.
  const { fill, stroke, strokeWidth = stroke ? 2 : 0 } = layer
  const isOutline = fill === 'none'
  // Turning the fill off, or setting a width, also sets a stroke color if there is none, as the
  // shape would otherwise have no visible outline. Turning the fill on again uses the accent
  // color, because the earlier fill isn't kept. The white in the stroke's color field is only
  // shown when the stroke can't be parsed; it isn't written to the layer.
  return (
    <>
      <ColorSwatches
        label={t('canvas.fill')}
        kit={brand}
        value={fill}
        onPick={(color) => onChange({ fill: color }, 'merged')}
      />
      <Check
        checked={isOutline}
        onChange={(isOn) =>
          onChange(
            isOn ? { fill: 'none', stroke: stroke || brand.accent } : { fill: brand.accent },
            'separate',
          )
        }
      >
        {t('canvas.outlineOnly')}
      </Check>
      <PercentSlider
        label={t('canvas.opacity')}
        value={layer.opacity}
        onChange={(opacity) => onChange({ opacity }, 'merged')}
      />
      <div className="bm-canvas-pair">
        <Field label={t('canvas.radius')}>
          <NumberInput
            min={0}
            minAccepted={0}
            value={layer.radius}
            onChange={(radius) => onChange({ radius }, 'merged')}
          />
        </Field>
        <div className="bm-canvas-beside">
          <Field label={t('canvas.stroke')}>
            <NumberInput
              min={0}
              minAccepted={0}
              value={strokeWidth}
              onChange={(width) => onChange({ strokeWidth: width, stroke: stroke || brand.accent }, 'merged')}
            />
          </Field>
          <ColorField
            hidesLabel
            label={`${t('canvas.stroke')}: ${t('canvas.color')}`}
            value={parseColor(stroke) ?? '#ffffff'}
            onChange={(color) => onChange({ stroke: color }, 'merged')}
          />
        </div>
      </div>
    </>
  )
}
