import { startOf } from '../cutText.ts'
import {
  documentNormalizer,
  filledTextOf,
  isRecord,
  itemsOf,
  mapOf,
  normalizer,
  numberOf,
  oneOf,
  plainTextOf,
  recordOf,
  textOf,
  textsOf,
  timeOf,
} from '../stored.ts'
import { type CampaignReportStats, normalizeReport } from './campaignReport.ts'
import { toStoredMail, walkMailBlocks } from './document/mailBlocks.ts'
import { isPictureBlock, type MailDocument } from './document/mailDocument.ts'
import { normalizeMail } from './document/normalizeMail.ts'
import { mergeMailLine } from './render/writers.ts'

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

/** Why the rest of an e-mail does not go out. Members resume only what a member has paused. */
export const PAUSE_REASONS = [
  'user',
  'sample_failed',
  'bounces',
  'complaints',
  'unsubscribes',
  'blocks',
  'reject',
  'checks',
  'tenant',
  'account',
  'admin',
  'no_recipients',
] as const

export type CampaignPauseReason = (typeof PAUSE_REASONS)[number]

/** Reasons to wait until a time. */
export const TIMED_WAITS = ['sample', 'ws_daily', 'platform_daily', 'wave'] as const
/** Reasons to wait until something else has changed. */
export const HELD_WAITS = ['review', 'paused', 'closed', 'not_enabled', 'suspended'] as const

export type CampaignWaitReason = (typeof TIMED_WAITS)[number] | (typeof HELD_WAITS)[number]

/** The first e-mail to more people than that reaches so many first, and the others once it has been well received. */
export const SAMPLE_SIZE = 50
/** A first e-mail to more people than that waits for the operator. */
export const MOST_UNSEEN = 1000

export interface CampaignWait {
  /** Missing where it is one that only others know. */
  reason?: CampaignWaitReason
  until?: Date
}

export interface CampaignCounts {
  /** All who got it, and whom it could not be written to. */
  total: number
  failed: number
  delivered: number
  /** Addresses that do not work. */
  hard: number
  unsubs: number
  /** Marked as spam. */
  complained: number
}

export interface CampaignLink {
  /** Where clicks lead now. */
  url: string
  /** Where they led before, the oldest first. */
  edits: { at?: Date; from: string }[]
}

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
  /** All that follows is the backend's. */
  scheduledAt?: Date
  startedAt?: Date
  finishedAt?: Date
  /** To whom and when it was last to go out, also once it is a draft again. */
  plan?: { segmentId?: string; at?: Date }
  /** The group that it goes to; missing for everybody. */
  audience?: { name: string }
  counts: CampaignCounts
  prep: { mailable: number }
  send: { waiting?: CampaignWait }
  pauseReason?: CampaignPauseReason
  pausedFrom?: CampaignState
  /** While it is there, an e-mail that was paused before anybody got it can't be a draft again. */
  reservation?: unknown
  /** "no_recipients", or something else. */
  failReason?: string
  /** The counted links, by their keys. Those of the footer begin with "footer". */
  links: Record<string, CampaignLink>
  /** Missing until it is first computed. */
  report?: CampaignReportStats
}

/** A design to begin other e-mails with. */
export type MailTemplate = Pick<Campaign, 'id' | 'name' | 'content' | 'mediaIds' | 'updatedAt'>

export const CAMPAIGN_NAME_MAX = 80
export const CAMPAIGN_MEDIA_IDS_MAX = 1200

/** In one line. */
export const cleanCampaignName = (value: unknown): string =>
  typeof value === 'string' ? startOf(value.replace(/\s+/g, ' ').trim(), CAMPAIGN_NAME_MAX) : ''

/** What people call it by: its name, or else its subject. */
export const campaignTitle = ({ name, content }: Pick<Campaign, 'name' | 'content'>): string =>
  name || mergeMailLine(plainTextOf(recordOf(content).subject), {}).trim()

const countOf = (value: unknown) => numberOf(value) ?? 0

const linkOf = normalizer<CampaignLink>({
  url: plainTextOf,
  edits: (value) => itemsOf(value, normalizer({ at: timeOf, from: plainTextOf })),
})

const planOf = normalizer<NonNullable<Campaign['plan']>>({ segmentId: filledTextOf, at: timeOf })

const waitOf = normalizer<CampaignWait>({
  reason: (value) => oneOf(value, [...TIMED_WAITS, ...HELD_WAITS]),
  until: timeOf,
})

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
  scheduledAt: timeOf,
  startedAt: timeOf,
  finishedAt: timeOf,
  plan: (value) => (isRecord(value) ? planOf(value) : undefined),
  audience: (value) => (isRecord(value) && value.name ? { name: plainTextOf(value.name) } : undefined),
  counts: normalizer({
    total: countOf,
    failed: countOf,
    delivered: countOf,
    hard: countOf,
    unsubs: countOf,
    complained: countOf,
  }),
  prep: normalizer({ mailable: countOf }),
  send: normalizer({ waiting: (value) => (isRecord(value) ? waitOf(value) : undefined) }),
  pauseReason: (value) => oneOf(value, PAUSE_REASONS),
  pausedFrom: (value) => oneOf(value, CAMPAIGN_STATES),
  reservation: (value) => value ?? undefined,
  failReason: textOf,
  links: (value) => mapOf(value, (link) => (isRecord(link) ? linkOf(link) : undefined)),
  report: (value) => (isRecord(value) ? normalizeReport(value) : undefined),
})

/** An e-mail as a record keeps it: with what it uses of the library, so that the backend keeps that too. */
export function prepareStoredMail(value: unknown) {
  const mail: MailDocument = normalizeMail(value)
  const mediaIds = new Set(
    walkMailBlocks(mail).flatMap(([block]) => (isPictureBlock(block) && block.mediaId) || []),
  )
  return { mail, content: toStoredMail(mail), mediaIds: [...mediaIds].slice(0, CAMPAIGN_MEDIA_IDS_MAX) }
}
