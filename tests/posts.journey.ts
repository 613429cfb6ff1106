/*
 * Browser tests of a post's whole life: writing, scheduling, moving, review, publishing, retrying
 * and repeating. Each test connects sample channels; most then write a post in the composer or put
 * one straight into the records. `setBehaviour` decides whether a channel takes a post, and
 * `advanceTime` brings the scheduled moment forward, in that order, since publishing starts once
 * the time has come. Results are checked on the screen and in the records, with polling where the
 * server works in the background.
 */
import { TZDate } from '@date-fns/tz'
import { addDays, format, startOfWeek } from 'date-fns'
import sharp from 'sharp'
import { setBehaviour } from '../local/platforms/behaviour.ts'
import { newTarget } from '../shared/posts/post.ts'
import { advanceTime, CONNECTION_LOST, expect, press, test } from './brindlemark.ts'
import { enterWithChannels, listPublished, openScreen, posts, postText, toggleChannels } from './posting.ts'

const ZONE = 'Europe/Stockholm'

/** Ten o'clock on a day of next week. `day` is 0 for Monday. */
function tenOn(day: number): TZDate {
  // Counting starts from the Monday of the current week in Stockholm. On Wednesday 15 May,
  // `tenOn(2)` starts at Monday 13 May, adds 7 + 2 days and gives Wednesday 22 May. On a Sunday,
  // next week's Monday is the following day, so the result lies in the future in every case.
  const monday = addDays(startOfWeek(TZDate.tz(ZONE), { weekStartsOn: 1 }), 7 + day)
  // The date is rebuilt from its parts so that 10:00 is wall-clock time in the zone, also if the
  // clocks change before that day.
  return new TZDate(monday.getFullYear(), monday.getMonth(), monday.getDate(), 10, 0, ZONE)
}

