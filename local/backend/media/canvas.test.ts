/*
 * Exercises renderCanvas from the call down to the stored pixels. Solid-colour pictures go into
 * the server's files and records, a design is drawn by the real task worker, and the resulting
 * media are decoded again so that single pixels can be compared with expected colours. The refusal
 * tests check both the sentence the user gets and that no media record is left behind. For
 * failures that are hard to provoke, the last test replaces single runs of the worker. The tests
 * share one server, so records made by one test are still there in the next.
 */
import sharp from 'sharp'
import { beforeAll, expect, test, vi } from 'vitest'
import { newCanvasPage } from '../../../shared/media/canvas/document.ts'
import { logoLayer, photoLayer, rectLayer, textLayer } from '../../../shared/media/canvas/layers.ts'
import { PHOTO_FILTERS } from '../../../shared/media/canvas/photoAdjust.ts'
import type { Media } from '../../../shared/media/media.ts'
import { addWorkspace } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'
import { TaskError } from '../../workers/taskError.ts'

/** Starting the drawing process is slow on a busy machine. */
vi.setConfig({ testTimeout: 30_000 })

/**
 * The Swedish locale decides which sentences and default names come back, which is why the
 * expectations below are in Swedish.
 */
const { server, saga } = openSalon({ editor: 'saga' }, { data: { locale: 'sv' }, scope: 'file' })

beforeAll(() => {
  addWorkspace(server, 'w2', {})
})

/**
 * The record is stored as ready straight away, so renderCanvas can use the picture without it
 * having been processed first.
 */
async function addPicture(wsId: string, id: string, background: string, size = { width: 300, height: 200 }) {
  const storagePath = `workspaces/${wsId}/media/${id}/original.png`
  const bytes = await sharp({ create: { ...size, channels: 3, background } })
    .png()
    .toBuffer()
  server.files.write(storagePath, bytes, 'image/png')
  server.records.set(`workspaces/${wsId}/media/${id}`, { kind: 'image', storagePath, status: 'ready' })
}

/**
 * Properties in `more` replace the defaults, so a test can name a logo or another workspace.
 */
const render = (doc: object, more: object = {}) =>
  server.call('renderCanvas', { wsId: 'w1', doc, name: '', logoMediaId: null, ...more }, saga)

const listIds = (answer: unknown) => (answer as { result: { mediaIds: string[] } }).result.mediaIds

async function loadPictures(answer: unknown) {
  const pictures = listIds(answer).map(async (id) => {
    const media = server.records.get<Media>(`workspaces/w1/media/${id}`) as Media
    const { data, info } = await sharp(server.files.read(media.storagePath as string))
      .removeAlpha()
      .raw()
      .toBuffer({ resolveWithObject: true })
    // Without alpha each pixel takes three bytes, row by row, so pixel (x, y) starts at (y * width
    // + x) * 3. In a picture 1080 wide, (20, 1) starts at byte 3300.
    const colorAt = (x: number, y: number) => [...data.subarray((y * info.width + x) * 3).subarray(0, 3)]
    return { media, colorAt }
  })
  return Promise.all(pictures)
}

test('each page becomes a picture of the library, in order, with its photo, shapes and logo', async () => {
  await addPicture('w1', 'photo', '#c08040')
  await addPicture('w1', 'logo', '#00ff00', { width: 100, height: 50 })
  const photo = photoLayer('photo', { darken: 0.5, adjust: PHOTO_FILTERS.noir })
  // Half of this square lies outside the page, so only the corner from (0, 0) to (50, 50) turns
  // red. That is why (20, 20) is expected to be red and (60, 60) to have the background's blue.
  const corner = rectLayer({ x: -50, y: -50, w: 100, h: 100, fill: '#ff0000', opacity: 1 })
  // Earlier pictures may already have counted towards the storage, so the test compares the
  // increase and not the total.
  const before = server.records.get('workspaces/w1')?.storageBytes ?? 0
  const commits: string[][] = []
  const stopWatching = server.documents.onCommit(({ changes }) => {
    // What follows `localFiles/` is cut off, so the comparison doesn't depend on how files are
    // keyed. Sorting makes the order of the writes irrelevant.
    commits.push(changes.map(({ path }) => path.replace(/(?<=localFiles\/).*/, '')).sort())
  })
  const answer = await render(
    {
      size: '4x5',
      pages: [
        newCanvasPage('#0000ff', [photo, corner, logoLayer({ x: 1000, y: 600, w: 200, h: 200 })]),
        newCanvasPage('#0000ff', [
          corner,
          textLayer({ text: 'Öppet\nhus', size: 90 }),
          textLayer({ size: 20 }),
        ]),
      ],
    },
    { logoMediaId: 'logo' },
  )
  stopWatching()
  // Files and records are stored in one commit, so that a crash in between can't leave orphaned files.
  const media = listIds(answer).map((id) => `workspaces/w1/media/${id}`)
  // One single commit has to hold exactly these four paths, two files and two media records. Had
  // they been spread over several commits, no entry would match.
  expect(commits).toContainEqual(['localFiles/', 'localFiles/', ...media.sort()])
  const [first, second] = await loadPictures(answer)
  const size = { status: 'ready', width: 1080, height: 1350, urls: { full: expect.any(String) } }
  // The page with a photo becomes a JPEG, and having no text it gets the default name. The other
  // becomes a PNG named after its largest text, with the line break turned into a space.
  expect(first?.media).toMatchObject({ ...size, contentType: 'image/jpeg', name: 'Bild' })
  expect(second?.media).toMatchObject({ ...size, contentType: 'image/png', name: 'Öppet hus' })
  const bytes = (first?.media.bytes ?? 0) + (second?.media.bytes ?? 0)
  expect(server.records.get('workspaces/w1')?.storageBytes).toBe(Number(before) + bytes)

  // The grey that the photo's filters produce from #c08040. `darken` then halves it.
  const grey = (0.2126 * 192 + 0.7152 * 128 + 0.0722 * 64) * 0.92 * 1.3 - 127.5 * 0.3
  // The weighted sum is 136.99, the filters bring it to 125.58, and halved it is 62.8. Each
  // channel may differ by less than 4, since JPEG doesn't keep colours exactly.
  for (const channel of first?.colorAt(540, 400) ?? []) expect(Math.abs(channel - grey / 2)).toBeLessThan(4)
  expect(second?.colorAt(20, 20)).toEqual([255, 0, 0])
  expect(second?.colorAt(60, 60)).toEqual([0, 0, 255])
  // The logo keeps its aspect ratio, is centred in its box, and may extend past the page's edge.
  const [red = 0, green = 0] = first?.colorAt(1050, 700) ?? []
  // The logo of 100 × 50 is scaled to 200 × 100 in its box of 200 × 200, so it covers y from 650
  // to 750. The point at y 700 is therefore green.
  expect([red < 20, green > 235]).toEqual([true, true])
  // At y 640 the point is inside the box but above the logo, so the photo must show through
  // unchanged.
  expect(first?.colorAt(1050, 640)).toEqual(first?.colorAt(540, 400))
})

