/*
 * Works through the chat settings screen: the pause of auto-replies, saved replies, tags and
 * contact fields. The tests put records on the server, change them through the forms and compare
 * the records afterwards, where an edit must leave the other fields alone. Some records are also
 * changed behind an open form or while the browser is offline, to see which value wins and when it
 * is sent. Where the page may be ahead of the server, the record is polled; elsewhere a visible
 * message is awaited first and the record is read once.
 */
import {
  addPerson,
  addWorkspace,
  CONNECTION_LOST,
  enterWorkspace,
  expect,
  signIn,
  test,
} from './brindlemark.ts'

const SETTINGS = '/w/w1/chat/settings'

test('an owner changes how long auto-replies pause, and closes all their conversations', async ({
  page,
  server,
}) => {
  // The greeting is there to show that saving the pause keeps the other inbox fields.
  const owner = await enterWorkspace(page, server, { inbox: { pauseMinutes: 45, greeting: 'Hej' } })
  // Has no status at first, and is assigned to the person who signs in, so it counts as one of
  // their own.
  const conversation = { assignedTo: owner.uid, unread: 2, updatedAt: new Date() }
  server.records.set('workspaces/w1/conversations/c1', conversation)
  await page.goto('/w/w1/settings/inbox')
  await expect(page).toHaveURL(SETTINGS)
  const pause = page.getByLabel('Pause auto-replies after you answer')
  const save = page.getByRole('button', { name: 'Save' })
  // An array has to match in number and order: seven options, from "No pause" and "15 minutes" to
  // "240 minutes".
  await expect(pause.locator('option')).toHaveText([
    'No pause',
    ...[15, 30, 45, 60, 120, 240].map((n) => `${n} minutes`),
  ])
  await expect(pause).toHaveValue('45')
  // Save stays disabled as long as the form equals what is stored.
  await expect(save).toBeDisabled()
  await pause.selectOption('No pause')
  await save.click()
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  // "No pause" is stored as the number 0, not as a missing field.
  expect(server.records.get('workspaces/w1')).toMatchObject({ inbox: { pauseMinutes: 0, greeting: 'Hej' } })

  await page.getByRole('button', { name: 'Close all my conversations' }).click()
  await expect(page.getByText('Closed: 1')).toBeVisible()
  expect(server.records.get('workspaces/w1/conversations/c1')).toMatchObject({ status: 'closed' })
})

test('the blanks of a saved reply are filled in, and an edit can be cancelled and undone', async ({
  page,
  server,
}) => {
  await enterWorkspace(page, server)
  const starter = { title: 'Prices', text: 'Here you are: [link]. Open [days].' }
  server.records.set('workspaces/w1/savedReplies/r1', starter)
  await page.goto(SETTINGS)
  await page.getByRole('button', { name: 'Edit: Prices' }).click()
  // The first blank, "[link]", is selected already.
  await page.keyboard.type('salong.se/pris')
  // Pressing the button of a blank selects it in the text, so the words typed next replace
  // "[days]".
  await page.getByRole('button', { name: '[days]' }).click()
  await page.keyboard.type('all week')
  const text = 'Here you are: salong.se/pris. Open all week.'
  // The label can occur more than once on the page, and the first field belongs to the reply being
  // edited. The locator is looked up at each use, so it still works after the form was closed and
  // opened again.
  const reply = page.getByLabel('Reply', { exact: true }).first()
  await expect(reply).toHaveValue(text)

  await page.getByRole('button', { name: 'Cancel' }).click()
  await expect(page.getByText(starter.text)).toBeVisible()
  // Cancel closes the form and the list shows the stored text, but the typed text is kept for the
  // next edit. Only Undo changes goes back to the stored one.
  await page.getByRole('button', { name: 'Edit: Prices' }).click()
  await expect(reply).toHaveValue(text)
  await page.getByRole('button', { name: 'Undo changes' }).click()
  await expect(reply).toHaveValue(starter.text)
  await reply.fill(text)
  await page.getByRole('button', { name: 'Save' }).last().click()
  await expect(page.getByText(text)).toBeVisible()
  // The form disappears with the focus in it, so the focus has to return to the button that opened
  // it.
  await expect(page.getByRole('button', { name: 'Edit: Prices' })).toBeFocused()
  expect(server.records.get('workspaces/w1/savedReplies/r1')).toMatchObject({ title: 'Prices', text })

  await page.getByRole('button', { name: 'Delete: Prices' }).click()
  const question = page.getByRole('alertdialog')
  await question.getByRole('button', { name: 'Cancel' }).click()
  await expect(page.getByText(text)).toBeVisible()
  await page.getByRole('button', { name: 'Delete: Prices' }).click()
  await question.getByRole('button', { name: 'Delete' }).click()
  await expect(page.getByText('You have no saved replies yet.')).toBeVisible()
  await expect.poll(() => server.records.get('workspaces/w1/savedReplies/r1')).toBeUndefined()
})

