/*
 * Checks how pictures from the media library become copies that e-mails can show. The helpers put
 * a media record and its file on the test server, ask for the copy and download it from the
 * returned URL to measure it. All tests share one server, so the media ids differ, and the last
 * test may delete the workspace `w2` only because no test after it needs it.
 */
import sharp from 'sharp'
import { beforeAll, expect, test, vi } from 'vitest'
import { addWorkspace } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

/** The process that converts pictures starts slowly on a busy machine. */
vi.setConfig({ testTimeout: 30_000 })

const { server, saga, bo } = openSalon({ editor: 'saga', viewer: 'bo' }, { scope: 'file' })

beforeAll(() => {
  // Bo only views `w1` but owns `w2`, so one person serves for both the refused and the allowed
  // calls. The English locale shows that refusals follow the workspace's language.
  addWorkspace(server, 'w2', { owner: bo }, { locale: 'en' })
})

function addFile(wsId: string, id: string, bytes: Buffer, data: object = {}) {
  const storagePath = `workspaces/${wsId}/media/${id}/original.bin`
  server.records.set(`workspaces/${wsId}/media/${id}`, {
    kind: 'image',
    storagePath,
    status: 'ready',
    ...data,
  })
  // Every file gets this content type, even the JPEG photo, so the expected formats can't come
  // from it.
  server.files.write(storagePath, bytes, 'image/svg+xml')
}

const ensure = (mediaId: string, wsId = 'w1', person = saga) =>
  server.call('ensureMailImage', { wsId, mediaId }, person)

const getImageUrl = async (answer: Promise<unknown>) =>
  ((await answer) as { result: { src: string } }).result.src

async function fetchImage(src: string) {
  const response = await fetch(src)
  expect(response.status).toBe(200)
  const bytes = Buffer.from(await response.arrayBuffer())
  const { format, width, height, hasAlpha } = await sharp(bytes).metadata()
  // The declared type must match what the bytes really are.
  expect(response.headers.get('content-type')).toBe(`image/${format}`)
  return { bytes: bytes.length, format, width, height, hasAlpha }
}

/**
 * Noise compresses badly, so the size limit below is a real test. A plain colour would pass it at
 * almost any quality.
 */
const noise = { type: 'gaussian', mean: 128, sigma: 30 } as const

test('a photo is scaled down once for e-mails, and the copy outlives its original', async () => {
  const coarse = await sharp({
    create: { width: 500, height: 1000, channels: 3, background: '#000', noise },
  })
    .png()
    .toBuffer()
  // The EXIF orientation says that this photo is rotated: it is shown as 4000 × 2000.
  const photo = sharp(coarse).resize(2000, 4000).withMetadata({ orientation: 6 }).jpeg()
  addFile('w1', 'photo', await photo.toBuffer())
  const work = vi.spyOn(server.taskWorker, 'run')
  // Two calls at once and a third one later must share a single conversion and the same URL.
  const [src, again] = await Promise.all([getImageUrl(ensure('photo')), getImageUrl(ensure('photo'))])
  expect(again).toBe(src)
  expect(await getImageUrl(ensure('photo'))).toBe(src)
  expect(work).toHaveBeenCalledTimes(1)
  work.mockRestore()
  expect(src.startsWith(`${server.origin}/`)).toBe(true)

  await server.call('deleteMedia', { wsId: 'w1', mediaId: 'photo' }, saga)
  // The original is gone by now, but mails already sent still need the picture. The turned photo
  // of 4000 × 2000 is scaled by 0.3 to 1200 × 600.
  const { bytes, ...shown } = await fetchImage(src)
  expect(shown).toEqual({ format: 'jpeg', width: 1200, height: 600, hasAlpha: false })
  expect(bytes).toBeLessThan(200_000)
  expect(await ensure('photo')).toEqual(refusal('FAILED_PRECONDITION', /inte längre i biblioteket/))
})

test('a small SVG becomes a sharp, transparent PNG without its scripts', async () => {
  // A drawing of 20 × 10 comes out 60 times as large. It stays sharp because it is drawn at that
  // size, not enlarged from pixels.
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="20" height="10" onload="alert(1)">
    <script>alert(1)</script><circle cx="5" cy="5" r="4" fill="red"/></svg>`
  addFile('w1', 'logo', Buffer.from(drawing))
  expect(await fetchImage(await getImageUrl(ensure('logo')))).toMatchObject({
    format: 'png',
    width: 1200,
    height: 600,
    hasAlpha: true,
  })
})

test('files that an e-mail cannot show are refused with a hint', async () => {
  const text = Buffer.from('no picture')
  addFile('w1', 'clip', text, { kind: 'video' })
  server.records.set('workspaces/w1/media/coming', { kind: 'image', status: 'uploading' })
  addFile('w1', 'failed', text, { status: 'failed' })
  addFile('w1', 'odd', text)
  // This file exists only in `w2`, so for `w1` it must look the same as a deleted one.
  addFile('w2', 'foreign', text)
  for (const [id, sentence] of [
    ['clip', /Välj en bild i stället/],
    ['coming', /laddas fortfarande upp/],
    ['failed', /går inte att läsa/],
    ['odd', /går inte att läsa/],
    ['foreign', /inte längre i biblioteket/],
  ] as const) {
    expect(await ensure(id)).toEqual(refusal('FAILED_PRECONDITION', sentence))
  }
  expect(await ensure('clip', 'w2', bo)).toEqual(refusal('FAILED_PRECONDITION', /Choose another one/))
  expect(await ensure('clip', 'w1', bo)).toEqual(refusal('PERMISSION_DENIED', /role/))
})

test('a member who is removed meanwhile gets no picture, and the copies are deleted with their workspace', async () => {
  const picture = await sharp({ create: { width: 9, height: 9, channels: 3, background: '#fff' } })
    .png()
    .toBuffer()
  addFile('w2', 'first', picture)
  addFile('w2', 'second', picture)
  const src = await getImageUrl(ensure('first', 'w2', bo))
  // Replaces the conversion with one that deletes the workspace while it runs. Bo was a member
  // when he asked but no longer is when the picture is ready, so a check at the start alone would
  // not refuse him.
  const work = vi.spyOn(server.taskWorker, 'run').mockImplementation(async () => {
    await server.call('deleteWorkspace', { wsId: 'w2', confirmName: 'Salong Saga' }, bo)
    return { bytes: picture, contentType: 'image/png' } as never
  })
  expect(await ensure('second', 'w2', bo)).toEqual(refusal('PERMISSION_DENIED', /not a member/))
  work.mockRestore()
  expect((await fetch(src)).ok).toBe(false)
  // The files may go only after the call has answered. Nothing may remain, including a copy from
  // the conversion that finished too late.
  await vi.waitFor(() => expect(server.files.list('workspaces/w2/')).toEqual([]))
})
