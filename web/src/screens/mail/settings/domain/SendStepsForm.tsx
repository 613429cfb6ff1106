/*
 * Keeps the address being typed apart from the address that was last sent to, so that the input
 * can be emptied while the success message still names the recipient. Sending runs as the `steps`
 * action, which puts its error below the form.
 */
import { useState } from 'react'
import { registrableZone } from '../../../../../../shared/mail/domain/domainRecords.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { useSubmit } from '../../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { sendMailDomainSteps } from '../../../../data/mail/domains.ts'
import { useT } from '../../../../i18n/useT.ts'
import type { DomainPartProps } from './useDomainActions.tsx'

/** E-mails the DNS records and instructions to the person who manages the domain. */
export function SendStepsForm({ wsId, domain, actions }: DomainPartProps) {
  const { t } = useT()
  const [to, setTo] = useState('')
  const [sentTo, setSentTo] = useState('')

  const { busy, handleSubmit } = useSubmit(() =>
    actions.run('steps', async () => {
      // Cleared first, so that the success message of an earlier sending does not stand next to a
      // new error.
      setSentTo('')
      await sendMailDomainSteps({ wsId, to: to.trim() })
      // These lines run only if the sending succeeded; after a failure the typed address stays in
      // the input for another try. `to` is fixed for the render in which the form was submitted,
      // so the message names the address that was really used.
      setSentTo(to.trim())
      setTo('')
    }),
  )

  return (
    <form className="bm-stack bm-send-steps" onSubmit={handleSubmit}>
      <div>
        <h3>{t('mailDomain.send.title')}</h3>
        <p>{t('mailDomain.send.text')}</p>
      </div>
      <div className="bm-field-row">
        <Field label={t('mailDomain.send.label')}>
          <input
            id="mail-domain-steps-to"
            type="email"
            autoComplete="off"
            placeholder={`webmaster@${registrableZone(domain.display)}`}
            value={to}
            onChange={({ target }) => setTo(target.value)}
          />
        </Field>
        <BusyButton type="submit" busy={busy} disabled={!to.trim()}>
          {t('mailDomain.send.button')}
        </BusyButton>
      </div>
      {sentTo && (
        <Message tone="ok" urgent reveal>
          {t('mailDomain.send.sent', { to: sentTo })}
        </Message>
      )}
      {actions.errorOf('steps')}
    </form>
  )
}
