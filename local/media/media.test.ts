/*
 * Tests the way of an uploaded file on a running test server: a record and its bytes are stored,
 * the server prepares the file, and the record ends as ready or failed. Along the way, the tests
 * compare the workspace's `storageBytes`, which must count each original once and give it back on
 * deletion. They share one server and run in order, since later ones use the picture `i1` from the
 * first.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import sharp from 'sharp'
import { expect, test, vi } from 'vitest'
import type { Media } from '../../shared/media/media.ts'
import { openSalon } from '../testSalon.ts'
import { prepareMedia } from './prepareMedia.ts'

/** Pictures are processed in a worker process, which starts slowly on a busy machine. */
vi.setConfig({ testTimeout: 30_000 })

const { server, saga } = openSalon({ editor: 'saga' }, { scope: 'file' })

const mediaOf = (id: string) => server.records.get<Media>(`workspaces/w1/media/${id}`)
const storageBytes = () => server.records.get<{ storageBytes?: number }>('workspaces/w1')?.storageBytes

/**
 * The record must exist before the bytes arrive, because the preparation reads it and gives up
 * without it. The path must lie in the record's own folder, or the file is ignored. Nothing here
 * calls the preparation: the server starts it by itself, so the function waits until the status
 * changes.
 */
async function upload(id: string, kind: Media['kind'], bytes: Buffer, contentType: string) {
  const storagePath = `workspaces/w1/media/${id}/original.bin`
  server.records.set(`workspaces/w1/media/${id}`, { kind, contentType, storagePath, status: 'uploading' })
  server.files.write(storagePath, bytes, contentType)
  await vi.waitFor(() => expect(mediaOf(id)?.status).not.toBe('uploading'), 20_000)
}

const createPicture = (alpha: number) =>
  sharp({ create: { width: 1200, height: 600, channels: 4, background: { r: 31, g: 111, b: 139, alpha } } })

test('a picture is rotated and gets every size, and a transparent one has a transparent thumbnail', async () => {
  // Orientation 6 means that the picture must be turned by 90 degrees.
  await upload(
    'i1',
    'image',
    await createPicture(1).withMetadata({ orientation: 6 }).jpeg().toBuffer(),
    'image/jpeg',
  )
  // The picture was created as 1200x600, so width and height have changed places.
  expect(mediaOf('i1')).toMatchObject({ status: 'ready', width: 600, height: 1200, hasAlpha: false })
  const sizes: Record<string, string> = {}
  for (const [name, url] of Object.entries(mediaOf('i1')?.urls ?? {})) {
    const response = await fetch(server.origin + url)
    const { width, height } = await sharp(await response.arrayBuffer()).metadata()
    sizes[name] = `${width}x${height}`
  }
  // The cropped sizes keep the full width of 600, and the height follows from the ratio: 600 × 5 /
  // 4 = 750, 600 × 16 / 9 ≈ 1067 and 600 × 9 / 16 ≈ 338. The thumbnail has the whole picture at
  // 0.4 of its size.
  expect(sizes).toEqual({
    thumb: '240x480',
    full: '600x1200',
    '4x5': '600x750',
    '9x16': '600x1067',
    '16x9': '600x338',
  })

  await upload('i2', 'image', await createPicture(0.5).png().toBuffer(), 'image/png')
  // JPEG has no transparency, so this thumbnail has to be a PNG.
  expect(mediaOf('i2')).toMatchObject({
    hasAlpha: true,
    variants: { thumb: expect.stringMatching(/thumb\.png$/) },
  })
})

test('a video gets its duration and size, and unreadable files get an error', async () => {
  const clip = readFileSync(join(import.meta.dirname, '../../tests/files/clip.mp4'))
  await upload('v1', 'video', clip, 'video/mp4')
  expect(mediaOf('v1')).toMatchObject({ status: 'ready', durationSec: 4, width: 180, height: 320 })
  const response = await fetch(server.origin + mediaOf('v1')?.urls?.full)
  expect(response.headers.get('content-type')).toBe('video/mp4')
  await upload('v2', 'video', Buffer.from('no video at all, really'), 'video/mp4')
  // The status alone would not tell a bad file from an internal error. The Swedish text for
  // unreadable videos does.
  expect(mediaOf('v2')).toMatchObject({ status: 'failed', error: expect.stringMatching(/Videon går inte/) })
  await upload('i3', 'image', Buffer.from('nothing'), 'image/png')
  expect(mediaOf('i3')).toMatchObject({ status: 'failed', error: expect.stringMatching(/går inte att läsa/) })
})

