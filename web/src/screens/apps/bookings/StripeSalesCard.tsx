/*
 * Shows the sales that Stripe reports for the current workspace, or the form to connect it. The
 * stored connection decides between the two, and only owners get the form and the disconnect
 * button. A successful connect sets a notice held by the card, while the sales figures come from
 * the loaded record. Live and test connections share the same layout but differ in badge and
 * hints.
 */
import { useState } from 'react'
import type { StripeSalesIntegration } from '../../../../../shared/apps/stripeSales.ts'
import { formatMoney, largestCurrencyEntry } from '../../../../../shared/money.ts'
import { formatMonthKey } from '../../../../../shared/monthKey.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { SecretInput } from '../../../components/forms/SecretInput.tsx'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { HelpLink } from '../../../components/ui/HelpLink.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { connectStripeSales, disconnectStripeSales, useStripeSales } from '../../../data/apps/stripeSales.ts'
import { countText } from '../../../i18n/countText.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { useT } from '../../../i18n/useT.ts'
import { AppCard } from '../AppCard.tsx'
import { ConnectForm, type ConnectServiceProps } from '../ConnectForm.tsx'
import { DisconnectButton } from '../DisconnectButton.tsx'
import { useStateWhileConnected } from '../useStateWhileConnected.ts'

export function StripeSalesCard() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''
  const { item: stripe } = useStripeSales(wsId)
  // This hook has to run before the early return below, since React needs the same hooks on each
  // render. The record may not be loaded yet, hence the optional access. The notice lives in the
  // card because the connect form unmounts once the connection exists.
  const [notice, setNotice] = useStateWhileConnected<string>(stripe?.connected)

  if (!stripe) return null
  return (
    <AppCard
      mark={<BrandMark brand="stripe" size={40} shape="rounded" />}
      title={t('stripeSales.title')}
      text={t('stripeSales.text')}
      state={stripe.connected && <StripeState livemode={stripe.livemode} />}
    >
      {stripe.connected && <StripeSales stripe={stripe} />}
      {stripe.connected && isOwner && (
        <DisconnectButton
          question={t('stripeSales.disconnectConfirm')}
          disconnect={() => disconnectStripeSales({ wsId })}
        >
          {t('stripeSales.disconnect')}
        </DisconnectButton>
      )}
      {!stripe.connected && isOwner && <StripeConnectForm wsId={wsId} onDone={setNotice} />}
      {!stripe.connected && !isOwner && <p className="bm-secondary">{t('integrations.ownerOnly')}</p>}
      {notice && <Message tone="ok">{notice}</Message>}
    </AppCard>
  )
}

/**
 * The green badge is kept for live connections, so a test key is not mistaken for one that counts
 * real sales.
 */
function StripeState({ livemode }: Pick<StripeSalesIntegration, 'livemode'>) {
  const { t } = useT()
  return livemode ? (
    <span className="bm-badge bm-badge-ok">{t('integrations.connected')}</span>
  ) : (
    <span className="bm-badge">{t('stripeSales.testMode')}</span>
  )
}

/**
 * Shows money in one currency only, the largest of the month, next to the number of purchases,
 * which is not split by currency. Revenue of 45,000 in sek and 900 in eur with 3 sales reads as
 * SEK 450 from 3 purchases.
 */
function StripeSales({ stripe }: { stripe: StripeSalesIntegration }) {
  const { t } = useT()
  const month = formatMonthKey(Date.now())
  // An entry is a pair of currency and amount, which is why formatMoney gets index 1 before index
  // 0. Without an entry the text says that there are no purchases yet, whatever the count is.
  const largest = largestCurrencyEntry(stripe.revenue[month])
  // A month without a count, or one below zero, is shown as 0.
  const n = Math.max(0, stripe.sales[month] ?? 0)
  return (
    <>
      <p>
        <strong>
          {largest
            ? countText(t, 'stripeSales.thisMonth', n, {
                money: formatMoney(largest[1], largest[0], intlLocale()),
              })
            : t('stripeSales.noneYet')}
        </strong>
      </p>
      <p className="bm-hint">{t('stripeSales.how')}</p>
      {!stripe.livemode && <p className="bm-hint">{t('stripeSales.testCount', { n: stripe.testSales })}</p>}
    </>
  )
}

/**
 * Takes a restricted Stripe key. Its mode is not asked for: the answer from connectStripeSales
 * tells whether the key is live.
 */
function StripeConnectForm({ wsId, onDone }: ConnectServiceProps) {
  const { t } = useT()
  const [key, setKey] = useState('')

  // The key leaves local state as soon as it has been accepted, and stays in the field if the call
  // rejects. The livemode in the answer then selects the notice for a live or a test connection.
  async function connect() {
    const { livemode } = await connectStripeSales({ wsId, key: key.trim() })
    setKey('')
    onDone(t(livemode ? 'stripeSales.connected' : 'stripeSales.connectedTest'))
  }

  return (
    <ConnectForm
      steps={['stripeSales.step1', 'stripeSales.step2', 'stripeSales.step3']}
      isFilled={key.trim() !== ''}
      connect={connect}
      note={
        <>
          {t('stripeSales.safe')}{' '}
          <HelpLink topic="link-tracking" section="sales-from-stripe">
            {t('stripeSales.help')}
          </HelpLink>
        </>
      }
    >
      <Field label={t('stripeSales.key')}>
        <SecretInput placeholder="rk_live_..." value={key} onChange={({ target }) => setKey(target.value)} />
      </Field>
    </ConnectForm>
  )
}
