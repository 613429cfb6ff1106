/*
 * Shows one booking provider as a row: its status, its latest booking or error and, for owners,
 * the controls to connect and disconnect. What appears follows from the state prop combined with
 * the local isOpen flag, so a change in the stored connection alters the row without any action
 * here. The connect forms report success through onDone, which fills the notice kept in this row.
 */
import { useState } from 'react'
import type { BookingProvider, BookingSource } from '../../../../../shared/apps/bookings.ts'
import { recoverFocus } from '../../../components/hooks/recoverFocus.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { disconnectBooking } from '../../../data/apps/bookings.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatDateTime } from '../../../utils/time.ts'
import { DisconnectButton } from '../DisconnectButton.tsx'
import { useStateWhileConnected } from '../useStateWhileConnected.ts'
import { AcuityConnectForm } from './AcuityConnectForm.tsx'
import './BookingProviderRow.css'
import { BookingWebhookForm } from './BookingWebhookForm.tsx'
import { CalendlyConnectForm } from './CalendlyConnectForm.tsx'

interface BookingProviderRowProps {
  id: BookingProvider
  state: BookingSource
  isOwner: boolean
  wsId: string
  zone: string
}

export function BookingProviderRow({ id, state, isOwner, wsId, zone }: BookingProviderRowProps) {
  const { t } = useT()
  const { connected, name: account, lastEventAt, lastError } = state
  const name = t(`booking.${id}.name`)
  // Set by the Connect button. The Calendly and Acuity forms also require that the provider is not
  // connected, so they go away by themselves when the connection appears. The webhook form shows
  // when open or connected, so it stays mounted through that change and keeps the URL it has
  // fetched.
  const [isOpen, setIsOpen] = useState(false)
  // Held here and not in the connect form, because that form unmounts as soon as connected turns
  // true and would take the message with it.
  const [notice, setNotice] = useStateWhileConnected<string>(connected)

  // Closes the form first, so that the row returns to its Connect button and not to an open form.
  // The promise is returned for DisconnectButton to follow. The button is also offered when there
  // is only a lastError, so a connection that has stopped working can still be removed.
  function disconnect() {
    setIsOpen(false)
    return disconnectBooking({ wsId, provider: id })
  }

  return (
    <section className="bm-booking-row" aria-label={name}>
      <BrandMark brand={id} size={40} shape="rounded" />
      <div className="bm-stack">
        <div>
          <p className="bm-booking-name">
            <strong>{name}</strong>
            {connected && <span className="bm-badge bm-badge-ok">{t('integrations.connected')}</span>}
          </p>
          <p className="bm-secondary">
            {connected && account && t('booking.connectedAs', { name: account })}
            {connected && !account && t(`booking.${id}.on`)}
            {!connected && t(`booking.${id}.text`)}
          </p>
          {connected && (
            <p className="bm-hint">
              {lastEventAt
                ? t('booking.lastBooking', { when: formatDateTime(lastEventAt, zone) })
                : t('booking.noneYet')}
            </p>
          )}
          {lastError && <p className="bm-hint-error">{lastError}</p>}
        </div>
        {notice && <Message tone="ok">{notice}</Message>}
        {isOwner && !connected && !isOpen && (
          <button
            type="button"
            ref={recoverFocus}
            className="bm-btn bm-btn-secondary bm-btn-small"
            aria-label={`${t('integrations.connect')}: ${name}`}
            onClick={() => setIsOpen(true)}
          >
            {t('integrations.connect')}
          </button>
        )}
        {isOwner && isOpen && !connected && id === 'calendly' && (
          <CalendlyConnectForm wsId={wsId} onDone={setNotice} />
        )}
        {isOwner && isOpen && !connected && id === 'acuity' && (
          <AcuityConnectForm wsId={wsId} onDone={setNotice} />
        )}
        {isOwner && id === 'webhook' && (isOpen || connected) && (
          <BookingWebhookForm wsId={wsId} state={state} />
        )}
        {isOwner && (connected || lastError) && (
          <DisconnectButton question={t('booking.disconnectConfirm', { name })} disconnect={disconnect}>
            {t('booking.disconnect', { name })}
          </DisconnectButton>
        )}
      </div>
    </section>
  )
}
