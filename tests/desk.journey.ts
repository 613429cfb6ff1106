/*
 * Tests the admin overview, where problems wait as cards for an operator's decision, along with
 * suspending a customer and guarding the admin screens. createProblems fills one workspace with
 * records in troubled states; the first test clears the resulting cards one by one, and the second
 * suspends and reactivates that same workspace. Where a test needs time to pass or access to end,
 * it changes the record straight on the server while the page stays open.
 */
import { recordJobFailure } from '../local/backend/admin/alerts.ts'
import type { LocalServer } from '../local/server.ts'
import { newTarget } from '../shared/posts/post.ts'
import {
  addPerson,
  addWorkspace,
  expect,
  GYM_SENDER,
  openAdmin,
  press,
  signInElsewhere,
  test,
} from './brindlemark.ts'

const DAY_MS = 86_400_000
const W = 'workspaces/w1'

const MAIL = {
  kind: 'campaign',
  content: { subject: 'Julschema', blocks: [{ type: 'text', paras: [{ runs: [{ t: 'Hej' }] }] }] },
  prep: { mailable: 1840 },
}

/**
 * The nine records and the one job failure give the ten cards that the first test counts, so a
 * problem added here changes that number too.
 */
function createProblems(server: LocalServer) {
  const now = new Date()
  const [saga, bo] = [addPerson(server, 'saga@gym.se'), addPerson(server, 'bo@gym.se')]
  addWorkspace(server, 'w1', { owner: saga }, { name: 'Gym Goliat', ownerUid: saga.uid })
  const target = { ...newTarget({ platform: 'x' }), status: 'failed', error: 'X is locked.' }
  // The keys are full record paths. In the scheduled time, +now turns the date into milliseconds,
  // since adding a number to a Date directly would join two strings.
  const records: Record<string, object> = {
    [`${W}/mailSettings/sender`]: { ...GYM_SENDER, status: 'review', statusReason: 'repeat_pause' },
    [`${W}/campaigns/new`]: { ...MAIL, status: 'review', scheduledAt: new Date(+now + DAY_MS) },
    [`${W}/campaigns/held`]: { ...MAIL, status: 'paused', pauseReason: 'bounces', pausedFrom: 'sending' },
    [`${W}/mailSequences/s1`]: { name: 'Välkommen', status: 'paused', pauseReason: 'complaints' },
    [`${W}/imports/i1`]: { from: 'mailchimp', status: 'done', listName: 'Kunder', result: { consents: 12 } },
    [`${W}/mailDomains/d1`]: {
      domain: 'gym.se',
      status: 'broken',
      dkimTokens: ['a', 'b', 'c'],
      readyAt: now,
      lastCheckedAt: now,
    },
    [`${W}/channels/c1`]: { platform: 'x', name: 'Goliat', status: 'expired' },
    [`${W}/posts/p1`]: { status: 'failed', targets: { c1: target }, updatedAt: now },
    [`accessRequests/${bo.uid}`]: { name: 'Bo', email: bo.email, status: 'pending', createdAt: now },
  }
  for (const [path, record] of Object.entries(records)) server.records.set(path, { ...record })
  // The failure concerns i2, which has no import record here. It makes a card separate from the
  // one for the finished import i1.
  recordJobFailure(server, `${W}/imports/i2`, new Error('No room'))
  return { bo }
}

