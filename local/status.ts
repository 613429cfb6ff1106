/*
 * Ties each named failure to the HTTP code it is sent with, and gives code an error that carries
 * such a name. Different names may share a code: 400 and 409 each stand for two, so only `status`
 * tells those apart.
 */
import type { RefusalDetails } from '../shared/refusalReason.ts'

export const HTTP_CODES = {
  INVALID_ARGUMENT: 400,
  FAILED_PRECONDITION: 400,
  UNAUTHENTICATED: 401,
  PERMISSION_DENIED: 403,
  NOT_FOUND: 404,
  ABORTED: 409,
  ALREADY_EXISTS: 409,
  RESOURCE_EXHAUSTED: 429,
  INTERNAL: 500,
  UNIMPLEMENTED: 501,
  UNAVAILABLE: 503,
  DEADLINE_EXCEEDED: 504,
} as const

export type Status = keyof typeof HTTP_CODES

/** Write `message` for the user, because the client may show it. */
export class StatusError extends Error {
  readonly status: Status
  readonly details: RefusalDetails | undefined

  constructor(status: Status, message: string, details?: RefusalDetails) {
    super(message)
    this.name = 'StatusError'
    this.status = status
    this.details = details
  }
}
