import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Services } from '../../services.ts'

/** A request for a page of the site. */
export interface Visit {
  request: IncomingMessage
  response: ServerResponse
  url: URL
  /** The path below the section, such as "brindlechat/inbox". */
  place: string
  services: Services
}

export type SitePages = (visit: Visit) => Promise<void> | void
