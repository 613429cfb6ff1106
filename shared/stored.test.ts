/*
 * Damages valid records at random and checks that the normalisers still return fields of the right
 * type. Each sample is first normalised intact to get a model, then 3000 damaged copies with one
 * to four faults each are normalised and compared with it. A result must have the model's types,
 * stay the same when normalised again and keep the extra field `fromLater`. The random numbers
 * come from a fixed seed, so a failure recurs on the next run. The table at the end checks exact
 * values, which a comparison of types cannot judge.
 */
import { expect, test } from 'vitest'
import { normalizeUserDoc } from './account/userDoc.ts'
import { normalizeSalesStat } from './apps/salesStat.ts'
import { normalizeBrand } from './brand/brand.ts'
import { normalizeChannel } from './channels/channelHealth.ts'
import { normalizeFlow } from './flows/normalizeFlow.ts'
import { normalizeConversation, normalizeMessage } from './inbox/conversation.ts'
import { normalizeFieldDef } from './inbox/fieldDef.ts'
import { normalizeSavedReply } from './inbox/savedReply.ts'
import { normalizeTag } from './inbox/tag.ts'
import { normalizeTemplate } from './media/canvas/document.ts'
import { normalizeFont } from './media/font.ts'
import { normalizeMedia } from './media/media.ts'
import { normalizeEvergreen } from './posts/evergreen.ts'
import { normalizePost } from './posts/normalizePost.ts'
import { isRecord, type Stored, toRecord, trimTo } from './stored.ts'
import { normalizeUpdates } from './updates.ts'
import { normalizeInvite, normalizeMember } from './workspaces/members.ts'
import { normalizeWorkspace } from './workspaces/workspaces.ts'

/**
 * Must not be the epoch, because `parseDate` treats a time of 0 ms as no date.
 */
const WHEN = new Date('2026-03-05T08:00:00Z')

/**
 * A sample has to come through its normaliser with every field unchanged. Types are checked only
 * for fields that the normalised sample has, so a new field is covered once it is added here. Give
 * a list at least one entry, because the first one is the model for all entries, and with an empty
 * list they go unchecked.
 */
