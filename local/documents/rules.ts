import { isEditable, POST_STATUSES, type PostTarget, SERVER_TARGET_FIELDS } from '../../shared/posts/post.ts'
import type { RecordName, RecordOf, WRITTEN_BY_BACKEND, WRITTEN_BY_MEMBERS } from '../../shared/records.ts'
import type { Caller } from '../caller.ts'
import { StatusError } from '../status.ts'
import { recordActivity } from './activity.ts'
import type { DocumentChange } from './document.ts'
import { checkEntries, MAX_DOCUMENT_ENTRIES } from './entries.ts'
import { roleIn } from './membership.ts'
import type { DocumentQuery } from './query.ts'
import { checkSize, MAX_DOCUMENT_BYTES } from './size.ts'
import type { Commit, DocumentStore } from './store.ts'
import { decode, encode, type Fields, kindOf, type Value, valuesEqual } from './values.ts'
import { getField, type Write } from './writes.ts'

/**
 * Who may read or write a record. `self` is the user whose id is in the path, and `operator` a user with a record in
 * `platformAdmins`.
 */
type Party = 'nobody' | 'anybody' | 'self' | 'member' | 'editor' | 'owner' | 'operator'

/** Stored fields that the types of some records lack. */
type WriteOnlyField = 'createdAt' | 'updatedAt' | 'createdBy' | 'uploadedBy' | 'key' | 'channelIds'

type FieldOf<Name extends RecordName> = (Exclude<keyof RecordOf<Name>, 'id'> & string) | WriteOnlyField

type StatusOf<Name extends RecordName> =
  RecordOf<Name> extends { status?: infer Status } ? Status & string : never

type TargetField = `targets.*.${keyof PostTarget}`

interface Permissions<Field extends string = string, Status extends string = string> {
  read: Party
  write?: Party
  /** The fields that clients may write at any time. Without this list: all except the `createOnlyFields`. */
  fields?: readonly Field[]
  createOnlyFields?: readonly Field[]
  /** Values that a new document must have. */
  initialValues?: { [Name in Field]?: unknown }
  /** The field with the uid of the document's creator. Clients can't write another user's uid into it. */
  creatorField?: Field
  /** The field with the creator's e-mail address. Clients can't write another user's address into it. */
  creatorEmailField?: Field
  onlyCreatorMayChange?: boolean
  /** Fields that the backend fills. Clients may keep or clear them. `*` stands for each entry of a map. */
  backendFields?: readonly (Field | TargetField)[]
  /**
   * `backendFields` that clients may fill when they add a target (the part of a post for one channel). Older clients
   * copy these fields when they duplicate a post.
   */
  copiedBackendFields?: readonly TargetField[]
  ownerFields?: readonly Field[]
  /** The document's `status` must be one of these or missing, both before and after a change by the client. */
  statuses?: readonly Status[]
  /** Clients may delete the document only while it has this `status`. */
  deletableStatus?: Status
  undeletable?: { [Name in Field]?: unknown }
  /** The document's `status` must be none of these, both before and after a change by the client. */
  lockedStatuses?: readonly Status[]
  forbidden?: ('create' | 'delete')[]
}

interface Rule extends Permissions {
  path: string
}

type PermissionsOf<Name extends RecordName> = Permissions<FieldOf<Name>, StatusOf<Name>> & {
  initialValues?: Partial<RecordOf<Name>>
  undeletable?: Partial<RecordOf<Name>>
}

const ruleOutsideWorkspaces = <Name extends RecordName>(
  name: Name,
  id: string,
  permissions: PermissionsOf<Name>,
): Rule => ({
  path: `${name}/${id}`,
  ...permissions,
})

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
 * The security rules: an allowlist of who may read and write which records and fields. `createdAt` is never among the
 * `createOnlyFields`: a client that got no answer sends the new document again, with a later `createdAt`.
 */