test('an operator works through every kind of task', async ({ page, server }) => {
  test.slow()
  const { bo } = createProblems(server)
  await openAdmin(page, server)
  const cards = page.getByRole('article')
  // All ten cards must be there before the loop starts, as it relies on an exact count in each
  // round.
  await expect(cards).toHaveCount(10)
  // Takes whichever card is first, so the order of the cards does not matter. The count at the end
  // of each round proves that the card has gone; without it, first() could return the same card
  // again.
  for (let remaining = 10; remaining > 0; remaining--) {
    const card = cards.first()
    const title = (await card.getByRole('heading').textContent()) ?? ''
    // The channel card and the post card are hidden for 7 days. The other eight are settled with a
    // button whose whole name matches the pattern below.
    const isForCustomer = /^(?:Goliat on X|A post to X)/.test(title)
    const decide = /^(?:Resume|Approve|Make active|Mark handled|Remove domain)$/
    await card.getByRole('button', { name: isForCustomer ? 'Hide 7 days' : decide }).click()
    // Hiding a card, approving early access and the card with "by itself" in its title take effect
    // at once. The others ask for confirmation first.
    const needsConfirmation = !isForCustomer && !/early access|by itself/.test(title)
    if (needsConfirmation) await press(page.getByRole('alertdialog'), 'Yes, do it')
    await expect(cards).toHaveCount(remaining - 1)
    // Waits until the list has stopped loading, so the next round does not read or click a card
    // that is about to be replaced.
    await expect(page.getByRole('button', { name: 'Refresh' })).not.toHaveAttribute('aria-busy')
  }
  await expect(page.getByText('Nothing waits for you right now.')).toBeVisible()
  // After a reload the list must still be empty, so the decisions and the hidden cards were stored
  // and not just removed from the screen.
  await page.reload()
  await expect(page.getByText('Nothing waits for you right now.')).toBeVisible()
  expect(server.records.get(`accessRequests/${bo.uid}`)).toMatchObject({ status: 'approved' })
  expect(server.records.get(`${W}/imports/i1`)).toMatchObject({ review: { decision: 'approved' } })
  expect(server.records.get(`${W}/campaigns/new`)).toMatchObject({ status: 'scheduled' })
})

test('after a suspension, only posts with a future date are scheduled again', async ({ page, server }) => {
  createProblems(server)
  // The second argument is an offset from now in milliseconds, not a point in time.
  const schedulePost = (id: string, at: number) =>
    server.records.set(`${W}/posts/${id}`, {
      baseText: id,
      status: 'scheduled',
      scheduledAt: new Date(Date.now() + at),
      targets: { c1: newTarget({ platform: 'x' }) },
    })
  schedulePost('soon', DAY_MS)
  schedulePost('later', 3 * DAY_MS)
  await openAdmin(page, server)
  await press(page, 'Customers')
  await press(page, 'Suspend')
  await press(page.getByRole('alertdialog'), 'Suspend')
  await expect(page.getByRole('button', { name: 'Reactivate' })).toBeVisible()
  // Suspending turns a scheduled post into a draft, even one that is due in three days.
  expect(server.records.get(`${W}/posts/later`)).toMatchObject({ status: 'draft' })

  // The scheduled time passes during the suspension.
  server.records.merge(`${W}/posts/soon`, { scheduledAt: new Date(Date.now() - DAY_MS) })
  await press(page, 'Reactivate')
  const alertTexts: string[] = []
  // This is a browser dialog, unlike the confirmation inside the page. The listener is set before
  // the press that leads to it, and the text is kept for the check below.
  page.once('dialog', async (dialog) => {
    alertTexts.push(dialog.message())
    await dialog.accept()
  })
  await press(page.getByRole('alertdialog'), 'Reactivate')
  await expect(page.getByRole('button', { name: 'Suspend', exact: true })).toBeVisible()
  // Only "soon" counts, as its date was moved to yesterday. The post due in three days is
  // scheduled again, and the failed post p1 is not counted.
  expect(alertTexts).toEqual([expect.stringContaining('had passed: 1.')])
  expect(server.records.get(`${W}/posts/later`)).toMatchObject({ status: 'scheduled' })
  expect(server.records.get(`${W}/posts/soon`)).toMatchObject({ status: 'draft' })

  await press(page, 'Details')
  await press(page.getByRole('dialog'), 'Open workspace')
  await expect(page).toHaveURL(/\/w\/w1\/dashboard/)
  await page.goto('/w/w1/settings/members')
  await expect(page.getByRole('main').getByText('olle@brindlemark.com')).toBeVisible()
})

test('strangers and former operators see nothing of the admin screens', async ({
  page,
  server,
  browser,
  baseURL,
}) => {
  const operator = await openAdmin(page, server)
  const other = await signInElsewhere(browser, addPerson(server, 'bo@gym.se'), baseURL ?? '')
  await other.goto('/admin/mailReview')
  await expect(other.getByRole('heading', { name: 'No admin access' })).toBeVisible()
  // openAdmin ran first, so the platform already has an admin and the attempt must be refused.
  await press(other, 'Become admin')
  await expect(other.getByText('The platform has an admin already.')).toBeVisible()
  // Ends the operator's access while the admin page is open. The page must react without a reload,
  // and the navigation must go along with the content.
  server.records.remove(`platformAdmins/${operator.uid}`)
  await expect(page.getByRole('heading', { name: 'No admin access' })).toBeVisible()
  await expect(page.getByRole('navigation')).toHaveCount(0)
})
