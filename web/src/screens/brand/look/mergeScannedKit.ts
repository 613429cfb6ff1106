import type { BrandKit } from '../../../../../shared/brand/kit.ts'

/**
 * `mediaId` is the logo that was found on the scanned web site. Without it, the result has no logo fields, so the brand
 * keeps its current logo and the logo's background colour.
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
