/*
 * Takes a post through its enabled channels one after another, and records progress, results and
 * the final status. `publish` makes sure that a post has one run at a time; the run marks the post
 * as publishing, sends it to each channel and then sums up the outcome. The post is read again at
 * each stage, because it may change while a step waits. Whether a channel already has the post is
 * decided by the stored item, not by the target's status, which is what makes retries and resumed
 * runs possible.
 */
import { setMaxListeners } from 'node:events'
import { setTimeout as wait } from 'node:timers/promises'
import type { Channel } from '../../shared/channels/channelHealth.ts'
import { PAUSED_UPLOAD_CODES, WAITING_CODES } from '../../shared/channels/platform.ts'
import { DAY_MS } from '../../shared/durations.ts'
import type { Media } from '../../shared/media/media.ts'
import { enabledTargets, type Post, type PostTarget } from '../../shared/posts/post.ts'
import { targetCaption, targetLink } from '../../shared/posts/targets.ts'
import { tiktokConsent, tiktokSettings } from '../../shared/posts/tiktok.ts'
import { recordPath } from '../../shared/recordPath.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import { buildPostBindingWrites } from '../backend/flows/comments/bindPost.ts'
import { newId, setRecord, workspaceOf } from '../documents/records.ts'
import { TooLargeError } from '../documents/size.ts'
import type { Write } from '../documents/writes.ts'
import { buildUsageWrites } from '../monthlyUsage.ts'
import { simulatePlatformAnswer } from '../platforms/behaviour.ts'
import type { PublishingServices } from '../services.ts'
import { getWorkspaceFlags } from '../workspaceFlags.ts'
import { buildHoldWrites, canBeHeld } from './heldPosts.ts'
import { findPostProblems } from './postProblems.ts'
import { buildPostChange } from './postRecord.ts'
import { buildPublishedItem, isPublished, loadMedia, permalinkOf, publishedPath } from './publishedItem.ts'

/**
 * Counted from the first time the post had to wait, not from the latest attempt.
 */
const MAX_RETRY_MS = 3 * DAY_MS
const RETRY_AFTER_MS = 60_000

/**
 * Codes of refusals that pass by themselves. `#finishRun` schedules the post again for these;
 * other failures are final until somebody retries.
 */
const RETRIED_ERROR_CODES = [...WAITING_CODES, ...PAUSED_UPLOAD_CODES, 'tiktok_processing']

export const SUSPENDED_TEXT = 'This workspace is suspended, so nothing can be published right now.'

const STOPPED_BY_SUSPENSION_TEXT =
  'The workspace was suspended before the post had reached every channel. Press Retry once it is open again.'

const EMPTY_TEXT = 'There is nothing in this post. Write a text or add a picture.'

/**
 * Callers should share one instance per database: the guard against overlapping runs is kept in
 * its memory, so a second instance wouldn't know of the first one's runs.
 */
export class Publisher {
  readonly #services: PublishingServices
  readonly #stepMs: number
  /**
   * The runs in progress, by post path. An entry goes away when its run ends, whether it succeeded
   * or not.
   */
  readonly #runs = new Map<string, Promise<void>>()
  readonly #stopping = new AbortController()

