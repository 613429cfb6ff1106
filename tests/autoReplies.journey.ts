/*
 * Tests auto-replies from both sides: a member builds, edits, pauses and deletes them in the
 * browser, while simulated Instagram customers write, comment and tap against the same local
 * server. Journeys about the editor go through createAutoReply and its sections; the others write
 * a finished auto-reply straight into the records under workspaces/w1/flows. What customers
 * received is read from their automaticLines, and what members see from the page. Several journeys
 * change the records while a screen is open, to play a colleague who works at the same time.
 */
import type { Page } from '@playwright/test'
import { setPrivateReplyError } from '../local/platforms/privateReplyErrors.ts'
import {
  addStep,
  answerWithPrices,
  createAutoReply,
  fillField,
  findTimeZone,
  InstagramCustomer,
  PRICE_LIST,
  type Sections,
  save,
  selectRadio,
} from './autoReplies.ts'
import { expect, press, test } from './brindlemark.ts'
import { delayDatabaseUpdates } from './delays.ts'
import { enterWithChannels, openScreen } from './posting.ts'

test('the simulated phone keeps an unsent comment when a reply arrives', async ({ page, server }) => {
  await enterWithChannels(page, server)
  server.records.set('workspaces/w1/flows/price', { ...PRICE_LIST, createdAt: new Date() })
  await page.setViewportSize({ width: 390, height: 640 })
  await page.goto('/local/messages')
  await page.getByRole('link', { name: 'Instagram: Saga (sample)' }).click()
  await page.getByRole('button', { name: 'Anna Lindqvist' }).click()
  const comment = page.getByRole('textbox', { name: 'Comment' })
  // The first box is sent and starts the auto-reply. The second one is left with unsent text,
  // which has to survive the updates that the answer and the chat cause on this page.
  await comment.first().fill('PRICE?')
  await comment.first().press('Enter')
  await comment.nth(1).fill('So lovely')
  await expect(page.getByText('Look in your messages!')).toBeVisible()
  await page.getByRole('link', { name: 'Would you like our price list?' }).click()
  await page.getByRole('button', { name: 'Yes, please' }).click()
  await expect(page.getByRole('link', { name: 'https://example.com/prices' })).toBeVisible()
  await expect(comment.nth(1)).toHaveValue('So lovely')
})

test('the inbox shows the messages of an auto-reply, and the link that the contact has opened', async ({
  page,
  server,
}) => {
  const saga = await enterWithChannels(page, server)
  await answerWithPrices(server, saga)
  const anna = new InstagramCustomer(server, 'Anna')
  anna.comments('price')
  anna.taps('Yes, please')
  // The link gets a utm_source on its way out, so the address that is opened is longer than the
  // one in the auto-reply.
  expect(await anna.opensLink()).toContain('https://example.com/prices?utm_source=brindlemark')
  await page.goto('/w/w1/inbox')
  await expect(page.getByRole('region', { name: 'Anna' })).toContainText('Here it is')
  await page.getByRole('button', { name: 'Contact', exact: true }).click()
  await expect(page.getByRole('link', { name: 'example.com/prices' })).toBeVisible()
})

const ACCOUNT = 'Instagram Saga (sample)'
/**
 * A mention in a story is recognised by this context and not by words, so it is sent along with an
 * empty text.
 */
const MENTION = { context: { type: 'story_mention' } }
const LINK = 'https://example.com/prices'
const pickPost = (page: Page) =>
  page
    .getByRole('button', { name: /^Instagram/ })
    .first()
    .click()
/**
 * fillField doesn't fill anything yet. It gives back a function that runs when the editor has
 * reached the section, which is why it can be called here without a page.
 */
const fillKeywords = fillField('Words or emoji to answer, with commas between', 'price')
/**
 * The keys are section titles in the editor. Null means that the test enters nothing there and
 * keeps what the template offers.
 */
const linkSections = { 'First message': null, 'Your link': fillField('Link', LINK) }
const webPageSections = { 'First message': null, 'Your link': fillField('Web page to send', LINK) }

