/*
 * Checks the texts of the suggestions and when they are fetched again. The server operation is
 * replaced by `suggest`, whose number of calls shows whether a render used the cache. That cache
 * outlives a render, so it is dropped after each test.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dropCachedSuggestions, SUGGESTIONS_TTL_MS } from '../../data/manager/suggestions.ts'
import '../../i18n/managerTexts.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { SuggestionList } from './SuggestionList.tsx'

/**
 * `vi.mock` is moved above the imports, so the mock that its factory uses must be hoisted too.
 */
const suggest = vi.hoisted(() => vi.fn())
vi.mock('../../services/serverOperation.ts', () => ({ serverOperation: () => suggest }))

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})
afterEach(() => {
  cleanup()
  dropCachedSuggestions('w1')
  vi.restoreAllMocks()
  vi.useRealTimers()
  suggest.mockReset()
})

const onPick = vi.fn()

/**
 * Removes the list of an earlier call first, so that each call mounts a new one. The async `act`
 * lets the mocked answer arrive before the test goes on.
 */
async function renderList() {
  cleanup()
  const list = <SuggestionList wsId="w1" onPick={onPick} onError={vi.fn()} fallback="Nothing" />
  await act(async () => render(list, { wrapper: LocaleProvider }))
}
const listButtonTexts = () => screen.queryAllByRole('button').map(({ textContent }) => textContent)

test('a suggestion uses the singular or plural, and an unknown kind uses its own texts', async () => {
  const failed = { id: '1', kind: 'failed' }
  const unknownKind = { id: '3', kind: 'newer', params: {}, title: 'New', body: 'Newer', prompt: 'Do it' }
  suggest.mockResolvedValue({
    suggestions: [
      { ...failed, params: { n: 2 } },
      { ...failed, id: '2', params: { n: 1 } },
      unknownKind,
      null,
    ],
  })
  await renderList()
  // The `null` among the four entries is left out, so three buttons remain.
  expect(listButtonTexts()).toEqual([
    expect.stringMatching(/^Posts that did not go out2 posts are waiting/),
    expect.stringMatching(/^A post that did not go outOne post is waiting/),
    'NewNewer',
  ])
  await act(async () => fireEvent.click(screen.getByRole('button', { name: /Newer/ })))
  expect(onPick).toHaveBeenCalledWith('Do it', unknownKind)
})

test('suggestions are fetched again after five minutes, a message to the agent, or a failure', async () => {
  vi.useFakeTimers()
  // The first call fails. Later ones succeed, but their answer has a text in place of the list.
  suggest.mockRejectedValueOnce(new Error('away')).mockResolvedValue({ suggestions: 'none' })
  await renderList()
  expect(document.body.textContent).toBe('Nothing')
  // The failure isn't cached, so this render makes the second call. Its answer is then reused
  // until the last millisecond of the cache time has passed.
  await renderList()
  vi.advanceTimersByTime(SUGGESTIONS_TTL_MS - 1)
  await renderList()
  expect(suggest).toHaveBeenCalledTimes(2)
  vi.advanceTimersByTime(1)
  await renderList()
  expect(suggest).toHaveBeenCalledTimes(3)
  dropCachedSuggestions('w1')
  await renderList()
  expect(suggest).toHaveBeenCalledTimes(4)
})
