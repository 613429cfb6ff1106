/*
 * Drives the inbox in a browser against a local server whose records the tests can read and write
 * directly. receiveInstagramMessage puts a customer's message in and returns the conversation id,
 * which ties the chat on screen to its record under workspaces/w1. Data that must be there from
 * the start is written before the inbox opens, and data that the page must react to is written
 * while it is open. Results are checked on screen and, where something is sent or saved, in the
 * records too, by polling when the page gives no sign that the request has finished.
 */
import type { Page } from '@playwright/test'
import { setRecord } from '../local/documents/records.ts'
import type { LocalServer } from '../local/server.ts'
import { addPerson, CONNECTION_LOST, expect, press, test } from './brindlemark.ts'
import { delayDatabaseUpdates } from './delays.ts'
import { dashboardCard, enterWithChannels, openScreen, receiveInstagramMessage } from './posting.ts'

/**
 * A string name matches any part of the accessible name, ignoring case. A row is therefore found
 * even if its button holds more text than the name, and 'Ek' finds both 'Ida Ek' and 'Olle Ek'.
 */
const row = (page: Page, name: string) => page.getByRole('listitem').getByRole('button', { name })
const thread = (page: Page, name: string) => page.getByRole('region', { name })
const answer = (page: Page) => page.getByRole('textbox', { name: 'Write an answer' })

/**
 * Gives undefined for a conversation without a record, so waiting for 0 cannot succeed on a wrong
 * id.
 */
const unreadOf = ({ records }: LocalServer, id: string) =>
  records.get<{ unread: number }>(`workspaces/w1/conversations/${id}`)?.unread

/**
 * Incoming messages are left out, so comparing the result with a whole list also checks the number
 * of answers: one sent twice would appear twice.
 */
const sentTo = ({ records }: LocalServer, id: string) =>
  records
    .list<{ direction: string; text: string }>(`workspaces/w1/conversations/${id}/messages`)
    .filter(({ direction }) => direction === 'out')
    .map(({ text }) => text)

test('a message arrives while another one is being answered', async ({ page, server }) => {
  const ida = receiveInstagramMessage(server, 'Ida Ek', 'Hej! Har ni tid på torsdag?')
  server.records.set('workspaces/w1/savedReplies/r1', { title: 'Book', text: 'Hej {name}, boka här.' })
  await enterWithChannels(page, server)
  await page.goto('/w/w1/inbox')
  await expect(thread(page, 'Ida Ek')).toContainText('torsdag')
  // This answer stays unfinished on purpose. It must not follow the user into Bo's chat, and it
  // must be back when Ida's is opened again.
  await answer(page).fill('Ja, klockan')

  const bo = receiveInstagramMessage(server, 'Bo Lind', 'Vad kostar en klippning?')
  await expect(row(page, 'Bo Lind')).toBeVisible()
  await expect(answer(page)).toHaveValue('Ja, klockan')
  await row(page, 'Bo Lind').click()
  await expect(thread(page, 'Bo Lind').getByRole('heading')).toBeFocused()
  await expect(answer(page)).toHaveValue('')
  await expect.poll(() => unreadOf(server, bo)).toBe(0)

  await press(page, 'Assign')
  await press(page, 'Assign to me')
  await press(page, 'Add tag')
  await page.getByRole('searchbox', { name: 'Tags' }).fill('Herr')
  await press(page, 'Create "Herr"')
  await expect(row(page, 'Bo Lind')).toContainText('Herr')
  await page.keyboard.press('Escape')
  // The slash opens the saved replies because the box is empty at this point. The chosen text 'Hej
  // {name}, boka här.' then has {name} filled with the first name, giving 'Hej Bo, boka här.'
  await answer(page).press('/')
  await page.getByRole('button', { name: /^Book/ }).click()
  await answer(page).press('Enter')
  await expect(thread(page, 'Bo Lind')).toContainText('Hej Bo, boka här.')
  await press(page, 'Close')
  await expect(row(page, 'Bo Lind')).toContainText('Closed')

  await row(page, 'Ida Ek').click()
  await expect(answer(page)).toHaveValue('Ja, klockan')
  // The closed chat stayed in the list while it was open, and leaves it now that another one is.
  // The next message from Bo brings it back.
  await expect(row(page, 'Bo Lind')).toHaveCount(0)
  receiveInstagramMessage(server, 'Bo Lind', 'Tack!')
  await expect(row(page, 'Bo Lind')).toContainText('You')
  // Puts the focus in the box and the caret after 'klockan', so that the keys typed further down
  // continue the sentence.
  await answer(page).press('End')
  // A date one second ahead makes these 300 conversations newer than the one being answered. The
  // open chat, its text and its focus must survive being pushed down by them.
  const subscriber = { platform: 'email', updatedAt: new Date(Date.now() + 1000) }
  server.records.commit(
    Array.from({ length: 300 }, (_, n) => setRecord(`workspaces/w1/conversations/s${n}`, subscriber)),
  )
  // Nothing should change in the box, so there is no event to wait for, and a fixed pause gives
  // the update time to arrive. The typing then goes to the page instead of the box, and lands
  // there only if the focus was kept.
  await page.waitForTimeout(1000)
  await page.keyboard.type(' tre.')
  await page.keyboard.press('Enter')
  await expect(thread(page, 'Ida Ek')).toContainText('Ja, klockan tre.')
  await expect.poll(() => sentTo(server, ida)).toEqual(['Ja, klockan tre.'])
  expect(sentTo(server, bo)).toEqual(['Hej Bo, boka här.'])
})

