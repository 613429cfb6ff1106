/*
 * Reads the sign-up settings and a user's access request, and derives from them what still keeps
 * the user from creating a workspace.
 */
import { parseOption, toRecord } from '../stored.ts'

export type AccessGateReason = 'verify_email' | 'request' | 'pending' | 'rejected'

export const REQUEST_STATUSES = ['pending', 'approved', 'rejected'] as const

export type RequestStatus = (typeof REQUEST_STATUSES)[number]

export interface SignupAccess {
  mode: 'open' | 'approval'
  request: { status?: unknown } | null
}

/**
 * Any mode other than `open`, or none, means `approval`, so a broken setting doesn't open sign-up.
 */
export const signupModeOf = (stored: unknown): SignupAccess['mode'] =>
  parseOption(toRecord(stored).mode, ['open']) ?? 'approval'

export const normalizeAccessRequest = (stored: unknown): SignupAccess['request'] =>
  stored === undefined ? null : toRecord(stored)

/** The reason why the user can't create a workspace yet. Null if they can. */
export function accessGateReasonOf(
  isAdmin: boolean,
  workspaceCount: number,
  user: { emailVerified?: boolean } | null,
  { mode, request }: SignupAccess,
): AccessGateReason | null {
  // The checks run from strongest to weakest: an existing workspace outweighs even a rejected
  // request, and an unconfirmed address is reported before the request is looked at.
  if (isAdmin || workspaceCount > 0) return null
  if (user?.emailVerified !== true) return 'verify_email'
  if (mode === 'open' || request?.status === 'approved') return null
  if (!request) return 'request'
  return request.status === 'rejected' ? 'rejected' : 'pending'
}