test('a saved reply that is changed offline says that it is saved later', async ({
  page,
  server,
  consoleWatch,
}) => {
  // Has to be allowed before the browser goes offline, because failed requests are logged to the
  // console.
  consoleWatch.allow(CONNECTION_LOST)
  await enterWorkspace(page, server)
  server.records.set('workspaces/w1/savedReplies/r1', { title: 'Find us', text: 'Storgatan 1' })
  await page.goto(SETTINGS)
  await page.getByRole('button', { name: 'Edit: Find us' }).click()
  await page.context().setOffline(true)
  await page.getByLabel('Reply', { exact: true }).first().fill('Kungsgatan 2')
  await page.getByRole('button', { name: 'Save' }).last().click()
  // Found by its title, since the text changes during the test.
  const reply = page.getByRole('listitem').filter({ hasText: 'Find us' })
  await expect(reply.getByRole('alert')).toContainText('This is kept on your device')
  // The list shows the new text although the server still has "Storgatan 1".
  await expect(reply.getByRole('paragraph')).toHaveText('Kungsgatan 2')
  await page.context().setOffline(false)
  // Reconnecting may take a while, hence the long wait. Once the alert is gone the record can be
  // read without polling.
  await expect(reply.getByRole('alert')).toBeHidden({ timeout: 30_000 })
  expect(server.records.get('workspaces/w1/savedReplies/r1')).toMatchObject({ text: 'Kungsgatan 2' })
})

test('only the changed field of a saved reply is saved, and nothing after leaving', async ({
  page,
  server,
}) => {
  await enterWorkspace(page, server)
  const reply = 'workspaces/w1/savedReplies/r1'
  server.records.set(reply, { title: 'Find us', text: '[address]' })
  await page.goto(SETTINGS)
  await page.getByRole('button', { name: 'Edit: Find us' }).click()
  // The whole text is one blank and is selected on opening, so typing replaces "[address]"
  // completely.
  await page.keyboard.type('Storgatan 1')
  // Someone else changes both fields while the form is open. The untouched title follows the
  // server; the text keeps what was typed.
  server.records.set(reply, { title: 'Our new place', text: 'Kungsgatan 2' })
  // The change must have reached the form before Save is pressed, or the test would not cover this
  // case.
  await expect(page.getByLabel('Title').first()).toHaveValue('Our new place')
  await page.getByRole('button', { name: 'Save' }).last().click()
  await expect(page.getByRole('paragraph').filter({ hasText: 'Storgatan 1' })).toBeVisible()
  const saved = { title: 'Our new place', text: 'Storgatan 1' }
  await expect.poll(() => server.records.get(reply)).toMatchObject(saved)

  await page.getByRole('button', { name: 'Edit: Our new place' }).click()
  // Unlike Cancel, leaving the screen drops what was typed: the title is the stored one after
  // coming back.
  await page.getByLabel('Title').first().fill('Just trying')
  await page.getByRole('link', { name: 'Inbox' }).click()
  await expect(page.getByRole('heading', { name: 'Inbox', level: 1 })).toBeVisible()
  await page.goBack()
  await page.getByRole('button', { name: 'Edit: Our new place' }).click()
  await expect(page.getByLabel('Title').first()).toHaveValue('Our new place')
  expect(server.records.get(reply)).toMatchObject(saved)
})

