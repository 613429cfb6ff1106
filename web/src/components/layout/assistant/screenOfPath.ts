/** The screen of a workspace that an address leads to. */
export const screenOfPath = (pathname: string): string =>
  /^\/w\/[^/]+\/([^/?]+)/.exec(pathname)?.[1] ?? 'calendar'
