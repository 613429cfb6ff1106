/*
 * Drives the contacts screen in a browser against a local server, and checks both what the page
 * shows and what the server's records hold. Tests commit their records before they enter the
 * workspace, so the page starts from known data. Later merges and removals happen while the page
 * is open and check that changes reach it. Most tests share the three people that openContacts
 * stores, while the long-list test creates 200 contacts of its own.
 */
import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { setRecord } from '../local/documents/records.ts'
import type { LocalServer } from '../local/server.ts'
import type { Conversation } from '../shared/inbox/conversation.ts'
import type { FieldDef } from '../shared/inbox/fieldDef.ts'
import { enterWorkspace, expect, test } from './brindlemark.ts'

/**
 * The tests count on the gaps here. Two people carry the vip tag, one of those two has no email
 * address, and one name holds double quotes that the export has to escape.
 */
const PEOPLE = {
  ida: { participant: { name: 'Ida Ek', username: 'ida.ek' }, email: 'ida@exempel.se', tags: ['vip'] },
  olle: { participant: { name: 'Olle Öberg' }, tags: ['vip'], status: 'closed' },
  asa: { participant: { name: 'Åsa "Asse" Berg' }, email: 'asa@exempel.se' },
}

async function openContacts(page: Page, server: LocalServer) {
  const updatedAt = new Date()
  // The person is spread last, so a field in PEOPLE wins over the shared ones. A person without a
  // status is stored without one, and the export still writes "open" for them.
  server.records.commit([
    setRecord('workspaces/w1/tags/vip', { name: 'VIP' }),
    setRecord('workspaces/w1/tags/gym', { name: 'Gym' }),
    setRecord('workspaces/w1/fieldDefs/phone', { label: 'Mobil', type: 'text' }),
    ...Object.entries(PEOPLE).map(([id, person]) =>
      setRecord(`workspaces/w1/conversations/${id}`, { platform: 'instagram', updatedAt, ...person }),
    ),
  ])
  await enterWorkspace(page, server)
  await page.goto('/w/w1/contacts')
  // Waiting for the count ensures that all three contacts have reached the page before a test acts
  // on it.
  await expect(page.getByText('Contacts: 3.')).toBeVisible()
}

const person = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

test('contacts are filtered, saved as a list, tagged and exported', async ({ page, server }) => {
  await openContacts(page, server)
  await page.getByLabel('Tag', { exact: true }).selectOption('VIP')
  await page.getByLabel('Has an email address').check()
  await expect(person(page, 'Olle Öberg')).toBeHidden()

  await page.getByRole('button', { name: 'Save as a list' }).click()
  // The keys go to whatever has the focus, so the click before this must have put the focus in the
  // name field.
  await page.keyboard.type('VIP with email')
  await page.keyboard.press('Enter')
  await expect(page.getByText('The list "VIP with email" is saved.')).toBeVisible()
  // Both filters are cleared first. Otherwise the ones set by hand would still hide the person,
  // and the saved list would prove nothing.
  await page.getByLabel('Saved lists').selectOption('All contacts')
  await expect(person(page, 'Olle Öberg')).toBeVisible()
  await page.getByLabel('Saved lists').selectOption('VIP with email')
  await expect(person(page, 'Olle Öberg')).toBeHidden()
  // The second person selected below has no vip tag, so their row appears only without the filter.
  await page.getByLabel('Saved lists').selectOption('All contacts')

  await page.getByRole('checkbox', { name: 'Select Ida Ek' }).check()
  // A plain string matches part of a name, so its start is enough and the quotes can be left out.
  await page.getByRole('checkbox', { name: 'Select Åsa' }).check()
  await page.getByLabel('Choose tag').selectOption('Gym')
  await page.getByRole('button', { name: 'Add tag' }).click()
  await expect(page.getByText('Done. Contacts changed: 2')).toBeVisible()
  const people = server.records.list<Conversation>('workspaces/w1/conversations')
  // Keying by id makes the order of the records irrelevant, but the order of tags counts: the new
  // tag comes after the old one. The person who was not selected stays unchanged.
  expect(Object.fromEntries(people.map(({ id, tags }) => [id, tags]))).toEqual({
    asa: ['gym'],
    ida: ['vip', 'gym'],
    olle: ['vip'],
  })

  await page.getByRole('button', { name: 'Add name, birthday and phone' }).click()
  await expect(page.getByRole('columnheader', { name: 'Birthday' })).toBeVisible()
  const labels = server.records.list<FieldDef>('workspaces/w1/fieldDefs').map(({ label }) => label)
  // Three fields are added to the one from openContacts. The existing phone field keeps its label
  // "Mobil" and gets no duplicate.
  expect(labels.sort()).toEqual(['Birthday', 'First name', 'Last name', 'Mobil'])

  await page.getByRole('searchbox').fill('asse')
  // The wait starts before the click, because a download that began earlier would be missed.
  const downloading = page.waitForEvent('download')
  // Both people are still selected, but the search matches one of them. The button counts 2 and
  // the file gets 1, so the export takes those who are selected and also match.
  await page.getByRole('button', { name: 'Export selected (2)' }).click()
  const file = readFileSync(await (await downloading).path(), 'utf8')
  await expect(page.getByText('Contacts in the file: 1')).toBeVisible()
  expect(file).toContain('"Åsa ""Asse"" Berg",instagram,,asa@exempel.se,Gym,open')
  expect(file).not.toContain('Ida')
})