  /** `stepMs` delays each step, so that people can follow the progress. */
  constructor(services: PublishingServices, stepMs: number) {
    this.#services = services
    this.#stepMs = stepMs
    // Every running post adds a listener to this signal, so Node's warning about too many listeners is turned off.
    setMaxListeners(0, this.#stopping.signal)
  }

  publish(postPath: string): Promise<void> {
    const running = this.#runs.get(postPath)
    // A second call during a run gets the same promise and starts nothing.
    if (running) return running
    const run = this.#run(postPath)
      .catch((error) => {
        // On shutdown the post stays "publishing", and the next start resumes it.
        if (this.#stopping.signal.aborted) return
        // Anything unexpected reaches the caller, and the post keeps the status it had at that
        // moment.
        if (!(error instanceof TooLargeError)) throw error
        this.#failTooLargePost(postPath)
      })
      .finally(() => this.#runs.delete(postPath))
    // `finally` runs its callback later, never during this call, so the entry is set before it is
    // deleted even if the run ends at once.
    this.#runs.set(postPath, run)
    return run
  }

  /**
   * Interrupts the waiting steps, and with them the runs. An aborted signal can't be reset, so
   * publishing again takes a new instance.
   */
  stop(): void {
    this.#stopping.abort()
  }

  async #run(postPath: string): Promise<void> {
    const { records } = this.#services
    const workspace = workspaceOf(postPath)
    const post = records.read('posts', postPath)
    if (!post) return
    // Checked before `#startRun`, so a suspended workspace doesn't use up an attempt.
    if (getWorkspaceFlags(records, workspace).isSuspended) {
      this.#stopForSuspension(postPath, post)
      return
    }
    // A post that is already `publishing` was interrupted earlier. Its run goes on without
    // counting another attempt or changing the schedule.
    if (post.status !== 'publishing') this.#startRun(postPath, post)
    const tried = new Set<string>()
    // The next channel is looked up afresh each time, so channels that a member adds or disables
    // during the run are taken into account.
    for (let id = this.#nextChannel(postPath, tried); id; id = this.#nextChannel(postPath, tried)) {
      // Must come before the sending. Otherwise a channel that fails would be picked again without
      // end.
      tried.add(id)
      await this.#send(postPath, id)
      const isStopped = getWorkspaceFlags(records, workspace).isSuspended
      const current = isStopped && records.read('posts', postPath)
      // A suspension stops the run only if a channel is left. If the last one has just been tried,
      // the run is summed up as usual.
      if (current && this.#nextChannel(postPath, tried)) return this.#stopForSuspension(postPath, current)
    }
    this.#finishRun(postPath)
  }

  #stopForSuspension(postPath: string, post: Post): void {
    const { records, clock } = this.#services
    // A post that can be held is put on hold as a whole. The others end as `partial`, with a text
    // that tells the member to retry.
    if (canBeHeld(post)) {
      records.commit(buildHoldWrites(this.#services, postPath, post))
      return
    }
    // The spread comes last, and it is empty for a run that has begun, so the stored mark
    // survives.
    records.merge(postPath, {
      status: 'partial',
      error: STOPPED_BY_SUSPENSION_TEXT,
      updatedAt: new Date(clock.now()),
      ...this.#getUnattendedField(post),
    })
  }

  /**
   * Each channel is tried once in a run. A channel that has published the post comes up again if a client has
   * overwritten its status with an older one. `#send` then only restores the status.
   */
  #nextChannel(postPath: string, tried: Set<string>): string | undefined {
    const post = this.#services.records.read('posts', postPath)
    const isNext = ([id, { status }]: [string, PostTarget]) =>
      status !== 'published' && (!tried.has(id) || isPublished(this.#services, postPath, id))
    // Example: A has failed and B is untouched. A is in `tried` and has no item, so B comes next.
    // After B the search finds nothing and the run ends.
    return enabledTargets(post ?? {}).find(isNext)?.[0]
  }

  /**
   * `unattended` marks a run that the schedule started: if it fails, members get an e-mail. A run that has already
   * begun keeps its mark.
   */
  #getUnattendedField({ status, retryAt, scheduledAt }: Post): { unattended?: boolean } {
    if (status === 'publishing') return {}
    // `retryAt` goes first, because after a wait it is the time that counts. If a member publishes
    // a scheduled post before its time, the run isn't due and so isn't marked as unattended.
    const isDue = timestampMs(retryAt ?? scheduledAt) <= this.#services.clock.now()
    return { unattended: status === 'scheduled' && isDue }
  }

  #startRun(postPath: string, post: Post): void {
    const { attempts = 0, scheduledAt } = post
    const now = new Date(this.#services.clock.now())
    // `retryAt` and `error` are cleared, so nothing of the previous run shows during this one.
    // `waitingSince` is left alone, because `#finishRun` needs it to limit the retries.
    this.#services.records.merge(postPath, {
      status: 'publishing',
      attempts: attempts + 1,
      updatedAt: now,
      // The calendar finds posts by this time, so a post that is published without a schedule gets one too.
      scheduledAt: scheduledAt ?? now,
      retryAt: null,
      error: null,
      ...this.#getUnattendedField(post),
    })
  }

  async #send(postPath: string, channelId: string): Promise<void> {
    const { records, clock } = this.#services
    const workspace = workspaceOf(postPath)
    const post = records.read('posts', postPath)
    const target = post?.targets?.[channelId]
    // The target may have been removed since it was picked. It is already in `tried`, so the run
    // simply moves on.
    if (!target) return
    const channel = records.readOrEmpty('channels', recordPath(workspace, 'channels', channelId))
    // The item exists although the status says otherwise. `#publishTarget` restores the status; no
    // attempt is counted and the platform isn't asked again.
    if (isPublished(this.#services, postPath, channelId)) {
      this.#publishTarget(postPath, channelId, channel)
      return
    }
    const now = new Date(clock.now())
    const started = {
      status: 'publishing',
      lastAttemptAt: now,
      attempts: (target.attempts ?? 0) + 1,
    } as const
    // Stored before the first wait, so the channel shows as in progress and the previous error is
    // gone.
    this.#changeTarget(postPath, channelId, { ...started, error: null, errorCode: null })
    await this.#delayStep()
    // Checked after the wait, on the current state of the post, and before the platform is asked.
    const problem = this.#findProblem(postPath, channelId)
    if (problem) {
      this.#failTarget(postPath, channelId, problem)
      return
    }
    if (loadMedia(this.#services, postPath, post, target).some(({ kind }) => kind === 'video')) {
      // A container id from an earlier attempt is kept, so a retry carries on with the same
      // upload. `#publishTarget` clears it.
      this.#changeTarget(postPath, channelId, { containerId: target.containerId || newId() })
      await this.#delayStep()
    }
    const { refusal, steps } = simulatePlatformAnswer(this.#services, workspace, channel)
    // A refusal also takes its steps first; the answer is only acted on afterwards.
    for (let step = 0; step < steps; step++) await this.#delayStep()
    // A picture may have been deleted or the account disconnected during the run.
    const lateProblem = this.#findProblem(postPath, channelId)
    // The platform's refusal wins over a late problem, because its code decides in `#finishRun`
    // whether the post is retried.
    if (refusal) this.#changeTarget(postPath, channelId, { status: 'failed', ...refusal })
    else if (lateProblem) this.#failTarget(postPath, channelId, lateProblem)
    else this.#publishTarget(postPath, channelId, channel)
  }

  #findProblem(postPath: string, channelId: string): string | null {
    const post = this.#services.records.read('posts', postPath)
    const target = post?.targets?.[channelId]
    if (!target) return null
    // With the other targets left out, the validation deals with this channel alone.
    const alone = { ...post, targets: { [channelId]: target } }
    const problems = findPostProblems(this.#services, workspaceOf(postPath), alone)
    const media = loadMedia(this.#services, postPath, post, target)
    // Without its deleted pictures, a post may have nothing left.
    const isEmpty = media.length === 0 && !targetCaption(post, target).trim() && !targetLink(post, target)
    // The order sets which text the member sees: first a problem with the channel or its content,
    // then an empty post, then media that isn't ready. A link alone is enough for a post not to be
    // empty.
    return problems[channelId] ?? (isEmpty ? EMPTY_TEXT : findMediaProblem(media))
  }

  #failTarget(postPath: string, channelId: string, error: string): void {
    this.#changeTarget(postPath, channelId, { status: 'failed', error, errorCode: 'not_accepted' })
  }

  /** Stores everything in one commit, so that a retry neither publishes nor counts the post twice. */
  #publishTarget(postPath: string, channelId: string, channel: Channel): void {
    const { records, clock } = this.#services
    const post = records.read('posts', postPath)
    const target = post?.targets?.[channelId]
    if (!target) return
    const itemPath = publishedPath(postPath, channelId)
    const isPublishedOn = (id: string) => isPublished(this.#services, postPath, id)
    // Worked out before the commit below. If a post goes to two channels, the first finds no item
    // and counts 1, and the second finds the first one's item and counts 0.
    const isCounted = Object.keys(post.targets ?? {}).some(isPublishedOn)
    const item = buildPublishedItem(this.#services, postPath, post, target, channel.name ?? '')
    const inboxFields = target.platform === 'tiktok' ? buildInboxFields(post, target) : null
    // A post that went to the TikTok inbox isn't public yet, so it gets no permalink. The external
    // id is the item's own id, such as `p1-c1`.
    const result: Partial<PostTarget> = {
      status: 'published',
      externalPostId: itemPath.split('/').at(-1),
      permalink: inboxFields ? null : permalinkOf(itemPath),
      publishedAt: new Date(clock.now()),
      containerId: null,
      ...inboxFields,
    }
    // If the item already exists, it is neither written nor bound again, and both counts are 0.
    // Unlike `published`, `xPosts` counts each X channel, not each post.
    this.#changeTarget(postPath, channelId, result, [
      ...(isPublishedOn(channelId)
        ? []
        : [
            setRecord(itemPath, { ...item }),
            ...buildPostBindingWrites(this.#services, postPath, post, channelId, item),
          ]),
      ...buildUsageWrites(this.#services, workspaceOf(postPath), {
        published: isCounted ? 0 : 1,
        xPosts: target.platform === 'x' && !isPublishedOn(channelId) ? 1 : 0,
      }),
    ])
  }

  #finishRun(postPath: string): void {
    const { records, clock } = this.#services
    const post = records.read('posts', postPath)
    if (!post) return
    const now = clock.now()
    const targets = enabledTargets(post).map(([, target]) => target)
    const published = targets.filter(({ status }) => status === 'published').length
    const failed = targets.filter(({ status }) => status === 'failed')
    // Keeps the start of an earlier wait. Without one, the wait begins now.
    const waitingSince = timestampMs(post.waitingSince) || now
    // One channel with such a code is enough. The next run then tries the other failed channels as
    // well, since it skips only published ones. Once three full days have passed, the real outcome
    // is stored instead.
    const isWaiting =
      failed.some(({ errorCode }) => RETRIED_ERROR_CODES.includes(errorCode ?? '')) &&
      now - waitingSince < MAX_RETRY_MS
    // With two enabled channels, 0 published gives `failed`, 1 gives `partial` and 2 give
    // `published`. Without any channel the outcome is `failed`, and the text below asks for one.
    const outcome = published === 0 ? 'failed' : published < targets.length ? 'partial' : 'published'
    // The set keeps a text that several channels share from being repeated.
    const error = [...new Set(failed.map((target) => target.error))].join(' ')
    records.merge(postPath, {
      status: isWaiting ? 'scheduled' : outcome,
      error: error || (targets.length === 0 ? 'Pick at least one channel before scheduling.' : null),
      waitingSince: isWaiting ? new Date(waitingSince) : null,
      retryAt: isWaiting ? new Date(now + RETRY_AFTER_MS) : null,
      updatedAt: new Date(now),
    })
  }

  /**
   * Ends the run of a post whose results exceed the database's size limit. Stores no error text, because it might not
   * fit either.
   */
  #failTooLargePost(postPath: string): void {
    const { records } = this.#services
    const targets = Object.values(records.read('posts', postPath)?.targets ?? {})
    // Goes by the stored statuses. The result that didn't fit was not saved, so it doesn't count.
    const isPartlyPublished = targets.some(({ status }) => status === 'published')
    records.merge(postPath, { status: isPartlyPublished ? 'partial' : 'failed' })
  }

  /** Reads the post again, because a member may have changed it during the run. */
  #changeTarget(
    postPath: string,
    channelId: string,
    fields: Partial<PostTarget>,
    otherWrites: Write[] = [],
  ): void {
    const { records } = this.#services
    // There is no `await` between this read and the commit, so no other task of this process can
    // change the post in between.
    const post = records.read('posts', postPath)
    const target = post?.targets?.[channelId]
    // If the target is gone, `otherWrites` are dropped too, so no item or usage is stored for a
    // channel that the post no longer has.
    if (!target) return
    // Fields not named in `fields` keep their values, as do the other channels. To clear a field,
    // pass `null`.
    const targets = { ...post.targets, [channelId]: { ...target, ...fields } }
    records.commit([buildPostChange(postPath, post, { targets }), ...otherWrites])
  }

