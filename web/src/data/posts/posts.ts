import {
  deleteDoc,
  deleteField,
  doc,
  FieldPath,
  limit,
  orderBy,
  type Query,
  query,
  serverTimestamp,
  setDoc,
  Timestamp,
  updateDoc,
  where,
} from 'firebase/firestore'
import { normalizePost } from '../../../../shared/posts/normalizePost.ts'
import type { PostAddress } from '../../../../shared/posts/operations.ts'
import {
  copiedContent,
  type Post,
  type PostEdit,
  type PostStatus,
  postContent,
  withoutForeignResults,
} from '../../../../shared/posts/post.ts'
import { changedFields } from '../../../../shared/posts/postChanges.ts'
import { reviewChangedSince } from '../../../../shared/posts/reviewChangedSince.ts'
import { dropStaleContainers } from '../../../../shared/posts/targets.ts'
import { isUnanswered } from '../../i18n/errorText.ts'
import { atServer, readerOf, readFromServer } from '../../services/changeDocument.ts'
import { delivered } from '../../services/delivered.ts'
import { auth } from '../../services/firebase.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { type WatchFlags, watchDocument } from '../../services/watchDocument.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { answering } from '../manager/suggestions.ts'

/** The colour of a status in the calendar. */
export const POST_STATUS_COLORS: Record<PostStatus, string> = {
  draft: 'var(--text-muted)',
  scheduled: 'var(--accent)',
  publishing: 'var(--warn)',
  published: 'var(--ok)',
  partial: 'var(--warn)',
  failed: 'var(--danger)',
  cancelled: 'var(--text-faint)',
}

const postsOf = (wsId: string) => wsCollection(wsId, 'posts')

interface PostsOptions {
  /** A range counts only with both ends, and then every status is in it. */
  from?: Date | null
  to?: Date | null
  statuses?: readonly PostStatus[]
  max?: number
}

/** Posts of a period, else of some statuses, else the latest changed. */
export function usePosts(wsId: string | null | undefined, options: PostsOptions = {}) {
  const { from, to, statuses = [], max = 500 } = options
  const key = wsId && [wsId, from?.getTime(), to?.getTime(), statuses.join(), max].join('|')
  return useLiveQuery<Post>(key || '', () => postsQuery(wsId as string, from, to, statuses, max), {
    failure: '[posts] listener',
    toItem: normalizePost,
    least: Math.min(2, max),
  })
}

/** What a client wants changed before it goes out, and nobody has changed since. */
export function useWantedChanges(wsId: string) {
  const live = useLiveQuery<Post>(
    wsId,
    () => {
      const isToGoOut = where('status', 'in', ['draft', 'scheduled'])
      return query(postsOf(wsId), where('review.state', '==', 'changes'), isToGoOut, limit(100))
    },
    { failure: '[posts] wanted changes listener', toItem: normalizePost },
  )
  return { ...live, posts: live.items.filter((post) => !reviewChangedSince(post)) }
}

function postsQuery(
  wsId: string,
  from: Date | null | undefined,
  to: Date | null | undefined,
  statuses: readonly PostStatus[],
  max: number,
): Query {
  const posts = postsOf(wsId)
  if (from && to) {
    const after = where('scheduledAt', '>=', Timestamp.fromDate(from))
    const before = where('scheduledAt', '<=', Timestamp.fromDate(to))
    return query(posts, after, before, orderBy('scheduledAt'), limit(max))
  }
  if (statuses.length > 0) {
    return query(posts, where('status', 'in', statuses), orderBy('scheduledAt', 'desc'), limit(max))
  }
  return query(posts, orderBy('updatedAt', 'desc'), limit(max))
}

const postDoc = ({ wsId, postId }: PostAddress) => doc(postsOf(wsId), postId)

const READER = readerOf(normalizePost)

/** An id for a post that is yet to be written. */
export const newPostId = (wsId: string): string => doc(postsOf(wsId)).id

/** What a save makes of the post's time; nothing leaves the time and the status as they are. */
export interface NewTime {
  /** A date schedules the post, null makes it a draft without a time. */
  scheduledAt?: Date | null
  /** When a draft is to go out once somebody schedules it. */
  plannedAt?: Date
}

interface PostChange extends PostAddress {
  /** Of the workspace. */
  timezone: string
  time: NewTime
  /** Gives what the post is to say, for what it says at the server. Null: there is none yet. */
  change: (stored: Post | null) => PostEdit
}

/** Changes a post as the server has it, or begins one. Whatever waited for a platform starts afresh with a new time. */
export const changePost = answering(
  async ({ timezone, time, change, ...address }: PostChange): Promise<void> => {
    const reference = postDoc(address)
    await atServer(async (transaction) => {
      const stored = READER.toItem(await transaction.get(reference))
      const edit = change(stored)
      const targets = withoutForeignResults(edit.targets, stored?.targets)
      const content = postContent({ ...edit, targets, timezone })
      if (stored) {
        const changes = [...changedContent(content, stored), ...timeFields(time, timezone)]
        transaction.update(reference, 'updatedAt', serverTimestamp(), ...changes.flat())
      } else {
        const [createdAt, updatedAt] = [serverTimestamp(), serverTimestamp()]
        const origin = { createdBy: auth.currentUser?.uid, source: 'web', createdAt, updatedAt }
        transaction.set(reference, { ...content, ...wholeTime(time.scheduledAt), ...origin })
      }
    })
  },
)

