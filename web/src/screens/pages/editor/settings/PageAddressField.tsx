import { useId } from 'react'
import { pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { config } from '../../../../config.ts'
import { useT } from '../../../../i18n/useT.ts'
import type { PageAddress } from './usePageAddress.ts'

interface PageAddressFieldProps {
  address: PageAddress
  isLive: boolean
  /** The workspace's part of the URL. Empty while the workspace has none. */
  handle: string
  canEdit: boolean
}

/** A new slug takes effect when it is saved, without publishing the page. */
export function PageAddressField({ address, isLive, handle, canEdit }: PageAddressFieldProps) {
  const { t } = useT()
  const hintId = useId()
  const { error, attempt } = useAttempt()
  const { draft, isChanged, problem } = address

  return (
    <>
      <div className="bm-page-address">
        <span>
          {config.pagesDomain}/{handle || '…'}/
        </span>
        <input
          className="bm-input"
          aria-label={t('pages.settings.address')}
          aria-invalid={draft !== '' && problem !== null}
          aria-describedby={hintId}
          autoComplete="off"
          autoCapitalize="none"
          autoCorrect="off"
          spellCheck={false}
          maxLength={pageLimits.slugMax}
          value={draft}
          onChange={({ target }) => address.setDraft(target.value)}
        />
      </div>
      <div id={hintId}>
        {draft && problem && <p className="bm-hint bm-hint-error">{t(`pages.slug.problem.${problem}`)}</p>}
        {isLive && isChanged && (
          <p className="bm-hint">
            {t('pages.settings.addressMoves')} {t('pages.qr.printed')}
          </p>
        )}
      </div>
      {error && <Message tone="danger">{error}</Message>}
      {canEdit && isChanged && (
        <BusyButton
          className="bm-btn bm-btn-secondary bm-btn-small"
          disabled={problem !== null}
          onClick={() => attempt(address.save)}
        >
          {t('pages.settings.saveAddress')}
        </BusyButton>
      )}
    </>
  )
}