test('an interrupted upload fails after a while, but can still be completed', async () => {
  const path = 'workspaces/w1/media/late'
  const storagePath = `${path}/original.png`
  const createdAt = new Date(server.clock.now())
  server.records.set(path, { kind: 'image', storagePath, status: 'uploading', createdAt })
  const sent = server.files.startUpload(storagePath, 'image/png')
  server.clock.advance(600_000)
  server.files.append(sent, 0, Buffer.from('Some of it'))
  server.clock.advance(600_000)
  // This is when the part arrived. After 20 minutes in all, the upload still counts as running,
  // because only 10 have passed since that part.
  const lastPartAt = new Date(server.clock.now() - 600_000)
  await vi.waitFor(() =>
    expect(mediaOf('late')).toMatchObject({ status: 'uploading', updatedAt: lastPartAt }),
  )
  // Now 15 minutes have passed since the last part, and the upload is given up.
  server.clock.advance(300_000)
  await vi.waitFor(() => expect(mediaOf('late')?.error).toMatch(/ladda upp filen igen/), 5000)
  const before = storageBytes() ?? 0
  const bytes = await createPicture(1).png().toBuffer()
  const { downloadToken } = server.files.write(storagePath, bytes, 'image/png')
  await vi.waitFor(() => expect(mediaOf('late')).toMatchObject({ status: 'ready', error: null }), 20_000)
  // A failed record is normally not counted again when its file is prepared. This one has to be,
  // since no file had arrived and nothing was counted before.
  expect(storageBytes()).toBe(before + bytes.length)
  // A client that missed the answer uploads the file again. The file's download URL must stay the same.
  expect(server.files.write(storagePath, bytes, 'image/png').downloadToken).toBe(downloadToken)
})

test('deleting a medium frees its storage, and posts keep their reference to it', async () => {
  const before = storageBytes() ?? 0
  await upload('i4', 'image', await createPicture(1).jpeg().toBuffer(), 'image/jpeg')
  expect(storageBytes()).toBeGreaterThan(before)
  const post = { mediaIds: ['i1', 'i4'], targets: { c1: { platform: 'x', mediaIds: ['i4'] } } }
  server.records.set('workspaces/w1/posts/p1', post)
  const kit = { bg: '#ffffff', logoMediaId: 'i4', logoBg: '#000000' }
  server.records.set('workspaces/w1/brand/profile', { voice: 'Kind', kit })
  await server.call('deleteMedia', { wsId: 'w1', mediaId: 'i4' }, saga)
  expect(storageBytes()).toBe(before)
  expect(mediaOf('i4')).toBeUndefined()
  expect(server.files.list('workspaces/w1/media/i4/')).toEqual([])
  // The post keeps the id of the deleted picture in both lists, while the brand profile below
  // loses its logo together with the logo's background.
  expect(server.records.get('workspaces/w1/posts/p1')).toEqual(post)
  expect(server.records.get('workspaces/w1/brand/profile')).toEqual({
    voice: 'Kind',
    kit: { bg: '#ffffff', logoMediaId: null, logoBg: null },
  })
})

test('an older picture without stored URLs gets them on request', async () => {
  // Makes `i1` look like an older record. Its status stays "ready", so preparing it again must not
  // add its size a second time.
  server.records.merge('workspaces/w1/media/i1', { urls: null, alphaChecked: null })
  const bytes = storageBytes()
  await server.call('ensureMediaUrls', { wsId: 'w1' }, saga)
  expect(mediaOf('i1')).toMatchObject({ urls: { thumb: expect.any(String) }, alphaChecked: true })
  expect(storageBytes()).toBe(bytes)
})

test('an internal error is logged and reported as such, and leaves usable pictures as they are', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue()
  // A plain `Error`, unlike a `TaskError`, says nothing about the file, so the user reads that the
  // fault is on our side.
  const work = vi.spyOn(server.taskWorker, 'run').mockRejectedValue(new Error('A mistake of ours.'))
  await upload('i5', 'image', await createPicture(1).jpeg().toBuffer(), 'image/jpeg')
  expect(mediaOf('i5')).toMatchObject({ status: 'failed', error: expect.stringMatching(/hos oss/) })
  // Called directly, so that the result is there once the promise resolves. `i1` was ready before,
  // so the failure changes neither its status nor its URLs.
  await prepareMedia(server, 'workspaces/w1/media/i1')
  expect(mediaOf('i1')).toMatchObject({ status: 'ready', urls: { thumb: expect.any(String) } })
  // One entry for each of the two failed preparations.
  expect(log).toHaveBeenCalledTimes(2)
  // The server is shared, so the next test needs the real worker back.
  work.mockRestore()
  log.mockRestore()
})

test('a record cannot use a file of another workspace', async () => {
  const foreign = 'workspaces/w2/media/v1/original.mp4'
  server.records.set('workspaces/w2', {})
  server.files.write(foreign, Buffer.alloc(5000), 'video/mp4')
  const bytes = storageBytes()
  const path = 'workspaces/w1/media/v3'
  server.records.set(path, { kind: 'video', storagePath: foreign, status: 'ready' })
  await prepareMedia(server, path)
  // The path doesn't begin with the record's own folder, so the file isn't found and no download
  // URL with its token gets into the record.
  expect(mediaOf('v3')?.urls).toBeUndefined()
  await server.call('deleteMedia', { wsId: 'w1', mediaId: 'v3' }, saga)
  // Deleting the record must not take the 5000 foreign bytes off this workspace's count.
  expect(storageBytes()).toBe(bytes)
})
