/*
 * Follows a post through the composer: typing, automatic saving, scheduling, publishing and
 * failing. The main concern is that no words are lost or overwritten, so tests leave the screen,
 * reload, close the tab, go offline or change the same record from outside while a save is
 * running. Such a change goes straight into server.records, as if a colleague had made it, and
 * server.faults slows or refuses calls to hold a moment open. The fixed pauses therefore belong to
 * the delays beside them and have to be changed together. The outcome is read from the page and
 * from posts(server).
 */
import type { Page } from '@playwright/test'
import { setBehaviour } from '../local/platforms/behaviour.ts'
import { StatusError } from '../local/status.ts'
import { newTarget, type Post } from '../shared/posts/post.ts'
import { CONNECTION_LOST, expect, press, signIn, test } from './brindlemark.ts'
import { delayAnswers } from './delays.ts'
import {
  enterWithChannels,
  navigateWithState,
  openScreen,
  posts,
  postText,
  toggleChannels,
} from './posting.ts'

test.describe('the composer', () => {
  // The shared starting point of most posts here. Tests spread it first and put their own fields
  // after it, because later fields win.
  const stored = { baseText: 'Från början', status: 'draft', targets: {}, updatedAt: new Date() }

  test('shows no text field until the post has loaded', async ({ page, server }) => {
    await enterWithChannels(page, server)
    await page.goto('/w/w1/compose/p1')
    await expect(page.getByRole('alert')).toHaveText('Post not found.')
    await expect(page.getByRole('textbox')).toHaveCount(0)
    // The page stays open without a reload, so the composer has to notice by itself that the post
    // now exists.
    server.records.set('workspaces/w1/posts/p1', stored)
    await expect(postText(page)).toHaveValue('Från början')
  })

  test('saves the text when its writer leaves, and is empty for a new post', async ({ page, server }) => {
    await enterWithChannels(page, server)
    await openScreen(page, 'New post')
    await postText(page).fill('Det första')
    // The same menu entry is pressed from within the composer: this has to begin a second post,
    // not show the first one again.
    await openScreen(page, 'New post')
    await expect(postText(page)).toHaveValue('')
    await postText(page).fill('Det andra')
    await openScreen(page, 'Calendar')
    // Both posts are saved on leaving, in no fixed order, so the texts are sorted: "Det andra"
    // comes before "Det första".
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
    // Changes the post while the composer is closed. On return the server's text must win over a
    // copy the browser may have kept from typing.
    server.records.merge(`workspaces/w1/posts/${id}`, { baseText: 'Ändrat någon annanstans' })
    await page.goBack()
    await expect(postText(page)).toHaveValue('Ändrat någon annanstans')
    await page.reload()
    await expect(postText(page)).toHaveValue('Ändrat någon annanstans')
  })

  test('creates only one post from an idea, even after leaving and returning', async ({ page, server }) => {
    await enterWithChannels(page, server)
    server.records.set('workspaces/w1/ideas/i1', { text: 'Julklappar', status: 'open' })
    // The idea travels in the state of the history entry, so going back to that entry could hand
    // it over again and create a second post.
    await navigateWithState(page, '/w/w1/compose', { idea: { id: 'i1', text: 'Julklappar' } })
    await expect(postText(page)).toHaveValue('Julklappar')
    // Holds the answers back, so that the writer leaves and returns while the first save is still
    // unanswered.
    await delayAnswers(page)
    await openScreen(page, 'Media')
    await expect.poll(() => posts(server).length).toBe(1)
    await page.goBack()
    // The history entry must now lead to the created post, so that further typing changes that
    // one.
    await expect(page).toHaveURL(new RegExp(`/compose/${posts(server)[0]?.id}$`))
    // Lets route handlers that are still running finish before the rest continues at normal speed.
    await page.unrouteAll({ behavior: 'wait' })
    await postText(page).fill('Julklappar, inslagna')
    await openScreen(page, 'Media')
    // An array has to match in length too, so a second post would fail here.
    await expect.poll(() => posts(server)).toMatchObject([{ baseText: 'Julklappar, inslagna' }])
    await expect.poll(() => server.records.get('workspaces/w1/ideas/i1')).toMatchObject({ status: 'used' })
  })

  test('merges the changes of two people, and keeps unknown fields', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const scheduledAt = new Date(Date.now() + 86_400_000)
    // Mixes targets in unusual shapes: null hashtags, attempts as a string, a target that is null
    // and one whose channel is not among those added.
    const targets = {
      facebook1: { platform: 'facebook', hashtags: null, attempts: '2' },
      mastodon1: { platform: 'mastodon', text: 'Vi med' },
      empty: null,
      gone1: newTarget({ platform: 'threads' }),
    }
    // Wrong types in place of text, link and the rest. They are spread after the stored fields, so
    // the 7 replaces "Från början", and the composer still has to open.
    const invalidFields = { baseText: 7, link: null, mediaIds: ['gone'], evergreen: null, review: 'ja' }
    server.records.set('workspaces/w1/posts/p1', { ...stored, ...invalidFields, scheduledAt, targets })
    await openScreen(page, 'Calendar')
    await page.goto('/w/w1/compose/p1')
    await postText(page).fill('Sju dagar kvar')
    // Arrives while the typed text may still be unsaved; both changes have to end up in the post.
    server.records.merge('workspaces/w1/posts/p1', { link: 'https://salong.se' })
    await expect(page.getByLabel('Link (optional)')).toHaveValue('https://salong.se')
    await page.getByRole('button', { name: 'Take Threads off this post' }).click()
    await page.getByRole('button', { name: 'Remove media' }).click()
    await expect.poll(() => posts(server)[0]?.mediaIds).toEqual([])
    // The last change has been awaited, so the rest is read once. The untouched targets, even the
    // null one, must come back as they were stored.
    expect(posts(server)[0]).toMatchObject({
      baseText: 'Sju dagar kvar',
      link: 'https://salong.se',
      status: 'draft',
      scheduledAt,
      targets: { mastodon1: targets.mastodon1, empty: null },
    })
    expect(posts(server)[0]?.targets).not.toHaveProperty('gone1')
  })

  test('keeps the text of a writer who leaves and returns on a slow line, and what they deleted', async ({
    page,
    server,
  }) => {
    server.records.set('workspaces/w1/posts/p1', stored)
    await enterWithChannels(page, server)
    // Each write takes 2 seconds for the whole test, so leaving, returning and typing happen while
    // earlier writes are under way.
    server.faults.add({ name: 'Write', times: Number.POSITIVE_INFINITY, delayMs: 2000 })
    const baseText = () => server.records.get<Post>('workspaces/w1/posts/p1')?.baseText
    // Adds words at the end key by key, as a person does; fill would replace the whole text.
    const type = async (words: string) => {
      await postText(page).press('Control+End')
      await postText(page).pressSequentially(words)
    }
    await navigateWithState(page, '/w/w1/compose/p1', {})
    await type(' ett')
    await navigateWithState(page, '/w/w1/dashboard', {})
    await navigateWithState(page, '/w/w1/compose/p1', {})
    await type(' två')
    // Shorter than the 2000 ms of a write, so the next words can be typed while the previous ones
    // are still being sent.
    await page.waitForTimeout(1700)
    await type(' tre')
    // Reloads right after typing, before a write can have finished, so the last words have to
    // survive in the browser.
    await page.reload()
    await expect(postText(page)).toHaveValue('Från början ett två tre')
    await expect.poll(baseText).toBe('Från början ett två tre')
    await type(' fyra')
    await page.waitForTimeout(1700)
    // Five presses remove " fyra": one space and four letters. The write with the deleted word may
    // already be on its way and must not bring it back.
    for (let key = 0; key < 5; key++) await postText(page).press('Backspace')
    await page.reload()
    await expect(postText(page)).toHaveValue('Från början ett två tre')
    // Outlasts two writes of 2 seconds. Polling would pass at once here and miss a late write that
    // restores the deleted word.
    await page.waitForTimeout(5000)
    expect(baseText()).toBe('Från början ett två tre')
  })

  test('keeps a new post that was typed offline or just before the tab was closed', async ({
    page,
    server,
    consoleWatch,
  }) => {
    consoleWatch.allow(CONNECTION_LOST)
    const owner = await enterWithChannels(page, server)
    await openScreen(page, 'New post')
    await postText(page).fill('Precis före')
    // Loads a new document straight after typing, so the save may have to be completed by the page
    // that follows.
    await page.goto('/w/w1/dashboard')
    await expect.poll(() => posts(server)).toMatchObject([{ baseText: 'Precis före', status: 'draft' }])

    await openScreen(page, 'New post')
    await postText(page).fill('Utan nät')
    await page.context().setOffline(true)
    await postText(page).fill('Utan nät, och mer')
    await page.waitForTimeout(2000)
    // Leaves the app while still offline, so the text can only reach the server from what the
    // browser has kept.
    await page.goto('about:blank')
    await page.context().setOffline(false)
    await page.goto('/w/w1/dashboard')
    await expect.poll(() => posts(server).map(({ baseText }) => baseText)).toContain('Utan nät, och mer')

    await openScreen(page, 'New post')
    await postText(page).fill('Sista ordet')
    // Signing out comes right after the typing. The text has to be on the server at the latest
    // when the same person has signed in again.
    await press(page, 'Sign out')
    await expect(page).toHaveURL(/\/login$/)
    await signIn(page, owner)
    await expect.poll(() => posts(server).map(({ baseText }) => baseText)).toContain('Sista ordet')
    // One post for each of the three texts: "Utan nät" and its longer version must not become two.
    expect(posts(server)).toHaveLength(3)
  })

  test('saves a scheduled post only when "Schedule" is pressed, and asks before its changes are lost', async ({
    page,
    server,
    context,
  }) => {
    await enterWithChannels(page, server)
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    const scheduledAt = new Date(Date.now() + 3_600_000)
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets, scheduledAt, status: 'scheduled' })
    await openScreen(page, 'Posts')
    const open = () => page.getByRole('button', { name: 'Open' }).click()
    const question = page.getByRole('alertdialog', { name: 'Leave without saving?' })
    // Takes the page as a parameter because a second tab is checked further down.
    const notice = (within: Page) =>
      within.getByText('These changes are not saved. Press Schedule to keep them')
    // Opens and leaves without a change. A question here would block the next step.
    await open()
    await openScreen(page, 'Posts')

    await open()
    await postText(page).fill('Bara ett försök')
    // The skip link only moves the focus within the page and must not count as leaving.
    await page.getByRole('link', { name: 'Skip the menu' }).press('Enter')
    await expect(page.getByRole('heading', { level: 1 })).toBeFocused()
    // Three ways out: a menu entry, the browser's back button and signing out. Each has to stop at
    // the question, and staying has to keep both address and text.
    for (const leave of [
      () => openScreen(page, 'Calendar'),
      () => page.goBack(),
      () => press(page, 'Sign out'),
    ]) {
      await leave()
      await press(question, 'Stay here')
      await expect(page).toHaveURL(/\/compose\/p1$/)
      await expect(postText(page)).toHaveValue('Bara ett försök')
    }
    await page.goBack()
    await press(question, 'Leave')
    await expect(page).toHaveURL(/\/queue$/)
    await open()
    // Leave discards the change for good, including any copy kept in the browser.
    await expect(postText(page)).toHaveValue('Från början')
    await page.getByLabel('Publish at').fill('2030-01-02T10:00')
    await openScreen(page, 'Posts')
    await press(question, 'Leave')
    await open()
    await expect(page.getByLabel('Publish at')).not.toHaveValue('2030-01-02T10:00')

    // The format of an X post follows its media as soon as the post opens. That is no change of its writer's.
    const xTarget = { ...newTarget({ platform: 'x' }), format: 'video' }
    server.records.merge('workspaces/w1/posts/p1', { targets: { ...targets, elsewhere: xTarget } })
    // Waits until the new target has reached the open composer, so that its format is adjusted
    // before the screen is left.
    await expect(page.getByRole('button', { name: 'Take X off this post' })).toBeVisible()
    await openScreen(page, 'Posts')
    await open()
    await expect(page.getByRole('button', { name: 'Take X off this post' })).toBeVisible()
    await expect(notice(page)).toBeHidden()
    // This time the writer does change something, so the notice must appear and must outlast the
    // colleague's change that comes in next.
    await toggleChannels(page, 'Instagram Saga (sample)')
    server.records.merge('workspaces/w1/posts/p1', { link: 'https://salong.se/tider' })
    await expect(page.getByLabel('Link (optional)')).toHaveValue('https://salong.se/tider')
    await expect(notice(page)).toBeVisible()
    await openScreen(page, 'Posts')
    await press(question, 'Leave')
    await open()
    server.records.merge('workspaces/w1/posts/p1', { targets })

    // A phone may close a tab in the background without asking.
    await postText(page).fill('Ändrat')
    // Gives the composer time to keep the text in the browser. By default Playwright closes a page
    // without running its beforeunload handlers, so no question is asked.
    await page.waitForTimeout(600)
    await page.close()
    // Belongs to the same context and so shares the browser storage in which the text was kept.
    const tab = await context.newPage()
    // Nobody has confirmed this text, so it is not saved even if the post has become a draft.
    server.records.merge('workspaces/w1/posts/p1', { status: 'draft' })
    await tab.goto('/w/w1/calendar')
    // Time in which the kept text could be sent by mistake. The check that the server still has
    // "Från början" comes further down.
    await tab.waitForTimeout(2000)
    server.records.merge('workspaces/w1/posts/p1', { status: 'scheduled' })
    await tab.goto('/w/w1/compose/p1')
    await expect(postText(tab)).toHaveValue('Ändrat')
    await expect(notice(tab)).toBeVisible()
    expect(posts(server)).toMatchObject([{ baseText: 'Från början', status: 'scheduled' }])

    // A colleague changes the text and the link. For the text, which both changed, the writer's
    // confirmed words win; the link was only changed by the colleague and stays.
    server.records.merge('workspaces/w1/posts/p1', { baseText: 'Kollegans ord', link: 'https://salong.se' })
    await expect(tab.getByLabel('Link (optional)')).toHaveValue('https://salong.se')
    // On a scheduled post this button asks first, since it would take the post off the schedule.
    await press(tab, 'Save draft')
    await press(tab.getByRole('alertdialog'), 'Keep it scheduled')
    await press(tab, 'Schedule')
    await expect(tab).toHaveURL(/\/calendar$/)
    expect(posts(server)).toMatchObject([
      { baseText: 'Ändrat', link: 'https://salong.se', status: 'scheduled' },
    ])
  })

  test('keeps a colleague’s change if a button is pressed during a slow save', async ({ page, server }) => {
    await enterWithChannels(page, server)
    server.records.set('workspaces/w1/posts/p1', stored)
    await page.goto('/w/w1/compose/p1')
    await expect(postText(page)).toHaveValue('Från början')
    // Added after the post has loaded, so that the only slow writes are those of this test's
    // typing.
    server.faults.add({ name: 'Write', times: Number.POSITIVE_INFINITY, delayMs: 1500 })
    await postText(page).fill('Mina ord')
    // Proves that the automatic save is running before the colleague's change is made.
    await expect(page.getByText('Saving…')).toBeVisible()
    server.records.merge('workspaces/w1/posts/p1', { link: 'https://salong.se' })
    // Half a second of the 1500 ms, so the button is pressed while that save is still unanswered.
    // The second save must not put back the link as it was before.
    await page.waitForTimeout(500)
    await press(page, 'Save draft')
    await expect(page.getByText('Draft saved automatically')).toBeVisible()
    expect(posts(server)).toMatchObject([{ baseText: 'Mina ord', link: 'https://salong.se' }])
  })

  test('shows the words that came too late for a published or deleted post', async ({ page, server }) => {
    await enterWithChannels(page, server)
    server.records.set('workspaces/w1/posts/p1', stored)
    await page.goto('/w/w1/compose/p1')
    await postText(page).fill('Lite för sent')
    // The post is published before the typed words are saved. They can no longer go into it, so
    // they are shown apart as a quotation and the field returns to the published text.
    server.records.merge('workspaces/w1/posts/p1', { status: 'published' })
    const late = page.getByRole('blockquote')
    await expect(late).toHaveText('Lite för sent')
    await expect(postText(page)).toHaveValue('Från början')
    // Even without the post the words have to stay, also after a reload, until the writer discards
    // them.
    server.records.remove('workspaces/w1/posts/p1')
    await expect(page.getByText('Post not found.')).toBeVisible()
    await page.reload()
    await expect(late).toHaveText('Lite för sent')
    await press(page, 'Discard')
    await expect(late).toHaveCount(0)
  })

  test('continues publishing after its writer has left, and reports a failure on the next screen', async ({
    page,
    server,
    consoleWatch,
  }) => {
    // The refusal with FAILED_PRECONDITION reaches the browser as status 400, which it logs.
    consoleWatch.allow(/status of 400/)
    await enterWithChannels(page, server)
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets })
    // The button and its confirmation have the same name, so the second press is looked up inside
    // the dialog.
    const publish = async () => {
      await page.getByRole('button', { name: 'Publish now' }).click()
      await page.getByRole('alertdialog').getByRole('button', { name: 'Publish now' }).click()
    }
    // Slows the write that publishing begins with, so the composer is left before it has been
    // answered.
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
    // The refusal comes a second later, when the Media screen is already open, so the message has
    // to appear there and link back to the post.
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

    // Here the call goes through but the platform fails, which leads to the list of posts with the
    // Failed filter pressed.
    setBehaviour(server, 'w1', 'facebook1', 'fails')
    await publish()
    await expect(page).toHaveURL(/\/queue$/)
    await expect(page.getByRole('button', { name: 'Failed' })).toHaveAttribute('aria-pressed', 'true')
  })

  test('keeps the time of a scheduled post that could not be published at once, and later no unsaved changes', async ({
    page,
    server,
    consoleWatch,
  }) => {
    consoleWatch.allow(CONNECTION_LOST)
    await enterWithChannels(page, server)
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    const scheduledAt = new Date(Date.now() + 86_400_000)
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets, status: 'scheduled', scheduledAt })
    await page.goto('/w/w1/compose/p1')
    // Taken from the field as it is displayed, so the later comparison needs no conversion between
    // time zones.
    const time = await page.getByLabel('Publish at').inputValue()
    const publish = async () => {
      // A double click must still lead to one usable question.
      await page.getByRole('button', { name: 'Publish now' }).dblclick()
      await press(page.getByRole('alertdialog'), 'Publish now')
    }
    await page.context().setOffline(true)
    await publish()
    await expect(page.getByRole('alert')).toContainText('We cannot reach the server')
    await page.context().setOffline(false)
    // Time for a held-back request to be sent once the network returns. The post must not be
    // published or lose its schedule then.
    await page.waitForTimeout(1000)
    expect(posts(server)).toMatchObject([{ status: 'scheduled' }])

    // Used up by one call, so the next attempt publishes. The refused one turns the post into a
    // draft, with its time still in the field.
    server.faults.add({ name: 'publishNow', refuse: { status: 'INTERNAL', message: 'Out of order.' } })
    await publish()
    await expect(page.getByText('Out of order. The post is a draft now.')).toBeVisible()
    await expect(page.getByLabel('Publish at')).toHaveValue(time)
    await publish()
    await expect.poll(() => posts(server)[0]?.status).toBe('published')
    await expect(page).toHaveURL(/\/queue$/)
    // Finds the storage keys that contain "unsaved" and, after it, the id p1. Any left over could
    // bring old changes back the next time the post is opened.
    const listUnsavedKeys = () =>
      page.evaluate(() => Object.keys(localStorage).filter((key) => /unsaved.*p1/.test(key)))
    await expect.poll(listUnsavedKeys).toEqual([])
  })

  test('recognises a published post, even if its scheduled time is empty', async ({ page, server }) => {
    await enterWithChannels(page, server, ['facebook1'])
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets })
    await page.goto('/w/w1/compose/p1')
    // A year has four digits, so the next one begins with the hour.
    await page.getByLabel('Publish at').pressSequentially('0202203010:00am')
    // The keys read as 02, 02, 2030, 10:00 and am. Day and month are equal, so it does not matter
    // which of them the browser asks for first.
    await expect(page.getByLabel('Publish at')).toHaveValue('2030-02-02T10:00')
    // Only the status is set, with no time, so the status alone has to lock the text and clear the
    // typed time.
    server.records.merge('workspaces/w1/posts/p1', { status: 'publishing' })
    await expect(postText(page)).toBeDisabled()
    await expect(page.getByText('was not published')).toBeHidden()
    await expect(page.getByLabel('Publish at')).toHaveValue('')
  })

  test('saves a new post after its first save was refused', async ({ page, server, consoleWatch }) => {
    consoleWatch.allow(/permission-denied|Failed to load resource/)
    await enterWithChannels(page, server)
    await openScreen(page, 'New post')
    // Bound to its object, because it is called below as a plain function and would otherwise lose
    // its this.
    const commit = server.documents.commit.bind(server.documents)
    server.documents.commit = (writes, guard) => {
      // Writes that touch no post pass through. The first one that does puts the real commit back
      // before it throws, so exactly one save is refused and the next one works.
      if (!writes.some(({ path }) => path.includes('/posts/'))) return commit(writes, guard)
      server.documents.commit = commit
      throw new StatusError('PERMISSION_DENIED', 'Not now.')
    }
    await postText(page).fill('Andra gången gillt')
    await page.getByRole('button', { name: 'Save draft' }).click()
    await expect(page.getByRole('alert')).toContainText('Not now.')
    // The post does not exist on the server after the refusal, so the second press has to create
    // it, not change it.
    await page.getByRole('button', { name: 'Save draft' }).click()
    await expect.poll(() => posts(server)).toMatchObject([{ baseText: 'Andra gången gillt' }])
  })

  test('asks before a draft replaces what its writer has typed', async ({ page, server, consoleWatch }) => {
    consoleWatch.allow(/Failed to load resource/)
    await enterWithChannels(page, server, ['facebook1'])
    await page.goto('/w/w1/compose')
    await toggleChannels(page, 'Facebook Saga (sample)')
    await postText(page).fill('Tina is retiring after eleven years.')
    await page.getByLabel('What is the post about?').fill('Our new sauna')
    await press(page, 'Write a draft')
    // The text in the field was typed by the writer, so the button asks first, and Cancel leaves
    // the words alone.
    await press(page.getByRole('alertdialog'), 'Cancel')
    await expect(postText(page)).toHaveValue('Tina is retiring after eleven years.')
    await press(page, 'Write a draft')
    await press(page.getByRole('alertdialog'), 'Write a draft')
    await expect(postText(page)).toHaveValue(/^Our new sauna/)
    await page.getByLabel('What is the post about?').fill('Our old sauna')
    await press(page, 'Write a draft')
    // No question this time: the text being replaced is itself a generated draft that nobody has
    // edited.
    await expect(postText(page)).toHaveValue(/^Our old sauna/)
    // An instruction and not a subject, so it is turned down with an explanation.
    await page.getByLabel('What is the post about?').fill('Make it shorter')
    await press(page, 'Write a draft')
    await expect(page.getByRole('alert')).toContainText('Say what your followers should know')
    // Long enough for an automatic save in between, which must not clear the message.
    await page.waitForTimeout(2000)
    await expect(page.getByRole('alert'), 'it outlasts the next save').toBeVisible()

    // Text taken from an idea was not typed here either, so the draft replaces it without asking.
    await navigateWithState(page, '/w/w1/compose', { idea: { id: 'i1', text: 'Keratin at home' } })
    await expect(postText(page)).toHaveValue('Keratin at home')
    await toggleChannels(page, 'Facebook Saga (sample)')
    await page.getByLabel('What is the post about?').fill('Our new sauna')
    await press(page, 'Write a draft')
    await expect(postText(page)).toHaveValue(/^Our new sauna/)
  })

  test('lets a channel follow the shared text again if a shorter text equals it', async ({
    page,
    server,
  }) => {
    await enterWithChannels(page, server, ['facebook1'])
    // Differs from the shared text only by "Kom!". Leaving that out gives "Nya priser. Klippning
    // 400 kr.", which equals the shared text.
    const facebook1 = { ...newTarget({ platform: 'facebook' }), text: 'Nya priser. Kom! Klippning 400 kr.' }
    const baseText = 'Nya priser. Klippning 400 kr.'
    server.records.set('workspaces/w1/posts/p1', { ...stored, baseText, targets: { facebook1 } })
    await page.goto('/w/w1/compose/p1')
    // The first button is the shared text, the last one the text of the only channel.
    const tabs = page.getByRole('group', { name: 'Text' }).getByRole('button')
    await tabs.last().click()
    await press(page, 'Shorter')
    // Empty means that the channel has no text of its own and follows the shared one, as the
    // change to 450 kr. then shows in the preview.
    await expect(page.getByLabel('Text for this channel')).toHaveValue('')
    await tabs.first().click()
    await postText(page).fill('Nya priser. Klippning 450 kr.')
    await expect(page.getByRole('article')).toContainText('450 kr.')
  })

  test('shows a picture that is too old for the first page of the library', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const picture = { kind: 'image', status: 'ready', urls: { thumb: '/logo.svg', full: '/logo.svg' } }
    // Creates m0 to m200, each one millisecond newer than the one before. The post uses m0, the
    // oldest, with 200 newer pictures ahead of it.
    for (let n = 0; n < 201; n++) {
      server.records.set(`workspaces/w1/media/m${n}`, { ...picture, createdAt: new Date(n) })
    }
    const targets = { instagram1: newTarget({ platform: 'instagram' }) }
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets, mediaIds: ['m0'] })
    await page.goto('/w/w1/compose/p1')
    await expect(page.getByRole('article').locator('img')).toBeVisible()
    // Checked once the picture is visible: a picture that counted as missing would leave an
    // Instagram post without media.
    await expect(page.getByText('Instagram requires')).toBeHidden()
  })

  test('shows changes from one tab in another one', async ({ page, server }) => {
    await enterWithChannels(page, server)
    server.records.set('workspaces/w1/posts/p1', stored)
    await page.goto('/w/w1/compose/p1')
    // Opened in the same context, so both tabs share the sign-in and the browser storage. Both
    // show the post before the change, which has to arrive without a reload.
    const second = await page.context().newPage()
    await second.goto('/w/w1/compose/p1')
    await postText(page).fill('Skrivet i den första')
    await expect(postText(second)).toHaveValue('Skrivet i den första')
  })

  test('does not navigate if its writer has left during publishing', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    server.records.set('workspaces/w1/posts/p1', { ...stored, targets })
    // Keeps the platform busy, so that there is time to see the progress and leave before
    // publishing ends.
    setBehaviour(server, 'w1', 'facebook1', 'waits')
    await page.goto('/w/w1/compose/p1')
    await page.getByRole('button', { name: 'Publish now' }).click()
    await page.getByRole('alertdialog').getByRole('button', { name: 'Publish now' }).click()
    await expect(page.getByText('Sending to Facebook')).toBeVisible()
    await openScreen(page, 'Media')
    await expect.poll(() => posts(server)[0]?.status).toBe('published')
    // Publishing normally ends on the list of posts. The pause gives such a late step time to
    // happen, since the address would be right at first in any case.
    await page.waitForTimeout(300)
    await expect(page).toHaveURL(/\/media$/)
  })

  test('turns a failed post into a draft again', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const lastAttemptAt = new Date()
    // Keeps the time in a variable, because going back to draft must leave lastAttemptAt as it is.
    const threads1 = { ...newTarget({ platform: 'threads' }), status: 'failed', lastAttemptAt }
    const failed = { status: 'failed', error: 'Threads said no.', scheduledAt: new Date() }
    server.records.set('workspaces/w1/posts/p1', { ...stored, ...failed, targets: { threads1 } })
    await page.goto('/w/w1/compose/p1')
    await expect(page.getByText('This post was not published')).toBeVisible()
    // The error is stored on the post and not on the target, yet it has to be shown beside the
    // name and icon of the channel that failed.
    const failure = page.getByRole('listitem').filter({ hasText: 'Saga (sample): Threads said no.' })
    await expect(failure.getByRole('img', { name: 'Threads' })).toBeVisible()
    await expect(postText(page)).toBeDisabled()
    await page.getByRole('button', { name: 'Back to draft' }).click()
    await postText(page).fill('Nytt försök')
    // Going back to draft also resets the target from failed to pending, so that it can be
    // published again.
    await expect
      .poll(() => posts(server)[0])
      .toMatchObject({
        baseText: 'Nytt försök',
        status: 'draft',
        targets: { threads1: { status: 'pending', lastAttemptAt } },
      })
  })
})

