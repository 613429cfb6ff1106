/*
 * Drives the app in a browser against a test server, whose records the tests seed and change while
 * the page is open. The first test follows lessons being marked as done: the records of the
 * workspace decide what counts, and a faked clock and visibility events bring on the next check.
 * Its phases build on each other, from viewer to editor to the waiting time between checks. The
 * second takes the account page from a failed load of the courses to diplomas that arrive live.
 */
import { addPerson, addWorkspace, enterWorkspace, expect, signIn, test } from './brindlemark.ts'

test('a lesson is marked as done when its step was taken in the workspace', async ({ page, server }) => {
  const person = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { viewer: person })
  server.records.set('workspaces/w1/channels/c1', { platform: 'instagram', status: 'active' })
  // Of the four records, just the channel completes a lesson at first. The draft, the seeded
  // template and the `dm_keyword` trigger each fall short until they are changed further down.
  server.records.set('workspaces/w1/posts/p1', { status: 'draft' })
  server.records.set('workspaces/w1/brand/profile', { description: 'En salong', templateSeeded: true })
  server.records.set('workspaces/w1/flows/f1', { trigger: { type: 'dm_keyword' } })
  const path = `academyProgress/${person.uid}`
  const storedProgress = {
    done: { 'get-started/meet-ruvo': 1 },
    auto: { 'plan-a-month/a-weekly-rhythm': 'post' },
  }
  server.records.set(path, storedProgress)
  const listDoneLessons = () =>
    Object.keys(server.records.get<typeof storedProgress>(path)?.done ?? {}).sort()

  // The clock has to be installed before the app loads, or the app would keep real timers that
  // `fastForward` can't move.
  await page.clock.install()
  // No tab is really left: the event alone makes the page act as if someone came back, and '00:04'
  // then moves its timers four seconds on.
  const returnToTab = async () => {
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
    await page.clock.fastForward('00:04')
  }
  await signIn(page, person)
  const workspace = page.getByLabel('Workspace')
  await expect(workspace).toContainText('Viewer')
  await returnToTab()

  // The client checks at most every five minutes which lessons are done, and never for viewers. If it had checked for
  // the viewer above, it would not check again now.
  server.records.merge(`workspaces/w1/members/${person.uid}`, { role: 'editor' })
  await expect(workspace).toContainText('Editor')
  await page.clock.fastForward('00:04')
  await expect.poll(listDoneLessons).toEqual(['get-started/connect-your-accounts', 'get-started/meet-ruvo'])
  expect(server.records.get(path)).toMatchObject({
    ...storedProgress,
    auto: { ...storedProgress.auto, 'get-started/connect-your-accounts': 'channel' },
    key: 'get-started/connect-your-accounts',
  })

  // Each of these three changes completes one lesson, but the last check was seconds ago, so
  // nothing may be written yet.
  server.records.merge('workspaces/w1/posts/p1', { status: 'scheduled' })
  server.records.merge('workspaces/w1/brand/profile', { templateSeeded: false })
  server.records.merge('workspaces/w1/flows/f1', { trigger: { type: 'comment_keyword' } })
  await returnToTab()
  // A poll would pass at once, since the list already has two entries. The pause gives an unwanted
  // write time to arrive.
  await page.waitForTimeout(500)
  expect(listDoneLessons()).toHaveLength(2)
  await page.clock.fastForward('05:00')
  await returnToTab()
  await expect
    .poll(listDoneLessons)
    .toEqual([
      'comments-to-customers/build-the-automation',
      'get-started/connect-your-accounts',
      'get-started/meet-ruvo',
      'get-started/teach-it-your-voice',
      'get-started/your-first-post',
    ])
})

test.describe('far east', () => {
  // This zone is 14 hours ahead of UTC. Midnight there on March 7 is 10:00 UTC on March 6, so
  // mixing local time and UTC could show the wrong day.
  test.use({ timezoneId: 'Pacific/Kiritimati' })

  test('the account page loads the courses after an error, and shows new diplomas live', async ({
    page,
    server,
  }) => {
    const { uid } = await enterWorkspace(page, server)
    // The request succeeds, but its body is HTML and can't be parsed as JSON.
    await page.route('/academy.json', (route) => route.fulfill({ body: '<!doctype html>' }))
    const openAccount = () => page.getByRole('link', { name: 'saga@salong.se' }).click()
    await openAccount()
    await expect(page.getByText('The courses could not be loaded just now')).toBeVisible()
    await expect(page.getByRole('link', { name: 'Open My Academy' })).toBeVisible()

    await page.unroute('/academy.json')
    await page.goBack()
    await openAccount()
    const [lesson] = await Promise.all([
      page.waitForEvent('popup'),
      page.getByRole('link', { name: 'Start learning' }).click(),
    ])
    expect(lesson.url()).toBe(`${server.origin}/local/site/academy/get-started/connect-your-accounts`)
    await lesson.close()

    // 'soon' is no date: that diploma must still get its link, hence the count of 2, without
    // showing "Invalid Date".
    const buildDiploma = (issuedOn: string) => ({ id: 'd1', issuedOn, courseTitle: 'Get started' })
    server.records.set(`academyHolders/${uid}`, {
      diplomas: { 'get-started': buildDiploma('2025-03-07'), 'plan-a-month': buildDiploma('soon') },
    })
    await expect(page.getByText('Diploma, March 7, 2025')).toBeVisible()
    await expect(page.getByRole('link', { name: 'View diploma' })).toHaveCount(2)
    await expect(page.getByText('Invalid Date')).toHaveCount(0)
  })
})
