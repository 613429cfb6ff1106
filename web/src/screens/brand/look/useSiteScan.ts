import type { BrandScanResult } from '../../../../../shared/brand/operations.ts'
import { useInMemoryState } from '../../../components/hooks/useInMemoryState.ts'

/**
 * The scan of the business's web site for its colours and logo. Kept when the member leaves the screen, but not after a
 * reload.
 */
interface SiteScan {
  typedUrl: string
  /** The URL that is being scanned now. */
  scannedUrl: string
  found: BrandScanResult
  usesLogo: boolean
  /** The logo's media id, once it has been imported. */
  mediaId: string
}

export const useSiteScan = (wsId: string) => useInMemoryState<SiteScan>(`siteScan.${wsId}`)
