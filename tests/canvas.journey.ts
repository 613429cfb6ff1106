/*
 * Tests the design editor, from choosing a size to the saved pictures in the media library. The
 * largest test compares screenshots of the editor with the files that the server stores, for each
 * size, layout and filter. The others cover carousels in posts, closing and undoing, fonts that
 * fail to load, and touch. Designs are made through the editor's own buttons, while brand profiles
 * and some templates are written straight into the server's records, which the editor then picks
 * up.
 */
import type { Page } from '@playwright/test'
import sharp, { type ChannelStats as Stats } from 'sharp'
import type { LocalServer } from '../local/server.ts'
import { withBrandDefaults } from '../shared/brand/kit.ts'
import { newCanvasPage } from '../shared/media/canvas/document.ts'
import { logoLayer, rectLayer, textLayer } from '../shared/media/canvas/layers.ts'
import { buildTemplateLayers, TEMPLATE_KEYS } from '../shared/media/canvas/layouts.ts'
import { CANVAS_SIZE_KEYS, CANVAS_SIZES } from '../shared/media/canvas/sizes.ts'
import type { Media } from '../shared/media/media.ts'
import { enterWorkspace, expect, press, test } from './brindlemark.ts'
import { enterWithChannels, openScreen, posts, postText, toggleChannels } from './posting.ts'
import { middleOf, swipe } from './touch.ts'

/**
 * A gradient with two plain circles gives a filter different colours to change, and makes a
 * shifted or differently cropped photo show up in the comparison.
 */
const PHOTO = `<svg xmlns="http://www.w3.org/2000/svg" width="1600" height="1200"><defs><linearGradient id="sky" x2="1" y2="1"><stop stop-color="#f6d365"/><stop offset="1" stop-color="#335577"/></linearGradient></defs><rect width="1600" height="1200" fill="url(#sky)"/><circle cx="500" cy="500" r="300" fill="#dd9988"/><circle cx="1200" cy="800" r="200" fill="#00aa44"/></svg>`
const LOGO = `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="200"><ellipse cx="200" cy="100" rx="190" ry="90" fill="#c2410c"/></svg>`

async function upload(page: Page, server: LocalServer, files: Record<string, string>) {
  await page.getByRole('complementary').getByRole('link', { name: 'Media' }).click()
  // The drawings are turned into real PNG files, because the upload declares that type.
  const pngFiles = Object.entries(files).map(async ([name, svg]) => ({
    name,
    mimeType: 'image/png',
    buffer: await sharp(Buffer.from(svg)).png().toBuffer(),
  }))
  await page.locator('input[type=file]').setInputFiles(await Promise.all(pngFiles))
  // Counts all finished media of the workspace, not just these files, so the library must be empty
  // before the call. The result maps each file name to its new id, which a brand kit needs for its
  // logo.
  const ready = () => media(server).filter(({ status }) => status === 'ready')
  await expect.poll(() => ready().length).toBe(pngFiles.length)
  return Object.fromEntries(ready().map(({ originalName, id }) => [originalName, id]))
}

const media = ({ records }: LocalServer) => records.list<Media>('workspaces/w1/media')

/** In the order of the design's pages: the first page's image has the newest creation time. */
const listDesignImages = (server: LocalServer) =>
  media(server)
    .filter(({ source }) => source === 'canvas')
    .sort((a, b) => Number(b.createdAt) - Number(a.createdAt))

