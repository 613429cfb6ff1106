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
import { OWN_URLS } from '../../../../data/pages/deploymentUrls.ts'
import type { PublishOutcome } from './usePublishing.ts'

const CHECK_DELAY_MS = 300
const NO_FORMS = {}

export function usePageChecks(
  current: PageEdit,
  ctx: PagePreviewContext,
  outcome: PublishOutcome | null,
): PageCheckResult {
  const { current: workspace } = useWorkspace()
  const edit = useDebounced(current, CHECK_DELAY_MS)
  const hasHandle = Boolean(workspace?.pagesHandle)
  const hasForms = workspace?.brindlemail === true
  const { media, pendingMedia, isMediaLoaded, forms, areFormsLoaded, brandName } = ctx

  const clientResult = useMemo(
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
      }),
    [edit, hasHandle, hasForms, media, pendingMedia, isMediaLoaded, forms, areFormsLoaded, brandName],
  )

  const [atPublishing, setAtPublishing] = useState({ outcome, clientResult })
  if (atPublishing.outcome !== outcome) setAtPublishing({ outcome, clientResult })
  const isUnchanged =
    outcome?.serializedEdit === serializeEdit(edit) && isSame(clientResult, atPublishing.clientResult)
  return useMemo(
    () => (outcome && isUnchanged ? outcome : mergeFindings(clientResult, outcome, edit)),
    [clientResult, outcome, edit, isUnchanged],
  )
}

/** Adds those findings of the last attempt to publish that only the backend can make. */
function mergeFindings(
  clientResult: PageCheckResult,
  outcome: PublishOutcome | null,
  edit: PageEdit,
): PageCheckResult {
  // Warnings are shown only after an attempt to publish.
  if (!outcome) return { errors: clientResult.errors, warnings: [] }
  const isStillRelevant = ({ code, blockId }: PageFinding) =>
    isFoundByBackend(code) && (!blockId || edit.content.blocks.some((block) => block.id === blockId))
  return {
    errors: [...clientResult.errors, ...outcome.errors.filter(isStillRelevant)],
    warnings: [...clientResult.warnings, ...outcome.warnings.filter(isStillRelevant)],
  }
}
