import {
  normalizeAccessRequest,
  type SignupAccess,
  signupModeOf,
} from '../../../../shared/account/accessGate.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

/** Whether sign-up is open, and the user's own request to be let in; both live. */
export function useSignupAccess(uid: string | undefined): Partial<SignupAccess> & { loading: boolean } {
  const { item: mode } = useLiveDocument(uid ? 'config/signup' : '', {
    failure: '[access] sign-up mode listener',
    toItem: signupModeOf,
  })
  const { item: request } = useLiveDocument(uid ? `accessRequests/${uid}` : '', {
    failure: '[access] request listener',
    toItem: normalizeAccessRequest,
  })
  return { mode, request, loading: mode === undefined || request === undefined }
}
