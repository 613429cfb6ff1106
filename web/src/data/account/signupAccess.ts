import {
  normalizeAccessRequest,
  type SignupAccess,
  signupModeOf,
} from '../../../../shared/account/accessGate.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

interface LiveSignupAccess extends Partial<SignupAccess> {
  isKnown: boolean
  loading: boolean
}

export function useSignupAccess(uid: string | undefined): LiveSignupAccess {
  const mode = useLiveDocument(uid ? 'config/signup' : '', {
    label: '[access] sign-up mode listener',
    toItem: signupModeOf,
  })
  const request = useLiveDocument(uid ? `accessRequests/${uid}` : '', {
    label: '[access] request listener',
    toItem: normalizeAccessRequest,
  })
  // If sign-up is open, no access request is needed, so don't wait for it.
  const unknown = (mode.item === 'open' ? [mode] : [mode, request]).filter(({ isKnown }) => !isKnown)
  return {
    mode: mode.item,
    request: request.item,
    isKnown: unknown.length === 0,
    loading: unknown.some(({ error, timedOut }) => !error && !timedOut),
  }
}
