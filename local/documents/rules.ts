import type { Caller } from '../caller.ts'
import { StatusError } from '../status.ts'
import { roleIn } from './membership.ts'
import type { DocumentQuery } from './query.ts'
import type { Commit, DocumentChange, DocumentStore } from './store.ts'
import { valuesEqual } from './values.ts'
import type { Write } from './writes.ts'

/** Who may read or write a record. `self`: the user whose id is in the path. */
type Party = 'nobody' | 'anybody' | 'self' | 'member' | 'editor' | 'owner'

interface Rule {
  path: string
  read: Party
  write?: Party
  /** Where only some fields are the client's; all of them otherwise. */
  fields?: string[]
  /** Fields that only an owner may change. */
  ownerFields?: string[]
  /** The client may change such a document, but neither create nor delete it. */
  onlyUpdates?: boolean
}

const workspace = (collections: string, rule: Omit<Rule, 'path'>): Rule[] =>
  collections.split(' ').map((collection) => ({ path: `workspaces/{wsId}/${collection}/{id}`, ...rule }))

/**
 * The whole of who may do what. What no line names is refused, and so is writing where a line says only who
 * reads: those records are the backend's.
 */
const RULES: Rule[] = [
  { path: 'config/signup', read: 'anybody' },
  { path: 'accessRequests/{uid}', read: 'self' },
  { path: 'platformAdmins/{uid}', read: 'self' },
  { path: 'academyHolders/{uid}', read: 'self' },
  { path: 'academyProgress/{uid}', read: 'self', write: 'self' },
  {
    path: 'users/{uid}',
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
  },
  {
    path: 'workspaces/{wsId}',
    read: 'member',
    write: 'editor',
    onlyUpdates: true,
    fields: ['name', 'timezone', 'onboardingHiddenAt', 'inbox', 'updatedAt'],
    ownerFields: ['name', 'timezone', 'onboardingHiddenAt'],
  },
  ...workspace(
    'members invites channels usage conversations integrations bookings salesStats analytics evergreen plans',
    {
      read: 'member',
    },
  ),
  ...workspace('commentFailures imports managerThreads apiKeys aiUsage mailDomains', { read: 'member' }),
  { path: 'workspaces/{wsId}/conversations/{id}/messages/{messageId}', read: 'member' },
  { path: 'workspaces/{wsId}/managerThreads/{id}/messages/{messageId}', read: 'member' },
  { path: 'workspaces/{wsId}/imports/{id}/skipped/{rowId}', read: 'member' },
  { path: 'workspaces/{wsId}/mailSequences/{id}/enrollments/{enrollmentId}', read: 'member' },
  { path: 'workspaces/{wsId}/pages/{id}/stats/{statId}', read: 'member' },
  ...workspace('posts media fonts templates ideas brand', {
    read: 'member',
    write: 'editor',
  }),
  ...workspace('flows tags fieldDefs savedReplies segments managerRoutines managerMemory', {
    read: 'member',
    write: 'editor',
  }),
  ...workspace('campaigns mailTemplates mailSequences mailForms mailSettings pages', {
    read: 'member',
    write: 'editor',
  }),
]

const PARSED_RULES = RULES.map((rule) => ({ ...rule, segments: rule.path.split('/') }))

function ruleFor(path: string): { rule: Rule; names: Record<string, string> } | undefined {
  const parts = path.split('/')
  for (const rule of PARSED_RULES) {
    if (rule.segments.length !== parts.length) continue
    const names: Record<string, string> = {}
    const fits = rule.segments.every((segment, index) => {
      const part = parts[index] as string
      if (!segment.startsWith('{')) return segment === part
      names[segment.slice(1, -1)] = part
      return true
    })
    if (fits) return { rule, names }
  }
  return undefined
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
  return store.commit(writes, (change) => checkChange(caller, store, change))
}

function checkChange(caller: Caller | undefined, store: DocumentStore, change: DocumentChange): void {
  const { rule, names } = ruleFor(change.path) as NonNullable<ReturnType<typeof ruleFor>>
  if (rule.onlyUpdates && !(change.before && change.after)) refuse()
  if (!rule.fields) return
  if (!change.after) refuse()
  const changed = changedFields(change)
  if (changed.some((name) => !rule.fields?.includes(name))) refuse()
  const needsOwner = changed.some((name) => rule.ownerFields?.includes(name))
  if (needsOwner && !isParty('owner', caller, names, store)) refuse()
}

function changedFields({ before, after }: DocumentChange): string[] {
  const old = before?.fields ?? {}
  const next = after?.fields ?? {}
  const names = new Set([...Object.keys(old), ...Object.keys(next)])
  return [...names].filter((name) => {
    const left = old[name]
    const right = next[name]
    return !(left && right && valuesEqual(left, right))
  })
}

function refuse(): never {
  throw new StatusError('PERMISSION_DENIED', 'Missing or insufficient permissions.')
}
