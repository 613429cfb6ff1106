import { useMemo, useState } from 'react'
import { isSame } from '../../../../../../shared/merging.ts'
import {
  checkPage,
  isFoundByPublishing,
  type PageCheckResult,
  type PageFinding,
} from '../../../../../../shared/pages/check/checkPage.ts'
import { pageNameOf } from '../../../../../../shared/pages/document/pageRecord.ts'
import { editText } from '../../../../components/editing/editRules.ts'
import { useDebounced } from '../../../../components/hooks/useDebounced.ts'
import type { PagePreviewContext } from '../../../../components/pages/usePreviewContext.ts'
import type { PageEdit } from '../../../../components/pages/writing/pageEdit.ts'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { PAGES_SERVICE } from '../../../../data/pages/pagesService.ts'
import type { PublishOutcome } from './usePublishing.ts'

const CHECK_AFTER_MS = 300
const NO_FORMS = {}

/** What keeps the page from going out, as far as anybody can tell by now. */
export function usePageChecks(
  current: PageEdit,
  ctx: PagePreviewContext,
  outcome: PublishOutcome | null,
): PageCheckResult {
  const { current: workspace } = useWorkspace()
  const edit = useDebounced(current, CHECK_AFTER_MS)
  const hasHandle = Boolean(workspace?.pagesHandle)
  const hasForms = workspace?.brindlemail === true
  const { media, comingMedia, knowsMedia, forms, knowsForms, brandName } = ctx

  const own = useMemo(
    () =>
      checkPage(edit.content, {
        service: PAGES_SERVICE,
        hasHandle,
        name: pageNameOf(edit.name),
        brandName,
        media: knowsMedia
          ? { ...media, ...Object.fromEntries([...comingMedia].map((id) => [id, true])) }
          : undefined,
        forms: hasForms ? (knowsForms ? forms : undefined) : NO_FORMS,
      }),
    [edit, hasHandle, hasForms, media, comingMedia, knowsMedia, forms, knowsForms, brandName],
  )

  /** What the client found when the answer came. */
  const [answered, setAnswered] = useState({ outcome, own })
  if (answered.outcome !== outcome) setAnswered({ outcome, own })
  const isAsAnswered = outcome?.text === editText(edit) && isSame(own, answered.own)
  return useMemo(
    () => (outcome && isAsAnswered ? outcome : findingsNow(own, outcome, edit)),
    [own, outcome, edit, isAsAnswered],
  )
}

/**
 * What publishing has found counts until something is changed. From then on the client's own findings do, with those
 * that only publishing can tell: they stay until the next try, or as long as their block.
 */
function findingsNow(own: PageCheckResult, outcome: PublishOutcome | null, edit: PageEdit): PageCheckResult {
  if (!outcome) return { errors: own.errors, warnings: [] }
  const stays = ({ code, blockId }: PageFinding) =>
    isFoundByPublishing(code) && (!blockId || edit.content.blocks.some((block) => block.id === blockId))
  return {
    errors: [...own.errors, ...outcome.errors.filter(stays)],
    warnings: [...own.warnings, ...outcome.warnings.filter(stays)],
  }
}
