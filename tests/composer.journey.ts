import { setBehaviour } from '../local/platforms/behaviour.ts'
import { StatusError } from '../local/status.ts'
import { newTarget, type Post } from '../shared/posts/post.ts'
import { wait } from '../web/src/utils/wait.ts'
import { CONNECTION_LOST, expect, signIn, test } from './brindlemark.ts'
import { conflictMessage, delayAnswers } from './conflicts.ts'
import {
  enterWithChannels,
  listPublished,
  navigateWithState,
  openScreen,
  posts,
  postText,
  toggleChannels,
} from './posting.ts'

test.describe('the composer', () => {
  const stored = { baseText: 'Från början', status: 'draft', targets: {}, updatedAt: new Date() }

  test('shows no text field until the post has loaded', async ({ page, server }) => {
    await enterWithChannels(page, server)
    await page.goto('/w/w1/compose/p1')
    await expect(page.getByRole('alert')).toHaveText('Post not found.')
    await expect(page.getByRole('textbox')).toHaveCount(0)
    server.records.set('workspaces/w1/posts/p1', stored)
    await expect(postText(page)).toHaveValue('Från början')
  })

  test('saves the text when its writer leaves, and is empty for a new post', async ({ page, server }) => {
    await enterWithChannels(page, server)
    await openScreen(page, 'New post')
    await postText(page).fill('Det första')
    await openScreen(page, 'New post')
    await expect(postText(page)).toHaveValue('')
    await postText(page).fill('Det andra')
    await openScreen(page, 'Calendar')
    await expect
      .poll(() =>
        posts(server)
          .map(({ baseText }) => baseText)
          .sort(),
      )
      .toEqual(['Det andra', 'Det första'])

    await page.getByRole('button', { name: 'Draft. Det andra' }).click()
    await expect(postText(page)).toHaveValue('Det andra')
    await openScreen(page, 'Calendar')
    const { id } = posts(server).find(({ baseText }) => baseText === 'Det andra') as Post
    server.records.merge(`workspaces/w1/posts/${id}`, { baseText: 'Ändrat någon annanstans' })
    await page.goBack()
    await expect(postText(page)).toHaveValue('Ändrat någon annanstans')
    await page.reload()
    await expect(postText(page)).toHaveValue('Ändrat någon annanstans')
  })

  test('loses no word when its writer leaves and returns during slow saves', async ({ page, server }) => {
    server.records.set('workspaces/w1/posts/p1', stored)
    await enterWithChannels(page, server)
    const delays = [2500, 2000, 2500]
    let saves = 0
    await page.route(/:commit/, async (route) => {
      await wait(delays[saves++] ?? 0)
      await route.continue()
    })
    const expectSaves = (count: number) => expect.poll(() => saves).toBe(count)
    const baseText = () => server.records.get<Post>('workspaces/w1/posts/p1')?.baseText
    const comeBack = () => navigateWithState(page, '/w/w1/compose/p1', {})
    const leave = () => navigateWithState(page, '/w/w1/dashboard', {})
    const type = async (words: string) => {
      await postText(page).press('Control+End')
      await postText(page).pressSequentially(words)
    }
    await comeBack()
    await type(' ett')
    await leave()
    await expectSaves(1)
    await comeBack()
    await type(' två')
    await expectSaves(2)
    await type(' tre')
    await leave()
    await expectSaves(3)
    await comeBack()
    await expect(postText(page)).toHaveValue('Från början ett två tre')
    await expect.poll(baseText).toBe('Från början ett två tre')
    await type(' fyra')
    await expect.poll(baseText).toBe('Från början ett två tre fyra')
  })

  test('publishes no unfinished text when a suspended workspace is reactivated', async ({
    page,
    server,
    consoleWatch,
  }) => {
    consoleWatch.allow(CONNECTION_LOST)
    await enterWithChannels(page, server)
    server.records.merge('workspaces/w1', { suspended: true })
    const heldAt = new Date()
    const scheduledAt = new Date(Date.now() + 86_400_000)
    server.records.set('workspaces/w1/posts/p1', { ...stored, scheduledAt, heldAt, updatedAt: heldAt })
    await page.goto('/w/w1/compose/p1')
    await expect(page.getByText('If nobody changes it')).toBeVisible()
    await page.context().setOffline(true)
    await postText(page).fill('Halva pri')
    await expect(page.getByText('Saved on this device')).toBeVisible()
    server.records.merge('workspaces/w1', { suspended: false })
    server.records.set('workspaces/w1/posts/p1', { ...stored, scheduledAt, status: 'scheduled' })
    await page.context().setOffline(false)
    await expect(page.getByRole('button', { name: 'Cancel schedule' })).toBeVisible({ timeout: 20_000 })
    await expect(postText(page)).toHaveValue('Halva pri')
    expect(posts(server)[0]).toMatchObject({ baseText: 'Från början', status: 'scheduled' })
  })

  test('restores unsaved text after a reload', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    const scheduledAt = new Date(Date.now() + 86_400_000)
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets, scheduledAt, status: 'scheduled' })
    await page.goto('/w/w1/compose/p1')
    const when = page.getByLabel('Publish at')
    const before = await when.inputValue()
    await postText(page).fill('Ändrat och ångrat')
    await postText(page).fill('Från början')
    await when.fill('2030-01-02T10:00')
    await openScreen(page, 'Media')
    await expect(when).toBeHidden()
    await page.goBack()
    await expect(when).toHaveValue('2030-01-02T10:00')
    await expect(page.getByText('These changes are not saved.').first()).toBeVisible()
    await when.fill(before)
    await page.reload()
    await expect(when).toHaveValue(before)
    await expect(page.getByText('These changes are not saved.')).toHaveCount(0)

    await openScreen(page, 'New post')
    server.faults.add({ name: ':commit', times: 2, delayMs: 3000 })
    await postText(page).fill('Först')
    await page.waitForTimeout(1700)
    await postText(page).fill('Först och sedan mer')
    await page.reload()
    await expect(postText(page)).toHaveValue('Först och sedan mer')
    await expect.poll(() => posts(server).map(({ baseText }) => baseText)).toContain('Först och sedan mer')
    expect(posts(server)).toHaveLength(2)

    await openScreen(page, 'New post')
    const brief = page.getByLabel('What is the post about?')
    await brief.fill('Julens öppettider')
    await page.reload()
    await expect(brief).toHaveValue('Julens öppettider')
    await postText(page).fill('Hann inte')
    await page.reload()
    await expect(postText(page)).toHaveValue('Hann inte')
    await expect(brief).toHaveValue('Julens öppettider')
    await expect(postText(page)).toBeEnabled()
    await expect.poll(() => posts(server).map(({ baseText }) => baseText)).toContain('Hann inte')
  })

  test('saves unsaved text before signing out, or asks', async ({ page, server }) => {
    const owner = await enterWithChannels(page, server)
    await openScreen(page, 'New post')
    await postText(page).fill('Sista ordet')
    await page.getByRole('button', { name: 'Sign out' }).click()
    await expect(page).toHaveURL(/\/login$/)
    expect(posts(server)).toMatchObject([{ baseText: 'Sista ordet', status: 'draft' }])

    // Autosave does not save changes of a scheduled post, so signing out asks first.
    const scheduledAt = new Date(Date.now() + 86_400_000)
    const { id } = posts(server)[0] as Post
    server.records.merge(`workspaces/w1/posts/${id}`, { status: 'scheduled', scheduledAt })
    await signIn(page, owner)
    await page.goto(`/w/w1/compose/${id}`)
    await postText(page).fill('Sista ordet, och ett till')
    await page.getByRole('button', { name: 'Sign out' }).click()
    await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click()
    await expect(postText(page)).toHaveValue('Sista ordet, och ett till')
  })

  test('asks which version to keep when a colleague has changed the same text', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const scheduledAt = new Date(Date.now() + 86_400_000)
    server.records.set('workspaces/w1/posts/p1', { ...stored, scheduledAt, status: 'scheduled' })
    await page.goto('/w/w1/compose/p1')
    await postText(page).fill('Mina ord')
    await page.goto('about:blank')
    server.records.merge('workspaces/w1/posts/p1', { baseText: 'Kollegans ord', status: 'draft' })
    await page.goto('/w/w1/compose/p1')
    await expect(page.getByText('This post has changed somewhere else')).toBeVisible()
    await expect(postText(page)).toHaveValue('Mina ord')
    await page.waitForTimeout(2000)
    expect(posts(server)[0]?.baseText).toBe('Kollegans ord')
    await expect(page.getByText('Kollegans ord')).toBeVisible()
    await expect(page.getByRole('button', { name: 'Save draft' })).toBeDisabled()
    await page.getByRole('button', { name: 'Choose first which version to keep' }).click()
    await expect(page.getByRole('button', { name: 'Use mine' })).toBeInViewport()
    await page.getByRole('button', { name: 'Discard my changes' }).click()
    await expect(postText(page)).toHaveValue('Kollegans ord')

    server.records.merge('workspaces/w1/posts/p1', { status: 'scheduled' })
    await expect(page.getByRole('button', { name: 'Cancel schedule' })).toBeVisible()
    await postText(page).fill('Kl 20')
    server.records.merge('workspaces/w1/posts/p1', { baseText: 'Inställt' })
    await expect(page.getByText('This post has changed somewhere else')).toBeVisible()
  })

  test('creates only one post from an idea, even after leaving and returning', async ({ page, server }) => {
    await enterWithChannels(page, server)
    server.records.set('workspaces/w1/ideas/i1', { text: 'Julklappar', status: 'open' })
    await navigateWithState(page, '/w/w1/compose', { idea: { id: 'i1', text: 'Julklappar' } })
    await expect(postText(page)).toHaveValue('Julklappar')
    await delayAnswers(page)
    await openScreen(page, 'Media')
    await expect.poll(() => posts(server).length).toBe(1)
    await page.goBack()
    await expect(page).toHaveURL(new RegExp(`/compose/${posts(server)[0]?.id}$`))
    await page.unrouteAll({ behavior: 'wait' })
    await postText(page).fill('Julklappar, inslagna')
    await openScreen(page, 'Media')
    await expect.poll(() => posts(server)).toMatchObject([{ baseText: 'Julklappar, inslagna' }])
    await expect.poll(() => server.records.get('workspaces/w1/ideas/i1')).toMatchObject({ status: 'used' })
  })

  test('merges the changes of two people, and keeps unknown fields', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const scheduledAt = new Date(Date.now() + 86_400_000)
    const targets = {
      facebook1: { platform: 'facebook', hashtags: null, attempts: '2' },
      mastodon1: { platform: 'mastodon', text: 'Vi med' },
      empty: null,
      gone1: newTarget({ platform: 'threads' }),
    }
    const invalidFields = { baseText: 7, link: null, mediaIds: ['gone'], evergreen: null, review: 'ja' }
    server.records.set('workspaces/w1/posts/p1', { ...stored, ...invalidFields, scheduledAt, targets })
    await openScreen(page, 'Calendar')
    await page.goto('/w/w1/compose/p1')
    await postText(page).fill('Sju dagar kvar')
    server.records.merge('workspaces/w1/posts/p1', { link: 'https://salong.se' })
    await expect(page.getByLabel('Link (optional)')).toHaveValue('https://salong.se')
    await page.getByRole('button', { name: 'Take Threads off this post' }).click()
    await page.getByRole('button', { name: 'Remove media' }).click()
    await expect.poll(() => posts(server)[0]?.mediaIds).toEqual([])
    expect(posts(server)[0]).toMatchObject({
      baseText: 'Sju dagar kvar',
      link: 'https://salong.se',
      status: 'draft',
      scheduledAt,
      targets: { mastodon1: targets.mastodon1, empty: null },
    })
    expect(posts(server)[0]?.targets).not.toHaveProperty('gone1')
    await page.getByLabel('Publish at').fill('')
    await expect.poll(() => posts(server)[0]?.scheduledAt).toBeNull()
  })

  test('continues publishing after its writer has left, and reports a failure on the next screen', async ({
    page,
    server,
    consoleWatch,
  }) => {
    consoleWatch.allow(/status of 400/)
    await enterWithChannels(page, server)
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets })
    const publish = async () => {
      await page.getByRole('button', { name: 'Publish now' }).click()
      await page.getByRole('alertdialog').getByRole('button', { name: 'Publish now' }).click()
    }
    server.faults.add({ name: ':commit', delayMs: 1000 })
    await page.goto('/w/w1/compose/p1')
    await publish()
    await openScreen(page, 'Media')
    await expect.poll(() => posts(server)[0]?.status).toBe('published')

    server.records.set('workspaces/w1/posts/p2', {
      ...stored,
      targets,
      status: 'scheduled',
      scheduledAt: new Date(),
    })
    server.records.merge('workspaces/w1/posts/p2', { scheduledAt: new Date(Date.now() + 86_400_000) })
    server.faults.add({
      name: 'publishNow',
      delayMs: 1000,
      refuse: { status: 'FAILED_PRECONDITION', message: 'Not today.' },
    })
    await page.goto('/w/w1/compose/p2')
    await publish()
    await openScreen(page, 'Media')
    await expect(page.getByRole('alert')).toContainText('Not today.')
    await page.getByRole('link', { name: 'Go there' }).click()
    await expect(page).toHaveURL(/compose\/p2$/)

    setBehaviour(server, 'w1', 'facebook1', 'fails')
    await publish()
    await expect(page).toHaveURL(/\/queue$/)
    await expect(page.getByRole('button', { name: 'Failed' })).toHaveAttribute('aria-pressed', 'true')
  })

  test('shows the result when the request to publish was cut off', async ({ page, server, consoleWatch }) => {
    consoleWatch.allow(/blocked by CORS policy|Failed to load resource/)
    await enterWithChannels(page, server)
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets })
    await page.goto('/w/w1/compose/p1')
    for (const end of ['before', 'after'] as const) {
      server.faults.add({ name: 'publishNow', abort: end })
      await page.getByRole('button', { name: 'Publish now' }).click()
      await page.getByRole('alertdialog').getByRole('button', { name: 'Publish now' }).click()
      if (end === 'before') await expect(page.getByRole('alert')).toContainText('The server did not answer')
    }
    await expect(page).toHaveURL(/\/queue$/)
    await expect(page.getByRole('button', { name: 'Published' })).toHaveAttribute('aria-pressed', 'true')
    expect(listPublished(server)).toHaveLength(1)
  })

  test('keeps no unsaved changes after a scheduled post was published at once', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    const scheduledAt = new Date(Date.now() + 86_400_000)
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets, status: 'scheduled', scheduledAt })
    await page.goto('/w/w1/compose/p1')
    await page.getByRole('button', { name: 'Publish now' }).click()
    await page.getByRole('alertdialog').getByRole('button', { name: 'Publish now' }).click()
    await expect.poll(() => posts(server)[0]?.status).toBe('published')
    await expect(page).toHaveURL(/\/queue$/)
    const listUnsavedKeys = () =>
      page.evaluate(() => Object.keys(localStorage).filter((key) => /unsaved.*p1/.test(key)))
    await expect.poll(listUnsavedKeys).toEqual([])
  })

  test('reports no conflict to a single writer, even if the server is slow', async ({ page, server }) => {
    await enterWithChannels(page, server, ['instagram1', 'facebook1'])
    await delayAnswers(page)
    await openScreen(page, 'New post')
    await postText(page).fill('Julens öppettider')
    await toggleChannels(page, 'Instagram Saga (sample)')
    // Long enough for the autosave to begin.
    await page.waitForTimeout(1700)
    await page.getByRole('group', { name: 'Text' }).getByRole('button').last().click()
    await page.getByLabel('Text for this channel').pressSequentially('Vi har öppet', { delay: 100 })
    await expect.poll(() => JSON.stringify(posts(server))).toContain('Vi har öppet')
    await expect(conflictMessage(page)).toBeHidden()

    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    const scheduledAt = new Date(Date.now() + 86_400_000)
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets, scheduledAt })
    await page.goto('/w/w1/compose/p1')
    await page.getByLabel('Publish at').fill('2030-01-02T10:00')
    await page.waitForTimeout(2000)
    await page.getByRole('button', { name: 'Schedule', exact: true }).click()
    await expect(page).toHaveURL(/calendar/)
    expect(server.records.get('workspaces/w1/posts/p1')).toMatchObject({ status: 'scheduled' })
  })

  test('recognises a published post, even if its scheduled time is empty', async ({ page, server }) => {
    await enterWithChannels(page, server, ['facebook1'])
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets })
    await page.goto('/w/w1/compose/p1')
    await page.getByLabel('Publish at').fill('2030-01-02T10:00')
    server.records.merge('workspaces/w1/posts/p1', { status: 'publishing' })
    await expect(postText(page)).toBeDisabled()
    await expect(page.getByText('was not published')).toBeHidden()
    await expect(page.getByLabel('Publish at')).toHaveValue('')
  })

  test('publishes no text that its writer has not seen or that breaks a rule', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const targets = { threads1: newTarget({ platform: 'threads' }) }
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets })
    await page.goto('/w/w1/compose/p1')
    await page.getByLabel('Publish at').fill('2030-01-02T10:00')
    const brief = page.getByLabel('What is the post about?')
    const publish = page.getByRole('button', { name: 'Publish now' })
    const schedule = page.getByRole('button', { name: 'Schedule', exact: true })
    await expect(schedule).toBeEnabled()
    server.faults.add({ name: 'aiCompose', delayMs: 1500 })
    await brief.fill('Nya tider')
    await page.getByRole('button', { name: 'Write a draft' }).click()
    await expect(publish).toBeDisabled()
    await expect(schedule).toBeDisabled()
    await expect(postText(page)).toHaveValue(/Nya tider/)
    await expect(schedule).toBeEnabled()

    await expect.poll(() => posts(server)[0]?.baseText).toMatch(/Nya tider/)
    await publish.click()
    const question = page.getByRole('alertdialog')
    await expect(question).toBeVisible()
    const tooLong = 'Kollegan skriver '.repeat(60)
    server.records.merge('workspaces/w1/posts/p1', { baseText: tooLong })
    await expect(page.locator('textarea').filter({ hasText: 'Kollegan' })).toHaveCount(1)
    await question.getByRole('button', { name: 'Publish now' }).click()
    await expect(page.getByRole('alert')).toContainText('Fix')
    expect(posts(server)).toMatchObject([{ baseText: tooLong, status: 'draft' }])

    await postText(page).fill('Kort')
    server.faults.add({ name: ':commit', delayMs: 1500 })
    await publish.click()
    await question.getByRole('button', { name: 'Publish now' }).click()
    await expect(brief).toBeDisabled()
    await expect.poll(() => posts(server)).toMatchObject([{ baseText: 'Kort', status: 'published' }])
  })

  test('shows why the post can’t be published until the reason is gone', async ({ page, server }) => {
    await enterWithChannels(page, server, ['instagram1', 'facebook1'])
    await openScreen(page, 'New post')
    await toggleChannels(page, 'Instagram Saga (sample)')
    await postText(page).fill('Nya tider')
    const link = page.getByLabel('Link (optional)')
    await link.fill('https://salong.se')
    await page.getByRole('button', { name: 'Publish now' }).click()
    const alert = page.getByRole('alert')
    await expect(alert).toContainText('does not allow links')
    await link.fill('')
    await expect(alert).not.toContainText('links')
    await expect(alert).toContainText('requires at least one image')
    await toggleChannels(page, 'Facebook Saga (sample)', 'Instagram Saga (sample)')
    await expect(alert).toHaveCount(0)
  })

  test('keeps unsaved text when the post is published or deleted meanwhile', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    const scheduledAt = new Date(Date.now() + 3_600_000)
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets, scheduledAt, status: 'scheduled' })
    await page.goto('/w/w1/compose/p1')
    await postText(page).fill('Lite för sent')
    server.records.merge('workspaces/w1/posts/p1', { scheduledAt: new Date() })
    await expect(page.getByText('What you changed here was not published')).toBeVisible()
    await page.getByRole('button', { name: 'Save as a new post' }).click()
    await expect(page).not.toHaveURL(/p1$/)
    await expect(postText(page)).toHaveValue('Lite för sent')
    await postText(page).fill('Lite för sent igen')
    const copy = posts(server).find(({ status }) => status === 'draft') as Post
    server.records.remove(`workspaces/w1/posts/${copy.id}`)
    await expect(page.getByText('Your words are still here.')).toBeVisible()
    await page.reload()
    await expect(postText(page)).toHaveValue('Lite för sent igen')
    await page.getByRole('button', { name: 'Save as a new post' }).click()
    await expect(postText(page)).toBeEnabled()
    await expect.poll(() => posts(server).map(({ baseText }) => baseText)).toContain('Lite för sent igen')
  })

  test('restores unsaved changes of a scheduled post', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    const scheduledAt = new Date(Date.now() + 3_600_000)
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets, scheduledAt, status: 'scheduled' })
    await page.goto('/w/w1/compose/p1')
    await postText(page).fill('Ändrat i farten')
    const notice = page.getByText('These changes are not saved. Press Schedule to keep them')
    await expect(notice).toBeVisible()
    await openScreen(page, 'Posts')
    await page.getByRole('button', { name: 'Open' }).click()
    await expect(notice).toHaveCount(2)
    await expect(postText(page)).toHaveValue('Ändrat i farten')
    expect(posts(server)[0]?.baseText).toBe('Från början')
    await page.getByRole('button', { name: 'Schedule', exact: true }).click()
    await expect(page).toHaveURL(/\/calendar$/)
    expect(posts(server)).toMatchObject([{ baseText: 'Ändrat i farten', status: 'scheduled' }])
  })

  test("saves the AI's draft even if its writer has left meanwhile", async ({
    page,
    server,
    consoleWatch,
  }) => {
    consoleWatch.allow(/503/)
    await enterWithChannels(page, server)
    const brief = page.getByLabel('What is the post about?')
    async function askAndLeave(words: string) {
      await brief.fill(words)
      await page.getByRole('button', { name: 'Write a draft' }).click()
      await expect(brief).toBeDisabled()
      await openScreen(page, 'Calendar')
      await expect(brief).toBeHidden()
    }
    await openScreen(page, 'New post')
    await toggleChannels(page, 'Facebook Saga (sample)')
    server.faults.add({ name: 'aiCompose', delayMs: 4000 })
    await askAndLeave('Nya tider')
    await expect.poll(() => posts(server)).toMatchObject([{ baseText: expect.stringMatching(/^Nya tider/) }])

    await page.goto(`/w/w1/compose/${posts(server)[0]?.id}`)
    const refuse = { status: 'UNAVAILABLE', message: 'Not now.' } as const
    server.faults.add({ name: 'aiCompose', delayMs: 4000, refuse })
    await askAndLeave('Julbord')
    await page.getByRole('link', { name: 'Go there' }).click()
    await expect(brief).toHaveValue('Julbord')
  })

  test('saves the new date of a draft', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const scheduledAt = new Date('2099-01-02T11:00Z')
    server.records.set('workspaces/w1/posts/p1', { ...stored, scheduledAt, status: 'draft' })
    await page.goto('/w/w1/compose/p1')
    const when = page.getByLabel('Publish at')
    await when.fill('2099-01-09T12:00')
    await page.getByRole('button', { name: 'Save draft' }).click()
    const saved = expect.poll(() => posts(server)[0])
    await saved.toMatchObject({ scheduledAt: new Date('2099-01-09T11:00Z'), status: 'draft' })

    await when.fill('2099-01-10T12:00')
    await openScreen(page, 'Posts')
    await saved.toMatchObject({ scheduledAt: new Date('2099-01-10T11:00Z'), status: 'draft' })
  })

  test('saves a new post after its first save was refused', async ({ page, server, consoleWatch }) => {
    consoleWatch.allow(/permission-denied|Failed to load resource/)
    await enterWithChannels(page, server)
    await openScreen(page, 'New post')
    const commit = server.documents.commit.bind(server.documents)
    server.documents.commit = (writes, guard) => {
      if (!writes.some(({ path }) => path.includes('/posts/'))) return commit(writes, guard)
      server.documents.commit = commit
      throw new StatusError('PERMISSION_DENIED', 'Not now.')
    }
    await postText(page).fill('Andra gången gillt')
    await page.getByRole('button', { name: 'Save draft' }).click()
    await expect(page.getByRole('alert')).toContainText('Not now.')
    await page.getByRole('button', { name: 'Save draft' }).click()
    await expect(page).toHaveURL(/\/compose\/\w+$/)
    expect(posts(server)).toMatchObject([{ baseText: 'Andra gången gillt' }])
  })

  test('saves a new post on the next page if the page was left during the first save', async ({
    page,
    server,
  }) => {
    await enterWithChannels(page, server)
    await openScreen(page, 'New post')
    server.faults.add({ name: ':commit', delayMs: 5000 })
    await postText(page).fill('Sagt i farten')
    await page.goto('/w/w1/queue')
    await page.getByRole('button', { name: 'Drafts' }).click()
    await expect(page.getByText('Sagt i farten')).toBeVisible({ timeout: 20_000 })
    expect(posts(server)).toMatchObject([{ baseText: 'Sagt i farten', status: 'draft' }])
  })

  test('shows a picture that is too old for the first page of the library', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const picture = { kind: 'image', status: 'ready', urls: { thumb: '/logo.svg', full: '/logo.svg' } }
    for (let n = 0; n < 201; n++) {
      server.records.set(`workspaces/w1/media/m${n}`, { ...picture, createdAt: new Date(n) })
    }
    const targets = { instagram1: newTarget({ platform: 'instagram' }) }
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets, mediaIds: ['m0'] })
    await page.goto('/w/w1/compose/p1')
    await expect(page.getByRole('article').locator('img')).toBeVisible()
    await expect(page.getByText('Instagram requires')).toBeHidden()
  })

  test('shows changes from one tab in another one', async ({ page, server }) => {
    await enterWithChannels(page, server)
    server.records.set('workspaces/w1/posts/p1', stored)
    await page.goto('/w/w1/compose/p1')
    const second = await page.context().newPage()
    await second.goto('/w/w1/compose/p1')
    await postText(page).fill('Skrivet i den första')
    await expect(postText(second)).toHaveValue('Skrivet i den första')
  })

  test('does not navigate if its writer has left during publishing', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets })
    setBehaviour(server, 'w1', 'facebook1', 'waits')
    await page.goto('/w/w1/compose/p1')
    await page.getByRole('button', { name: 'Publish now' }).click()
    await page.getByRole('alertdialog').getByRole('button', { name: 'Publish now' }).click()
    await expect(page.getByText('Sending to Facebook')).toBeVisible()
    await openScreen(page, 'Media')
    await expect.poll(() => posts(server)[0]?.status).toBe('published')
    await page.waitForTimeout(300)
    await expect(page).toHaveURL(/\/media$/)
  })

  test('turns a failed post into a draft again', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const lastAttemptAt = new Date()
    const threads1 = { ...newTarget({ platform: 'threads' }), status: 'failed', lastAttemptAt }
    const failed = { status: 'failed', error: 'Threads said no.', scheduledAt: new Date() }
    server.records.set('workspaces/w1/posts/p1', { ...stored, ...failed, targets: { threads1 } })
    await page.goto('/w/w1/compose/p1')
    await expect(page.getByText('This post was not published')).toBeVisible()
    await expect(postText(page)).toBeDisabled()
    await page.getByRole('button', { name: 'Back to draft' }).click()
    await postText(page).fill('Nytt försök')
    await expect
      .poll(() => posts(server)[0])
      .toMatchObject({
        baseText: 'Nytt försök',
        status: 'draft',
        targets: { threads1: { status: 'pending', lastAttemptAt } },
      })
  })
})
