import {
  normalizeAccessRequest,
  type SignupAccess,
  signupModeOf,
} from '../../../../shared/account/accessGate.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

interface LiveSignupAccess extends Partial<SignupAccess> {
  /** False also where the server refuses to say it, or does not answer. */
  isKnown: boolean
  loading: boolean
}

/** Whether sign-up is open, and the user's own request to be let in; both live. */
export function useSignupAccess(uid: string | undefined): LiveSignupAccess {
  const mode = useLiveDocument(uid ? 'config/signup' : '', {
    failure: '[access] sign-up mode listener',
    toItem: signupModeOf,
  })
  const request = useLiveDocument(uid ? `accessRequests/${uid}` : '', {
    failure: '[access] request listener',
    toItem: normalizeAccessRequest,
  })
  // Where sign-up is open, nobody needs a request.
  const unknown = (mode.item === 'open' ? [mode] : [mode, request]).filter(({ isKnown }) => !isKnown)
  return {
    mode: mode.item,
    request: request.item,
    isKnown: unknown.length === 0,
    loading: unknown.some(({ error, timedOut }) => !error && !timedOut),
  }
}