test('a long list shows every change, even before it is cached', async ({ page, server }) => {
  // A higher number means an older contact. Minutes above 59 roll over into hours, so c0 is dated
  // 03:20 UTC and c199 00:01.
  const many = Array.from({ length: 200 }, (_, n) =>
    setRecord(`workspaces/w1/conversations/c${n}`, {
      platform: 'instagram',
      participant: { name: `Kund ${n}` },
      updatedAt: new Date(Date.UTC(2026, 0, 1, 0, 200 - n)),
    }),
  )
  server.records.commit(many)
  await enterWorkspace(page, server)
  await page.goto('/w/w1/contacts')
  await expect(page.getByText('Contacts: 200.')).toBeVisible()
  server.records.remove('workspaces/w1/conversations/c150')
  server.records.merge('workspaces/w1/conversations/c160', { participant: { name: 'Ny Kund' } })
  await expect(page.getByText('Contacts: 199.')).toBeVisible()
  const first = page.getByRole('checkbox', { name: 'Select Kund 0' })
  await first.check()
  // Measured after the check, so anything the selection adds to the page is already in place.
  // Typing the tag name must then not move the row.
  const before = await first.boundingBox()
  await page.getByLabel('Name your first tag').pressSequentially('VIP')
  expect(await first.boundingBox()).toEqual(before)
  await page.getByRole('searchbox').fill('ny kund')
  await expect(person(page, 'Ny Kund')).toBeVisible()

  await page.getByRole('link', { name: 'Media' }).click()
  await expect(page.getByRole('heading', { name: 'Media', level: 1 })).toBeVisible()
  // The list must come back with 199 contacts, not the 200 it first loaded.
  await page.goBack()
  await expect(page.getByText('Contacts: 199.')).toBeVisible()
})

test('changes that arrive while another screen loads are visible on return', async ({ page, server }) => {
  await openContacts(page, server)
  await page.goto('/w/w1/inbox')
  await expect(page.getByText('Ida Ek').first()).toBeVisible()
  server.records.merge('workspaces/w1/conversations/ida', { participant: { name: 'Ida Lind' } })
  // Following the link keeps the app running, whereas a goto would load everything afresh and hide
  // a stale list.
  await page.getByRole('link', { name: 'Contacts' }).click()
  await expect(person(page, 'Ida Lind')).toBeVisible()
})

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 740 } })

  test('a contact opens over the list, and Back leads to the list', async ({ page, server }) => {
    await openContacts(page, server)
    await page.getByRole('button', { name: 'Filters' }).click()
    await page.getByLabel('Status').selectOption('Closed')
    await page.getByRole('button', { name: 'Filters 1' }).click()
    await person(page, 'Olle Öberg').click()
    await expect(page.getByRole('dialog')).toBeVisible()
    // Back must close the contact and keep the filter: the closed contact stays listed and the
    // others stay hidden.
    await page.goBack()
    await expect(page.getByRole('dialog')).toBeHidden()
    await expect(person(page, 'Olle Öberg')).toBeVisible()
    await expect(person(page, 'Ida Ek')).toBeHidden()

    await person(page, 'Olle Öberg').click()
    await expect(page.getByRole('dialog')).toBeVisible()
    await page.keyboard.press('Escape')
    // The second press finds the dialog already closing or closed. The URL check proves that it
    // does not lead one step further back, away from the list.
    await page.keyboard.press('Escape')
    await expect(page.getByRole('dialog')).toBeHidden()
    await expect(page).toHaveURL('/w/w1/contacts')

    await person(page, 'Olle Öberg').click()
    await page.getByRole('link', { name: 'Open the conversation' }).click()
    await expect(page.getByRole('heading', { name: 'Olle Öberg' })).toBeFocused()
  })
})
