import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Services } from '../../services.ts'

interface SiteRequest {
  request: IncomingMessage
  response: ServerResponse
  url: URL
  /** The path below the site's section: "brindlechat/inbox" for `/local/site/help/brindlechat/inbox`. */
  subpath: string
  services: Services
}

export type SiteHandler = (request: SiteRequest) => Promise<void> | void