test.describe('on a device in New York', () => {
  // The browser's zone differs from the workspace's, so a time shown or stored by the device's
  // clock would be hours off and fail the checks for 10:00.
  test.use({ timezoneId: 'America/New_York' })

  test('a post is written, scheduled, moved and published on every channel', async ({ page, server }) => {
    test.setTimeout(90_000)
    await enterWithChannels(page, server)
    await openScreen(page, 'New post')
    await toggleChannels(
      page,
      'Facebook Saga (sample)',
      'Instagram Saga (sample)',
      'Instagram Saga 2 (sample)',
    )
    await toggleChannels(page, 'Threads Saga (sample)', 'LinkedIn Saga (sample)')
    await toggleChannels(page, 'LinkedIn Kim Lind (sample)')
    await page.getByRole('button', { name: 'Choose media' }).click()
    const picture = sharp({ create: { width: 900, height: 900, channels: 3, background: '#1f6f8b' } })
    const chooser = page.locator('input[type=file]')
    await chooser.setInputFiles([
      { name: 'salong.png', mimeType: 'image/png', buffer: await picture.png().toBuffer() },
    ])
    // The first upload has to be finished and selected before the input gets its second file; the
    // count then rises from 1 to 2.
    await expect(page.getByRole('button', { name: 'Use 1 selected' })).toBeVisible()
    await chooser.setInputFiles('tests/files/clip.mp4')
    await page.getByRole('button', { name: 'Use 2 selected' }).click()

    await postText(page).fill('Nya tider i veckan!')
    const tabs = page.getByRole('group', { name: 'Text' }).getByRole('button')
    await tabs.first().scrollIntoViewIfNeeded()
    // Scrolling to the first tab must bring the last one fully into view too, so six channels may
    // not push tabs off the screen.
    await expect(tabs.last()).toBeInViewport({ ratio: 1 })
    // One entry for each of the six channels. The first tab holds the common text, so entry 1,
    // 'Bara här', goes to tab 2, counted from 0. An empty entry leaves the channel with the common
    // text, which gives four such posts at the end.
    for (const [index, channelText] of ['', 'Bara här', '', 'Kort och gott', '', ''].entries()) {
      await tabs.nth(index + 1).click()
      await page.getByLabel('Format').selectOption(index === 0 ? 'Video' : 'Carousel')
      if (channelText) await page.getByLabel('Text for this channel').fill(channelText)
    }
    await page.getByLabel(`Publish at (${ZONE})`).fill(format(tenOn(1), "yyyy-MM-dd'T'HH:mm"))
    await page.getByRole('button', { name: 'Schedule' }).click()

    await expect(page).toHaveURL(/\/calendar$/)
    // Right after a post was scheduled, the calendar opens at its date, without the checklist "Get started".
    const steps = page.getByRole('region', { name: 'Get started' })
    await expect(steps).toBeHidden()
    await expect(page.getByText(`Scheduled: ${format(tenOn(1), 'EEE d MMM, HH:mm')}`)).toBeAttached()
    const day = (date: Date) => page.getByRole('region', { name: format(date, 'EEEE d MMMM') })
    // The six channels appear as four platforms, because a platform is named once. The drag
    // changes the day but must keep the time.
    await day(tenOn(1))
      .getByRole('button', {
        name: 'Scheduled. Nya tider i veckan! · 10:00 · Facebook, Instagram, Threads, LinkedIn',
      })
      .dragTo(day(tenOn(2)))
    await expect(day(tenOn(2)).getByText('10:00')).toBeVisible()
    // `toEqual` compares with a stored plain `Date`, so the zoned date is converted to the same
    // instant first.
    await expect.poll(() => posts(server)[0]?.scheduledAt).toEqual(new Date(tenOn(2).getTime()))

    await openScreen(page, 'Calendar')
    // The server answers late, but the checklist disappears at once.
    server.faults.add({ name: 'Write', delayMs: 15_000 })
    await press(steps, 'Hide this checklist')
    await expect(steps).toBeHidden()
    await openScreen(page, 'Posts')
    const row = page.getByRole('listitem').filter({ hasText: 'Nya tider' })
    await expect(row).toContainText('10:00')
    // The failure has to be in place before time moves on, as publishing starts when the scheduled
    // moment is reached.
    setBehaviour(server, 'w1', 'threads1', 'fails')
    await advanceTime(page, server, tenOn(2).getTime() - Date.now())
    await expect(row.getByText('Publishing', { exact: true })).toBeVisible()
    await expect(row).toBeHidden()
    await page.getByRole('button', { name: 'Published', exact: true }).click()
    await expect(row).toContainText('Partially published')
    await expect(row).toContainText('Threads did not take the post')

    setBehaviour(server, 'w1', 'threads1', 'works')
    await row.getByRole('button', { name: 'Retry' }).click()
    await expect(row.getByText('Published', { exact: true })).toBeVisible()
    const texts = listPublished(server).map((item) => item.text)
    // Six texts for six channels show that the retry went to Threads alone; repeating the others
    // would add to the list.
    expect(texts.sort()).toEqual(['Bara här', 'Kort och gott', ...Array(4).fill('Nya tider i veckan!')])

    // Listening starts before the click, since the popup could otherwise open unnoticed.
    const popupPromise = page.waitForEvent('popup')
    await row.getByRole('link', { name: 'Open: Instagram' }).first().click()
    await expect((await popupPromise).locator('img')).toBeVisible()
  })
})

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })

  test('a new post stays in its place when it is first saved', async ({ page, server }) => {
    await enterWithChannels(page, server)
    // The longer title of a stored post would take another line in Swedish.
    await page.evaluate(() => localStorage.setItem('bm.locale', 'sv'))
    await page.goto('/w/w1/compose')
    const channels = page.getByRole('region', { name: 'Kanaler' })
    const channel = channels.getByRole('button', { name: 'Facebook Saga (sample)' })
    await expect(channel).toBeVisible()
    const place = await channel.boundingBox()
    await channel.tap()
    // This button appears once the post is stored, so the second measurement is made after the
    // title has changed.
    await expect(page.getByRole('button', { name: 'Ta bort', exact: true })).toBeVisible()
    expect(await channel.boundingBox()).toEqual(place)
  })

  test('the month shows the column of today', async ({ page, server }) => {
    await enterWithChannels(page, server)
    await page.goto('/w/w1/calendar')
    await press(page, 'Month')
    const isColumnInView = async () => {
      // No marked day in the page gives x = -1 and so false. With x = 300 and a width of 100 the
      // column would end at 400, beyond the 390 pixels of the screen.
      const { x = -1, width = 0 } = (await page.locator('[aria-current="date"]').boundingBox()) ?? {}
      return x >= 0 && x + width <= 390
    }
    await expect.poll(isColumnInView).toBe(true)
    // Columns 0 and 6 are the two ends of a week; 'Today' has to bring the column back from either
    // side.
    for (const column of [0, 6]) {
      await page.locator('.bm-day').nth(column).scrollIntoViewIfNeeded()
      await press(page, 'Today')
      await expect.poll(isColumnInView).toBe(true)
    }
  })
})

