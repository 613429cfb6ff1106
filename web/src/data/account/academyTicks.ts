/*
 * Marks academy lessons as done when the workspace shows that the user has already taken the step.
 * `tickLessons` reads the user's progress, runs the checks of the lessons that are still open, and
 * writes all new ticks in one go. A map in memory limits how often this happens for each user and
 * workspace.
 */
import {
  doc,
  getDoc,
  getDocs,
  limit,
  type QueryFieldFilterConstraint,
  query,
  serverTimestamp,
  setDoc,
  where,
} from 'firebase/firestore'
import { lessonKey, normalizeAcademyProgress } from '../../../../shared/account/academy/progress.ts'
import { LIVE_POST_STATUSES } from '../../../../shared/posts/post.ts'
import { db } from '../../services/database.ts'
import { type WsCollectionName, wsCollection } from '../../services/wsRecords.ts'
import { getBrand } from '../brand/brand.ts'

async function hasMatch(
  wsId: string,
  name: WsCollectionName,
  filter: QueryFieldFilterConstraint,
): Promise<boolean> {
  // One match is enough, so no more than one document is read.
  const found = await getDocs(query(wsCollection(wsId, name), filter, limit(1)))
  return !found.empty
}

const AUTO_TICK_CHECKS = {
  channel: (wsId: string) => hasMatch(wsId, 'channels', where('status', '==', 'active')),
  post: (wsId: string) => hasMatch(wsId, 'posts', where('status', 'in', LIVE_POST_STATUSES)),
  async voice(wsId: string) {
    const { description, voice, templateSeeded } = await getBrand(wsId)
    // A brand that was filled in from a template doesn't count, nor does one with only blanks.
    return !templateSeeded && (description + voice).trim() !== ''
  },
  automation: (wsId: string) => hasMatch(wsId, 'flows', where('trigger.type', '==', 'comment_keyword')),
}

/**
 * These lessons are marked as done on their own once their check succeeds, for example once the workspace has a
 * connected channel.
 */
const AUTO_TICK_LESSONS: [lesson: string, step: keyof typeof AUTO_TICK_CHECKS][] = [
  [lessonKey('get-started', 'connect-your-accounts'), 'channel'],
  [lessonKey('get-started', 'your-first-post'), 'post'],
  [lessonKey('get-started', 'teach-it-your-voice'), 'voice'],
  [lessonKey('comments-to-customers', 'build-the-automation'), 'automation'],
]

const AUTO_TICK_INTERVAL_MS = 5 * 60_000

/**
 * Lives in memory only, so a reload of the page allows a new run at once.
 */
const autoTickLastRun = new Map<string, number>()

export async function tickLessons(uid: string, wsId: string): Promise<void> {
  const runKey = `${uid}:${wsId}`
  if (Date.now() - (autoTickLastRun.get(runKey) ?? 0) < AUTO_TICK_INTERVAL_MS) return
  // Set before the first `await`, so that a second call in the meantime returns early. A run that
  // fails also uses up its five minutes.
  autoTickLastRun.set(runKey, Date.now())

  const progress = doc(db, 'academyProgress', uid)
  const { done } = normalizeAcademyProgress((await getDoc(progress)).data())
  const newTicks: typeof AUTO_TICK_LESSONS = []
  for (const row of AUTO_TICK_LESSONS) {
    const [lesson, step] = row
    // The finished lessons are tested first, which saves the queries for them.
    if (!(lesson in done) && (await AUTO_TICK_CHECKS[step](wsId))) newTicks.push(row)
  }
  const last = newTicks.at(-1)
  if (!last) return
  const now = serverTimestamp()
  // `auto` records which check ticked each lesson, and `key` is the last new lesson in the order
  // of the table.
  const ticks = {
    done: Object.fromEntries(newTicks.map(([lesson]) => [lesson, now])),
    auto: Object.fromEntries(newTicks),
    key: last[0],
    updatedAt: now,
  }
  // Merging keeps the lessons that were done earlier, and creates the document if there is none.
  await setDoc(progress, ticks, { merge: true })
}