const RECORDS: [name: string, normalize: (stored: unknown, id: string) => object, valid: Stored][] = [
  [
    'channel',
    normalizeChannel,
    {
      platform: 'pinterest',
      provider: 'pinterest',
      name: 'Salong Saga',
      handle: 'saga',
      avatarUrl: 'https://a.se/saga.jpg',
      externalId: '17',
      status: 'active',
      lastError: 'Gone',
      lastErrorCode: 'gone',
      publishDenied: false,
      tokenExpiresAt: WHEN,
      tokenRenews: true,
      inboxSubscription: { ok: true, error: 'Gone' },
      connectedAt: WHEN,
      meta: { pageId: '1', boards: [{ id: 'b1', name: 'Hår' }], defaultBoardId: 'b1', youtubeChannelId: 'y' },
    },
  ],
  [
    'medium',
    normalizeMedia,
    {
      kind: 'image',
      contentType: 'image/png',
      bytes: 100,
      originalName: 'a.png',
      name: 'Salongen',
      storagePath: 'a/b.png',
      variants: { thumb: 'a/t.jpg', full: 'a/f.jpg' },
      urls: { thumb: 'https://a.se/t.jpg' },
      altText: 'En salong',
      tags: ['hår'],
      source: 'upload',
      status: 'ready',
      error: 'Broken',
      uploadedBy: 'u1',
      createdAt: WHEN,
      updatedAt: WHEN,
      width: 10,
      height: 20,
      durationSec: 3,
      hasAlpha: true,
      alphaChecked: true,
    },
  ],
  [
    'post',
    normalizePost,
    {
      baseText: 'Hej',
      link: 'https://a.se',
      mediaIds: ['m1'],
      targets: { c1: { platform: 'instagram', text: 'Hej', hashtags: ['hår'], status: 'pending' } },
      pillar: 'tips',
      automation: { flowId: 'f1', name: 'Boka' },
      status: 'scheduled',
      error: 'Broken',
      attempts: 1,
      review: { state: 'approved', clientName: 'Maja', note: 'Fint' },
      evergreen: { on: true, count: 2 },
      evergreenNote: 'needs_you',
    },
  ],
  [
    'workspace',
    normalizeWorkspace,
    {
      name: 'Salong Saga',
      timezone: 'Europe/Stockholm',
      locale: 'sv',
      ownerUid: 'u1',
      hiddenParts: ['brindlechat'],
      brindlemail: true,
      brindlemailSending: true,
      pages: true,
      pagesHandle: 'saga',
      suspended: false,
      storageBytes: 5,
      onboardingHiddenAt: WHEN,
      inbox: { pauseMinutes: 15 },
    },
  ],
  ['member', normalizeMember, { email: 'a@b.se', role: 'owner', reportMail: true }],
  ['invite', normalizeInvite, { email: 'a@b.se', role: 'editor', status: 'pending' }],
  [
    'person',
    normalizeUserDoc,
    {
      email: 'a@b.se',
      displayName: 'Saga',
      photoURL: '',
      locale: 'sv',
      workspaceIds: ['w1', 'w2'],
      defaultWorkspaceId: 'w2',
      phoneBar: ['queue', 'inbox'],
      emailPrefs: { inbox: false, productUpdates: true, weeklySummary: true, publishFailures: false },
    },
  ],
  [
    'conversation',
    normalizeConversation,
    {
      platform: 'instagram',
      channelId: 'c1',
      participantId: '42',
      participant: { name: 'Ida Ek', username: 'ida' },
      source: { type: 'comment' },
      status: 'open',
      assignedTo: 'u1',
      unread: 2,
      lastMessage: { text: 'Hej', at: WHEN, deleted: false },
      lastInboundAt: WHEN,
      inboundCount: 3,
      createdAt: WHEN,
      updatedAt: WHEN,
      optOut: false,
      automation: { enabled: true },
      automationPausedUntil: WHEN,
      needsHuman: true,
      awaitingEmail: false,
      awaitingAnswer: false,
      aiMode: false,
      lastSkip: { code: 'skipped_paused', at: WHEN },
      lastFlowId: 'f1',
      lastFlowAt: WHEN,
      clicks: {},
      tags: ['t1'],
      fields: {},
      email: 'ida@ek.se',
      emailSource: 'manual',
      emailConsent: { status: 'confirmed', blocked: false },
    },
  ],
  [
    'message',
    normalizeMessage,
    {
      at: WHEN,
      direction: 'out',
      kind: 'automated',
      text: 'Hej',
      deleted: false,
      context: { type: 'story_reply', storyUrl: 'https://a.se' },
      linkButton: { title: 'Boka', url: 'https://a.se' },
      buttons: ['Ja'],
      attachments: [{ type: 'image', url: 'https://a.se/1.jpg' }],
      referral: { ref: 'sommar' },
      failed: { code: 131047 },
      code: 'skipped_paused',
    },
  ],
  ['tag', normalizeTag, { name: 'VIP', folder: 'Kunder', color: 'green' }],
  ['contact field', normalizeFieldDef, { label: 'Hår', type: 'list' }],
  ['saved reply', normalizeSavedReply, { title: 'Priser', text: 'Hej {name}' }],
  [
    'brand',
    normalizeBrand,
    {
      kit: {
        bg: '#ffffff',
        accent: '#123456',
        text: '#000000',
        font: 'Inter',
        logoMediaId: 'm1',
        palette: { surface: '#eeeeee', muted: '#999999', extras: ['#ff0000'] },
      },
      managerName: 'Ruvo',
      managerAvatar: 'sun',
      industry: 'hair',
      language: 'sv',
      description: 'En salong',
      voice: 'Varm',
      templateSeeded: true,
    },
  ],
  [
    'evergreen',
    normalizeEvergreen,
    {
      enabled: true,
      days: [1, 3],
      hour: 9,
      minute: 15,
      mode: 'publish',
      gapDays: 60,
      nextRunAt: WHEN,
      lastRun: { at: WHEN, result: 'made' },
    },
  ],
  [
    'font',
    normalizeFont,
    { fileName: 'a.ttf', storagePath: 'a', status: 'ready', family: 'A', url: 'https://a.se' },
  ],
  [
    'template',
    normalizeTemplate,
    { name: 'Rea', size: 'square', page: { bg: '#fff', layers: [{ kind: 'rect' }] } },
  ],
  ['sales', normalizeSalesStat, { sales: 1, revenue: { sek: 500 }, bookings: 2 }],
  [
    'news',
    (served) => ({ ...toRecord(served), news: normalizeUpdates(toRecord(served).news) }),
    { news: [{ slug: 'a', title: 'A', date: '2026-03-05', lines: [{ text: 'A', bullet: true }] }] },
  ],
  [
    'automation',
    normalizeFlow,
    {
      name: 'Boka',
      enabled: true,
      template: 'comment_to_dm',
      trigger: { type: 'comment_keyword', keywords: ['boka'], match: 'exact', channelIds: ['c1'] },
      publicReplies: ['Hej'],
      steps: [{ type: 'message', text: 'Hej', buttons: [{ title: 'Ja', target: 1 }] }],
      stats: { entries: 1, revenue: { sek: 500 } },
    },
  ],
]