/** The editor shows the design smaller, so this enlarges a copy to its full size. */
async function takeScreenshot(page: Page, width: number): Promise<Buffer> {
  // While the veil covers the design, a picture of it would not show the finished page.
  await expect(page.locator('.bm-canvas-veil')).toBeHidden()
  // The function runs in the browser and cannot see variables of the test, so the width is passed
  // in as an argument. The original stays in place, and the editor keeps its layout.
  await page.locator('.bm-canvas-stage').evaluate(async (stage, full) => {
    const copy = stage.cloneNode(true) as HTMLElement
    const fixedStyle = { position: 'fixed', inset: '0 auto auto 0', zIndex: '999', boxShadow: 'none' }
    Object.assign(copy.style, { ...fixedStyle, width: `${full}px`, maxWidth: 'none' })
    copy.id = 'full-size'
    document.body.append(copy)
    // The images in the copy are new elements and may not be decoded yet. Without this wait they
    // could be blank in the screenshot.
    await Promise.all([...copy.querySelectorAll('img')].map((image) => image.decode()))
  }, width)
  const copy = page.locator('#full-size')
  const picture = await copy.screenshot()
  // A copy left behind would make the next screenshot fail, because the locator would then match
  // two elements.
  await copy.evaluate((element) => element.remove())
  return picture
}

/**
 * The largest and the mean difference of two pictures, from 0 to 255. Blurs both first, so that antialiasing counts
 * little.
 */
async function compareImages(...pictures: [Buffer, Buffer]): Promise<{ worst: number; mean: number }> {
  const [one, other] = await Promise.all(
    pictures.map((picture) => sharp(picture).removeAlpha().blur(2).png().toBuffer()),
  )
  // Each channel becomes the distance between the two pictures: 200 against 190 gives 10, and
  // equal pixels give 0. The order of the pictures therefore does not matter.
  const differenceImage = sharp(one).composite([{ input: other, blend: 'difference' }])
  // The difference is written out and read again because stats() measures the input of a sharp
  // pipeline, not the outcome of its steps. Only the first three channels are used, so
  // transparency does not count.
  const { channels } = await sharp(await differenceImage.png().toBuffer()).stats()
  const [red, green, blue] = channels as [Stats, Stats, Stats]
  return {
    worst: Math.max(red.max, green.max, blue.max),
    mean: (red.mean + green.mean + blue.mean) / 3,
  }
}

/**
 * The labels of the editor's size buttons. Each size key that the loop below goes through needs an
 * entry here, or its button cannot be found.
 */
const SIZE_NAMES = {
  '1x1': 'Square 1:1',
  '4x5': 'Portrait 4:5',
  '9x16': 'Story 9:16',
  '16x9': 'Landscape 16:9',
}

