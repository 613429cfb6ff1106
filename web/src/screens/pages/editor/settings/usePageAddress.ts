import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { validateSlug } from '../../../../../../shared/pages/address/pageAddress.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { useForm } from '../../../../components/forms/useForm.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { updatePageSettings } from '../../../../data/pages/pages.ts'

export type PageAddress = ReturnType<typeof usePageAddress>

/**
 * The page's slug while the member edits it. A saved slug takes effect at once, so a page that was ever published moves
 * only when the member presses "Save address". A new page gets its slug when the member leaves the field or publishes.
 */
export function usePageAddress(wsId: string, page: PageRecord, isDeleting: boolean) {
  const { error, attempt } = useAttempt()
  const { fields, hasChanges, change, save } = useForm({ slug: page.slug })
  const { slug } = fields
  const problem = validateSlug(slug)
  const savesItself = !page.publishedAt && hasChanges
  /** The member has pressed "Publish", but the slug was refused. */
  const [hasStoppedPublishing, setHasStoppedPublishing] = useState(false)

  /** An earlier slug must not arrive after the later one. */
  const lastSave = useRef(Promise.resolve())

  /** Resolves to false if the server refuses the slug. The field then shows why. */
  async function saveSlug(): Promise<boolean> {
    let isSaved = false
    const saveNow = async () => {
      await save(() => updatePageSettings({ wsId, pageId: page.id, slug }))
      isSaved = true
    }
    lastSave.current = lastSave.current.then(() => attempt(saveNow))
    await lastSave.current
    return isSaved
  }

  function saveOnLeave() {
    if (savesItself && !problem && !isDeleting) void saveSlug()
  }

  // The browser's Back closes the editor without leaving the field first.
  const saveOnClose = useEffectEvent(saveOnLeave)
  useEffect(() => () => saveOnClose(), [])

  return {
    slug,
    setSlug(text: string) {
      change({ slug: text })
      setHasStoppedPublishing(false)
    },
    hasChanges,
    problem,
    error,
    save: saveSlug,
    saveOnLeave,
    async saveBeforePublishing() {
      const isSaved = !savesItself || (await saveSlug())
      setHasStoppedPublishing(!isSaved)
      return isSaved
    },
    hasStoppedPublishing,
  }
}
