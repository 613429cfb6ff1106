/*
 * Brings back published posts as copies on the days a workspace has chosen. Members mark posts and
 * save the settings, which also fixes the time of the next run. When that time comes, the job
 * picks the marked post that has been repeated least, writes a copy and sets the next run. The
 * settings record holds the schedule and the last result, while each original carries its own
 * count and the time of its last copy.
 */
import { DAY_MS } from '../../../shared/durations.ts'
import type { EvergreenSettings } from '../../../shared/posts/evergreen.ts'
import type { PostOperations } from '../../../shared/posts/operations.ts'
import { copyPostContent, type Post } from '../../../shared/posts/post.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import {
  type DocumentFilter,
  mergeRecord,
  newId,
  pathPatternOf,
  setRecord,
  workspaceOf,
} from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { findNextTime } from '../../findNextTime.ts'
import { postLanguageOf } from '../../language.ts'
import { findAccountProblem } from '../../publishing/postProblems.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { timeZoneOf } from '../../timeZoneOf.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { buildAiUsageWrites } from '../apps/buildAiUsageWrites.ts'
import { loadHouseStyle } from '../brand/loadHouseStyle.ts'
import { type OperationsOf, refuseWith, requireEditor } from '../call.ts'
import { requirePost } from './posts.ts'
import { REFUSALS } from './refusals.ts'
import { rewriteInBrandStyle } from './writing.ts'

/**
 * An evergreen post comes back on chosen days as a copy. Before a copy is published automatically, members have this
 * long to stop it.
 */
const PUBLISH_DELAY_MS = 5 * 60_000

export const evergreen = {
  // Refuses to turn on a copy, which would otherwise start repeating alongside its original, or a
  // post that hasn't gone out on at least one account. Turning off isn't subject to these
  // conditions.
  setPostEvergreen(call) {
    const { path, post } = requirePost(call)
    const { on } = call.argument
    if (on && (post.evergreenOf || !(post.status === 'published' || post.status === 'partial'))) {
      refuseWith(call, REFUSALS, 'notPublished')
    }
    // The spread keeps `count` and `lastAt`, so turning a post off and on again doesn't make it
    // come back sooner.
    call.records.merge(path, { evergreen: { ...post.evergreen, on } })
  },

  // The next run is worked out anew with each save, so changed days apply at once. Null takes a
  // disabled schedule off the calendar.
  saveEvergreenSettings(call) {
    const { workspace } = requireEditor(call)
    const { settings } = call.argument
    call.records.merge(settingsPath(workspace), {
      ...settings,
      nextRunAt: settings.enabled ? findNextRun(call, workspace, settings) : null,
    })
  },
} satisfies Partial<OperationsOf<PostOperations>>

const settingsPath = (workspace: string) => recordPath(workspace, 'evergreen', 'settings')

/**
 * The days are numbers as in `getDay`, where 0 is Sunday, and the time is reckoned in the
 * workspace's time zone.
 */
const findNextRun = (services: Services, workspace: string, settings: EvergreenSettings): Date =>
  findNextTime(services.clock.now(), timeZoneOf(services.records, workspace), settings, (day) =>
    settings.days.includes(day.getDay()),
  )

export const evergreenJob = (services: Services): Job => ({
  path: pathPatternOf('evergreen'),
  // A missing time must not become 0, which would lie in the past and make the job due at once.
  dueAt: ({ enabled, nextRunAt }) => (enabled === true ? timestampMs(nextRunAt) || undefined : undefined),
  // The next run is set even when nothing is copied, because the job would otherwise stay due. The
  // schedule and the copy go into one commit, so that a run can't produce a copy and still count
  // as outstanding.
  async run(path) {
    const { records, clock } = services
    const workspace = workspaceOf(path)
    const settings = records.readOrEmpty('evergreen', path)
    const { isSuspended } = getWorkspaceFlags(records, workspace)
    const original = isSuspended ? undefined : findPostToRepeat(services, workspace, settings)
    const result = isSuspended ? 'skipped' : original ? 'made' : 'none'
    records.commit([
      mergeRecord(path, {
        nextRunAt: findNextRun(services, workspace, settings),
        lastRun: { at: new Date(clock.now()), result },
      }),
      ...(original ? buildCopyWrites(services, workspace, original, settings) : []),
    ])
  },
})

/**
 * With a `gapDays` of 30, a post last copied 31 days ago qualifies and one copied 29 days ago
 * doesn't. Before the first copy, the planned time counts instead. Among posts with equal counts
 * the sort keeps the order of `newestIn`.
 */
function findPostToRepeat({ records, clock }: Services, workspace: string, { gapDays }: EvergreenSettings) {
  const latestRepeat = clock.now() - gapDays * DAY_MS
  // This filter sees fields in their stored form, hence `mapValue` and `booleanValue`. The one
  // below sees converted posts.
  const isEvergreen: DocumentFilter = (_id, { evergreen: state }) => state?.mapValue?.fields?.on?.booleanValue
  return records
    .newestIn(workspace, 'posts', isEvergreen)
    .filter(
      ({ evergreen: state, scheduledAt }) =>
        state?.on && timestampMs(state.lastAt ?? scheduledAt) <= latestRepeat,
    )
    .sort((a, b) => (a.evergreen?.count ?? 0) - (b.evergreen?.count ?? 0))[0]
}

/**
 * A single TikTok target, or one account with a problem, turns the whole copy into a draft without
 * a time. Otherwise, in publish mode, a copy made at 9:00 is scheduled for 9:05.
 */
function buildCopyWrites(
  services: Services,
  workspace: string,
  original: Post,
  { mode }: EvergreenSettings,
): Write[] {
  const { records, clock } = services
  const now = clock.now()
  const style = loadHouseStyle(services, workspace)
  const lang = postLanguageOf(records, workspace)
  const content = copyPostContent(original)
  const targets = Object.entries(content.targets)
  // TikTok requires a member's consent to each post.
  const needsMember = targets.some(
    ([id, { platform }]) =>
      platform === 'tiktok' || findAccountProblem(records.readIn(workspace, 'channels', id)) !== null,
  )
  const publishesItself = mode === 'publish' && !needsMember
  const copy = {
    ...content,
    baseText: rewriteInBrandStyle(content.baseText, style, lang),
    targets: Object.fromEntries(
      targets.map(([id, target]) => [
        id,
        {
          ...target,
          text: target.text ? rewriteInBrandStyle(target.text, style, lang, target.platform) : null,
        },
      ]),
    ),
    status: publishesItself ? 'scheduled' : 'draft',
    scheduledAt: publishesItself ? new Date(now + PUBLISH_DELAY_MS) : null,
    source: 'evergreen',
    evergreenOf: original.id,
    ...(needsMember && { evergreenNote: 'needs_you' }),
    createdBy: original.createdBy ?? '',
    createdAt: new Date(now),
    updatedAt: new Date(now),
  }
  // Counted on the original when the copy is made, even if that stays a draft. A first copy raises
  // a missing count to 1, which puts the post behind those never repeated.
  const count = (original.evergreen?.count ?? 0) + 1
  return [
    ...buildAiUsageWrites(services, workspace, 'evergreen'),
    setRecord(recordPath(workspace, 'posts', newId()), copy),
    mergeRecord(recordPath(workspace, 'posts', original.id), {
      evergreen: { ...original.evergreen, count, lastAt: new Date(now) },
    }),
  ]
}
