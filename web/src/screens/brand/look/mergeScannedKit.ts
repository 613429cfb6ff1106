import type { BrandKit } from '../../../../../shared/brand/kit.ts'

/**
 * What a scan changes in the workspace's kit. Without an imported logo the current one stays, with the band behind
 * it.
 */
export function mergeScannedKit(scanned: BrandKit, mediaId?: string | null): BrandKit {
  const { logoBg = null, logoMediaId: _, ...kit } = scanned
  const { background, text, accent } = kit.palette ?? {}
  return {
    ...kit,
    ...(background && { bg: background }),
    ...(text && { text }),
    ...(accent && { accent }),
    ...(mediaId && { logoMediaId: mediaId, logoBg }),
  }
}
