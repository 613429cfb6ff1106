/*
 * Combines the sign-up mode and the user's access request into one live state, with the loading
 * state of just those listeners that matter.
 */
import {
  normalizeAccessRequest,
  type SignupAccess,
  signupModeOf,
} from '../../../../shared/account/accessGate.ts'
import { combineListStates, type ListState } from '../../services/listState.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

interface LiveSignupAccess extends Partial<SignupAccess>, ListState {}

export function useSignupAccess(uid: string | undefined): LiveSignupAccess {
  const mode = useLiveDocument(uid ? 'config/signup' : '', {
    label: '[access] sign-up mode listener',
    toItem: signupModeOf,
  })
  // This hook runs even if sign-up is open, because React needs the same hooks in every render.
  const request = useLiveDocument(uid ? `accessRequests/${uid}` : '', {
    label: '[access] request listener',
    toItem: normalizeAccessRequest,
  })
  // If sign-up is open, no access request is needed, so don't wait for it.
  const needed = mode.item === 'open' ? [mode] : [mode, request]
  return { mode: mode.item, request: request.item, ...combineListStates(...needed) }
}
