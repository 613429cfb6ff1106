/*
 * Lets a scheduler run one failing job over three records that are due at once, where the first
 * run makes the second record no longer due.
 */
import { expect, test, vi } from 'vitest'
import { type Job, Scheduler } from './Scheduler.ts'
import { startServices } from './testServer.ts'

test('a job that another one has cancelled does not run, and neither does a failed one that is no longer due', async () => {
  const server = await startServices()
  const runs: string[] = []
  const job: Job = {
    path: /^lights\/.+$/,
    dueAt: ({ isOn }) => (isOn ? 0 : undefined),
    async run(path) {
      runs.push(path)
      // This write reaches the scheduler before its loop gets to the second record, which is
      // dropped from the due map and so skipped.
      server.records.set('lights/second', { isOn: false })
      server.records.set(path, { isOn: false })
      throw new Error('The bulb is broken.')
    },
  }
  server.records.set('lights/first', { isOn: true })
  server.records.set('lights/second', { isOn: true })
  server.records.set('lights/third', { isOn: true })
  const scheduler = new Scheduler(server, [job])
  const errorLog = vi.spyOn(console, 'error').mockReturnValue()
  await vi.waitFor(() => expect(runs).toContain('lights/third'))
  // Lets enough time pass for a retry. The failed job isn't retried, because it is no longer due.
  server.clock.advance(60_000)
  // Ticks come from a real 250 ms interval, so advancing the server's clock alone wouldn't start a
  // run.
  await new Promise((resolve) => setTimeout(resolve, 600))
  errorLog.mockRestore()
  await scheduler.stop()
  await server.stop()
  expect(runs).toEqual(['lights/first', 'lights/third'])
})
