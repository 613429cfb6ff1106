/*
 * Plays conversations with Ruvo in a browser, along with its ideas, memory and routines, and
 * checks the result both on the page and in the records of the local server. A test enters a
 * workspace, seeds records or slows the server down, acts on the page, and then polls the records,
 * because a write may land some time after the click. sendMessage waits for an answer to be
 * complete, so that newestCard can be read straight after it. Page and test share one server with
 * its clock and outbox, which lets a test jump in time and read the mail that follows.
 */
import { TZDate } from '@date-fns/tz'
import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import type { ManagerMessage } from '../shared/manager/agent.ts'
import { advanceTime, enterWorkspace, expect, newestLink, press, signIn, test } from './brindlemark.ts'
import { enterWithChannels, navigateWithState, openScreen, posts, postText } from './posting.ts'

const messageField = (page: Page) => page.getByRole('textbox', { name: 'Ask for a post' })
/**
 * The match has to be exact, because the section name 'Ruvo' is also part of 'What Ruvo
 * remembers'.
 */
const openSection = (page: Page, name: string) =>
  page.getByRole('navigation', { name: 'Manager' }).getByRole('link', { name, exact: true }).click()

/**
 * Reads all threads of the workspace and keeps what members wrote, so a question that was sent
 * twice is found even if the second one started a thread of its own.
 */
const listMemberMessages = ({ records }: LocalServer) =>
  records
    .list('workspaces/w1/managerThreads')
    .flatMap(({ id }) => records.list<ManagerMessage>(`workspaces/w1/managerThreads/${id}/messages`))
    .filter(({ role }) => role === 'user')
    .map(({ text }) => text)

/**
 * The locator is resolved at each use. Once a further answer with a card arrives, the same
 * expression points at that later card.
 */
const newestCard = (page: Page) => page.getByRole('log').getByRole('article').last()

/**
 * Returns when the answer is there. The empty field shows that the message was taken, and only
 * then is the absence of the reading notice worth checking: before that, the notice might simply
 * not have appeared yet, and the wait would end too early.
 */
async function sendMessage(page: Page, words: string): Promise<void> {
  await messageField(page).fill(words)
  await press(page, 'Send')
  await expect(messageField(page)).toHaveValue('')
  await expect(page.getByText('Reading the workspace…')).toHaveCount(0)
}

test('the agent suggests a post, which is changed, corrected by hand and then scheduled', async ({
  page,
  server,
}) => {
  await enterWithChannels(page, server)
  server.records.set('workspaces/w1/ideas/i1', { text: 'Keratin at home', status: 'open' })
  await openScreen(page, 'Ruvo')
  await sendMessage(page, 'What should I post this week?')
  await expect(newestCard(page)).toContainText('Keratin at home')

  // The answer is held back for two seconds so that the change can be started while it is on its
  // way. The question is therefore sent step by step, as sendMessage would not return before the
  // answer.
  server.faults.add({ name: 'managerChat', delayMs: 2000 })
  await messageField(page).fill('Is anything stuck in the queue?')
  await press(page, 'Send')
  await press(newestCard(page), 'Change it')
  await expect(page.getByRole('log'), 'a change can be written meanwhile').toContainText(
    'Reading the workspace…',
  )
  await page.getByRole('textbox', { name: 'Change it' }).fill('Add a question at the end')
  // The answer moves the button.
  await expect(page.getByRole('log').getByText('Nothing is stuck.')).toBeInViewport()
  // The chat has a Send button too, so the press is limited to the card.
  await press(newestCard(page), 'Send')
  await page.getByText('The new version stands further down.').waitFor()
  // One button in the whole chat means that the card with the outdated version can no longer be
  // scheduled.
  await expect(page.getByRole('button', { name: 'Schedule' })).toHaveCount(1)
  await expect(page.getByRole('button', { name: 'Schedule' }), 'the new version is in sight').toBeInViewport()
  // toMatchObject also compares the length of an array, so this proves that the change rewrote the
  // one draft instead of adding a second post.
  expect(posts(server)).toMatchObject([{ status: 'draft' }])
  // The s flag lets the dot match line breaks. The question mark has to be the last character,
  // since the change asked for a question at the end.
  expect(posts(server)[0]?.baseText).toMatch(/Keratin at home.*\?$/s)

  await newestCard(page).getByRole('link', { name: 'Open' }).click()
  await postText(page).fill('Keratin at home: how often?')
  await openScreen(page, 'Ruvo')
  // Waits for the correction to reach the card before scheduling, so that Schedule is pressed on
  // the text that was written by hand.
  await expect(newestCard(page)).toContainText('how often?')
  await press(page, 'Schedule')
  const corrected = { status: 'scheduled', baseText: 'Keratin at home: how often?' }
  await expect.poll(() => posts(server)).toMatchObject([corrected])
  const [post] = posts(server)

  // The post may be scheduled for next week, so the calendar opens at its date.
  await navigateWithState(page, '/w/w1/calendar', { at: post?.scheduledAt })
  await expect(page.getByRole('button', { name: /^Scheduled\. .*Keratin at home/ })).toBeVisible()
})

