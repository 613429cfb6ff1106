import { isHeldUntouched, type Post } from '../../shared/posts/post.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import type { KeyOf } from '../documents/fieldIndex.ts'
import { fieldsWrite } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import type { RecordServices } from '../services.ts'
import { changePost } from './postRecord.ts'
import { withoutFailures } from './withoutFailures.ts'

/** A held post waits as a draft while its workspace is suspended. It keeps `scheduledAt`, and `heldAt` marks it. */

/** A post that any channel has already published can't become a draft again. */
export const canBeHeld = ({ status, targets = {} }: Post): boolean =>
  (status === 'scheduled' || status === 'publishing') &&
  !Object.values(targets).some((target) => target.status === 'published')

export function holdWrites({ clock }: Pick<RecordServices, 'clock'>, path: string, post: Post): Write[] {
  const now = new Date(clock.now())
  return [
    fieldsWrite(path, {
      status: 'draft',
      heldAt: now,
      updatedAt: now,
      retryAt: null,
      waitingSince: null,
      error: null,
    }),
    changePost(path, post, { targets: withoutFailures(post.targets ?? {}) }),
  ]
}

export const byHeld: KeyOf = ({ heldAt }) => (heldAt?.timestampValue ? 'held' : undefined)

export interface Released {
  write: Write
  goesOn: boolean
  /** The scheduled time passed while the post was held. */
  isLate: boolean
  /** The post was edited while it was held, and its scheduled time is still to come. */
  isChanged: boolean
}

/**
 * Schedules a held post again if its time is still to come. A post that was edited meanwhile may be unfinished, so it
 * stays a draft.
 */
export function release({ clock }: Pick<RecordServices, 'clock'>, path: string, post: Post): Released {
  const { status, scheduledAt } = post
  const now = clock.now()
  const at = status === 'draft' ? timestampMs(scheduledAt) : 0
  const isUntouched = isHeldUntouched(post)
  const goesOn = at > now && isUntouched
  return {
    write: fieldsWrite(path, {
      heldAt: undefined,
      ...(goesOn ? { status: 'scheduled', updatedAt: new Date(now) } : {}),
    }),
    goesOn,
    isLate: at > 0 && at <= now,
    isChanged: at > now && !isUntouched,
  }
}
