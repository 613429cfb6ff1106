/*
 * Shows that the page's changes can't be saved, with the reason and a way to discard them. If the
 * page is gone, the member can also keep the content as a new page: `keepAsNew` creates a page,
 * saves the edit into it and hands its path to `useSaveAsNew`.
 */
import { normalizePageName, type PageRecord } from '../../../../../shared/pages/document/pageRecord.ts'
import { CannotSaveNotice } from '../../../components/editing/CannotSaveNotice.tsx'
import type { CannotSaveReason } from '../../../components/editing/useCannotSaveReason.ts'
import { useSaveAsNew } from '../../../components/editing/useSaveAsNew.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { createPage, savePageContent, usePages } from '../../../data/pages/pages.ts'
import { useT } from '../../../i18n/useT.ts'
import { requireDelivery } from '../../../services/waitForDelivery.ts'
import type { PageWriting } from './usePageEdit.ts'

/** `createPage` needs a template. The unsaved content replaces the template's content at once. */
const INITIAL_TEMPLATES = { bio: 'bio-minimal', landing: 'newsletter' } as const

interface UnsavablePageNoticeProps {
  wsId: string
  /**
   * Also the last part of a message key, so each remaining reason needs a text under
   * `pages.editor.lost`.
   */
  reason: Exclude<CannotSaveReason, 'locked'>
  page: PageRecord
  writing: PageWriting
  onError: (error: unknown) => void
}

export function UnsavablePageNotice({ wsId, reason, page, writing, onError }: UnsavablePageNoticeProps) {
  const { t, locale } = useT()
  const saveAsNew = useSaveAsNew(writing)
  const { bio } = usePages(wsId)

  // Runs on a press and reads the name from the `latest` ref, not from a value captured during a
  // render.
  function keepAsNew() {
    const name = normalizePageName(writing.latest.current.name)
    // A workspace can have only one link-in-bio page, and there may be a new one by now.
    const kind = bio && bio.id !== page.id ? 'landing' : page.kind
    // The kind picks the template. If a bio page is gone and the workspace has another one, the
    // kind is "landing" and the template "newsletter".
    const newPage = { wsId, templateId: INITIAL_TEMPLATES[kind], useBrand: false, name, lang: locale }
    return saveAsNew(async (edit, attemptId) => {
      const { pageId } = await createPage({ ...newPage, attemptId })
      // The content can't be saved before the page exists, since `createPage` supplies the id. The
      // path is returned last, so a failure in either step means that no path is returned.
      await requireDelivery(savePageContent(wsId, pageId, () => edit))
      return `/w/${wsId}/pages/${pageId}`
    })
  }

  return (
    <CannotSaveNotice
      reason={t(`pages.editor.lost.${reason}`)}
      writing={writing}
      discardLabel={t('pages.editor.discard')}
    >
      {reason === 'gone' && (
        <BusyButton className="bm-btn bm-btn-primary bm-btn-small" onClick={keepAsNew} onError={onError}>
          {t('pages.editor.keepAsNew')}
        </BusyButton>
      )}
    </CannotSaveNotice>
  )
}
