/*
 * Builds the operators' to-do items, per workspace from a snapshot and globally from alerts,
 * access requests, notes and reports. One function per source returns items with a short key,
 * which then gets the kind and, for a workspace, its id as a prefix, so that sources can't clash.
 * `completeItem` adds the priority, the workspace's name and the text. Many keys contain a time or
 * a state, so a problem that comes back counts as a new item. The actions only describe calls and
 * links for the client, and building the list runs none of them.
 */
import { adminItemText } from '../../../shared/admin/itemText.ts'
import type { AdminItemAction, AdminTodoItem, TodoPriority } from '../../../shared/admin/overview.ts'
import { CHANNEL_ALERTS } from '../../../shared/admin/overview.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { MAX_RECIPIENTS_WITHOUT_REVIEW } from '../../../shared/mail/campaign.ts'
import { enabledTargets } from '../../../shared/posts/post.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { parseDate, parseNonEmptyText } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { pathUrl } from '../../outbox/screenUrl.ts'
import type { Services } from '../../services.ts'
import { byActive, enrollmentsPath, sequencesPath } from '../mail/automations/sequenceRecord.ts'
import { domainsPath } from '../mail/domain/domainRecord.ts'
import { pageKeyOf } from '../pages/livePage.ts'
import { buildPageUrl } from '../pages/pageAddresses.ts'
import { listAllReports } from '../pages/visitors/reports.ts'
import { listAlerts } from './alerts.ts'
import { createTranslator, mailName, sequenceName } from './createTranslator.ts'
import { findImportReviewReason } from './findImportReviewReason.ts'
import { listOpenNotes } from './notes.ts'
import type { createPartReader, WorkspaceSnapshot } from './readWorkspaceSnapshot.ts'

/**
 * Full days that a domain may wait before it becomes an item.
 */
const MAX_DNS_WAIT_DAYS = 3
/**
 * A removal that began more recently than this is not listed.
 */
const USUAL_REMOVAL_MS = 10 * 60_000

/**
 * What a source has to supply. `completeItem` fills in the rest and looks up a `priority` that is
 * left out.
 */
type NewItem = Omit<AdminTodoItem, 'priority' | 'fallback' | 'wsName'> & { priority?: TodoPriority }

/**
 * An item's own `priority` wins over this table, and a kind that is missing here gets `normal`.
 */
const PRIORITIES: Record<string, TodoPriority> = {
  alert: 'urgent',
  campaign_paused: 'urgent',
  sequence_paused: 'urgent',
  sender_review: 'urgent',
  mail_domain: 'low',
}

export function buildWorkspaceItems(
  services: Services,
  snapshot: WorkspaceSnapshot,
  language: MainLanguage,
): AdminTodoItem[] {
  const { wsId, record } = snapshot
  // A suspended workspace gets no items about mail, channels or posts, and one without
  // `brindlemail` gets none about mail. Imports, domains and pages are listed in either case.
  const items = [
    ...(record.suspended || !record.brindlemail ? [] : mailItems(services, snapshot, language)),
    ...(record.suspended ? [] : [...channelItems(snapshot), ...postItems(services, snapshot)]),
    ...importItems(snapshot),
    ...domainItems(services, snapshot),
    ...pageItems(services, snapshot),
  ]
  // A campaign `c1` that was paused at 1700 in the workspace `w1` gets the key
  // `campaign_paused:w1:c1:1700`. Changing this format would make existing snoozes miss their
  // items if they were stored under these keys.
  return items.map((item) =>
    completeItem({ ...item, key: `${item.kind}:${wsId}:${item.key}` }, language, record.name || wsId),
  )
}

/**
 * `readPart` gets an empty list as the fallback on two levels: for a source as a whole and for
 * each item that is completed. The fallback for one item therefore leaves the others in place.
 */
export const buildGlobalItems = (
  services: Services,
  language: MainLanguage,
  readPart: ReturnType<typeof createPartReader>,
): AdminTodoItem[] =>
  [
    ...readPart('alerts', () => alertItems(services, language), []),
    ...readPart('access requests', () => accessItems(services), []),
    ...readPart('notes', () => noteItems(services), []),
    ...readPart('reports', () => reportItems(services), []),
  ].flatMap((item) =>
    readPart('items', () => [completeItem({ ...item, key: `${item.kind}:${item.key}` }, language)], []),
  )

