/*
 * Tests the help chat as a panel that lives beside the screens: it has to follow the member from
 * one screen to the next, know which one is open, and forget the talk when its button closes it.
 * The questions go through the chat's own field, and the answers come from the help pages of the
 * local copy. A second journey, in Swedish on a phone, makes one call fail and sends the question
 * again.
 */
import type { Page } from '@playwright/test'
import { expect, press, test } from './brindlemark.ts'
import { enterWithChannels, openScreen } from './posting.ts'

const helpChat = (page: Page) => page.getByRole('dialog')

/**
 * Needs an open chat, and doesn't wait for the answer.
 */
async function ask(page: Page, question: string): Promise<void> {
  const field = helpChat(page).getByRole('textbox')
  await field.fill(question)
  await field.press('Enter')
}

test('the help chat knows the current screen, stays open on the next one, and is cleared when closed with its button', async ({
  page,
  server,
}) => {
  await enterWithChannels(page, server, ['facebook1'])
  // The media screen loads no failed posts itself, so a request for them comes from the help chat.
  const failedPostRequests: string[] = []
  await page.goto('/w/w1/media')
  // Listening starts before the reload, so a whole page load is recorded. The request body is
  // URL-encoded, hence `%22` for the quotes.
  page.on('request', (request) => {
    if (request.postData()?.includes('%22failed%22')) failedPostRequests.push(request.url())
  })
  await page.reload()
  await expect(page.getByText('No media yet')).toBeVisible()
  expect(failedPostRequests).toEqual([])
  await press(page, 'Help')
  await expect.poll(() => failedPostRequests).toHaveLength(1)

  await press(helpChat(page), 'How do I put text on a picture?')
  await expect(helpChat(page)).toContainText('From the help pages of this local copy.')
  // Escape must not end the chat: the next question goes to the same dialog without pressing Help
  // again.
  await page.keyboard.press('Escape')
  await openScreen(page, 'Channels')
  // Wait for the new screen. Until it has loaded, the help chat sends the old screen's name with a question.
  await expect(page.getByRole('heading', { name: 'Channels', level: 1 })).toBeVisible()
  await ask(page, 'What is the weather tomorrow?')
  await expect(helpChat(page)).toContainText('- How do I connect Instagram')
  await ask(page, 'Can Brindlemark write the post for me?')
  await helpChat(page).getByRole('link', { name: 'Brand voice' }).click()
  await expect(page).toHaveURL('/w/w1/settings/brand')
  await expect(helpChat(page)).toContainText('How do I put text on a picture?')

  await press(page, 'Help')
  await expect(helpChat(page)).toBeHidden()
  await press(page, 'Help')
  await expect(helpChat(page)).toContainText('Hello! Ask me')
  await expect(helpChat(page)).not.toContainText('picture')
})

test.describe('on a Swedish phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })

  test('a question that got no answer can be sent again', async ({ page, server, consoleWatch }) => {
    consoleWatch.allow(/status of 500/)
    await enterWithChannels(page, server, ['facebook1'])
    // Storage belongs to the site, so a page of it must be open already. The language applies from
    // the next load.
    await page.evaluate(() => localStorage.setItem('bm.locale', 'sv'))
    await page.goto('/w/w1/channels')
    await press(page, 'Hjälp')
    // Nothing removes this fault, so the second attempt relies on it hitting one call only.
    server.faults.add({ name: 'assistantChat', refuse: { status: 'INTERNAL', message: 'Ur funktion.' } })
    await ask(page, 'Hur schemalägger jag ett inlägg?')
    await expect(helpChat(page).getByRole('alert')).toContainText('Ur funktion.')
    await press(helpChat(page), 'Försök igen')
    await expect(helpChat(page)).toContainText('Ur hjälpen i den här lokala kopian.')
    // Sending again must not add a second copy of the question.
    await expect(helpChat(page).getByText('Hur schemalägger jag ett inlägg?')).toHaveCount(1)
    await helpChat(page).getByRole('link').click()
    await expect(page).toHaveURL(/\/w\/w1\/compose/)
    await expect(helpChat(page)).toContainText('Hur schemalägger')
  })
})
