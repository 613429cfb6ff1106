/*
 * Edits the slug of a page and saves it by its own button. What is typed lives in a store keyed by
 * the page's id, beside the slug it was meant to replace. From these the component derives the
 * draft, its problem and whether it differs from the saved slug, and `save` sends the draft to the
 * backend.
 */
import { useId } from 'react'
import { normalizeHandle, validateSlug } from '../../../../../../shared/pages/address/pageAddress.ts'
import { pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { useOutlasting } from '../../../../components/hooks/useOutlasting.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { config } from '../../../../config.ts'
import { updatePageSettings } from '../../../../data/pages/pages.ts'
import { useT } from '../../../../i18n/useT.ts'

interface AddressFieldProps {
  wsId: string
  page: PageRecord
  /** The workspace's address; an empty text while it has none. */
  handle: string
  canEdit: boolean
}

/** What a landing page's address ends in. It changes at once, also for a page that is live. */
export function AddressField({ wsId, page, handle, canEdit }: AddressFieldProps) {
  const { t } = useT()
  const noteId = useId()
  const { error, attempt } = useAttempt()
  const { id: pageId, slug, status } = page
  /** What somebody has typed in the place of an address, until that changes. */
  const { state, latest, change } = useOutlasting<{ typed: string; before: string }>(`page-address/${pageId}`)
  // Typing counts only while the saved slug is still the one it was typed over. With slug "menu",
  // typing "lunch" stores `before: "menu"`, so the draft is "lunch". Once the slug has become
  // something else, `before` no longer matches and the field shows the saved slug. An emptied
  // field stays empty, since `??` lets an empty text through.
  const draft = (state.before === slug ? state.typed : undefined) ?? slug
  // An empty draft gets no message, as the member may be about to type; the button is disabled for
  // it separately.
  const problem = draft ? validateSlug(draft) : null
  const isChanged = draft !== slug

  // `draft` is the text at the time of the click, whereas `latest()` is asked after the request
  // has finished. Comparing the two shows whether the text was changed in between.
  const save = () =>
    attempt(async () => {
      await updatePageSettings({ wsId, pageId, slug: draft })
      // Whoever has typed on meanwhile keeps that.
      if (latest().typed === draft) change({ typed: normalizeHandle(draft) })
    })

  return (
    <>
      <div className="bm-page-address">
        <span>
          {config.pagesDomain}/{handle || '…'}/
        </span>
        <input
          className="bm-input"
          aria-label={t('pages.settings.address')}
          aria-invalid={problem !== null}
          aria-describedby={noteId}
          autoComplete="off"
          autoCapitalize="none"
          autoCorrect="off"
          spellCheck={false}
          maxLength={pageLimits.slugMax}
          value={draft}
          onChange={({ target }) => change({ typed: target.value.toLowerCase(), before: slug })}
        />
      </div>
      <div id={noteId}>
        {problem && <p className="bm-hint bm-hint-error">{t(`pages.slug.problem.${problem}`)}</p>}
        {status === 'published' && isChanged && (
          <p className="bm-hint">
            {t('pages.settings.addressMoves')} {t('newPages.printed')}
          </p>
        )}
      </div>
      {error && <Message tone="danger">{error}</Message>}
      {canEdit && isChanged && (
        <BusyButton
          className="bm-btn bm-btn-secondary bm-btn-small"
          disabled={!draft || problem !== null}
          onClick={save}
        >
          {t('pages.settings.saveAddress')}
        </BusyButton>
      )}
    </>
  )
}
