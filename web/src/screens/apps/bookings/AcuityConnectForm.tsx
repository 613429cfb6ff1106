/*
 * Collects an Acuity user ID and API key and exchanges them for a connection. Both values stay in
 * local state until ConnectForm calls connect, which sends them trimmed, empties the fields and
 * passes onDone a notice naming the account.
 */
import { useState } from 'react'
import { Field } from '../../../components/forms/Field.tsx'
import { SecretInput } from '../../../components/forms/SecretInput.tsx'
import { connectAcuity } from '../../../data/apps/bookings.ts'
import { useT } from '../../../i18n/useT.ts'
import { ConnectForm, type ConnectServiceProps } from '../ConnectForm.tsx'

export function AcuityConnectForm({ wsId, onDone }: ConnectServiceProps) {
  const { t } = useT()
  const [userId, setUserId] = useState('')
  const [apiKey, setApiKey] = useState('')

  // The fields are emptied only once connectAcuity has resolved, so a rejected attempt leaves the
  // typed values in place and never reaches onDone. An empty name falls back to the translated
  // service name.
  async function connect() {
    const { name } = await connectAcuity({ wsId, userId: userId.trim(), apiKey: apiKey.trim() })
    setUserId('')
    setApiKey('')
    onDone(t('booking.connectedNotice', { name: name || t('booking.acuity.name') }))
  }

  return (
    <ConnectForm
      steps={['booking.acuity.step1', 'booking.acuity.step2', 'booking.acuity.step3']}
      isFilled={userId.trim() !== '' && apiKey.trim() !== ''}
      connect={connect}
      note={t('booking.acuity.plan')}
    >
      <div className="bm-acuity-fields">
        <Field label={t('booking.acuity.userId')}>
          <input
            inputMode="numeric"
            autoComplete="off"
            value={userId}
            onChange={({ target }) => setUserId(target.value)}
          />
        </Field>
        <Field label={t('booking.acuity.apiKey')}>
          <SecretInput value={apiKey} onChange={({ target }) => setApiKey(target.value)} />
        </Field>
      </div>
    </ConnectForm>
  )
}
