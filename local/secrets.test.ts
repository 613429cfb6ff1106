/*
 * Checks that secrets stay encrypted and readable across restarts, and what happens when the key
 * file is damaged. The server keeps its data folder between stops, so the tests can stop it,
 * inspect or alter the files, and start it again.
 */
import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { setRecord } from './documents/records.ts'
import { openServer } from './testSalon.ts'

const server = openServer({ keepsData: true })

test('a secret survives a restart, is never stored in plain text, and can only be read under its own name', async () => {
  const [workspace, other] = ['workspaces/w1', 'workspaces/w2']
  for (const path of [workspace, other]) server.records.set(path, {})
  server.records.commit([server.secrets.buildSecretWrite(workspace, 'stripe', 'rk_live_geheim')])
  await server.stop()
  // The server is stopped first, so that the file is complete when it is read.
  expect(readFileSync(join(server.dataFolder, 'documents.jsonl'), 'utf8')).not.toContain('geheim')

  await server.start()
  const { records, secrets } = server
  expect(secrets.read(workspace, 'stripe')).toBe('rk_live_geheim')
  // The sealed value is copied to another workspace. Its path was authenticated during encryption,
  // so decrypting it under the new path fails and gives undefined.
  records.set(`${other}/localSecrets/stripe`, records.get(`${workspace}/localSecrets/stripe`) ?? {})
  expect(secrets.read(other, 'stripe')).toBeUndefined()
  records.commit([secrets.buildSecretDeletion(workspace, 'stripe')])
  expect(secrets.read(workspace, 'stripe')).toBeUndefined()
})

test.each([
  ['empty', 0],
  ['cut', 20],
])(
  'with a key file that is %s the server starts, and integrations must be connected again',
  async (_, length) => {
    // The damaged key is reported on the console, which would clutter the test output.
    vi.spyOn(console, 'error').mockImplementation(() => {})
    const [workspace, file] = ['workspaces/w1', join(server.dataFolder, 'secrets.key')]
    server.records.commit([
      setRecord(workspace, { locale: 'en' }),
      server.secrets.buildSecretWrite(workspace, 'calendly', 'calendly-sample'),
      setRecord(`${workspace}/integrations/booking`, { calendly: { connected: true } }),
    ])
    await server.stop()
    // A whole key has 32 bytes, so both 0 and 20 are recognised as damaged by their length.
    writeFileSync(file, readFileSync(file).subarray(0, length))

    await server.start()
    expect(server.secrets.read(workspace, 'calendly')).toBeUndefined()
    expect(server.records.get(`${workspace}/integrations/booking`)).toEqual({
      calendly: { connected: false, lastError: expect.stringMatching(/Connect again/) },
    })
    expect(readdirSync(server.dataFolder)).toContainEqual(expect.stringMatching(/^secrets\.key\.damaged-/))
    // A further restart shows that the replacement key was saved, and not just held in memory.
    server.records.commit([server.secrets.buildSecretWrite(workspace, 'calendly', 'ny')])
    await server.stop()
    await server.start()
    expect(server.secrets.read(workspace, 'calendly')).toBe('ny')
    expect(statSync(file).mode & 0o777).toBe(0o600)
  },
)
