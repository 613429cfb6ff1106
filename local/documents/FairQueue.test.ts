/*
 * Checks that `FairQueue` alternates between people, limits the time of each, and keeps one
 * person's jobs in order. Generators that yield stand for long work, which the queue can interrupt
 * at each `yield`.
 */
import { expect, test } from 'vitest'
import { FairQueue, type Steps } from './FairQueue.ts'

function* endless(): Steps {
  for (;;) yield
}

function* short(): Steps<string> {
  yield
  return 'done'
}

test('endless work of one person delays nobody else, and is refused in the end', async () => {
  // Turns of 5 ms and 300 ms per minute make the endless jobs reach their limit quickly.
  const queue = new FairQueue(5, 300)
  const busy = [queue.run('mallory', endless()), queue.run('mallory', endless())]
  const ended = Promise.allSettled(busy)
  // Saga's job ends while both endless ones are still going, so it didn't have to wait for their
  // refusal.
  expect(await Promise.race([ended, queue.run('saga', short())])).toBe('done')
  for (const result of await ended) expect(result).toMatchObject({ reason: { status: 'RESOURCE_EXHAUSTED' } })
  // The used time counts until the minute ends, so even a short job is refused now, but only for
  // this person.
  await expect(queue.run('mallory', short())).rejects.toThrow('too much at once')
  expect(await queue.run('saga', short())).toBe('done')
})

test("each person's jobs run one after the other, and a failed one stops no others", async () => {
  const queue = new FairQueue()
  const done: number[] = []
  function* recordRun(n: number): Steps {
    yield
    done.push(n)
    if (n === 1) throw new Error('odd')
  }
  const results = await Promise.allSettled([1, 2, 3].map((n) => queue.run('saga', recordRun(n))))
  expect(results.map(({ status }) => status)).toEqual(['rejected', 'fulfilled', 'fulfilled'])
  expect(done).toEqual([1, 2, 3])
})
