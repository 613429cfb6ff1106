/*
 * Tests the file storage over HTTP against a running local server, partly through the Firebase
 * client library and partly with raw requests that the library wouldn't send. One setup creates a
 * workspace and a signed-in account for each role. The tests then cover who may write and read,
 * resumable uploads, downloads, and the separate origin that serves files. They share the server,
 * its records and its clock, so a test that changes a shared record or the time has to put it
 * back.
 */
import { readdirSync, rmSync } from 'node:fs'
import type { IncomingMessage } from 'node:http'
import { join } from 'node:path'
import { deleteApp, type FirebaseApp, initializeApp } from 'firebase/app'
import {
  connectStorageEmulator,
  deleteObject,
  type FirebaseStorage,
  getDownloadURL,
  getMetadata,
  getStorage,
  listAll,
  ref,
  updateMetadata,
  uploadBytes,
  uploadBytesResumable,
} from 'firebase/storage'
import { afterAll, beforeAll, describe, expect, test } from 'vitest'
import { DAY_MS, HOUR_MS } from '../../shared/durations.ts'
import { openServer } from '../testSalon.ts'
import { toFilesOrigin, withBucketCors } from './filesOrigin.ts'

const VIDEO = 'workspaces/w1/media/m1/original.mp4'
const IMPORT = 'workspaces/w1/imports/i1/contacts.csv'

/**
 * The tests on expiry and on missing files look into this server's data folder on the disk.
 */
const server = openServer({ scope: 'file', keepsData: true })
const apps: FirebaseApp[] = []
const storageOf: Record<string, FirebaseStorage> = {}
let editorToken: string

beforeAll(() => {
  server.records.set('workspaces/w1', {})
  server.records.set('workspaces/w1/media/m1', {})
  server.records.set('workspaces/w1/imports/i1', {
    source: 'csv',
    status: 'upload',
    startedAt: new Date(),
  })
  // The stranger has an account and a session but no member record, so a refusal there comes from
  // the missing membership and not from a missing sign-in. Each role gets an app with its own
  // name, which lets four sign-ins exist side by side.
  for (const role of ['owner', 'editor', 'viewer', 'stranger']) {
    const { uid } = server.accounts.add({ email: `${role}@a.se` })
    const { idToken } = server.accounts.openSession(uid)
    if (role === 'editor') editorToken = idToken
    if (role !== 'stranger') server.records.set(`workspaces/w1/members/${uid}`, { role })
    const app = initializeApp({ projectId: 'p', storageBucket: 'bucket' }, role)
    apps.push(app)
    storageOf[role] = getStorage(app)
    connectStorageEmulator(storageOf[role], '127.0.0.1', Number(new URL(server.origin).port), {
      mockUserToken: idToken,
    })
  }
})
afterAll(() => Promise.all(apps.map(deleteApp)))

const fileOf = (role: string, path: string) => ref(storageOf[role] as FirebaseStorage, path)

