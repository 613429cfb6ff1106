/*
 * Offers the ways out when edits can't be saved to their page. Discarding is possible for every
 * reason, 'gone' adds a copy as a new page and 'contested' adds insisting on one's own version.
 * The edit lives in writing, whose revert and insist are called directly, while keepAsNew makes
 * the copy first.
 */
import { useEffect, useRef } from 'react'
import { useNavigate } from 'react-router'
import { type PageRecord, pageNameOf } from '../../../../../shared/pages/document/pageRecord.ts'
import { takeLostFocus } from '../../../components/hooks/takeLostFocus.ts'
import { useSameTry } from '../../../components/hooks/useSameTry.ts'
import { useStillHere } from '../../../components/hooks/useStillHere.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { createPage, savePageContent } from '../../../data/pages/pages.ts'
import { useT } from '../../../i18n/useT.ts'
import type { PageWriting } from './usePageWriting.ts'

/** Why the words can't be saved where they were written. */
export type LostReason = 'gone' | 'role' | 'contested'

/** A page begins as a template. What was written takes its place at once. */
const BEGINNINGS = { bio: 'bio-minimal', landing: 'newsletter' } as const

interface LostPageProps {
  wsId: string
  reason: LostReason
  page: PageRecord
  writing: PageWriting
  onError: (error: unknown) => void
}

/** Leaves it to the person what becomes of what they wrote. */
export function LostPage({ wsId, reason, page, writing, onError }: LostPageProps) {
  const { t, locale } = useT()
  const navigate = useNavigate()
  const isStillHere = useStillHere()
  const sameTry = useSameTry()
  const choices = useRef<HTMLDivElement>(null)
  // Runs once, on mount. The container has a tabIndex of -1 so that code can move the focus to it.
  useEffect(() => takeLostFocus(choices.current, document.body), [])

  async function keepAsNew() {
    // Read once from the ref at the press, so the name and the content of the copy come from the
    // same edit, whatever happens during the waits.
    const edit = writing.latest.current
    const name = pageNameOf(edit.name)
    const begin = { wsId, templateId: BEGINNINGS[page.kind], useBrand: false, name, lang: locale }
    const { pageId } = await sameTry((attemptId) => createPage({ ...begin, attemptId }))
    await savePageContent(wsId, pageId, () => edit)
    // Must come after the save. If one of the calls above fails, the edit is still in writing, and
    // the member can try again or discard it.
    writing.revert()
    // The new page replaces this one in the history, so Back doesn't lead to the lost page.
    // Somebody who has left meanwhile isn't pulled back.
    if (isStillHere()) navigate(`/w/${wsId}/pages/${pageId}`, { replace: true })
  }

  return (
    <div ref={choices} className="bm-stack" tabIndex={-1}>
      <Message tone="warn">{t(`newPages.lost.${reason}`)}</Message>
      <div className="bm-row">
        {reason === 'gone' && (
          <BusyButton className="bm-btn bm-btn-primary bm-btn-small" onClick={keepAsNew} onError={onError}>
            {t('newPages.keepAsNew')}
          </BusyButton>
        )}
        {reason === 'contested' && (
          <button type="button" className="bm-btn bm-btn-primary bm-btn-small" onClick={writing.insist}>
            {t('newPages.keepMine')}
          </button>
        )}
        <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={writing.revert}>
          {t('newPages.discard')}
        </button>
      </div>
    </div>
  )
}