function completeItem(item: NewItem, language: MainLanguage, wsName?: string): AdminTodoItem {
  // `adminItemText` takes a completed item, so `fallback` starts with empty texts and is replaced
  // once the real ones are known.
  const completed = {
    ...item,
    wsName,
    priority: item.priority ?? PRIORITIES[item.kind] ?? 'normal',
    fallback: { title: '', text: '' },
  }
  const { title, text } = adminItemText(createTranslator(language), completed)
  return { ...completed, fallback: { title, text } }
}

const buildOpenAction = ({ wsId }: WorkspaceSnapshot, to: string): AdminItemAction => ({
  id: 'open',
  open: wsId,
  to,
})

/**
 * Without an owner's address there is no action. Encoding keeps characters such as `?` and `&`
 * from being read as a part of the link: a `+` becomes `%2B`, and only the first `%40` is turned
 * back into `@`.
 */
const buildOwnerActions = ({ ownerEmail }: WorkspaceSnapshot): AdminItemAction[] =>
  ownerEmail
    ? [{ id: 'emailOwner', href: `mailto:${encodeURIComponent(ownerEmail).replace('%40', '@')}` }]
    : []

/**
 * Expects the snapshot's campaigns to be either in review or paused, because a campaign with any
 * status but `review` becomes a `campaign_paused` item. The sequences are likewise taken as paused
 * without a check.
 */
function mailItems(services: Services, snapshot: WorkspaceSnapshot, language: MainLanguage): NewItem[] {
  const { documents, clock } = services
  const { wsId, workspace, campaigns, sequences, sender } = snapshot
  const campaignItems = campaigns.map((campaign): NewItem => {
    const { id, status, pauseReason, counts, prep, changedAt, scheduledAt } = campaign
    const name = mailName(campaign, language)
    // Goes into the key and also into the data of the calls, so that a call says which state of
    // the campaign the operator saw.
    const pausedAt = timestampMs(campaign.pausedAt)
    const target = { wsId, campaignId: id, at: pausedAt }
    // The time is part of the key, so an e-mail that is paused again gets a new item even if the first was snoozed.
    const key = `${id}:${pausedAt}`
    const callable = 'adminDecideCampaign'
    // A review is urgent if the e-mail is due in less than a day. One that is due in 30 hours gets
    // no priority here and ends up as `normal`, while a missing or past `scheduledAt` gives a
    // negative difference and is urgent. For a paused e-mail, `sent` is worked out from the
    // counts: a `total` of 500 with 20 `failed` gives 480.
    return status === 'review'
      ? {
          key,
          kind: 'campaign_review',
          priority: (scheduledAt?.getTime() ?? 0) - clock.now() < DAY_MS ? 'urgent' : undefined,
          at: changedAt,
          data: {
            name,
            estimate: prep.mailable,
            over: MAX_RECIPIENTS_WITHOUT_REVIEW,
            reasons: ['first_large'],
          },
          actions: [
            {
              id: 'approveCampaign',
              callable,
              data: { ...target, approve: true },
              confirm: true,
              style: 'primary',
            },
            { id: 'sendBackCampaign', callable, data: { ...target, approve: false } },
            buildOpenAction(snapshot, `mail/${id}`),
          ],
        }
      : {
          key,
          kind: 'campaign_paused',
          at: changedAt,
          data: { ...counts, name, reason: pauseReason, sent: Math.max(0, counts.total - counts.failed) },
          actions: [
            {
              id: 'resumeCampaign',
              callable: 'adminResumeCampaign',
              data: target,
              confirm: true,
              style: 'primary',
            },
            buildOpenAction(snapshot, `mail/${id}`),
            ...buildOwnerActions(snapshot),
          ],
        }
  })
  const sequenceItems = sequences.map((sequence): NewItem => {
    const { id, pauseReason, changedAt } = sequence
    const name = sequenceName(sequence, language)
    // Looked up through the index, and only to show how many active enrollments the pause affects.
    const enrollments = documents.find(
      enrollmentsPath(`${sequencesPath(workspace)}/${id}`),
      byActive,
      'active',
    )
    return {
      key: `${id}:${timestampMs(sequence.pausedAt)}`,
      kind: 'sequence_paused',
      at: changedAt,
      data: { name, reason: pauseReason, enrolled: enrollments.length },
      actions: [
        {
          id: 'resumeSequence',
          callable: 'adminResumeSequence',
          data: { wsId, sequenceId: id },
          confirm: true,
          style: 'primary',
        },
        buildOpenAction(snapshot, `mail/automations/${id}`),
        ...buildOwnerActions(snapshot),
      ],
    }
  })
  // Neither a missing sender nor an active one gives an item. `changedAt` is in the key, so a
  // later change of the sender gets past a snooze. `as const` is needed because this object has no
  // declared type, and `style` would otherwise widen to `string`.
  const senderItem = sender &&
    sender.status !== 'active' && {
      key: `sender:${sender.changedAt}`,
      kind: 'sender_review',
      at: sender.changedAt,
      data: { status: sender.status, reason: sender.statusReason },
      actions: [
        {
          id: 'makeSenderActive',
          callable: 'adminSetSenderStatus',
          data: { wsId, status: 'active', at: sender.changedAt },
          confirm: true,
          style: 'primary' as const,
        },
        buildOpenAction(snapshot, 'email/settings'),
        ...buildOwnerActions(snapshot),
      ],
    }
  return [...campaignItems, ...sequenceItems, ...(senderItem ? [senderItem] : [])]
}

