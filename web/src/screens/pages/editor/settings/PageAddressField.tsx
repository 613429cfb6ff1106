import { useId } from 'react'
import { validateSlug } from '../../../../../../shared/pages/address/pageAddress.ts'
import { pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { useForm } from '../../../../components/forms/useForm.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { config } from '../../../../config.ts'
import { updatePageSettings } from '../../../../data/pages/pages.ts'
import { useT } from '../../../../i18n/useT.ts'

interface PageAddressFieldProps {
  wsId: string
  page: PageRecord
  /** The workspace's part of the URL. Empty while the workspace has none. */
  handle: string
  canEdit: boolean
}

/** A new slug takes effect when it is saved, without publishing the page. */
export function PageAddressField({ wsId, page, handle, canEdit }: PageAddressFieldProps) {
  const { t } = useT()
  const hintId = useId()
  const { error, attempt } = useAttempt()
  const { fields, hasChanges, change, save } = useForm({ slug: page.slug })
  const problem = validateSlug(fields.slug)
  const saveAddress = () =>
    attempt(() => save(() => updatePageSettings({ wsId, pageId: page.id, slug: fields.slug })))

  return (
    <>
      <div className="bm-page-address">
        <span>
          {config.pagesDomain}/{handle || '…'}/
        </span>
        <input
          className="bm-input"
          aria-label={t('pages.settings.address')}
          aria-invalid={fields.slug !== '' && problem !== null}
          aria-describedby={hintId}
          autoComplete="off"
          autoCapitalize="none"
          autoCorrect="off"
          spellCheck={false}
          maxLength={pageLimits.slugMax}
          value={fields.slug}
          onChange={({ target }) => change({ slug: target.value.toLowerCase() })}
        />
      </div>
      <div id={hintId}>
        {fields.slug && problem && (
          <p className="bm-hint bm-hint-error">{t(`pages.slug.problem.${problem}`)}</p>
        )}
        {page.status === 'published' && hasChanges && (
          <p className="bm-hint">
            {t('pages.settings.addressMoves')} {t('pages.qr.printed')}
          </p>
        )}
      </div>
      {hasChanges && error && <Message tone="danger">{error}</Message>}
      {canEdit && hasChanges && (
        <BusyButton
          className="bm-btn bm-btn-secondary bm-btn-small"
          disabled={problem !== null}
          onClick={saveAddress}
        >
          {t('pages.settings.saveAddress')}
        </BusyButton>
      )}
    </>
  )
}
