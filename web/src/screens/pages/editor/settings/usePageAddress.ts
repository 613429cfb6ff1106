import { normalizeHandle, validateSlug } from '../../../../../../shared/pages/address/pageAddress.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { useRecordEdit } from '../../../../components/forms/useRecordEdit.ts'
import { updatePageSettings } from '../../../../data/pages/pages.ts'

export type PageAddress = ReturnType<typeof usePageAddress>

/** What a landing page's address ends in, and what somebody has typed in its place. */
export function usePageAddress(wsId: string, { id: pageId, slug }: PageRecord) {
  const { fields, stored, change, save } = useRecordEdit(`pageAddress.${pageId}`, { slug })
  const isChanged = normalizeHandle(fields.slug) !== stored.slug
  return {
    draft: fields.slug,
    isChanged,
    problem: isChanged ? validateSlug(fields.slug) : null,
    type: (text: string) => change({ slug: text.toLowerCase() }),
    /** False where a colleague has given it another one meanwhile, which stays. */
    save: () =>
      save({
        write: (changes, check) => updatePageSettings({ wsId, pageId, slug, ...changes }, check),
        describe: Object.values,
      }),
  }
}
