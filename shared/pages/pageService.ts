/** What the rules of pages are told of the deployment. */
export interface PageService {
  /** The host that everybody's pages are served at, with its port where it has one. */
  domain: string
  /** Where the client is served. */
  origin: string
  /** The product's web site. */
  site: string
  supportEmail: string
}

/** Names that end in ".localhost" lead to this machine, where there is no HTTPS. */
export const pagesOrigin = (domain: string): string =>
  `${/\.localhost(?::\d+)?$/i.test(domain) ? 'http' : 'https'}://${domain}`

/** Whether a whole address is one of the deployment's own, which is as good as one that begins with "https://". */
export const isOwnAddress = (address: string, { domain, origin }: PageService): boolean =>
  URL.canParse(address) && [pagesOrigin(domain), origin].includes(new URL(address).origin)
