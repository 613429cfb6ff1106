/*
 * Lets a member set a page's look: a preset style, the brand kit's colours, single colours, fonts
 * and corners. The panel keeps no copy of the theme. It resolves the `theme` prop into concrete
 * colours for display and hands a complete theme back through `setTheme`, either built from a
 * style or brand kit, or merged from a few changed fields by `change`. Further colours sit in
 * `MoreColors`, which gets `change` and the open state held here, so that the warning about
 * unreadable buttons can appear in one place or the other.
 */
import { useState } from 'react'
import type { BrandKit } from '../../../../../../shared/brand/kit.ts'
import { contrastRatio } from '../../../../../../shared/colors.ts'
import {
  cornerRadii,
  deriveSurfaceAndMuted,
  type PageFont,
  type PageRadius,
  type PageStyle,
  type PageTheme,
  pageFonts,
  pageStyles,
  resolveTheme,
  themeForStyle,
  themeFromBrandKit,
} from '../../../../../../shared/pages/document/pageTheme.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { GroupField } from '../../../../components/forms/GroupField.tsx'
import { Segmented } from '../../../../components/forms/Segmented.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { HexColorField } from './HexColorField.tsx'
import { MoreColors } from './MoreColors.tsx'
import { StyleSwatch } from './StyleSwatch.tsx'
import './LookPanel.css'

/** The minimum contrast ratio for small text. */
const MIN_CONTRAST = 4.5

/**
 * `Object.keys` returns `string[]`, hence the casts. The key order of these three tables is also
 * the order in which the choices appear.
 */
const STYLES = Object.keys(pageStyles) as PageStyle[]
const FONTS = Object.keys(pageFonts) as PageFont[]
const RADII = Object.keys(cornerRadii) as PageRadius[]

interface LookPanelProps {
  theme: PageTheme
  setTheme: (theme: PageTheme) => void
  /**
   * Null, or a kit with neither an accent nor a palette, hides the button that applies the brand.
   */
  kit: BrandKit | null
  canEdit: boolean
}

export function LookPanel({ theme, setTheme, kit, canEdit }: LookPanelProps) {
  const { t } = useT()
  // `theme.onAccent` can be the word 'auto', which has no contrast to measure, so the fields and
  // checks below work with resolved colours.
  const { bg, text, accent, onAccent } = resolveTheme(theme)
  // Starts open if one of the colours inside has been set by hand, so that a custom value isn't
  // hidden. With no `box`, no `link` and `onAccent` at 'auto' it starts closed. React reads this
  // only on the first render: resetting a colour later doesn't close the section.
  const [isMoreOpen, setMoreOpen] = useState(Boolean(theme.box || theme.link) || theme.onAccent !== 'auto')
  // Merges into the theme of this render. Two calls in one event would both start from that same
  // theme, and the second would undo the first, so fields that belong together must go into one
  // call.
  const change = (fields: Partial<PageTheme>) => setTheme({ ...theme, ...fields })
  // The surface and muted colours are derived from background and text, so changing either base
  // colour recalculates both in the same update. Accent, box and link stay as they are.
  const changeBaseColors = (baseColors: { bg: string; text: string }) =>
    change({ ...baseColors, ...deriveSurfaceAndMuted(baseColors.bg, baseColors.text) })
  // Exactly 4.5 passes, 4.4 doesn't. The panel shows this warning itself only while the further
  // colours are folded away; once open, they show it beside the field that can cure it.
  const isButtonUnreadable = contrastRatio(accent, onAccent) < MIN_CONTRAST

  return (
    <>
      <GroupField label={t('pages.look.style')} hint={t('pages.look.styleHint')}>
        <div className="bm-page-styles">
          {STYLES.map((style) => (
            <StyleSwatch
              key={style}
              style={style}
              selected={style === theme.style}
              disabled={!canEdit}
              onPick={() => setTheme(themeForStyle(style))}
            />
          ))}
        </div>
      </GroupField>
      {canEdit && (kit?.accent || kit?.palette) && (
        <button
          type="button"
          className="bm-btn bm-btn-secondary bm-btn-small"
          onClick={() => setTheme(themeFromBrandKit(kit, theme.style))}
        >
          {t('pages.look.useBrand')}
        </button>
      )}
      <GroupField label={t('pages.look.colors')} className="bm-page-colors">
        <HexColorField
          label={t('pages.look.bg')}
          value={bg}
          disabled={!canEdit}
          onChange={(color) => changeBaseColors({ bg: color, text })}
        />
        <HexColorField
          label={t('pages.look.text')}
          value={text}
          disabled={!canEdit}
          onChange={(color) => changeBaseColors({ bg, text: color })}
        />
        <HexColorField
          label={t('pages.look.accent')}
          value={accent}
          disabled={!canEdit}
          onChange={(color) => change({ accent: color })}
        />
        {contrastRatio(bg, text) < MIN_CONTRAST && (
          <p className="bm-hint bm-hint-error" role="status">
            {t('pages.look.lowContrast')}
          </p>
        )}
        {isButtonUnreadable && !isMoreOpen && (
          <p className="bm-hint bm-hint-error" role="status">
            {t('pages.look.onAccentContrast')}
          </p>
        )}
      </GroupField>
      <MoreColors
        theme={theme}
        isOpen={isMoreOpen}
        onToggle={setMoreOpen}
        isButtonUnreadable={isButtonUnreadable}
        canEdit={canEdit}
        change={change}
      />
      {(['display', 'body'] as const).map((part) => (
        <Field key={part} label={t(`pages.look.${part}`)}>
          <select value={theme[part]} onChange={({ target }) => change({ [part]: target.value as PageFont })}>
            {FONTS.map((font) => (
              <option key={font} value={font} style={{ fontFamily: pageFonts[font].stack }}>
                {t(`pages.font.${font}`)}
              </option>
            ))}
          </select>
        </Field>
      ))}
      <GroupField label={t('pages.look.corners')}>
        <Segmented
          value={theme.radius}
          options={RADII.map((value) => ({ value, text: t(`pages.radius.${value}`) }))}
          onChange={(radius) => change({ radius })}
        />
      </GroupField>
      <p className="bm-muted bm-hint">{t('pages.look.fontsNote')}</p>
    </>
  )
}
