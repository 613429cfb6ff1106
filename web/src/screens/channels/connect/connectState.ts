/*
 * Holds the rules of the connect dialog as pure functions, apart from React and the requests. The
 * reducer turns an action into the next state, with null for a closed dialog. Actions that open,
 * close or bring back a sign-in are handled first, and the rest reach a second reducer just while
 * a dialog is open. Phases map to three visible steps, from which the step states are derived. A
 * failure records its phase, and the recovery is chosen from that and from the data still at hand.
 */
import {
  canSkipPick,
  type PendingAccount,
  preselectAccounts,
} from '../../../../../shared/channels/connect.ts'
import { parseNumber, toList } from '../../../../../shared/stored.ts'
import type { MessageKey } from '../../../i18n/messages.ts'

/**
 * The error phase is missing from the map below because its step depends on where the failure
 * happened.
 */
type ConnectPhase = keyof typeof CONNECT_PHASE_STEPS | 'error'

/**
 * Step 0 lies before the first step, so during intro all three are still to do.
 */
const CONNECT_PHASE_STEPS = {
  intro: 0,
  starting: 1,
  waiting: 1,
  closed: 1,
  connecting: 2,
  pick: 2,
  saving: 2,
  done: 3,
}

export interface ConnectError {
  step: number
  /** The phase in which it happened. */
  from: ConnectPhase
  key?: MessageKey
  /** The platform's own error message. */
  detail?: string
  /**
   * Set by the fail action, which has no key. The text is shown untranslated, so it must already
   * be in the person's language.
   */
  message?: string
}

export interface ConnectState {
  provider: string
  phase: ConnectPhase
  /** The id of the access that the platform has granted. `oauthPendingAccounts` lists the accounts that it covers. */
  pendingId?: string
  /**
   * Kept after saving, because publishDeniedAccounts needs the accounts and the selection once the
   * phase is done.
   */
  accounts: PendingAccount[]
  selected: string[]
  connected: number
  publishDenied: string[]
  error?: ConnectError
}

/**
 * Null is allowed because URLSearchParams.get returns it for a missing parameter.
 */
interface ReturnedError {
  error?: string | null
  errorCode?: string | null
}

export type ConnectAction =
  | { type: 'open' | 'resumeClosed'; provider: string }
  | { type: 'close' | 'start' | 'redirected' | 'windowClosed' | 'save' | 'retry' }
  | { type: 'returned'; provider: string; pendingId: string }
  | ({ type: 'returnedError'; provider: string } & ReturnedError)
  | { type: 'accounts'; accounts: unknown }
  | { type: 'toggle'; id: string }
  | { type: 'saved'; connected: unknown; publishDenied?: unknown }
  | { type: 'fail'; message: string }

const createState = (provider: string, phase: ConnectPhase): ConnectState => ({
  provider,
  phase,
  accounts: [],
  selected: [],
  connected: 0,
  publishDenied: [],
})

/**
 * Drops what belongs to one particular sign-in. Without it, a new sign-in could be shown with the
 * accounts or the pending id of the last one.
 */
const RESET = { pendingId: undefined, accounts: [], selected: [], error: undefined }

export function connectReducer(state: ConnectState | null, action: ConnectAction): ConnectState | null {
  switch (action.type) {
    case 'open':
      return createState(action.provider, 'intro')
    case 'close':
      return null
    case 'resumeClosed':
      // A dialog that is already open takes precedence over an unfinished sign-in from before.
      return state ?? createState(action.provider, 'closed')
    case 'returned':
      return {
        ...(state ?? createState('', 'connecting')),
        ...RESET,
        provider: action.provider || (state?.provider ?? ''),
        phase: 'connecting',
        pendingId: action.pendingId,
      }
    // Clearing the pending id makes a retry start a new sign-in, since neither of the other
    // recoveries works without it.
    case 'returnedError':
      return {
        ...(state ?? createState('', 'error')),
        provider: action.provider || (state?.provider ?? ''),
        phase: 'error',
        pendingId: undefined,
        error: { step: 1, from: 'waiting', ...connectErrorFromReturn(action) },
      }
    default:
      return state && reduceOpenDialog(state, action)
  }
}

