/*
 * Turns on the general booking webhook and shows its URL. One request, bookingWebhookAddress,
 * serves three actions: turning on, showing the present URL, and replacing it when renew is true.
 * The answer is kept in local state and compared with the time in the stored connection at each
 * render, so a URL that has been replaced elsewhere disappears from this page.
 */
import { useState } from 'react'
import type { BookingSource } from '../../../../../shared/apps/bookings.ts'
import type { BookingAddress } from '../../../../../shared/apps/operations.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { CopyButton } from '../../../components/ui/CopyButton.tsx'
import { HelpLink } from '../../../components/ui/HelpLink.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { StepList } from '../../../components/ui/StepList.tsx'
import { bookingWebhookAddress } from '../../../data/apps/bookings.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { useStateWhileConnected } from '../useStateWhileConnected.ts'

interface BookingWebhookFormProps {
  wsId: string
  state: BookingSource
}

/** Anybody who has the webhook URL can send bookings, so it is only shown on request. */
export function BookingWebhookForm({ wsId, state }: BookingWebhookFormProps) {
  const { t } = useT()
  const { connected, addressMadeAt } = state
  // Filled by the button while the provider may still be unconnected, and meant to last into the
  // connected state, so that turning the webhook on shows its URL straight away.
  const [fetched, setFetched] = useStateWhileConnected<BookingAddress>(connected)
  const [isRenewing, setIsRenewing] = useState(false)
  const { error, attempt } = useAttempt()
  // Compares the stored time with that of the fetched URL: 2000 against 1000 means a newer URL
  // exists, while equal times keep the field visible. The check is off during a renewal, since the
  // stored time can change before the answer with the new URL gets here, and the field would
  // vanish in between.
  const isReplaced = !isRenewing && timestampMs(addressMadeAt) > (fetched?.madeAt ?? 0)
  const url = isReplaced ? undefined : fetched?.url

  // With renew false this asks for the URL without replacing it, both for turning on and for
  // showing. Errors go through attempt, whose error is shown below the button.
  const fetchUrl = (renew: boolean) =>
    attempt(async () => setFetched(await bookingWebhookAddress({ wsId, renew })))

  // Asks for confirmation before anything changes, and a refusal leaves all state as it was. The
  // flag is raised before the request and lowered after it, so the comparison above is skipped for
  // exactly that time.
  async function renew() {
    const confirmLabel = t('booking.webhook.renew')
    const message = t('booking.webhook.renewConfirm')
    if (!(await askConfirm({ message, confirmLabel }))) return
    setIsRenewing(true)
    await fetchUrl(true)
    setIsRenewing(false)
  }

  return (
    <>
      {!connected && (
        <StepList keys={['booking.webhook.step1', 'booking.webhook.step2', 'booking.webhook.step3']} />
      )}
      {url ? (
        <div className="bm-stack">
          <Field label={t('booking.webhook.address')}>
            <input readOnly value={url} onFocus={({ target }) => target.select()} />
          </Field>
          <div className="bm-row">
            <CopyButton
              staysCopied
              text={url}
              label={t('booking.webhook.copy')}
              copiedLabel={t('booking.webhook.copied')}
            />
            <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={renew}>
              {t('booking.webhook.renew')}
            </BusyButton>
          </div>
        </div>
      ) : (
        <BusyButton
          className={`bm-btn bm-btn-small ${connected ? 'bm-btn-secondary' : 'bm-btn-primary'}`}
          onClick={() => fetchUrl(false)}
        >
          {t(connected ? 'booking.webhook.show' : 'booking.webhook.turnOn')}
        </BusyButton>
      )}
      {error && <Message tone="danger">{error}</Message>}
      <p className="bm-hint">
        {t('booking.webhook.format')}{' '}
        <HelpLink topic="bookings" section="other-booking-systems">
          {t('booking.webhook.formatLink')}
        </HelpLink>
      </p>
    </>
  )
}
