/*
 * Turns a stored theme into the complete stylesheet of a page. resolveTheme fills in the theme,
 * and small functions each derive one group of values from it: colours, fonts, corners, sizes and
 * custom colours. pageCss merges these groups, writes each key as a custom property on :root, and
 * adds the sheets that use them. A key such as "btn-r" must therefore match the var(--btn-r) in
 * those sheets.
 */
import { bestTextColor } from '../../../colors.ts'
import type { PageKind } from '../../document/pageDocument.ts'
import {
  cornerRadii,
  mixToward,
  normalizeTheme,
  pageFonts,
  pageStyles,
  type ResolvedPageTheme,
  resolveTheme,
  rgbaOf,
} from '../../document/pageTheme.ts'
import { basePageCss } from './basePageCss.ts'
import { boxCss, boxLinksCss, linkCss } from './customColorCss.ts'
import { styleCss } from './styleCss.ts'
import { styleTypeScale } from './styleTypeScale.ts'

const HIGHLIGHTER = '#d8f06b'

/**
 * In pixels. Fields are less rounded than buttons can be, so that a radius made for pills does not
 * reach them.
 */
const FIELD_RADIUS_MAX = 16

/** The colours of highlights and of the text on them. */
function highlightOf({ style, accent, onAccent, text, bg, dark }: ResolvedPageTheme) {
  if (style !== 'editorial') return { hl: accent, 'hl-t': onAccent }
  const hl = mixToward(accent, HIGHLIGHTER, 0.8)
  return { hl, 'hl-t': bestTextColor(hl, dark ? bg : text) }
}

function colorsOf(theme: ResolvedPageTheme) {
  const { bg, surface, text, muted, accent, line, line2, tint, ph0, ph1, ph2, ph3 } = theme
  return {
    ...{ bg, surface, text, muted, accent },
    'on-accent': theme.onAccent,
    'accent-text': theme.accentText,
    ...{ line, line2, tint },
    scrim: rgbaOf(bg, 0.72),
    glow: rgbaOf(accent, 0.18),
    ...highlightOf(theme),
    ...{ ph0, ph1, ph2, ph3 },
  }
}

const fontsOf = ({ display, body }: ResolvedPageTheme) => ({
  display: pageFonts[display].stack,
  body: pageFonts[body].stack,
  mono: pageFonts.mono.stack,
})

function cornersOf({ radius }: ResolvedPageTheme) {
  const [box, button, field] = cornerRadii[radius]
  return { r: `${box}px`, 'btn-r': `${button}px`, 'in-r': `${Math.min(field, FIELD_RADIUS_MAX)}px` }
}

/**
 * Later spreads win, so a bio page replaces the gap and h1 of its style. With the style "photo", a
 * landing page has a maxw of 1120px and an h1 of 96px, a bio page 560px and 64px.
 */
function sizesOf({ style }: ResolvedPageTheme, isBio: boolean) {
  const isNarrow = isBio || pageStyles[style].narrow
  const landingWidth = isNarrow ? '680px' : '1120px'
  return {
    maxw: isBio ? '560px' : landingWidth,
    ...styleTypeScale[style],
    ...(isNarrow && { col: '100%' }),
    ...(isBio && { gap: '22px', h1: '64px' }),
  }
}

/**
 * Spreading undefined or false adds nothing, so these properties exist only along with the sheets
 * that use them.
 */
const customColorsOf = (
  { box, link, onBox, boxMuted, boxAccent, onLink }: ResolvedPageTheme,
  hasLink: boolean,
) => ({
  ...(box && { 'on-box': onBox, 'box-muted': boxMuted, 'box-accent': boxAccent }),
  ...(hasLink && { link, 'on-link': onLink }),
})

/** Inserts the theme's values without escaping them, since `resolveTheme` drops invalid colours and fonts. */
export function pageCss(value: unknown, { kind = 'landing' }: { kind?: PageKind } = {}): string {
  const theme = resolveTheme(value)
  // `theme.link` is no use here: `resolveTheme` sets a link colour even if the page has no custom one.
  const hasLink = normalizeTheme(value).link !== undefined
  const properties = {
    ...colorsOf(theme),
    ...fontsOf(theme),
    ...cornersOf(theme),
    ...sizesOf(theme, kind === 'bio'),
    ...customColorsOf(theme, hasLink),
  }
  const values = Object.entries(properties).map(([name, value]) => `--${name}:${value}`)
  // Later sheets win at equal specificity: the style overrides the base, and most custom colours
  // override the style. Sheets that do not apply are falsy and are filtered out, which leaves no
  // empty lines.
  return [
    `:root{${[`color-scheme:${theme.dark ? 'dark' : 'light'}`, ...values].join(';')}}`,
    basePageCss,
    theme.box && boxLinksCss,
    styleCss[theme.style],
    theme.box && boxCss,
    hasLink && linkCss,
  ]
    .filter(Boolean)
    .join('\n')
}
