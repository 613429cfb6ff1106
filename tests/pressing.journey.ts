/*
 * Presses the fields of several screens where they sit just above the lower edge of their scroll
 * area, and fails if a press moves one by 2 pixels or more. The same test runs once with a mouse
 * and once with touch. For each screen it opens the path, shows the fields and hands them one by
 * one to a helper, which scrolls the field, presses the returned point and compares its top before
 * and after.
 */
import type { Locator, Page } from '@playwright/test'
import { newTarget } from '../shared/posts/post.ts'
import { enterWorkspace, expect, test } from './brindlemark.ts'

const FIELDS =
  ':is(main, [role="dialog"]) :is(select, textarea, input:not([type="file"], [type="checkbox"], [type="radio"])):enabled:visible'

const showLast = (name: string) => (page: Page) => page.getByRole('button', { name }).last().click()

async function chooseContacts(page: Page) {
  // The wait starts before the click, as the event would be missed if the chooser opened first.
  const choosing = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Choose a CSV file' }).click()
  const columns = Array.from({ length: 12 }, (_, column) => `Column ${column}`)
  // An array in a template is joined with commas, so both rows have 13 cells: the address and
  // Column 0 to Column 11.
  const buffer = Buffer.from(`Email,${columns}\nida@exempel.se,${columns}`)
  await (await choosing).setFiles({ name: 'contacts.csv', mimeType: 'text/csv', buffer })
}

/** The screens with the most fields, and how to show them. */
const SCREENS: [urlPath: string, show?: (page: Page) => Promise<void>][] = [
  ['compose/p1', showLast('YouTube')],
  ['contacts', showLast('Ida')],
  ['contacts/import', chooseContacts],
  ['chat/settings'],
  ['settings/brand'],
  ['email/settings'],
  ['account'],
]

/**
 * Scrolls until the field is just above the lower edge, or the bar there, and returns where to press it. Undefined if the
 * field is behind an open dialog.
 */
const moveToLowerEdge = (field: Locator) =>
  field.evaluate((element) => {
    const canScroll = (one: Element) =>
      one.scrollHeight > one.clientHeight && getComputedStyle(one).overflowY === 'auto'
    let scroller = element.parentElement
    while (scroller && !canScroll(scroller)) scroller = scroller.parentElement
    const edge = scroller?.getBoundingClientRect().bottom ?? window.innerHeight
    ;(scroller ?? window).scrollBy(0, element.getBoundingClientRect().bottom - edge)
    // The field starts flush with the edge and rises 4 pixels per step, so the last check comes
    // after 39 scrolls, or 156 pixels.
    for (let step = 0; step < 40; step++) {
      const { left, top, bottom } = element.getBoundingClientRect()
      if (document.elementFromPoint(left + 20, bottom - 2) === element) {
        return { x: left + 20, y: (top + bottom) / 2, top }
      }
      ;(scroller ?? window).scrollBy(0, 4)
    }
    return undefined
  })

/** Returns whether the field could be pressed. */
async function expectNoMove(page: Page, field: Locator, hasTouch: boolean): Promise<boolean> {
  // Lives outside the retried callback, because `toPass` does not hand back what the callback
  // returns.
  let isPressed = false
  const isSelect = await field.evaluate((element) => element.matches('select'))
  // A phone's keyboard moves the page before the first letter.
  const writes = !isSelect && !hasTouch
  // Late data may move the field once.
  await expect(async () => {
    const place = await moveToLowerEdge(field)
    isPressed = place !== undefined
    // Returning without an assertion ends the retries, so a covered field counts as not pressed
    // instead of failing.
    if (!place) return
    if (hasTouch) await page.touchscreen.tap(place.x, place.y)
    else await page.mouse.click(place.x, place.y)
    if (isSelect) await page.keyboard.press('Escape')
    if (writes) await page.keyboard.press('a')
    await page.waitForTimeout(50)
    const top = await field.evaluate((element) => element.getBoundingClientRect().top)
    // The letter goes after the measurement but before the assertion, so a failed attempt leaves
    // none behind for the next.
    if (writes) await page.keyboard.press('Backspace')
    expect(Math.abs(top - place.top), await field.evaluate((element) => element.outerHTML)).toBeLessThan(2)
  }).toPass({ timeout: 3000 })
  return isPressed
}

for (const { name, ...device } of [
  { name: 'the mouse', viewport: { width: 1280, height: 800 }, hasTouch: false },
  { name: 'a finger', viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true },
]) {
  test.describe(`with ${name}`, () => {
    test.use(device)

    test('no field near the lower edge moves when it is pressed', async ({ page, server }) => {
      test.slow()
      server.records.set('workspaces/w1/channels/c1', { platform: 'youtube', name: 'Saga' })
      const targets = { c1: newTarget({ platform: 'youtube' }) }
      server.records.set('workspaces/w1/posts/p1', { baseText: 'Nya tider', status: 'draft', targets })
      server.records.set('workspaces/w1/conversations/ida', {
        participant: { name: 'Ida' },
        updatedAt: new Date(),
      })
      for (const type of ['text', 'boolean', 'number', 'date', 'list']) {
        for (const id of [`${type}_1`, `${type}_2`]) {
          server.records.set(`workspaces/w1/fieldDefs/${id}`, { label: id, type })
        }
      }
      await enterWorkspace(page, server)
      for (const [path, show] of SCREENS) {
        await page.goto(`/w/w1/${path}`)
        await show?.(page)
        // Waits for the fourth field, because `all()` below takes the fields present at that
        // moment without waiting.
        await expect(page.locator(FIELDS).nth(3), path).toBeVisible()
        let pressed = 0
        for (const field of await page.locator(FIELDS).all()) {
          if (await expectNoMove(page, field, device.hasTouch)) pressed++
        }
        // Covered fields are skipped quietly, so this demands at least four real presses per
        // screen.
        expect(pressed, path).toBeGreaterThan(3)
      }
    })
  })
}
