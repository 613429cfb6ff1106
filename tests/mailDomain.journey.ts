/*
 * Checks how a workspace gets its own domain for sending, from the typed name to the DNS records
 * and their later failure. Each test begins with a stored sender and works in the domain card of
 * the settings page. The DNS records are changed on a second page of the local server, and the
 * card learns of it only through check, which moves the clock first. Other states are written
 * directly into the records, and the open page has to follow.
 */
import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import {
  addPerson,
  addWorkspace,
  enterWorkspace,
  expect,
  type Person,
  press,
  signIn,
  test,
} from './brindlemark.ts'

const SETTINGS = '/w/w1/email/settings'

// The handle "saga" matters below: as long as no domain of the workspace works, the e-mails come
// from saga@mail and the rest of the shared address.
test.beforeEach(({ server }) => {
  server.records.set('workspaces/w1/mailSettings/sender', {
    handle: 'saga',
    fromName: 'Saga',
    companyName: 'Saga AB',
    postalAddress: 'Storgatan 1',
    replyTo: 'saga@salong.se',
    tenantName: 'w1',
    status: 'active',
  })
})

/**
 * The settings page also has the form of the sender, so fields and buttons of the domain are
 * looked up inside this card.
 */
const cardOf = (page: Page) => page.getByRole('region', { name: 'Send from your own domain' })

async function openDnsPage(page: Page): Promise<Page> {
  // A second tab of the same browser context leaves the settings page open, so its state between
  // two checks can be tested as well.
  const dns = await page.context().newPage()
  await dns.goto('/local/domains')
  return dns
}

/** Moves the clock, because the backend refuses two checks within a few seconds. */
async function check(page: Page, server: LocalServer) {
  // One minute is well beyond the few seconds in which a second check is refused, so no real
  // waiting is needed.
  server.clock.advance(60_000)
  await press(cardOf(page), 'Check')
}

test('an owner sets up a domain, which later breaks and is repaired', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/status of 400/)
  await enterWorkspace(page, server)
  await page.goto(SETTINGS)
  const card = cardOf(page)
  await card.getByLabel('Address').fill('HEJ ')
  await card.getByLabel('Domain').fill('https://www.Mail.Sålong.se/boka')
  await expect(card.getByText('Your emails will come from hej@mail.sålong.se')).toBeVisible()
  await press(card, 'Add domain')

  const records = card.getByRole('list', { name: 'The 3 records you need' }).getByRole('listitem')
  await expect(records.getByText('Not found yet')).toHaveCount(3)
  await expect(card.getByText('your emails come from saga@mail.')).toBeVisible()
  // Without these permissions, the test couldn't read back what the Copy button has put on the
  // clipboard.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  const name = records.first().getByRole('group', { name: 'Short name' })
  await press(name, 'Copy')
  const copied = await page.evaluate(() => navigator.clipboard.readText())
  // The short name leaves out the registered domain. For mail.sålong.se it ends in ".mail", after
  // 32 word characters and "._domainkey".
  expect(copied).toMatch(/^\w{32}\._domainkey\.mail$/)

  await card.getByLabel('Their email').fill('webb@byra.se')
  await press(card, 'Send the steps')
  await expect(card.getByText('Sent to webb@byra.se.')).toBeVisible()
  // The same address is entered again on purpose, since the steps go to an address only once a
  // day.
  await card.getByLabel('Their email').fill('webb@byra.se')
  await press(card, 'Send the steps')
  await expect(card.getByRole('alert')).toHaveText('The steps went to that address today already.')

  const dns = await openDnsPage(page)
  await press(dns, 'Put all records in place')
  await check(page, server)
  await expect(card.getByText('All records are in place.')).toBeVisible()
  await expect(card.getByRole('alert')).toBeHidden()
  await expect(page.getByText('Campaigns and automations are sent from hej@mail.sålong.se.')).toBeVisible()
  // Saving the sender must not switch the e-mails back to the shared address.
  await page.getByLabel('Company name').fill('Salong Saga AB')
  await press(page, 'Save sender')
  await expect(page.getByText('Saved. Your emails come from hej@mail.sålong.se.')).toBeVisible()
  // The details stay open during the visit in which the records were found. Only after the reload
  // are they folded away, although all three records still count as found.
  await expect(name).toBeVisible()
  await page.reload()
  await expect(records.getByText('Found')).toHaveCount(3)
  await expect(name).toBeHidden()

  // Spoils only the first CNAME record. One check has to notice it, explain the repair at that
  // record and fall back to the shared address.
  await dns
    .getByLabel(/^CNAME/)
    .first()
    .selectOption('doubled')
  await press(dns, 'Save')
  await check(page, server)
  await expect(card.getByText('Your domain stopped working')).toBeVisible()
  await expect(records.first()).toContainText('Delete the record and add it again with the short name.')
  await expect(page.getByText('Sent from "Saga" <saga@mail.')).toBeVisible()
  await press(dns, 'Put all records in place')
  await check(page, server)
  await expect(card.getByText('All records are in place.')).toBeVisible()
  // The repair happened during this visit, so the details are still open, as after the first
  // success.
  await expect(name).toBeVisible()
})

