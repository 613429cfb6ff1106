import {
  collection,
  type DocumentSnapshot,
  deleteDoc,
  deleteField,
  doc,
  FieldPath,
  getDoc,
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
import { db } from '../../services/database.ts'
import { delivered } from '../../services/delivered.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { type WatchFlags, watchDocument } from '../../services/watchDocument.ts'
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

const postsOf = (wsId: string) => collection(db, 'workspaces', wsId, 'posts')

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
  const { items, loading } = useLiveQuery<Post>(
    wsId,
    () => {
      const isToGoOut = where('status', 'in', ['draft', 'scheduled'])
      return query(postsOf(wsId), where('review.state', '==', 'changes'), isToGoOut, limit(100))
    },
    { failure: '[posts] wanted changes listener', toItem: normalizePost },
  )
  return { posts: items.filter((post) => !reviewChangedSince(post)), loading }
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

interface PostAddress {
  wsId: string
  postId: string
}

const postDoc = ({ wsId, postId }: PostAddress) => doc(postsOf(wsId), postId)

/** An id for a post that is yet to be written. */
export const newPostId = (wsId: string): string => doc(postsOf(wsId)).id

/** What a save makes of the post's time; nothing leaves the time and the status as they are. */
export interface NewTime {
  /** A date schedules the post, null makes it a draft without a time. */
  scheduledAt?: Date | null
  /** When a draft is to go out once somebody schedules it. */
  plannedAt?: Date
  /** It is a draft also where it has been scheduled by the time that the change arrives. */
  staysDraft?: boolean
}

interface SavedPost extends PostAddress, NewTime {
  uid: string
  data: Partial<PostEdit> & { timezone?: string }
  /** What `data` was made from: only what differs is written, so that nobody's changes are lost. */
  before?: Partial<PostEdit>
  /** No document has this id yet. */
  create?: boolean
}

/** Resolves when the server has the post. Whatever waited for a platform starts afresh with a new time. */
export const savePost = answering(async (post: SavedPost): Promise<void> => {
  const { uid, data, before = {}, scheduledAt, plannedAt, staysDraft, create = false } = post
  const reference = postDoc(post)
  const content = postContent({ ...data, targets: withoutForeignResults(data.targets ?? {}, before.targets) })
  const time = {
    status: scheduledAt ? 'scheduled' : 'draft',
    scheduledAt: scheduledAt ? Timestamp.fromDate(scheduledAt) : null,
    retryAt: null,
    waitingSince: null,
  } as const
  if (create) {
    const origin = { createdBy: uid, source: 'web', createdAt: serverTimestamp() }
    await setDoc(reference, { ...content, ...time, ...origin, updatedAt: serverTimestamp() })
    return
  }
  const { baseText, link, mediaIds, automation, timezone } = content
  const targets = dropStaleContainers(content, { ...before, targets: before.targets ?? {} })
  const changes = changedFields(before, { baseText, link, mediaIds, automation, targets })
  const fields = [
    ...changes.map(({ path, value }) => [
      new FieldPath(...path),
      value === undefined ? deleteField() : value,
    ]),
    ...(scheduledAt === undefined ? [] : Object.entries({ ...time, timezone })),
    ...(staysDraft ? ['status', 'draft'] : []),
    ...(plannedAt ? Object.entries({ scheduledAt: Timestamp.fromDate(plannedAt), timezone }) : []),
  ]
  await updateDoc(reference, 'updatedAt', serverTimestamp(), ...fields.flat())
})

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

const postOf = (snapshot: DocumentSnapshot): Post | null =>
  snapshot.exists() ? normalizePost(snapshot.data(), snapshot.id) : null

export async function getPost(address: PostAddress): Promise<Post | null> {
  return postOf(await getDoc(postDoc(address)))
}

/** Follows one post. */
export const watchPost = (
  address: PostAddress,
  onData: (post: Post | null, flags: WatchFlags) => void,
  onError: (error: Error) => void,
) => watchDocument(postDoc(address), postOf, onData, onError)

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

export const publishNow = answering(serverOperation<PostAddress>('publishNow', RUN))
export const retryPost = answering(serverOperation<PostAddress>('retryPost', RUN))

export const resolveFailedPost = answering(
  serverOperation<PostAddress & { action: 'draft' | 'delete' }>('resolveFailedPost'),
)

const resolvePartialPost = answering(
  serverOperation<PostAddress & { action: 'rest' }, { postId: string }>('resolveFailedPost'),
)

/** Makes a draft of its own of what did not go out. */
export const moveRestToDraft = (address: PostAddress) => resolvePartialPost({ ...address, action: 'rest' })

/** Waits for a run. One that outlasts the client goes on at the server, which is no failure. */
export async function untilPublished(run: Promise<unknown>): Promise<void> {
  try {
    await run
  } catch (error) {
    if ((error as { code?: string }).code !== 'functions/deadline-exceeded') throw error
  }
}

const OUTCOME_LIMIT_MS = 3000

/** What a run has made of the post. The server's answer comes before the live listener has heard of its end. */
export function outcomeOf(address: PostAddress): Promise<PostStatus | undefined> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => end(undefined), OUTCOME_LIMIT_MS)
    const stop = watchPost(
      address,
      (post) => {
        if (post?.status !== 'draft' && post?.status !== 'publishing') end(post?.status)
      },
      () => end(undefined),
    )
    function end(status: PostStatus | undefined) {
      clearTimeout(timer)
      stop()
      resolve(status)
    }
  })
}
