/*
 * Tests the state that each channel shows while a post is being published, and the note that a
 * post gets about its failed channels. Both tables lead from a target's status and error code to
 * the expected result.
 */
import { expect, test } from 'vitest'
import type { PostTarget } from '../../../../../shared/posts/post.ts'
import { failedTargetsNote } from '../queue/failedTargetsNote.ts'
import { targetProgressState } from './publishProgress.ts'

/**
 * Start of the current run. An attempt at exactly this time belongs to the run, one at 999 to an
 * earlier run.
 */
const RUN = 1000

// The columns are the expected state, the target, whether there is video, and the start of the
// run; the last two default to false and RUN. A failure at 999 is left over from before the run,
// so the channel waits. With the start 0 no run is going on, yet a published channel still shows
// as published.
test.each<[string, Partial<PostTarget>, boolean?, number?]>([
  ['waiting', { status: 'pending' }],
  ['waiting', { status: 'failed', lastAttemptAt: 999 }],
  ['waiting', { status: 'publishing', lastAttemptAt: RUN }, false, 0],
  ['sending', { status: 'publishing', lastAttemptAt: RUN }],
  ['processing', { status: 'publishing', lastAttemptAt: RUN, containerId: 'c' }, true],
  ['finishing', { status: 'publishing', lastAttemptAt: RUN, containerId: 'c' }],
  ['sending', { status: 'failed', lastAttemptAt: RUN, errorCode: 'x_upload_paused' }],
  ['processing', { status: 'failed', lastAttemptAt: RUN, errorCode: 'tiktok_processing' }],
  ['later', { status: 'failed', lastAttemptAt: RUN, errorCode: 'youtube_daily_quota' }],
  ['failed', { status: 'failed', lastAttemptAt: RUN }],
  ['published', { status: 'published' }, false, 0],
  ['inbox', { status: 'published', tiktokStatus: 'inbox' }],
])('a channel is %s: %j', (state, target, hasVideo = false, runStart = RUN) => {
  expect(targetProgressState({ platform: 'x', ...target }, hasVideo, runStart)).toBe(state)
})

/**
 * Without an error code, the target has failed for good rather than being held or waiting.
 */
const failed = (platform: PostTarget['platform'], errorCode?: string): PostTarget => ({
  platform,
  status: 'failed',
  errorCode,
})

// A note needs every failed channel to be merely held up: X alone gives 'heldX', but adding the
// failed Threads gives none. The post's status counts too, as 'x_429' gets no note once the post
// itself has failed.
test.each([
  ['draft', [failed('x', 'x_upload_paused')], 'heldX'],
  ['draft', [failed('x', 'x_upload_paused'), failed('threads')], null],
  ['scheduled', [failed('youtube', 'youtube_daily_quota'), failed('x', 'x_429')], 'waiting'],
  ['scheduled', [failed('tiktok', 'tiktok_processing')], 'uploadingTiktok'],
  ['scheduled', [failed('youtube', 'youtube_upload_paused')], 'uploading'],
  ['failed', [failed('x', 'x_429')], null],
  ['scheduled', [{ ...failed('threads'), enabled: false }], null],
] as const)('a %s post with %j gets the note %s', (status, targets, note) => {
  // The positions in the list serve as channel ids.
  expect(failedTargetsNote({ status, targets: Object.fromEntries(Object.entries(targets)) })).toBe(note)
})