test.describe('a saved picture looks the same as in the editor', () => {
  test.use({ viewport: { width: 1280, height: 1940 } })

  for (const size of CANVAS_SIZE_KEYS) {
    test(`in ${size}: every layout and photo filter`, async ({ page, server }) => {
      test.slow()
      await enterWorkspace(page, server)
      // The upload comes first, because the kit refers to the logo by the id that the upload
      // returns.
      const ids = await upload(page, server, { 'photo.png': PHOTO, 'logo.png': LOGO })
      const kit = {
        bg: '#7c2d12',
        accent: '#fbbf24',
        font: 'g:Playfair Display',
        logoMediaId: ids['logo.png'],
      }
      server.records.merge('workspaces/w1/brand/profile', { kit })
      // The layouts are built with the same kit that the workspace has. Each gets an extra logo
      // that is partly transparent, so that opacity is compared on all of them.
      const layouts = TEMPLATE_KEYS.map((key) => {
        const { bg, layers } = buildTemplateLayers(key, size, withBrandDefaults(kit), true)
        const logo = logoLayer({ x: 700, y: 40, w: 300, h: 300, opacity: 0.8 })
        return newCanvasPage(bg, [...layers, logo])
      })
      // Collects cases that the layouts may not have. The rectangle starts 40 outside the left
      // edge, so 460 of its 500 remain inside. The texts have quotes, an ampersand, angle brackets
      // and an emoji, which must come through as plain text, and a very long word in a box of
      // limited width.
      const mixedPage = newCanvasPage('#fff7ed', [
        rectLayer({
          x: -40,
          y: 300,
          w: 500,
          h: 300,
          radius: 60,
          fill: '#0f766e',
          stroke: '#fbbf24',
          strokeWidth: 12,
        }),
        textLayer({
          y: 40,
          text: 'Ångbåtsbryggans "räksmörgås" & <fika> 🎉',
          font: 'serif',
          italic: true,
          color: '#7c2d12',
        }),
        textLayer({
          y: 330,
          w: 500,
          text: 'Realisationsvinstbeskattningen på Öland',
          bg: '#1e3a8a',
          letterSpacing: 6,
          size: 40,
        }),
      ])
      // The mixed page comes last and is therefore Template 8. The numbers typed out below rely on
      // seven layouts, one for each filter; a new layout needs another filter and higher numbers.
      const pages = [...layouts, mixedPage]
      for (const [index, content] of pages.entries()) {
        // The names count from 1 and the record ids from 0, so t0 holds Template 1. The editor
        // lists the templates by name.
        const template = { name: `Template ${index + 1}`, size, page: content, createdAt: new Date() }
        server.records.set(`workspaces/w1/templates/t${index}`, template)
      }
      const filters = ['Original', 'Vivid', 'Punch', 'Soft', 'Fade', 'Mono', 'Noir']
      await press(page, 'Create image')
      const editor = page.getByRole('dialog', { name: 'Design' })
      await editor.getByRole('button', { name: SIZE_NAMES[size] }).click()
      await press(editor, 'Photo')
      const picker = page.getByRole('dialog', { name: 'Choose media' })
      await press(picker, 'photo.png')
      await press(picker, 'Use 1 selected')
      // Set once on the first page. The next six pages are duplicates of it, so the photo and its
      // darkening need not be chosen again.
      await editor.getByLabel('Darken photo').fill('20')
      // The first page takes its template without a question. A duplicate already has content, so
      // replacing it must be confirmed. The second round, for example, duplicates the page, picks
      // Template 2, confirms, and then picks Vivid.
      for (const [index, filter] of filters.entries()) {
        if (index > 0) await press(editor, 'Duplicate page')
        await press(editor, `Template ${index + 1}`)
        if (index > 0) await press(page.getByRole('alertdialog'), 'Confirm')
        await press(editor, filter)
      }
      // A newly added page has nothing to lose, so no confirmation is expected here. It also has
      // no photo, which leaves the mixed page with just its own layers.
      await press(editor, 'Add page')
      await press(editor, 'Template 8')
      await editor.getByLabel('Name in the library').fill('Priser')
      await press(editor, 'Page 1')

      // The logo is loaded from the library, so the screenshots wait until it is there.
      await expect(page.locator('.bm-canvas-logo')).toBeVisible()
      const { width } = CANVAS_SIZES[size]
      const screenshots: Buffer[] = []
      for (const [index] of pages.entries()) {
        // All screenshots are taken before saving, because saving closes the editor.
        await press(page, `Page ${index + 1}`)
        screenshots.push(await takeScreenshot(page, width))
      }
      await press(page, 'Save 8 images (carousel)')
      await expect(page.getByRole('dialog')).toBeHidden({ timeout: 30_000 })
      // The images come in page order, so the same index finds the matching screenshot. That order
      // is also checked by the name, which ends in the page number.
      for (const [index, { name, storagePath = '' }] of listDesignImages(server).entries()) {
        expect(name).toBe(`Priser ${index + 1}`)
        const { worst, mean } = await compareImages(
          server.files.read(storagePath),
          screenshots[index] as Buffer,
        )
        // The two limits catch different faults. A small missing detail hardly moves the mean but
        // gives a large difference in one place. A shift of 2 over the whole picture stays far
        // below 48, yet its mean of 2 is too high.
        expect(worst, `on page ${index + 1}`).toBeLessThan(48)
        expect(mean, `on page ${index + 1}`).toBeLessThan(1)
      }
    })
  }
})

