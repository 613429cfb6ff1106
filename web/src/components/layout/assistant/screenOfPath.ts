/** The first path segment after the workspace id, such as `inbox`. */
export const screenOfPath = (pathname: string): string =>
  /^\/w\/[^/]+\/([^/?]+)/.exec(pathname)?.[1] ?? 'calendar'
