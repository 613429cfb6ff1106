import type { BrandScanResult } from '../../../../../shared/brand/operations.ts'
import { useOutlasting } from '../../../components/hooks/useOutlasting.ts'

/** Where somebody is with the look of a web site. */
interface SiteScan {
  /** What they typed, if they did. */
  address: string
  /** The address that is being read. */
  reading: string
  /** What is under review. */
  found: BrandScanResult
  usesLogo: boolean
  /** The logo, once it is in the media library. */
  mediaId: string
}

export const useSiteScan = (wsId: string) => useOutlasting<SiteScan>(`siteScan.${wsId}`)
