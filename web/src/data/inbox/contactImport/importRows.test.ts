/*
 * Checks the page's side of the rows worker by replacing the global `Worker` with a fake that
 * records each request and answers all but `preview`. `openFetchedRows` creates the worker itself,
 * so the tests reach it through `FakeWorker.newest`, which is overwritten by each new worker.
 * Because a preview stays unanswered, the tests can end the worker by an error event or by `close`
 * and then see how the pending promise is rejected.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openFetchedRows } from './importRows.ts'

/** Never answers a preview, so that it is still running when the worker fails or the rows are closed. */
class FakeWorker {
  static newest: FakeWorker
  onmessage = (_: { data: unknown }) => {}
  onerror = (_: Event) => {}
  terminate = vi.fn()
  requests: { name: string; argument: unknown }[] = []

  constructor() {
    FakeWorker.newest = this
  }

  postMessage({ id, name, argument }: { id: number; name: string; argument: unknown }) {
    this.requests.push({ name, argument })
    // The answer must come after `postMessage` has returned, because `call` registers the pending
    // promise only then. A synchronous answer would find no entry, and the promise would never
    // settle.
    if (name !== 'preview') queueMicrotask(() => this.onmessage({ data: { id, answer: { total: 5000 } } }))
  }
}

beforeEach(() => {
  vi.stubGlobal('Worker', FakeWorker)
  vi.stubGlobal('ErrorEvent', class extends Event {})
})

/**
 * With batches of 2000, these become three `addRows` requests of 2000, 2000 and 1000 rows,
 * followed by `finishRows`.
 */
const rows = Array.from({ length: 5000 }, (_, n) => [String(n)])
const question = { mapping: ['email'] }

test('fetched rows are sent to the worker in batches, and none is lost', async () => {
  expect(await openFetchedRows({ headers: ['Email'], rows, total: 5000 })).toMatchObject({ total: 5000 })
  const { requests } = FakeWorker.newest
  expect(requests.at(-1)).toEqual({ name: 'finishRows', argument: { headers: ['Email'], total: 5000 } })
  const batches = requests.slice(0, -1).map(({ argument }) => argument as string[][])
  expect(batches.length).toBeGreaterThan(1)
  expect(batches.flat()).toEqual(rows)
})

test.each([
  ['has died', () => FakeWorker.newest.onerror(new ErrorEvent('error')), 'import.rowsGone'],
  ['did not load', () => FakeWorker.newest.onerror(new Event('error')), 'error.screenMissingText'],
])('when the worker %s, running and later previews fail with advice', async (_, fail, i18n) => {
  const importRows = await openFetchedRows({ headers: [], rows: [], total: 0 })
  const preview = importRows.preview(question)
  fail()
  await expect(preview).rejects.toMatchObject({ i18n })
  await expect(importRows.preview(question)).rejects.toMatchObject({ i18n })
  expect(FakeWorker.newest.terminate).toHaveBeenCalled()
})

test('closing the rows ends a running preview with an error', async () => {
  const importRows = await openFetchedRows({ headers: [], rows: [], total: 0 })
  const preview = importRows.preview(question)
  importRows.close()
  await expect(preview).rejects.toMatchObject({ i18n: 'import.rowsGone' })
})