test('the chats stay in place when their tags arrive', async ({ page, server }) => {
  server.records.set('workspaces/w1/tags/t1', { name: 'Stamkund' })
  for (const name of ['Ida Ek', 'Bo Lind', 'Eva Berg']) {
    const id = receiveInstagramMessage(server, name, 'Hej!')
    // The conversation holds the tag's id, not its name, so a row cannot show 'Stamkund' until the
    // tag's own record has arrived.
    server.records.merge(`workspaces/w1/conversations/${id}`, { tags: ['t1'] })
  }
  await enterWithChannels(page, server)
  // The conversations must have reached the page before updates are delayed. Otherwise the rows
  // would be late as well, and there would be no position to compare.
  await expect(dashboardCard(page, 'Inbox')).toContainText('Ida Ek')
  delayDatabaseUpdates(server)
  await openScreen(page, 'Inbox')
  const place = await row(page, 'Ida Ek').boundingBox()
  // Checked after measuring: if the tag is absent now, it was absent then too. The timeout of 1 ms
  // makes the test fail at once if the tag is already there, instead of retrying.
  await expect(row(page, 'Ida Ek')).not.toContainText('Stamkund', { timeout: 1 })
  await expect(row(page, 'Ida Ek')).toContainText('Stamkund')
  expect(await row(page, 'Ida Ek').boundingBox()).toEqual(place)
})

for (const hasTouch of [false, true]) {
  test.describe(`with a ${hasTouch ? 'touch screen' : 'mouse'}`, () => {
    // Touch support is fixed when the browser context is created, so it is set for the group and
    // not inside the test.
    test.use({ hasTouch })

    test('a saved reply is found and chosen with the keyboard, and asks for its blank', async ({
      page,
      server,
    }) => {
      const ida = receiveInstagramMessage(server, 'Ida Ek', 'Hej! Har ni tid på torsdag?')
      server.records.set('workspaces/w1/savedReplies/r1', { title: 'Opening hours', text: 'Vi har öppet.' })
      server.records.set('workspaces/w1/savedReplies/r2', { title: 'Prices', text: 'Se [link] för priser.' })
      await enterWithChannels(page, server)
      await page.goto('/w/w1/inbox')
      // Opening the list once with the button shows that the replies have loaded before the quick
      // keyboard route depends on them.
      await press(page, 'Saved replies')
      await expect(page.getByRole('button', { name: /^Prices/ })).toBeVisible()
      await page.keyboard.press('Escape')
      await answer(page).click()
      // The slash opens the search and the letters after it go into the search box, leaving
      // 'pric'. Enter then takes the match, 'Prices'.
      await page.keyboard.type('/pric')
      await expect(page.getByRole('searchbox', { name: 'Saved replies' })).toHaveValue('pric')
      await page.keyboard.press('Enter')
      await expect(answer(page)).toHaveValue('Se [link] för priser.')
      await press(page, 'Send')
      await press(page.getByRole('alertdialog'), 'Cancel')
      // No click comes before this typing, so cancelling must return the focus to the box with
      // '[link]' selected. The typed text replaces it: 'Se [link] för priser.' becomes 'Se
      // salong.se för priser.' The single entry in the final list shows that the first Send sent
      // nothing.
      await page.keyboard.type('salong.se')
      await press(page, 'Send')
      await expect.poll(() => sentTo(server, ida)).toEqual(['Se salong.se för priser.'])
    })
  })
}

