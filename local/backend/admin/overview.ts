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
import { MOST_UNSEEN } from '../../../shared/mail/campaign.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { usageOf } from '../../monthlyUsage.ts'
import { pauses } from '../../pauses.ts'
import type { Services } from '../../services.ts'
import { dateText } from '../channels/reportTexts.ts'
import { mailOfDays } from '../mail/sending/mailDays.ts'
import { sendingStandingOf } from '../mail/sending/sendingStanding.ts'
import { doneByItself } from './adminLog.ts'
import { type Look, lookAt, partReader, workspacesIn } from './lookAt.ts'
import { isSnoozed } from './snoozes.ts'
import { itemsIn, otherItems } from './todoItems.ts'

export async function overviewFor(services: Services, language: MainLanguage): Promise<AdminOverview> {
  const { records, clock } = services
  const now = clock.now()
  const failed = new Set<string>()
  const pause = pauses()
  const looks: Look[] = []
  const part = partReader(failed)
  const items = otherItems(services, language, part)
  const usage = { aiCalls: 0, emailsSent: 0, xPosts: 0 }
  for (const wsId of workspacesIn(services)) {
    await pause()
    // Deleted while the overview was being built.
    if (!records.get(`workspaces/${wsId}`)) continue
    const look = lookAt(services, wsId, failed)
    looks.push(look)
    items.push(...part('items', () => itemsIn(services, look, language), []))
    const { emailsSent, xPosts } = usageOf(services, look.workspace)
    usage.emailsSent += emailsSent
    usage.xPosts += xPosts
    usage.aiCalls += aiCallsIn(services, look.workspace)
  }
  const names = new Map(looks.map(({ workspace, wsId, record }) => [workspace, record.name || wsId]))
  return {
    at: now,
    items: items.filter(({ key }) => !isSnoozed(services, key)).sort(byTurn),
    auto: part('log', () => doneByItself(services, now - 7 * DAY_MS, language), []).map(
      ({ workspace, ...entry }) => ({ ...entry, wsName: names.get(workspace) }),
    ),
    thresholds: THRESHOLDS,
    customers: looks
      .map((look) => customerOf(services, look))
      .sort((a, b) => (b.createdAt ?? 0) - (a.createdAt ?? 0)),
    health: healthOf(services, looks, usage, language),
    errors: Array.from(failed, (part) => ({ part })),
  }
}

const turnOf = ({ priority }: AdminTodoItem) => TODO_PRIORITY_NAMES.indexOf(priority)

const byTurn = (a: AdminTodoItem, b: AdminTodoItem): number =>
  turnOf(a) - turnOf(b) || (a.at ?? Number.POSITIVE_INFINITY) - (b.at ?? Number.POSITIVE_INFINITY) || 0

const aiCallsIn = ({ records, clock }: Services, workspace: string): number =>
  records.readOrEmpty('aiUsage', pathIn(workspace, 'aiUsage', aiUsageDocId(clock.now()))).calls

const THRESHOLDS: AdminOverview['thresholds'] = {
  // Imports always need an operator's approval.
  auto: { autoApproveImports: false, firstCampaignReviewOver: MOST_UNSEEN },
  // Amazon reviews an account that reaches these bounce and complaint rates.
  alerts: { bounceRate: 0.05, complaintRate: 0.001, sesQuotaShare: 0.8 },
}

const isDown = ({ attention }: Look['channels'][number]) => attention !== null && attention !== 'expiring'

const failedSince = ({ failures }: Look, time: number) => failures.filter((at) => at > time)

function customerOf({ records, clock }: Services, look: Look): AdminCustomer {
  const { wsId, workspace, record, createdAt, lastActiveAt, ownerEmail, channels, sender } = look
  const attention: Record<AttentionCode, boolean> = {
    channels: channels.some(isDown),
    failed_posts: failedSince(look, clock.now() - DAY_MS).length > 0,
    sender: sender !== undefined && sender.status !== 'active',
    campaigns: look.campaigns.length + look.sequences.length > 0,
    imports: look.imports.some(({ decision }) => !decision),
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
        .filter(isDown)
        .map(({ channel }) => ({ platform: channel.platform, name: channel.name ?? '' })),
    },
    email: {
      brindlemail: record.brindlemail === true,
      sending: record.brindlemailSending === true,
      sendingSetBy: record.sendingSetBy,
      opens: sendingStandingOf(records, workspace).countsOpens === true,
      sender: sender?.status,
    },
    suspended: record.suspended === true,
  }
}

function healthOf(
  services: Services,
  looks: Look[],
  usage: { aiCalls: number; emailsSent: number; xPosts: number },
  language: MainLanguage,
): AdminHealth {
  const now = services.clock.now()
  const failedIn = (days: number) =>
    looks.reduce((sum, look) => sum + failedSince(look, now - days * DAY_MS).length, 0)
  const { sent, campaigns, hard, complained } = mailOfDays(services, 7)
  const rateOf = (count: number) => (sent > 0 ? count / sent : 0)
  return {
    failed: { h24: failedIn(1), d7: failedIn(7) },
    expiredChannels: looks.flatMap(({ channels }) => channels).filter(isDown).length,
    mail7d: { sent, campaigns, bounceRate: rateOf(hard), complaintRate: rateOf(complained) },
    ses: { known: false },
    // This copy has no real costs, only the counts behind them.
    costs: {
      month: dateText(now, language, { month: 'long', year: 'numeric' }),
      aiUsd: 0,
      sesUsd: 0,
      xUsdLow: 0,
      xUsdHigh: 0,
      ...usage,
    },
  }
}