describe('the client library', () => {
  test('uploads in several parts, pauses and resumes', async () => {
    // Larger than the first chunk of 256 KiB that the library sends, so the upload takes several
    // requests and can be paused between them.
    const bytes = Buffer.alloc(1_000_000, 'a film of many pictures ')
    const task = uploadBytesResumable(fileOf('editor', VIDEO), bytes, { contentType: 'video/mp4' })
    const states: string[] = []
    // Pauses once, after the first bytes have arrived, and resumes as soon as the pause is
    // reported. Without the look into `states`, each later progress event would pause the upload
    // again.
    task.on('state_changed', ({ state, bytesTransferred }) => {
      states.push(state)
      if (state === 'paused') task.resume()
      else if (bytesTransferred > 0 && !states.includes('paused')) task.pause()
    })
    const { metadata } = await task
    expect(states).toContain('paused')
    expect(metadata).toMatchObject({ fullPath: VIDEO, size: bytes.length, contentType: 'video/mp4' })
    expect(server.files.read(VIDEO).equals(bytes)).toBe(true)
  })

  test('stores, describes, lists and deletes a small file with any name', async () => {
    // Letters outside ASCII, a space, `&`, dots and a percent sign each break if the path is
    // encoded or decoded once too often or too seldom.
    const folder = 'workspaces/w1/media/Blåbär & 写真 .. 100%'
    const path = `${folder}/original.jpg`
    // A media file is only accepted if a record exists for its folder.
    server.records.set(folder, {})
    const file = fileOf('editor', path)
    // A small upload travels in one multipart body with its metadata. This content has line breaks
    // and dashes like those around a boundary, so it would be cut if the parser split at anything
    // but the real one.
    const content = 'A\r\n--x\r\n\r\nB'
    await uploadBytes(file, Buffer.from(content), {
      contentType: 'image/jpeg',
      customMetadata: { from: 'phone', by: 'Åsa' },
    })
    await updateMetadata(file, { contentType: 'image/png', customMetadata: { from: 'desk' } })
    const viewerFile = fileOf('viewer', path)
    // The update named only `from`, so `by` must survive it. The upload counts as metageneration 1
    // and the update as 2.
    expect(await getMetadata(viewerFile)).toMatchObject({
      fullPath: path,
      contentType: 'image/png',
      customMetadata: { from: 'desk', by: 'Åsa' },
      metageneration: '2',
    })
    const { items } = await listAll(fileOf('viewer', folder))
    expect(items.map(({ fullPath }) => fullPath)).toEqual([path])
    // This request has no Authorization header: the token in the URL is enough.
    const opened = await fetch(await getDownloadURL(viewerFile))
    expect([opened.headers.get('Content-Type'), await opened.text()]).toEqual(['image/png', content])
    await deleteObject(file)
    await expect(getMetadata(viewerFile)).rejects.toMatchObject({ code: 'storage/object-not-found' })
  })

  // The rows vary the role, the membership, the workspace, the file name and the folder. Even an
  // owner can't write outside the known paths.
  test.each([
    ['viewer', VIDEO],
    ['viewer', IMPORT],
    ['stranger', VIDEO],
    ['editor', 'workspaces/w2/media/m1/original.jpg'],
    ['editor', 'workspaces/w1/media/../../w2/media/m1/original.jpg'],
    ['editor', 'workspaces/w1/media/m1/thumb.jpg'],
    ['owner', 'anywhere.txt'],
  ])('is refused when a %s writes %s', async (role, path) => {
    const refused = { code: 'storage/unauthorized' }
    await expect(uploadBytes(fileOf(role, path), Buffer.of(1))).rejects.toMatchObject(refused)
    // Several of these files were never stored. The code must still be `unauthorized` and not
    // `object-not-found`, so permission is checked before existence.
    await expect(updateMetadata(fileOf(role, path), {})).rejects.toMatchObject(refused)
    await expect(deleteObject(fileOf(role, path))).rejects.toMatchObject(refused)
  })

  test('cannot store a file that no record expects', async () => {
    // The first import is cancelled, the second has no record, and neither has the media item. The
    // owner's role is sufficient otherwise, so only the records can cause the refusal.
    server.records.set('workspaces/w1/imports/i2', { source: 'csv', status: 'cancelled' })
    for (const path of ['imports/i2/contacts.csv', 'imports/i3/contacts.csv', 'media/gone/original.jpg']) {
      const file = fileOf('owner', `workspaces/w1/${path}`)
      await expect(uploadBytes(file, Buffer.of(1))).rejects.toMatchObject({ code: 'storage/unauthorized' })
    }
  })

  test('cannot read a file uploaded for an import, nor files of another workspace', async () => {
    await uploadBytes(fileOf('owner', IMPORT), Buffer.from('email'))
    // The client library hides the download token, so the raw answer is checked.
    const described = await fetch(`${server.origin}/v0/b/bucket/o/${encodeURIComponent(IMPORT)}`, {
      method: 'PATCH',
      headers: { Authorization: `Firebase ${editorToken}` },
      body: '{"contentType":"text/html"}',
    })
    const answer = await described.json()
    expect(answer).toMatchObject({ contentType: 'text/html' })
    expect(answer).not.toHaveProperty('downloadTokens')
    // Written directly to the store, past the access rules, so that the stranger is refused a file
    // that does exist.
    server.files.write(VIDEO, Buffer.of(1), 'video/mp4')
    for (const file of [fileOf('owner', IMPORT), fileOf('stranger', VIDEO)]) {
      await expect(getDownloadURL(file)).rejects.toMatchObject({ code: 'storage/unauthorized' })
    }
    const folder = fileOf('owner', 'workspaces/w1/imports/i1')
    await expect(listAll(folder)).rejects.toMatchObject({ code: 'storage/unauthorized' })
  })
})