const RULES: Rule[] = [
  ruleOutsideWorkspaces('config', 'signup', { read: 'anybody' }),
  ruleOutsideWorkspaces('accessRequests', '{uid}', { read: 'self' }),
  ruleOutsideWorkspaces('platformAdmins', '{uid}', { read: 'self' }),
  ruleOutsideWorkspaces('adminInbox', '{id}', {
    read: 'operator',
    write: 'operator',
    fields: ['createdAt'],
    createOnlyFields: ['type', 'text', 'status', 'createdBy', 'createdByEmail'],
    initialValues: { status: 'open' },
    creatorField: 'createdBy',
    creatorEmailField: 'createdByEmail',
    onlyCreatorMayChange: true,
  }),
  ruleOutsideWorkspaces('academyHolders', '{uid}', { read: 'self' }),
  ruleOutsideWorkspaces('academyProgress', '{uid}', {
    read: 'self',
    write: 'self',
    fields: ['done', 'auto', 'key', 'updatedAt'],
  }),
  ruleOutsideWorkspaces('users', '{uid}', {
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
    forbidden: ['delete'],
  }),
  ruleOutsideWorkspaces('workspaces', '{wsId}', {
    read: 'member',
    write: 'editor',
    fields: ['name', 'timezone', 'onboardingHiddenAt', 'inbox', 'updatedAt'],
    ownerFields: ['name', 'timezone', 'onboardingHiddenAt', 'inbox'],
    forbidden: ['create', 'delete'],
  }),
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
    'plans',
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
    createOnlyFields: ['createdBy', 'source'],
    creatorField: 'createdBy',
    backendFields: ['retryAt', 'waitingSince', ...targetFields(SERVER_TARGET_FIELDS)],
    copiedBackendFields: targetFields(['attempts', 'errorCode', 'lastAttemptAt', 'publishedAt']),
    // A late write from a device that was offline must not reset a published post.
    lockedStatuses: POST_STATUSES.filter((status) => !isEditable(status)),
  }),
  ...writtenByMembers(['media'], {
    fields: ['name', 'altText', 'tags', 'createdAt', 'updatedAt'],
    createOnlyFields: [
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
    initialValues: { status: 'uploading', variants: {} },
    creatorField: 'uploadedBy',
    deletableStatus: 'uploading',
  }),
  ...writtenByMembers(['fonts'], {
    fields: ['createdAt', 'updatedAt'],
    createOnlyFields: ['fileName', 'storagePath', 'status', 'uploadedBy'],
    initialValues: { status: 'uploading' },
    creatorField: 'uploadedBy',
    forbidden: ['delete'],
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
    createOnlyFields: ['createdBy'],
    creatorField: 'createdBy',
  }),
  ...writtenByMembers(['brand']),
  ...writtenByMembers(['templates', 'ideas', 'tags', 'savedReplies', 'segments', 'managerMemory'], {
    createOnlyFields: ['createdBy'],
    creatorField: 'createdBy',
  }),
  // A new definition replaces one with the same key, so `createdBy` may change.
  ...writtenByMembers(['fieldDefs'], { creatorField: 'createdBy' }),
  ...writtenByMembers(['campaigns'], {
    fields: ['name', 'content', 'mediaIds', 'createdAt', 'updatedAt'],
    createOnlyFields: ['kind', 'status', 'createdBy'],
    initialValues: { kind: 'campaign', status: 'draft' },
    creatorField: 'createdBy',
    statuses: ['draft'],
    // E-mails of this kind belong to an automation. The backend deletes them together with it.
    undeletable: { kind: 'sequence' },
  }),
  ...writtenByMembers(['mailTemplates'], {
    fields: ['name', 'content', 'mediaIds', 'createdAt', 'updatedAt'],
    createOnlyFields: ['createdBy'],
    creatorField: 'createdBy',
  }),
  ...writtenByMembers(['pages'], {
    fields: ['name', 'content', 'mediaIds', 'updatedAt'],
    forbidden: ['create', 'delete'],
  }),
]

/** Returns `workspaces/posts` for the path `workspaces/w1/posts/p1`. No two rules have the same collection names. */
const collectionNamesIn = (parts: string[]) => parts.filter((_, index) => index % 2 === 0).join('/')

const RULES_BY_COLLECTION = new Map(RULES.map((rule) => [collectionNamesIn(rule.path.split('/')), rule]))

function findRule(path: string): { rule: Rule; names: Record<string, string> } | undefined {
  const parts = path.split('/')
  const rule = RULES_BY_COLLECTION.get(collectionNamesIn(parts))
  if (!rule) return undefined
  const names: Record<string, string> = {}
  const isMatch = rule.path.split('/').every((segment, index) => {
    const part = parts[index] as string
    if (!segment.startsWith('{')) return segment === part
    names[segment.slice(1, -1)] = part
    return true
  })
  return isMatch ? { rule, names } : undefined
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
  const found = findRule(path)
  return found !== undefined && isParty(found.rule.read, caller, found.names, store)
}

/** A query is allowed only if every document that it could find may be read. */
export function mayReadCollection(
  caller: Caller | undefined,
  query: DocumentQuery,
  store: DocumentStore,
): boolean {
  return !query.allDescendants && mayReadDocument(caller, `${query.collection}/any document`, store)
}

