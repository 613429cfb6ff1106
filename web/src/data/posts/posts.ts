/*
 * Reads and changes the posts of a workspace. Lists and single posts come from live listeners and
 * pass through `normalizePost`. Saving, cancelling, rescheduling and deleting write straight to
 * Firestore, while publishing and resolving a failed post are server operations. Whatever alters
 * an existing post is wrapped in `clearSuggestionsAfter`. `publishNow` and `retryPost` resolve
 * without an outcome, so a caller asks `readPublishingResult` for it afterwards.
 */
import {
  type DocumentSnapshot,
  deleteDoc,
  doc,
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
import type { FieldChange } from '../../../../shared/merging.ts'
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
import { dropStaleContainers } from '../../../../shared/posts/targets.ts'
import { auth } from '../../services/firebase.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { type WatchFlags, watchDocument } from '../../services/watchDocument.ts'
import { writeChanges } from '../../services/writeDocument.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { wait } from '../../utils/wait.ts'
import { clearSuggestionsAfter } from '../manager/suggestions.ts'

/**
 * The `Record` type makes a status without a color a type error.
 */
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
  // Everything the query depends on is in the key. Dates enter as milliseconds, so a new `Date`
  // object for the same moment doesn't change it.
  const key = wsId && [wsId, from?.getTime(), to?.getTime(), statuses.join(), max].join('|')
  return useLiveList<Post>(key || '', () => postsQuery(wsId as string, from, to, statuses, max), {
    label: '[posts] listener',
    toItem: normalizePost,
  })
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
    // A range matches only real timestamps, so drafts whose time is null never appear in a period.
    const after = where('scheduledAt', '>=', Timestamp.fromDate(from))
    const before = where('scheduledAt', '<=', Timestamp.fromDate(to))
    return query(posts, after, before, orderBy('scheduledAt'), limit(max))
  }
  if (statuses.length > 0) {
    // The latest times come first and posts with a null time last, so those are the first to fall
    // victim to the limit.
    return query(posts, where('status', 'in', statuses), orderBy('scheduledAt', 'desc'), limit(max))
  }
  return query(posts, orderBy('updatedAt', 'desc'), limit(max))
}

const postDoc = ({ wsId, postId }: PostAddress) => doc(postsOf(wsId), postId)

/**
 * Firestore makes up the id on the device. Nothing is written, so the id can be used before the
 * post exists.
 */
export const newPostId = (wsId: string): string => doc(postsOf(wsId)).id

interface SavePostOptions extends PostAddress {
  edit: PostEdit
  timezone: string
  /** The post as this device knows it. Null creates it. */
  stored: Post | null
  /** A date schedules the post, and null makes it a draft without a time. By default, both stay as they are. */
  scheduledAt?: Date | null
}

/** Resolves when the server has the post. */
export const savePost = clearSuggestionsAfter(
  async ({ edit, timezone, stored, scheduledAt, ...address }: SavePostOptions): Promise<void> => {
    const reference = postDoc(address)
    const targets = resetAddedTargets(edit.targets, stored?.targets)
    const content = buildPostContent({ ...edit, targets, timezone })
    if (stored) {
      // Undefined leaves the status, the time and the timezone untouched. Null does write: the
      // post becomes a draft, and its old time is cleared.
      const time = scheduledAt === undefined ? {} : { ...buildTimeFields(scheduledAt), timezone }
      // Only differences are written, so fields that another member changed in the meantime aren't
      // overwritten with old values.
      await writeChanges(reference, [
        ...findContentChanges(content, stored),
        ...Object.entries(time).map(([field, value]) => ({ path: [field], value })),
      ])
    } else {
      // A new post has no earlier time to keep, so here undefined and null both make a draft.
      const updatedAt = serverTimestamp()
      const origin = { createdBy: auth.currentUser?.uid, source: 'web', createdAt: updatedAt, updatedAt }
      await setDoc(reference, { ...content, ...buildTimeFields(scheduledAt), ...origin })
    }
  },
)

/**
 * Compares the edit with the post as this device knows it. Both sides start from `before`, so only
 * the picked fields and the targets can differ. The stored post goes through `buildPostContent`
 * too, since otherwise a mere difference in form would look like an edit.
 */
function findContentChanges(content: PostContent, stored: Post): FieldChange[] {
  const before = { ...stored, targets: stored.targets ?? {} }
  const targets = dropStaleContainers(content, before)
  return changedFields(
    { ...before, ...pickWrittenFields(buildPostContent(stored)) },
    { ...before, ...pickWrittenFields(content), targets },
  )
}

