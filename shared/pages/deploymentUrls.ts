export interface DeploymentUrls {
  /** The host that serves all published pages, with its port if it has one. */
  domain: string
  /** The origin that serves the client. */
  origin: string
  /** The product's web site. */
  site: string
  supportEmail: string
}

/** Hosts that end in ".localhost" are on this machine, which has no HTTPS. */
export const pagesOrigin = (domain: string): string =>
  `${/\.localhost(?::\d+)?$/i.test(domain) ? 'http' : 'https'}://${domain}`

export const isDeploymentUrl = (url: string, { domain, origin }: DeploymentUrls): boolean =>
  URL.canParse(url) && [pagesOrigin(domain), origin].includes(new URL(url).origin)