test('losing the connection at every step loses no text, and publishes nothing twice', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(CONNECTION_LOST)
  const connect = (isOn: boolean) => page.context().setOffline(!isOn)
  // Each matcher called on `stored` starts polling anew, so one constant serves the whole test.
  // The 20 seconds leave room for the client to reconnect.
  const stored = expect.poll(() => posts(server)[0], { timeout: 20_000 })
  await enterWithChannels(page, server)
  await openScreen(page, 'New post')
  await toggleChannels(page, 'Facebook Saga (sample)', 'Threads Saga (sample)')

  await connect(false)
  await postText(page).fill('Skrivet i tunneln')
  await page.getByRole('button', { name: 'Save draft' }).click()
  await expect(page.getByRole('alert')).toContainText('The server has not answered yet')
  // The first save is still waiting when the text changes; the newer text must be the one that
  // arrives.
  await postText(page).fill('Skrivet i tunneln, två gånger')
  await page.getByRole('button', { name: 'Publish now' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Publish now' }).click()
  await expect(page.getByRole('alert')).toContainText('We cannot reach the server')
  // The input has no seconds, so 12:00:40 gives 13:00 and not 13:00:40. Advancing by a full hour
  // later therefore reaches the scheduled minute.
  const time = new TZDate(Date.now() + 3_600_000, ZONE)
  await page.getByLabel(`Publish at (${ZONE})`).fill(format(time, "yyyy-MM-dd'T'HH:mm"))
  await page.getByRole('button', { name: 'Schedule' }).click()
  await expect(page.getByRole('alert')).toContainText('We cannot reach the server')
  expect(posts(server)).toEqual([])
  await connect(true)
  // Only the draft is sent once the connection returns. The refused 'Publish now' and 'Schedule'
  // must not be carried out later, hence the status `draft`.
  await stored.toMatchObject({ baseText: 'Skrivet i tunneln, två gånger', status: 'draft' })
  await page.getByRole('button', { name: 'Schedule' }).click()
  await expect(page).toHaveURL(/\/calendar$/)
  await stored.toMatchObject({ status: 'scheduled' })
  await page.goto(`/w/w1/compose/${posts(server)[0]?.id}`)
  await expect(postText(page)).toHaveValue('Skrivet i tunneln, två gånger')

  setBehaviour(server, 'w1', 'threads1', 'fails')
  await advanceTime(page, server, 3_600_000)
  await stored.toMatchObject({ status: 'publishing' })
  // The page goes offline while the server is publishing, so the server finishes alone and the
  // page has to learn the result afterwards.
  await connect(false)
  await stored.toMatchObject({ status: 'partial' })
  await connect(true)
  await expect(page.getByText('Part of this post was not published')).toBeVisible({ timeout: 20_000 })

  setBehaviour(server, 'w1', 'threads1', 'works')
  await connect(false)
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByRole('alert')).toContainText('We cannot reach the server')
  await connect(true)
  await page.getByRole('button', { name: 'Retry' }).click()
  await stored.toMatchObject({ status: 'published' })
  expect(posts(server)).toHaveLength(1)
  // Two entries, one for Facebook and one for Threads: neither the offline retry nor the second
  // one sent the Facebook post again.
  expect(listPublished(server)).toHaveLength(2)
})

test('text written offline is kept while its writer is only a viewer, and saved once they can edit again', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(CONNECTION_LOST)
  consoleWatch.allow(/permission|\[composer\]/i)
  const { uid } = await enterWithChannels(page, server, ['facebook1'])
  const setRole = (role: string) => server.records.merge(`workspaces/w1/members/${uid}`, { role })
  await openScreen(page, 'New post')
  await toggleChannels(page, 'Facebook Saga (sample)')
  await page.context().setOffline(true)
  await postText(page).fill('Skrivet i tunneln')
  await page.getByRole('button', { name: 'Save draft' }).click()
  await expect(page.getByRole('alert')).toContainText('The server has not answered yet')
  // The role changes while the save is still waiting offline, so the write reaches the server when
  // its author may no longer edit.
  setRole('viewer')
  await page.context().setOffline(false)
  await expect(postText(page)).toBeDisabled({ timeout: 20_000 })
  await expect(postText(page)).toHaveValue('Skrivet i tunneln')
  // Leaving the composer checks that the unsaved text outlives its screen. The visible link 'New
  // post' then shows that the page knows of the new role.
  await openScreen(page, 'Posts')
  setRole('editor')
  await expect(page.getByRole('link', { name: 'New post' })).toBeVisible()
  await openScreen(page, 'Calendar')
  // The text is stored without the writer opening the post again, and as one post.
  await expect.poll(() => posts(server).map(({ baseText }) => baseText)).toEqual(['Skrivet i tunneln'])
})

