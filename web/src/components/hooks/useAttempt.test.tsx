/*
 * Checks how the error text of `useAttempt` changes after the attempt itself is over. Rejections
 * with a `code` play the failures, and later news comes from the reachability service or from a
 * promise that the test holds open. The hook is rendered twice per test, to compare two kinds of
 * failure, or a mounted and an unmounted screen.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { CORE_MESSAGES_EN as en } from '../../i18n/en/index.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { useNotices } from '../../services/notices.ts'
import { reportAnswered, setDisconnected } from '../../services/reachability.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { useAttempt } from './useAttempt.ts'

const setUp = () => renderHook(() => useAttempt(), { wrapper: LocaleProvider })
const failWith = (code: string) => () => Promise.reject(Object.assign(new Error(), { code }))

test('after a lost connection, the person is asked to try again, unless the action may have succeeded', async () => {
  const lost = setUp().result
  const unanswered = setUp().result
  await act(() => lost.current.attempt(failWith('unavailable')))
  await act(() => unanswered.current.attempt(failWith('functions/deadline-exceeded')))
  const errors = () => [lost.current.error, unanswered.current.error]
  expect(errors()).toEqual([en['error.unreachable'], en['error.unanswered']])
  act(() => {
    setDisconnected(lost)
    reportAnswered(lost)
  })
  // Only the `unreachable` text depends on the reconnect count. The other action may have gone
  // through, so its text must not invite a second try.
  expect(errors()).toEqual([en['error.back'], en['error.unanswered']])
})

test.each([
  ['has arrived, nothing is shown', undefined, '', []],
  ['was refused, the refusal is shown', 'not-found', en['error.refused'], [en['error.refused']]],
])('once a queued write %s', async (_, refusalCode, error, noticeTexts) => {
  const notices = renderHook(useNotices).result
  const open = setUp()
  const left = setUp()
  let answer = () => {}
  const answered = new Promise<void>((resolve) => {
    answer = resolve
  })
  // Without a code, `then(undefined)` passes the success on.
  const write = answered.then(refusalCode ? failWith(refusalCode) : undefined)
  for (const { result } of [open, left]) {
    await act(() => result.current.attempt(() => waitForDelivery(write, 1)))
    expect(result.current.error).toBe(en['error.queued'])
  }
  // Once unmounted, the hook reports a refusal through `notify`, while the mounted one sets its
  // own `error`. That is why one notice is expected, not two.
  left.unmount()
  await act(async () => answer())
  expect(open.result.current.error).toBe(error)
  expect(notices.current.map(({ text }) => text)).toEqual(noticeTexts)
})