test('a design with a deleted photo or font is refused, and no picture is created', async () => {
  await addPicture('w2', 'foreign', '#ff0000')
  await addPicture('w1', 'broken', '#ff0000')
  server.records.merge('workspaces/w1/media/broken', { status: 'failed' })
  // Counted after the test's own pictures were added, so any difference at the end comes from the
  // calls to renderCanvas.
  const count = server.records.list('workspaces/w1/media').length
  // The faulty layers are put on the second page, which proves that the sentence counts pages from
  // 1 and names the right one.
  const design = (...layers: Parameters<typeof newCanvasPage>[1] & object) => ({
    size: '1x1',
    pages: [newCanvasPage(), newCanvasPage('#ffffff', layers)],
  })
  const answers = [
    [design(photoLayer('foreign')), /Fotot på sida 2/],
    [design(photoLayer('broken')), /Fotot på sida 2/],
    [design(textLayer({ text: 'Pris', font: 'f1' })), /Typsnittet i ”Pris”/],
    [design(textLayer({ text: 'x'.repeat(3001) })), /Dela upp/],
    [{ pages: [] }, /Dela upp/],
  ] as const
  for (const [doc, sentence] of answers) {
    expect(await render(doc)).toEqual(refusal('FAILED_PRECONDITION', sentence))
  }
  expect(server.records.list('workspaces/w1/media')).toHaveLength(count)
})

test('a failed drawing is explained', async () => {
  const doc = { size: '1x1', pages: [newCanvasPage('#ffffff', [photoLayer('damaged')])] }
  // The record looks usable, so the lookup before drawing accepts it. The bytes fail only inside
  // the worker, which leads to the other sentence, about a page that can't be read.
  server.records.set('workspaces/w1/media/damaged', {
    kind: 'image',
    storagePath: 'workspaces/w1/media/damaged/original.png',
    status: 'ready',
  })
  server.files.write('workspaces/w1/media/damaged/original.png', Buffer.from('no picture'), 'image/png')
  expect(await render(doc)).toEqual(refusal('FAILED_PRECONDITION', /sida 1 går inte att läsa/))

  // The spy alone still runs the real worker. Each `Once` below replaces one run.
  const drawing = vi.spyOn(server.taskWorker, 'run')
  drawing.mockRejectedValueOnce(new TaskError('tooMuch', 'It took too long.'))
  expect(await render(doc)).toEqual(refusal('FAILED_PRECONDITION', /Dela upp/))

  const log = vi.spyOn(console, 'error').mockReturnValue()
  // An error that isn't a TaskError must not be shown as a problem with the design. It is answered
  // as INTERNAL and logged once.
  drawing.mockRejectedValueOnce(new Error('A mistake of ours.'))
  expect(await render(doc)).toEqual(refusal('INTERNAL', /Something went wrong/))
  expect(log).toHaveBeenCalledOnce()
  log.mockRestore()

  addWorkspace(server, 'w3', { editor: saga })
  // The workspace disappears while the page is being drawn. The answer must then be about the
  // missing workspace, although the worker reported an unreadable file.
  drawing.mockImplementationOnce(async () => {
    server.records.removeTree('workspaces/w3')
    throw new TaskError('unreadable', 'Its file has gone.')
  })
  const blank = { size: '1x1', pages: [newCanvasPage()] }
  expect(await render(blank, { wsId: 'w3' })).toEqual(refusal('NOT_FOUND', /has been deleted/))
  drawing.mockRestore()
})