test('on a phone, the list, conversation and contact are separate screens, and Back returns to the previous one', async ({
  page,
  server,
}) => {
  await page.setViewportSize({ width: 390, height: 800 })
  const ida = receiveInstagramMessage(server, 'Ida Ek', 'Hej!')
  // Nine later messages put Ida's chat at the bottom of the list, and nine extra fields make the
  // contact screen long enough to test that Save stays in view.
  for (let n = 1; n <= 9; n++) {
    receiveInstagramMessage(server, `Person ${n}`, 'Tack!')
    server.records.set(`workspaces/w1/fieldDefs/f${n}`, { label: `Field ${n}`, type: 'text' })
  }
  await enterWithChannels(page, server)
  await page.goto('/w/w1/inbox')
  await expect(row(page, 'Ida Ek')).toBeVisible()
  // On this width the list opens without a conversation, so nothing has been read yet.
  expect(unreadOf(server, ida)).toBe(1)

  await row(page, 'Ida Ek').click()
  await expect.poll(() => unreadOf(server, ida)).toBe(0)
  await answer(page).fill('Hej Ida')
  await press(page, 'Contact')
  const saveButton = page.getByRole('button', { name: 'Save', exact: true })
  await page.getByLabel('Email address').fill('ida@ek.se')
  await expect(saveButton).toBeInViewport({ ratio: 1 })
  await saveButton.click()
  await expect
    .poll(() => server.records.get(`workspaces/w1/conversations/${ida}`))
    .toMatchObject({ email: 'ida@ek.se' })
  await page.goBack()
  await expect(answer(page)).toHaveValue('Hej Ida')
  // Going back could restore the text from memory, but a reload shows that it has been stored.
  await page.reload()
  await expect(answer(page)).toHaveValue('Hej Ida')
  // With large text, a phone has no more room than this.
  await page.setViewportSize({ width: 390, height: 300 })
  await answer(page).press('Enter')
  await expect(thread(page, 'Ida Ek').getByText('Hej Ida')).toBeInViewport()
  await page.keyboard.press('Tab')
  await page.getByRole('button', { name: 'Inbox', exact: true }).press('Enter')
  // The answer has moved the chat to the top of the list.
  await expect(row(page, 'Ida Ek')).toBeFocused()
  await expect(row(page, 'Ida Ek')).toBeInViewport()
  // The pattern ends right after 'inbox', so an address that still named a conversation would
  // fail.
  await expect(page).toHaveURL(/\/inbox$/)
})

test('an answer is sent only once if its confirmation is lost', async ({ page, server, consoleWatch }) => {
  consoleWatch.allow(CONNECTION_LOST)
  const ida = receiveInstagramMessage(server, 'Ida Ek', 'Hej!')
  await enterWithChannels(page, server)
  await page.goto('/w/w1/inbox')
  // The request reaches the server, which stores the answer, but the page sees a broken
  // connection. A repeated attempt passes through the same handler, so a duplicate would show up
  // in the records.
  await page.route('**/sendInboxMessage', async (route) => {
    await route.fetch()
    await route.abort()
  })
  await answer(page).fill('Hej Ida')
  await answer(page).press('Enter')
  await expect(answer(page)).toHaveValue('')
  await expect(thread(page, 'Ida Ek').getByText('Hej Ida')).toHaveCount(1)
  expect(sentTo(server, ida)).toEqual(['Hej Ida'])
})

