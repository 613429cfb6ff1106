/*
 * Keeps a deep link in storage until a workspace id is known, then turns it into a path there. The
 * name and query are stored raw and checked again on reading. `takeFirstPath` puts a pending
 * consent page before the link, and the dashboard last.
 */
import { WEEK_MS } from '../../../shared/durations.ts'
import { readStorage, removeStorage, writeStorage } from './browserStorage.ts'
import { popConnectPath } from './connectPath.ts'

/** Deep links: the name in `/go/<name>`, and the path in the person's workspace. */
const GO_TARGETS = {
  channels: 'channels',
  'brand-voice': 'settings/brand',
  compose: 'compose',
  calendar: 'calendar',
  'comment-to-dm': 'flows/new?template=comment_to_dm',
  automation: 'flows',
  inbox: 'inbox',
  ruvo: 'manager',
  analytics: 'analytics',
} as const

type GoTarget = keyof typeof GO_TARGETS

const KEY = 'bm-go'
const LIFETIME_MS = WEEK_MS
const MAX_BRIEF = 1000

export function isGoTarget(value: unknown): value is GoTarget {
  // `hasOwn` keeps out inherited names such as "toString", which `in` would accept.
  return typeof value === 'string' && Object.hasOwn(GO_TARGETS, value)
}

export function goPath(wsId: string, target: unknown, search = ''): string | null {
  if (!wsId || !isGoTarget(target)) return null
  // Only "compose" takes a brief. It is decoded, cut to 1000 characters and encoded again; other
  // parameters are dropped.
  const brief = target === 'compose' ? new URLSearchParams(search).get('brief')?.slice(0, MAX_BRIEF) : ''
  return `/w/${wsId}/${GO_TARGETS[target]}${brief ? `?${new URLSearchParams({ brief })}` : ''}`
}

export function rememberGoTarget(target: unknown, search = '', now = Date.now()): void {
  if (isGoTarget(target)) writeStorage(KEY, JSON.stringify({ target, search, at: now }))
}

export function pendingGoPath(wsId: string, now = Date.now()): string | null {
  const { target, search, at } = readRecord()
  // A link that is exactly a week old has already expired.
  if (typeof at !== 'number' || !(now - at < LIFETIME_MS)) return null
  return goPath(wsId, target, typeof search === 'string' ? search : '')
}

export function clearGoTarget(): void {
  removeStorage(KEY)
}

/**
 * Reads before it clears. An expired or unusable record is removed too.
 */
export function takeGoPath(wsId: string): string | null {
  const path = pendingGoPath(wsId)
  clearGoTarget()
  return path
}

/**
 * If a consent page wins, `takeGoPath` doesn't run, so the deep link stays stored for a later
 * call.
 */
export const takeFirstPath = (wsId: string): string =>
  popConnectPath() ?? takeGoPath(wsId) ?? `/w/${wsId}/dashboard`

function readRecord(): { target?: unknown; search?: unknown; at?: unknown } {
  try {
    // A stored "null" parses without an error, but the caller couldn't destructure it.
    return JSON.parse(readStorage(KEY) ?? '') ?? {}
  } catch {
    return {}
  }
}