test('a suggested post can’t be scheduled until its account is connected again', async ({ page, server }) => {
  await enterWithChannels(page, server, ['facebook1'])
  const account = server.records.get('workspaces/w1/channels/facebook1') ?? {}
  await openScreen(page, 'Ruvo')
  await sendMessage(page, 'What should I post this week?')
  // The account goes away after the suggestion was made, so the card still offers Schedule and the
  // refusal has to come from the press itself. The record was kept beforehand to be put back
  // unchanged.
  server.records.remove('workspaces/w1/channels/facebook1')
  await press(newestCard(page), 'Schedule')
  await expect(newestCard(page)).toContainText('Connect it again')
  expect(posts(server)).toMatchObject([{ status: 'draft' }])

  server.records.set('workspaces/w1/channels/facebook1', account)
  await press(newestCard(page), 'Change it')
  await page.getByRole('textbox', { name: 'Change it' }).fill('Try again')
  await press(newestCard(page), 'Send')
  await press(page, 'Schedule')
  await expect.poll(() => posts(server)).toMatchObject([{ status: 'scheduled' }])
})

test('what is typed during a slow save becomes an entry of its own', async ({ page, server }) => {
  await enterWorkspace(page, server)
  // Sorted, because slow saves may finish in another order than they were typed.
  const textsIn = (name: string) =>
    server.records
      .list(`workspaces/w1/${name}`)
      .map(({ text }) => text)
      .sort()
  await openScreen(page, 'Ruvo')
  await press(page, 'Ideas')
  const idea = page.getByRole('textbox', { name: /^An idea/ })
  // The delay has no limit on its number of uses, so each entry below is typed while an earlier
  // save may still be running.
  server.faults.add({ name: 'Write', times: Number.POSITIVE_INFINITY, delayMs: 700 })
  await idea.pressSequentially('Palm hearts')
  await page.getByRole('button', { name: 'Save idea' }).dblclick()
  // pressSequentially adds to what the field holds, where fill would replace it. If the field were
  // not emptied as soon as the save begins, this would end up behind 'Palm hearts'.
  await idea.pressSequentially('Moss balls')
  await idea.press('Control+Enter')
  await idea.pressSequentially('Curls')
  await idea.press('Control+Enter')
  // The list has to match exactly, so a second 'Palm hearts' from the double click would fail
  // here.
  await expect.poll(() => textsIn('ideas')).toEqual(['Curls', 'Moss balls', 'Palm hearts'])

  await openSection(page, 'What Ruvo remembers')
  const memory = page.getByRole('textbox', { name: 'Add something to remember' })
  await memory.pressSequentially('Busy in May')
  await memory.press('Enter')
  await memory.pressSequentially('Closed on Mondays')
  await memory.press('Enter')
  await expect(memory).toHaveValue('')
  await expect.poll(() => textsIn('managerMemory')).toEqual(['Busy in May', 'Closed on Mondays'])
})

test('the memory is edited as text', async ({ page, server }) => {
  await enterWorkspace(page, server)
  // entries() supplies the index as id: m0 is created on 1 January 2026 and m1 on 2 January, which
  // gives the two lines a definite order.
  for (const [id, text] of ['We close at six', 'Classes fill from the newsletter'].entries()) {
    const memory = { text, createdBy: 'ruvo', createdAt: new Date(2026, 0, 1 + id) }
    server.records.set(`workspaces/w1/managerMemory/m${id}`, memory)
  }
  await openScreen(page, 'Ruvo')
  await openSection(page, 'What Ruvo remembers')
  await press(page, 'Edit as text')
  const field = page.getByRole('textbox', { name: 'Edit as text' })
  await expect(field).toHaveValue('We close at six\nClasses fill from the newsletter')
  // One line is kept, one is inserted between the two, and the last is reworded.
  await field.fill('We close at six\nWe are busiest in January\nClasses fill from Instagram')
  await press(page, 'Save')
  await expect(field).toBeHidden()
  const memories = page.getByRole('main').getByRole('listitem')
  // An array of patterns checks the number and the order of the items, so the inserted line must
  // stay in the middle.
  await expect(memories).toContainText([
    /^We close at six/,
    /^We are busiest/,
    /^Classes fill from Instagram/,
  ])
  // The line that was not touched keeps its author. Storing the whole text as new entries would
  // lose this note.
  await expect(memories.first()).toContainText('Ruvo wrote this')
})

