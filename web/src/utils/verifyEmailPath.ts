const VERIFY_EMAIL_PATH = /^\/verify-email\?uid=[A-Za-z0-9]{10,128}&token=[0-9a-f]{64}$/

const SCREEN_PATH =
  /^\/w\/[\w-]{1,128}\/(?:manager\?t=[\w.-]{1,256}|inbox\?c=[\w.%-]{1,512}|compose\/[\w-]{1,128}|channels|analytics|queue(?:\?status=draft)?|contacts|mail(?:\/(?:automations\/)?[\w-]{1,128})?|email\/settings|pages(?:\/[\w-]{1,128})?)$/

const ADMIN_PATH = /^\/admin(?:\/access)?$/

/** Returns the path if the sign-in screen may redirect to it. The fixed list prevents open redirects. */
export function safeNextPath(value: unknown): string | null {
  return typeof value === 'string' &&
    [VERIFY_EMAIL_PATH, SCREEN_PATH, ADMIN_PATH].some((path) => path.test(value))
    ? value
    : null
}

export function verifyEmailPath(uid: string | null, token: string | null): string | null {
  return safeNextPath(`/verify-email?${new URLSearchParams({ uid: uid ?? '', token: token ?? '' })}`)
}
