/** Returns `inbox` for `/w/abc/inbox/123`. A path outside a workspace, such as `/account`, counts as `calendar`. */
export const screenOfPath = (pathname: string): string =>
  /^\/w\/[^/]+\/([^/?]+)/.exec(pathname)?.[1] ?? 'calendar'
