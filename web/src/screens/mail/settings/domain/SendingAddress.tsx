/*
 * Shows the domain's sender address and lets the owner change the part before the @. One state
 * value decides both which view is shown and what the input holds: undefined means the address
 * with its button, and a string means the form. Saving runs as the `address` action, and its error
 * appears below either view.
 */
import { useRef, useState } from 'react'
import { normalizeLocalPart, parseLocalPart } from '../../../../../../shared/mail/domain/parseDomain.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { useSubmit } from '../../../../components/forms/useSubmit.ts'
import { recoverFocus } from '../../../../components/hooks/recoverFocus.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { setMailDomainAddress } from '../../../../data/mail/domains.ts'
import { useT } from '../../../../i18n/useT.ts'
import { AddressInput } from '../AddressInput.tsx'
import type { DomainPartProps } from './useDomainActions.tsx'

export function SendingAddress({ wsId, domain, actions }: DomainPartProps) {
  const { t } = useT()
  const { localPart, display } = domain
  /** Undefined while the form is closed. */
  const [typed, setTyped] = useState<string>()
  // Surrounds both views and stays on the page when they change places, so `recoverFocus` has a
  // fixed element to work with.
  const container = useRef<HTMLDivElement>(null)
  const { error } = parseLocalPart(typed)

  const { busy, handleSubmit } = useSubmit(() =>
    actions.run('address', async () => {
      // The form exists only while `typed` is a string, so this mainly narrows the type for the
      // call below.
      if (typed === undefined) return
      await setMailDomainAddress({ wsId, localPart: typed })
      // Closes the form only after the call has succeeded. If it fails, the form stays open with
      // the typed text, and the error appears below it.
      setTyped(undefined)
    }),
  )

  // Changing the view removes the button or input that had the focus, so the refs hand the new
  // element to `recoverFocus`. They are inline functions, so React can call them again on later
  // renders too. Opening the form starts from the saved local part, and cancelling drops what was
  // typed.
  return (
    <div ref={container}>
      {typed === undefined ? (
        <div className="bm-row">
          <p>{t('mailDomain.preview', { from: `${localPart}@${display}` })}</p>
          <button
            ref={(button) => recoverFocus(button, container.current)}
            type="button"
            className="bm-btn bm-btn-secondary bm-btn-small"
            onClick={() => setTyped(localPart)}
          >
            {t('mailDomain.changeAddress')}
          </button>
        </div>
      ) : (
        <form className="bm-stack" onSubmit={handleSubmit}>
          <Field
            label={t('mailDomain.localLabel')}
            error={error && error !== 'empty' && t(`mailDomain.err.local_${error}`)}
          >
            <AddressInput
              ref={(input) => recoverFocus(input, container.current)}
              domain={display}
              maxLength={64}
              value={typed}
              normalize={normalizeLocalPart}
              onChange={setTyped}
            />
          </Field>
          <div className="bm-row">
            <BusyButton type="submit" busy={busy} disabled={Boolean(error)}>
              {t('mailDomain.saveAddress')}
            </BusyButton>
            <button type="button" className="bm-btn bm-btn-ghost" onClick={() => setTyped(undefined)}>
              {t('mailDomain.cancel')}
            </button>
          </div>
        </form>
      )}
      {actions.errorOf('address')}
    </div>
  )
}
