/*
 * Lets the user type a sending domain and the part before the @, and adds that domain to the
 * workspace. Both inputs are parsed again on each render, and the results decide the error texts,
 * the preview line and whether the button can be pressed. Submitting goes through the shared `add`
 * action, so that a failure is shown under the button by `actions.errorOf`.
 */
import { useState } from 'react'
import {
  normalizeLocalPart,
  parseLocalPart,
  parseSendingDomain,
} from '../../../../../../shared/mail/domain/parseDomain.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { useSubmit } from '../../../../components/forms/useSubmit.ts'
import { useDebounced } from '../../../../components/hooks/useDebounced.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { addMailDomain } from '../../../../data/mail/domains.ts'
import { useT } from '../../../../i18n/useT.ts'
import { AddressInput } from '../AddressInput.tsx'
import type { DomainActions } from './useDomainActions.tsx'

interface AddDomainFormProps {
  wsId: string
  actions: DomainActions
}

export function AddDomainForm({ wsId, actions }: AddDomainFormProps) {
  const { t } = useT()
  const [domain, setDomain] = useState('')
  // Undefined until the user edits the field. A field that the user has emptied holds '', which
  // `??` keeps, so the default does not jump back in while someone clears the text.
  const [typedLocalPart, setLocalPart] = useState<string>()
  // The default is not in the state, because the texts of the screen's language may still be loading.
  const localPart = typedLocalPart ?? t('mailDomain.localPlaceholder')
  const parsedDomain = parseSendingDomain(domain)
  const parsedLocalPart = parseLocalPart(localPart)
  // True while the debounced copy lags behind the input, so until the user has paused for 700 ms.
  // The error of the domain field waits for this, so that a half-typed name is not marked as wrong
  // at each key.
  const isTyping = useDebounced(domain, 700) !== domain
  // An empty part counts as an error here too: the fields show no text for 'empty', but the button
  // stays disabled and the preview hidden.
  const isComplete = !parsedDomain.error && !parsedLocalPart.error

  const { busy, handleSubmit } = useSubmit(() =>
    actions.run('add', async () => {
      const { value } = parsedLocalPart
      // Nothing is sent while one of the parts has an error. The domain is sent as typed, without
      // the outer spaces, but the local part is sent in its parsed form.
      if (isComplete && value) await addMailDomain({ wsId, domain: domain.trim(), localPart: value })
    }),
  )

  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <Message tone="accent">
        <strong>{t('mailDomain.tipTitle')}</strong>
        <br />
        {t('mailDomain.tip')}
      </Message>
      <div className="bm-new-domain">
        <Field
          label={t('mailDomain.localLabel')}
          error={
            parsedLocalPart.error &&
            parsedLocalPart.error !== 'empty' &&
            t(`mailDomain.err.local_${parsedLocalPart.error}`)
          }
        >
          <AddressInput
            maxLength={64}
            placeholder={t('mailDomain.localPlaceholder')}
            value={localPart}
            normalize={normalizeLocalPart}
            onChange={setLocalPart}
          />
        </Field>
        <Field
          label={t('mailDomain.domainLabel')}
          error={
            !isTyping &&
            parsedDomain.error &&
            parsedDomain.error !== 'empty' &&
            t(`mailDomain.err.domain_${parsedDomain.error}`)
          }
        >
          <input
            inputMode="url"
            autoComplete="off"
            autoCapitalize="none"
            autoCorrect="off"
            spellCheck={false}
            maxLength={260}
            placeholder={t('mailDomain.domainPlaceholder')}
            value={domain}
            onChange={({ target }) => setDomain(target.value)}
          />
        </Field>
      </div>
      {isComplete && (
        <p>{t('mailDomain.preview', { from: `${parsedLocalPart.value}@${parsedDomain.display}` })}</p>
      )}
      <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!isComplete}>
        {t('mailDomain.add')}
      </BusyButton>
      {actions.errorOf('add')}
    </form>
  )
}