test('a carousel made from a template is published with a post', async ({ page, server }) => {
  test.slow()
  await enterWithChannels(page, server, ['instagram1'])
  await openScreen(page, 'New post')
  await press(page, 'Choose media')
  const picker = page.getByRole('dialog', { name: 'Choose media' })
  await press(picker, 'Create image')
  const editor = page.getByRole('dialog', { name: 'Design' })
  await editor.getByRole('button', { name: 'Portrait 4:5' }).click()

  await press(editor, 'Announcement')
  // The template is saved while the headline still has its original text, so each page made from
  // it can be found and filled in the same way.
  await press(editor, 'Save as template')
  const naming = page.getByRole('dialog', { name: 'Save as template' })
  await naming.getByLabel('Template name').fill('Weekly tip')
  await press(naming, 'Save as template')
  const tips = Array.from({ length: 10 }, (_, index) => `Tip ${index + 1}: räkna till ${index + 1}`)
  for (const [index, tip] of tips.entries()) {
    // The first page is already there, so only the other nine are added. Each text is different,
    // which lets the order of the pages be checked at the end.
    if (index > 0) {
      await press(editor, 'Add page')
      await press(editor, 'Weekly tip')
    }
    // Playwright refuses to click when a locator matches several elements, so the first match is
    // taken.
    await editor.getByRole('button', { name: 'T · Headline goes here' }).first().click()
    await editor.getByRole('textbox', { name: 'Text', exact: true }).fill(tip)
  }
  // Ten pages are the most that a design can have.
  await expect(editor.getByRole('button', { name: 'Add page' })).toBeDisabled()

  const undo = editor.getByRole('button', { name: 'Undo' })
  // The number of steps is not fixed, since quick changes are joined into one, so the loop runs
  // until the button is disabled. Back at the start there must be one page with its original
  // layers, and redoing has to restore all ten.
  while (await undo.isEnabled()) await undo.click()
  await expect(editor.getByText('1 page')).toBeVisible()
  await expect(editor.getByRole('button', { name: 'Shape', exact: true })).toHaveCount(1)
  const redo = editor.getByRole('button', { name: 'Redo' })
  while (await redo.isEnabled()) await redo.click()

  await press(editor, 'Save 10 images (carousel)')
  await press(picker, 'Use 10 selected')
  // No name was entered, so each image is named after the text on its page.
  expect(listDesignImages(server).map(({ name }) => name)).toEqual(tips)
  await toggleChannels(page, 'Instagram Saga (sample)')
  await postText(page).fill('Ten tips')
  await press(page, 'Publish now')
  await press(page.getByRole('alertdialog'), 'Publish now')
  await expect.poll(() => posts(server)[0]?.status).toBe('published')
  // The ids in the post have to keep the order of the pages, because that is the order of the
  // carousel.
  expect(posts(server)[0]?.mediaIds).toEqual(listDesignImages(server).map(({ id }) => id))
})

test('an announcement shows the website of the brand, and scrolling changes no number', async ({
  page,
  server,
}) => {
  const { records } = server
  const profile = { industry: 'salon', website: 'https://salongsaga.se/' }
  records.set('workspaces/w1/brand/profile', profile)
  await enterWorkspace(page, server)
  await page.goto('/w/w1/media')
  await press(page, 'Create image')
  const editor = page.getByRole('dialog', { name: 'Design' })
  await editor.getByRole('button', { name: 'Square 1:1' }).click()
  await press(editor, 'Announcement')
  // Limited to the side panel, so that a layer's button on the design itself is not counted too.
  const texts = editor.locator('.bm-canvas-side').getByRole('button', { name: /^T · / })
  await expect(texts.filter({ hasText: 'salongsaga.se' })).toHaveText('T · salongsaga.se')

  await texts.filter({ hasText: 'Fresh hair' }).click()
  const size = editor.getByRole('spinbutton', { name: 'Size' })
  await size.fill('90')
  // A browser may change a focused number field when the wheel turns over it. Had 90 become 89,
  // Backspace would leave 8. Getting 9 shows that the number stayed and that the field kept the
  // focus.
  await size.hover()
  await page.mouse.wheel(0, 300)
  // No change is expected, so there is nothing to wait for but time.
  await page.waitForTimeout(200)
  await page.keyboard.press('Backspace')
  await expect(size).toHaveValue('9')

  // The profile changes while the editor is open. Choosing the layout again builds its texts from
  // the new profile, and asks first because the page already has content.
  records.set('workspaces/w1/brand/profile', { ...profile, website: '' })
  await press(editor, 'Announcement')
  await press(page.getByRole('alertdialog'), 'Confirm')
  await expect(texts).toHaveCount(3)
})

