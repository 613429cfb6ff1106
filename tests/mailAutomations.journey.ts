/*
 * Drives the pages for mail automations in a browser and checks the outcome on the screen and in
 * the records of the local server. Tests that need an existing automation store it with
 * addSequence before its page is opened. They then act on the page and read the record back with
 * stored. Some tests also change a record while the page is open, as another editor or the backend
 * would, to see what the page does with unsaved input.
 */
import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { addPerson, addWorkspace, enterWorkspace, expect, press, signIn, test } from './brindlemark.ts'
import { delayDatabaseUpdates } from './delays.ts'

const SEQUENCE = 'workspaces/w1/mailSequences/s1'
const PATH = '/w/w1/mail/automations'

/**
 * Reads the record as it is at this moment and waits for nothing. Callers therefore first wait for
 * a visible sign that the saving is done, or poll.
 */
const stored = ({ records }: LocalServer, path = SEQUENCE) => records.get(path)
/**
 * The number is the position of the e-mail, not its id, so it changes when an earlier e-mail is
 * removed. The exact match keeps "Email 1" from also finding "Email 10".
 */
const emailOf = (page: Page, n: number) => page.getByRole('group', { name: `Email ${n}`, exact: true })
const nameOf = (page: Page) => page.getByRole('textbox', { name: 'Name this automation' })

/**
 * Stores an automation with two e-mails. Steps and mails refer to each other: index 0 gives step
 * e1 with mail m1 and no wait, index 1 gives e2 with m2 and a wait of 1 day, and both mails name
 * s1 as their sequence. The given fields are spread last, so they can replace the defaults.
 * Without them, the automation has no trigger.
 */
function addSequence({ records }: LocalServer, fields: Record<string, unknown> = {}) {
  records.set('workspaces/w1/fieldDefs/city', { label: 'Ort', type: 'text' })
  const button = { type: 'button', label: 'Boka', href: 'https://salong.se/boka' }
  const steps = ['Hej', 'Tips'].map((subject, index) => {
    const mailId = `m${index + 1}`
    records.set(`workspaces/w1/campaigns/${mailId}`, {
      kind: 'sequence',
      sequenceId: 's1',
      status: 'draft',
      updatedAt: new Date(),
      content: { subject, preheader: 'Från salongen i {{city|stan}}', blocks: [button] },
    })
    return { id: `e${index + 1}`, mailId, delay: { n: index, unit: 'days' } }
  })
  records.set(SEQUENCE, { name: 'Nya kunder', status: 'draft', createdAt: new Date(), steps, ...fields })
}

test('an automation is created with a trigger, sending times and e-mails', async ({ page, server }) => {
  server.records.set('workspaces/w1/tags/t1', { name: 'Bokat' })
  await enterWorkspace(page, server)
  await page.goto(PATH)
  await press(page, 'New automation')
  // A new automation already holds one e-mail, so the two that are added below become numbers 2
  // and 3.
  await expect(emailOf(page, 1).getByText('Goes out right away.')).toBeVisible()

  await nameOf(page).fill('Nya kunder')
  await page.getByRole('combobox', { name: 'What starts it' }).selectOption('A tag is added to a contact')
  await page.getByRole('combobox', { name: 'Pick a tag' }).selectOption('Bokat')
  await page.getByLabel('Only at these times').check()
  // The end of the day is stored as hour 0, which is why the record below has "to: 0".
  await page.getByRole('combobox', { name: 'To', exact: true }).selectOption('24:00')
  // After these five presses the record still holds one day, so the window doesn't end up without
  // days.
  for (const day of ['Mon', 'Tue', 'Wed', 'Thu', 'Fri']) await press(page, day)
  await emailOf(page, 1).getByRole('spinbutton').fill('3')

  // Adding an e-mail also saves the typed changes.
  await press(page, 'Add an email')
  await expect(emailOf(page, 2).getByRole('button', { name: 'Remove' })).toBeVisible()
  await press(page, 'Add an email')
  await expect(emailOf(page, 3).getByRole('button', { name: 'Remove' })).toBeVisible()
  // Removing number 2 of 3 moves the last one up, so the group "Email 3" disappears.
  await emailOf(page, 2).getByRole('button', { name: 'Remove' }).click()
  await press(page.getByRole('alertdialog'), 'Remove')
  await expect(emailOf(page, 3)).toBeHidden()
  // The disabled button shows that nothing is left to save, so the record can be read without
  // polling.
  await expect(page.getByRole('button', { name: 'Save changes' })).toBeDisabled()
  const path = `workspaces/w1/mailSequences/${page.url().split('/').pop()}`
  // Extra properties are ignored here, but arrays must have the same length. This also proves that
  // only two steps are left.
  expect(stored(server, path)).toMatchObject({
    name: 'Nya kunder',
    trigger: { type: 'tag', tagId: 't1' },
    window: { from: 9, to: 0, days: [5] },
    steps: [{ delay: { n: 3, unit: 'hours' } }, { delay: { n: 2, unit: 'days' } }],
  })

  // The unit is changed without a press on "Save changes", and has to survive the way to the
  // e-mail editor and back.
  await emailOf(page, 1).getByRole('combobox').selectOption('days')
  await emailOf(page, 1).getByRole('button', { name: 'Edit email' }).last().click()
  await page.getByLabel('Subject').fill('Välkommen till oss')
  await press(page, 'Continue')
  await expect(emailOf(page, 1).getByText('Välkommen till oss')).toBeVisible()
  await expect(emailOf(page, 1).getByRole('combobox')).toHaveValue('days')
})

