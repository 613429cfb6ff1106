/*
 * Starts a real server with a small built client in a temporary folder, and checks its answers
 * over HTTP. The tests share that server, and cover odd paths, limits on the body, the `Host`
 * header, compression and caching. Most go through `get`, which can send paths and headers that
 * `fetch` would alter.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { type OutgoingHttpHeaders, request } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buffer } from 'node:stream/consumers'
import { brotliDecompressSync, gunzipSync } from 'node:zlib'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type LocalServer, startLocal } from './server.ts'

const PAGE = '<!doctype html><title>Brindlemark</title>'
const SCRIPT = 'console.log("Nya tider!")\n'.repeat(100)

const builtClient = mkdtempSync(join(tmpdir(), 'brindlemark-'))
let server: LocalServer

beforeAll(async () => {
  mkdirSync(join(builtClient, 'assets'))
  writeFileSync(join(builtClient, 'index.html'), PAGE)
  writeFileSync(join(builtClient, 'assets/index-a1.js'), SCRIPT)
  server = await startLocal({ builtClient })
})
afterAll(async () => {
  await server.stop()
  rmSync(builtClient, { recursive: true })
})

/** Sends the path unchanged, while `fetch` would normalise it. */
async function get(path: string, headers: OutgoingHttpHeaders = {}) {
  const { port } = new URL(server.origin)
  return new Promise<{ status?: number; headers: NodeJS.Dict<string | string[]>; body: Buffer }>(
    (resolve, reject) =>
      request({ host: '127.0.0.1', port, path, headers }, async (response) => {
        resolve({ status: response.statusCode, headers: response.headers, body: await buffer(response) })
      })
        .on('error', reject)
        .end(),
  )
}

test.each([
  ['//', 200],
  ['//elsewhere.com:99999', 404],
  ['/w/w1/calendar', 200],
  ['/w/%00', 200],
  ['/%', 200],
  ['/v0/b/bucket/o/%E0', 403],
  ['http://elsewhere.com/', 400],
  ['/..%2f..%2fpackage.json', 404],
  ['/assets/gone-b2.js', 404],
])('a request for %s is answered with %d', async (path, status) => {
  expect((await get(path)).status).toBe(status)
})

test('a body may be 10 MB for an operation, and 64 KB for a sign-in', async () => {
  const send = async (path: string, bytes: number) => {
    const body = JSON.stringify({ data: { text: 'a'.repeat(bytes) } })
    const response = await fetch(server.origin + path, { method: 'POST', body })
    return ((await response.json()) as { error?: { message: string } }).error?.message
  }
  const tooLarge = 'The request is too large.'
  // A request to sign in shows that the body was accepted, as the size is no longer the obstacle.
  expect(await send('/p/europe-west1/myReferral', 200_000)).toBe('Sign in first.')
  expect(await send('/p/europe-west1/myReferral', 11_000_000)).toBe(tooLarge)
  expect(await send('/identitytoolkit.googleapis.com/v1/accounts:signUp', 100_000)).toBe(tooLarge)
})

test('requests for another host are refused, which prevents DNS rebinding', async () => {
  for (const host of ['elsewhere.com', 'localhost.elsewhere.com:5180', '127.0.0.1.elsewhere.com']) {
    expect((await get('/', { host })).status).toBe(403)
  }
  for (const host of ['localhost:5180', '127.0.0.1:5180', '[::1]:5180']) {
    expect((await get('/', { host })).status).toBe(200)
  }
})

test('the built client is compressed as the browser accepts it, and sent only when it has changed', async () => {
  const path = '/assets/index-a1.js'
  // Brotli is preferred when it is accepted, but "q=0" rules it out and leaves gzip.
  const cases = [
    ['gzip, deflate, br, zstd', 'br', brotliDecompressSync],
    ['br;q=0, gzip;q=0.5', 'gzip', gunzipSync],
    ['identity', undefined, (bytes: Buffer) => bytes],
  ] as const
  for (const [accepted, encoding, decode] of cases) {
    const { headers, body } = await get(path, { 'accept-encoding': accepted })
    // The length is that of the compressed bytes, not of the original script.
    expect(headers).toMatchObject({ vary: 'Accept-Encoding', 'content-length': String(body.length) })
    expect(headers['content-encoding']).toBe(encoding)
    expect(headers['cache-control']).toContain('immutable')
    expect(decode(body).toString()).toBe(SCRIPT)
  }
  const page = await get('/login')
  // The page may be stored, but the browser has to ask each time whether it is still current.
  expect(page.headers['cache-control']).toBe('no-cache')
  expect(page.body.toString()).toBe(PAGE)
  const again = await get('/login', { 'if-none-match': String(page.headers.etag) })
  expect([again.status, again.body.length]).toEqual([304, 0])
  // New content gets another ETag, so the old one no longer matches and the page is sent in full.
  writeFileSync(join(builtClient, 'index.html'), `${PAGE}New`)
  expect((await get('/login', { 'if-none-match': String(page.headers.etag) })).status).toBe(200)
})
