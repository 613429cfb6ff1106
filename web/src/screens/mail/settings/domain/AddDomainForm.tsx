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
  const kept = useFormDraft<{ localPart?: string; domain: string }>(`mailDomain.${wsId}`, { domain: '' })
  const { fields, change } = kept
  // The default is not stored in `fields`, because the texts of the screen's language may still be loading.
  const { localPart: address = t('mailDomain.localPlaceholder') } = fields
  const parsed = parseSendingDomain(fields.domain)
  const local = parseLocalPart(address)
  // Shows no error while the domain is still being typed.
  const isTyping = useDebounced(fields.domain, 700) !== fields.domain
  const isComplete = !parsed.error && !local.error

  const { busy, handleSubmit } = useSubmit(() =>
    actions.run('add', async () => {
      const { value: localPart } = local
      if (!isComplete || !localPart) return
      // Keeps the typed values after saving: the form stays visible until the new domain replaces it.
      await kept.save(() => addMailDomain({ wsId, domain: fields.domain.trim(), localPart }), {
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
          error={local.error && local.error !== 'empty' && t(`mailDomain.err.local_${local.error}`)}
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
            parsed.error &&
            parsed.error !== 'empty' &&
            t(`mailDomain.err.domain_${parsed.error}`)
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
      {isComplete && <p>{t('mailDomain.preview', { from: `${local.value}@${parsed.display}` })}</p>}
      <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!isComplete}>
        {t('mailDomain.add')}
      </BusyButton>
      {actions.problemAt('add')}
    </form>
  )
}
