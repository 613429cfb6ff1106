import {
  createDocumentNormalizer,
  createNormalizer,
  isRecord,
  parseDate,
  parseList,
  parseMap,
  parseNonEmptyText,
  parseNumber,
  parseOption,
  parseText,
  parseTextOrEmpty,
  parseTexts,
  toRecord,
} from '../stored.ts'
import { truncate } from '../truncate.ts'
import { type CampaignReportStats, normalizeReport } from './campaignReport.ts'
import { toStoredMail, walkMailBlocks } from './document/mailBlocks.ts'
import { isPictureBlock, type MailDocument } from './document/mailDocument.ts'
import { normalizeMail } from './document/normalizeMail.ts'
import { mergeMailLine } from './render/mailHtml.ts'

/** Clients may write only drafts to the database. The backend sets all other states. */
const CAMPAIGN_STATES = [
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

/** "campaign" is sent once, to many. "sequence" belongs to an automation. */
const CAMPAIGN_KINDS = ['campaign', 'sequence'] as const

export type CampaignKind = (typeof CAMPAIGN_KINDS)[number]

/** "user" means that a member has paused the e-mail. Only then can members resume it. */
export const PAUSE_REASONS = [
  'user',
  'sample_failed',
  'bounces',
  'complaints',
  'unsubscribes',
  // The recipients' mail services block the e-mail.
  'blocks',
  // The sending service has refused a message.
  'reject',
  'checks',
  // The sending service has paused this workspace.
  'tenant',
  // The sending service has paused all of Brindlemark.
  'account',
  'admin',
  'no_recipients',
] as const

export type CampaignPauseReason = (typeof PAUSE_REASONS)[number]

/**
 * Reasons to wait until a certain time. "sample": the bounces and complaints of the first recipients are evaluated
 * first. "ws_daily" and "platform_daily": the workspace, or all of Brindlemark, has reached its daily limit. "wave":
 * other e-mails go out first.
 */
const TIMED_WAITS = ['sample', 'ws_daily', 'platform_daily', 'wave'] as const
/**
 * Reasons to wait until somebody changes something. "review": Brindlemark is checking how the workspace sends e-mails.
 * "paused": its sending is suspended. "closed": it may write e-mails, but not send them. "not_enabled": it has no
 * e-mail feature at all. "suspended": the whole workspace is suspended.
 */
const UNTIMED_WAITS = ['review', 'paused', 'closed', 'not_enabled', 'suspended'] as const

export type CampaignWaitReason = (typeof TIMED_WAITS)[number] | (typeof UNTIMED_WAITS)[number]

/** A new sender's e-mails go to this many people first. The others wait until bounces and complaints are evaluated. */
export const SAMPLE_SIZE = 50
/** Until a workspace's first e-mails have been well received, an operator approves those to more people than this. */
export const MAX_RECIPIENTS_WITHOUT_REVIEW = 1000

interface CampaignWait {
  reason?: CampaignWaitReason
  until?: Date
}

export interface CampaignCounts {
  /** All recipients so far, including those of `failed`. */
  total: number
  failed: number
  delivered: number
  /** Hard bounces. */
  hard: number
  unsubs: number
  complained: number
}

export interface CampaignLink {
  url: string
  /** The URLs to which the link led before, oldest first. */
  edits: { at?: Date; from: string }[]
}

export interface Campaign {
  id: string
  /** May be empty. Use `campaignTitle` to show a name. */
  name: string
  kind: CampaignKind
  /** The automation to which an e-mail of the kind "sequence" belongs. */
  sequenceId?: string
  /** Missing if this build does not know the status. */
  status?: CampaignState
  /** Unparsed, because a long list of e-mails rarely needs it. Use `normalizeMail`. */
  content: unknown
  mediaIds: string[]
  updatedAt?: Date
  /** Only the backend writes the fields below. */
  scheduledAt?: Date
  startedAt?: Date
  finishedAt?: Date
  /** The recipients and time that were last chosen. Kept when the e-mail becomes a draft again. */
  plan?: { segmentId?: string; at?: Date }
  /** The group that gets the e-mail. Missing in drafts, and if everybody gets it. */
  audience?: { name: string }
  counts: CampaignCounts
  /** `mailable` is the number of recipients, as counted when the e-mail was scheduled or prepared. */
  prep: { mailable: number }
  send: { waiting?: CampaignWait }
  pauseReason?: CampaignPauseReason
  pausedFrom?: CampaignState
  /** If set, members can't make the paused e-mail a draft again until an operator has checked it. */
  reservation?: unknown
  failReason?: string
  /** Links whose clicks are counted. The keys of links in the footer begin with "footer". */
  links: Record<string, CampaignLink>
  /** Missing until the backend has computed it for the first time. */
  report?: CampaignReportStats
}

export type MailTemplate = Pick<Campaign, 'id' | 'name' | 'content' | 'mediaIds' | 'updatedAt'>

export const CAMPAIGN_NAME_MAX = 80
export const CAMPAIGN_MEDIA_IDS_MAX = 1200

export const cleanCampaignName = (value: unknown): string =>
  typeof value === 'string' ? truncate(value.replace(/\s+/g, ' ').trim(), CAMPAIGN_NAME_MAX) : ''

export const campaignTitle = ({ name, content }: Pick<Campaign, 'name' | 'content'>): string =>
  name || mergeMailLine(parseTextOrEmpty(toRecord(content).subject), {}).trim()

const parseCount = (value: unknown) => parseNumber(value) ?? 0

const normalizeLink = createNormalizer<CampaignLink>({
  url: parseTextOrEmpty,
  edits: (value) => parseList(value, createNormalizer({ at: parseDate, from: parseTextOrEmpty })),
})

export const normalizePlan = createNormalizer<NonNullable<Campaign['plan']>>({
  segmentId: parseNonEmptyText,
  at: parseDate,
})

const normalizeWait = createNormalizer<CampaignWait>({
  reason: (value) => parseOption(value, [...TIMED_WAITS, ...UNTIMED_WAITS]),
  until: parseDate,
})

const templateParsers = {
  name: cleanCampaignName,
  content: (value: unknown) => value,
  mediaIds: parseTexts,
  updatedAt: parseDate,
}

export const normalizeMailTemplate = createDocumentNormalizer<MailTemplate>(templateParsers)

export const normalizeCampaign = createDocumentNormalizer<Campaign>({
  ...templateParsers,
  kind: (value) => parseOption(value, CAMPAIGN_KINDS) ?? 'campaign',
  sequenceId: parseNonEmptyText,
  status: (value) => (value ? parseOption(value, CAMPAIGN_STATES) : 'draft'),
  scheduledAt: parseDate,
  startedAt: parseDate,
  finishedAt: parseDate,
  plan: (value) => (isRecord(value) ? normalizePlan(value) : undefined),
  audience: (value) => (isRecord(value) && value.name ? { name: parseTextOrEmpty(value.name) } : undefined),
  counts: createNormalizer({
    total: parseCount,
    failed: parseCount,
    delivered: parseCount,
    hard: parseCount,
    unsubs: parseCount,
    complained: parseCount,
  }),
  prep: createNormalizer({ mailable: parseCount }),
  send: createNormalizer({ waiting: (value) => (isRecord(value) ? normalizeWait(value) : undefined) }),
  pauseReason: (value) => parseOption(value, PAUSE_REASONS),
  pausedFrom: (value) => parseOption(value, CAMPAIGN_STATES),
  reservation: (value) => value ?? undefined,
  failReason: parseText,
  links: (value) => parseMap(value, (link) => (isRecord(link) ? normalizeLink(link) : undefined)),
  report: (value) => (isRecord(value) ? normalizeReport(value) : undefined),
})

export function prepareStoredMail(value: unknown) {
  const mail: MailDocument = normalizeMail(value)
  const mediaIds = new Set(
    walkMailBlocks(mail).flatMap(([block]) => (isPictureBlock(block) && block.mediaId) || []),
  )
  return { mail, content: toStoredMail(mail), mediaIds: [...mediaIds].slice(0, CAMPAIGN_MEDIA_IDS_MAX) }
}
