import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, expect, test } from 'vitest'
import { startServices, type TestServer } from './testServer.ts'

const folder = mkdtempSync(join(tmpdir(), 'brindlemark-'))
let server: TestServer

afterEach(async () => {
  await server.stop()
  rmSync(folder, { recursive: true })
})

test('a secret outlives a restart, lies nowhere in the clear, and opens under its own name only', async () => {
  const [workspace, other] = ['workspaces/w1', 'workspaces/w2']
  server = await startServices({ dataFolder: folder })
  for (const path of [workspace, other]) server.records.set(path, {})
  server.records.commit([server.secrets.keep(workspace, 'stripe', 'rk_live_geheim')])
  await server.stop()
  expect(readFileSync(join(folder, 'documents.jsonl'), 'utf8')).not.toContain('geheim')

  server = await startServices({ dataFolder: folder })
  const { records, secrets } = server
  expect(secrets.read(workspace, 'stripe')).toBe('rk_live_geheim')
  records.set(`${other}/localSecrets/stripe`, records.get(`${workspace}/localSecrets/stripe`) ?? {})
  expect(secrets.read(other, 'stripe')).toBeUndefined()
  records.commit([secrets.forget(workspace, 'stripe')])
  expect(secrets.read(workspace, 'stripe')).toBeUndefined()
})
