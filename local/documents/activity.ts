import { HOUR_MS } from '../../shared/durations.ts'
import { recordPath } from '../../shared/recordPath.ts'
import { memberPath } from './membership.ts'
import type { DocumentStore } from './store.ts'

const activityPath = (wsId: string) => recordPath(`workspaces/${wsId}`, 'localActivity', 'members')

/**
 * Stores when a member last used the workspace, at most once an hour. The time is the `updateTime` of the stored
 * document. An operator's support visits don't count.
 */
export function recordActivity(store: DocumentStore, wsId: string, uid: string, now: number): void {
  const member = store.get(memberPath(wsId, uid))
  if (!member || member.fields.support?.booleanValue) return
  if (now - (findLastActivity(store, wsId) ?? 0) < HOUR_MS) return
  try {
    store.commit([{ path: activityPath(wsId), fields: { by: { stringValue: uid } } }])
  } catch (error) {
    // An error here must not make the member's request fail.
    console.error('[local] A visit could not be noted', error)
  }
}

export function findLastActivity(store: DocumentStore, wsId: string): number | undefined {
  const document = store.get(activityPath(wsId))
  return document && Date.parse(document.updateTime)
}