test('a client reviews a post, and the answer shows on it', async ({ page, server }) => {
  await enterWithChannels(page, server)
  const urls = { thumb: '/logo.svg', full: '/logo.svg' }
  server.records.set('workspaces/w1/media/m1', { kind: 'image', status: 'ready', urls })
  server.records.set('workspaces/w1/posts/p1', {
    baseText: 'Julbord',
    mediaIds: ['m1', 'm1'],
    targets: { facebook1: newTarget({ platform: 'facebook' }) },
    status: 'scheduled',
    scheduledAt: new Date(Date.now() + 60_000),
  })
  // Forty drafts and the scheduled post make 41 checkboxes, enough to push the name field off the
  // screen in a dialog that simply grew with its list.
  for (let n = 0; n < 40; n++) {
    server.records.set(`workspaces/w1/posts/draft${n}`, { status: 'draft', scheduledAt: null })
  }
  await openScreen(page, 'Calendar')
  await page.getByRole('button', { name: 'Send for review' }).click()
  await expect(page.getByRole('dialog').getByRole('checkbox')).toHaveCount(41)
  await expect(page.getByLabel('Who is it for?')).toBeInViewport()
  await page.getByLabel('Who is it for?').fill('Eva')
  await page.getByRole('button', { name: 'Make the link' }).click()
  const address = await page.getByLabel('Review link').inputValue()
  await page.getByRole('button', { name: 'Done' }).click()

  const client = await page.context().newPage()
  await client.setViewportSize({ width: 390, height: 640 })
  await client.goto(address)
  await client.getByRole('button', { name: 'Godkänn' }).click()
  await expect(client.getByText('Du har godkänt inlägget.')).toBeInViewport()
  // The client changes an answer already given; the post must show the later one.
  await client.getByLabel('Vad ska ändras?').fill('Byt bild')
  await client.getByRole('button', { name: 'Be om ändringar' }).click()
  await page.getByTitle('Eva asked for changes').click()
  await expect(page.getByText('They wrote: Byt bild')).toBeVisible()
})

test('a link is completed, and goes out on the channels that allow links', async ({ page, server }) => {
  await enterWithChannels(page, server)
  const urls = { thumb: '/logo.svg', full: '/logo.svg' }
  server.records.set('workspaces/w1/media/m1', { kind: 'image', status: 'ready', urls })
  server.records.set('workspaces/w1/posts/p1', {
    baseText: 'Julbord',
    link: 'salong.se',
    mediaIds: ['m1'],
    status: 'draft',
    targets: { instagram1: newTarget({ platform: 'instagram' }) },
  })
  await page.goto('/w/w1/compose/p1')
  const link = page.getByLabel('Link (optional)')
  await expect(link).toHaveValue('salong.se')
  // A fixed wait is needed because nothing is expected to happen: a poll would pass before an
  // automatic save had its chance.
  await page.waitForTimeout(2000)
  expect(posts(server)[0]?.targets?.instagram1, 'opening a draft saves nothing').not.toHaveProperty('link')

  await toggleChannels(page, 'Facebook Saga (sample)', 'Instagram Saga 2 (sample)')
  await expect(page.getByText('go out without the link')).toBeVisible()
  await press(page, 'Publish now')
  await press(page.getByRole('alertdialog'), 'Publish now')
  await expect.poll(() => posts(server)[0]?.status).toBe('published')
  // An Instagram entry has an empty link, which leaves the space at the end of its string. The
  // stored `salong.se` is completed before Facebook gets it.
  expect(
    listPublished(server)
      .map(({ platform, link }) => `${platform} ${link}`)
      .sort(),
  ).toEqual(['facebook https://salong.se', 'instagram ', 'instagram '])

  await openScreen(page, 'New post')
  await link.fill('salong.se/jul')
  await link.press('Tab')
  await expect(link).toHaveValue('https://salong.se/jul')
})

test('a post that is too long shows an error, and a shorter one is saved', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/exceeds the maximum allowed size|invalid-argument|Failed to load resource/)
  await enterWithChannels(page, server, ['facebook1'])
  // The filler brings the record just below the size limit. 'Julbord ' repeated 500 times adds
  // 4,000 characters and is refused, while the seven of 'Julbord' fit.
  const filler = 'a'.repeat(1_047_000)
  server.records.set('workspaces/w1/posts/p1', { baseText: 'Jul', status: 'draft', filler })
  await page.goto('/w/w1/compose/p1')
  await postText(page).fill('Julbord '.repeat(500))
  await page.getByRole('button', { name: 'Save draft' }).click()
  await expect(page.getByRole('alert')).toContainText('There is too much in this to save it.')
  await postText(page).fill('Julbord')
  await expect.poll(() => posts(server)[0]?.baseText).toBe('Julbord')
  await expect(page.getByRole('alert')).toBeHidden()
})

