import { oneOf, recordOf } from '../stored.ts'

/** Why somebody may not create a workspace yet. */
export type AccessGateReason = 'verify_email' | 'request' | 'pending' | 'rejected'

export const REQUEST_STATUSES = ['pending', 'approved', 'rejected'] as const

export type RequestStatus = (typeof REQUEST_STATUSES)[number]

export interface SignupAccess {
  mode: 'open' | 'approval'
  /** The person's own request to be let in. */
  request: { status?: unknown } | null
}

export const signupModeOf = (stored: unknown): SignupAccess['mode'] =>
  oneOf(recordOf(stored).mode, ['open']) ?? 'approval'

export const normalizeAccessRequest = (stored: unknown): SignupAccess['request'] =>
  stored === undefined ? null : recordOf(stored)

/** The first rule that fits decides. A member of a workspace is never gated, nor is an operator. */
export function accessGateReasonOf(
  isAdmin: boolean,
  workspaceCount: number,
  user: { emailVerified?: boolean } | null,
  { mode, request }: SignupAccess,
): AccessGateReason | null {
  if (isAdmin || workspaceCount > 0) return null
  if (user?.emailVerified !== true) return 'verify_email'
  if (mode === 'open' || request?.status === 'approved') return null
  if (!request) return 'request'
  return request.status === 'rejected' ? 'rejected' : 'pending'
}