describe('an upload', () => {
  // Speaks the resumable protocol without the library, so that a test can repeat a part, leave a
  // gap or hold back bytes.
  const post = (address: string, headers: Record<string, string>, body: string) =>
    fetch(address, {
      method: 'POST',
      headers: { Authorization: `Firebase ${editorToken}`, ...headers },
      body,
    })

  // Returns the address that the server assigns to the upload. All later commands go there.
  async function start(): Promise<string> {
    const response = await post(
      `${server.origin}/v0/b/bucket/o?name=${encodeURIComponent(IMPORT)}`,
      { 'X-Goog-Upload-Protocol': 'resumable', 'X-Goog-Upload-Command': 'start' },
      '{"contentType":"text/csv"}',
    )
    return response.headers.get('X-Goog-Upload-URL') ?? ''
  }

  // Returns the status, the upload's state and the number of bytes received, as text. Tests of a
  // refusal look only at the first entry.
  async function send(address: string, command: string, offset = 0, body = ''): Promise<unknown[]> {
    const { status, headers } = await post(
      address,
      { 'X-Goog-Upload-Command': command, 'X-Goog-Upload-Offset': String(offset) },
      body,
    )
    return [status, headers.get('X-Goog-Upload-Status'), headers.get('X-Goog-Upload-Size-Received')]
  }

  // A client that lost an answer sends the same part again. "first " has 6 bytes, so the repeat at
  // offset 0 must leave the size at 6, and the repeated last part must leave it at 12.
  test('stores repeated parts only once after a lost answer', async () => {
    const address = await start()
    for (const _ of ['sent', 'sent again']) {
      expect(await send(address, 'upload', 0, 'first ')).toEqual([200, 'active', '6'])
    }
    expect(await send(address, 'query')).toEqual([200, 'active', '6'])
    // Only 6 bytes have arrived, so a part at offset 7 would leave a hole.
    expect((await send(address, 'upload', 7, 'a gap'))[0]).toBe(400)
    for (const _ of ['sent', 'sent again']) {
      expect(await send(address, 'upload, finalize', 6, 'second')).toEqual([200, 'final', '12'])
    }
    expect(await send(address, 'query')).toEqual([200, 'final', '12'])
    expect(server.files.read(IMPORT).toString()).toBe('first second')
  })

  test('leaves no file if its import is cancelled while the last part arrives', async () => {
    // Earlier tests stored a file under this path, which would otherwise be found at the end.
    server.files.remove(IMPORT)
    const address = await start()
    // A stream as the body lets the test decide when the bytes arrive. `fetch` demands `duplex:
    // 'half'` for it.
    const piece = new TransformStream<Uint8Array>()
    const writer = piece.writable.getWriter()
    const answer = fetch(address, {
      method: 'POST',
      headers: {
        Authorization: `Firebase ${editorToken}`,
        'X-Goog-Upload-Command': 'upload, finalize',
        'X-Goog-Upload-Offset': '0',
      },
      body: piece.readable,
      duplex: 'half',
    } as RequestInit)
    await writer.write(Buffer.from('anna@'))
    // Gives the request time to reach the server while the import still accepts files. If the
    // status changed earlier, a check at the start of the request would be enough to pass this
    // test.
    await new Promise((resolve) => setTimeout(resolve, 100))
    server.records.merge('workspaces/w1/imports/i1', { status: 'cancelled' })
    await writer.write(Buffer.from('mejl.se'))
    await writer.close()
    expect((await answer).status).toBe(403)
    expect(server.files.get(IMPORT)).toBeUndefined()
    // Later tests upload to the same import.
    server.records.merge('workspaces/w1/imports/i1', { status: 'upload' })
  })

  // Two hours outlast the sign-in, but the upload goes on. The right to write is taken from the
  // member record at each part: as a viewer the person gets 403, and as an editor may continue.
  // The refused part must not be kept, so the next one still starts at offset 6.
  test('continues after the sign-in that started it has expired, while the person may write', async () => {
    const address = await start()
    const { uid } = server.accounts.callerOfToken(editorToken) ?? {}
    const member = `workspaces/w1/members/${uid}`
    server.clock.advance(2 * HOUR_MS)
    try {
      expect(await send(address, 'upload', 0, 'first ')).toEqual([200, 'active', '6'])
      server.records.merge(member, { role: 'viewer' })
      expect((await send(address, 'upload', 6, 'foreign'))[0]).toBe(403)
      server.records.merge(member, { role: 'editor' })
      expect(await send(address, 'upload, finalize', 6, 'second')).toEqual([200, 'final', '12'])
      expect(server.files.read(IMPORT).toString()).toBe('first second')
    } finally {
      // Set back even after a failure, since later tests use the same token and clock.
      server.clock.advance(-2 * HOUR_MS)
    }
  })

  // The clock goes one millisecond past the day, and half an upload lies on the disk by then.
  test('expires after a day and leaves nothing behind', async () => {
    const address = await start()
    await send(address, 'upload', 0, 'half of')
    server.clock.advance(DAY_MS + 1)
    // Looking for any upload deletes those that have expired.
    server.files.findUpload('any')
    // Files of earlier tests are still in the folder, so the entries are compared with the number
    // of stored files and not with zero. An extra entry would be the remains of the upload.
    expect(readdirSync(join(server.dataFolder, 'files'))).toHaveLength(server.files.list('').length)
    // With the clock back, the upload would be valid again if it had only been hidden. The 404
    // shows that it was deleted.
    server.clock.advance(-DAY_MS - 1)
    expect((await send(address, 'query'))[0]).toBe(404)
  })
})

