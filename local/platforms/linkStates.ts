import { hashOf } from '../accounts/tokens.ts'
import { type Records, setRecord } from '../documents/records.ts'

/** What the world says of a link on a page: listed as unsafe, silent, or impossible to check at the moment. */
export const LINK_STATES = ['unsafe', 'silent', 'unchecked'] as const
export type LinkState = (typeof LINK_STATES)[number]

/** A place on a page is as safe as the page. */
const pathOf = (link: string): string => `localLinkStates/${hashOf(link.replace(/#.*/s, ''))}`

/** Undefined while all is well with it. */
export const linkStateOf = (records: Records, link: string): LinkState | undefined =>
  records.get<{ state: LinkState }>(pathOf(link))?.state

export const linkStateWrite = (link: string, state: LinkState | undefined) =>
  state ? setRecord(pathOf(link), { link, state }) : { path: pathOf(link), delete: true as const }
