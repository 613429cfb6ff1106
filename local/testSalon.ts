import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, afterEach, beforeAll, beforeEach } from 'vitest'
import type { Platform } from '../shared/channels/channelSpecs.ts'
import type { WorkspaceRole } from '../shared/workspaces/roles.ts'
import type { LocalOptions } from './server.ts'
import { addPerson, addWorkspace, type Person } from './testPeople.ts'
import { startServices, type TestServer } from './testServer.ts'

interface ServerOptions {
  /** With `file`, all tests of a file share one server. */
  scope?: 'test' | 'file'
  now?: number
  publishStepMs?: LocalOptions['publishStepMs']
  /** Stores the data in a folder, for a test that restarts the server. */
  keepsData?: boolean
}

interface SalonOptions extends ServerOptions {
  wsId?: string
  data?: Record<string, unknown>
  /** The platform of each channel, by the channel's id. */
  channels?: Record<string, Platform>
}

interface OpenServer extends TestServer {
  /** Empty unless `keepsData` is set. */
  dataFolder: string
  start(options?: LocalOptions): Promise<void>
}

/** Call this at the top of a test file, not inside a test. Hooks start and stop the server. */
export function openServer({
  scope = 'test',
  now,
  keepsData,
  publishStepMs = 5,
}: ServerOptions = {}): OpenServer {
  const server = {} as OpenServer
  const [before, after] = scope === 'file' ? [beforeAll, afterAll] : [beforeEach, afterEach]
  before(async () => {
    const dataFolder = keepsData ? mkdtempSync(join(tmpdir(), 'brindlemark-')) : ''
    const start = async (options?: LocalOptions) =>
      void Object.assign(server, await startServices({ dataFolder, publishStepMs, ...options }))
    Object.assign(server, { dataFolder, start })
    await start()
    if (now) server.clock.advance(now - server.clock.now())
  })
  after(async () => {
    await server.stop()
    if (keepsData) rmSync(server.dataFolder, { recursive: true })
  })
  return server
}

/**
 * A salon on a test server, with a member for each role that is given a name: `const { server, saga, ove } =
 * openSalon({ owner: 'saga', viewer: 'ove' })`. Call this at the top of a test file, not inside a test. Hooks start and
 * stop the server.
 */
export function openSalon<Name extends string>(
  members: Partial<Record<WorkspaceRole, Name>>,
  { wsId = 'w1', data, channels = {}, ...options }: SalonOptions = {},
): { server: OpenServer } & Record<Name, Person> {
  const server = openServer(options)
  const roles = Object.entries(members) as [WorkspaceRole, Name][]
  const people = Object.fromEntries(roles.map(([, name]) => [name, {}])) as Record<Name, Person>
  const before = options.scope === 'file' ? beforeAll : beforeEach
  before(() => {
    const byRole = roles.map(([role, name]) => [
      role,
      Object.assign(people[name], addPerson(server, `${name}@salong.se`)),
    ])
    addWorkspace(server, wsId, Object.fromEntries(byRole), data)
    for (const [id, platform] of Object.entries(channels)) {
      server.records.set(`workspaces/${wsId}/channels/${id}`, { platform, name: 'Saga', status: 'active' })
    }
  })
  return { server, ...people }
}