describe('a download', () => {
  const open = (token: string, range?: string) =>
    fetch(`${server.origin}/v0/b/bucket/o/${encodeURIComponent(VIDEO)}?alt=media&token=${token}`, {
      headers: range ? { Range: range } : {},
    })

  // The file has 12 bytes, at positions 0 to 11, and both ends of a range are included. `bytes=-3`
  // starts at 12 - 3 = 9, and `bytes=12-` starts behind the last byte, so it gets 416 and only the
  // size.
  test.each([
    ['bytes=6-', 206, 'bytes 6-11/12', 'second'],
    ['bytes=0-4', 206, 'bytes 0-4/12', 'first'],
    ['bytes=-3', 206, 'bytes 9-11/12', 'ond'],
    ['bytes=12-', 416, 'bytes */12', ''],
  ])('of %s answers %i', async (range, status, contentRange, text) => {
    const { downloadToken } = server.files.write(VIDEO, Buffer.from('first second'), 'video/mp4')
    const part = await open(downloadToken, range)
    expect([part.status, part.headers.get('Content-Range'), await part.text()]).toEqual([
      status,
      contentRange,
      text,
    ])
  })

  // A row without a third value opens in the browser. Parameters behind a semicolon are cut off,
  // but "image/png, text/html" has none, so it is judged as a whole and doesn't match. Neither
  // does the plus sign in `image/x+xml`. An SVG keeps its type but is still sent as an attachment.
  test.each<[string, string, string?]>([
    ['image/png', 'image/png'],
    ['video/webm; codecs=vp9', 'video/webm'],
    ['font/woff2', 'font/woff2'],
    ['application/pdf', 'application/pdf'],
    ['image/svg+xml', 'image/svg+xml', 'attachment'],
    ['text/html; charset=utf-8', 'application/octet-stream', 'attachment'],
    ['image/png, text/html', 'application/octet-stream', 'attachment'],
    ['image/x+xml', 'application/octet-stream', 'attachment'],
  ])('of type %s is sent as %s', async (contentType, type, disposition) => {
    const { downloadToken } = server.files.write(VIDEO, Buffer.from('<script>'), contentType)
    const { headers } = await open(downloadToken)
    expect(headers.get('Content-Type')).toBe(type)
    expect(headers.get('X-Content-Type-Options')).toBe('nosniff')
    expect(headers.get('Content-Disposition') ?? undefined).toBe(disposition)
    // The sandbox policy must come with each attachment and with nothing else.
    expect(/; sandbox$/.test(headers.get('Content-Security-Policy') ?? '')).toBe(disposition !== undefined)
  })

  test('needs the right token', async () => {
    expect((await open('guessed')).status).toBe(403)
    expect((await open('')).status).toBe(403)
  })

  test('of a file that is missing on the disk fails without affecting others', async () => {
    const { downloadToken } = server.files.write(VIDEO, Buffer.from('gone'), 'video/mp4')
    // Deletes the bytes of all files but not the store's knowledge of them, so the token is still
    // accepted and the failure comes from reading. Later tests have to write the files they need.
    for (const entry of readdirSync(join(server.dataFolder, 'files'), { withFileTypes: true })) {
      if (entry.isFile()) rmSync(join(server.dataFolder, 'files', entry.name))
    }
    // The error may come from `fetch` itself or while the body is read, and the chain catches
    // both.
    await expect(open(downloadToken).then((response) => response.text())).rejects.toThrow()
    // Any answer shows that the server survived the failed read.
    expect((await open('guessed')).status).toBe(403)
  })
})