/**
 * The first decision takes an import off the list. The key is only the id, so a snooze holds even
 * if the import's numbers change.
 */
const importItems = (snapshot: WorkspaceSnapshot): NewItem[] =>
  snapshot.imports
    .filter(({ decision }) => !decision)
    .map((one) => {
      const { id, list, at, people, total, invalid, cleaned, from, csv } = one
      // Shared by both actions. Their own `data` has to come after the spread, or this one without
      // `approve` would replace it.
      const decide = { callable: 'adminDecideImport', data: { wsId: snapshot.wsId, importId: id } }
      return {
        key: id,
        kind: 'import_review',
        at,
        data: {
          list,
          people,
          total,
          invalid,
          cleaned,
          source: from,
          csv,
          why: findImportReviewReason(snapshot, one),
        },
        actions: [
          {
            id: 'approveImport',
            ...decide,
            data: { ...decide.data, approve: true },
            confirm: true,
            style: 'primary',
          },
          { id: 'refuseImport', ...decide, data: { ...decide.data, approve: false } },
          buildOpenAction(snapshot, 'contacts'),
        ],
      }
    })

/** Leaves out channels whose connection expires soon, because they still work. */
const channelItems = (snapshot: WorkspaceSnapshot): NewItem[] =>
  snapshot.channels.flatMap(({ channel, attention }) =>
    attention && attention !== 'expiring'
      ? {
          key: channel.id,
          kind: 'channel_expired',
          data: {
            channel: channel.name,
            platform: channel.platform,
            reason: CHANNEL_ALERTS[attention],
            ownerEmail: snapshot.ownerEmail,
          },
          actions: [...buildOwnerActions(snapshot), buildOpenAction(snapshot, 'channels')],
        }
      : [],
  )

/**
 * Groups the failed posts of the past day by platform, so that a platform gives one item however
 * many posts failed there.
 */