function reduceOpenDialog(state: ConnectState, action: ConnectAction): ConnectState {
  const { phase, selected } = state
  switch (action.type) {
    case 'start':
      return { ...state, phase: 'starting', error: undefined }
    case 'redirected':
      // If the window was closed before this action arrives, the phase is already closed and must
      // stay so.
      return phase === 'starting' ? { ...state, phase: 'waiting' } : state
    case 'windowClosed':
      // The window also closes after a successful sign-in. By then the phase may be connecting or
      // later, and the notice must not undo it.
      return phase === 'waiting' || phase === 'starting' ? { ...state, phase: 'closed' } : state
    case 'accounts':
      return withAccounts(state, toList(action.accounts) as PendingAccount[])
    case 'toggle': {
      if (phase !== 'pick') return state
      // With a and b selected, toggling b leaves one id, which is fewer than two, so b is removed.
      // Toggling c removes nothing, so c is appended.
      const remaining = selected.filter((id) => id !== action.id)
      return { ...state, selected: remaining.length < selected.length ? remaining : [...selected, action.id] }
    }
    case 'save':
      return phase === 'pick' && selected.length > 0 ? { ...state, phase: 'saving' } : state
    case 'saved':
      // Accepted in every phase, because a return with a finished connection goes straight from
      // intro to done. A count that can't be parsed becomes 0.
      return {
        ...state,
        phase: 'done',
        connected: parseNumber(action.connected) ?? 0,
        publishDenied: toList(action.publishDenied) as string[],
        pendingId: undefined,
        error: undefined,
      }
    case 'fail':
      return {
        ...state,
        phase: 'error',
        error: { step: connectStep(state) || 1, from: phase, message: action.message },
      }
    case 'retry': {
      const recovery = connectRecovery(state)
      if (recovery === 'pick') return { ...state, phase: 'pick', error: undefined }
      if (recovery === 'load') return { ...state, phase: 'connecting', error: undefined }
      // Signing in again makes the earlier grant and its accounts obsolete, whereas the two
      // recoveries above still need them.
      return { ...state, ...RESET, phase: 'starting' }
    }
    default:
      return state
  }
}

/**
 * The resulting phase tells the caller what to do next: saving means that the selected accounts
 * have to be sent at once, without the person's choice.
 */
function withAccounts(state: ConnectState, accounts: PendingAccount[]): ConnectState {
  if (accounts.length === 0) {
    // The pending id stays, so connectRecovery answers load for this error. The hook's retry
    // checks the key and starts a new sign-in instead.
    const error: ConnectError = { step: 2, from: 'connecting', key: 'connect.err.noAccounts' }
    return { ...state, phase: 'error', accounts, error }
  }
  return canSkipPick(state.provider, accounts)
    ? { ...state, phase: 'saving', accounts, selected: accounts.map(({ channelId }) => channelId) }
    : { ...state, phase: 'pick', accounts, selected: preselectAccounts(accounts) }
}

function connectStep({ phase, error }: ConnectState): number {
  return phase === 'error' ? (error?.step ?? 1) : CONNECT_PHASE_STEPS[phase]
}

export type StepState = 'todo' | 'active' | 'done' | 'error'

export function connectStepState(state: ConnectState, n: number): StepState {
  const step = connectStep(state)
  // The phase done has to be tested here: its step is 3, so step 3 would otherwise count as
  // active. In the phase pick, step 1 is done, 2 is active and 3 is still to do.
  if (state.phase === 'done' || n < step) return 'done'
  if (n > step) return 'todo'
  return state.phase === 'error' ? 'error' : 'active'
}

export function connectRecovery({ phase, error, pendingId, accounts }: ConnectState) {
  if (phase !== 'error') return null
  // Going back to the list takes both the grant and its accounts. If either is missing, the person
  // has to sign in again.
  if (error?.from === 'saving' && pendingId && accounts.length > 0) return 'pick'
  return error?.from === 'connecting' && pendingId ? 'load' : 'start'
}

export function publishDeniedAccounts({ phase, accounts, selected, publishDenied }: ConnectState) {
  if (phase !== 'done') return []
  // Accounts named by the save's answer count as they are. Those flagged when they were offered
  // count just if they were selected.
  return accounts.filter(
    (account) =>
      publishDenied.includes(account.channelId) ||
      (account.publishDenied && selected.includes(account.channelId)),
  )
}

const DETAIL_MAX = 200

export function connectErrorFromReturn(returned: ReturnedError): Pick<ConnectError, 'key' | 'detail'> {
  const [error, errorCode] = [returned.error ?? '', returned.errorCode ?? '']
  // The loose pattern is applied to the code and not to the error, whose free text might contain
  // such a word for another reason.
  const isDenied = [error, errorCode].includes('access_denied') || /denied|cancel/i.test(errorCode)
  if (isDenied) return { key: 'connect.err.denied' }
  if (error === 'no_accounts') return { key: 'connect.err.noAccounts' }
  if (error === 'unknown_provider') return { key: 'connect.err.notAvailable' }
  // Both words are required, in either order: "The State has expired" matches, but "expired" alone
  // is a platform error.
  if (/state/i.test(error) && /invalid|expired/i.test(error)) return { key: 'connect.err.expired' }
  return { key: 'connect.err.platform', detail: error.slice(0, DETAIL_MAX) }
}
