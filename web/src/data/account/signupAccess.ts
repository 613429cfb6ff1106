import {
  normalizeAccessRequest,
  type SignupAccess,
  signupModeOf,
} from '../../../../shared/account/accessGate.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

/** Whether sign-up is open, and the user's own request to be let in; both live. */
export function useSignupAccess(uid: string | undefined): Partial<SignupAccess> & { loading: boolean } {
  const { item: mode, error: modeError } = useLiveDocument(uid ? 'config/signup' : '', {
    failure: '[access] sign-up mode listener',
    toItem: signupModeOf,
  })
  const { item: request, error: requestError } = useLiveDocument(uid ? `accessRequests/${uid}` : '', {
    failure: '[access] request listener',
    toItem: normalizeAccessRequest,
  })
  const loading = (mode === undefined && !modeError) || (request === undefined && !requestError)
  return { mode, request, loading }
}
