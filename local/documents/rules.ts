import { isEditable, POST_STATUSES, type PostTarget, SERVER_TARGET_FIELDS } from '../../shared/posts/post.ts'
import type { RecordName, RecordOf, WRITTEN_BY_BACKEND, WRITTEN_BY_MEMBERS } from '../../shared/records.ts'
import type { Caller } from '../caller.ts'
import { StatusError } from '../status.ts'
import { noteActivity } from './activity.ts'
import type { DocumentChange } from './document.ts'
import { checkEntries, MAX_DOCUMENT_ENTRIES } from './entries.ts'
import { roleIn } from './membership.ts'
import type { DocumentQuery } from './query.ts'
import { checkSize, MAX_DOCUMENT_BYTES } from './size.ts'
import type { Commit, DocumentStore } from './store.ts'
import { decode, encode, type Fields, kindOf, type Value, valuesEqual } from './values.ts'
import { getField, type Write } from './writes.ts'

/** Who may read or write a record. `self`: the user whose id is in the path; `operator`: who runs Brindlemark. */
type Party = 'nobody' | 'anybody' | 'self' | 'member' | 'editor' | 'owner' | 'operator'

/** What the client writes in some records though it never reads it there, so that their types lack it. */
type UnreadField = 'createdAt' | 'updatedAt' | 'createdBy' | 'uploadedBy' | 'key' | 'channelIds'

/** The names of a record's fields; of several records, those that all of them have. */
type FieldOf<Name extends RecordName> = (Exclude<keyof RecordOf<Name>, 'id'> & string) | UnreadField

type StatusOf<Name extends RecordName> =
  RecordOf<Name> extends { status?: infer Status } ? Status & string : never

type TargetField = `targets.*.${keyof PostTarget}`

/** What the client may do with a record. */
interface Permissions<Field extends string = string, Status extends string = string> {
  read: Party
  write?: Party
  /** Where only some fields are the client's; all of them otherwise. */
  fields?: readonly Field[]
  /** Fields that the client sets when it creates the document, and never after. */
  firstFields?: readonly Field[]
  /** What the client must say when it creates the document, since the backend goes on from there. */
  beginsAs?: { [Name in Field]?: unknown }
  /** The field that names who made the document: whoever writes it can only name themself. */
  maker?: Field
  /** The same for their address. */
  makerEmail?: Field
  /** Nobody else changes it. */
  isMakersOwn?: boolean
  /** What the backend finds out: the client keeps it as it is, or empties it. `*` stands for each entry of a map. */
  results?: readonly (Field | TargetField)[]
  /** Results that older clients copy into a new entry, where they say nothing. */
  copiedResults?: readonly TargetField[]
  /** Fields that only an owner may change. */
  ownerFields?: readonly Field[]
  /** The document's `status` is one of these, or none, before the client's change and after it. */
  statuses?: readonly Status[]
  /** The client deletes the document only while this is its `status`: later there is more to it than the document. */
  deletedWhile?: Status
  /** Documents that say this are only the backend's to delete. */
  kept?: { [Name in Field]?: unknown }
  /** The document's `status` is none of these, before the client's change and after it. */
  closedStatuses?: readonly Status[]
  /** What the client can't do with a document that it may change. */
  never?: ('create' | 'delete')[]
}

interface Rule extends Permissions {
  path: string
}

type PermissionsOf<Name extends RecordName> = Permissions<FieldOf<Name>, StatusOf<Name>> & {
  beginsAs?: Partial<RecordOf<Name>>
  kept?: Partial<RecordOf<Name>>
}

/** For what lies in no workspace. */
const outside = <Name extends RecordName>(
  name: Name,
  id: string,
  permissions: PermissionsOf<Name>,
): Rule => ({
  path: `${name}/${id}`,
  ...permissions,
})

/** Any member may read these. */
const writtenByBackend = (...names: (keyof typeof WRITTEN_BY_BACKEND)[]): Rule[] =>
  names.map((name) => ({ path: pathOf(name), read: 'member' }))

