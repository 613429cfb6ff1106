import { type BrandProfile, normalizeBrand } from '../../../../shared/brand/brand.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

export type { BrandProfile } from '../../../../shared/brand/brand.ts'

const EMPTY: BrandProfile = {}

export function useBrand(wsId: string | null | undefined) {
  const { item } = useLiveDocument(wsId ? `workspaces/${wsId}/brand/profile` : '', {
    failure: '[brand] listener',
    toItem: normalizeBrand,
  })
  const profile = item ?? EMPTY
  return { profile, kit: profile.kit ?? null, loading: !item }
}
