/*
 * Plays the operator and the people affected by the operator's decisions side by side, each in a
 * browser context of their own. The page fixture is the operator, and visitors, owners and
 * applicants get extra contexts. All of them talk to one local server, so the order of steps
 * matters: one side acts, the test waits until the result shows, and then the other side goes on.
 * Several checks leave out a reload on purpose, to prove that a change reaches a page that is
 * already open.
 */
import type { Page } from '@playwright/test'
import { callOperation } from '../local/testServer.ts'
import {
  addPerson,
  addWorkspace,
  expect,
  newestLink,
  openAdmin,
  press,
  signIn,
  signInElsewhere,
  test,
} from './brindlemark.ts'

// Triples the time limit, since each test drives two or three browser contexts.
test.beforeEach(() => test.slow())

/**
 * Scoped to the admin navigation and matched exactly, so a link elsewhere on the page with similar
 * text is not clicked.
 */
const goTo = (page: Page, tab: string) =>
  page
    .getByRole('navigation', { name: 'Platform admin' })
    .getByRole('link', { name: tab, exact: true })
    .click()

const heading = (page: Page, name: string) => page.getByRole('heading', { name })

test('a reported page is taken down, fixed by its owner and restored', async ({
  page,
  server,
  browser,
  baseURL,
}) => {
  const saga = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { owner: saga }, { locale: 'en' })
  // Runs an operation as the owner without going through the browser. The data is spread last, so
  // a wsId in it would replace "w1".
  const call = (name: string, data: object) => callOperation(server, name, { wsId: 'w1', ...data }, saga)
  await call('setPagesHandle', { handle: 'salong-saga' })
  const hero = { id: 'hero', type: 'hero', heading: 'Win a free trip' }
  const content = { blocks: [hero] }
  server.records.set('workspaces/w1/pages/trip', { kind: 'landing', name: 'Trip', slug: 'trip', content })
  const { url } = (await call('publishPage', { pageId: 'trip' })).result as { url: string }

  // A new context shares no cookies or storage with the operator's page, so the visitor arrives
  // signed out.
  const visitor = await (await browser.newContext()).newPage()
  await visitor.goto(url)
  await visitor.getByRole('link', { name: 'Report' }).click()
  await visitor.getByLabel('A scam or something fake').check()
  await press(visitor, 'Send report')
  await expect(heading(visitor, 'Thank you!')).toBeVisible()

  await openAdmin(page, server)
  await goTo(page, 'Pages')
  await expect(page.getByRole('article')).toContainText('A scam or something fake')
  await press(page, 'Take down')
  const dialog = page.getByRole('dialog')
  // Options count from 0, so this is the third one. Its text and the sentence typed below end up
  // together in the "Why:" line.
  await dialog.getByLabel('Reason', { exact: true }).selectOption({ index: 2 })
  await dialog.getByLabel(/^What the owner reads/).fill('There is no trip.')
  // The page and the dialog both have a button with this name, so the press is limited to the
  // dialog.
  await press(dialog, 'Take down')
  await expect(page.getByText(/^Why: The page looked like a scam.* There is no trip\.$/)).toBeVisible()
  // Taking the page down does not settle the report, which stays listed until it is marked as
  // handled.
  await press(page, 'Mark as handled')
  await expect(page.getByText('No reports to look at.')).toBeVisible()
  await visitor.goto(url)
  await expect(heading(visitor, 'This page is no longer available')).toBeVisible()

  const owner = await (await browser.newContext({ baseURL })).newPage()
  await signIn(owner, saga, newestLink(server))
  await expect(owner.getByText('What we saw: There is no trip.')).toBeVisible()
  // Matching only the collapsed state means the click can open the section but never fold it.
  await owner.getByRole('button', { name: /^Top/, expanded: false }).click()
  await owner.getByRole('textbox', { name: 'Heading', exact: true }).fill('Win a haircut')
  // The edit is saved without a button, so the record is polled until it holds the new heading.
  // Without this wait the page could be put back with the old one.
  await expect
    .poll(() => server.records.get('workspaces/w1/pages/trip'))
    .toMatchObject({ content: { blocks: [{ heading: 'Win a haircut' }] } })

  await press(page, 'Put back')
  await press(page.getByRole('alertdialog'), 'Put back')
  await expect(page.getByRole('button', { name: 'Take down' })).toBeVisible()
  await visitor.goto(url)
  // The owner never published again, so putting the page back must also bring the edited content
  // to the visitor.
  await expect(heading(visitor, 'Win a haircut')).toBeVisible()
  // The owner's page has not been reloaded, so the notice has to disappear by itself.
  await expect(owner.getByText('Brindlemark took this page down')).toBeHidden()
})