const writtenByMembers = <Name extends keyof typeof WRITTEN_BY_MEMBERS>(
  names: Name[],
  permissions: Omit<PermissionsOf<Name>, 'read' | 'write'> = {},
): Rule[] => names.map((name) => ({ path: pathOf(name), read: 'member', write: 'editor', ...permissions }))

const pathOf = (name: RecordName) => `workspaces/{wsId}/${name.replace('/', '/{parentId}/')}/{id}`

const targetFields = (names: readonly (keyof PostTarget)[]) =>
  names.map((name) => `targets.*.${name}` as const)

/**
 * The permissions of the database: an allowlist of who may do what, down to the fields. What no line names is refused,
 * and so is writing where a line says only who reads: those records are the backend's. A client that missed the answer
 * creates a document twice, so the time of its creation is never a first field.
 */
const RULES: Rule[] = [
  outside('config', 'signup', { read: 'anybody' }),
  outside('accessRequests', '{uid}', { read: 'self' }),
  outside('platformAdmins', '{uid}', { read: 'self' }),
  outside('adminInbox', '{id}', {
    read: 'operator',
    write: 'operator',
    fields: ['createdAt'],
    firstFields: ['type', 'text', 'status', 'createdBy', 'createdByEmail'],
    beginsAs: { status: 'open' },
    maker: 'createdBy',
    makerEmail: 'createdByEmail',
    isMakersOwn: true,
  }),
  outside('academyHolders', '{uid}', { read: 'self' }),
  outside('academyProgress', '{uid}', {
    read: 'self',
    write: 'self',
    fields: ['done', 'auto', 'key', 'updatedAt'],
  }),
  outside('users', '{uid}', {
    read: 'self',
    write: 'self',
    fields: [
      'email',
      'displayName',
      'photoURL',
      'locale',
      'createdAt',
      'updatedAt',
      'defaultWorkspaceId',
      'phoneBar',
      'emailPrefs',
      'dashboards',
    ],
    never: ['delete'],
  }),
  outside('workspaces', '{wsId}', {
    read: 'member',
    write: 'editor',
    fields: ['name', 'formerNames', 'timezone', 'onboardingHiddenAt', 'inbox', 'updatedAt'],
    ownerFields: ['name', 'formerNames', 'timezone', 'onboardingHiddenAt', 'inbox'],
    never: ['create', 'delete'],
  }),
  ...writtenByMembers(['plans'], { fields: ['begun', 'edits', 'updatedAt'], never: ['create', 'delete'] }),
  ...writtenByBackend(
    'members',
    'invites',
    'channels',
    'usage',
    'conversations',
    'integrations',
    'bookings',
    'salesStats',
    'analytics',
    'evergreen',
    'commentFailures',
    'imports',
    'aiUsage',
    'mailSettings',
    'mailDomains',
    'mailSequences',
    'mailForms',
    'managerThreads',
    'managerRoutines',
    'conversations/messages',
    'managerThreads/messages',
    'imports/skipped',
    'mailSequences/enrollments',
    'pages/stats',
  ),
  { path: pathOf('apiKeys'), read: 'owner' },
  ...writtenByMembers(['posts'], {
    fields: [
      'baseText',
      'mediaIds',
      'link',
      'targets',
      'pillar',
      'automation',
      'timezone',
      'scheduledAt',
      'retryAt',
      'waitingSince',
      'status',
      'createdAt',
      'updatedAt',
    ],
    firstFields: ['createdBy', 'source'],
    maker: 'createdBy',
    results: ['retryAt', 'waitingSince', ...targetFields(SERVER_TARGET_FIELDS)],
    copiedResults: targetFields(['attempts', 'errorCode', 'lastAttemptAt', 'publishedAt']),
    // An answer that comes late, from a device that was offline, must not undo what has gone out.
    // One that only another program knows is no obstacle.
    closedStatuses: POST_STATUSES.filter((status) => !isEditable(status)),
  }),
  ...writtenByMembers(['media'], {
    fields: ['name', 'altText', 'tags', 'createdAt', 'updatedAt'],
    firstFields: [
      'kind',
      'contentType',
      'bytes',
      'originalName',
      'storagePath',
      'variants',
      'source',
      'status',
      'uploadedBy',
    ],
    beginsAs: { status: 'uploading', variants: {} },
    maker: 'uploadedBy',
    deletedWhile: 'uploading',
  }),
  ...writtenByMembers(['fonts'], {
    fields: ['createdAt', 'updatedAt'],
    firstFields: ['fileName', 'storagePath', 'status', 'uploadedBy'],
    beginsAs: { status: 'uploading' },
    maker: 'uploadedBy',
    never: ['delete'],
  }),
  ...writtenByMembers(['flows'], {
    fields: [
      'name',
      'version',
      'enabled',
      'template',
      'trigger',
      'channelIds',
      'publicReply',
      'publicReplies',
      'likeComment',
      'steps',
      'createdAt',
      'updatedAt',
    ],
    firstFields: ['createdBy'],
    maker: 'createdBy',
  }),
  ...writtenByMembers(['brand']),
  ...writtenByMembers(['templates', 'ideas', 'tags', 'savedReplies', 'segments', 'managerMemory'], {
    firstFields: ['createdBy'],
    maker: 'createdBy',
  }),
  // A new one takes the place of whatever has its key.
  ...writtenByMembers(['fieldDefs'], { maker: 'createdBy' }),
  ...writtenByMembers(['campaigns'], {
    fields: ['name', 'content', 'mediaIds', 'createdAt', 'updatedAt'],
    firstFields: ['kind', 'status', 'createdBy'],
    beginsAs: { kind: 'campaign', status: 'draft' },
    maker: 'createdBy',
    statuses: ['draft'],
    // An automation would have lost its e-mail.
    kept: { kind: 'sequence' },
  }),
  ...writtenByMembers(['mailTemplates'], {
    fields: ['name', 'content', 'mediaIds', 'createdAt', 'updatedAt'],
    firstFields: ['createdBy'],
    maker: 'createdBy',
  }),
  ...writtenByMembers(['pages'], {
    fields: ['name', 'content', 'mediaIds', 'writtenAt', 'updatedAt'],
    never: ['create', 'delete'],
  }),
]

