/*
 * Scans a web site for its look and applies what the member accepts. `found` decides what the card
 * shows: the address form while it is null, the review once a scan has answered. Confirming
 * imports the chosen logo, hands the merged kit to `onApply` and clears `found`, which brings the
 * form back. Scanning and applying share one `useSubmit`, so an error from either appears in the
 * same message.
 */
import { useRef, useState } from 'react'
import { normalizePalette, withBrandDefaults } from '../../../../../shared/brand/kit.ts'
import type { BrandScanResult } from '../../../../../shared/brand/operations.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { brandScan, importBrandLogo } from '../../../data/brand/scan.ts'
import { useT } from '../../../i18n/useT.ts'
import { afterSaving } from '../../../services/waitForDelivery.ts'
import type { BrandKitPreviewProps } from './BrandKitPreview.tsx'
import { mergeScannedKit } from './mergeScannedKit.ts'
import { ScanReview } from './ScanReview.tsx'
import type { ScannedLook } from './useKitEdit.ts'

interface WebsiteScanCardProps {
  wsId: string
  website: string
  current: BrandKitPreviewProps
  canEdit: boolean
  onApply: (look: ScannedLook) => Promise<void>
}

export function WebsiteScanCard({ wsId, website, current, canEdit, onApply }: WebsiteScanCardProps) {
  const { t } = useT()
  // Undefined until somebody types, so the field follows the `website` prop until then. An emptied
  // field is '' and stays empty, because `??` doesn't fall back on it.
  const [typedUrl, setTypedUrl] = useState<string>()
  const url = typedUrl ?? website
  const [found, setFound] = useState<BrandScanResult | null>(null)
  const [usesLogo, setUsesLogo] = useState(false)
  const [isSaved, setSaved] = useState(false)
  const card = useRef<HTMLElement>(null)

  const { busy, error, attempt, handleSubmit } = useSubmit(async () => {
    // Removes the message of an earlier save, which would otherwise stand beside the new scan or
    // its error.
    setSaved(false)
    const answer = await brandScan({ wsId, url })
    // Defaults are filled in for the palette only. The rest of the kit stays as the scan answered,
    // so a missing button shape, for example, isn't saved over the brand's own.
    const palette = normalizePalette(withBrandDefaults(answer.kit))
    setFound({ ...answer, kit: { ...answer.kit, palette } })
    // A found logo is selected at first, and the member can still decline it in the review.
    setUsesLogo(Boolean(answer.logo))
  })

  // The import comes before the save because the kit refers to the logo by its media id. If the
  // import fails, `onApply` isn't reached and `found` remains, so the corrections aren't lost.
  const apply = ({ kit, logo, website }: BrandScanResult) =>
    attempt(async () => {
      // This `url` is the logo's and hides the web site's `url` from above.
      const { url = null, svg = null } = logo ?? {}
      const imported = logo && usesLogo ? await importBrandLogo({ wsId, url, svg }) : null
      // Without an imported logo the id is undefined, and the merged kit then has no logo fields.
      const look = { kit: mergeScannedKit(kit, imported?.mediaId), website }
      await afterSaving(onApply(look), () => setFound(null))
      setSaved(true)
    })

  function cancel() {
    // The long review is about to be replaced by a short form, whose top must stay visible.
    card.current?.scrollIntoView()
    // The corrections are dropped, but `typedUrl` is kept, so the same address can be scanned
    // again.
    setFound(null)
  }

  // Used by both branches below, as either a scan or a save can fail.
  const failure = error && (
    <Message tone="danger" reveal>
      {error}
    </Message>
  )
  return (
    <section
      ref={card}
      className="bm-card bm-stack"
      aria-label={t(found ? 'brand.scan.foundTitle' : 'brand.scan.title')}
    >
      {found ? (
        <ScanReview
          found={found}
          current={current}
          usesLogo={usesLogo}
          canEdit={canEdit}
          onChange={setFound}
          onUseLogo={setUsesLogo}
          onCancel={cancel}
          onConfirm={() => apply(found)}
        >
          {failure}
        </ScanReview>
      ) : (
        <>
          <h2>{t('brand.scan.title')}</h2>
          <p className="bm-secondary">{t('brand.scan.text')}</p>
          <form className="bm-field-row" onSubmit={handleSubmit}>
            <input
              className="bm-input"
              inputMode="url"
              autoCapitalize="none"
              autoComplete="url"
              spellCheck={false}
              placeholder={t('brand.websiteHint')}
              aria-label={t('brand.scan.urlLabel')}
              disabled={!canEdit}
              value={url}
              onChange={({ target }) => setTypedUrl(target.value)}
            />
            <BusyButton
              type="submit"
              className="bm-btn bm-btn-primary"
              busy={busy}
              disabled={!canEdit || !url.trim()}
            >
              {t('brand.scan.read')}
            </BusyButton>
          </form>
          <p className="bm-hint">{t('brand.scan.takesTime')}</p>
          {isSaved && (
            <Message tone="ok" reveal>
              {t('brand.scan.saved')}
            </Message>
          )}
          {failure}
        </>
      )}
    </section>
  )
}