type PostContent = ReturnType<typeof buildPostContent>

/**
 * `timezone` is missing on purpose, as `savePost` writes it together with the time. Targets are
 * compared separately.
 */
const pickWrittenFields = ({ baseText, link, mediaIds, automation }: PostContent) => ({
  baseText,
  link,
  mediaIds,
  automation,
})

/**
 * The status follows from the time, so the two can't contradict each other. The time is null
 * rather than absent because Firestore would leave a post without the field out of lists ordered
 * by it. Traces of an earlier attempt or wait are cleared, since they belong to the old time.
 */
const buildTimeFields = (scheduledAt: Date | null | undefined) => ({
  status: scheduledAt ? 'scheduled' : 'draft',
  scheduledAt: scheduledAt ? Timestamp.fromDate(scheduledAt) : null,
  retryAt: null,
  waitingSince: null,
})

interface CopiedPost {
  wsId: string
  uid: string
  post: Partial<Post>
}

export async function duplicatePost({ wsId, uid, post }: CopiedPost) {
  const postId = newPostId(wsId)
  // The copied content comes first, so that the fields below win: a copy is a draft without a
  // time, whatever became of the original.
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

/**
 * Null stands for a post that doesn't exist, for example after its deletion.
 */
const toPost = (snapshot: DocumentSnapshot) =>
  snapshot.exists() ? normalizePost(snapshot.data(), snapshot.id) : null

export const watchPost = (
  address: PostAddress,
  onData: (post: Post | null, flags: WatchFlags) => void,
  onError: (error: Error) => void,
) => watchDocument(postDoc(address), toPost, onData, onError)

/** Keeps `scheduledAt`, so that the calendar still shows the post on its day. */
export const cancelPost = clearSuggestionsAfter(async (address: PostAddress): Promise<void> => {
  const cancelled = { status: 'cancelled', waitingSince: null, updatedAt: serverTimestamp() }
  await waitForDelivery(updateDoc(postDoc(address), cancelled))
})

/**
 * Sets the status to scheduled whatever it was before, so a draft or a cancelled post becomes
 * scheduled too. The date isn't checked here; `isTooFarPast` is there for callers.
 */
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

/**
 * At 12:00:45, a picked time of 12:00:00 is 45 seconds old and still accepted. At 12:01:01 it is
 * 61 seconds old and too far past.
 */
const GRACE_MS = 60_000

/** A member who picks the current minute means now. So a time up to a minute ago is not too far past. */
export const isTooFarPast = (date: Date): boolean => date.getTime() < Date.now() - GRACE_MS

const PUBLISH_OPTIONS = { timeout: 540_000 }

/** After a timeout, the server goes on publishing, and the list of posts shows the result. */
const publishWith = (operation: 'publishNow' | 'retryPost') => {
  const publish = serverOperation(operation, PUBLISH_OPTIONS)
  return clearSuggestionsAfter(async (address: PostAddress): Promise<void> => {
    // After a timeout this resolves as if publishing had ended, so success here doesn't mean that
    // the post is out. Any other failure reaches the caller.
    await publish(address).catch((failure) => {
      if (failure.code !== 'functions/deadline-exceeded') throw failure
    })
  })
}

export const publishNow = publishWith('publishNow')
export const retryPost = publishWith('retryPost')

const MAX_RESULT_DELAY_MS = 2000

/** Call this after publishing has ended. The live listener gets the result a moment later. */
export async function readPublishingResult(address: PostAddress): Promise<PostStatus> {
  let stop = () => {}
  const result = new Promise<PostStatus>((resolve) => {
    // A draft or a post in progress is a state from before the result, so the wait goes on. So it
    // does for a missing post.
    const handlePost = (post: Post | null) => {
      if (post?.status && post.status !== 'draft' && post.status !== 'publishing') resolve(post.status)
    }
    stop = watchPost(address, handlePost, () => {})
  })
  // Whichever comes first ends the wait. Listener errors are ignored above, so they end in the
  // time limit as well, which yields no status and is reported as 'publishing'. The listener is
  // stopped in both cases.
  const status = await Promise.race([result, wait(MAX_RESULT_DELAY_MS)])
  stop()
  return status ?? 'publishing'
}

/**
 * Both ways out of a failure are the same server operation and differ only in `action`.
 */
const resolveFailedPost = clearSuggestionsAfter(serverOperation('resolveFailedPost'))

export const deleteFailedPost = (address: PostAddress) => resolveFailedPost({ ...address, action: 'delete' })
export const returnToDraft = (address: PostAddress) => resolveFailedPost({ ...address, action: 'draft' })
