import type { Handler } from '../../../http.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'

export const AUTHORIZATION_PATH = /^\/(?:\.well-known\/oauth-|api\/oauth\/)/

export function authorizationHandler(_services: Services): Handler {
  return () => {
    throw new StatusError('UNIMPLEMENTED', 'Not yet.')
  }
}
