/*
 * Shows the input for a landing page's slug, with its problems, the warning about moving a live
 * page, and a save button. The slug, its validation and the saving belong to the `address` object
 * from the caller; this component adds just the text in the input. A change can be saved by the
 * button or on leaving the field.
 */
import { useId } from 'react'
import { normalizeAddress } from '../../../../../../shared/buildSlug.ts'
import { pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { useCleanedText } from '../../../../components/forms/useCleanedText.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { config } from '../../../../config.ts'
import { useT } from '../../../../i18n/useT.ts'
import type { PageAddress } from './usePageAddress.ts'

interface PageAddressFieldProps {
  page: PageRecord
  address: PageAddress
  /** The workspace's part of the URL. Empty while the workspace has none. */
  handle: string
  canEdit: boolean
}

export function PageAddressField({ page, address, handle, canEdit }: PageAddressFieldProps) {
  const { t } = useT()
  const hintId = useId()
  // Ties the input to the messages below it, so that screen readers announce them with the field.
  const { slug, hasChanges, problem, error } = address
  // The input displays `text`, while the checks and the saving go by `slug`. Keeping them apart
  // lets somebody type characters that `normalizeAddress` would alter, without the text changing
  // under the cursor.
  const { text, setText, showCleaned } = useCleanedText(slug, normalizeAddress, address.setSlug)

  return (
    <>
      <div className="bm-page-address">
        <span>
          {config.pagesDomain}/{handle || '…'}/
        </span>
        <input
          className="bm-input"
          aria-label={t('pages.settings.address')}
          aria-invalid={slug !== '' && problem !== null}
          aria-describedby={hintId}
          autoComplete="off"
          autoCapitalize="none"
          autoCorrect="off"
          spellCheck={false}
          maxLength={pageLimits.slugMax}
          value={text}
          onChange={({ target }) => setText(target.value)}
          onBlur={() => {
            // Leaving the field ends the typing, so the cleaned form replaces the raw text before
            // the address is saved.
            showCleaned()
            address.saveOnLeave()
          }}
        />
      </div>
      <div id={hintId}>
        {slug && problem && <p className="bm-hint bm-hint-error">{t(`pages.slug.problem.${problem}`)}</p>}
        {page.status === 'published' && hasChanges && (
          <p className="bm-hint">
            {t('pages.settings.addressMoves')} {t('pages.qr.printed')}
          </p>
        )}
      </div>
      {hasChanges && error && (
        <Message tone="danger" reveal={address.hasStoppedPublishing}>
          {error}
        </Message>
      )}
      {canEdit && hasChanges && (
        <BusyButton
          className="bm-btn bm-btn-secondary bm-btn-small"
          disabled={problem !== null}
          onClick={address.save}
        >
          {t('pages.settings.saveAddress')}
        </BusyButton>
      )}
    </>
  )
}
