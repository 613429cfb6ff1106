/*
 * Runs the publishing checks in the browser while a member edits, and returns the findings to
 * display. The debounced edit is combined with facts about the workspace, its sender, media and
 * forms, and `checkPage` runs again only when one of these changes.
 */
import { useMemo } from 'react'
import { checkPage, type PageCheckResult } from '../../../../../../shared/pages/check/checkPage.ts'
import { normalizePageName } from '../../../../../../shared/pages/document/pageRecord.ts'
import type { PublishAnswer } from '../../../../../../shared/pages/operations.ts'
import { useDebounced } from '../../../../components/hooks/useDebounced.ts'
import type { PageEdit } from '../../../../components/pages/merging/mergePage.ts'
import type { PagePreviewContext } from '../../../../components/pages/usePreviewContext.ts'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useMailSender } from '../../../../data/mail/mailFooter.ts'
import { OWN_URLS } from '../../../../data/pages/deploymentUrls.ts'

const CHECK_DELAY_MS = 300
/**
 * Stands for a workspace without forms. It differs from `undefined`, which is passed while the
 * forms are still loading.
 */
const NO_FORMS = {}

/** What to fix before publishing. If the backend has refused to publish the page, its list counts. */
export function usePageChecks(
  current: PageEdit,
  ctx: PagePreviewContext,
  answer: PublishAnswer | null,
): PageCheckResult {
  const { current: workspace } = useWorkspace()
  const edit = useDebounced(current, CHECK_DELAY_MS)
  const hasHandle = Boolean(workspace?.pagesHandle)
  const hasForms = workspace?.brindlemail === true
  const { item: sender } = useMailSender(workspace?.id)
  const hasSender = sender && sender.handle !== ''
  const { media, pendingMedia, isMediaLoaded, forms, areFormsLoaded, brandName } = ctx

  // Uploads still pending are entered as `true`, so their ids are present in the media map. Only
  // errors are taken from the local check; warnings reach the caller solely with a refusal, which
  // is returned whole and stays until `answer` changes.
  const { errors } = useMemo(
    () =>
      checkPage(edit.content, {
        urls: OWN_URLS,
        hasHandle,
        name: normalizePageName(edit.name),
        brandName,
        media: isMediaLoaded
          ? { ...media, ...Object.fromEntries([...pendingMedia].map((id) => [id, true])) }
          : undefined,
        forms: hasForms ? (areFormsLoaded ? forms : undefined) : NO_FORMS,
        hasSender,
      }),
    [
      edit,
      hasHandle,
      hasForms,
      hasSender,
      media,
      pendingMedia,
      isMediaLoaded,
      forms,
      areFormsLoaded,
      brandName,
    ],
  )
  return answer?.ok === false ? answer : { errors, warnings: [] }
}
