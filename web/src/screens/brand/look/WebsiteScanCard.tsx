import { type FormEvent, useState } from 'react'
import { type BrandKit, normalizePalette, withBrandDefaults } from '../../../../../shared/brand/kit.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useBlockUnload } from '../../../components/hooks/useBlockUnload.ts'
import { useFocusRecovery } from '../../../components/hooks/useFocusRecovery.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { brandScan, importBrandLogo } from '../../../data/brand/scan.ts'
import { useT } from '../../../i18n/useT.ts'
import type { BrandKitPreviewProps } from './BrandKitPreview.tsx'
import { mergeScannedKit } from './mergeScannedKit.ts'
import { ScanReview } from './ScanReview.tsx'
import { useSiteScan } from './useSiteScan.ts'

export interface ScannedLook {
  kit: BrandKit
  website: string
}

interface WebsiteScanCardProps {
  wsId: string
  website: string
  current: BrandKitPreviewProps
  canEdit: boolean
  /**
   * Resolves to false if the save was cancelled. If it resolves to true, the card closes the review of the scan. Call
   * `finish` to close it if the save succeeds later, after the promise has been rejected.
   */
  onApply: (look: ScannedLook, finish: () => void) => Promise<boolean>
}

export function WebsiteScanCard({ wsId, website, current, canEdit, onApply }: WebsiteScanCardProps) {
  const { t } = useT()
  const { state: scan, latest, change } = useSiteScan(wsId)
  const { found, usesLogo = false } = scan
  const siteUrl = scan.typedUrl ?? website
  const isScanning = scan.scannedUrl === siteUrl
  const [isSaved, setSaved] = useState(false)
  const { error, attempt } = useAttempt()
  const card = useFocusRecovery<HTMLElement>()
  useBlockUnload(found !== undefined)

  async function read(event: FormEvent) {
    event.preventDefault()
    if (isScanning) return
    setSaved(false)
    change({ scannedUrl: siteUrl })
    const isLatestScan = () => latest().scannedUrl === siteUrl
    await attempt(async () => {
      try {
        const answer = await brandScan({ wsId, url: siteUrl })
        if (!isLatestScan()) return
        const palette = normalizePalette(withBrandDefaults(answer.kit))
        const kit = { ...answer.kit, palette }
        change({ found: { ...answer, kit }, usesLogo: Boolean(answer.logo), mediaId: undefined })
      } catch (failure) {
        if (isLatestScan()) throw failure
      }
    })
    if (isLatestScan()) change({ scannedUrl: undefined })
  }

  const confirm = () =>
    attempt(async () => {
      const mediaId = usesLogo && found?.logo ? await importLogo(found.logo) : null
      const reviewed = latest().found
      if (!reviewed) return
      const look = { kit: mergeScannedKit(reviewed.kit, mediaId), website: reviewed.website }
      const finish = () => change({ found: undefined })
      if (!(await onApply(look, finish))) return
      finish()
      setSaved(true)
    })

  async function importLogo({ url = null, svg = null }: { url?: string | null; svg?: string | null }) {
    const mediaId = latest().mediaId ?? (await importBrandLogo({ wsId, url, svg })).mediaId
    change({ mediaId })
    return mediaId
  }

  function cancel() {
    // The long review is about to be replaced by a short form, whose top must stay visible.
    card.current?.scrollIntoView()
    change({ found: undefined })
  }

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
      tabIndex={-1}
    >
      {found ? (
        <ScanReview
          found={found}
          current={current}
          usesLogo={usesLogo}
          canEdit={canEdit}
          onChange={(corrected) => change({ found: corrected })}
          onUseLogo={(isUsed) => change({ usesLogo: isUsed })}
          onCancel={cancel}
          onConfirm={confirm}
        >
          {failure}
        </ScanReview>
      ) : (
        <>
          <h2>{t('brand.scan.title')}</h2>
          <p className="bm-secondary">{t('brand.scan.text')}</p>
          <form className="bm-field-row" onSubmit={read}>
            <input
              className="bm-input"
              inputMode="url"
              autoCapitalize="none"
              autoComplete="url"
              spellCheck={false}
              placeholder={t('brand.websiteHint')}
              aria-label={t('brand.scan.urlLabel')}
              disabled={!canEdit}
              value={siteUrl}
              onChange={({ target }) => change({ typedUrl: target.value })}
            />
            <BusyButton
              type="submit"
              className="bm-btn bm-btn-primary"
              busy={isScanning}
              disabled={!canEdit || !siteUrl.trim()}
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