test('a design is closed only after a confirmation', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await upload(page, server, { 'photo.png': PHOTO })
  await press(page, 'Create image')
  const editor = page.getByRole('dialog', { name: 'Design' })
  await press(editor, 'Start from a photo')
  const picker = page.getByRole('dialog', { name: 'Choose media' })
  await press(picker, 'photo.png')
  // The key is pressed with the picker open, and must not affect the chosen photo: one is still
  // selected in the next line.
  await page.keyboard.press('Delete')
  await press(picker, 'Use 1 selected')
  await press(editor, 'Text')
  await press(editor, 'Change photo')
  // A text layer lies behind the picker now. Delete must leave it alone, and Escape may close only
  // the picker, not the editor or the design.
  await page.keyboard.press('Delete')
  await page.keyboard.press('Escape')
  await expect(picker).toBeHidden()

  await editor.getByRole('spinbutton', { name: 'Size' }).fill('')
  // Backspace in a field that has just been emptied must not count as the key that deletes the
  // layer.
  await page.keyboard.press('Backspace')
  const question = page.getByRole('alertdialog')
  await editor.getByText('Cancel', { exact: true }).click()
  // The same two keys again, this time with the question open. Escape answers it with no, and the
  // layer must still be there afterwards.
  await page.keyboard.press('Delete')
  await page.keyboard.press('Escape')
  await expect(question).toBeHidden()
  await expect(editor.getByRole('button', { name: 'T · Your text here' }).first()).toBeVisible()

  await editor.getByRole('button', { name: 'T · Your text here' }).first().click()
  // With the layer selected and nothing open above the editor, the key does delete it. This shows
  // that the earlier checks did not pass merely because the key has no effect.
  await page.keyboard.press('Delete')
  await expect(editor.getByRole('button', { name: 'T · Your text here' })).toHaveCount(0)
  // Escape in the editor itself leads to the question, and only its Close button ends the design.
  // Opening the editor again then starts from the first choice instead of the old design.
  await page.keyboard.press('Escape')
  await press(question, 'Close')
  await press(page, 'Create image')
  await expect(editor.getByText('What are you creating?')).toBeVisible()
})

test('Ctrl+Z undoes a tick or the move of a slider, and no typing', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.goto('/w/w1/media')
  await press(page, 'Create image')
  const editor = page.getByRole('dialog', { name: 'Design' })
  await editor.getByRole('button', { name: 'Square 1:1' }).click()
  await press(editor, 'Text')
  const text = editor.getByRole('textbox', { name: 'Text' })
  await text.fill('')
  await text.pressSequentially('Öppet hus')
  const layer = editor.getByRole('button', { name: 'T · Öppet hus' }).first()
  const tick = editor.getByRole('checkbox', { name: 'Uppercase' })
  await tick.click()
  await page.keyboard.press('Control+z')
  // The fields show the selected layer, so it is selected again before its values are read.
  await layer.click()
  await expect(tick).not.toBeChecked()

  const slider = editor.getByRole('slider', { name: /^Opacity/ })
  // Quick changes in a row are one step.
  await page.waitForTimeout(700)
  // A click lands in the middle of the slider and so moves it away from 100. The next line makes
  // sure of that, as otherwise the check after the undo would prove nothing.
  await slider.click()
  await expect(slider).not.toHaveValue('100')
  await page.keyboard.press('Control+z')
  await layer.click()
  await expect(slider).toHaveValue('100')
  // The two undone steps must not have taken any of the typed text with them.
  await expect(text).toHaveValue('Öppet hus')
  // Fields for text keep the browser's own undo.
  await text.press('End')
  await page.keyboard.type('!')
  await page.keyboard.press('Control+z')
  await expect(text).not.toHaveValue('Öppet hus!')
  // Had the editor undone a step of the design instead, the field would not be expected to keep
  // the focus.
  await expect(text).toBeFocused()
})

