import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { type LocalServer, startLocal } from '../local/server.ts'
import { test } from './brindlemark.ts'

interface RestartableServer {
  first: LocalServer
  /** Stops the server, calls `meanwhile`, and starts it again at the same address with its stored data. */
  restart(meanwhile?: () => void): Promise<LocalServer>
  end(): Promise<void>
}

export async function startRestartableServer(builtClient: string): Promise<RestartableServer> {
  const dataFolder = mkdtempSync(join(tmpdir(), 'brindlemark-data-'))
  const start = (port = 0) => startLocal({ port, dataFolder, builtClient })
  const first = await start()
  const port = Number(new URL(first.origin).port)
  let running = first
  return {
    first,
    async restart(meanwhile = () => {}) {
      await running.stop()
      meanwhile()
      running = await start(port)
      return running
    },
    async end() {
      await running.stop()
      rmSync(dataFolder, { recursive: true })
    },
  }
}

export const testWithRestarts = test.extend<{ restartable: RestartableServer }>({
  // biome-ignore lint/correctness/noEmptyPattern: the test runner reads the names of the needed fixtures from this pattern.
  restartable: async ({}, use) => {
    const restartable = await startRestartableServer(join(import.meta.dirname, '../dist'))
    await use(restartable)
    await restartable.end()
  },
  server: async ({ restartable }, use) => use(restartable.first),
})
