import { expect, test, vi } from 'vitest'
import { type Job, Scheduler } from './Scheduler.ts'
import { startServices } from './testServer.ts'

test('a job that is postponed while it waits for its turn does not run', async () => {
  const server = await startServices()
  const done: string[] = []
  const job: Job = {
    path: /^lights\/.+$/,
    dueAt: ({ isOn }) => (isOn ? 0 : undefined),
    async run(path) {
      done.push(path)
      // Blocks longer than a turn of the queue, so that the second job still waits when its record changes.
      const endsAt = performance.now() + 20
      while (performance.now() < endsAt);
      queueMicrotask(() => server.records.set('lights/second', { isOn: false }))
      server.records.set(path, { isOn: false })
      throw new Error('The bulb is broken.')
    },
  }
  server.records.set('lights/first', { isOn: true })
  server.records.set('lights/second', { isOn: true })
  server.records.set('lights/third', { isOn: true })
  const background = new Scheduler(server, [job])
  const said = vi.spyOn(console, 'error').mockReturnValue()
  await vi.waitFor(() => expect(done).toContain('lights/third'))
  // A failed job is retried only if it is still due.
  server.clock.advance(60_000)
  await new Promise((resolve) => setTimeout(resolve, 600))
  said.mockRestore()
  await background.stop()
  await server.stop()
  expect(done).toEqual(['lights/first', 'lights/third'])
})
