import { HOUR_MS } from '../../../../shared/durations.ts'
import {
  type CampaignCounts,
  MAX_RECIPIENTS_WITHOUT_REVIEW,
  SAMPLE_SIZE,
} from '../../../../shared/mail/campaign.ts'
import { mergeRecord, patchFields, type Records, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { getSendingState, sendingStatePath } from './sendingState.ts'

/** How long the others wait after a campaign's first `SAMPLE_SIZE` e-mails, so that bounces and complaints arrive. */
export const SAMPLE_WAIT_MS = 2 * HOUR_MS
/** With more bounces or complaints in the sample, the campaign is paused. */
const MAX_BOUNCES = 5
const MAX_COMPLAINTS = 1

export const needsReview = (records: Records, workspace: string, recipients: number): boolean =>
  recipients > MAX_RECIPIENTS_WITHOUT_REVIEW && !getSendingState(records, workspace).hasSent

export const needsSample = (records: Records, workspace: string, recipients: number): boolean =>
  recipients > SAMPLE_SIZE && !getSendingState(records, workspace).hasSent

export const isWellReceived = ({ hard, complained }: CampaignCounts): boolean =>
  hard <= MAX_BOUNCES && complained <= MAX_COMPLAINTS

/** Lets the campaign at `path` go on to everybody else. */
export const buildSamplePassedWrites = (path: string): Write[] => [
  mergeRecord(sendingStatePath(workspaceOf(path)), { hasSent: true }),
  patchFields(path, { send: undefined }),
]