/**
 * One template and how to try it out. The card is the title to pick and also becomes the
 * customer's name. The titles in sections have a second use: the loop below looks for "First
 * message" and "Your link" to decide whether the customer must tap first and whether there is a
 * link to open.
 */
interface Template {
  card: string
  sections: Sections
  startReply: (customer: InstagramCustomer) => void
  expectedText: string
}

/**
 * The group names "write" and "do" become part of the test titles. The templates of a group share
 * one workspace and are saved one after the other, so a customer's message must not fit an
 * auto-reply that was saved earlier.
 */
const TEMPLATES: Record<string, Template[]> = {
  write: [
    {
      card: 'Answer comments',
      sections: { Posts: pickPost, Words: fillKeywords, ...linkSections },
      // The keyword is "price", so this also shows that capitals and punctuation don't matter.
      startReply: (customer) => customer.comments('Price?'),
      expectedText: 'Here it is. Tell us what you think!',
    },
    {
      card: 'Answer messages',
      sections: { Accounts: null, Words: fillKeywords, ...linkSections },
      // The keyword "price" is found here inside the longer word "prices".
      startReply: (customer) => customer.writes('Your prices, please'),
      expectedText: 'Here are our prices.',
    },
    {
      card: 'Answer story replies',
      sections: { Accounts: null, Words: null, ...linkSections },
      startReply: (customer) => customer.writes('🔥', { context: { type: 'story_reply' } }),
      expectedText: 'Here it is:',
    },
    {
      card: 'Answer everything else',
      sections: { Accounts: null, 'When?': null, Message: null },
      // Contains no "price", as the keyword auto-reply saved before it in this group would
      // otherwise be the one to answer.
      startReply: (customer) => customer.writes('Do you have a car park?'),
      expectedText: 'We will answer soon',
    },
  ],
  do: [
    {
      card: 'Answer mentions',
      sections: { Accounts: null, 'Thank-you': null },
      startReply: (customer) => customer.writes('', MENTION),
      expectedText: 'Thank you for mentioning us!',
    },
    {
      card: 'Open a chat with a link',
      sections: {
        Accounts: selectRadio(ACCOUNT),
        'Link code': fillField('Code', 'window'),
        ...webPageSections,
      },
      // The chat is opened by a link and without a text. The code in the referral has to be the
      // one filled in under "Link code".
      startReply: (customer) => customer.writes('', { kind: 'referral', referral: { ref: 'window' } }),
      expectedText: 'Here you go:',
    },
    {
      card: 'Ask for a review',
      sections: {
        Accounts: null,
        'After what?': null,
        'Your link': fillField('Your review page', LINK),
      },
      startReply(customer) {
        customer.writes('Tuesday at ten?')
        customer.books()
      },
      expectedText: 'Thank you for choosing us!',
    },
  ],
}

for (const [what, templates] of Object.entries(TEMPLATES)) {
  test(`auto-replies from the templates for what people ${what} work as soon as they are saved`, async ({
    page,
    server,
  }) => {
    await enterWithChannels(page, server)
    for (const { card, sections, startReply, expectedText } of templates) {
      await test.step(card, async () => {
        await createAutoReply(page, card, sections)
        // A new customer for every template keeps the lines apart, so the last one can only come
        // from this try.
        const customer = new InstagramCustomer(server, card)
        startReply(customer)
        // Templates with a first message send the link after a tap, so the expected text is not
        // there before it.
        if ('First message' in sections) customer.taps('Yes, send the link')
        expect(customer.automaticLines.at(-1)).toContain(expectedText)
        if ('Your link' in sections) expect(await customer.opensLink()).toContain(LINK)
      })
    }
    // Each auto-reply must have taken exactly one customer to its end: four rows for "write" and
    // three for "do". If one had also answered another template's customer, its number would
    // differ.
    await expect(page.getByText('1 Got it all')).toHaveCount(templates.length)
  })
}

