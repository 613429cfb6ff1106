/*
 * Runs axe on the app's screens in both color schemes and at two widths, then tests what axe can't
 * see: where the focus goes and whether something covers it. The large test moves one person from
 * signed out, through the requests for access, to a workspace and the operator's pages, so its
 * records are seeded in the order in which the screens need them. `expectNoViolations` checks a
 * screen once it has settled, and `findCover` is asked after key presses in small windows that
 * stand for a zoomed page.
 */
import AxeBuilder from '@axe-core/playwright'
import type { Locator, Page } from '@playwright/test'
import { newTarget } from '../shared/posts/post.ts'
import { addPerson, addWorkspace, enterWorkspace, expect, press, signIn, test } from './brindlemark.ts'

const UID = 'a1B2c3D4e5'
const TOKEN = '0'.repeat(64)

const SIGNED_OUT = [
  '/login',
  '/signup',
  `/verify-email?uid=${UID}&token=${TOKEN}`,
  '/verify-email',
  '/reset-password',
  '/auth/action?mode=verifyEmail',
]

/**
 * The ids in these paths belong to records that the test seeds before it visits them, such as the
 * post `p1` and the campaign `m1`. A new path with an id needs its record there too.
 */
const IN_WORKSPACE = [
  '/w/w1/dashboard',
  '/w/w1/calendar',
  '/w/w1/queue',
  '/w/w1/media',
  '/w/w1/compose/p1',
  '/w/w1/account',
  '/w/w1/settings',
  '/w/w1/settings/members',
  '/w/w1/contacts/import',
  '/w/w1/chat/settings',
  '/w/w1/flows',
  '/w/w1/flows/new',
  '/w/w1/mail',
  '/w/w1/mail?new=1',
  '/w/w1/mail/m1',
  '/w/w1/email/settings',
  '/w/w1/pages',
  '/w/w1/pages/p1',
  '/onboarding?new=1',
]

/**
 * Pairs a stored request with the heading it leads to. `undefined` stands for no record at all, so
 * the test removes the one left by the case before.
 */
const ACCESS_REQUESTS = [
  [{ status: 'pending' }, "You're on the list"],
  [{ status: 'rejected' }, 'Not open for this account yet'],
  [undefined, 'Ask for early access'],
] as const

/** Sandboxed frames run no scripts, so axe can't check them. */
const SANDBOXED_FRAMES = 'iframe[sandbox=""]'

/**
 * Waits for the heading first, since axe would find little to complain about on an empty page. The
 * locator is strict, so a screen with two visible headings of level 1 fails here as well.
 */