test('a font that could not be loaded can be requested again', async ({ page, server, consoleWatch }) => {
  // The failures below are logged by the browser, and the console watch would otherwise fail the
  // test for them.
  consoleWatch.allow(/status of 5|ERR_FAILED/)
  await enterWorkspace(page, server)
  await page.goto('/w/w1/media')
  await press(page, 'Create image')
  const editor = page.getByRole('dialog', { name: 'Design' })
  await editor.getByRole('button', { name: 'Portrait 4:5' }).click()
  await press(editor, 'Text')
  await page.keyboard.type('Öppet hus')
  // The font fails at two points in turn. First the server refuses to provide it; after the first
  // retry the download of the file is cut off. Each time the editor has to offer another try.
  server.faults.add({ name: 'ensureLibraryFont', refuse: { status: 'UNAVAILABLE', message: 'Not now.' } })
  await editor.getByLabel('Font').selectOption('g:Anton')
  const save = editor.getByRole('button', { name: 'Save as new image' })
  // A design cannot be saved while its font is missing, since the picture would not look as
  // chosen.
  await expect(save).toBeDisabled()
  await page.route(/alt=media/, (route) => route.abort(), { times: 2 })
  await editor.getByRole('button', { name: 'Try again' }).press('Enter')
  await expect(editor.getByText('A font could not be loaded.')).toBeVisible()
  // The last try is made on a narrow screen, where the same button must still be within reach. The
  // aborted route has been used up by then, so the font loads and saving is possible again.
  await page.setViewportSize({ width: 390, height: 844 })
  await press(editor, 'Try again')
  await expect(save).toBeEnabled()
  await expect(editor.getByRole('button', { name: 'T · Öppet hus' }).first()).toBeVisible()
})

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })

  test('swiping scrolls over layers, and moves only the selected one', async ({ page, server }) => {
    await enterWorkspace(page, server)
    await page.goto('/w/w1/media')
    await press(page, 'Create image')
    const editor = page.getByRole('dialog', { name: 'Design' })
    await editor.getByRole('button', { name: 'Portrait 4:5' }).tap()
    await editor.getByRole('button', { name: 'Announcement' }).tap()
    const headline = editor.getByRole('button', { name: 'T · Headline goes here' }).first()
    // Measured anew at each call, because scrolling and dragging both move the headline on the
    // screen.
    const findPosition = () => middleOf(headline)
    const swipeBy = async (down: number) => {
      const from = await findPosition()
      await swipe(page, from, { ...from, y: from.y + down })
    }
    const undo = editor.getByRole('button', { name: 'Undo' })
    // The layer is not selected yet, so the swipe that starts on it must scroll and leave it
    // unselected.
    await swipeBy(-60)
    await expect(headline).toHaveAttribute('aria-pressed', 'false')

    await headline.click()
    // Taken after the selection, so that the earlier scrolling does not count as movement of the
    // layer.
    const before = await findPosition()
    await swipeBy(60)
    // More than half of the 60 pixels is enough, so the check does not depend on the layer
    // following the finger exactly. A single undo then has to bring it all the way back.
    await expect.poll(async () => Math.round((await findPosition()).y - before.y)).toBeGreaterThan(30)
    await undo.click()
    await expect.poll(async () => Math.round((await findPosition()).y - before.y)).toBe(0)
    await press(editor, 'Save as new image')
    await expect(editor).toBeHidden()
    await expect(page.getByRole('button', { name: 'Headline goes here' })).toBeVisible()
  })
})
