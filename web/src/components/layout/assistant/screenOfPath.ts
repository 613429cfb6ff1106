/** Returns `inbox` for `/w/abc/inbox/123`, and `calendar` for a path that names no screen, such as `/w/abc`. */
export const screenOfPath = (pathname: string): string =>
  /^\/w\/[^/]+\/([^/?]+)/.exec(pathname)?.[1] ?? 'calendar'
