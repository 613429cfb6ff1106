import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Services } from '../../services.ts'

/** Somebody asks for a page of the site. */
export interface Visit {
  request: IncomingMessage
  response: ServerResponse
  url: URL
  /** What follows the section in the address: "brindlechat/inbox". */
  place: string
  services: Services
}

export type SitePages = (visit: Visit) => Promise<void> | void