test('the answer to a question is saved in the contact, and decides the next step', async ({
  page,
  server,
}) => {
  await enterWithChannels(page, server)
  // The field has to exist before the editor opens, because the steps below pick "City" from a
  // list.
  server.records.set('workspaces/w1/fieldDefs/city', { label: 'City', type: 'text' })
  await createAutoReply(page, 'Answer mentions', {
    Accounts: null,
    async 'Thank-you'() {
      await press(page, 'Advanced')
      const question = await addStep(page, 'Ask a question')
      await question.getByLabel('Question', { exact: true }).fill('Where do you live?')
      await question.getByLabel('Save the answer in').selectOption('City')
      const condition = await addStep(page, 'Condition')
      await condition.getByLabel('Condition 1', { exact: true }).selectOption('Contact field')
      await condition.getByLabel('Pick a contact field').selectOption('City')
      // Written in lower case on purpose: the answer "Umeå" must still meet the condition.
      await condition.getByLabel('Value').fill('umeå')
      const nearby = await addStep(page, 'Message')
      await nearby.getByLabel('Message', { exact: true }).fill('Come by on Saturday!')
      const faraway = await addStep(page, 'Message')
      await faraway.getByLabel('Message', { exact: true }).fill('We also send parcels.')
      // This comes last because the target can't be picked before it exists. The added steps count
      // from the question: question 1, condition 2, Saturday 3, parcels 4. The thank-you before
      // them has no part in the numbering.
      await condition.getByLabel('Otherwise').selectOption('Step 4: Message')
    },
  })

  const receivedMessages = ['Umeå', 'Kiruna'].map((city) => {
    const customer = new InstagramCustomer(server, `Anna in ${city}`)
    customer.writes('', MENTION)
    customer.writes(city)
    return customer.automaticLines
  })
  const opening = [expect.stringContaining('Thank you'), 'Where do you live?']
  // Umeå meets the condition, goes on to step 3 and then simply continues to step 4, so that
  // customer gets both messages. Kiruna jumps from the condition to step 4 and gets only the
  // parcels.
  expect(receivedMessages).toEqual([
    [...opening, 'Come by on Saturday!', 'We also send parcels.'],
    [...opening, 'We also send parcels.'],
  ])
  await page.goto('/w/w1/inbox')
  await page.getByRole('listitem').getByRole('button', { name: 'Anna in Umeå' }).press('Enter')
  await press(page, 'Contact')
  // The contact keeps the answer as it was written, with its capital, and not the value from the
  // condition.
  await expect(page.getByLabel('City')).toHaveValue('Umeå')
})

test('a message that is limited to the daytime waits until the morning', async ({ page, server }) => {
  await enterWithChannels(page, server)
  // The test can run at any time of day, so the workspace's time zone is chosen to fit the clock
  // instead of waiting for the evening.
  server.records.merge('workspaces/w1', { timezone: findTimeZone(22) })
  await createAutoReply(page, 'Answer mentions', {
    Accounts: null,
    async 'Thank-you'() {
      await press(page, 'Advanced')
      const wait = await addStep(page, 'Wait')
      await wait.getByRole('switch', { name: 'Only go on between certain times' }).click()
      const offer = await addStep(page, 'Message')
      await offer.getByLabel('Message', { exact: true }).fill('Good morning! Coffee is on us today.')
    },
  })

  const anna = new InstagramCustomer(server, 'Anna')
  anna.writes('', MENTION)
  // Counted from 22 o'clock, eight hours lead to about 6 in the morning, which is still too early.
  // The three hours below add up with these and lead to about 9, when the message may go out.
  anna.waitsMinutes(8 * 60)
  expect(anna.automaticLines).toEqual([expect.stringContaining('Thank you')])
  anna.waitsMinutes(3 * 60)
  expect(anna.automaticLines.at(-1)).toBe('Good morning! Coffee is on us today.')
})