/** Only what differs, so that nobody's other changes are lost. */
function changedContent(content: PostContent, stored: Post): [FieldPath, unknown][] {
  const before = { ...stored, targets: stored.targets ?? {} }
  const targets = dropStaleContainers(content, before)
  const changes = changedFields(
    { ...before, ...writtenIn(postContent(stored)) },
    { ...before, ...writtenIn(content), targets },
  )
  return changes.map(({ path, value }) => [
    new FieldPath(...path),
    value === undefined ? deleteField() : value,
  ])
}

type PostContent = ReturnType<typeof postContent>

const writtenIn = ({ baseText, link, mediaIds, automation }: PostContent) => ({
  baseText,
  link,
  mediaIds,
  automation,
})

const wholeTime = (scheduledAt: Date | null | undefined) => ({
  status: scheduledAt ? 'scheduled' : 'draft',
  scheduledAt: scheduledAt ? Timestamp.fromDate(scheduledAt) : null,
  retryAt: null,
  waitingSince: null,
})

function timeFields({ scheduledAt, plannedAt }: NewTime, timezone: string): [string, unknown][] {
  if (scheduledAt !== undefined) return Object.entries({ ...wholeTime(scheduledAt), timezone })
  return plannedAt ? Object.entries({ scheduledAt: Timestamp.fromDate(plannedAt), timezone }) : []
}

interface CopiedPost {
  wsId: string
  uid: string
  post: Partial<Post>
  /** The id of the copy, for a caller that needs it also while the write waits for a connection. */
  postId?: string
}

export async function duplicatePost({ wsId, uid, post, postId = newPostId(wsId) }: CopiedPost) {
  const copy = {
    ...copiedContent(post),
    scheduledAt: null,
    status: 'draft',
    createdBy: uid,
    source: 'web',
    createdAt: serverTimestamp(),
    updatedAt: serverTimestamp(),
  }
  await delivered(setDoc(postDoc({ wsId, postId }), copy))
  return { postId }
}

/** The post as the server itself has it now. */
export const readPost = (address: PostAddress): Promise<Post | null> =>
  readFromServer(postDoc(address), READER)

/** Follows one post. */
export const watchPost = (
  address: PostAddress,
  onData: (post: Post | null, flags: WatchFlags) => void,
  onError: (error: Error) => void,
) => watchDocument(postDoc(address), READER.toItem, onData, onError)

/** Keeps the time, so that the post still shows on its day. */
export const cancelPost = answering(async (address: PostAddress): Promise<void> => {
  const cancelled = { status: 'cancelled', waitingSince: null, updatedAt: serverTimestamp() }
  await delivered(updateDoc(postDoc(address), cancelled))
})

export const reschedulePost = answering(
  async ({ scheduledAt, ...address }: PostAddress & { scheduledAt: Date }): Promise<void> => {
    const moved = {
      scheduledAt: Timestamp.fromDate(scheduledAt),
      retryAt: null,
      waitingSince: null,
      status: 'scheduled',
      updatedAt: serverTimestamp(),
    }
    await delivered(updateDoc(postDoc(address), moved))
  },
)

export const deletePost = answering(async (address: PostAddress): Promise<void> => {
  await delivered(deleteDoc(postDoc(address)))
})

const GRACE_MS = 60_000

/** Whoever picks this very minute still means now. */
export const isTooFarPast = (date: Date): boolean => date.getTime() < Date.now() - GRACE_MS

/** A run takes as long as its slowest platform. */
const RUN = { timeout: 540_000 }

export const publishNow = answering(serverOperation('publishNow', RUN))
export const retryPost = answering(serverOperation('retryPost', RUN))

/**
 * Waits for an operation. One that gives no answer goes on at the server, or has ended there: that is no failure where
 * the post shows that it is done.
 */
async function untilDone<Answer>(
  operation: Promise<Answer>,
  address: PostAddress,
  isDone: (post: Post | null) => boolean,
): Promise<Answer | undefined> {
  try {
    return await operation
  } catch (error) {
    if (!isUnanswered(error as Error)) throw error
    const isOver = await readPost(address).then(isDone, () => false)
    if (!isOver) throw error
    return undefined
  }
}

/** Waits for a run that changes what the post was `before`. */
export const untilPublished = (run: Promise<unknown>, address: PostAddress, before: PostStatus = 'draft') =>
  untilDone(run, address, (post) => post !== null && post.status !== before)

/** What a run has made of the post. Until the server can be asked, it may still be on its way. */
export async function outcomeOf(address: PostAddress): Promise<PostStatus> {
  const post = await readPost(address).catch(() => null)
  return post?.status ?? 'publishing'
}

const resolveFailedPost = answering(serverOperation('resolveFailedPost'))

export const deleteFailedPost = (address: PostAddress) =>
  untilDone(resolveFailedPost({ ...address, action: 'delete' }), address, (post) => post === null)

export const returnToDraft = (address: PostAddress) =>
  untilDone(resolveFailedPost({ ...address, action: 'draft' }), address, (post) => post?.status === 'draft')

/** Makes a draft of its own of what did not go out, and gives its id. */
export async function moveRestToDraft(address: PostAddress): Promise<string> {
  const attemptId = newPostId(address.wsId)
  const moved = resolveFailedPost({ ...address, action: 'rest', attemptId })
  const answer = await untilDone(moved, { ...address, postId: attemptId }, (draft) => draft !== null)
  return answer?.postId ?? attemptId
}
