export interface DeploymentUrls {
  /** The host of published pages, with its port if it has one. */
  domain: string
  /** The origin of Brindlemark's client, such as `https://app.brindlemark.com`. */
  origin: string
  /** Brindlemark's own web site. */
  site: string
  supportEmail: string
}

/** The local server at ".localhost" has no HTTPS. */
export const pagesOrigin = (domain: string): string =>
  `${/\.localhost(?::\d+)?$/i.test(domain) ? 'http' : 'https'}://${domain}`

export const isDeploymentUrl = (url: string, { domain, origin }: DeploymentUrls): boolean =>
  URL.canParse(url) && [pagesOrigin(domain), origin].includes(new URL(url).origin)