test('auto-replies wait while a member talks with somebody', async ({ page, server }) => {
  await enterWithChannels(page, server)
  server.records.set('workspaces/w1/flows/price', {
    trigger: { type: 'dm_keyword', keywords: ['price'] },
    steps: [
      { type: 'message', text: 'A cut is 40.' },
      { type: 'delay', amount: 5, unit: 'minutes' },
      { type: 'message', text: 'Shall we find you a time?' },
    ],
  })
  const anna = new InstagramCustomer(server, 'Anna')
  anna.writes('Price?')
  await page.goto('/w/w1/inbox')
  await page.getByRole('textbox', { name: 'Write an answer' }).fill('Hi Anna, Saga here!')
  await press(page, 'Send')
  // The pause has to be in place before the customer's time moves on. Otherwise the second message
  // could go out before the member's answer takes effect.
  await expect(page.getByText('Auto-replies paused until')).toBeVisible()
  anna.waitsMinutes(10)
  anna.writes('And the price for my son?')
  // Ten minutes have passed, yet the message that was due after five is missing. The second
  // question about a price starts nothing either and just leaves the mark skipped_paused.
  expect(anna.automaticLines).toEqual(['A cut is 40.', 'skipped_paused'])
  await press(page, 'Resume')
  // Resuming sends the message that was held back, so the pause delays a started auto-reply and
  // doesn't cancel it. The page sends the request, hence the polling.
  await expect.poll(() => anna.automaticLines.at(-1)).toBe('Shall we find you a time?')
})

test('a failed answer to a comment is reported, and a member can send it again', async ({ page, server }) => {
  await enterWithChannels(page, server)
  server.records.set('workspaces/w1/flows/price', { ...PRICE_LIST, createdAt: new Date() })
  const anna = new InstagramCustomer(server, 'Anna')
  // The error is tied to this customer's path and must be set before she comments, since the
  // answer goes out at once.
  setPrivateReplyError(server, anna.path, 'blocked')
  anna.comments('Price?')
  await openScreen(page, 'Auto-replies')
  await page.getByRole('button', { name: '1 Not sent' }).click()
  const dialog = page.getByRole('dialog')
  await expect(dialog.getByRole('listitem')).toContainText('Anna')
  await press(page, 'Send again')
  // The error is still set, so the first new attempt has to fail as well, and say so.
  await expect(dialog.getByRole('status')).toContainText('It did not go out this time either')

  // Clearing the error lets the same button succeed, and the list then tells that a member sent
  // it.
  setPrivateReplyError(server, anna.path, undefined)
  await press(page, 'Send again')
  await expect(dialog.getByRole('listitem')).toContainText('One of you sent it again.')
  expect(anna.automaticLines.at(-1)).toBe('Would you like our price list?')
  await page.keyboard.press('Escape')
  await expect(page.getByRole('button', { name: 'Not sent' })).toBeHidden()
})

test('an auto-reply is only changed by saving it, a colleague’s pause stays, and deleting it asks first', async ({
  page,
  server,
}) => {
  await enterWithChannels(page, server)
  const path = 'workspaces/w1/flows/price'
  server.records.set(path, { ...PRICE_LIST, createdAt: new Date() })
  const name = page.getByLabel('Name (only your team sees it)')
  // Goes back to the list and opens the auto-reply again, up to the section that has the name
  // field. Called a second time, it leaves the editor without saving, so the name typed before
  // must be gone.
  const openLastSection = async () => {
    await openScreen(page, 'Auto-replies')
    await page.getByRole('link', { name: 'Edit: Price list' }).click()
    await press(page, 'Your link')
  }
  await openLastSection()
  await name.fill('Just trying')
  await openLastSection()
  await expect(name).toHaveValue('Price list')
  await name.fill('Prices')
  // A colleague renames and pauses the auto-reply while the editor still has the older version
  // open. Saving then writes the name typed here, "Prices", over "Our prices", but must leave
  // enabled at false, because this member never touched it.
  server.records.merge(path, { name: 'Our prices', enabled: false })
  await save(page)
  await expect(page.getByRole('listitem').filter({ hasText: 'Prices' })).toContainText('Paused')
  expect(server.records.get(path)).toMatchObject({ name: 'Prices', enabled: false })

  await press(page, 'Delete auto-reply: Prices')
  await press(page.getByRole('alertdialog'), 'Delete')
  await expect.poll(() => server.records.get(path)).toBeUndefined()
})

