const VERIFY_EMAIL_PATH = /^\/verify-email\?uid=[A-Za-z0-9]{10,128}&token=[0-9a-f]{64}$/

/** A chat with the agent, as the mail of a routine names it. */
const CHAT_PATH = /^\/w\/[\w-]{1,128}\/manager\?t=[\w.-]{1,256}$/

/** The only paths that the sign-in screen goes on to: whole links of mails. */
export function safeNextPath(value: unknown): string | null {
  return typeof value === 'string' && [VERIFY_EMAIL_PATH, CHAT_PATH].some((path) => path.test(value))
    ? value
    : null
}

export function verifyEmailPath(uid: string | null, token: string | null): string | null {
  return safeNextPath(`/verify-email?${new URLSearchParams({ uid: uid ?? '', token: token ?? '' })}`)
}