test('an automation is started, paused, resumed and archived, and shows what prevents its start', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/status of 400/)
  // The trigger has a type but no tag, so the first start is refused.
  addSequence(server, { trigger: { type: 'tag' } })
  server.records.set('workspaces/w1/mailForms/f1', { name: 'Sajten', createdAt: new Date() })
  await enterWorkspace(page, server)
  await page.goto(`${PATH}/s1`)
  await press(page, 'Start')
  await expect(page.getByRole('alert')).toHaveText('Pick what starts the automation first.')
  await page.getByRole('combobox', { name: 'What starts it' }).selectOption('form')
  await expect(page.getByText(/in Checks first/)).toBeHidden()
  await press(page, 'Start')
  await expect(page.getByText('On', { exact: true })).toBeVisible()
  await expect(page.getByRole('alert')).toBeHidden()

  await press(page, 'Pause')
  await expect(page.getByText(/^You paused it/)).toBeVisible()
  await press(page, 'Resume')
  await press(page, 'Archive')
  await press(page.getByRole('alertdialog'), 'Archive')
  await expect(page.getByText(/^This automation is archived/)).toBeVisible()
  await expect(page.getByRole('button', { name: 'Save changes' })).toBeHidden()
  await page.getByRole('link', { name: 'All automations' }).click()
  await page.getByText('Archived (1)').click()
  await expect(page.getByRole('link', { name: /^Nya kunder/ })).toBeVisible()

  // This pause is written straight into the record, over the archived status. Unlike the pause by
  // the user above, it offers no way to resume.
  server.records.merge(SEQUENCE, { status: 'paused', pauseReason: 'complaints' })
  await page.getByRole('link', { name: /^Nya kunder/ }).click()
  await expect(page.getByText(/too many people marked an email as spam/)).toBeVisible()
  await expect(page.getByRole('button', { name: 'Resume' })).toBeHidden()
})

test('leaving drops unsaved changes, and saving a wait keeps an e-mail that was added meanwhile', async ({
  page,
  server,
}) => {
  addSequence(server)
  await enterWorkspace(page, server)
  await page.goto(`${PATH}/s1`)
  const save = page.getByRole('button', { name: 'Save changes' })
  await nameOf(page).fill('Vänner')
  await expect(save).toBeEnabled()
  await page.getByRole('link', { name: 'All automations' }).click()
  await page.getByRole('link', { name: /^Nya kunder/ }).click()
  await expect(nameOf(page)).toHaveValue('Nya kunder')
  await expect(save).toBeDisabled()

  await emailOf(page, 2).getByRole('spinbutton').fill('5')
  const { steps } = stored(server) as { steps: object[] }
  const added = { id: 'e3', mailId: null, delay: { n: 1, unit: 'days' } }
  // Imitates another editor who renames the automation and adds a third e-mail while the wait of 5
  // days is still unsaved here.
  server.records.merge(SEQUENCE, { name: 'Gäster', steps: [...steps, added] })
  await expect(emailOf(page, 3)).toBeVisible()
  await save.click()
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  // Saving may write only what was typed on this page. The second wait goes from 1 to 5, while the
  // other editor's name and step e3 stay.
  expect(stored(server)).toMatchObject({
    name: 'Gäster',
    steps: [{ delay: { n: 0 } }, { delay: { n: 5 } }, { id: 'e3' }],
  })
})

