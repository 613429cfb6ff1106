const VERIFY_EMAIL_PATH = /^\/verify-email\?uid=[A-Za-z0-9]{10,128}&token=[0-9a-f]{64}$/

/** The only path that the sign-in screen returns to: a whole link of a confirmation mail. */
export function safeNextPath(value: unknown): string | null {
  return typeof value === 'string' && VERIFY_EMAIL_PATH.test(value) ? value : null
}

export function verifyEmailPath(uid: string | null, token: string | null): string | null {
  return safeNextPath(`/verify-email?${new URLSearchParams({ uid: uid ?? '', token: token ?? '' })}`)
}
