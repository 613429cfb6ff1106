/*
 * Draws the dialog that leads a person through connecting a provider's accounts in three steps.
 * The flow object owns the state and the actions, so the components here keep no state of their
 * own and follow its phase. The phase decides which step is active, what step 3 says and whether
 * there is a footer. The footer has the buttons before the sign-in and after the result; in
 * between, the steps bring their own.
 */
import {
  connectProviderName,
  connectProviderTitle,
  isConnectProvider,
} from '../../../../../shared/channels/connect.ts'
import { Dialog } from '../../../components/dialogs/Dialog.tsx'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { countText } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'
import { ConnectStep } from './ConnectStep.tsx'
import { type ConnectState, connectStepState, publishDeniedAccounts } from './connectState.ts'
import type { ChannelConnect } from './useChannelConnect.ts'
import './ConnectDialog.css'

interface ConnectDialogProps {
  flow: ChannelConnect
  brands: readonly string[]
  workspaceName: string
}

const STEPS = [1, 2, 3] as const

export function ConnectDialog({ flow, brands, workspaceName }: ConnectDialogProps) {
  const { t } = useT()
  const { state } = flow
  // A null state is how the flow says that the dialog is closed.
  if (!state) return null
  const { provider, phase } = state
  // No onClose is passed while a start or save request runs. In the other phases flow.close also
  // raises the flow's generation, so a late answer can't reopen the dialog.
  const isLocked = phase === 'starting' || phase === 'saving'
  return (
    <Dialog
      onClose={isLocked ? undefined : flow.close}
      title={
        <>
          <span className="bm-connect-brands">
            {brands.map((brand) => (
              <BrandMark key={brand} brand={brand} shape="rounded" size={32} />
            ))}
          </span>
          {t('connect.title', { name: connectProviderTitle(provider) })}
        </>
      }
      footer={(phase === 'intro' || phase === 'done') && <ConnectFooter flow={flow} state={state} />}
    >
      <ol className="bm-connect-steps">
        {STEPS.map((n) => (
          <ConnectStep
            key={n}
            n={n}
            status={connectStepState(state, n)}
            text={stepText(n)}
            flow={flow}
            state={state}
            workspaceName={workspaceName}
          />
        ))}
      </ol>
    </Dialog>
  )

  // The JSX above can call this because function declarations are hoisted. For the same reason
  // TypeScript doesn't carry the null check on state in here, hence the `state?.` below.
  function stepText(n: (typeof STEPS)[number]): string {
    if (n === 3)
      return phase === 'done'
        ? countText(t, 'connect.doneCount', state?.connected ?? 0)
        : t('connect.stepDone')
    // Step 3 has returned by now, so n is 1 or 2. Providers without texts of their own share the
    // generic ones, for example `connect.generic.step1`.
    const texts = isConnectProvider(provider) ? provider : 'generic'
    return t(`connect.${texts}.step${n}`, { name: connectProviderName(provider) })
  }
}

interface ConnectFooterProps {
  flow: ChannelConnect
  state: ConnectState
}

function ConnectFooter({ flow, state }: ConnectFooterProps) {
  const { t } = useT()
  const name = connectProviderName(state.provider)
  if (state.phase === 'intro') {
    return (
      <>
        <p className="bm-hint bm-connect-note">{t('connect.nothingPosted')}</p>
        <button type="button" className="bm-btn bm-btn-secondary" onClick={flow.close}>
          {t('common.cancel')}
        </button>
        <BusyButton className="bm-btn bm-btn-primary" onClick={flow.start}>
          {t('connect.continue', { name })}
        </BusyButton>
      </>
    )
  }
  // The footer is rendered for intro and done, so the phase is done here. In another phase this
  // list would be empty.
  const denied = publishDeniedAccounts(state)
  if (denied.length === 0) {
    return (
      <button type="button" className="bm-btn bm-btn-primary" onClick={flow.close}>
        {t('common.close')}
      </button>
    )
  }
  // Connecting again runs the whole sign-in for the same provider. The phase becomes starting,
  // which also removes this footer.
  return (
    <>
      <Message tone="warn" urgent>
        {t('connect.publishOff', { accounts: denied.map((account) => account.name).join(', '), name })}
      </Message>
      <button type="button" className="bm-btn bm-btn-secondary" onClick={flow.close}>
        {t('connect.publishOffLater')}
      </button>
      <BusyButton className="bm-btn bm-btn-primary" onClick={flow.start}>
        {t('connect.connectAgain')}
      </BusyButton>
    </>
  )
}