  async #delayStep(): Promise<void> {
    // Rejects as soon as `stop` is called, or at once if that has already happened. This ends the
    // run, and `publish` then swallows the error.
    await wait(this.#stepMs, undefined, { signal: this.#stopping.signal })
  }
}

function findMediaProblem(media: Media[]): string | null {
  // A broken file is reported before an unfinished one, because waiting won't help with it.
  if (media.some(({ status }) => status === 'failed'))
    return 'One of the pictures cannot be read. Choose another.'
  // `every` is true for an empty list, so a post without media has no problem here.
  const isReady = media.every(({ status }) => status === 'ready')
  return isReady ? null : 'A picture or video is still being prepared. Press Retry in a moment.'
}

/**
 * The fields of a post that goes to the inbox of the TikTok app, because the member chose that or hasn't approved
 * exactly this content. Null if it goes directly to the TikTok profile.
 */
function buildInboxFields(post: Post, target: PostTarget): Partial<PostTarget> | null {
  // The member's own choice is checked first, so no reason is stored with it.
  if (tiktokSettings(target.tiktok).mode === 'inbox') return { tiktokStatus: 'inbox' }
  // The stored approval has to match the content as it is now. An edit that changes the `fp`, or a
  // missing approval, sends the post to the inbox with a reason.
  if (target.tiktokApproval?.fp === tiktokConsent(post, target).fp) return null
  return { tiktokStatus: 'inbox', tiktokInboxReason: 'not_approved' }
}