function postItems({ clock }: Services, snapshot: WorkspaceSnapshot): NewItem[] {
  const failures = new Map<string, { count: number; lastAt: number; errors: Set<string> }>()
  // `failedPosts` begins with the latest one, so the first post of a platform gives `lastAt`.
  for (const { post, at } of snapshot.failedPosts) {
    if (clock.now() - at >= DAY_MS) continue
    const targets = enabledTargets(post).map(([, target]) => target)
    const failed = targets.filter(({ status }) => status === 'failed')
    // The set makes a post count once per platform. If two targets on the same platform fail in
    // one post, `count` rises by 1, and both error texts are kept if they differ.
    for (const platform of new Set(failed.map((target) => target.platform))) {
      const failure = failures.get(platform) ?? { count: 0, lastAt: at, errors: new Set() }
      failure.count++
      const errors = failed.filter((target) => target.platform === platform).map(({ error }) => error)
      for (const error of errors) if (error) failure.errors.add(error)
      failures.set(platform, failure)
    }
  }
  return Array.from(failures, ([platform, { count, lastAt, errors }]) => ({
    key: platform,
    kind: 'failed_posts',
    at: lastAt,
    data: { platform, count, errors: [...errors] },
    actions: [buildOpenAction(snapshot, 'queue?status=failed'), ...buildOwnerActions(snapshot)],
  }))
}

function domainItems({ clock, documents }: Services, snapshot: WorkspaceSnapshot): NewItem[] {
  const { domain, wsId } = snapshot
  if (!domain || domain.status === 'verified') return []
  const { status, display, waitingSince, readyAt } = domain
  // Without a `waitingSince`, the wait counts as starting now, which gives 0 days.
  const since = waitingSince?.getTime() ?? clock.now()
  const days = Math.floor((clock.now() - since) / DAY_MS)
  // `removing` goes before the other states. A domain with a `readyAt` that is no longer verified
  // is `broken` and listed at once. One without it is `waiting` and stays off the list until three
  // full days have passed: 2 days and 23 hours give 2 in `days` and no item.
  const state = status === 'removing' ? 'removing' : readyAt ? 'broken' : 'waiting'
  if (state === 'waiting' && days < MAX_DNS_WAIT_DAYS) return []
  const stored = documents.get(`${domainsPath(snapshot.workspace)}/${domain.id}`)
  // The document's last update stands for the start of the removal. If that time is missing, the
  // difference is `NaN`, the comparison is false and the item is listed.
  if (state === 'removing' && clock.now() - Date.parse(stored?.updateTime ?? '') < USUAL_REMOVAL_MS) return []
  // The state is a part of the key, so a snooze from the time when the domain was `waiting`
  // doesn't hide it once it is `broken`.
  return [
    {
      key: `${domain.id}:${state}`,
      kind: 'mail_domain',
      at: state === 'waiting' ? since : undefined,
      data: { domain: display, days, state },
      actions: [
        buildOpenAction(snapshot, 'email/settings'),
        ...(state === 'removing'
          ? []
          : [
              {
                id: 'removeMailDomain',
                callable: 'adminRemoveMailDomain',
                // The call fails if the owner has replaced the domain since the operator saw it.
                data: { wsId, domainId: domain.id },
                confirm: true,
                style: 'danger' as const,
              },
            ]),
        ...buildOwnerActions(snapshot),
      ],
    },
  ]
}

const ALERT_TITLES: Record<MainLanguage, (records: string) => string> = {
  en: (records) => `Brindlemark could not do something by itself (${records})`,
  sv: (records) => `Brindlemark kunde inte göra något av sig självt (${records})`,
}

/**
 * The title names the last part of the alert's id: `a-b-posts` gives `posts`, and an id without a
 * hyphen is used whole.
 */
const alertItems = (services: Services, language: MainLanguage): NewItem[] =>
  listAlerts(services).map(({ id, since, at, count, failures }) => ({
    // An alert that was resolved and then happens again gets a new key, so a snooze no longer hides it.
    key: `${id}:${since?.getTime()}`,
    kind: 'alert',
    at: at?.getTime(),
    data: {
      title: ALERT_TITLES[language](id.split('-').at(-1) ?? id),
      count,
      lines: failures.map(({ workspace, message }) => {
        // A workspace without a name is shown by the id in its path, so `workspaces/w1` gives
        // `w1`. A failure without a workspace shows its message alone.
        const name = workspace && services.records.readOrEmpty('workspaces', workspace).name
        const workspaceLabel = name || workspace?.split('/')[1]
        return workspaceLabel ? `${workspaceLabel}: ${message}` : message
      }),
    },
    actions: [
      {
        id: 'resolveAlert',
        callable: 'adminResolveAlert',
        data: { id, at: at?.getTime() },
        style: 'primary',
      },
    ],
  }))