test('a viewer can look at posts, but change nothing', async ({ page, server }) => {
  await enterWithChannels(page, server)
  const [member] = server.records.list('workspaces/w1/members')
  server.records.merge(`workspaces/w1/members/${member?.id}`, { role: 'viewer' })
  server.records.set('workspaces/w1/posts/p1', {
    baseText: 'Julbord',
    status: 'scheduled',
    scheduledAt: new Date(Date.now() + 60_000),
  })
  server.records.set('workspaces/w1/media/m1', {
    kind: 'image',
    originalName: 'jul.jpg',
    status: 'ready',
    urls: {},
  })
  // The link disappears once the page has received the new role, so the steps below run as a
  // viewer.
  await expect(page.getByRole('link', { name: 'New post' })).toBeHidden()
  await openScreen(page, 'Posts')
  await expect(page.getByRole('listitem').getByRole('button')).toHaveText(['Open'])
  await page.getByRole('button', { name: 'Open' }).click()
  // The disabled field shows that the composer has loaded; counting buttons before that would find
  // none in any case.
  await expect(postText(page)).toBeDisabled()
  await expect(page.getByRole('button', { name: /Save|Schedule|Publish|Choose|Check/ })).toHaveCount(0)
})

test('the queue duplicates, cancels, deletes and repeats posts', async ({ page, server }) => {
  await enterWithChannels(page, server)
  const tomorrow = new Date(Date.now() + 86_400_000)
  const targets = { facebook1: newTarget({ platform: 'facebook' }) }
  server.records.set('workspaces/w1/posts/p1', {
    baseText: 'Julbord',
    status: 'scheduled',
    scheduledAt: tomorrow,
  })
  server.records.set('workspaces/w1/posts/p2', {
    baseText: 'Klassikern',
    status: 'published',
    scheduledAt: new Date(0),
    targets,
  })
  await openScreen(page, 'Posts')
  const row = page.getByRole('listitem')
  const tab = (name: string) => page.getByRole('button', { name, exact: true }).click()
  await row.getByRole('button', { name: 'Duplicate' }).click()
  await expect(page).not.toHaveURL(/queue/)
  await expect(postText(page)).toHaveValue('Julbord')

  await openScreen(page, 'Posts')
  await row.getByRole('button', { name: 'Cancel schedule' }).click()
  await tab('Drafts')
  await expect(row).toHaveCount(2)
  await row.filter({ hasText: 'Cancelled' }).getByRole('button', { name: 'Delete' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click()
  await expect(row).toHaveCount(1)

  await tab('Published')
  await row.getByRole('button', { name: 'Evergreen' }).click()
  await expect(row.getByRole('button', { name: 'Evergreen on' })).toBeVisible()
  // `exact` picks the tab, because the button in the row is called 'Evergreen on' by now.
  await page.getByRole('button', { name: 'Evergreen', exact: true }).click()
  await page.getByLabel('Bring evergreen posts back on a schedule').check()
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page.getByText(/^Next time: (Tue|Thu) .*, 10:00\.$/)).toBeVisible()
  await expect(row.filter({ hasText: 'Klassikern' })).toContainText('Has not come back yet')
})

test('a post can be published only once its picture is ready', async ({ page, server }) => {
  await enterWithChannels(page, server, ['facebook1'])
  const picture = 'workspaces/w1/media/m1'
  server.records.set(picture, { kind: 'image', status: 'uploading' })
  const targets = { facebook1: newTarget({ platform: 'facebook' }) }
  server.records.set('workspaces/w1/posts/p1', {
    baseText: 'Nytt!',
    mediaIds: ['m1'],
    status: 'draft',
    targets,
  })
  await page.goto('/w/w1/compose/p1')
  const publish = page.getByRole('button', { name: 'Publish now' })
  await expect(publish).toHaveAttribute('aria-busy', 'true')
  await expect(page.getByText('A picture or video is not ready yet')).toBeVisible()
  // The change is made in the records while the composer is open, so the button must become usable
  // without a reload.
  server.records.merge(picture, { status: 'ready' })
  await expect(publish).not.toHaveAttribute('aria-busy')
})