test('saving changes no contact field that has not loaded yet, and does not bring back a deleted one', async ({
  page,
  server,
}) => {
  await enterWithChannels(page, server)
  const allergies = { label: 'Allergier', type: 'list' }
  server.records.set('workspaces/w1/fieldDefs/allergies', allergies)
  const path = 'workspaces/w1/flows/price'
  // The two added steps refer to contact fields: "allergies" has a definition and "deleted" has
  // none. Saving must keep both steps, four in all, without creating or changing a definition.
  const steps = [
    ...PRICE_LIST.steps,
    { type: 'question', text: 'Any allergies?', key: 'allergies' },
    { type: 'setField', key: 'deleted', value: 'yes' },
  ]
  server.records.set(path, { ...PRICE_LIST, steps, createdAt: new Date() })
  // The list of contact fields never arrives.
  await page.route('**/Listen/**', async (route) => {
    // A request for the field definitions is neither continued nor answered, so it stays open. The
    // editor is thus kept in the state of still loading, which differs from an empty list or an
    // error. The route must be in place before the screen opens.
    if (!route.request().postData()?.includes('fieldDefs')) await route.continue()
  })
  await openScreen(page, 'Auto-replies')
  await page.getByRole('link', { name: 'Edit: Price list' }).click()
  await press(page, 'Your link')
  await page.getByLabel('Name (only your team sees it)').fill('Prices')
  await save(page)
  expect(server.records.get(path)).toMatchObject({ name: 'Prices', steps: { length: 4 } })
  // Exactly one definition, with its label and type as before. An editor that took "not loaded"
  // for "does not exist" would add or overwrite one here.
  expect(server.records.list('workspaces/w1/fieldDefs')).toEqual([{ ...allergies, id: 'allergies' }])
})

test('after auto-replies were saved, the browser’s Back leaves their list', async ({ page, server }) => {
  await enterWithChannels(page, server)
  await createAutoReply(page, 'Answer mentions', { Accounts: null, 'Thank-you': null })
  // Editing twice would leave several entries in the browser's history if saving added a new one
  // for the list. A single Back then would not get as far as the dashboard.
  for (const _time of ['first', 'second']) {
    await page.getByRole('link', { name: /^Edit: / }).click()
    await press(page, 'Thank-you')
    await save(page)
  }
  await page.goBack()
  await expect(page).toHaveURL(/dashboard$/)
})

test('on a phone, the reason why an auto-reply can’t be saved is visible beside the button', async ({
  page,
  server,
}) => {
  await enterWithChannels(page, server)
  server.records.set('workspaces/w1/flows/price', { ...PRICE_LIST, createdAt: new Date() })
  await page.goto('/w/w1/flows/price')
  await press(page, 'Your link')
  // Upright and on its side. In the second case only 390 pixels of height are left for the field,
  // the reason and the button.
  for (const [width, height] of [
    [390, 664],
    [844, 390],
  ] as const) {
    await page.setViewportSize({ width, height })
    await page.getByLabel('Link', { exact: true }).fill('our prices')
    await page.getByRole('button', { name: 'Save auto-reply' }).click()
    await expect(page.getByLabel('Link', { exact: true })).toBeFocused()
    // A ratio of 1 asks for the whole alert and the whole button, since a visible edge would
    // otherwise be enough to pass.
    await expect(page.getByRole('alert')).toBeInViewport({ ratio: 1 })
    await expect(page.getByRole('button', { name: 'Save auto-reply' })).toBeInViewport({ ratio: 1 })
  }
})

