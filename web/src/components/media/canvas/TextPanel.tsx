/*
 * Edits a text layer: its wording, font, size, colors, spacing and background. It keeps no state,
 * so each control shows the value in `layer` and reports just the fields it changes. Typing,
 * sliders, number fields and colors report 'merged' steps, while one-time choices such as font,
 * weight or alignment are 'separate'. The loaded glyph font is used here only to tell the user
 * which characters it can't draw.
 */
import type { BrandStyle } from '../../../../../shared/brand/kit.ts'
import {
  FONT_WEIGHTS,
  glyphFontKey,
  isLibraryFont,
  isSystemFont,
  libraryWeight,
} from '../../../../../shared/media/canvas/fonts.ts'
import type { GlyphFont } from '../../../../../shared/media/canvas/glyphFont.ts'
import { MAX_LAYER_TEXT, TEXT_ALIGNS, type TextLayer } from '../../../../../shared/media/canvas/layers.ts'
import { useT } from '../../../i18n/useT.ts'
import { Check } from '../../forms/Check.tsx'
import { Field } from '../../forms/Field.tsx'
import { NumberInput } from '../../forms/NumberInput.tsx'
import { PercentSlider } from '../../forms/PercentSlider.tsx'
import { ColorSwatches } from './ColorSwatches.tsx'
import { FontSelect } from './FontSelect.tsx'
import type { UndoStep } from './useCanvasDesign.ts'
import type { DesignFiles } from './useDesignFiles.ts'

interface TextPanelProps {
  layer: TextLayer
  brand: BrandStyle
  files: DesignFiles
  onChange: (fields: Partial<TextLayer>, step: UndoStep) => void
}

/**
 * Limits for the number field and for the − and + buttons. The buttons clamp their result: from
 * 10, − gives 8 instead of 6, and from 598, + gives 600 instead of 602.
 */
const MIN_SIZE = 8
const MAX_SIZE = 600
const SIZE_STEP = 4

/**
 * Only these weights have a translated name; the others appear in the list as plain numbers.
 */
const WEIGHT_NAMES = { 400: 'canvas.regular', 700: 'canvas.bold' } as const

/**
 * Lists each character once that the font has no glyph for. Spaces, combining marks and control or
 * format characters are skipped, as they would show up as nothing readable in the hint. The `u`
 * flag keeps characters outside the basic plane in one piece. For 'Hi ★★' and a font without the
 * star, the matches are H, i, ★, ★, the set drops the second star and the result is '★'. A text
 * without matches gives null, from which `Set` makes an empty set, so the result is empty.
 */
function findMissingCharacters({ text }: TextLayer, font: GlyphFont): string {
  const characters = new Set(text.match(/\p{Extended_Pictographic}|[^\s\p{M}\p{C}]/gu))
  return [...characters].filter((character) => !font.removeMissingGlyphs(character)).join(' ')
}

