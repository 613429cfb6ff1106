import { normalizeHandle, validateSlug } from '../../../../../../shared/pages/address/pageAddress.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { useRecordEdit } from '../../../../components/forms/useRecordEdit.ts'
import { updatePageSettings } from '../../../../data/pages/pages.ts'

export type PageAddress = ReturnType<typeof usePageAddress>

export function usePageAddress(wsId: string, { id: pageId, slug }: PageRecord) {
  const { fields, stored, change, save } = useRecordEdit(`pageAddress.${pageId}`, { slug })
  const isChanged = normalizeHandle(fields.slug) !== stored.slug
  return {
    draft: fields.slug,
    isChanged,
    problem: isChanged ? validateSlug(fields.slug) : null,
    setDraft: (text: string) => change({ slug: text.toLowerCase() }),
    /** Resolves to false if the save was cancelled. */
    save: () =>
      save({
        write: (changes, check) => updatePageSettings({ wsId, pageId, slug, ...changes }, check),
        describe: Object.values,
      }),
  }
}
