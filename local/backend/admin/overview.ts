/*
 * Builds the operators' overview of all workspaces in one pass. Each workspace is read once into a
 * snapshot, and the to-do items, customers and health figures are all derived from these
 * snapshots. Parts that fail are collected by name in `failedParts`, which the part reader and the
 * snapshot reader share, so that one failure doesn't take the whole overview down. Snoozed items
 * are left out at the end, when global and workspace items have been put together.
 */
import {
  type AdminCustomer,
  type AdminHealth,
  type AdminOverview,
  type AdminTodoItem,
  ATTENTION_CODES,
  type AttentionCode,
  TODO_PRIORITY_NAMES,
} from '../../../shared/admin/overview.ts'
import { aiUsageDocId } from '../../../shared/apps/aiIntegration.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { MAX_RECIPIENTS_WITHOUT_REVIEW } from '../../../shared/mail/campaign.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { usageOf } from '../../monthlyUsage.ts'
import type { Services } from '../../services.ts'
import { formatDate } from '../channels/reportTexts.ts'
import { sumMailDays } from '../mail/sending/mailDays.ts'
import { getSendingState } from '../mail/sending/sendingState.ts'
import { findAutomaticActions } from './adminLog.ts'
import {
  createPartReader,
  listWorkspaceIds,
  readWorkspaceSnapshot,
  type WorkspaceSnapshot,
} from './readWorkspaceSnapshot.ts'
import { isSnoozed } from './snoozes.ts'
import { buildGlobalItems, buildWorkspaceItems } from './todoItems.ts'

export function buildOverview(services: Services, language: MainLanguage): AdminOverview {
  const now = services.clock.now()
  const failedParts = new Set<string>()
  const snapshots: WorkspaceSnapshot[] = []
  // `readPart` takes a name, a function and the value to use if the function fails. The set holds
  // a name once, even if that part fails in ten workspaces.
  const readPart = createPartReader(failedParts)
  const items = buildGlobalItems(services, language, readPart)
  const usage = { aiCalls: 0, emailsSent: 0, xPosts: 0 }
  for (const wsId of listWorkspaceIds(services)) {
    const snapshot = readWorkspaceSnapshot(services, wsId, failedParts)
    snapshots.push(snapshot)
    items.push(...readPart('items', () => buildWorkspaceItems(services, snapshot, language), []))
    const { emailsSent, xPosts } = usageOf(services, snapshot.workspace)
    usage.emailsSent += emailsSent
    usage.xPosts += xPosts
    usage.aiCalls += countAiCalls(services, snapshot.workspace)
  }
  // Keyed by the workspace path, as the log entries are. An entry whose workspace is no longer
  // listed gets no name.
  const names = new Map(snapshots.map(({ workspace, wsId, record }) => [workspace, record.name || wsId]))
  // `errors` has to stay below the `readPart` call for the log: properties are evaluated from top
  // to bottom, and a failure there would otherwise be missing from the list.
  return {
    at: now,
    items: items.filter(({ key }) => !isSnoozed(services, key)).sort(byPriorityAndAge),
    auto: readPart('log', () => findAutomaticActions(services, now - 7 * DAY_MS, language), []).map(
      ({ workspace, ...entry }) => ({ ...entry, wsName: names.get(workspace) }),
    ),
    thresholds: THRESHOLDS,
    customers: snapshots
      .map((snapshot) => buildCustomer(services, snapshot))
      .sort((a, b) => (b.createdAt ?? 0) - (a.createdAt ?? 0)),
    health: buildHealth(services, snapshots, usage, language),
    errors: Array.from(failedParts, (part) => ({ part })),
  }
}

const priorityRank = ({ priority }: AdminTodoItem) => TODO_PRIORITY_NAMES.indexOf(priority)

const byPriorityAndAge = (a: AdminTodoItem, b: AdminTodoItem): number =>
  priorityRank(a) - priorityRank(b) ||
  (a.at ?? Number.POSITIVE_INFINITY) - (b.at ?? Number.POSITIVE_INFINITY) ||
  // If neither item has a time, the difference is `NaN`.
  0

/**
 * Reads the usage document that belongs to the current time, so calls counted in earlier documents
 * aren't included.
 */