test('a link code that another auto-reply has taken meanwhile must be changed', async ({ page, server }) => {
  await enterWithChannels(page, server)
  await createAutoReply(page, 'Open a chat with a link', {
    Accounts: selectRadio(ACCOUNT),
    async 'Link code'() {
      const code = page.getByLabel('Code', { exact: true })
      const picture = page.getByRole('img', { name: 'QR code' })
      await code.fill('window')
      await expect(picture).toBeVisible()
      // A colleague takes the code while this editor is open. The picture was visible before, so
      // the code was free until then, and "Window" takes "window" as well because capitals don't
      // count.
      const trigger = { type: 'ref_link', refCode: 'Window' }
      server.records.set('workspaces/w1/flows/f1', { trigger, createdAt: new Date() })
      await expect(picture).toBeHidden()
      await press(page, 'Next')
      await expect(page.getByRole('alert')).toHaveText(
        'Another auto-reply already has this code. Pick another one.',
      )
      // The code is turned into a form that fits a link: "Dörren 2" becomes dorren-2, in lower
      // case, with o for ö and a hyphen for the space.
      await code.fill('Dörren 2')
    },
    ...webPageSections,
  })
  await expect(page.getByText('Chat opened by the link dorren-2')).toBeVisible()
})

test('nothing on the screen moves when the auto-replies arrive late', async ({ page, server }) => {
  await enterWithChannels(page, server)
  for (const id of ['a', 'b', 'c']) {
    server.records.set(`workspaces/w1/flows/${id}`, { ...PRICE_LIST, createdAt: new Date() })
  }
  // Set after the records are written and before the screen opens, so the list first appears
  // without its auto-replies.
  delayDatabaseUpdates(server)
  await page.evaluate(() => {
    // The entries are collected on the page's window, so the screen has to be opened within the
    // app. Loading a new document would lose them.
    const shifts: PerformanceEntry[] = []
    new PerformanceObserver((list) => shifts.push(...list.getEntries())).observe({ type: 'layout-shift' })
    Object.assign(window, { shifts })
  })
  await openScreen(page, 'Auto-replies')
  // All three rows must have arrived before the sum is read, as their arrival is what could push
  // the rest of the page down.
  await expect(page.getByRole('link', { name: 'Edit: Price list' })).toHaveCount(3)
  await expect(page.getByRole('heading', { name: 'In the chat' })).toBeVisible()
  // The shifts are added up to one score. 0.1 is the usual limit for a layout that counts as
  // stable.
  expect(await page.evaluate('shifts.reduce((sum, { value }) => sum + value, 0)')).toBeLessThan(0.1)
})

test('viewers can change nothing, and auto-replies of a suspended workspace can still be paused', async ({
  page,
  server,
}) => {
  // Changes the role in the signed-in person's own member record, so the same session goes from
  // viewer to editor without a new login.
  const { uid } = await enterWithChannels(page, server)
  const giveRole = (role: string) => server.records.merge(`workspaces/w1/members/${uid}`, { role })
  giveRole('viewer')
  server.records.set('workspaces/w1/flows/price', { ...PRICE_LIST, createdAt: new Date() })
  await page.goto('/w/w1/flows/price')
  await expect(page.getByText('People get an answer within seconds')).toBeVisible()
  await openScreen(page, 'Auto-replies')
  const row = page.getByRole('listitem').filter({ hasText: 'Price list' })
  // The row is awaited first, because a count of zero buttons would also pass before the list has
  // loaded.
  await expect(row).toBeVisible()
  await expect(row.getByRole('button')).toHaveCount(0)

  giveRole('editor')
  // Suspending must not take away the way to stop messages: the Pause button still has to appear
  // and work, and the stored auto-reply must end up disabled.
  server.records.merge('workspaces/w1', { suspended: true })
  await row.getByRole('button', { name: 'Pause: Price list' }).click()
  await expect(row).toContainText('Paused')
  await expect.poll(() => server.records.get('workspaces/w1/flows/price')).toMatchObject({ enabled: false })
})