test('an answer that could not be sent waits in its box until somebody presses Send', async ({
  page,
  server,
  context,
  consoleWatch,
}) => {
  consoleWatch.allow(CONNECTION_LOST)
  await page.setViewportSize({ width: 390, height: 800 })
  const ida = receiveInstagramMessage(server, 'Ida Ek', 'Hej!')
  await enterWithChannels(page, server)
  await page.goto('/w/w1/inbox')
  await row(page, 'Ida Ek').click()
  await answer(page).fill('Ja, klockan tre')
  await context.setOffline(true)
  await press(page, 'Send')
  await expect(page.getByRole('alert')).toContainText('We cannot reach the server')
  await expect(answer(page)).toHaveValue('Ja, klockan tre')
  await context.setOffline(false)
  // The arrival of this message proves that the page is connected again. Only then does an empty
  // list of sent answers show that nothing was resent without a press on Send.
  receiveInstagramMessage(server, 'Ida Ek', 'Hallå?')
  await expect(thread(page, 'Ida Ek')).toContainText('Hallå?')
  expect(sentTo(server, ida)).toEqual([])
  await page.reload()
  await expect(answer(page)).toHaveValue('Ja, klockan tre')
  expect(sentTo(server, ida)).toEqual([])
  await press(page, 'Send')
  await expect(answer(page)).toHaveValue('')
  expect(sentTo(server, ida)).toEqual(['Ja, klockan tre'])
  // The stored copy of the text must be gone as well, or the reload would put the sent answer back
  // in the box.
  await page.reload()
  await expect(thread(page, 'Ida Ek')).toContainText('Ja, klockan tre')
  await expect(answer(page)).toHaveValue('')
})

test('the URL can open any conversation, and an invalid id opens the newest one', async ({
  page,
  server,
}) => {
  const eva = addPerson(server, 'eva@salong.se')
  const old = receiveInstagramMessage(server, 'Olle Ström', 'Hej då')
  server.records.merge(`workspaces/w1/conversations/${old}`, { status: 'closed', assignedTo: eva.uid })
  receiveInstagramMessage(server, 'Ida Ek', 'Hej!')
  await enterWithChannels(page, server)
  await page.goto(`/w/w1/inbox?c=${old}`)
  await expect(thread(page, 'Olle Ström')).toBeVisible()
  // These are an empty id, one that decodes to 'a/b' and so contains the separator used in record
  // paths, one wrapped in underscores, and a plain one that no conversation has.
  for (const id of ['', 'a%2Fb', '__id__', 'nobody']) {
    await page.goto(`/w/w1/inbox?c=${id}`)
    await expect(thread(page, 'Ida Ek')).toBeVisible()
  }
})

test('unread conversations are listed, however many newer ones there are', async ({ page, server }) => {
  receiveInstagramMessage(server, 'Olle Ek', 'Tack!')
  for (const text of ['Hej!', 'Har ni tid?']) receiveInstagramMessage(server, 'Ida Ek', text)
  // The 300 newer conversations carry no unread count, and the two unread ones lie behind them.
  const later = { platform: 'instagram', updatedAt: new Date(Date.now() + 1000) }
  const guests = Array.from({ length: 300 }, (_, n) => setRecord(`workspaces/w1/conversations/${n}`, later))
  server.records.commit(guests)
  await enterWithChannels(page, server)
  await dashboardCard(page, 'Inbox')
    .getByRole('link', { name: /^\d+ Unread$/ })
    .click()
  // A list of texts must match the rows in number and order. Ida comes first because she wrote
  // after Olle.
  await expect(row(page, 'Ek')).toContainText(['Ida Ek', 'Olle Ek'])
})