const countAiCalls = ({ records, clock }: Services, workspace: string): number =>
  records.readOrEmpty('aiUsage', recordPath(workspace, 'aiUsage', aiUsageDocId(clock.now()))).calls

/**
 * The rates are fractions, like those that `buildHealth` returns: 0.05 means 50 bounces in 1000
 * e-mails, and 0.001 means one complaint.
 */
const THRESHOLDS: AdminOverview['thresholds'] = {
  auto: { autoApproveImports: false, firstCampaignReviewOver: MAX_RECIPIENTS_WITHOUT_REVIEW },
  // Amazon SES reviews an account that reaches these bounce and complaint rates.
  alerts: { bounceRate: 0.05, complaintRate: 0.001, sesQuotaShare: 0.8 },
}

/**
 * A channel that is only `expiring` doesn't count as a problem yet.
 */
const isBroken = ({ attention }: WorkspaceSnapshot['channels'][number]) =>
  attention !== null && attention !== 'expiring'

/**
 * A failure exactly at `time` is left out.
 */
const listFailuresSince = ({ failureTimes }: WorkspaceSnapshot, time: number) =>
  failureTimes.filter((at) => at > time)

function buildCustomer({ records, clock }: Services, snapshot: WorkspaceSnapshot): AdminCustomer {
  const { wsId, workspace, record, createdAt, lastActiveAt, ownerEmail, channels, sender } = snapshot
  // The type demands an answer for each code, so a new attention code can't be forgotten here. A
  // workspace without a sender isn't flagged for it. One waiting campaign or sequence is enough,
  // and so is one import without a decision. The result follows the order of `ATTENTION_CODES`,
  // not the order here.
  const attention: Record<AttentionCode, boolean> = {
    channels: channels.some(isBroken),
    failed_posts: listFailuresSince(snapshot, clock.now() - DAY_MS).length > 0,
    sender: sender !== undefined && sender.status !== 'active',
    campaigns: snapshot.campaigns.length + snapshot.sequences.length > 0,
    imports: snapshot.imports.some(({ decision }) => !decision),
  }
  return {
    id: wsId,
    name: record.name ?? '',
    createdAt,
    attention: ATTENTION_CODES.filter((code) => attention[code]),
    ownerEmail,
    ownerUid: record.ownerUid ?? '',
    lastActiveAt,
    channels: {
      count: channels.length,
      problems: channels
        .filter(isBroken)
        .map(({ channel }) => ({ platform: channel.platform, name: channel.name ?? '' })),
    },
    email: {
      brindlemail: record.brindlemail === true,
      sending: record.brindlemailSending === true,
      sendingSetBy: record.sendingSetBy,
      opens: getSendingState(records, workspace).countsOpens === true,
      sender: sender?.status,
    },
    suspended: record.suspended === true,
  }
}

function buildHealth(
  services: Services,
  snapshots: WorkspaceSnapshot[],
  usage: { aiCalls: number; emailsSent: number; xPosts: number },
  language: MainLanguage,
): AdminHealth {
  const now = services.clock.now()
  // The windows overlap: a failure from two hours ago counts in both `h24` and `d7`.
  const countFailures = (days: number) =>
    snapshots.reduce((sum, snapshot) => sum + listFailuresSince(snapshot, now - days * DAY_MS).length, 0)
  const { sent, campaigns, hard, complained } = sumMailDays(services, 7)
  // With nothing sent, the rate is 0, because dividing by 0 would give `NaN`. With 200 sent and 3
  // hard bounces, it is 0.015.
  const rateOf = (count: number) => (sent > 0 ? count / sent : 0)
  return {
    failed: { h24: countFailures(1), d7: countFailures(7) },
    expiredChannels: snapshots.flatMap(({ channels }) => channels).filter(isBroken).length,
    mail7d: { sent, campaigns, bounceRate: rateOf(hard), complaintRate: rateOf(complained) },
    ses: { known: false },
    // The local backend pays for nothing, so all costs are 0. Only the usage is real.
    costs: {
      month: formatDate(now, language, { month: 'long', year: 'numeric' }),
      aiUsd: 0,
      sesUsd: 0,
      xUsdLow: 0,
      xUsdHigh: 0,
      ...usage,
    },
  }
}