/**
 * The filter sees the fields in their stored form, hence `stringValue`, while `map` gets plain
 * values.
 */
const accessItems = ({ records }: Services): NewItem[] =>
  records
    .list('accessRequests', (_id, { status }) => status?.stringValue === 'pending')
    .map(({ id, createdAt, ...request }) => {
      const { name, email, company, website, reason } = request
      // `from` makes the call fail if another operator has decided otherwise meanwhile.
      const decide = { callable: 'adminSetAccess', data: { uid: id, from: 'pending' } }
      return {
        key: id,
        kind: 'access_request',
        at: parseDate(createdAt)?.getTime(),
        data: { name, email: parseNonEmptyText(email), company, website, reason },
        actions: [
          { id: 'approveAccess', ...decide, data: { ...decide.data, status: 'approved' }, style: 'primary' },
          { id: 'rejectAccess', ...decide, data: { ...decide.data, status: 'rejected' }, confirm: true },
        ],
      }
    })

/**
 * Pages that are not taken down get no key, so `find` passes over them.
 */
const byTakenDown: KeyOf = ({ takenDown }) => (takenDown?.booleanValue ? 'down' : undefined)

/** Pages that the nightly link check took down and no operator has decided about. */
const pageItems = (services: Services, { workspace }: WorkspaceSnapshot): NewItem[] =>
  services.documents
    .find(collectionPath(workspace, 'pages'), byTakenDown, 'down')
    .flatMap(({ path }) => services.records.read('pages', path) ?? [])
    .filter(({ takenDownBy, isKeptDown }) => takenDownBy === 'auto' && !isKeptDown)
    .map(({ id, slug, takenDownAt, takenDownLinks }) => {
      // The calls need this key, which is built from the workspace and the id. The item's own key
      // has the time of the takedown instead, so a page that is taken down again gets a new item.
      const key = pageKeyOf(workspace, id)
      const at = timestampMs(takenDownAt)
      return {
        key: `${id}:${at}`,
        kind: 'page_link_flagged',
        at,
        data: { url: buildPageUrl(services, workspace, slug), links: takenDownLinks.join(', ') },
        actions: [
          {
            id: 'restorePage',
            callable: 'adminTakeDownPage',
            data: { key, down: false, at },
            confirm: true,
            style: 'primary',
          },
          { id: 'keepPageDown', callable: 'adminKeepPageDown', data: { key, at } },
        ],
      }
    })

/**
 * Maps the id of each action to the status that it sets. The order here is also the order of the
 * actions in the item.
 */
const NOTE_ACTIONS = { inboxDone: 'done', inboxBacklog: 'backlog', inboxDismiss: 'dismissed' }

const noteItems = ({ records }: Services): NewItem[] =>
  listOpenNotes(records).map(({ id, text, createdAt }) => ({
    key: id,
    kind: 'inbox',
    at: createdAt?.getTime(),
    data: { text },
    actions: Object.entries(NOTE_ACTIONS).map(([action, status]) => ({
      id: action,
      callable: 'adminSetInboxStatus',
      data: { id, status },
    })),
  }))

/** One item for all visitors' reports about landing pages, because a single page can get dozens. */
function reportItems(services: Services): NewItem[] {
  // A report whose time can't be read counts as 0 but still adds to `count`.
  const times = listAllReports(services.records).map(({ at }) => parseDate(at)?.getTime() ?? 0)
  // Has to come before the item is built, because `Math.max` without values gives `-Infinity`.
  if (times.length === 0) return []
  // The key follows the newest report and `at` the oldest: reports at 100, 300 and 200 give the
  // key `300`, the time 100 and a count of 3.
  return [
    {
      // A new report changes the key, so a snooze no longer hides the item.
      key: `${Math.max(...times)}`,
      kind: 'page_reports',
      at: Math.min(...times),
      data: { count: times.length },
      actions: [{ id: 'open', href: pathUrl(services, '/admin/pages') }],
    },
  ]
}
