import type { PageCheckResult } from '../../../../../../shared/pages/check/checkPage.ts'
import type { PageBlock } from '../../../../../../shared/pages/document/pageDocument.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import type { PublishAnswer } from '../../../../../../shared/pages/operations.ts'
import { isTyping } from '../../../../components/dialogs/useFocusTrap.ts'
import { AddressLink } from '../../../../components/ui/AddressLink.tsx'
import { Fold } from '../../../../components/ui/Fold.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { CheckList } from './CheckList.tsx'

const scrollCardIntoView = (card: HTMLElement | null) => void card?.scrollIntoView({ block: 'start' })

/** Moves the focus to what has to be fixed, unless the member goes on writing. */
function showRefusal(card: HTMLElement | null) {
  scrollCardIntoView(card)
  if (!isTyping()) card?.querySelector('summary')?.focus()
}

interface CheckCardsProps {
  wsId: string
  page: PageRecord
  /** The page's public URL. Empty if the workspace has no address for its pages yet. */
  url: string
  blocks: PageBlock[]
  checks: PageCheckResult
  answer: PublishAnswer | null
  onBlock: (blockId: string) => void
  onSettings: () => void
}

export function CheckCards({ page, url, checks, answer, ...list }: CheckCardsProps) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const isRefused = answer?.ok === false
  // The page may have been unpublished or taken down since.
  const isLive = page.status === 'published' && !page.takenDown
  return (
    <>
      {answer?.ok && isLive && (
        <section ref={scrollCardIntoView} className="bm-card bm-page-live" role="status">
          <strong>{t('pages.editor.published')}</strong>
          <AddressLink href={url || answer.url} />
          <p className="bm-hint">{t('pages.editor.publishedNote')}</p>
          <CheckList errors={[]} warnings={answer.warnings} {...list} />
        </section>
      )}
      {canEdit && checks.errors.length > 0 && (
        <section
          // With a new key, React mounts the section again, so that it opens and scrolls into view.
          key={isRefused ? 'refused' : 'seen'}
          ref={isRefused ? showRefusal : undefined}
          className="bm-card bm-page-to-fix"
        >
          <Fold
            title={<h2>{t('pages.editor.toFix', { n: checks.errors.length })}</h2>}
            // Closed until publishing is refused. A new page may have many errors, and their list would push the editor
            // out of view.
            isOpen={isRefused}
          >
            <CheckList {...checks} {...list} />
          </Fold>
        </section>
      )}
    </>
  )
}