test('tags are grouped by folder, and the next one goes into the same folder', async ({ page, server }) => {
  await enterWorkspace(page, server)
  for (let n = 1; n <= 12; n++) server.records.set(`workspaces/w1/tags/t${n}`, { name: `Tag ${n}` })
  await page.goto(SETTINGS)
  const tags = page.getByRole('button', { name: /^Edit: / })
  await expect(tags).toHaveCount(12)

  await page.getByLabel('Tag', { exact: true }).fill('Zebra')
  await page.getByLabel('Folder (optional)').fill('Wishes')
  await page.getByLabel('Colour').selectOption('Purple')
  await page.getByRole('button', { name: 'Add tag' }).click()
  await expect(page.getByRole('heading', { name: 'Wishes' })).toBeVisible()
  await expect(tags).toHaveCount(13)
  // Only the name is emptied after adding; folder and colour stay for the next tag.
  await expect(page.getByLabel('Tag', { exact: true })).toHaveValue('')
  await expect(page.getByLabel('Folder (optional)')).toHaveValue('Wishes')
  await expect(page.getByLabel('Colour')).toHaveValue('purple')

  // The name matches by substring. "Tag 9" is unique among the twelve, while "Tag 1" would also
  // find Tag 10, 11 and 12.
  await page.getByRole('button', { name: 'Edit: Tag 9' }).click()
  await page.keyboard.press('End')
  await page.keyboard.type('!')
  // The form for a new tag has this field too, and the edited tag comes first on the page.
  await page.getByLabel('Folder (optional)').first().fill('Wishes')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('button', { name: 'Edit: Tag 9!' })).toBeFocused()
  const renamed = { name: 'Tag 9!', folder: 'Wishes' }
  await expect.poll(() => server.records.get('workspaces/w1/tags/t9')).toMatchObject(renamed)
})

test('a contact field gets its key from its name, or another one', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.goto(SETTINGS)
  const [name, key] = [page.getByLabel('Field', { exact: true }), page.getByLabel('Key')]
  const add = page.getByRole('button', { name: 'Add field' })
  await name.fill('Hair type')
  await expect(key).toHaveValue('hair_type')
  // The key is tidied when the field loses focus: "Hair-Colour 2" is lower-cased, and its hyphen
  // and space become underscores, which gives "hair_colour_2".
  await key.fill('Hair-Colour 2')
  await key.blur()
  await expect(key).toHaveValue('hair_colour_2')
  await page.getByLabel('Type', { exact: true }).selectOption('Number')
  await add.click()
  await expect(page.getByRole('button', { name: 'Delete: Hair type' })).toBeVisible()
  await expect(key).toHaveValue('')
  await expect(page.getByLabel('Type', { exact: true })).toHaveValue('number')
  const added = { label: 'Hair type', type: 'number' }
  // The key is the id of the record, so the path itself proves which key was used.
  await expect.poll(() => server.records.get('workspaces/w1/fieldDefs/hair_colour_2')).toMatchObject(added)
})

test('a viewer can read the settings, and close their own conversations', async ({ page, server }) => {
  const [owner, viewer] = [addPerson(server, 'saga@salong.se'), addPerson(server, 'ove@salong.se')]
  addWorkspace(server, 'w1', { owner, viewer })
  server.records.set('workspaces/w1/savedReplies/r1', { title: '', text: 'See you soon!' })
  server.records.set('workspaces/w1/tags/t1', { name: 'VIP' })
  await signIn(page, viewer)
  await page.goto(SETTINGS)
  // Something loaded must be visible first, because a count of 0 would also be true on an empty
  // page.
  await expect(page.getByText('VIP')).toBeVisible()
  await expect(page.getByLabel('Pause auto-replies after you answer')).toBeDisabled()
  // An array with one text means exactly one button, so no edit, delete or save button may be
  // there.
  await expect(page.getByRole('main').getByRole('button')).toHaveText(['Close all my conversations'])
  await expect(page.getByRole('main').getByRole('textbox')).toHaveCount(0)
})
