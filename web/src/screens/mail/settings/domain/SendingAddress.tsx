import { useRef, useState } from 'react'
import { parseLocalPart } from '../../../../../../shared/mail/domain/parseDomain.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { useKeptFields } from '../../../../components/forms/useKeptFields.ts'
import { useSubmit } from '../../../../components/forms/useSubmit.ts'
import { takeLostFocus } from '../../../../components/hooks/takeLostFocus.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { setMailDomainAddress } from '../../../../data/mail/domains.ts'
import { useT } from '../../../../i18n/useT.ts'
import { AddressInput } from '../AddressInput.tsx'
import type { DomainPartProps } from './useDomainActions.tsx'

/** The own address, and its part before the "@" to change. */
export function SendingAddress({ wsId, domain, actions }: DomainPartProps) {
  const { t } = useT()
  const kept = useKeptFields<{ localPart?: string }>(`mailDomain.address.${wsId}.${domain.id}`, {})
  // The answer may come before the record does.
  const [saved, setSaved] = useState({ before: domain, localPart: domain.localPart })
  const stored = saved.before === domain ? saved.localPart : domain.localPart
  const around = useRef<HTMLDivElement>(null)
  const typed = kept.fields.localPart
  const parsed = parseLocalPart(typed)

  const { busy, handleSubmit } = useSubmit(() =>
    actions.run('address', async () => {
      const { value: localPart } = parsed
      if (!localPart) return
      const write = setMailDomainAddress({ wsId, localPart })
      await kept.handOver(
        write,
        () => {
          setSaved({ before: domain, localPart })
          kept.reset(kept.fields)
        },
        write,
      )
    }),
  )

  return (
    <div ref={around}>
      {typed === undefined ? (
        <div className="bm-row">
          <p>{t('mailDomain.preview', { from: `${stored}@${domain.display}` })}</p>
          <button
            ref={(button) => takeLostFocus(button, around.current)}
            type="button"
            className="bm-btn bm-btn-secondary bm-btn-small"
            onClick={() => kept.change({ localPart: stored })}
          >
            {t('mailDomain.changeAddress')}
          </button>
        </div>
      ) : (
        <form className="bm-stack" onSubmit={handleSubmit}>
          <Field
            label={t('mailDomain.localLabel')}
            error={parsed.error && parsed.error !== 'empty' && t(`mailDomain.err.local_${parsed.error}`)}
          >
            <AddressInput
              ref={(input) => takeLostFocus(input, around.current)}
              domain={domain.display}
              maxLength={64}
              value={typed}
              onChange={(localPart) => kept.change({ localPart })}
            />
          </Field>
          <div className="bm-row">
            <BusyButton type="submit" busy={busy} disabled={Boolean(parsed.error)}>
              {t('mailDomain.saveAddress')}
            </BusyButton>
            <button type="button" className="bm-btn bm-btn-ghost" onClick={() => kept.reset(kept.fields)}>
              {t('mailDomain.cancel')}
            </button>
          </div>
        </form>
      )}
      {actions.problemAt('address')}
    </div>
  )
}