test('text that is typed and saved while an e-mail is being added loses neither the text nor the e-mail', async ({
  page,
  server,
}) => {
  addSequence(server)
  await enterWorkspace(page, server)
  await page.goto(`${PATH}/s1`)
  // The slow answer keeps the adding under way while the name is typed and saved.
  server.faults.add({ name: 'saveMailSequence', delayMs: 1500 })
  await press(page, 'Add an email')
  await nameOf(page).fill('Vänner')
  await press(page, 'Save changes')
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  // An empty object matches any step, so this checks the number: two stored steps and the added
  // one.
  expect(stored(server)).toMatchObject({ name: 'Vänner', steps: [{}, {}, {}] })

  // The page gets the changed record later than the answer.
  delayDatabaseUpdates(server, 2500)
  server.records.merge(SEQUENCE, { name: 'Kunder' })
  await expect(nameOf(page)).toHaveValue('Kunder')
  // The wait begins before the press, because a quick answer could otherwise be missed.
  const answer = page.waitForResponse('**/saveMailSequence')
  await press(page, 'Add an email')
  await nameOf(page).fill('Gäster')
  await answer
  // At this moment the page can know the fourth e-mail only from the answer, since the changed
  // record is still held back.
  await press(page, 'Save changes')
  // "Saved" may still be shown from the first saving, so the record itself is polled.
  await expect.poll(() => stored(server)?.name).toBe('Gäster')
  const mail = { mailId: expect.any(String) }
  expect(stored(server)).toMatchObject({ steps: [mail, mail, mail, mail] })
})

test('a viewer can look at an automation, but not change it', async ({ page, server }) => {
  const [saga, vera] = [addPerson(server, 'saga@salong.se'), addPerson(server, 'vera@salong.se')]
  addWorkspace(server, 'w1', { owner: saga, viewer: vera })
  // No tag with this id is stored, so the page writes "Deleted" where the name of the tag would
  // be.
  addSequence(server, { trigger: { type: 'tag', tagId: 'gone' } })
  await signIn(page, vera)
  await page.goto(PATH)
  await expect(page.getByRole('button', { name: 'New automation' })).toBeHidden()
  await page.getByRole('link', { name: /^Nya kunder/ }).click()
  await expect(page.getByText('You can look at this automation. Only editors can change it.')).toBeVisible()
  await expect(page.getByText('Starts when the tag Deleted is added')).toBeVisible()
  await expect(emailOf(page, 2).getByText('1 day after the email before')).toBeVisible()
  await expect(emailOf(page, 1).getByRole('button', { name: 'Edit email' })).toBeDisabled()
  await expect(page.getByLabel('Only at these times')).toBeDisabled()
})

test('a form gets only one welcome automation, even after Back', async ({ page, server }) => {
  server.records.set('workspaces/w1/mailForms/f1', { name: 'Sajten', createdAt: new Date() })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/email/settings')
  // Opening this address is enough to create the automation. Back must then lead to the settings,
  // and not to this address again.
  await page.goto(`${PATH}/welcome/f1`)
  await expect(page.getByRole('button', { name: 'Continue' })).toBeVisible()
  await page.goBack()
  await expect(page).toHaveURL(/email\/settings/)
  await page.goto(PATH)
  // Playwright refuses to click if two links match, so this step fails if a second welcome
  // automation exists.
  await page.getByRole('link', { name: /^Welcome email for Sajten/ }).click()
  await expect(page.getByText(/^This is the welcome email of the form Sajten/)).toBeVisible()
  await press(page, 'Delete')
  await press(page.getByRole('alertdialog'), 'Delete')
  await expect(page.getByText('No automations yet')).toBeVisible()
})