test('an owner changes the address of a domain and removes it', async ({ page, server, consoleWatch }) => {
  // The backend may have checked the domain itself in that moment, and refuses another check.
  consoleWatch.allow(/status of 400/)
  await enterWorkspace(page, server)
  await page.goto(SETTINGS)
  const card = cardOf(page)
  await card.getByLabel('Domain').fill('mail.salong.se')
  await press(card, 'Add domain')
  await press(card, 'Change address')
  const address = card.getByRole('textbox', { name: 'Address' })
  await expect(address).toBeFocused()
  // This name is refused while it is typed, before anything is saved, so the button stays
  // disabled.
  await address.fill('postmaster')
  await expect(card.getByText('That address is kept for mail systems.')).toBeVisible()
  await expect(card.getByRole('button', { name: 'Save address' })).toBeDisabled()
  await address.fill('nytt')
  // A check can change the record behind the card while the address is being edited. The typed
  // text has to survive that.
  await check(page, server)
  await expect(address).toHaveValue('nytt')
  await press(card, 'Save address')
  await expect(card.getByText('Your emails will come from nytt@mail.salong.se')).toBeVisible()

  await press(card, 'Change address')
  // Leaves an address half edited while the domain is removed. The next domain must begin with an
  // empty field, and its address must not be open for editing.
  await address.fill('gammalt')
  await press(card, 'Remove domain')
  await press(page.getByRole('alertdialog'), 'Remove domain')
  await expect(card.getByRole('textbox', { name: 'Domain' })).toHaveValue('')
  await card.getByLabel('Domain').fill('mail.gym.se')
  await press(card, 'Add domain')
  await expect(card.getByRole('button', { name: 'Change address' })).toBeVisible()
})

test('a domain is checked while it is typed, and a refusal by the backend is shown', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/status of 400/)
  addWorkspace(server, 'w2', { owner: addPerson(server, 'bo@gym.se') })
  // The domain already belongs to workspace w2. The page can't see this from the typed name, so
  // the refusal comes only after "Add domain".
  server.records.set('localMailDomains/mail.gym.se', { workspace: 'workspaces/w2' })
  await enterWorkspace(page, server)
  await page.goto(SETTINGS)
  const card = cardOf(page)
  const domain = card.getByLabel('Domain')
  for (const [typed, error] of [
    ['saga@salong.se', 'Enter only the domain, the part after the @.'],
    ['salong', 'That does not look like a domain.'],
    ['gmail.com', 'You cannot send from a free email service'],
  ] as const) {
    // These three are recognised without the backend: an e-mail address, a name without a dot and
    // a free e-mail service.
    await domain.fill(typed)
    await expect(card.getByText(error)).toBeVisible()
    await expect(card.getByRole('button', { name: 'Add domain' })).toBeDisabled()
  }
  await domain.fill('mail.gym.se')
  await press(card, 'Add domain')
  await expect(card.getByRole('alert')).toContainText('Another Brindlemark workspace has added this domain.')
  // The refused domain stays in the field, so that it can be corrected.
  await expect(domain).toHaveValue('mail.gym.se')
})

test('an editor sees the status of the domain, but can’t change it', async ({ page, server }) => {
  // The result of map has no fixed length for TypeScript, so the assertion states that there are
  // exactly two people.
  const [saga, vera] = ['saga', 'vera'].map((name) => addPerson(server, `${name}@salong.se`)) as [
    Person,
    Person,
  ]
  addWorkspace(server, 'w1', { owner: saga, editor: vera })
  await signIn(page, vera)
  await page.goto(SETTINGS)
  const card = cardOf(page)
  await expect(card.getByText('Only the workspace owner can add or change the domain.')).toBeVisible()

  // Stored while the page is open, so the card has to show the new domain without a reload.
  server.records.set('workspaces/w1/mailDomains/d1', {
    domain: 'mail.salong.se',
    localPart: 'hej',
    status: 'pending',
    dkimTokens: ['a', 'b', 'c'],
    lastCheckedAt: new Date(),
    dnsProvider: 'loopia',
  })
  // The provider in the record decides which steps are shown. They name the registered domain
  // salong.se, not mail.salong.se.
  await expect(card.getByText('Sign in to Loopia and go to salong.se > DNS editor.')).toBeVisible()
  await press(card.getByRole('group', { name: 'Value' }).first(), 'Copy')
  // The card has been filled by now, so a count of 0 can't come from a page that is still loading.
  // Copying is all that an editor may do here.
  await expect(card.getByRole('button', { name: /Check|Remove|Change|Send/ })).toHaveCount(0)

  const extra = card.getByText('Not needed to send.')
  await expect(extra).toBeHidden()
  // The optional part opens by itself when its record is wrong.
  server.records.merge('workspaces/w1/mailDomains/d1', { dns: { spf: 'wrong' } })
  await expect(extra).toBeVisible()
  await card.getByText('Extra, if you like').click()
  await expect(extra).toBeHidden()
  // Once the reader has folded that part, a new state of the record must not open it again.
  server.records.merge('workspaces/w1/mailDomains/d1', { dns: { spf: 'extra' }, status: 'verified' })
  await expect(card.getByText('All records are in place.')).toBeVisible()
  await expect(extra).toBeHidden()
})
