/*
 * Uploads, describes, chooses and deletes media in the browser, and compares the page with the
 * records and files on the local server. Real files are sent where the upload itself matters,
 * while other tests seed finished records and start from there. Routes on the upload requests
 * hold, delay, refuse or count them, so that a test can act at a known moment of an upload.
 * Results are polled, because processing goes on after the page has handed a file over. The last
 * test replaces its server halfway and must read from the new one afterwards.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import sharp from 'sharp'
import type { Media } from '../shared/media/media.ts'
import { normalizePage } from '../shared/pages/document/normalizePage.ts'
import { CONNECTION_LOST, enterWorkspace, expect, press, test } from './brindlemark.ts'
import { openScreen } from './posting.ts'
import { testWithRestarts } from './restartableServer.ts'

test('files are uploaded, described and deleted', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.getByRole('complementary').getByRole('link', { name: 'Media' }).click()
  await expect(page.getByText('No media yet')).toBeVisible()

  const picture = sharp({ create: { width: 3000, height: 1500, channels: 3, background: '#1f6f8b' } })
  await page.locator('input[type=file]').setInputFiles([
    { name: 'lista.txt', mimeType: 'text/plain', buffer: Buffer.from('Ett, två') },
    // A portrait photo that is stored in landscape, with an EXIF orientation.
    {
      name: 'salong.jpg',
      mimeType: 'image/jpeg',
      buffer: await picture.withMetadata({ orientation: 6 }).jpeg().toBuffer(),
    },
    { name: 'trasig.heic', mimeType: 'image/heic', buffer: Buffer.from('nothing to see') },
  ])
  await expect(page.getByRole('alert')).toHaveText('lista.txt: Only images and videos are supported.')
  // Searches by originalName, since the picture is renamed further down and would no longer be
  // found by its name.
  const stored = (name: string) =>
    server.records.list<Media>('workspaces/w1/media').find(({ originalName }) => originalName === name)
  // Orientation 6 means a quarter turn, so 3000 × 1500 is seen as 1500 × 3000. The longer side is
  // brought down to 2048, and the other follows: 1500 × 2048 / 3000 = 1024.
  await expect.poll(() => stored('salong.jpg')).toMatchObject({ status: 'ready', width: 1024, height: 2048 })
  // The browser accepts this file by its type, but it holds no picture, so the failure appears
  // only once the server has tried to read it.
  await expect
    .poll(() => stored('trasig.heic'))
    .toMatchObject({ status: 'failed', contentType: 'image/heic' })

  await press(page, 'trasig.heic · Failed')
  // The expected words come from the record, which ties the page to the reason that was stored.
  await expect(page.getByText(stored('trasig.heic')?.error ?? '')).toBeVisible()
  const details = page.getByRole('complementary', { name: 'salong.jpg' })
  await press(page, 'salong.jpg')
  // Focus moves into the details when they open and back to the picture when they close, so
  // keyboard users keep their place.
  await expect(details).toBeFocused()
  await press(details, 'Close')
  await expect(page.getByRole('button', { name: 'salong.jpg' })).toBeFocused()
  await press(page, 'salong.jpg')
  await page.getByLabel('Name').fill('Salongen')
  // The name is saved with Enter and the alt text by leaving its field, so both ways of saving are
  // covered.
  await page.getByLabel('Name').press('Enter')
  await page.getByLabel('Alt text').fill('Salongen från gatan')
  await page.getByLabel('Alt text').blur()
  await expect
    .poll(() => stored('salong.jpg'))
    .toMatchObject({ name: 'Salongen', altText: 'Salongen från gatan' })

  // Taken before the deletion, because the record can't be looked up afterwards and the path of
  // its files contains the id.
  const id = stored('salong.jpg')?.id
  await page.getByRole('button', { name: 'Delete' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click()
  await expect(page.getByRole('button', { name: 'Salongen' })).toBeHidden()
  expect(server.files.list(`workspaces/w1/media/${id}`)).toEqual([])
})

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })

  test('the library keeps its place when a picture is closed or deleted', async ({ page, server }) => {
    const urls = { thumb: '/logo.svg', full: '/logo.svg' }
    for (let n = 10; n < 50; n++) {
      // A date of -n lies n milliseconds before 1970, so a higher number is an older picture. That
      // makes Bild 31 the direct neighbour of Bild 30 in an order by date.
      const picture = { kind: 'image', status: 'ready', name: `Bild ${n}`, urls, createdAt: new Date(-n) }
      server.records.set(`workspaces/w1/media/m${n}`, picture)
    }
    await enterWorkspace(page, server)
    await page.goto('/w/w1/media')
    const picture = page.getByRole('button', { name: 'Bild 30' })
    await picture.scrollIntoViewIfNeeded()
    // The box is measured from the edge of the viewport. The same box after closing therefore
    // means that the scroll position is the same too.
    const place = await picture.boundingBox()
    await picture.tap()
    await press(page.getByRole('complementary', { name: 'Bild 30' }), 'Close')
    expect(await picture.boundingBox()).toEqual(place)
    await picture.tap()
    await press(page, 'Delete')
    await press(page.getByRole('alertdialog'), 'Delete')
    await expect(picture).toBeHidden()
    // With forty pictures on a phone, the neighbour would be out of view if the list had jumped
    // back to its start.
    await expect(page.getByRole('button', { name: 'Bild 31' })).toBeInViewport()
  })
})

test('deselecting a picture removes it from a post, but not where a separate button does that', async ({
  page,
  server,
}) => {
  const { records } = server
  const [urls, updatedAt] = [{ thumb: '/logo.svg', full: '/logo.svg' }, new Date()]
  const picture = {
    kind: 'image',
    status: 'ready',
    name: 'Salongen',
    variants: urls,
    urls,
    alphaChecked: true,
  }
  records.set('workspaces/w1/media/m1', { ...picture, createdAt: updatedAt })
  records.set('workspaces/w1/posts/p1', { status: 'draft', baseText: 'Hej', mediaIds: ['m1'], updatedAt })
  const content = normalizePage({ blocks: [{ type: 'hero', heading: 'Hej', mediaId: 'm1' }] })
  const fields = { kind: 'landing', name: 'spring', slug: 'spring', status: 'draft', updatedAt }
  records.set('workspaces/w1/pages/spring', { ...fields, content })
  await enterWorkspace(page, server)
  const picker = page.getByRole('dialog', { name: 'Choose media' })
  // Expects an open picker in which the picture is the only selected one. Pressing it takes the
  // selection away, and the button then confirms a choice of none.
  const deselectPicture = async () => {
    await press(picker, 'Salongen')
    await press(picker, 'Use 0 selected')
    await expect(picker).toBeHidden()
  }

  await page.goto('/w/w1/compose/p1')
  await press(page, 'Choose media')
  await deselectPicture()
  await expect(page.getByText('No media attached.')).toBeVisible()
  await expect.poll(() => records.get('workspaces/w1/posts/p1')).toMatchObject({ mediaIds: [] })

  await page.goto('/w/w1/pages/spring')
  // Asking for a collapsed button makes sure that the click opens the block and doesn't close it.
  await page.getByRole('button', { name: /^Top/, expanded: false }).click()
  await press(page, 'Change')
  await deselectPicture()
  // The block still offers to change its picture, so confirming a choice of none has left the
  // picture in place here.
  await expect(page.getByRole('button', { name: 'Change', exact: true })).toBeVisible()

  await page.goto('/w/w1/media')
  await press(page, 'Salongen')
  await expect(page.getByText('Variants: thumb, full')).toBeVisible()
  await press(page, 'Add text')
  await press(page, 'Change photo')
  await deselectPicture()
  await expect(page.getByRole('button', { name: 'Change photo', exact: true })).toBeVisible()
})

test('a picture can be chosen during a slow upload, and only an unused one is announced', async ({
  page,
  server,
}) => {
  await enterWorkspace(page, server)
  // Lets the upload that was started last go on. Each startUpload puts a new function here, so an
  // upload has to be finished before the next one is started.
  let finishUpload = () => {}
  const picker = page.getByRole('dialog', { name: 'Choose media' })
  const buffer = await sharp({ create: { width: 800, height: 800, channels: 3, background: '#1f6f8b' } })
    .jpeg()
    .toBuffer()
  // Returns while the upload is still held: the picker is open and already shows the file, but its
  // data has not been let through.
  const startUpload = async (name: string) => {
    const released = new Promise<void>((resolve) => (finishUpload = resolve))
    // The route is used once, so it holds this upload only and the next call can set up its own.
    await page.route(/\/o\?name=/, (route) => released.then(() => route.continue()), { times: 1 })
    await press(page, 'Choose media')
    await picker.locator('input[type=file]').setInputFiles([{ name, mimeType: 'image/jpeg', buffer }])
    await expect(picker.getByRole('button', { name })).toBeVisible()
  }
  const attached = page.getByRole('region', { name: 'Media' }).locator('img')
  const notice = page.getByText('It is in your library now.')

  await page.goto('/w/w1/compose')
  await startUpload('salong.jpg')
  await press(picker, 'Cancel')
  finishUpload()
  await expect(notice).toBeVisible()
  // The notice has to be gone before the next round. Otherwise the check there that nothing is
  // announced could find this old one.
  await expect(notice).toBeHidden()

  // The second picker is open when the upload from the first one ends.
  await startUpload('autumn.jpg')
  await press(picker, 'Cancel')
  await press(page, 'Choose media')
  await picker.getByRole('button', { name: 'autumn.jpg' }).click()
  await press(picker, 'Use 1 selected')
  finishUpload()
  await expect(attached).toHaveCount(1)
  await expect(notice).toBeHidden()

  // This time the upload ends while its own picker is still open, with the picture already
  // selected.
  await startUpload('winter.jpg')
  await picker.getByRole('button', { name: 'winter.jpg' }).click()
  finishUpload()
  // An exact match needs a button that is called by the file name alone, so the picture must have
  // kept its place and name after the upload.
  await expect(picker.getByRole('button', { name: 'winter.jpg', exact: true })).toBeVisible()
  // The count includes autumn.jpg, which is already attached to the post.
  await press(picker, 'Use 2 selected')
  await expect(attached).toHaveCount(2)
  await press(page, 'Remove media: autumn.jpg')
  await expect(attached).toHaveCount(1)
})

test('the picker waits for all its uploads, but not for one that has failed', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/status of 403/)
  await enterWorkspace(page, server)
  const buffer = await sharp({ create: { width: 800, height: 800, channels: 3, background: '#1f6f8b' } })
    .jpeg()
    .toBuffer()
  const files = ['one.jpg', 'two.jpg', 'three.jpg'].map((name) => ({ name, mimeType: 'image/jpeg', buffer }))
  let uploads = 0
  await page.route(/\/o\?name=/, async (route) => {
    uploads += 1
    await page.waitForTimeout(700)
    // The counter is read after the wait, so the test depends on uploads that run one after
    // another. If all three started together, it would be 3 for each of them and none would be
    // refused.
    await (uploads === 2 ? route.fulfill({ status: 403 }) : route.continue())
  })
  await page.goto('/w/w1/compose')
  await press(page, 'Choose media')
  const picker = page.getByRole('dialog', { name: 'Choose media' })
  await picker.locator('input[type=file]').setInputFiles(files)
  await expect(picker.getByRole('button', { name: 'Uploading', exact: true })).toBeDisabled()
  await expect(picker.getByRole('alert')).toContainText('two.jpg')
  // The button has one of two names, depending on the moment. A click waits until the button is
  // enabled, so this goes through when the third file is done, although the second one failed.
  await picker.getByRole('button', { name: /^Use \d selected|^Uploading$/ }).click()
  await expect(page.getByRole('region', { name: 'Media' }).locator('img')).toHaveCount(2)
})

test('saving a text of a picture keeps the changes of a colleague, and waits for a connection', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(CONNECTION_LOST)
  const { records } = server
  const path = 'workspaces/w1/media/m1'
  const urls = { thumb: '/logo.svg', full: '/logo.svg' }
  records.set(path, { kind: 'image', status: 'ready', name: 'Salongen', urls, createdAt: new Date() })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/media')
  await press(page, 'Salongen')
  const [name, altText] = [page.getByLabel('Name'), page.getByLabel('Alt text')]
  // Typed but not saved yet, so the change of the colleague arrives in the middle of an edit.
  await name.fill('Salongen, ny')
  records.merge(path, { altText: 'Salongen i december' })
  // Makes sure that the page has received the other text before the name is saved. The save must
  // then leave both in the record.
  await expect(altText).toHaveValue('Salongen i december')
  await name.press('Enter')
  await expect
    .poll(() => records.get(path))
    .toMatchObject({ name: 'Salongen, ny', altText: 'Salongen i december' })

  await page.context().setOffline(true)
  await altText.fill('Salongen i snö')
  await altText.blur()
  await expect(page.getByRole('alert')).toContainText('takes effect as soon as it answers')
  // Nothing is pressed after this. The text that was left offline has to be saved by itself.
  await page.context().setOffline(false)
  await expect.poll(() => records.get(path)).toMatchObject({ altText: 'Salongen i snö' })
  await expect(page.getByRole('alert')).toBeHidden()
})

testWithRestarts(
  'the upload of a video survives a restart of the server',
  async ({ page, server, restartable, consoleWatch }) => {
    testWithRestarts.setTimeout(120_000)
    consoleWatch.allow(CONNECTION_LOST)
    await enterWorkspace(page, server)
    await openScreen(page, 'Media')
    let chunks = 0
    let reachHalf = () => {}
    const half = new Promise<void>((resolve) => {
      reachHalf = resolve
    })
    await page.route(/upload_id=/, (route) => {
      // The fifth request is the signal for the restart. It is still let through, so the server
      // stops in the middle of a running upload.
      if (++chunks === 5) reachHalf()
      return route.continue()
    })
    const clip = readFileSync(join(import.meta.dirname, 'files/clip.mp4'))
    // Zero bytes after the clip add 20 MB, enough for the upload to take many requests. The
    // expected duration remains that of the clip.
    const buffer = Buffer.concat([clip, Buffer.alloc(20_000_000)])
    await page
      .locator('input[type=file]')
      .setInputFiles([{ name: 'film.mp4', mimeType: 'video/mp4', buffer }])
    await half
    // The restarted server comes with its own records and files, and the checks below have to use
    // these.
    const { records, files } = await restartable.restart()
    const film = () => records.list<Media>('workspaces/w1/media')[0]
    await expect.poll(film, { timeout: 40_000 }).toMatchObject({ status: 'ready', durationSec: 4 })
    // The size must be exact: a part that was lost or sent twice around the restart would change
    // it.
    expect(files.get(film()?.storagePath ?? '')?.size).toBe(buffer.length)
    await expect(page.getByRole('alert')).toBeHidden()
  },
)