/** The names of the collections on the way to a document. Each rule has its own. */
const collectionsOf = (parts: string[]) => parts.filter((_, index) => index % 2 === 0).join('/')

const RULE_OF = new Map(RULES.map((rule) => [collectionsOf(rule.path.split('/')), rule]))

function ruleFor(path: string): { rule: Rule; names: Record<string, string> } | undefined {
  const parts = path.split('/')
  const rule = RULE_OF.get(collectionsOf(parts))
  if (!rule) return undefined
  const names: Record<string, string> = {}
  const fits = rule.path.split('/').every((segment, index) => {
    const part = parts[index] as string
    if (!segment.startsWith('{')) return segment === part
    names[segment.slice(1, -1)] = part
    return true
  })
  return fits ? { rule, names } : undefined
}

function isParty(
  party: Party,
  caller: Caller | undefined,
  names: Record<string, string>,
  store: DocumentStore,
): boolean {
  if (party === 'anybody') return true
  if (party === 'nobody' || !caller) return false
  if (party === 'self') return names.uid === caller.uid
  if (party === 'operator') return store.get(`platformAdmins/${caller.uid}`) !== undefined
  const role = roleIn(store, names.wsId as string, caller.uid)
  if (party === 'member') return role !== undefined
  return role === 'owner' || (party === 'editor' && role === 'editor')
}

export function mayReadDocument(caller: Caller | undefined, path: string, store: DocumentStore): boolean {
  const found = ruleFor(path)
  return found !== undefined && isParty(found.rule.read, caller, found.names, store)
}

/** A query is allowed when every document it could ever find is. */
export function mayReadCollection(
  caller: Caller | undefined,
  query: DocumentQuery,
  store: DocumentStore,
): boolean {
  return !query.allDescendants && mayReadDocument(caller, `${query.collection}/any document`, store)
}