export function commitAs(caller: Caller | undefined, store: DocumentStore, writes: Write[]): Commit {
  for (const { path } of writes) {
    const found = findRule(path)
    if (!found || !isParty(found.rule.write ?? 'nobody', caller, found.names, store)) denyPermission()
  }
  const commit = store.commit(writes, (change) => {
    checkChange(caller, store, change)
    checkSize(change, MAX_DOCUMENT_BYTES)
    checkEntries(change, MAX_DOCUMENT_ENTRIES)
  })
  const wsIds = new Set(writes.flatMap(({ path }) => /^workspaces\/([^/]+)/.exec(path)?.[1] ?? []))
  for (const wsId of wsIds) recordActivity(store, wsId, caller?.uid ?? '', Date.parse(commit.time))
  return commit
}

function checkChange(caller: Caller | undefined, store: DocumentStore, change: DocumentChange): void {
  const { rule, names } = findRule(change.path) as NonNullable<ReturnType<typeof findRule>>
  const { before, after } = change
  for (const document of [before, after]) {
    const status = document && getField(document.fields, ['status'])?.stringValue
    if (status && rule.statuses?.includes(status) === false) denyPermission()
    if (status && rule.lockedStatuses?.includes(status)) denyPermission()
  }
  if (!after) {
    const status = before && getField(before.fields, ['status'])?.stringValue
    if (rule.forbidden?.includes('delete') || (rule.deletableStatus && status !== rule.deletableStatus))
      denyPermission()
    if (before && rule.undeletable && hasValues(before.fields, rule.undeletable)) denyPermission()
    return
  }
  if (!before) {
    if (rule.forbidden?.includes('create')) denyPermission()
    if (!hasValues(after.fields, rule.initialValues ?? {})) denyPermission()
  }
  if (
    rule.onlyCreatorMayChange &&
    before &&
    before.fields[rule.creatorField ?? '']?.stringValue !== caller?.uid
  )
    denyPermission()
  for (const name of changedFields(change)) {
    const isCreateOnly = rule.createOnlyFields?.includes(name)
    if (isCreateOnly ? before : rule.fields?.includes(name) === false) denyPermission()
    if (rule.ownerFields?.includes(name) && !isParty('owner', caller, names, store)) denyPermission()
    const creator = name === rule.creatorField && getField(after.fields, [name])
    if (creator && kindOf(creator) !== 'nullValue' && creator.stringValue !== caller?.uid) denyPermission()
    const email = name === rule.creatorEmailField && getField(after.fields, [name])
    if (email && email.stringValue !== '' && email.stringValue !== caller?.email) denyPermission()
  }
  checkBackendFields(rule, before?.fields ?? {}, after.fields)
}

const hasValues = (fields: Fields, expected: Record<string, unknown>): boolean =>
  Object.entries(expected).every(([name, value]) => {
    const stored = getField(fields, [name])
    return stored !== undefined && valuesEqual(stored, encode(value))
  })

function checkBackendFields(
  { backendFields = [], copiedBackendFields = [] }: Rule,
  before: Fields,
  after: Fields,
): void {
  for (const fieldPath of backendFields) {
    for (const path of findPaths(fieldPath.split('.'), after)) {
      const old = getField(before, path)
      const next = getField(after, path) as Value
      const isUnchangedOrCleared = isEmpty(next) || (old !== undefined && valuesEqual(old, next))
      const isCopied =
        copiedBackendFields.some((one) => one === fieldPath) && !getField(before, path.slice(0, -1))
      if (!isUnchangedOrCleared && !isCopied) denyPermission()
    }
  }
}

/** Values that count as cleared. A post's new target has the status `pending`. */
const EMPTY: unknown[] = [null, '', 0, 'pending']

const isEmpty = (value: Value) => EMPTY.includes(decode(value))

/** The existing fields that match a path, whose `*` stands for each entry of a map. */
function findPaths([name = '', ...rest]: string[], fields: Fields): string[][] {
  const names = name === '*' ? Object.keys(fields) : Object.hasOwn(fields, name) ? [name] : []
  if (rest.length === 0) return names.map((one) => [one])
  return names.flatMap((one) =>
    findPaths(rest, getField(fields, [one])?.mapValue?.fields ?? {}).map((path) => [one, ...path]),
  )
}

function changedFields({ before, after }: DocumentChange): string[] {
  const [old, next] = [before?.fields ?? {}, after?.fields ?? {}]
  const names = new Set([...Object.keys(old), ...Object.keys(next)])
  return [...names].filter((name) => {
    const oldValue = getField(old, [name])
    const newValue = getField(next, [name])
    return !(oldValue && newValue && valuesEqual(oldValue, newValue))
  })
}

export function denyPermission(): never {
  throw new StatusError('PERMISSION_DENIED', 'Missing or insufficient permissions.')
}
