/*
 * Browser tests that follow a landing page from publication to takedown, seen by its visitors as
 * well as by the workspace that owns it. `publishPage` writes the workspace, photo and draft
 * straight into the local server's records, then publishes through server operations called as the
 * owner, and hands back the public URL for the browser to open. The tests check both what is shown
 * and what the server stored. The last one skips this setup and creates its page through the
 * screens.
 */
import type { Page } from '@playwright/test'
import sharp from 'sharp'
import type { LocalServer } from '../local/server.ts'
import { callOperation } from '../local/testServer.ts'
import { isoDay } from '../shared/pages/address/pageAddress.ts'
import {
  addPerson,
  addWorkspace,
  enterWorkspace,
  expect,
  GYM_SENDER,
  newestLink,
  press,
  signIn,
  test,
} from './brindlemark.ts'
import { typeWithSuggestions } from './touch.ts'

const PAGE = 'workspaces/w1/pages/spring'

/**
 * The order matters: the address is chosen and the form created before the page is published,
 * because the public URL contains the address and the form block needs the id that the server
 * returns. The returned `changeAddress` stays bound to the owner, so a test can rename the
 * workspace later.
 */
async function publishPage(server: LocalServer) {
  const { records, files, origin } = server
  const owner = addPerson(server, 'goliat@gym.se')
  addWorkspace(server, 'w1', { owner }, { name: 'Gym Goliat', locale: 'en' })
  records.set('workspaces/w1/mailSettings/sender', GYM_SENDER)
  const call = (name: string, data: object) => callOperation(server, name, { wsId: 'w1', ...data }, owner)
  const changeAddress = (handle: string) => call('setPagesHandle', { handle })
  await changeAddress('gym-goliat')
  const form = await call('createMailForm', { settings: { name: 'News', askName: true } })
  const { formId } = form.result as { formId: string }
  const photo = { kind: 'image', status: 'ready', storagePath: 'workspaces/w1/media/photo/original.png' }
  records.set('workspaces/w1/media/photo', photo)
  const drawn = sharp({ create: { width: 800, height: 400, channels: 3, background: '#357' } })
  // The bytes go to the same path that the media record names. They are a real PNG, since the
  // first test checks that the browser could decode the picture.
  files.write(photo.storagePath, await drawn.png().toBuffer(), 'image/png')
  const site = { id: 'site', label: 'What we offer', href: `${origin}/local/site` }
  const booking = { id: 'booking', label: 'Book', href: 'https://gym.se/boka' }
  const content = {
    blocks: [
      { id: 'hero', type: 'hero', heading: 'Try us for a week' },
      { id: 'gym', type: 'image', mediaId: 'photo', alt: 'The gym' },
      { id: 'links', type: 'links', items: [site, booking] },
      { id: 'form', type: 'form', formId, heading: 'Our news', button: 'Join in' },
    ],
  }
  records.set(PAGE, { kind: 'landing', name: 'Spring', slug: 'week', status: 'draft', content })
  const { result } = await call('publishPage', { pageId: 'spring' })
  return { url: (result as { url: string }).url, changeAddress, owner }
}

const readTodaysStats = ({ records, clock }: LocalServer) =>
  records.get(`${PAGE}/stats/${isoDay(clock.now())}`)

const heading = (page: Page, name: string) => page.getByRole('heading', { name })

test('a visitor looks at a page, follows a link and signs up', async ({ page, server }) => {
  const { url } = await publishPage(server)
  await page.goto(url)
  await expect(heading(page, 'Try us for a week')).toBeVisible()
  // An image that failed to load still has its alt text but a `naturalWidth` of 0, so finding it
  // by that text would prove too little.
  await expect(page.getByAltText('The gym')).not.toHaveJSProperty('naturalWidth', 0)
  await page.getByRole('link', { name: 'What we offer' }).click()
  await page.waitForURL(/\/local\/site/)
  await expect.poll(() => readTodaysStats(server)).toMatchObject({ views: 1, clicks: { links: { site: 1 } } })

  await page.goto(url)
  // The address lacks a top-level domain such as `.se`. Submitting it leads to a second form with
  // the button 'Sign up', where the corrected address is enough to go on.
  await page.getByLabel('Email').fill('ida@exempel')
  await page.getByLabel('name').fill('Ida')
  await press(page, 'Join in')
  await page.getByLabel('email').fill('ida@exempel.se')
  await press(page, 'Sign up')
  await expect(page.getByText('Nearly there!')).toBeVisible()
  await page.getByRole('link', { name: 'Back to the page' }).click()
  await expect(heading(page, 'Try us for a week')).toBeVisible()
  await page.goto(newestLink(server))
  await press(page, 'Yes, please')
  // One entry in the expected array also means exactly one conversation, so the incomplete first
  // attempt must leave none behind.
  await expect
    .poll(() => server.records.list('workspaces/w1/conversations'))
    .toMatchObject([{ email: 'ida@exempel.se', emailConsent: { status: 'confirmed' } }])
})