/** Commits what a client wrote, if all of it is the client's to write. */
export function commitAs(caller: Caller | undefined, store: DocumentStore, writes: Write[]): Commit {
  for (const { path } of writes) {
    const found = ruleFor(path)
    if (!found || !isParty(found.rule.write ?? 'nobody', caller, found.names, store)) refuse()
  }
  const commit = store.commit(writes, (change) => {
    checkChange(caller, store, change)
    checkSize(change, MAX_DOCUMENT_BYTES)
    checkEntries(change, MAX_DOCUMENT_ENTRIES)
  })
  const wsIds = new Set(writes.flatMap(({ path }) => /^workspaces\/([^/]+)/.exec(path)?.[1] ?? []))
  for (const wsId of wsIds) noteActivity(store, wsId, caller?.uid ?? '', Date.parse(commit.time))
  return commit
}

function checkChange(caller: Caller | undefined, store: DocumentStore, change: DocumentChange): void {
  const { rule, names } = ruleFor(change.path) as NonNullable<ReturnType<typeof ruleFor>>
  const { before, after } = change
  for (const document of [before, after]) {
    const status = document && getField(document.fields, ['status'])?.stringValue
    if (status && rule.statuses?.includes(status) === false) refuse()
    if (status && rule.closedStatuses?.includes(status)) refuse()
  }
  if (!after) {
    const status = before && getField(before.fields, ['status'])?.stringValue
    if (rule.never?.includes('delete') || (rule.deletedWhile && status !== rule.deletedWhile)) refuse()
    if (before && rule.kept && says(before.fields, rule.kept)) refuse()
    return
  }
  if (!before) {
    if (rule.never?.includes('create')) refuse()
    if (!says(after.fields, rule.beginsAs ?? {})) refuse()
  }
  if (rule.isMakersOwn && before && before.fields[rule.maker ?? '']?.stringValue !== caller?.uid) refuse()
  for (const name of changedFields(change)) {
    const isFirst = rule.firstFields?.includes(name)
    if (isFirst ? before : rule.fields?.includes(name) === false) refuse()
    if (rule.ownerFields?.includes(name) && !isParty('owner', caller, names, store)) refuse()
    const maker = name === rule.maker && getField(after.fields, [name])
    if (maker && kindOf(maker) !== 'nullValue' && maker.stringValue !== caller?.uid) refuse()
    const email = name === rule.makerEmail && getField(after.fields, [name])
    if (email && email.stringValue !== '' && email.stringValue !== caller?.email) refuse()
  }
  checkResults(rule, before?.fields ?? {}, after.fields)
}

const says = (fields: Fields, wanted: Record<string, unknown>): boolean =>
  Object.entries(wanted).every(([name, value]) => {
    const said = getField(fields, [name])
    return said !== undefined && valuesEqual(said, encode(value))
  })

function checkResults({ results = [], copiedResults = [] }: Rule, before: Fields, after: Fields): void {
  for (const result of results) {
    for (const path of pathsOf(result.split('.'), after)) {
      const old = getField(before, path)
      const next = getField(after, path) as Value
      const isKept = isEmpty(next) || (old !== undefined && valuesEqual(old, next))
      const isCopied = copiedResults.some((one) => one === result) && !getField(before, path.slice(0, -1))
      if (!isKept && !isCopied) refuse()
    }
  }
}

const EMPTY: unknown[] = [null, '', 0, 'pending']

const isEmpty = (value: Value) => EMPTY.includes(decode(value))

/** The fields that are there under a path whose `*` stands for each entry of a map. */
function pathsOf([name = '', ...rest]: string[], fields: Fields): string[][] {
  const names = name === '*' ? Object.keys(fields) : Object.hasOwn(fields, name) ? [name] : []
  if (rest.length === 0) return names.map((one) => [one])
  return names.flatMap((one) =>
    pathsOf(rest, getField(fields, [one])?.mapValue?.fields ?? {}).map((path) => [one, ...path]),
  )
}

function changedFields({ before, after }: DocumentChange): string[] {
  const [old, next] = [before?.fields ?? {}, after?.fields ?? {}]
  const names = new Set([...Object.keys(old), ...Object.keys(next)])
  return [...names].filter((name) => {
    const left = getField(old, [name])
    const right = getField(next, [name])
    return !(left && right && valuesEqual(left, right))
  })
}

export function refuse(): never {
  throw new StatusError('PERMISSION_DENIED', 'Missing or insufficient permissions.')
}
