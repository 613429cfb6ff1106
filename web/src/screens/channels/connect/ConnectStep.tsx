/*
 * Renders one numbered step of the connect dialog: its bullet, its text and, depending on the
 * status, an error or the controls of the phase. The status comes from the parent, which derives
 * it from the same state that is passed here. An active step 1 shows the sign-in and an active
 * step 2 the accounts, while step 3 has just its text. Buttons call the flow's methods, and the
 * resulting state comes back through the props.
 */
import { Check, TriangleAlert } from 'lucide-react'
import { connectProviderName } from '../../../../../shared/channels/connect.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Spinner } from '../../../components/ui/Spinner.tsx'
import { useT } from '../../../i18n/useT.ts'
import { ConnectAccountList } from './ConnectAccountList.tsx'
import type { ConnectError, ConnectState, StepState } from './connectState.ts'
import type { ChannelConnect } from './useChannelConnect.ts'

interface ConnectStepProps {
  n: number
  status: StepState
  text: string
  flow: ChannelConnect
  state: ConnectState
  workspaceName: string
}

export function ConnectStep({ n, status, text, flow, state, workspaceName }: ConnectStepProps) {
  const { phase, provider, error } = state
  const isActive = status === 'active'
  /** Whether the text says how many accounts were connected. */
  const isResult = n === 3 && phase === 'done'
  // In the phases closed and pick the step waits for the person, so its bullet shows the number.
  // While waiting, for example, step 1 has a spinner; once the window is closed, it shows 1 again.
  const isSpinning = isActive && phase !== 'closed' && phase !== 'pick'
  // Step 3 renders its status region from the start and leaves it empty until the phase is done.
  // Screen readers announce text that is added to an existing live region, but may miss a region
  // that appears together with its text.
  return (
    <li className={`bm-connect-step bm-connect-${status}`} aria-current={isActive ? 'step' : undefined}>
      <ConnectStepBullet n={n} status={status} spinning={isSpinning} />
      <div>
        <p>
          {!isResult && text}
          {n === 3 && <span role="status">{isResult && text}</span>}
        </p>
        {status === 'error' && error && <Failure error={error} provider={provider} onRetry={flow.retry} />}
        {isActive && n === 1 && <SignInStep flow={flow} state={state} />}
        {isActive && n === 2 && <AccountsStep flow={flow} state={state} workspaceName={workspaceName} />}
      </div>
    </li>
  )
}

interface ConnectStepBulletProps {
  n: number
  status: StepState
  spinning: boolean
}

/**
 * The bullet is hidden from assistive technology; the list item marks the active step with
 * aria-current instead.
 */
function ConnectStepBullet({ n, status, spinning }: ConnectStepBulletProps) {
  return (
    <span className="bm-connect-bullet" aria-hidden="true">
      {status === 'done' && <Check size={16} />}
      {status === 'error' && <TriangleAlert size={16} />}
      {(status === 'active' || status === 'todo') && (spinning ? <Spinner size={14} /> : n)}
    </span>
  )
}

function ConnectBusyLine({ text }: { text: string }) {
  return (
    <p className="bm-connect-busy" role="status">
      <Spinner size={14} />
      {text}
    </p>
  )
}

interface FailureProps {
  error: ConnectError
  provider: string
  onRetry: () => Promise<void>
}

/**
 * An error has either a key, which is translated here with the provider's name, or a message that
 * is shown as it is. The detail is the platform's own wording and gets a separate line, which is
 * left out if it is empty.
 */
function Failure({ error: { key, detail, message }, provider, onRetry }: FailureProps) {
  const { t } = useT()
  const name = connectProviderName(provider)
  return (
    <>
      <p className="bm-connect-failure" role="alert">
        {key ? t(key, { name }) : message}
      </p>
      {detail && <p className="bm-hint">{t('connect.platformSaid', { name, text: detail })}</p>}
      <BusyButton onClick={onRetry}>{t('connect.tryAgain')}</BusyButton>
    </>
  )
}

type StepContentProps = Pick<ConnectStepProps, 'flow' | 'state'>

/**
 * Step 1 is active in the phases starting, waiting and closed. The first two share the busy line
 * below.
 */
function SignInStep({ flow, state: { phase, provider } }: StepContentProps) {
  const { t } = useT()
  const name = connectProviderName(provider)
  if (phase === 'closed') {
    return (
      <>
        <p role="status">{t('connect.closed', { name })}</p>
        <BusyButton onClick={flow.start}>{t('connect.startAgain')}</BusyButton>
      </>
    )
  }
  return (
    <>
      <ConnectBusyLine text={t('connect.waiting', { name })} />
      <p className="bm-hint">{t('connect.waitingHint', { name })}</p>
    </>
  )
}

function AccountsStep({
  flow,
  state: { phase, accounts, selected },
  workspaceName,
}: StepContentProps & { workspaceName: string }) {
  const { t } = useT()
  // Here the phase is connecting or saving. If the pick is skipped, the state goes from one to the
  // other and the list never appears.
  if (phase !== 'pick') {
    return <ConnectBusyLine text={t(phase === 'saving' ? 'connect.adding' : 'connect.connecting')} />
  }
  return (
    <>
      <p className="bm-hint">{t('channels.pickText', { ws: workspaceName })}</p>
      <ConnectAccountList accounts={accounts} selected={selected} onToggle={flow.toggle} />
      <BusyButton className="bm-btn bm-btn-primary" disabled={selected.length === 0} onClick={flow.save}>
        {t('channels.pickConfirm', { n: selected.length })}
      </BusyButton>
    </>
  )
}
