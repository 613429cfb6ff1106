/** For example, `inbox` for `/w/abc/inbox/123`. */
export const screenOfPath = (pathname: string): string =>
  /^\/w\/[^/]+\/([^/?]+)/.exec(pathname)?.[1] ?? 'calendar'
