import type { MailFooterContext } from '../../../../shared/mail/render/renderContext.ts'
import { collectionIn, pathIn } from '../../../../shared/recordPath.ts'
import { idOf } from '../../../../shared/stored.ts'
import type { Services } from '../../../services.ts'
import { mailboxOf } from '../../inbox/addressConsent.ts'

/**
 * What lies under a campaign that goes out, where no client reads:
 * - `letter/sent`, a `Letter`: what is the same in everybody's mail, beside the e-mail itself. An automation's e-mail may
 *   change while it goes out; each state of it lies beside that under an id of its own, as an `Edition`;
 * - `mails/{id}`, a `SentMail`: one for each mailbox;
 * - `tally/all`, a `Tally`: what has become of them (`tally.ts`).
 */

/** How the workspace signed when the sending began. */
export interface Letter extends MailFooterContext {
  /** As people see it: a name and an address. */
  from: string
  replyTo: string
}

export interface Edition extends Letter {
  content: unknown
  /** By their numbers in the e-mail. */
  links: Record<string, string>
}

/** A mail as it lies at one mailbox. It is drawn when somebody opens it. */
export interface SentMail {
  to: string
  /** What the e-mail says of its reader, by merge tag. */
  contact: Record<string, string>
  at: Date
  /** Where it came from another address than the first ones. */
  from?: string
  /** It came back: for good, or for now. */
  bounced?: 'hard' | 'soft'
  unsubscribed?: boolean
  complained?: boolean
  /** Of an automation: the `Edition` that it is, and the step that sent it. */
  edition?: string
  step?: { sequenceId: string; id: string }
}

export const letterPath = (campaign: string, edition = 'sent'): string =>
  pathIn(campaign, 'campaigns/letter', edition)
export const mailsPath = (campaign: string): string => collectionIn(campaign, 'campaigns/mails')

/**
 * Always the same for a mailbox, so that it has one mail; and nobody can guess it, since it opens the unsubscribe page.
 * `passage`: whoever goes through an automation again gets it again.
 */
export const mailIdOf = (
  { secrets }: Pick<Services, 'secrets'>,
  campaign: string,
  email: string,
  passage?: number,
): string => secrets.codeOf([campaign, mailboxOf(email), passage].filter(Boolean).join(' '))

/**
 * Where the links of a sent mail lead: `/c/` counts a click, `/o/` an opening, `/m/u/` unsubscribes and `/m/a/` reports
 * abuse. The client's service worker leaves these beginnings to the server.
 */
export function mailUrl(
  { origin }: Pick<Services, 'origin'>,
  kind: 'c' | 'o' | 'm/u' | 'm/a',
  campaign: string,
  end: string,
): string {
  // An id may hold anything but a slash.
  const [, workspaceId = '', , campaignId = ''] = campaign.split('/')
  return [origin, kind, ...[workspaceId, campaignId, end].map(encodeURIComponent)].join('/')
}

const MAIL_ADDRESS = /^\/(?:c|o|m\/[ua])\/([^/]+)\/([^/]+)\/([^/]+)$/

/** What such an address is about. */
export function readMailAddress(pathname: string): { campaign: string; end: string } | undefined {
  const [, ...parts] = MAIL_ADDRESS.exec(pathname) ?? []
  const [workspaceId, campaignId, end] = parts.map(idWritten)
  return workspaceId && campaignId && end
    ? { campaign: pathIn(`workspaces/${workspaceId}`, 'campaigns', campaignId), end }
    : undefined
}

/** The id in a part of an address; undefined where there is none. */
export function idWritten(part: string): string | undefined {
  try {
    return idOf(decodeURIComponent(part))
  } catch {
    return undefined
  }
}
