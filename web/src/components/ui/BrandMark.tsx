/*
 * Draws a brand's logo, or letters where its spec has no path. `BrandMark` looks up the spec and
 * draws the tile, and `Glyph` draws the path inside it. A bare spec has no tile.
 */
import type { CSSProperties } from 'react'
import { BRAND_MARK_RADII, type BrandMarkSpec, brandMarks } from '../../utils/brandMarks.ts'
import './BrandMark.css'

interface BrandMarkProps {
  /** A key of `brandMarks`. For any other value, its first two letters are shown. */
  brand: string
  size?: number
  shape?: keyof typeof BRAND_MARK_RADII
  /** The accessible name, needed if no text beside the logo names the brand. */
  title?: string
  className?: string
  style?: CSSProperties
}

export function BrandMark({
  brand,
  size = 32,
  shape = 'circle',
  title,
  className = '',
  style,
}: BrandMarkProps) {
  // `Object.hasOwn` keeps a name such as `constructor` from finding an inherited property. An
  // empty brand shows `?`.
  const spec: BrandMarkSpec = Object.hasOwn(brandMarks, brand)
    ? brandMarks[brand as keyof typeof brandMarks]
    : { bg: 'var(--bg-sunken)', fg: 'var(--text-muted)', letters: brand.slice(0, 2).toUpperCase() || '?' }
  const naming = title ? ({ role: 'img', 'aria-label': title, title } as const) : { 'aria-hidden': true }
  return (
    <span
      className={`bm-brand ${className}`.trim()}
      style={{
        width: size,
        height: size,
        borderRadius: BRAND_MARK_RADII[shape] ?? BRAND_MARK_RADII.circle,
        background: spec.bare ? 'transparent' : spec.bg,
        color: spec.fg,
        fontSize: letterSize(spec.letters, size),
        ...style,
      }}
      {...naming}
    >
      {spec.path ? <Glyph spec={spec} size={size} /> : spec.letters}
    </span>
  )
}

function letterSize(letters: string, size: number): number {
  // Three letters or more get a smaller share: at size 32, two letters give 12 and three give 9.
  // At size 20, two would give 7, so the minimum of 9 applies.
  return Math.max(9, Math.round(size * (letters.length > 2 ? 0.28 : 0.36)))
}

function glyphSize({ bare }: BrandMarkSpec, size: number): number {
  // Small tiles leave the glyph more room: 18 gives 13, while 32 gives 18.
  return bare ? size : Math.round(size * (size <= 18 ? 0.7 : 0.56))
}

interface GlyphProps {
  spec: BrandMarkSpec
  size: number
}

function Glyph({ spec, size }: GlyphProps) {
  // A bare path is filled with `bg`, because no tile shows that colour. The white shape comes
  // first, so that the path is painted over it.
  const { path, bare, under, bg, fg } = spec
  const side = glyphSize(spec, size)
  return (
    <svg width={side} height={side} viewBox="0 0 24 24" aria-hidden="true" focusable="false">
      {under && 'circle' in under && (
        <circle cx={under.circle[0]} cy={under.circle[1]} r={under.circle[2]} fill="#fff" />
      )}
      {under && 'rect' in under && (
        <rect x={under.rect[0]} y={under.rect[1]} width={under.rect[2]} height={under.rect[3]} fill="#fff" />
      )}
      <path d={path} fill={bare ? bg : fg} />
    </svg>
  )
}
