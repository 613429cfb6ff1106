import { isUneditedSinceHeld, type Post } from '../../shared/posts/post.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import type { KeyOf } from '../documents/fieldIndex.ts'
import { patchFields } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import type { RecordServices } from '../services.ts'
import { buildPostChange } from './postRecord.ts'
import { resetFailedTargets } from './resetFailedTargets.ts'

/**
 * While a workspace is suspended, its scheduled posts are "held": they are drafts that keep `scheduledAt` and have
 * `heldAt`. A post that is already published on one channel can't become a draft, so it can't be held.
 */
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

interface ReleasedPost {
  write: Write
  isLate: boolean
  /** The post was edited while it was held, and its scheduled time is still to come. */
  isEdited: boolean
}

/**
 * Builds the write that schedules a held post again. A post whose time has passed stays a draft. So does a post that
 * was edited while it was held, since it may be unfinished.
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
    isLate: at > 0 && at <= now,
    isEdited: at > now && !isUntouched,
  }
}
