/*
 * Tests sign-up forms from both sides: the owner who creates, edits, switches off and deletes
 * them, and the visitor who uses the embedded code on a foreign site. For the visitor, the code is
 * read from the editor, served by a small web server, and followed through the confirmation e-mail
 * to the stored contact. The other tests hold back a request or change records directly, to see
 * whether unsaved text survives and the editor follows along.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Locator } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { MINUTE_MS } from '../shared/durations.ts'
import { enterWorkspace, expect, newestLink, press, test } from './brindlemark.ts'

const SENDER = {
  companyName: 'Salong Saga AB',
  postalAddress: 'Storgatan 1, Umeå',
  fromName: 'Salong Saga',
  handle: 'saga',
  replyTo: 'hej@salong.se',
  tenantName: 'w1',
  status: 'active',
}

const readCode = (form: Locator, name: string) => form.getByRole('group', { name }).locator('pre').innerText()

const contactsIn = ({ records }: LocalServer) => records.list('workspaces/w1/conversations')

/**
 * Answers each path with the same page around `markup`, on a port that the system chooses. That
 * makes it another origin than the app, as a real website would be. The caller has to call
 * `close`. The empty icon keeps the browser from requesting one.
 */
async function serveWebsite(markup: string) {
  const site = createServer((_, response) => {
    response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' })
    response.end(`<!doctype html><title>Salong Saga</title><link rel="icon" href="data:,">${markup}`)
  })
  await new Promise<void>((resolve) => site.listen(0, '127.0.0.1', resolve))
  const { port } = site.address() as AddressInfo
  return { url: `http://127.0.0.1:${port}/`, close: () => site.close() }
}

test('a visitor of the salon’s own website signs up, confirms and gets the thank-you gift', async ({
  page,
  server,
}) => {
  server.records.set('workspaces/w1/mailSettings/sender', SENDER)
  server.records.set('workspaces/w1/brand/profile', { language: 'en' })
  server.records.set('workspaces/w1/tags/vip', { name: 'VIP' })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/email/settings')
  await press(page, 'New form')
  const form = page.getByRole('article', { name: 'Signup form 1' })
  await expect(form).toBeFocused()
  await form.getByText('Edit the form').click()
  await form.getByLabel('Heading').fill('News from the salon')
  await form.getByLabel('Ask for the first name').check()
  await form.getByLabel('VIP').check()
  await form.getByLabel('Thank-you gift').fill('Say SAGA10 for 10 % off')
  await press(form, 'Save form')
  await expect(form.getByText('Saved')).toBeVisible()
  await expect(form.getByText('Not saved yet')).toBeHidden()

  const site = await serveWebsite(await readCode(form, 'Code for your web site'))
  // The same person signs up twice on purpose. Both rounds send an e-mail, but only one contact
  // may exist at the end.
  for (const name of ['Ida', 'Ida']) {
    await page.goto(site.url)
    await page.getByPlaceholder('Your email address').fill('ida@exempel.se')
    await press(page, 'Sign up')
    await expect(page.getByRole('heading', { name: 'News from the salon' })).toBeVisible()
    // The address typed on the website must be carried over to the form's own page, where only the
    // first name is left to fill in.
    await expect(page.getByLabel('Your email address')).toHaveValue('ida@exempel.se')
    await page.getByLabel('Your first name').fill(name)
    await press(page, 'Sign up')
    await expect(page.getByText('Nearly there!')).toBeVisible()
    // Moves the server's clock on without waiting, so the two sign-ups are a minute apart for the
    // server.
    server.clock.advance(MINUTE_MS)
  }
  site.close()
  expect(server.outbox.list()).toHaveLength(2)

  await page.goto(newestLink(server))
  // Opening the link must not confirm anything yet, because mail programs also open links by
  // themselves. The gift appears after the button is pressed.
  await expect(page.getByText('SAGA10')).toBeHidden()
  await press(page, 'Yes, please')
  await expect(page.getByText('Say SAGA10 for 10 % off')).toBeVisible()
  await page.goto(server.outbox.list()[1]?.link?.url ?? '')
  await expect(page.getByText('Thank you, all done!')).toBeVisible()
  // Comparing with an array also checks its length, so a second contact for the same address would
  // fail here.
  expect(contactsIn(server)).toMatchObject([
    {
      email: 'ida@exempel.se',
      fields: { first_name: 'Ida' },
      tags: ['vip'],
      emailConsent: { status: 'confirmed' },
    },
  ])

  await page.goto('/w/w1/contacts')
  await page.getByRole('button', { name: 'Ida' }).click()
  await expect(page.getByText('Has said yes')).toBeVisible()
})

test('text that is typed while a form is saved is kept', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.goto('/w/w1/email/settings')
  await press(page, 'New form')
  const form = page.getByRole('article', { name: 'Signup form 1' })
  await form.getByText('Edit the form').click()
  let answer = () => {}
  // Holds the save request until the test calls `answer`. The promise stays resolved after that,
  // so the second save passes straight through.
  const released = new Promise<void>((resolve) => (answer = resolve))
  await page.route('**/updateMailForm', async (route) => {
    await released
    await route.continue()
  })
  const heading = () => server.records.list('workspaces/w1/mailForms')[0]?.heading
  // The space at the end is deliberate. The server stores “News”, which differs from what was
  // typed, and that answer must not overwrite the longer text entered in the meantime.
  await form.getByLabel('Heading').fill('News ')
  await press(form, 'Save form')
  await form.getByLabel('Heading').fill('News from Saga')
  answer()
  await expect.poll(heading).toBe('News')
  await expect(form.getByText('Not saved yet')).toBeVisible()
  await press(form, 'Save form')
  await expect.poll(heading).toBe('News from Saga')
})

test('a form is switched off, reopened after too many sign-ups, and deleted', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.goto('/w/w1/email/settings')
  await expect(page.getByText('Save a sender above first.')).toBeVisible()
  server.records.set('workspaces/w1/mailSettings/sender', SENDER)
  // The sender was stored without touching the page, so the hint has to vanish through a live
  // update and not a reload.
  await expect(page.getByText('Save a sender above first.')).toBeHidden()
  await press(page, 'New form')
  const form = page.getByRole('article', { name: 'Signup form 1' })
  // The link is read now because the form and its code are gone from the page by the time it is
  // needed.
  const link = await readCode(form, 'Link to the form’s page')
  await form.getByText('Edit the form').click()
  await form.getByLabel('Button').fill('Join us')
  await press(form, 'Switch off')
  await expect(form.getByRole('button', { name: 'Switch on' })).toBeVisible()
  // “Join us” was never saved. Switching the form off changes the stored form, and the editor must
  // keep the unsaved label all the same.
  await expect(form.getByLabel('Button')).toHaveValue('Join us')
  const [stored] = server.records.list('workspaces/w1/mailForms')
  // Sets the reason that many sign-ups would cause, without making them. The page created a single
  // form, so the first record is the right one.
  server.records.merge(`workspaces/w1/mailForms/${stored?.id}`, { disabledReason: 'flood' })
  await expect(form.getByText('Too many people signed up')).toBeVisible()
  await press(form, 'Switch on')
  await expect(form.getByText('Too many people signed up')).toBeHidden()

  await press(form, 'Delete')
  await press(page.getByRole('alertdialog'), 'Delete')
  await expect(page.getByText('You have no forms yet.')).toBeVisible()
  // The link may still be on websites after the deletion, so it has to answer with a readable page
  // along with the status 404.
  const answer = await page.request.get(link)
  expect([answer.status(), await answer.text()]).toEqual([
    404,
    expect.stringContaining('This form is closed'),
  ])
})
