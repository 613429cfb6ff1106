/*
 * Shows what a scan of a web site found, lets the member correct it, and previews the outcome with
 * the brand's current look filling the gaps. It keeps no state of its own: the result and the logo
 * choice come in as props, and an edit goes up to the parent as a complete new result, which comes
 * back down on the next render. Confirming is left to the parent as well.
 */
import type { ReactNode } from 'react'
import { normalizePalette, PALETTE_ROLES } from '../../../../../shared/brand/kit.ts'
import type { BrandScanResult } from '../../../../../shared/brand/operations.ts'
import { Check } from '../../../components/forms/Check.tsx'
import { ColorField } from '../../../components/forms/ColorField.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { BrandKitPreview, type BrandKitPreviewProps } from './BrandKitPreview.tsx'
import { changePaletteColor } from './changePaletteColor.ts'
import './ScanReview.css'

interface ScanReviewProps {
  /**
   * The scan's answer, including the corrections the member has made so far.
   */
  found: BrandScanResult
  /**
   * The look before the scan. It supplies what the scan lacks, and the logo and its background if
   * the found logo is declined.
   */
  current: BrandKitPreviewProps
  usesLogo: boolean
  canEdit: boolean
  /**
   * Receives the whole result rather than a difference, so a caller can put it straight into its
   * state.
   */
  onChange: (found: BrandScanResult) => void
  onUseLogo: (usesLogo: boolean) => void
  onCancel: () => void
  onConfirm: () => Promise<void>
  /**
   * Placed below the buttons. `WebsiteScanCard` passes its error message here, close to the button
   * that led to it.
   */
  children: ReactNode
}

export function ScanReview({
  found,
  current,
  usesLogo,
  canEdit,
  onChange,
  onUseLogo,
  onCancel,
  onConfirm,
  children,
}: ScanReviewProps) {
  const { t } = useT()
  const { kit, logo, screenshot, website, method } = found
  // The kit's own palette is optional, but the rows below read the roles and `extras` without
  // checks, so they work on the normalized one.
  const palette = normalizePalette(kit)
  // A logo and its background belong together, so both are taken from the same side. Otherwise the
  // current logo could be shown on the colour meant for the scanned one.
  const { logoBg } = usesLogo ? kit : current.kit
  // Later spreads win: scanned values cover current ones, and a key the scan lacks keeps the
  // current value. `logoBg` must come last, because `kit` may bring its own even when its logo is
  // declined.
  const previewKit = { ...current.kit, ...kit, logoBg }
  // Takes several roles at once, since a new accent can also change `onAccent`. Two separate calls
  // in one render would both start from the same `found`, and the second would undo the first.
  const changePalette = (changes: Partial<typeof palette>) =>
    onChange({ ...found, kit: { ...kit, palette: { ...palette, ...changes } } })

  return (
    <>
      <div className="bm-scan-head">
        <div>
          <h2>{t('brand.scan.foundTitle')}</h2>
          <p className="bm-scan-site">{website}</p>
          <p className="bm-hint">
            {t(method === 'rendered' ? 'brand.scan.methodRendered' : 'brand.scan.methodCode')}
          </p>
        </div>
        {screenshot && <img src={screenshot} alt={t('brand.scan.screenshotAlt')} />}
      </div>
      <div className="bm-kit-columns">
        <fieldset className="bm-group bm-scan-rows" disabled={!canEdit}>
          <Row title={t('brand.scan.logo')}>
            {logo ? (
              <>
                {logo.preview && (
                  <span className="bm-scan-logo" style={{ background: logo.behind ?? palette.background }}>
                    <img src={logo.preview} alt="" />
                  </span>
                )}
                <Check checked={usesLogo} onChange={onUseLogo}>
                  {t('brand.scan.useLogo')}
                </Check>
              </>
            ) : (
              <p className="bm-hint">{t('brand.scan.noLogo')}</p>
            )}
          </Row>
          <Row title={t('brand.palette.title')}>
            <div className="bm-colors">
              {PALETTE_ROLES.map((role) => (
                <ColorField
                  key={role}
                  showsHexCode
                  label={t(`brand.palette.${role}`)}
                  value={palette[role]}
                  onChange={(color) => changePalette(changePaletteColor(palette, role, color))}
                />
              ))}
            </div>
          </Row>
          {palette.extras.length > 0 && (
            <Row title={t('brand.palette.extras')}>
              <div className="bm-colors">
                {palette.extras.map((extra, index) => (
                  <ColorField
                    // biome-ignore lint/suspicious/noArrayIndexKey: an extra colour is identified by its position.
                    key={index}
                    showsHexCode
                    hidesLabel
                    label={`${t('brand.palette.extras')} ${index + 1}`}
                    value={extra}
                    onChange={(color) => changePalette({ extras: palette.extras.with(index, color) })}
                  />
                ))}
              </div>
            </Row>
          )}
          <Row title={t('brand.scan.buttons')}>{t(`brand.radius.${previewKit.radius ?? 'rounded'}`)}</Row>
          <Row title={t('brand.scan.fonts')}>
            <FoundFonts found={found} />
          </Row>
        </fieldset>
        <BrandKitPreview kit={previewKit} logo={usesLogo ? logo?.preview : current.logo} />
      </div>
      <p className="bm-hint">{t('brand.scan.everywhere')}</p>
      <div className="bm-row">
        <button type="button" className="bm-btn bm-btn-secondary" onClick={onCancel}>
          {t('common.cancel')}
        </button>
        <BusyButton className="bm-btn bm-btn-primary" disabled={!canEdit} onClick={onConfirm}>
          {t('brand.scan.confirm')}
        </BusyButton>
      </div>
      {children}
    </>
  )
}

interface RowProps {
  title: string
  children: ReactNode
}

const Row = ({ title, children }: RowProps) => (
  <section className="bm-scan-row">
    <h3>{title}</h3>
    {children}
  </section>
)

interface FoundFontsProps {
  found: BrandScanResult
}

/**
 * The hint about a similar font depends on the heading alone. With heading "Lora", `exact` false
 * and `kit.font` "serif", it is the serif text; another or absent `kit.font` gives the sans text.
 */
function FoundFonts({ found: { kit, fonts } }: FoundFontsProps) {
  const { t } = useT()
  const { heading, body, exact } = fonts
  const noFont = t('brand.scan.noFont')
  // The names use `||` so that an empty name, and not just a missing one, is shown as no font.
  return (
    <>
      <p>{t('brand.scan.headingFont', { name: heading || noFont })}</p>
      <p>{t('brand.scan.bodyFont', { name: body || noFont })}</p>
      {heading && !exact && (
        <p className="bm-hint">
          {t(kit.font === 'serif' ? 'brand.scan.closestSerif' : 'brand.scan.closestSans')}
        </p>
      )}
    </>
  )
}
