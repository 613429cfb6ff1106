/*
 * Describes how to draw the mark of each platform or service: a logo path if there is one,
 * colours, and letters to fall back on. The table is checked against `BrandMarkSpec` but keeps its
 * literal types, from which `BrandKey` is derived.
 */
import type { Platform } from '../../../shared/channels/channelSpecs.ts'
import { socialGlyphPaths } from '../../../shared/socialGlyphPaths.ts'
import { BRAND_GLYPHS } from './brandGlyphs.ts'

export interface BrandMarkSpec {
  /** The logo as an SVG path on a grid of 24 × 24. */
  path?: string
  /** Shows the logo in the colour `bg`, without a background. */
  bare?: true
  /** A white shape behind a `bare` logo, visible through the logo's openings. */
  under?: { circle: [number, number, number] } | { rect: [number, number, number, number] }
  /**
   * Can be any CSS background, such as Instagram's gradient or a variable. A `bare` mark uses it
   * as the colour of the logo itself, so it should be a plain colour there.
   */
  bg: string
  /**
   * Required even for `bare` marks, which have no background of their own.
   */
  fg: string
  /** Shown if there is no logo. */
  letters: string
}

/**
 * Centre and radius on the grid of 24 × 24: the disc reaches from 1 to 23 and so stays inside the
 * grid. `satisfies` makes the array a tuple of three numbers; as a plain `number[]`, it wouldn't
 * fit `under`.
 */
const DISC = { circle: [12, 12, 11] } satisfies BrandMarkSpec['under']
/**
 * For entries without brand colours. The CSS variables are resolved where the mark is shown, so
 * these marks follow the style sheet.
 */
const THEMED = { bg: 'var(--bg-sunken)', fg: 'var(--text-secondary)' }

/**
 * A `Platform` without an entry is a compile error, while further keys are allowed. Entries
 * without a `path`, such as `linkedin`, are shown by their letters. These aren't unique ("M"
 * occurs three times), so identify a mark by its key.
 */
export const brandMarks = {
  whatsapp: { path: BRAND_GLYPHS.whatsapp, bg: '#25D366', fg: '#fff', letters: 'WA' },
  facebook: {
    path: socialGlyphPaths.facebook,
    bare: true,
    under: DISC,
    bg: '#0866FF',
    fg: '#fff',
    letters: 'FB',
  },
  instagram: {
    path: socialGlyphPaths.instagram,
    bg: 'linear-gradient(45deg, #FEDA75, #FA7E1E 25%, #D62976 50%, #962FBF 75%, #4F5BD5)',
    fg: '#fff',
    letters: 'IG',
  },
  youtube: {
    path: socialGlyphPaths.youtube,
    bare: true,
    under: { rect: [8, 7, 9, 10] },
    bg: '#FF0000',
    fg: '#fff',
    letters: 'YT',
  },
  pinterest: {
    path: socialGlyphPaths.pinterest,
    bare: true,
    under: DISC,
    bg: '#BD081C',
    fg: '#fff',
    letters: 'PI',
  },
  x: { path: socialGlyphPaths.x, bg: '#000000', fg: '#fff', letters: 'X' },
  tiktok: { path: socialGlyphPaths.tiktok, bg: '#000000', fg: '#fff', letters: 'TT' },
  threads: { path: socialGlyphPaths.threads, bg: '#000000', fg: '#fff', letters: 'TH' },
  linkedin: { bg: '#0A66C2', fg: '#fff', letters: 'in' },
  linkedin_org: { bg: '#0A66C2', fg: '#fff', letters: 'in' },
  email: { bg: '#5B6B75', fg: '#fff', letters: 'Email' },
  anthropic: { path: BRAND_GLYPHS.anthropic, bare: true, bg: '#D97757', fg: '#fff', letters: 'C' },
  openai: { bg: '#0D0D0D', fg: '#fff', letters: 'C' },
  gemini: { path: BRAND_GLYPHS.gemini, bare: true, bg: '#8E75B2', fg: '#fff', letters: 'G' },
  deepseek: { path: BRAND_GLYPHS.deepseek, bare: true, bg: '#5786FE', fg: '#fff', letters: 'D' },
  mistral: { path: BRAND_GLYPHS.mistral, bare: true, bg: '#FA520F', fg: '#fff', letters: 'M' },
  mailchimp: { path: BRAND_GLYPHS.mailchimp, bg: '#FFE01B', fg: '#241C15', letters: 'M' },
  meta: { path: BRAND_GLYPHS.meta, bg: '#0467DF', fg: '#fff', letters: 'M' },
  cursor: { path: BRAND_GLYPHS.cursor, bg: '#000000', fg: '#fff', letters: 'Cu' },
  codex: { bg: '#0D0D0D', fg: '#fff', letters: 'Cx' },
  brevo: {
    path: BRAND_GLYPHS.brevo,
    bare: true,
    under: { circle: [12, 12, 10] },
    bg: '#0B996E',
    fg: '#fff',
    letters: 'B',
  },
  klaviyo: { bg: '#232426', fg: '#fff', letters: 'K' },
  stripe: { path: BRAND_GLYPHS.stripe, bg: '#635BFF', fg: '#fff', letters: 'S' },
  calendly: { path: BRAND_GLYPHS.calendly, bg: '#006BFF', fg: '#fff', letters: 'C' },
  acuity: { bg: '#000000', fg: '#fff', letters: 'A' },
  webhook: { ...THEMED, letters: '{ }' },
  csv: { ...THEMED, letters: 'CSV' },
} as const satisfies Record<Platform, BrandMarkSpec> & Record<string, BrandMarkSpec>

/**
 * Follows the table: a new entry extends this type without an edit.
 */
export type BrandKey = keyof typeof brandMarks

/**
 * The radius of `circle` exceeds half of any realistic size. CSS scales it down to fit, so a
 * square becomes a circle.
 */
export const BRAND_MARK_RADII = { circle: '9999px', rounded: '12px', pill: '6px' } as const