export function TextPanel({ layer, brand, files, onChange }: TextPanelProps) {
  const { t } = useT()
  const { size, weight } = layer
  // Library fonts are offered in 400 and 700 only. The stored weight may be another one, so
  // `libraryWeight` maps it for display; otherwise the select could have a value without an
  // option. The layer itself keeps its weight until the user picks one.
  const hasLibraryWeights = isLibraryFont(layer.font)
  // Undefined if there is no entry for this layer's font. The check is then skipped and no hint
  // appears, just as when nothing is missing.
  const font = files.fonts[glyphFontKey(layer)]
  const missing = font && findMissingCharacters(layer, font)
  // Italic can be set for system fonts only. For others the box is shown unchecked, but
  // `layer.italic` isn't changed, so the setting is back once a system font is chosen again. A
  // `bg` of null means that the text has no background, which also hides the radius and padding
  // fields. Turning the background on starts with the accent color, since the previous color was
  // overwritten by null; radius and padding are kept. Select elements return strings, hence the
  // conversion of the weight to a number.
  return (
    <>
      <Field
        label={t('canvas.text')}
        hint={missing ? t('canvas.leftOut', { characters: missing }) : undefined}
      >
        <textarea
          rows={3}
          maxLength={MAX_LAYER_TEXT}
          value={layer.text}
          onChange={({ target }) => onChange({ text: target.value }, 'merged')}
        />
      </Field>
      <FontSelect
        layer={layer}
        uploadedFonts={files.uploadedFonts}
        onChange={(one) => onChange({ font: one }, 'separate')}
      />
      <div className="bm-canvas-pair">
        <Field label={t('canvas.weight')}>
          <select
            value={hasLibraryWeights ? libraryWeight(weight) : weight}
            onChange={({ target }) => onChange({ weight: Number(target.value) }, 'separate')}
          >
            {(hasLibraryWeights ? ([400, 700] as const) : FONT_WEIGHTS).map((one) => (
              <option key={one} value={one}>
                {one in WEIGHT_NAMES ? t(WEIGHT_NAMES[one as keyof typeof WEIGHT_NAMES]) : one}
              </option>
            ))}
          </select>
        </Field>
        <Field label={t('canvas.align')}>
          <select
            value={layer.align}
            onChange={({ target }) => onChange({ align: target.value as TextLayer['align'] }, 'separate')}
          >
            {TEXT_ALIGNS.map((align) => (
              <option key={align} value={align}>
                {t(`canvas.${align}`)}
              </option>
            ))}
          </select>
        </Field>
      </div>
      <div className="bm-canvas-beside">
        <Field label={t('canvas.size')}>
          <NumberInput
            min={MIN_SIZE}
            max={MAX_SIZE}
            minAccepted={1}
            value={size}
            onChange={(value) => onChange({ size: value }, 'merged')}
          />
        </Field>
        <button
          type="button"
          className="bm-btn bm-btn-secondary bm-btn-icon"
          aria-label={`${t('canvas.size')} −${SIZE_STEP}`}
          onClick={() => onChange({ size: Math.max(MIN_SIZE, size - SIZE_STEP) }, 'merged')}
        >
          −
        </button>
        <button
          type="button"
          className="bm-btn bm-btn-secondary bm-btn-icon"
          aria-label={`${t('canvas.size')} +${SIZE_STEP}`}
          onClick={() => onChange({ size: Math.min(MAX_SIZE, size + SIZE_STEP) }, 'merged')}
        >
          +
        </button>
      </div>
      <ColorSwatches
        label={t('canvas.color')}
        kit={brand}
        value={layer.color}
        onPick={(color) => onChange({ color }, 'merged')}
      />
      <div className="bm-canvas-pair">
        <Check checked={layer.upper} onChange={(upper) => onChange({ upper }, 'separate')}>
          {t('canvas.uppercase')}
        </Check>
        <Check
          checked={layer.italic && isSystemFont(layer.font)}
          disabled={!isSystemFont(layer.font)}
          onChange={(italic) => onChange({ italic }, 'separate')}
        >
          {t('canvas.italic')}
        </Check>
      </div>
      <div className="bm-canvas-pair">
        <Field label={t('canvas.lineHeight')}>
          <NumberInput
            min={0.7}
            max={3}
            step={0.05}
            minAccepted={0.1}
            value={layer.lineHeight}
            onChange={(lineHeight) => onChange({ lineHeight }, 'merged')}
          />
        </Field>
        <Field label={t('canvas.letterSpacing')}>
          <NumberInput
            value={layer.letterSpacing}
            onChange={(letterSpacing) => onChange({ letterSpacing }, 'merged')}
          />
        </Field>
      </div>
      <PercentSlider
        label={t('canvas.opacity')}
        min={10}
        value={layer.opacity ?? 1}
        onChange={(opacity) => onChange({ opacity }, 'merged')}
      />
      <Check
        checked={layer.bg !== null}
        onChange={(isOn) => onChange({ bg: isOn ? brand.accent : null }, 'separate')}
      >
        {t('canvas.pill')}
      </Check>
      {layer.bg !== null && (
        <>
          <ColorSwatches
            label={t('canvas.pill')}
            kit={brand}
            value={layer.bg}
            onPick={(bg) => onChange({ bg }, 'merged')}
          />
          <div className="bm-canvas-pair">
            <Field label={t('canvas.radius')}>
              <NumberInput
                min={0}
                minAccepted={0}
                value={layer.bgRadius}
                onChange={(bgRadius) => onChange({ bgRadius }, 'merged')}
              />
            </Field>
            <Field label={t('canvas.padding')}>
              <NumberInput
                min={0}
                minAccepted={0}
                value={layer.pad}
                onChange={(pad) => onChange({ pad }, 'merged')}
              />
            </Field>
          </div>
        </>
      )}
    </>
  )
}
