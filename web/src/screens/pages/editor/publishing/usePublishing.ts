/*
 * Holds the actions that publish, unpublish and delete a page, together with their shared error
 * and the last publishing answer. Each action runs inside `attempt`, so a failure ends up in
 * `error`. The actions may outlast the editor on screen, which is why they ask `isStillHere`
 * before they navigate or decide how to report.
 */
import { useState } from 'react'
import type { PublishAnswer } from '../../../../../../shared/pages/operations.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { useGoBack } from '../../../../components/hooks/useGoBack.ts'
import { useIsSamePath } from '../../../../components/hooks/useIsSamePath.ts'
import { deletePage, publishPage, unpublishPage } from '../../../../data/pages/pages.ts'
import { useT } from '../../../../i18n/useT.ts'
import { askConfirm, confirmDelete } from '../../../../services/confirm.ts'
import { notify } from '../../../../services/notices.ts'
import { requireDelivery } from '../../../../services/waitForDelivery.ts'
import type { PageWriting } from '../usePageEdit.ts'

export type Publishing = ReturnType<typeof usePublishing>

/** Call this above the editor, which disappears as soon as the page is deleted. */
export function usePublishing(wsId: string, pageId: string, writing: PageWriting) {
  const { t } = useT()
  const openList = useGoBack(`/w/${wsId}/pages`)
  const isStillHere = useIsSamePath()
  const { error, attempt } = useAttempt()
  const [answer, setAnswer] = useState<PublishAnswer | null>(null)
  const [isDeleting, setDeleting] = useState(false)
  const listPath = `/w/${wsId}/pages`

  const publish = () =>
    attempt(async () => {
      // Clears the former answer first, so that an old refusal or success isn't shown while the
      // new attempt runs.
      setAnswer(null)
      // `publishPage` is given only ids, not the text, so the latest writing has to be delivered
      // before it is called.
      await requireDelivery(writing.flush())
      const given = await publishPage({ wsId, pageId })
      setAnswer(given)
      // A member who has left the page can't see the list of errors, so a notice with a path back
      // reports the refusal.
      if (!given.ok && !isStillHere()) {
        const text = t('pages.editor.toFix', { n: given.errors.length })
        notify({ path: `${listPath}/${pageId}`, name: writing.readLatest().name, text })
      }
    })

  const unpublish = () =>
    attempt(async () => {
      const message = t('pages.editor.unpublishConfirm')
      if (await askConfirm({ message, confirmLabel: t('pages.editor.unpublish') }))
        await unpublishPage({ wsId, pageId })
    })

  const remove = () =>
    attempt(async () => {
      const isLive = writing.record?.status === 'published'
      const question = isLive ? 'pages.editor.deleteLiveConfirm' : 'pages.editor.deleteConfirm'
      if (!(await confirmDelete(t, t(question)))) return
      setDeleting(true)
      // The rethrow matters: it hands the failure to `attempt` and skips the steps below, so that
      // unsaved changes survive a failed deletion.
      await deletePage({ wsId, pageId }).catch((failure) => {
        setDeleting(false)
        throw failure
      })
      // Comes after the deletion has succeeded and before leaving, as there is no longer a page to
      // save to.
      writing.discardChanges()
      if (isStillHere()) openList()
    })

  return { error, answer, isDeleting, publish, unpublish, remove }
}
