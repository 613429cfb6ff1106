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
  buildPostContent,
  copyPostContent,
  type Post,
  type PostEdit,
  type PostStatus,
  resetAddedTargets,
} from '../../../../shared/posts/post.ts'
import { changedFields } from '../../../../shared/posts/postChanges.ts'
import { reviewChangedSince } from '../../../../shared/posts/reviewChangedSince.ts'
import { dropStaleContainers } from '../../../../shared/posts/targets.ts'
import { isUnanswered } from '../../i18n/errorText.ts'
import { createReader, readFromServer, runServerTransaction } from '../../services/changeDocument.ts'
import { auth } from '../../services/firebase.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { type WatchFlags, watchDocument } from '../../services/watchDocument.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { clearSuggestionsAfter } from '../manager/suggestions.ts'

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
  /** Only used together with `to`. `statuses` is then ignored. */
  from?: Date | null
  to?: Date | null
  statuses?: readonly PostStatus[]
  max?: number
}

/** The posts of a period, or with certain statuses, or else the most recently changed ones. */
export function usePosts(wsId: string | null | undefined, options: PostsOptions = {}) {
  const { from, to, statuses = [], max = 500 } = options
  const key = wsId && [wsId, from?.getTime(), to?.getTime(), statuses.join(), max].join('|')
  return useLiveList<Post>(key || '', () => postsQuery(wsId as string, from, to, statuses, max), {
    label: '[posts] listener',
    toItem: normalizePost,
    minCached: Math.min(2, max),
  })
}

