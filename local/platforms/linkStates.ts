import { hashText } from '../accounts/tokens.ts'
import { type Records, setRecord } from '../documents/records.ts'

/** The simulated result of checking a link: listed as unsafe, not responding, or impossible to check at the moment. */
export const LINK_STATES = ['unsafe', 'silent', 'unchecked'] as const
export type LinkState = (typeof LINK_STATES)[number]

/** Ignores the #fragment. */
const pathOf = (link: string): string => `localLinkStates/${hashText(link.replace(/#.*/s, ''))}`

/** Undefined if the link is fine. */
export const linkStateOf = (records: Records, link: string): LinkState | undefined =>
  records.get<{ state: LinkState }>(pathOf(link))?.state

export const buildLinkStateWrite = (link: string, state: LinkState | undefined) =>
  state ? setRecord(pathOf(link), { link, state }) : { path: pathOf(link), delete: true as const }
