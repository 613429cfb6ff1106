/*
 * Draws a small sample of a brand kit: a head with the logo or a placeholder name, and a body with
 * heading, text and button. It takes its colours from the normalized palette and is hidden from
 * screen readers.
 */
import {
  type BrandKit,
  BUTTON_RADIUS_PX,
  normalizePalette,
  previewFontStack,
} from '../../../../../shared/brand/kit.ts'
import { useT } from '../../../i18n/useT.ts'
import './BrandKitPreview.css'

export interface BrandKitPreviewProps {
  kit: BrandKit
  /**
   * Without a logo, `kit.logoBg` is ignored and the head takes the background of the palette.
   */
  logo?: string | null
}

export function BrandKitPreview({ kit, logo }: BrandKitPreviewProps) {
  const { t } = useT()
  const { background, surface, text, muted, accent, onAccent } = normalizePalette(kit)
  // A kit without a radius gets the `rounded` one.
  const borderRadius = BUTTON_RADIUS_PX[kit.radius ?? 'rounded']
  return (
    <div className="bm-kit-preview" style={{ background, color: text }} aria-hidden>
      <div className="bm-kit-preview-head" style={{ background: (logo && kit.logoBg) || background }}>
        {logo ? <img src={logo} alt="" /> : <strong>{t('brand.scan.previewBrand')}</strong>}
      </div>
      <div className="bm-kit-preview-body" style={{ background: surface }}>
        <strong style={{ fontFamily: previewFontStack(kit.font) }}>{t('brand.scan.previewHeading')}</strong>
        <p style={{ color: muted }}>{t('brand.scan.previewText')}</p>
        <span style={{ background: accent, color: onAccent, borderRadius }}>
          {t('brand.scan.previewButton')}
        </span>
      </div>
    </div>
  )
}