export function useRequestedChanges(wsId: string) {
  const live = useLiveList<Post>(
    wsId,
    () => {
      const isUnpublished = where('status', 'in', ['draft', 'scheduled'])
      return query(postsOf(wsId), where('review.state', '==', 'changes'), isUnpublished, limit(100))
    },
    { label: '[posts] wanted changes listener', toItem: normalizePost },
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

const READER = createReader(normalizePost)

export const newPostId = (wsId: string): string => doc(postsOf(wsId)).id

/**
 * How a save changes the post's time. Without either field, a stored post keeps its time and status, and a new one
 * becomes a draft.
 */
export interface NewTime {
  /** A date schedules the post. Null turns it into a draft without a time. */
  scheduledAt?: Date | null
  /** A draft's intended time, stored without scheduling the draft. Ignored for a new post. */
  plannedAt?: Date
}

interface SavePostOptions extends PostAddress {
  timezone: string
  time: NewTime
  /** `stored` is null for a new or deleted post. Throw for a deleted one, or the post is created again. */
  change: (stored: Post | null) => PostEdit
}

export const savePost = clearSuggestionsAfter(
  async ({ timezone, time, change, ...address }: SavePostOptions): Promise<void> => {
    const reference = postDoc(address)
    await runServerTransaction(async (transaction) => {
      const stored = READER.toItem(await transaction.get(reference))
      const edit = change(stored)
      const targets = resetAddedTargets(edit.targets, stored?.targets)
      const content = buildPostContent({ ...edit, targets, timezone })
      if (stored) {
        const changes = [...buildContentChanges(content, stored), ...buildTimeChanges(time, timezone)]
        transaction.update(reference, 'updatedAt', serverTimestamp(), ...changes.flat())
      } else {
        const [createdAt, updatedAt] = [serverTimestamp(), serverTimestamp()]
        const origin = { createdBy: auth.currentUser?.uid, source: 'web', createdAt, updatedAt }
        transaction.set(reference, { ...content, ...buildTimeFields(time.scheduledAt), ...origin })
      }
    })
  },
)

function buildContentChanges(content: PostContent, stored: Post): [FieldPath, unknown][] {
  const before = { ...stored, targets: stored.targets ?? {} }
  const targets = dropStaleContainers(content, before)
  const changes = changedFields(
    { ...before, ...pickWrittenFields(buildPostContent(stored)) },
    { ...before, ...pickWrittenFields(content), targets },
  )
  return changes.map(({ path, value }) => [
    new FieldPath(...path),
    value === undefined ? deleteField() : value,
  ])
}

type PostContent = ReturnType<typeof buildPostContent>

const pickWrittenFields = ({ baseText, link, mediaIds, automation }: PostContent) => ({
  baseText,
  link,
  mediaIds,
  automation,
})

const buildTimeFields = (scheduledAt: Date | null | undefined) => ({
  status: scheduledAt ? 'scheduled' : 'draft',
  scheduledAt: scheduledAt ? Timestamp.fromDate(scheduledAt) : null,
  retryAt: null,
  waitingSince: null,
})

function buildTimeChanges({ scheduledAt, plannedAt }: NewTime, timezone: string): [string, unknown][] {
  if (scheduledAt !== undefined) return Object.entries({ ...buildTimeFields(scheduledAt), timezone })
  return plannedAt ? Object.entries({ scheduledAt: Timestamp.fromDate(plannedAt), timezone }) : []
}

interface CopiedPost {
  wsId: string
  uid: string
  post: Partial<Post>
  postId?: string
}

export async function duplicatePost({ wsId, uid, post, postId = newPostId(wsId) }: CopiedPost) {
  const copy = {
    ...copyPostContent(post),
    scheduledAt: null,
    status: 'draft',
    createdBy: uid,
    source: 'web',
    createdAt: serverTimestamp(),
    updatedAt: serverTimestamp(),
  }
  await waitForDelivery(setDoc(postDoc({ wsId, postId }), copy))
  return { postId }
}

export const getPost = (address: PostAddress): Promise<Post | null> =>
  readFromServer(postDoc(address), READER)

export const watchPost = (
  address: PostAddress,
  onData: (post: Post | null, flags: WatchFlags) => void,
  onError: (error: Error) => void,
) => watchDocument(postDoc(address), READER.toItem, onData, onError)

/** Keeps `scheduledAt`, so that the calendar still shows the post on its day. */
export const cancelPost = clearSuggestionsAfter(async (address: PostAddress): Promise<void> => {
  const cancelled = { status: 'cancelled', waitingSince: null, updatedAt: serverTimestamp() }
  await waitForDelivery(updateDoc(postDoc(address), cancelled))
})

export const reschedulePost = clearSuggestionsAfter(
  async ({ scheduledAt, ...address }: PostAddress & { scheduledAt: Date }): Promise<void> => {
    const moved = {
      scheduledAt: Timestamp.fromDate(scheduledAt),
      retryAt: null,
      waitingSince: null,
      status: 'scheduled',
      updatedAt: serverTimestamp(),
    }
    await waitForDelivery(updateDoc(postDoc(address), moved))
  },
)

export const deletePost = clearSuggestionsAfter(async (address: PostAddress): Promise<void> => {
  await waitForDelivery(deleteDoc(postDoc(address)))
})

const GRACE_MS = 60_000

/** A member who picks the current minute means now. So a time up to a minute ago is not too far past. */
export const isTooFarPast = (date: Date): boolean => date.getTime() < Date.now() - GRACE_MS

const PUBLISH_OPTIONS = { timeout: 540_000 }

export const publishNow = clearSuggestionsAfter(serverOperation('publishNow', PUBLISH_OPTIONS))
export const retryPost = clearSuggestionsAfter(serverOperation('retryPost', PUBLISH_OPTIONS))

/** If the answer of the operation is lost, the stored post shows whether the operation was successful. */
async function waitForOperation<Answer>(
  operation: Promise<Answer>,
  address: PostAddress,
  isDone: (post: Post | null) => boolean,
): Promise<Answer | undefined> {
  try {
    return await operation
  } catch (error) {
    if (!isUnanswered(error as Error)) throw error
    const wasSuccessful = await getPost(address).then(isDone, () => false)
    if (!wasSuccessful) throw error
    return undefined
  }
}

/** If the answer is lost, a status other than `before` shows that publishing has started. */
export const waitForPublishAttempt = (
  run: Promise<unknown>,
  address: PostAddress,
  before: PostStatus = 'draft',
) => waitForOperation(run, address, (post) => post !== null && post.status !== before)

export async function readStatusAfterPublishing(address: PostAddress): Promise<PostStatus> {
  const post = await getPost(address).catch(() => null)
  return post?.status ?? 'publishing'
}

const resolveFailedPost = clearSuggestionsAfter(serverOperation('resolveFailedPost'))

export const deleteFailedPost = (address: PostAddress) =>
  waitForOperation(resolveFailedPost({ ...address, action: 'delete' }), address, (post) => post === null)

export const returnToDraft = (address: PostAddress) =>
  waitForOperation(
    resolveFailedPost({ ...address, action: 'draft' }),
    address,
    (post) => post?.status === 'draft',
  )

export async function moveFailedTargetsToDraft(address: PostAddress): Promise<string> {
  const attemptId = newPostId(address.wsId)
  const moved = resolveFailedPost({ ...address, action: 'rest', attemptId })
  const answer = await waitForOperation(moved, { ...address, postId: attemptId }, (draft) => draft !== null)
  return answer?.postId ?? attemptId
}