/**
 * Each value aims at a different mistake in parsing. Converting the object with `toString: null`
 * to a text throws, 1e300 is finite but far beyond what a `Date` can hold, "a/b" is no valid id,
 * and "12" is a number stored as a text. The two `toMillis` entries look like timestamps, but one
 * has no function there and the other returns NaN.
 */
const ODD_VALUES: unknown[] = [
  null,
  undefined,
  '',
  'odd',
  'a/b',
  '12',
  7,
  -0.5,
  Number.NaN,
  1e300,
  true,
  [],
  [null, 'a', 7, {}, []],
  {},
  { toString: null, toMillis: 'soon', constructor: 5 },
  { toMillis: () => Number.NaN },
  '2026-03-05T08:00:00Z',
]

/**
 * A generator with a seed, unlike `Math.random`, makes the same faults in each run of the tests.
 * The seed must not be 0, or the state would stay 0 forever.
 */
function createRandom(seed: number) {
  let state = seed
  return (below: number) => {
    // The product stays below 2^53, so it is exact. From seed 9 the first state is 9 * 48,271 =
    // 434,439, and below 4 that gives 3, so the first record gets 1 + 3 = 4 faults.
    state = (state * 48_271) % 2_147_483_647
    return state % below
  }
}

/**
 * Makes one fault: it follows random keys downwards until it replaces a value or deletes a key,
 * and returns the damaged copy.
 */
function damageValue(value: unknown, randomBelow: (below: number) => number): unknown {
  const isNested = isRecord(value) && !(value instanceof Date)
  const keys = isNested || Array.isArray(value) ? Object.keys(value) : []
  // Texts, numbers, dates and empty lists have no keys to follow, so they are replaced whole. One
  // time in eight a list or record with content is too, so that faults also occur above the
  // innermost values.
  if (keys.length === 0 || randomBelow(8) === 0) return ODD_VALUES[randomBelow(ODD_VALUES.length)]
  const key = keys[randomBelow(keys.length)] as string
  // Only the lists and records on the way to the fault are copied. The samples and `ODD_VALUES`
  // are shared by all runs, so a change in place would carry the damage into later runs.
  const copy = (Array.isArray(value) ? [...value] : { ...(value as Stored) }) as Stored
  // In a list, `delete` leaves a hole and keeps the length, so the normalisers meet sparse lists
  // too.
  if (randomBelow(8) === 0) delete copy[key]
  else copy[key] = damageValue(copy[key], randomBelow)
  return copy
}

/**
 * Finer than `typeof`: NaN and invalid dates get kinds of their own, so they can't pass for a
 * number or a date.
 */
function kindOf(value: unknown): string {
  if (value instanceof Date) return Number.isNaN(value.getTime()) ? 'no date' : 'date'
  if (Array.isArray(value)) return 'list'
  return value === null || Number.isNaN(value) ? String(value) : typeof value
}

/**
 * Lists the fields that are missing or have another type than in `model`, the normalised form of a valid record. A
 * field may be missing if `empty`, the normalised form of `{}`, lacks it too.
 */