async function expectNoViolations(page: Page, name: string) {
  await expect(page.getByRole('heading', { level: 1 }), name).toBeVisible()
  // A fade that is still running gives text a passing color, which axe could report as poor
  // contrast. An animation that never ends would make this wait time out.
  await page.waitForFunction(() => document.getAnimations().every(({ playState }) => playState !== 'running'))
  // Legacy mode is faster, since the default opens an extra page for each check.
  const { violations } = await new AxeBuilder({ page }).exclude(SANDBOXED_FRAMES).setLegacyMode().analyze()
  // Turns each violation into the id of its rule and the HTML of the elements, so that the failed
  // comparison with an empty list shows what to look for.
  const found = violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join(' ')}`)
  expect(found, name).toEqual([])
}

// Two color schemes times two sizes give four runs of the whole test.
for (const colorScheme of ['light', 'dark'] as const) {
  for (const viewport of [
    { width: 1280, height: 800 },
    { width: 390, height: 844 },
  ]) {
    test.describe(`${colorScheme}, ${viewport.width} pixels wide`, () => {
      test.use({ colorScheme, viewport, contextOptions: { reducedMotion: 'reduce' } })

      test('no screen has accessibility problems', async ({ page, server }) => {
        // Triples the time limit, as a single run visits dozens of screens.
        test.slow()
        for (const path of SIGNED_OUT) {
          await page.goto(path)
          await expectNoViolations(page, path)
        }

        const person = addPerson(server, 'saga@salong.se')
        server.records.set('config/signup', { mode: 'approval' })
        await signIn(page, person)
        // The page isn't loaded again between the cases: the changed record alone has to bring up
        // the next heading.
        for (const [request, heading] of ACCESS_REQUESTS) {
          if (request) server.records.set(`accessRequests/${person.uid}`, request)
          else server.records.remove(`accessRequests/${person.uid}`)
          await expect(page.getByRole('heading', { name: heading })).toBeVisible()
          await expectNoViolations(page, heading)
        }
        await page.goto('/account')
        await expectNoViolations(page, '/account')

        // The workspace comes this late because the screens for access requests, and `/account`
        // outside a workspace, are checked without one.
        addWorkspace(server, 'w1', { owner: person }, { suspended: true })
        server.records.set('workspaces/w1/channels/c1', { platform: 'x', name: 'Saga', status: 'expired' })
        server.records.set('workspaces/w1/conversations/c1', { unread: 1 })
        server.records.set('workspaces/w1/tags/t1', { name: 'VIP', folder: 'Customers', color: 'blue' })
        server.records.set('workspaces/w1/savedReplies/r1', { title: 'Prices', text: 'See [link]' })
        server.records.set('workspaces/w1/mailForms/f1', { name: 'Shop', createdAt: new Date() })
        const flow = { name: 'Prices', stats: { entries: 3, failedSends: 1 }, createdAt: new Date() }
        server.records.set('workspaces/w1/flows/f1', flow)
        const mail = { name: 'Prices', content: { subject: 'Prices' }, updatedAt: new Date() }
        server.records.set('workspaces/w1/campaigns/m1', mail)
        server.records.set('workspaces/w1/pages/p1', { kind: 'bio', name: 'Links' })
        server.records.set('workspaces/w1/brand/profile', { kit: { bg: '#0f2a3a' } })
        const invite = { email: 'ny@salong.se', role: 'editor', status: 'pending' }
        server.records.set('workspaces/w1/invites/i1', invite)
        const media = { kind: 'image', status: 'ready', urls: { thumb: '/logo.svg', full: '/logo.svg' } }
        server.records.set('workspaces/w1/media/m1', {
          ...media,
          originalName: 'logo.svg',
          createdAt: new Date(),
        })
        // The keys are ids of channels. `c1` exists already and `c2` follows below, before the
        // first path is opened. The TikTok target is also what the check of "a channel of a post"
        // chooses later.
        const targets = { c1: newTarget({ platform: 'x' }), c2: newTarget({ platform: 'tiktok' }) }
        const post = {
          baseText: 'Nya tider',
          mediaIds: ['m1'],
          targets,
          scheduledAt: new Date(),
          status: 'draft',
        }
        server.records.set('workspaces/w1/posts/p1', post)
        server.records.set('workspaces/w1/channels/c2', { platform: 'tiktok', name: 'Saga' })
        for (const path of IN_WORKSPACE) {
          await page.goto(path)
          await expectNoViolations(page, path)
        }
        // From here on, clicks open states that no path leads to by itself, and each is checked
        // under a name of its own instead of a path.
        await page.goto('/w/w1/flows/new?template=dm_keyword')
        await press(page, 'Next')
        await page.getByLabel('Words or emoji to answer').fill('price')
        await press(page, 'Next')
        await press(page, 'Next')
        await page.getByRole('switch', { name: 'Remind them' }).click()
        await page.getByRole('button', { name: 'Advanced' }).click()
        await expectNoViolations(page, 'the editor of an auto-reply')
        await page.goto('/w/w1/compose/p1')
        await page.getByRole('group', { name: 'Text' }).getByRole('button', { name: 'TikTok' }).click()
        await expectNoViolations(page, 'a channel of a post')
        await page.getByRole('button', { name: 'Choose media' }).click()
        await expectNoViolations(page, 'the media picker')
        await page.goto('/w/w1/queue')
        await page.getByRole('button', { name: 'Evergreen' }).click()
        await expectNoViolations(page, 'evergreen posts')
        // Added after the loop, so the screens above were checked without this channel. It has to
        // exist before the page of channels is opened for its chat menu.
        server.records.set('workspaces/w1/channels/c3', {
          platform: 'instagram',
          provider: 'meta',
          name: 'Saga',
          handle: 'saga',
        })
        await page.goto('/w/w1/channels')
        await page.getByRole('button', { name: 'Chat menu' }).click()
        await page.getByRole('button', { name: 'Add question' }).click()
        await expectNoViolations(page, 'the channels')
        await page.getByRole('button', { name: 'Reconnect' }).first().click()
        await expectNoViolations(page, 'the way to a platform')
        await page.goto('/w/w1/analytics')
        await page.getByRole('button', { name: 'Refresh' }).first().click()
        // `expectNoViolations` waits for the main heading alone, which may be there before the
        // numbers are. Without this line axe could check the page too early.
        await expect(page.getByRole('heading', { name: 'Each channel' })).toBeVisible()
        await expectNoViolations(page, 'the numbers')
        await page.goto('/w/w1/calendar')
        await press(page, 'Help')
        await press(page.getByRole('dialog'), 'How do I plan a whole week at once?')
        await expect(page.getByText('From the help pages of this local copy')).toBeVisible()
        await expectNoViolations(page, 'the help assistant')
        // The record is empty, so its mere existence has to count. It is set before `/admin` is
        // opened.
        server.records.set(`platformAdmins/${person.uid}`, {})
        server.records.set('accessRequests/u2', { name: 'Bo', status: 'pending' })
        await page.goto('/admin')
        await expect(page.getByRole('article').first()).toBeVisible()
        await expectNoViolations(page, "the operator's desk")
        await press(page, 'Customers')
        await press(page, 'Details')
        await expect(page.getByRole('heading', { name: 'Members' })).toBeVisible()
        await expectNoViolations(page, 'a customer')
        await page.goto('/admin/mailReview')
        await expect(page.getByRole('heading', { name: 'Salong Saga' })).toBeVisible()
        await expectNoViolations(page, 'the review of e-mails')
        await page.goto('/w/w1/dashboard')
        await press(page, 'Customize')
        await press(page, 'Hide: Ideas')
        await expectNoViolations(page, 'the dashboard while it is arranged')
        // Leaves the arranging of the dashboard without saving, so the last checks start from the
        // ordinary screen.
        await press(page, 'Cancel')
        // The run at 390 pixels takes the first branch, with the menu behind a button, and the one
        // at 1280 takes the other.
        if (viewport.width < 768) {
          await page.getByRole('button', { name: 'Menu' }).click()
          await expectNoViolations(page, 'the menu')
          await page.getByRole('button', { name: 'Choose favourites' }).click()
          await expectNoViolations(page, 'the favourites')
        } else {
          await page.getByRole('button', { name: "What's new" }).click()
          await expectNoViolations(page, "what's new")
        }
      })
    })
  }
}

/** Returns the bar or the help button that covers the focused element. */
const findCover = (page: Page) =>
  page.evaluate(() => {
    // With nothing focused, the body stands in, which keeps the measuring below from failing on
    // null.
    const focused = document.activeElement ?? document.body
    // Just the center of the element is probed. For one at left 20 and top 200 that is 100 wide
    // and 40 high, the point is (70, 220). If a bar lies there, it is the cover. An element
    // covered at its edge alone passes, as does one whose center is outside the window, where
    // `elementFromPoint` returns null.
    const { left, top, width, height } = focused.getBoundingClientRect()
    const topElement = document.elementFromPoint(left + width / 2, top + height / 2)
    const cover = topElement?.closest('.bm-phone-header, .bm-phone-bar, .bm-assistant')
    // A focused button inside a bar is on top of the page, not hidden by it, so a bar that
    // contains the focus doesn't count.
    return cover && !cover.contains(focused) ? `${cover.className} covers ${focused.outerHTML}` : undefined
  })

test('at a zoom of 400%, the bars never cover the focused element', async ({ page, server }) => {
  // A window of 1280 by 960 pixels has room for 320 by 240 CSS pixels at 400%.
  await page.setViewportSize({ width: 320, height: 240 })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/settings')
  await page.getByRole('main').getByRole('textbox').first().focus()
  // Going back matters as much as going forward: elements then scroll in from the top, where a
  // header could hide them, instead of from the bottom.
  for (const key of [...Array(8).fill('Tab'), ...Array(8).fill('Shift+Tab')]) {
    await page.keyboard.press(key)
    expect(await findCover(page)).toBeUndefined()
  }
})

test('at a zoom of 200%, the keyboard leads through the menu, a dialog and a deletion', async ({
  page,
  server,
}) => {
  // Presses the key until the target has the focus, and checks after each press that nothing
  // covers the element reached. A target that has the focus already gets no press. After 60
  // presses the loop gives up, and the last line then fails the test instead of letting it run on.
  async function tabTo(target: Locator, key = 'Tab') {
    const hasFocus = () => target.evaluate((element) => element === document.activeElement)
    for (let presses = 0; presses < 60 && !(await hasFocus()); presses++) {
      await page.keyboard.press(key)
      expect(await findCover(page)).toBeUndefined()
    }
    await expect(target).toBeFocused()
  }
  const heading = (name: string | RegExp) => page.getByRole('heading', { name, level: 1 })
  const deleteButton = (name: string) => page.getByRole('button', { name: `Delete draft: ${name}` })

  await page.setViewportSize({ width: 720 / 2, height: 450 / 2 })
  // The banner about it pushes the heading of each screen down.
  server.records.set('workspaces/w1/channels/c1', { platform: 'x', name: 'Saga', status: 'expired' })
  // Two drafts, so that the first deletion leaves an item to move the focus to and the second
  // leaves none.
  for (const name of ['Spring', 'Summer']) {
    server.records.set(`workspaces/w1/campaigns/${name}`, { name, updatedAt: new Date() })
  }
  await enterWorkspace(page, server)
  await expect(heading(/^Good /)).toBeFocused()
  await page.reload()
  await expect(page).toHaveTitle('Dashboard · Brindlemark')
  await tabTo(page.getByRole('link', { name: 'Skip the menu' }))
  await page.keyboard.press('Enter')
  await expect(heading(/^Good /)).toBeFocused()

  await tabTo(page.getByRole('button', { name: 'Help', exact: true }))
  await page.keyboard.press('Enter')
  await expect(page.getByRole('textbox', { name: 'Ask a question' })).toBeFocused()
  await tabTo(page.getByRole('button', { name: 'Help', exact: true }), 'Shift+Tab')
  await page.keyboard.press('Enter')

  await tabTo(page.getByRole('button', { name: 'Menu' }))
  await page.keyboard.press('Enter')
  await tabTo(page.getByRole('dialog', { name: 'Menu' }).getByRole('link', { name: 'Campaigns' }))
  await page.keyboard.press('Enter')
  await expect(heading('Email')).toBeFocused()
  // A ratio of 1 asks for the whole heading. By default a visible strip would be enough, even with
  // the banner pushing the rest out of view.
  await expect(heading('Email')).toBeInViewport({ ratio: 1 })
  expect(await findCover(page)).toBeUndefined()
  await expect(page).toHaveTitle('Email · Brindlemark')

  await tabTo(deleteButton('Spring'))
  await page.keyboard.press('Enter')
  await expect(page.getByRole('alertdialog').getByRole('button', { name: 'Delete' })).toBeFocused()
  await page.keyboard.press('Enter')
  // The button that had the focus is gone with its item. If the focus fell back to the body,
  // someone using the keyboard would have to start over from the top.
  await expect(page.getByRole('listitem').filter({ hasText: 'Summer' })).toBeFocused()
  await tabTo(deleteButton('Summer'))
  await page.keyboard.press('Enter')
  // The first Enter opened the dialog, where Delete has the focus, and this one confirms. No draft
  // remains, so the focus has to land on a heading.
  await page.keyboard.press('Enter')
  await expect(page.getByRole('heading').and(page.locator(':focus'))).toBeInViewport()
})

test('the focused heading is underlined only after Tab, and does not move a list after Back', async ({
  page,
  server,
}) => {
  // Thirty items make the list taller than the window, so there is a place to lose after Back.
  for (let number = 0; number < 30; number++) {
    server.records.set(`workspaces/w1/campaigns/m${number}`, {
      name: `Mail ${number}`,
      updatedAt: new Date(),
    })
  }
  await enterWorkspace(page, server)
  await page.goto('/')
  const greeting = page.getByRole('heading', { name: /^Good / })
  await expect(greeting).toBeFocused()
  await expect(greeting).toHaveCSS('text-decoration-line', 'none')
  await page.keyboard.press('Tab')
  await page.keyboard.press('Shift+Tab')
  // The app and this line both set the focus by script. What differs from the check above is that
  // keys were pressed in between, which is when the underline should show.
  await greeting.focus()
  await expect(greeting).toHaveCSS('text-decoration-line', 'underline')

  await page.getByRole('link', { name: 'Campaigns' }).click()
  await page.keyboard.press('Tab')
  const mail = page.getByRole('link', { name: 'Mail 20', exact: true })
  await mail.scrollIntoViewIfNeeded()
  // Measured after the link has been scrolled into view, so focusing it doesn't move the page any
  // further and the number still holds when Enter is pressed.
  const place = await page.evaluate(() => window.scrollY)
  await mail.focus()
  await page.keyboard.press('Enter')
  await expect(page).toHaveTitle(/^Mail 20/)
  await page.goBack()
  await expect(page.getByRole('heading', { name: 'Email', level: 1 })).toBeFocused()
  // The heading at the top has the focus again, which could have pulled the page up to it. The
  // browser may restore the place a moment later, hence the poll.
  await expect.poll(() => page.evaluate(() => window.scrollY)).toBe(place)
})
