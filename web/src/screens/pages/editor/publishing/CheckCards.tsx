import type { PageCheckResult } from '../../../../../../shared/pages/check/checkPage.ts'
import type { PageBlock } from '../../../../../../shared/pages/document/pageDocument.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { AddressLink } from '../../../../components/ui/AddressLink.tsx'
import { Fold } from '../../../../components/ui/Fold.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { CheckList } from './CheckList.tsx'
import type { PublishOutcome } from './usePublishing.ts'

/** What came of publishing stands above all that one may be at work on. */
const showIt = (card: HTMLElement | null) => void card?.scrollIntoView({ block: 'start' })

interface CheckCardsProps {
  wsId: string
  page: PageRecord
  /** Its present address. */
  url: string
  blocks: PageBlock[]
  checks: PageCheckResult
  outcome: PublishOutcome | null
  onBlock: (blockId: string) => void
  onSettings: () => void
}

/** How the last publishing went, and what is to be fixed before the next. */
export function CheckCards({ page, url, checks, outcome, ...list }: CheckCardsProps) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const isRefused = outcome?.ok === false
  // It may have been taken offline, or down, since.
  const isLive = page.status === 'published' && !page.takenDown
  return (
    <>
      {outcome?.ok && isLive && (
        <section ref={showIt} className="bm-card bm-page-live" role="status">
          <strong>{t('pages.editor.published')}</strong>
          <AddressLink href={url || outcome.url} />
          <p className="bm-hint">{t('pages.editor.publishedNote')}</p>
          <CheckList errors={[]} warnings={checks.warnings} {...list} />
        </section>
      )}
      {canEdit && checks.errors.length > 0 && (
        <section
          key={isRefused ? 'refused' : 'seen'}
          ref={isRefused ? showIt : undefined}
          className="bm-card bm-page-to-fix"
        >
          <Fold
            title={<h2>{t('pages.editor.toFix', { n: checks.errors.length })}</h2>}
            // A new page has much to fix: its list would lie over all that is there to write on.
            isOpen={isRefused}
          >
            <CheckList errors={checks.errors} warnings={isRefused ? checks.warnings : []} {...list} />
          </Fold>
        </section>
      )}
    </>
  )
}