test('people get access at once when an operator approves their request or email address', async ({
  page,
  server,
  browser,
  baseURL,
}) => {
  await openAdmin(page, server)
  await goTo(page, 'Early access')
  await page.getByLabel('Sign-up').selectOption('approval')
  await press(page, 'Save')
  // The disabled button is the sign that the setting is stored. The applicant signs in only after
  // that, so that the approval rule applies to them.
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled()

  const maja = await signInElsewhere(browser, addPerson(server, 'maja@naglar.se'), baseURL ?? '')
  await maja.getByLabel('Name').fill('Maja Lind')
  await maja.getByRole('button', { name: /access/ }).click()
  await expect(heading(maja, 'Welcome to Brindlemark')).toBeHidden()
  await press(page, 'Refresh')
  await page
    .getByRole('row', { name: /Maja Lind/ })
    .getByRole('button', { name: 'Approve' })
    .click()
  // No reload here either: the approval has to reach the applicant's open page.
  await expect(heading(maja, 'Welcome to Brindlemark')).toBeVisible()

  const bo = await signInElsewhere(browser, addPerson(server, 'bo@gym.se'), baseURL ?? '')
  await expect(heading(bo, 'Ask for early access')).toBeVisible()
  // This person has signed in but sent no request. Approving the address alone must be enough.
  await page.getByLabel('Let somebody in').fill('bo@gym.se')
  await press(page, 'Approve')
  await expect(heading(bo, 'Welcome to Brindlemark')).toBeVisible()
  // The count covers both ways in, one approved request and one approved address.
  await press(page, 'Approved (2)')
  await expect(page.getByRole('row', { name: /bo@gym.se/ })).toBeVisible()
})

test('a workspace gets another owner, and is deleted while the new owner has it open', async ({
  page,
  server,
  browser,
  baseURL,
}) => {
  const [saga, bo] = [addPerson(server, 'saga@salong.se'), addPerson(server, 'bo@salong.se')]
  addWorkspace(server, 'w1', { owner: saga, editor: bo }, { ownerUid: saga.uid })
  const other = await signInElsewhere(browser, bo, baseURL ?? '')
  await expect(other.getByLabel('Workspace')).toContainText('Editor')
  await openAdmin(page, server)
  await goTo(page, 'Workspaces')
  // The listener must exist before the press, because Playwright dismisses a browser dialog that
  // nobody listens for. The email address is the answer typed into the prompt.
  page.once('dialog', (dialog) => dialog.accept(bo.email))
  await press(page, 'Make owner')
  await expect(page.getByRole('row', { name: /Salong Saga/ })).toContainText(bo.email)
  await expect(other.getByLabel('Workspace')).not.toContainText('Editor')

  await press(page, 'Delete workspace')
  await press(page.getByRole('alertdialog'), 'Delete')
  await expect(page.getByText('Nothing here yet.')).toBeVisible()
  // The new owner had the workspace open when it was deleted, and lands on the welcome screen
  // without doing anything.
  await expect(heading(other, 'Welcome to Brindlemark')).toBeVisible()
})

test('an operator is added, and removed while at work', async ({ page, server, browser, baseURL }) => {
  const eva = await signInElsewhere(browser, addPerson(server, 'eva@brindlemark.com'), baseURL ?? '')
  // Opened before access is granted, so the note field used below can appear only if the new
  // rights reach the open page.
  await eva.goto('/admin/roadmap')
  await openAdmin(page, server)
  await goTo(page, 'Admins')
  await page.getByLabel(/^Email address/).fill('eva@brindlemark.com')
  await press(page, 'Add admin')
  const note = eva.getByRole('textbox', { name: /^A bug/ })
  await note.fill('The calendar jumps')
  // Slows two writes by 700 ms, which leaves time to type the next note while the first is being
  // saved.
  server.faults.add({ name: 'Write', times: 2, delayMs: 700 })
  await press(eva, 'Add')
  await note.fill('So does the queue')
  await expect(eva.getByRole('listitem').first()).toContainText('The calendar jumps')
  // Once the first note is stored, the field must still hold the second one. A save that cleared
  // the field on completion would wipe it.
  await expect.poll(() => server.records.list('adminInbox')).toHaveLength(1)
  await expect(note, 'the next note can be typed while one is being saved').toHaveValue('So does the queue')

  await press(page, 'Remove')
  await press(page.getByRole('alertdialog'), 'Remove')
  await expect(heading(eva, 'No admin access')).toBeVisible()
  // The note outlives its writer's access and still waits for the remaining operator.
  await goTo(page, 'Overview')
  await expect(page.getByRole('article')).toContainText('The calendar jumps')
  await press(page, 'Done')
  await expect(page.getByText('Nothing waits for you right now.')).toBeVisible()
})
