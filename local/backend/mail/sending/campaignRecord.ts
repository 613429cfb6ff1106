import type { Campaign } from '../../../../shared/mail/campaign.ts'
import { checkMail } from '../../../../shared/mail/check/checkMail.ts'
import { mailFieldKeys } from '../../../../shared/mail/document/mailMarkup.ts'
import { type Records, workspaceOf } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { mailServiceOf } from '../mailService.ts'

/** What the backend alone knows of it. */
export interface StoredCampaign extends Campaign {
  /** The operator has let it go out. */
  isApproved?: unknown
  /** It goes on once it is judged how the first small group has received its e-mails. */
  isSampled?: unknown
  /** The operator has paused what a member had paused before. */
  isPausedByMember?: unknown
  /** When it last became a draft again. */
  reopenedAt?: unknown
  countsOpens?: unknown
  /** When it was last paused, or held for the operator. */
  pausedAt?: unknown
  /** Who has sent it off. */
  scheduledBy?: unknown
}

export const campaignAt = (records: Records, path: string): StoredCampaign | undefined =>
  records.read('campaigns', path)

/** How many things have to be mended before it may go out: the same that the editor finds. */
export function errorsIn(services: Services, path: string, content: unknown): number {
  const fields = services.records.newestIn(workspaceOf(path), 'fieldDefs')
  const options = { service: mailServiceOf(services), fieldKeys: mailFieldKeys(fields) }
  return checkMail(content, options).errors.length
}

/** What an e-mail becomes that nobody could get. */
export const failed = ({ clock }: Pick<Services, 'clock'>) => ({
  status: 'failed',
  failReason: 'no_recipients',
  finishedAt: new Date(clock.now()),
  send: undefined,
})

export const pausedFor = (pauseReason: Campaign['pauseReason']) => ({ status: 'paused', pauseReason })