test('a changed form says which live pages must be published again', async ({ page, server }) => {
  const { url, owner } = await publishPage(server)
  // The copy under `spring2` uses the same form but is a draft. The message below must name
  // 'Spring' alone, so it fails if the draft is listed as well.
  server.records.set(`${PAGE}2`, { ...server.records.get(PAGE), name: 'Draft', status: 'draft' })
  await signIn(page, owner)
  await page.goto('/w/w1/email/settings')
  const form = page.getByRole('article', { name: 'News' })
  await form.getByText('Edit the form').click()
  await form.getByLabel('Ask for the first name').uncheck()
  await press(form, 'Save form')
  await expect(form.getByText(/After a change, publish again: Spring$/)).toBeVisible()

  const visitor = await page.context().newPage()
  const firstName = visitor.getByLabel('name')
  await visitor.goto(url)
  await expect(firstName).toBeVisible()
  await form.getByRole('link', { name: 'Spring' }).click()
  await press(page, 'Publish changes')
  await expect(page.getByText('Your page is live')).toBeVisible()
  await visitor.reload()
  // Waiting for the e-mail field first matters: a field also counts as hidden while the reloaded
  // page is still empty.
  await expect(visitor.getByLabel('Email')).toBeVisible()
  await expect(firstName).toBeHidden()
})

test('old URLs redirect to the page after the workspace has changed its address', async ({
  page,
  server,
}) => {
  const { url, changeAddress } = await publishPage(server)
  const newUrl = url.replace('gym-goliat', 'goliat-umea')
  // The second round returns to the first address, so the redirect has to turn round: first
  // `gym-goliat` leads to `goliat-umea`, then the other way. The inner loop opens both URLs each
  // time, one of which is current.
  for (const [handle, currentUrl] of [
    ['goliat-umea', newUrl],
    ['gym-goliat', url],
  ] as const) {
    await changeAddress(handle)
    for (const printedUrl of [url, newUrl]) {
      await page.goto(`${printedUrl}?utm_source=qr`)
      await expect(page).toHaveURL(`${currentUrl}?utm_source=qr`)
      await expect(heading(page, 'Try us for a week')).toBeVisible()
    }
  }
})

test('a page is reported, and later taken down by the nightly check of its links', async ({
  page,
  server,
  consoleWatch,
}) => {
  const { url } = await publishPage(server)
  await page.goto(url)
  await page.getByRole('link', { name: 'Report' }).click()
  await page.getByLabel('Spam').check()
  await press(page, 'Send report')
  await expect(heading(page, 'Thank you!')).toBeVisible()
  await page.getByRole('link', { name: 'Back to the page' }).click()
  await expect(page).toHaveURL(url)
  expect(server.records.list('pageReports')).toMatchObject([{ reason: 'spam', url }])

  await page.goto('/local/pages')
  await expect(page.getByText('Views: 2. Reports: 1.')).toBeVisible()
  await page.getByLabel('https://gym.se/boka').selectOption('unsafe')
  await page.getByRole('article').filter({ hasText: url }).getByRole('button', { name: 'Save' }).click()
  await press(page, 'Let a night pass')
  await expect(page.getByText('It has been taken down.')).toBeVisible()
  // The browser logs the 410 answer as an error, so it has to be allowed before the page is
  // opened.
  consoleWatch.allow(/status of 410/)
  await page.goto(url)
  await expect(heading(page, 'This page is no longer available')).toBeVisible()
})

test('a workspace chooses its address, and creates a first page in its brand colours', async ({
  page,
  server,
}) => {
  server.records.set('workspaces/w1/brand/profile', { language: 'sv', kit: { accent: '#c2410c' } })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/pages')
  const address = page.getByRole('textbox', { name: 'Your address' })
  // Cyrillic letters and dots are both refused with the same hint, whereas 'Gym Goliat' below is
  // accepted and becomes `gym-goliat` on saving.
  for (const refused of ['Спорт', 'www.goliat.se']) {
    await address.fill(refused)
    await expect(page.getByText('single hyphens')).toBeVisible()
    await address.clear()
  }
  await typeWithSuggestions(address, 'Gym Goliat')
  await expect(address).toHaveValue('Gym Goliat')
  await press(page, 'Save address')
  await expect(page.getByText(/\/gym-goliat$/)).toBeVisible()

  await page.getByRole('button', { name: 'New page' }).first().click()
  await page.getByRole('button', { name: /^Studio or gym offer/ }).click()
  await expect(page.getByLabel('Use my brand colours')).toBeChecked()
  await press(page, 'Use this template')
  // The dot demands a character after `/pages/`, so this waits for the new page's own URL; going
  // back earlier could leave the list instead.
  await page.waitForURL(/\/pages\/./)
  await page.goBack()
  await expect(page.getByText(/\/gym-goliat\/intro$/)).toBeVisible()
  await expect(page.getByRole('link', { name: 'Edit Studio or gym offer' })).toBeVisible()
  expect(server.records.list('workspaces/w1/pages')).toMatchObject([
    {
      kind: 'landing',
      status: 'draft',
      content: { lang: 'sv', theme: { style: 'sport', accent: '#c2410c' } },
    },
  ])
})
