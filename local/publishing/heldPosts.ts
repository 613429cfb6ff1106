import { isUneditedSinceHeld, type Post } from '../../shared/posts/post.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import type { KeyOf } from '../documents/fieldIndex.ts'
import { patchFields } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import type { RecordServices } from '../services.ts'
import { buildPostChange } from './postRecord.ts'
import { resetFailedTargets } from './resetFailedTargets.ts'

/** A held post waits as a draft while its workspace is suspended. It keeps `scheduledAt`, and `heldAt` marks it. */
export const canBeHeld = ({ status, targets = {} }: Post): boolean =>
  (status === 'scheduled' || status === 'publishing') &&
  !Object.values(targets).some((target) => target.status === 'published')

export function buildHoldWrites({ clock }: Pick<RecordServices, 'clock'>, path: string, post: Post): Write[] {
  const now = new Date(clock.now())
  return [
    patchFields(path, {
      status: 'draft',
      heldAt: now,
      updatedAt: now,
      retryAt: null,
      waitingSince: null,
      error: null,
    }),
    buildPostChange(path, post, { targets: resetFailedTargets(post.targets ?? {}) }),
  ]
}

export const heldPostKey: KeyOf = ({ heldAt }) => (heldAt?.timestampValue ? 'held' : undefined)

export interface ReleasedPost {
  write: Write
  isRescheduled: boolean
  isLate: boolean
  /** The post was edited while it was held, and its scheduled time is still to come. */
  isEdited: boolean
}

/**
 * Schedules a held post again if its time is still to come. A post that was edited meanwhile may be unfinished, so it
 * stays a draft.
 */
export function releaseHeldPost(
  { clock }: Pick<RecordServices, 'clock'>,
  path: string,
  post: Post,
): ReleasedPost {
  const { status, scheduledAt } = post
  const now = clock.now()
  const at = status === 'draft' ? timestampMs(scheduledAt) : 0
  const isUntouched = isUneditedSinceHeld(post)
  const isRescheduled = at > now && isUntouched
  return {
    write: patchFields(path, {
      heldAt: undefined,
      ...(isRescheduled ? { status: 'scheduled', updatedAt: new Date(now) } : {}),
    }),
    isRescheduled,
    isLate: at > 0 && at <= now,
    isEdited: at > now && !isUntouched,
  }
}