test('the error at the lower edge leaves the written line in view', async ({ page, server }) => {
  // Thirty short lines make the field tall enough for its end to reach the lower edge of the
  // window.
  server.records.set('workspaces/w1/posts/p1', { baseText: 'Rad\n'.repeat(30), status: 'draft' })
  await enterWithChannels(page, server)
  await page.goto('/w/w1/compose/p1')
  await toggleChannels(page, 'Instagram Saga (sample)')
  // The Instagram post has no media, so this brings up the error directly instead of a question.
  await press(page, 'Publish now')
  const error = page.getByRole('alert')
  await expect(error).toBeInViewport()
  // Scrolls until the top of the field is 600 pixels below the top of the window: with the top at
  // 250 it scrolls by -350, which moves the page down by 350.
  await postText(page).evaluate((field) => window.scrollBy(0, field.getBoundingClientRect().top - 600))
  await postText(page).click({ position: { x: 30, y: 20 } })
  // Goes to the very end and types there, which makes the browser scroll the written line into
  // view.
  await page.keyboard.press('Control+End')
  await page.keyboard.type('Slut')
  const [field, cover] = [await postText(page).boundingBox(), await error.boundingBox()]
  // The bottom of the field, less 14 pixels below its last line, must not be lower than the top of
  // the error. With y 100 and height 500 the error may begin at 586 or further down. An error
  // without a box counts as 0, so the check fails and does not pass by accident.
  expect((field?.y ?? 0) + (field?.height ?? 0) - 14).toBeLessThanOrEqual(cover?.y ?? 0)
})