describe('files have another origin than the client', () => {
  // Written with a capital so that the shorthand below gives the header its name.
  const Origin = 'https://app.example'
  // Doesn't follow redirects, so that a test can see the status and the `Location`.
  const fetchFromApp = (address: string, request: RequestInit = {}) =>
    fetch(address, { ...request, headers: { Origin, ...request.headers }, redirect: 'manual' })

  test('a stored URL redirects there, and scripts may read what `cors.json` allows', async () => {
    const { downloadToken } = server.files.write(VIDEO, Buffer.from('a film'), 'video/mp4')
    const path = `/v0/b/bucket/o/${encodeURIComponent(VIDEO)}?alt=media&token=${downloadToken}`
    const address = toFilesOrigin(server.origin) + path
    const redirect = await fetchFromApp(server.origin + path)
    expect([redirect.status, redirect.headers.get('Location')]).toEqual([307, address])
    expect((await fetchFromApp(address)).headers.get('Access-Control-Allow-Origin')).toBe('*')
    // Without an `Origin` header the request isn't from a script on another site, and the answer
    // carries no CORS header.
    expect((await fetch(address)).headers.get('Access-Control-Allow-Origin')).toBeNull()
  })

  // The first value is the expected header, where undefined means none. A rule for PUT doesn't
  // allow a GET, not even with `*` as its origin, and from a list of origins only the caller's own
  // is returned.
  test.each<[string | undefined, Parameters<typeof withBucketCors>[1]]>([
    [undefined, []],
    [undefined, [{ origin: ['*'], method: ['PUT'] }]],
    [undefined, [{ origin: ['https://other.example'], method: ['GET'] }]],
    [Origin, [{ origin: ['https://other.example', Origin], method: ['GET'] }]],
  ])('%s is allowed to read with the rules %j', (allowed, rules) => {
    const headers = new Map<string, string>()
    const request = { method: 'GET', headers: { host: '127.0.0.1:5180', origin: Origin } }
    const response = { setHeader: (name: string, value: string) => headers.set(name, value) }
    const handler = withBucketCors(() => {}, rules)
    // The result isn't awaited, so the wrapper has to set the header before it first waits for
    // anything. The fake request and response have just the parts it uses.
    void handler(request as IncomingMessage, response as never, new URL('http://localhost:5180/?alt=media'))
    expect(headers.get('Access-Control-Allow-Origin')).toBe(allowed)
  })

  // The browser asks in advance before it sends a DELETE or an Authorization header, and the names
  // it asks for must come back in the answer.
  test('scripts may always call the storage, and read its errors', async () => {
    const address = `${toFilesOrigin(server.origin)}/v0/b/bucket/o?name=${encodeURIComponent(VIDEO)}`
    const names = 'authorization,x-goog-upload-command'
    const preflight = await fetchFromApp(address, {
      method: 'OPTIONS',
      headers: { 'Access-Control-Request-Headers': names },
    })
    expect(preflight.status).toBe(204)
    expect(preflight.headers.get('Access-Control-Allow-Methods')).toContain('DELETE')
    expect(preflight.headers.get('Access-Control-Allow-Headers')).toBe(names)
    // Has no sign-in, so it is refused. The refusal still needs the CORS header, or the script
    // would see a network error in place of the 403.
    const refused = await fetchFromApp(address, { method: 'POST' })
    expect([refused.status, refused.headers.get('Access-Control-Allow-Origin')]).toEqual([403, '*'])
    expect(refused.headers.get('Access-Control-Expose-Headers')).toContain('X-Goog-Upload-URL')
  })
})
