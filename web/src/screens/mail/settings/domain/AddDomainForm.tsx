import { parseLocalPart, parseSendingDomain } from '../../../../../../shared/mail/domain/parseDomain.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { useFormDraft } from '../../../../components/forms/useFormDraft.ts'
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
  const draft = useFormDraft<{ localPart?: string; domain: string }>(`mailDomain.${wsId}`, { domain: '' })
  const { fields, change } = draft
  // The default is not stored in `fields`, because the texts of the screen's language may still be loading.
  const { localPart: address = t('mailDomain.localPlaceholder') } = fields
  const parsedDomain = parseSendingDomain(fields.domain)
  const parsedLocalPart = parseLocalPart(address)
  const isTyping = useDebounced(fields.domain, 700) !== fields.domain
  const isComplete = !parsedDomain.error && !parsedLocalPart.error

  const { busy, handleSubmit } = useSubmit(() =>
    actions.run('add', async () => {
      const { value: localPart } = parsedLocalPart
      if (!isComplete || !localPart) return
      // Keeps the typed values after saving: the form stays visible until the new domain replaces it.
      await draft.save(() => addMailDomain({ wsId, domain: fields.domain.trim(), localPart }), {
        next: fields,
      })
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
            value={address}
            onChange={(localPart) => change({ localPart })}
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
            value={fields.domain}
            onChange={({ target }) => change({ domain: target.value })}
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
