import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord } from '../../documents/records.ts'
import { decodeFields } from '../../documents/values.ts'
import { pauses } from '../../pauses.ts'
import { byHeld, canBeHeld, holdWrite, release } from '../../publishing/heldPosts.ts'
import type { Services } from '../../services.ts'
import { standingOf } from '../../standing.ts'
import type { Operations } from '../call.ts'
import { calledWorkspace, flagIn } from './calledWorkspace.ts'

export const suspending: Operations = {
  /** Also finishes what an earlier try has left. `drafted`: the posts whose time has passed meanwhile. */
  async adminSetWorkspaceSuspended(call) {
    const { workspace, record, done } = calledWorkspace(call)
    const suspended = flagIn(call, 'suspended')
    if ((record.suspended === true) !== suspended) {
      call.records.commit([
        mergeRecord(workspace, { suspended }),
        done(suspended ? 'suspended' : 'reactivated'),
      ])
    }
    if (!suspended) return { drafted: await releasePosts(call, workspace) }
    await holdPosts(call, workspace)
    return {}
  },
}

const byScheduled: KeyOf = ({ status }) => (status?.stringValue === 'scheduled' ? 'scheduled' : undefined)

/** Those that fall due meanwhile are held by whoever wanted to publish them. */
async function holdPosts(services: Services, workspace: string): Promise<void> {
  const { documents, records } = services
  const pause = pauses()
  for (const { path } of documents.find(`${workspace}/posts`, byScheduled, 'scheduled')) {
    await pause()
    const post = records.get(path)
    // Another operator may have opened it again.
    if (!standingOf(records, workspace).isSuspended) return
    if (post && canBeHeld(post)) records.commit([holdWrite(services, path)])
  }
}

async function releasePosts(services: Services, workspace: string): Promise<number> {
  const { documents, records } = services
  const pause = pauses()
  let late = 0
  for (const { path } of documents.find(`${workspace}/posts`, byHeld, 'held')) {
    await pause()
    const document = documents.get(path)
    if (standingOf(records, workspace).isSuspended) break
    if (!document || !byHeld(document.fields)) continue
    const { write, isLate } = release(services, path, decodeFields(document.fields))
    records.commit([write])
    if (isLate) late++
  }
  return late
}
