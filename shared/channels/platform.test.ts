/*
 * Checks when a failed target counts as merely delayed, and how previews are shortened.
 */
import { expect, test } from 'vitest'
import { shortText, targetNote } from './platform.ts'

// The post's status matters as much as the code: `x_429` means waiting for a scheduled post, but
// nothing for a draft.
test.each([
  ['scheduled', 'failed', 'x_429', 'waiting'],
  ['draft', 'failed', 'x_429', null],
  ['draft', 'failed', 'x_upload_paused', 'held'],
  ['publishing', 'failed', 'tiktok_processing', 'uploading'],
  ['cancelled', 'failed', 'tiktok_processing', null],
  ['partial', 'failed', 'x_429', null],
  ['scheduled', 'published', 'x_429', null],
])('a target of a %s post that %s with %s: %s', (postStatus, status, errorCode, note) => {
  expect(targetNote({ status: postStatus }, { status, errorCode })).toBe(note)
})

test('a preview is one short line', () => {
  expect(shortText(' Hej\n\n  du ')).toBe('Hej du')
  expect(shortText('a'.repeat(80))).toHaveLength(80)
  // 79 letters and the ellipsis make 80.
  expect(shortText('a'.repeat(81))).toBe(`${'a'.repeat(79)}…`)
  expect(shortText(undefined)).toBe('')
})
