import { normalizeHandle, validateSlug } from '../../../../../../shared/pages/address/pageAddress.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { useOutlasting } from '../../../../components/hooks/useOutlasting.ts'
import { updatePageSettings } from '../../../../data/pages/pages.ts'

export type PageAddress = ReturnType<typeof usePageAddress>

/** What a landing page's address ends in, and what somebody has typed in its place, until that changes. */
export function usePageAddress(wsId: string, { id: pageId, slug }: PageRecord) {
  const { state, latest, change } = useOutlasting<{ typed: string; before: string }>(`page-address/${pageId}`)
  const draft = (state.before === slug ? state.typed : undefined) ?? slug
  const wanted = normalizeHandle(draft)
  return {
    draft,
    isChanged: wanted !== slug,
    problem: wanted === slug ? null : validateSlug(draft),
    type: (text: string) => change({ typed: text.toLowerCase(), before: slug }),
    async save() {
      await updatePageSettings({ wsId, pageId, slug: draft })
      // Whoever has typed on meanwhile keeps that.
      if (latest().typed === draft) change({ typed: wanted })
    },
  }
}
