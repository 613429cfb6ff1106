import type { MailFooterContext } from '../../../../shared/mail/render/renderContext.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import { parseId } from '../../../../shared/stored.ts'
import type { Services } from '../../../services.ts'
import { normalizeMailbox } from '../../inbox/addressConsent.ts'

export interface SenderSnapshot extends MailFooterContext {
  from: string
  replyTo: string
}

/**
 * An automation keeps sending its e-mails while members edit them. So each version is stored, and `SentMail.edition`
 * names the one that a recipient got.
 */
export interface MailVersion extends SenderSnapshot {
  content: unknown
  /** The URLs of the links, by link number. */
  links: Record<string, string>
}

/** One recipient's mail. Its HTML isn't stored: `renderSentMail` builds it. */
export interface SentMail {
  to: string
  /** The recipient's values of the merge tags. */
  contact: Record<string, string>
  at: Date
  /** The sender, if it has changed since the campaign began. */
  from?: string
  /** The mail bounced: permanently (`hard`) or temporarily (`soft`). */
  bounced?: 'hard' | 'soft'
  unsubscribed?: boolean
  complained?: boolean
  /** For an automation's e-mail: the id of its `MailVersion`, and the step that sent it. */
  edition?: string
  step?: { sequenceId: string; id: string }
}

export const mailVersionPath = (campaignPath: string, edition = 'sent'): string =>
  recordPath(campaignPath, 'campaigns/letter', edition)
export const mailsPath = (campaignPath: string): string => collectionPath(campaignPath, 'campaigns/mails')

/**
 * The id is deterministic, so that `sendPortion` can tell who already has the mail. The unsubscribe link contains the
 * id, so nobody must be able to guess it.
 *
 * `joinedAtMs` is when the person joined an automation. Somebody who joins again gets new ids.
 */
export const mailIdOf = (
  { secrets }: Pick<Services, 'secrets'>,
  campaignPath: string,
  email: string,
  joinedAtMs?: number,
): string =>
  secrets.hashWithKey([campaignPath, normalizeMailbox(email), joinedAtMs].filter(Boolean).join(' '))

/**
 * Builds the links of a sent mail: `/c/` for clicks, `/o/` for opens, `/m/u/` for unsubscribing and `/m/a/` for
 * reporting abuse. `SERVER_PATHS` in `serviceWorker.ts` lists these paths. Otherwise the web app would open instead.
 */
export function mailUrl(
  { origin }: Pick<Services, 'origin'>,
  kind: 'c' | 'o' | 'm/u' | 'm/a',
  campaignPath: string,
  lastPart: string,
): string {
  // Encode the ids, because they may contain any character except a slash.
  const [, workspaceId = '', , campaignId = ''] = campaignPath.split('/')
  return [origin, kind, ...[workspaceId, campaignId, lastPart].map(encodeURIComponent)].join('/')
}

const MAIL_URL_PATH = /^\/(?:c|o|m\/[ua])\/([^/]+)\/([^/]+)\/([^/]+)$/

export function parseMailUrl(pathname: string): { campaignPath: string; lastPart: string } | undefined {
  const [, ...parts] = MAIL_URL_PATH.exec(pathname) ?? []
  const [workspaceId, campaignId, lastPart] = parts.map(decodeId)
  return workspaceId && campaignId && lastPart
    ? { campaignPath: recordPath(`workspaces/${workspaceId}`, 'campaigns', campaignId), lastPart }
    : undefined
}

export function decodeId(part: string): string | undefined {
  try {
    return parseId(decodeURIComponent(part))
  } catch {
    return undefined
  }
}
