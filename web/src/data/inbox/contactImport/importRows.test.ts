import { beforeEach, expect, test, vi } from 'vitest'
import { keepImportRows } from './importRows.ts'

/** Answers all calls except previews. */
class FakeWorker {
  static newest: FakeWorker
  onmessage = (_: { data: unknown }) => {}
  onerror = (_: Event) => {}
  terminate = vi.fn()
  asked: { name: string; argument: unknown }[] = []

  constructor() {
    FakeWorker.newest = this
  }

  postMessage({ id, name, argument }: { id: number; name: string; argument: unknown }) {
    this.asked.push({ name, argument })
    if (name !== 'judge') queueMicrotask(() => this.onmessage({ data: { id, answer: { total: 5000 } } }))
  }
}

beforeEach(() => {
  vi.stubGlobal('Worker', FakeWorker)
  vi.stubGlobal('ErrorEvent', class extends Event {})
})

const rows = Array.from({ length: 5000 }, (_, n) => [String(n)])
const question = { mapping: ['email'] }

test('fetched rows are sent to the worker in batches, and none is lost', async () => {
  expect(await keepImportRows({ headers: ['Email'], rows, total: 5000 })).toMatchObject({ total: 5000 })
  const { asked } = FakeWorker.newest
  expect(asked.at(-1)).toEqual({ name: 'keep', argument: { headers: ['Email'], total: 5000 } })
  const pieces = asked.slice(0, -1).map(({ argument }) => argument as string[][])
  expect(pieces.length).toBeGreaterThan(1)
  expect(pieces.flat()).toEqual(rows)
})

test.each([
  ['has died', () => FakeWorker.newest.onerror(new ErrorEvent('error')), 'import.rowsGone'],
  ['did not load', () => FakeWorker.newest.onerror(new Event('error')), 'error.screenMissingText'],
])('when the worker %s, running and later previews fail with advice', async (_, end, i18n) => {
  const kept = await keepImportRows({ headers: [], rows: [], total: 0 })
  const judgement = kept.judge(question)
  end()
  await expect(judgement).rejects.toMatchObject({ i18n })
  await expect(kept.judge(question)).rejects.toMatchObject({ i18n })
  expect(FakeWorker.newest.terminate).toHaveBeenCalled()
})

test('closing the rows ends a running preview with an error', async () => {
  const kept = await keepImportRows({ headers: [], rows: [], total: 0 })
  const judgement = kept.judge(question)
  kept.close()
  await expect(judgement).rejects.toMatchObject({ i18n: 'import.rowsGone' })
})
