import { expect, test, vi } from 'vitest'
import { Background, type Job } from './background.ts'
import { startServices } from './testServer.ts'

test('what is put off while others have their turn is not done', async () => {
  const server = await startServices()
  const done: string[] = []
  const job: Job = {
    path: /^lights\/.+$/,
    dueAt: ({ isOn }) => (isOn ? 0 : undefined),
    async run(path) {
      done.push(path)
      const endsAt = performance.now() + 20
      while (performance.now() < endsAt);
      queueMicrotask(() => server.records.set('lights/second', { isOn: false }))
      server.records.set(path, { isOn: false })
    },
  }
  server.records.set('lights/first', { isOn: true })
  server.records.set('lights/second', { isOn: true })
  server.records.set('lights/third', { isOn: true })
  const background = new Background(server, [job])
  await vi.waitFor(() => expect(done).toContain('lights/third'))
  await background.stop()
  await server.stop()
  expect(done).toEqual(['lights/first', 'lights/third'])
})