test('a routine runs at the right time when summer time begins, and its mail links to the chat', async ({
  page,
  server,
  browser,
}) => {
  test.setTimeout(90_000)
  // Months count from 0, so 2 is March: this is noon on 27 March 2027 in Stockholm, the day before
  // the clocks change.
  const noon = new TZDate(2027, 2, 27, 12, 0, 'Europe/Stockholm')
  // The clock is moved by a distance and not set to a time, hence the subtraction.
  server.clock.advance(noon.getTime() - server.clock.now())
  const saga = await enterWorkspace(page, server)
  await openScreen(page, 'Ruvo')
  await press(page, 'Routines')
  await press(page, 'Add a routine')
  await page.getByLabel('Name it').fill('Morning look')
  await page.getByLabel('What should I do each time?').fill('What is in the calendar next week?')
  await page.getByLabel('hour').selectOption('7')
  await page.getByLabel('Email the answer to me').check()
  await press(page, 'Save the routine')
  await expect(page.getByText('Every day at 07:00 · next Sun 28 Mar, 07:00')).toBeVisible()

  // Summer time begins in this night, so 07:00 is only 18 hours after noon.
  await advanceTime(page, server, 18 * 3_600_000)
  // That the next run is now on Monday shows that the one on Sunday was started, and at 07:00 by
  // the new time.
  await expect(page.getByText('next Mon 29 Mar, 07:00')).toBeVisible()
  expect(server.outbox.list()).toMatchObject([{ to: saga.email }])
  // A new context has no session, so the link in the mail has to lead to the chat by way of
  // signing in.
  const phone = await (await browser.newContext()).newPage()
  await signIn(phone, saga, newestLink(server))
  await phone.getByRole('heading', { name: 'Morning look' }).waitFor()
  await expect(phone.getByRole('log')).toContainText('What is in the calendar next week?')
})

test.describe('on a phone whose keyboard is open', () => {
  test.use({ viewport: { width: 390, height: 420 } })

  test('the chat scrolls to new messages, and keeps unsent text while another section is open', async ({
    page,
    server,
  }) => {
    await enterWithChannels(page, server)
    await page.goto('/w/w1/manager')
    await sendMessage(page, 'What should I post this week?')
    // The picture at the top of the last entry marks where the answer begins. With a ratio of 1 it
    // has to be in view completely.
    const avatar = page.getByRole('log').getByRole('listitem').last().locator('svg').first()
    await expect(avatar, 'a long answer is read from its beginning').toBeInViewport({ ratio: 1 })
    await sendMessage(page, 'Is anything stuck in the queue?')
    const answer = page.getByRole('log').getByRole('paragraph').last()
    // After a short answer, its last paragraph and the controls for writing must fit on the low
    // screen together.
    for (const one of [messageField(page), page.getByRole('button', { name: 'Send', exact: true }), answer]) {
      // Allows for fractions of a pixel.
      await expect(one).toBeInViewport({ ratio: 0.98 })
    }

    await messageField(page).fill('And what about')
    await press(page, 'Schedule')
    await expect.poll(() => posts(server)).toMatchObject([{ status: 'scheduled' }])
    const outcome = page.getByRole('article').getByRole('status').filter({ hasText: 'Scheduled' })
    await expect(outcome, 'it is said where somebody has pressed').toBeInViewport({ ratio: 1 })
    await openSection(page, 'What Ruvo remembers')
    await expect(page.getByRole('link', { name: 'What Ruvo remembers' })).toBeInViewport({ ratio: 1 })
    await openSection(page, 'Ruvo')
    await expect(messageField(page)).toHaveValue('And what about')
  })

  test('after creating a post from an idea, Back returns to the ideas', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const idea = { text: 'Keratin at home', status: 'open', createdAt: new Date() }
    server.records.set('workspaces/w1/ideas/i1', idea)
    await page.goto('/w/w1/manager')
    await press(page, 'Ideas')
    const makePost = page.getByRole('link', { name: 'Make a post' })
    await makePost.click()
    // Waits until the ideas have been left. Otherwise goBack could run before the link has added
    // its step to the history.
    await expect(makePost).toBeHidden()
    await page.goBack()
    await expect(makePost).toBeVisible()
  })
})

test('a question that another screen passes on is sent only once', async ({ page, server }) => {
  await enterWithChannels(page, server)
  // State that belongs to a history entry outlives a reload and is there again after Back, so the
  // page meets the same prompt several times below.
  await navigateWithState(page, '/w/w1/manager', { prompt: 'Is anything stuck in the queue?' })
  const answer = page.getByRole('log').getByText('Nothing is stuck')
  await answer.waitFor()
  await page.reload()
  await answer.waitFor()
  await openScreen(page, 'Media')
  await page.goBack()
  await answer.waitFor()
  await sendMessage(page, 'What is in the calendar next week?')
  // The exact list fails on a repeated question, in whichever thread it was stored.
  expect(listMemberMessages(server).sort()).toEqual([
    'Is anything stuck in the queue?',
    'What is in the calendar next week?',
  ])
})
