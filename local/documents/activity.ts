import { HOUR_MS } from '../../shared/durations.ts'
import { pathIn } from '../../shared/recordPath.ts'
import { memberPath } from './membership.ts'
import type { DocumentStore } from './store.ts'

const activityPath = (wsId: string) => pathIn(`workspaces/${wsId}`, 'localActivity', 'members')

/** Notes, at most once an hour, that a member is at work in a workspace. The operator's visits are not its own. */
export function noteActivity(store: DocumentStore, wsId: string, uid: string, now: number): void {
  const member = store.get(memberPath(wsId, uid))
  if (!member || member.fields.support?.booleanValue) return
  if (now - (lastActivity(store, wsId) ?? 0) < HOUR_MS) return
  try {
    store.commit([{ path: activityPath(wsId), fields: { by: { stringValue: uid } } }])
  } catch (error) {
    // What the member has asked for is worth more than this note.
    console.error('[local] A visit could not be noted', error)
  }
}

/** When a member was last at work there, in milliseconds. */
export function lastActivity(store: DocumentStore, wsId: string): number | undefined {
  const note = store.get(activityPath(wsId))
  return note && Date.parse(note.updateTime)
}