function listTypeErrors(value: unknown, model: unknown, empty: unknown, path = ''): string[] {
  // Without a value in the model there is no type to compare with.
  if (model === undefined || model === null) return []
  if (value === undefined || value === null)
    return empty === undefined || empty === null ? [] : [`${path} is missing`]
  if (kindOf(value) !== kindOf(model)) return [`${path} is ${kindOf(value)}`]
  if (Array.isArray(value)) {
    const [first] = model as unknown[]
    // The `{}` stands for an empty entry. An entry that is null is therefore reported, while a
    // field that an entry lacks is not.
    return value.flatMap((one, index) => listTypeErrors(one, first, {}, `${path}[${index}]`))
  }
  if (kindOf(value) !== 'object') return []
  // Goes by the model's keys, so fields that only the damaged record has are ignored. If `empty`
  // lacks the whole object, its fields count as optional too.
  return Object.keys(model).flatMap((key) =>
    listTypeErrors(
      (value as Stored)[key],
      (model as Stored)[key],
      (empty as Stored)?.[key],
      `${path}.${key}`,
    ),
  )
}

test.each(RECORDS)('a damaged %s is normalised to fields of the right type', (_, normalize, valid) => {
  const model = normalize(valid, 'id')
  const empty = normalize({}, 'id')
  // Without this check, a field that the normaliser drops would be absent from the model, and
  // `listTypeErrors` would skip it silently.
  expect(model).toMatchObject(valid)
  const randomBelow = createRandom(9)
  for (let run = 0; run < 3000; run++) {
    // `fromLater` plays the part of a field that a newer version of the app has stored. The spread
    // copies only the top level, so `damageValue` must not change nested values in place.
    let stored: unknown = { ...valid, fromLater: run }
    // Faults add up, so a later one can hit a value that an earlier one put in, or replace the
    // whole record.
    for (let faults = 1 + randomBelow(4); faults > 0; faults--) stored = damageValue(stored, randomBelow)
    const read = normalize(stored, 'id')
    const wrong = listTypeErrors(read, model, empty)
    // A normalised record may be saved and read again, so a second pass must change nothing. The
    // comparison as JSON also notices a changed order of keys.
    if (JSON.stringify(normalize(read, 'id')) !== JSON.stringify(read)) wrong.push('changes when read again')
    // The field may itself have been damaged, even to NaN, which `===` would never find equal to
    // itself. `toRecord` is needed because the whole record may have become null or a list.
    if (!Object.is(toRecord(read).fromLater, toRecord(stored).fromLater)) wrong.push('loses an unknown field')
    // The message contains the damaged record, so that the case can be repeated by itself. In this
    // JSON, NaN appears as null and functions are left out.
    if (wrong.length > 0) expect.fail(`${wrong.join(', ')}: ${JSON.stringify(stored)}`)
  }
})

// The normalisers run while this table is built, so one that throws here stops the whole file, not
// just its own case. An emoji such as 🎨 takes two UTF-16 units: "Färg🎨" has 6, and a cut at 5
// would halve the emoji, so only "Färg" remains. Among the ids, the number 7 survives as the text
// "7", whereas "a/b" is dropped for its slash.
test.each([
  [
    'an unknown kind of media is replaced by that of the content type',
    normalizeMedia({ kind: 'film', contentType: 'video/mp4' }, 'm').kind,
    'video',
  ],
  ['an unknown role counts as viewer', normalizeMember({ role: 'admin' }, 'u').role, 'viewer'],
  [
    'an unknown status of a channel counts as an error',
    normalizeChannel({ status: 'paused' }, 'c').status,
    'error',
  ],
  ['an emoji that does not fit is left out', trimTo('Färg🎨', 5), 'Färg'],
  ['an emoji that fits stays', trimTo('Färg🎨!', 6), 'Färg🎨'],
  ['an unknown time zone is dropped', normalizeWorkspace({ timezone: 'Umeå' }, 'w').timezone, undefined],
  ['a number may be a text', normalizeWorkspace({ storageBytes: '512' }, 'w').storageBytes, 512],
  [
    'invalid and duplicate ids are dropped',
    normalizeUserDoc({ workspaceIds: ['w1', null, '', 'w1', 'a/b', 7] }).workspaceIds,
    ['w1', '7'],
  ],
])('%s', (_, read, expected) => {
  expect(read).toEqual(expected)
})
