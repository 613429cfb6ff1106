import { isHeldUntouched, type Post } from '../../shared/posts/post.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import type { KeyOf } from '../documents/fieldIndex.ts'
import { fieldsWrite } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import type { RecordServices } from '../services.ts'
import { changePost } from './postRecord.ts'
import { withoutFailures } from './withoutFailures.ts'

/** Posts that wait as drafts while their workspace is suspended. They keep their time, and a mark. */

/** What is out on some channel is no draft any more. */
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

/** Finds them. */
export const byHeld: KeyOf = ({ heldAt }) => (heldAt?.timestampValue ? 'held' : undefined)

export interface Released {
  write: Write
  goesOn: boolean
  /** Its time has passed meanwhile. */
  isLate: boolean
  /** Somebody has written on it, and it still has time. */
  isChanged: boolean
}

/**
 * Lets one go on, if its time is still to come. What somebody has written on it meanwhile may be half a sentence: that
 * stays a draft until they schedule it.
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
