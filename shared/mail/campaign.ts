import { startOf } from '../cutText.ts'
import { documentNormalizer, filledTextOf, oneOf, textsOf, timeOf } from '../stored.ts'
import { toStoredMail, walkMailBlocks } from './document/mailBlocks.ts'
import { isPictureBlock, type MailDocument } from './document/mailDocument.ts'
import { normalizeMail } from './document/normalizeMail.ts'

/** In the order in which an e-mail goes through them. Only drafts are the client's to change. */
export const CAMPAIGN_STATES = [
  'draft',
  'scheduled',
  'review',
  'preparing',
  'sending',
  'paused',
  'sent',
  'cancelled',
  'failed',
] as const

export type CampaignState = (typeof CAMPAIGN_STATES)[number]

/** "sequence" is an e-mail of an automation. */
export const CAMPAIGN_KINDS = ['campaign', 'sequence'] as const

export type CampaignKind = (typeof CAMPAIGN_KINDS)[number]

/** One e-mail of a workspace, from its first draft to its report. */
export interface Campaign {
  id: string
  /** Empty until somebody gives it one. */
  name: string
  kind: CampaignKind
  /** The automation that it belongs to. */
  sequenceId?: string
  /** Missing where it is one that only others know. */
  status?: CampaignState
  /** As it is stored: `normalizeMail` reads it. In a long list nobody looks at most of them. */
  content: unknown
  mediaIds: string[]
  updatedAt?: Date
}

/** A design to begin other e-mails with. */
export type MailTemplate = Pick<Campaign, 'id' | 'name' | 'content' | 'mediaIds' | 'updatedAt'>

export const CAMPAIGN_NAME_MAX = 80
export const CAMPAIGN_MEDIA_IDS_MAX = 1200

/** In one line. */
export const cleanCampaignName = (value: unknown): string =>
  typeof value === 'string' ? startOf(value.replace(/\s+/g, ' ').trim(), CAMPAIGN_NAME_MAX) : ''

const templateReaders = {
  name: cleanCampaignName,
  content: (value: unknown) => value,
  mediaIds: textsOf,
  updatedAt: timeOf,
}

export const normalizeMailTemplate = documentNormalizer<MailTemplate>(templateReaders)

export const normalizeCampaign = documentNormalizer<Campaign>({
  ...templateReaders,
  kind: (value) => oneOf(value, CAMPAIGN_KINDS) ?? 'campaign',
  sequenceId: filledTextOf,
  status: (value) => (value ? oneOf(value, CAMPAIGN_STATES) : 'draft'),
})

/** An e-mail as a record keeps it: with what it uses of the library, so that the backend keeps that too. */
export function prepareStoredMail(value: unknown) {
  const mail: MailDocument = normalizeMail(value)
  const mediaIds = new Set(
    walkMailBlocks(mail).flatMap(([block]) => (isPictureBlock(block) && block.mediaId) || []),
  )
  return { mail, content: toStoredMail(mail), mediaIds: [...mediaIds].slice(0, CAMPAIGN_MEDIA_IDS_MAX) }
}
