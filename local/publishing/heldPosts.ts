import type { Post } from '../../shared/posts/post.ts'
import { timeOf } from '../../shared/stored.ts'
import type { KeyOf } from '../documents/fieldIndex.ts'
import { fieldsWrite, type RecordData } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import type { RecordServices } from '../services.ts'

/** Posts that wait as drafts while their workspace is suspended. They keep their time, and a mark. */

/** What has been tried before may be out on some channel. */
export const canBeHeld = ({ status, retryAt }: Partial<Post>): boolean => status === 'scheduled' && !retryAt

export const holdWrite = ({ clock }: Pick<RecordServices, 'clock'>, path: string): Write =>
  fieldsWrite(path, { status: 'draft', isHeld: true, updatedAt: new Date(clock.now()) })

/** Finds them. */
export const byHeld: KeyOf = ({ isHeld }) => (isHeld?.booleanValue ? 'held' : undefined)

/** Lets one go on, if its time is still to come. Whoever has taken that away meanwhile has the last word. */
export function release(
  { clock }: Pick<RecordServices, 'clock'>,
  path: string,
  { status, scheduledAt }: RecordData,
): { write: Write; isLate: boolean } {
  const now = clock.now()
  const at = status === 'draft' ? timeOf(scheduledAt)?.getTime() : undefined
  const isLate = at !== undefined && at <= now
  const isNext = at !== undefined && !isLate
  const scheduled = isNext ? { status: 'scheduled', updatedAt: new Date(now) } : {}
  return { write: fieldsWrite(path, { isHeld: undefined, ...scheduled }), isLate }
}
