/*
 * Checks which announced build the native app may download, and which stored bundles may go. The
 * table mostly varies one accepted announcement, so that a null points to a single rule.
 */
import { expect, test } from 'vitest'
import { pickLiveUpdate, staleBundles } from './pickLiveUpdate.ts'

const SHA = 'a'.repeat(40)
const native = { zip: `/native/${SHA}.zip`, sha256: 'b'.repeat(64), min: 2 }
const remote = { sha: SHA, native }
const picked = { version: SHA, path: native.zip, checksum: native.sha256 }

// Without `min` the limit is 0, so shell build 1 will do. An unknown shell build parses to NaN,
// which is never high enough for `min` 2.
test.each([
  ['a new build', remote, '2', picked],
  ['a build for any shell', { sha: SHA, native: { ...native, min: undefined } }, '1', picked],
  ['a build for newer shells', { sha: SHA, native: { ...native, min: 3 } }, '2', null],
  ['a shell that does not tell its build', remote, undefined, null],
  ['a short name', { sha: SHA, native: { ...native, zip: '/native/abc.zip' } }, '2', null],
  [
    'another address',
    { sha: SHA, native: { ...native, zip: `//evil.example/native/${SHA}.zip` } },
    '2',
    null,
  ],
  ['a short checksum', { sha: SHA, native: { ...native, sha256: 'b'.repeat(63) } }, '2', null],
  ['the running build', { sha: 'c'.repeat(40), native }, '2', null],
  ['a build that failed here', { sha: 'd'.repeat(40), native }, '2', null],
  ['nothing', null, '2', null],
])('%s', (_, announced, shellBuild, result) => {
  expect(pickLiveUpdate('c'.repeat(40), announced, shellBuild, ['d'.repeat(40)])).toEqual(result)
})

test('bundles are deleted unless they run, are kept or came with the shell', () => {
  const bundles = [
    { id: 'builtin' },
    { id: 'now', version: '1' },
    { id: 'next', version: '2' },
    { id: 'old', version: '0' },
  ]
  // `next` stays by its version, `now` by its id and `builtin` by its fixed id.
  expect(staleBundles(bundles, '2', 'now')).toEqual([{ id: 'old', version: '0' }])
})
