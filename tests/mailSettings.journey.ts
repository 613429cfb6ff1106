/*
 * Checks how a workspace gets ready to send e-mail: the checklist, the form for the sender,
 * imported consent and the rights of an editor. The tests seed records, act in the page, and then
 * read either the page or the stored sender. Several change a record or hold back a request while
 * the page is open, so the order of steps matters.
 */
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
import { typeWithSuggestions } from './touch.ts'

const SENDER = 'workspaces/w1/mailSettings/sender'

/**
 * Reads the record anew on each call, which lets expect.poll see a save arrive.
 */
const stored = ({ records }: LocalServer) => records.get(SENDER)

test('before the first e-mail, a checklist shows what is missing, such as the sender', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/status of 400/)
  // The colour in the kit is enough for the step about logo and colours to count as done from the
  // start.
  server.records.set('workspaces/w1/brand/profile', { kit: { bg: '#112233' } })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail')
  const steps = page.getByRole('region', { name: 'Get ready to send' }).getByRole('listitem')
  // Locators search again at each use, so this one still works after the form has been visited and
  // the page has gone back.
  const sender = steps.filter({ hasText: 'Add your sender settings' })
  await expect(steps.filter({ hasText: 'logo and colours' }).getByRole('img', { name: 'Done' })).toBeVisible()
  await expect(steps.getByRole('link')).toHaveCount(2)
  await sender.getByRole('link', { name: 'Go' }).click()

  const save = page.getByRole('button', { name: 'Save sender' })
  await page.getByLabel('Company name').fill('Salong Saga AB')
  await page.getByLabel('Sender name').fill('Salong Saga')
  await page.getByLabel('Postal address').fill('Storgatan 1, Umeå')
  const address = page.getByLabel('Sending address')
  await address.fill('Postmaster ')
  // Two spaces count as empty: saving stays disabled although every other field is filled.
  await page.getByLabel('Replies go to').fill('  ')
  await expect(save).toBeDisabled()
  await page.getByLabel('Replies go to').fill('hej@salong.se')
  await save.click()
  // The form lets "Postmaster " through, and the refusal appears only after the click on save.
  await expect(page.getByRole('alert')).toHaveText(/^No business can send from this address/)

  await address.clear()
  await typeWithSuggestions(address, 'Frisör Saga')
  // The text must stay as typed until the field loses focus. Then "Frisör Saga" becomes
  // "frisor-saga": lower case, ö as o, and a hyphen for the space.
  await expect(address).toHaveValue('Frisör Saga')
  await address.blur()
  await expect(address).toHaveValue('frisor-saga')
  await save.click()
  await expect(page.getByText('Your emails come from "Salong Saga" <frisor-saga@mail.')).toBeVisible()
  await expect(page.getByText('Ready to send')).toBeVisible()
  await page.goBack()
  await expect(sender.getByRole('img', { name: 'Done' })).toBeVisible()
})

// An import is marked by either source or from, and both forms have to be held until approval.
// Each object has one property, so its first value names the test: csv or mailchimp.
for (const origin of [{ source: 'csv' }, { from: 'mailchimp' }]) {
  const [tool] = Object.values(origin)
  test(`imported consent counts once an operator has approved the import: ${tool}`, async ({
    page,
    server,
  }) => {
    await enterWorkspace(page, server)
    const startedAt = new Date()
    server.records.set('workspaces/w1/imports/i1', { ...origin, status: 'done', startedAt })
    // The consent is confirmed, but importId ties it to i1, which has no review yet.
    server.records.set('workspaces/w1/conversations/ida', {
      platform: 'email',
      email: 'ida@exempel.se',
      participant: { name: 'Ida Ek' },
      emailConsent: { status: 'confirmed', importId: 'i1' },
      updatedAt: startedAt,
    })
    await page.goto('/w/w1/mail')
    const contact = page.getByRole('listitem').filter({ hasText: 'Get a contact who can receive email' })
    await expect(contact).toContainText('once Brindlemark has looked at your import')
    await contact.getByRole('link', { name: 'Go' }).click()
    await page.getByRole('button', { name: 'Ida Ek' }).click()
    const barrier = page.getByText('Brindlemark has not checked yet how they said yes')
    await expect(barrier).toBeVisible()

    // Merging adds the decision and leaves the status of the import in place. The open page has to
    // drop the barrier without a reload.
    server.records.merge('workspaces/w1/imports/i1', { review: { decision: 'approved' } })
    await expect(barrier).toBeHidden()
    await page.goto('/w/w1/mail')
    await expect(contact.getByRole('img', { name: 'Done' })).toBeVisible()
  })
}

test('text that is typed during a save is kept', async ({ page, server }) => {
  const fields = { companyName: 'Saga AB', postalAddress: 'Umeå', fromName: 'Saga', handle: 'saga' }
  server.records.set(SENDER, { ...fields, replyTo: 'hej@salong.se', status: 'active' })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/email/settings')
  let answer = () => {}
  // The promise runs its callback at once, so answer already holds resolve before the route is set
  // up. Calling it later lets the held request go on.
  const released = new Promise<void>((resolve) => (answer = resolve))
  await page.route('**/saveMailSender', async (route) => {
    await released
    await route.continue()
  })
  await page.getByLabel('Sender name').fill('Salong')
  await press(page, 'Save sender')
  // The first save is still waiting at the route, and it was sent with the old company name. That
  // is why the store gets "Salong" together with "Saga AB", while the new name stays in the form
  // as unsaved.
  await page.getByLabel('Company name').fill('Salong Saga AB')
  answer()
  await expect.poll(() => stored(server)).toMatchObject({ fromName: 'Salong', companyName: 'Saga AB' })
  await expect(page.getByText('Not saved yet')).toBeVisible()
  // The promise is already resolved, so this second request passes the route without waiting.
  await press(page, 'Save sender')
  await expect.poll(() => stored(server)).toMatchObject({ companyName: 'Salong Saga AB' })
})

test('an editor sees the sender, and why they can’t change it', async ({ page, server }) => {
  // The cast to a pair tells TypeScript that both people exist, in the order of the names.
  const [saga, vera] = ['saga', 'vera'].map((name) => addPerson(server, `${name}@salong.se`)) as [
    Person,
    Person,
  ]
  addWorkspace(server, 'w1', { owner: saga, editor: vera })
  server.records.set(SENDER, { handle: 'saga', status: 'review', statusReason: 'Many complaints' })
  await signIn(page, vera)
  await page.goto('/w/w1/email/settings')
  await expect(page.getByLabel('Sending address')).toHaveValue('saga')
  await expect(page.getByLabel('Sending address')).toBeDisabled()
  await expect(page.getByText('Only the owner of this workspace can change the sender.')).toBeVisible()
  await expect(page.getByText('Why: Many complaints')).toBeVisible()

  // Turning e-mail off must move the open page away. The pattern does not match the current
  // /w/w1/email/settings, so it passes only after the move.
  server.records.merge('workspaces/w1', { brindlemail: false })
  await expect(page).toHaveURL(/\/w\/w1\/settings/)
})
