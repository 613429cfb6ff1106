import { useMemo, useState } from 'react'
import { isSame } from '../../../../../../shared/merging.ts'
import {
  checkPage,
  isFoundByBackend,
  type PageCheckResult,
  type PageFinding,
} from '../../../../../../shared/pages/check/checkPage.ts'
import { normalizePageName } from '../../../../../../shared/pages/document/pageRecord.ts'
import { serializeEdit } from '../../../../components/editing/mergeRules.ts'
import { useDebounced } from '../../../../components/hooks/useDebounced.ts'
import type { PageEdit } from '../../../../components/pages/merging/mergePage.ts'
import type { PagePreviewContext } from '../../../../components/pages/usePreviewContext.ts'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { PAGES_SERVICE } from '../../../../data/pages/pagesService.ts'
import type { PublishOutcome } from './usePublishing.ts'

const CHECK_AFTER_MS = 300
const NO_FORMS = {}

/** The current errors and warnings of the page. */
export function usePageChecks(
  current: PageEdit,
  ctx: PagePreviewContext,
  outcome: PublishOutcome | null,
): PageCheckResult {
  const { current: workspace } = useWorkspace()
  const edit = useDebounced(current, CHECK_AFTER_MS)
  const hasHandle = Boolean(workspace?.pagesHandle)
  const hasForms = workspace?.brindlemail === true
  const { media, pendingMedia, isMediaLoaded, forms, areFormsLoaded, brandName } = ctx

  const own = useMemo(
    () =>
      checkPage(edit.content, {
        service: PAGES_SERVICE,
        hasHandle,
        name: normalizePageName(edit.name),
        brandName,
        media: isMediaLoaded
          ? { ...media, ...Object.fromEntries([...pendingMedia].map((id) => [id, true])) }
          : undefined,
        forms: hasForms ? (areFormsLoaded ? forms : undefined) : NO_FORMS,
      }),
    [edit, hasHandle, hasForms, media, pendingMedia, isMediaLoaded, forms, areFormsLoaded, brandName],
  )

  /** The client's own findings at the time of the last publishing. */
  const [answered, setAnswered] = useState({ outcome, own })
  if (answered.outcome !== outcome) setAnswered({ outcome, own })
  const isAsAnswered = outcome?.text === serializeEdit(edit) && isSame(own, answered.own)
  return useMemo(
    () => (outcome && isAsAnswered ? outcome : mergeFindings(own, outcome, edit)),
    [own, outcome, edit, isAsAnswered],
  )
}

/**
 * The client's current findings, with those that only the backend can find. The latter stay until the page is published
 * again or their block is removed.
 */
function mergeFindings(
  own: PageCheckResult,
  outcome: PublishOutcome | null,
  edit: PageEdit,
): PageCheckResult {
  if (!outcome) return { errors: own.errors, warnings: [] }
  const stays = ({ code, blockId }: PageFinding) =>
    isFoundByBackend(code) && (!blockId || edit.content.blocks.some((block) => block.id === blockId))
  return {
    errors: [...own.errors, ...outcome.errors.filter(stays)],
    warnings: [...own.warnings, ...outcome.warnings.filter(stays)],
  }
}
