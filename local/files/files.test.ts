import { afterAll, beforeAll, describe, expect, test } from 'vitest'
import { startServices, type TestServer } from '../testServer.ts'

const PHOTO = 'workspaces/w1/media/m1/original.jpg'

let server: TestServer
const tokens: Record<string, string> = {}

beforeAll(async () => {
  server = await startServices()
  for (const role of ['editor', 'viewer', 'stranger']) {
    const { uid } = server.accounts.create({ email: `${role}@a.se` }, 'hemligt')
    tokens[role] = server.accounts.openSession(uid).idToken
    if (role !== 'stranger') server.records.set(`workspaces/w1/members/${uid}`, { role })
  }
})
afterAll(() => server.stop())

const addressOf = (path: string) => `${server.origin}/v0/b/bucket/o/${encodeURIComponent(path)}`
const as = (role: string, headers: Record<string, string> = {}) => ({
  headers: { Authorization: `Firebase ${tokens[role]}`, ...headers },
})

async function startUpload(role: string, path: string): Promise<Response> {
  return fetch(`${server.origin}/v0/b/bucket/o?name=${encodeURIComponent(path)}`, {
    method: 'POST',
    ...as(role, { 'X-Goog-Upload-Protocol': 'resumable', 'X-Goog-Upload-Command': 'start' }),
    body: JSON.stringify({ contentType: 'image/jpeg', metadata: { from: 'phone' } }),
  })
}

function send(address: string, command: string, offset = 0, body = ''): Promise<Response> {
  const headers = { 'X-Goog-Upload-Command': command, 'X-Goog-Upload-Offset': String(offset) }
  return fetch(address, { method: 'POST', ...as('editor', headers), body })
}

describe('an upload', () => {
  test('goes on where the connection was lost, and is then there to see', async () => {
    const started = await startUpload('editor', PHOTO)
    const address = started.headers.get('X-Goog-Upload-URL') ?? ''
    await send(address, 'upload', 0, 'first ')
    const state = await send(address, 'query')
    expect(state.headers.get('X-Goog-Upload-Status')).toBe('active')
    const received = Number(state.headers.get('X-Goog-Upload-Size-Received'))
    expect(received).toBe(6)
    expect((await send(address, 'upload', 3, 'again')).status).toBe(400)
    const done = await send(address, 'upload, finalize', received, 'second')
    const metadata = (await done.json()) as { downloadTokens: string }
    expect(metadata).toMatchObject({
      name: PHOTO,
      size: '12',
      contentType: 'image/jpeg',
      metadata: { from: 'phone' },
    })

    const open = `${addressOf(PHOTO)}?alt=media&token=${metadata.downloadTokens}`
    const part = await fetch(open, { headers: { Range: 'bytes=6-' } })
    expect([part.status, part.headers.get('Content-Range'), await part.text()]).toEqual([
      206,
      'bytes 6-11/12',
      'second',
    ])
    expect((await fetch(`${addressOf(PHOTO)}?alt=media&token=guessed`)).status).toBe(403)
  })

  test('that is small comes whole, whatever its name', async () => {
    const path = 'workspaces/w1/fonts/f1/Blåbär och ../grädde.ttf'.replace('/grädde', '-grädde')
    const body =
      '--x\r\nContent-Type: application/json\r\n\r\n{"contentType":"font/ttf"}\r\n--x\r\nContent-Type: font/ttf\r\n\r\nA\r\n--x\r\nB\r\n--x--'
    const headers = { 'X-Goog-Upload-Protocol': 'multipart', 'Content-Type': 'multipart/related; boundary=x' }
    const address = `${server.origin}/v0/b/bucket/o?name=${encodeURIComponent(path)}`
    expect((await fetch(address, { method: 'POST', ...as('editor', headers), body })).status).toBe(200)
    expect(server.files.read(path).toString()).toBe('A\r\n--x\r\nB')
    const metadata = await fetch(addressOf(path), as('viewer'))
    expect(await metadata.json()).toMatchObject({ name: path, contentType: 'font/ttf' })
    expect((await fetch(addressOf(path), { method: 'DELETE', ...as('editor') })).status).toBe(204)
    expect((await fetch(addressOf(path), as('viewer'))).status).toBe(404)
  })

  test.each([
    ['viewer', PHOTO],
    ['stranger', PHOTO],
    ['editor', 'workspaces/w2/media/m1/original.jpg'],
    ['editor', 'workspaces/w1/media/../../w2/media/m1/original.jpg'],
    ['editor', 'anywhere.txt'],
  ])('by a %s to %s is refused', async (role, path) => {
    expect((await startUpload(role, path)).status).toBe(403)
  })
})
