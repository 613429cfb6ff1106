/**
 * Maps the `mode` query parameter to one of three kinds; a missing or unlisted mode gives 'other'.
 */
export type AuthActionKind = 'reset' | 'verify' | 'other'

const KINDS = new Map<string | null, AuthActionKind>([
  ['resetPassword', 'reset'],
  ['verifyEmail', 'verify'],
  ['verifyAndChangeEmail', 'verify'],
])

export function parseAuthAction(search: string): AuthActionKind {
  return KINDS.get(new URLSearchParams(search).get('mode')) ?? 'other'
}
