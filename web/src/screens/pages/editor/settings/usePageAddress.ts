import { validateSlug } from '../../../../../../shared/pages/address/pageAddress.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { useForm } from '../../../../components/forms/useForm.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { updatePageSettings } from '../../../../data/pages/pages.ts'

export type PageAddress = ReturnType<typeof usePageAddress>

/**
 * The page's slug as the member types it. A saved slug takes effect at once, so a live page moves only when the member
 * presses "Save address". Any other page gets its slug when the member leaves the field or publishes.
 */
export function usePageAddress(wsId: string, page: PageRecord) {
  const { error, attempt } = useAttempt()
  const { fields, hasChanges, change, save } = useForm({ slug: page.slug })
  const { slug } = fields
  const problem = validateSlug(slug)
  const savesItself = page.status !== 'published' && hasChanges

  /** Resolves to false if the server refuses the slug. The field then shows why. */
  async function saveSlug(): Promise<boolean> {
    let isSaved = false
    await attempt(async () => {
      await save(() => updatePageSettings({ wsId, pageId: page.id, slug }))
      isSaved = true
    })
    return isSaved
  }

  return {
    slug,
    setSlug: (text: string) => change({ slug: text.toLowerCase() }),
    hasChanges,
    problem,
    error,
    save: saveSlug,
    saveOnLeave: () => void (savesItself && !problem && saveSlug()),
    saveBeforePublishing: async () => !savesItself || saveSlug(),
  }
}
