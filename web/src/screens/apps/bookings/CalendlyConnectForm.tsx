/*
 * Collects a personal Calendly token and exchanges it for a connection. ConnectForm runs connect,
 * which sends the trimmed token and then reports the account name through onDone.
 */
import { useState } from 'react'
import { Field } from '../../../components/forms/Field.tsx'
import { SecretInput } from '../../../components/forms/SecretInput.tsx'
import { connectCalendly } from '../../../data/apps/bookings.ts'
import { useT } from '../../../i18n/useT.ts'
import { ConnectForm, type ConnectServiceProps } from '../ConnectForm.tsx'

export function CalendlyConnectForm({ wsId, onDone }: ConnectServiceProps) {
  const { t } = useT()
  const [token, setToken] = useState('')

  // Clearing the token comes after the awaited call, so the user can correct and resend it after a
  // failure. The notice uses the translated service name when the returned name is empty.
  async function connect() {
    const { name } = await connectCalendly({ wsId, token: token.trim() })
    setToken('')
    onDone(t('booking.connectedNotice', { name: name || t('booking.calendly.name') }))
  }

  return (
    <ConnectForm
      steps={['booking.calendly.step1', 'booking.calendly.step2', 'booking.calendly.step3']}
      isFilled={token.trim() !== ''}
      connect={connect}
      note={t('booking.calendly.plan')}
    >
      <Field label={t('booking.calendly.token')}>
        <SecretInput value={token} onChange={({ target }) => setToken(target.value)} />
      </Field>
    </ConnectForm>
  )
}
