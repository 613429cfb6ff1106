import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Services } from '../../services.ts'

/** A request for a page of the site. */
export interface SiteRequest {
  request: IncomingMessage
  response: ServerResponse
  url: URL
  /** The path below the section, such as "brindlechat/inbox". */
  subpath: string
  services: Services
}

export type SiteHandler = (visit: SiteRequest) => Promise<void> | void
