import { normalizeHandle, validateSlug } from '../../../../../../shared/pages/address/pageAddress.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { useKeptFields } from '../../../../components/forms/useKeptFields.ts'
import { updatePageSettings } from '../../../../data/pages/pages.ts'

export type PageAddress = ReturnType<typeof usePageAddress>

/** What a landing page's address ends in, and what somebody has typed in its place, until that changes. */
export function usePageAddress(wsId: string, { id: pageId, slug }: PageRecord) {
  const { fields, change, reset } = useKeptFields(`pageAddress.${pageId}`, { typed: '', before: '' })
  const draft = fields.before === slug ? fields.typed : slug
  const wanted = normalizeHandle(draft)
  return {
    draft,
    isChanged: wanted !== slug,
    problem: wanted === slug ? null : validateSlug(draft),
    type: (text: string) => change({ typed: text.toLowerCase(), before: slug }),
    async save() {
      await updatePageSettings({ wsId, pageId, slug: draft })
      // Whoever has typed on meanwhile keeps that.
      if (!reset({ typed: draft, before: slug })) change({ before: wanted })
    },
  }
}
