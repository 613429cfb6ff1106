import type { Locator, Page } from '@playwright/test'
import { newTarget } from '../shared/posts/post.ts'
import { enterWorkspace, expect, test } from './brindlemark.ts'

const FIELDS =
  ':is(main, [role="dialog"]) :is(select, textarea, input:not([type="file"], [type="checkbox"], [type="radio"])):enabled:visible'

/** The screens with the most fields, and the button that shows them. */
const SCREENS: [urlPath: string, button?: string][] = [
  ['compose/p1', 'YouTube'],

  ['contacts', 'Ida'],
  ['chat/settings'],
  ['settings/brand'],
  ['email/settings'],
  ['account'],
]

/** Scrolls until the field is just above the lower edge, or the bar there, and returns where to press it. */
const moveToLowerEdge = (field: Locator) =>
  field.evaluate((element) => {
    const canScroll = (one: Element) =>
      one.scrollHeight > one.clientHeight && getComputedStyle(one).overflowY === 'auto'
    let scroller = element.parentElement
    while (scroller && !canScroll(scroller)) scroller = scroller.parentElement
    const edge = scroller?.getBoundingClientRect().bottom ?? window.innerHeight
    ;(scroller ?? window).scrollBy(0, element.getBoundingClientRect().bottom - edge)
    for (let step = 0; step < 40; step++) {
      const { left, top, bottom } = element.getBoundingClientRect()
      if (document.elementFromPoint(left + 20, bottom - 2) === element) {
        return { x: left + 20, y: (top + bottom) / 2, top }
      }
      ;(scroller ?? window).scrollBy(0, 4)
    }
    return undefined
  })

async function expectNoMove(page: Page, field: Locator, hasTouch: boolean) {
  const isSelect = await field.evaluate((element) => element.matches('select'))
  // Late data may move the field once.
  await expect(async () => {
    const place = await moveToLowerEdge(field)
    if (!place) return
    if (hasTouch) await page.touchscreen.tap(place.x, place.y)
    else await page.mouse.click(place.x, place.y)
    await page.keyboard.press(isSelect ? 'Escape' : 'a')
    await page.waitForTimeout(50)
    const top = await field.evaluate((element) => element.getBoundingClientRect().top)
    if (!isSelect) await page.keyboard.press('Backspace')
    expect(Math.abs(top - place.top), await field.evaluate((element) => element.outerHTML)).toBeLessThan(2)
  }).toPass({ timeout: 3000 })
}

for (const { name, ...device } of [
  { name: 'the mouse', viewport: { width: 1280, height: 800 }, hasTouch: false },
  { name: 'a finger', viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true },
]) {
  test.describe(`with ${name}`, () => {
    test.use(device)

    test('no field near the lower edge moves when it is pressed, nor at the first letter', async ({
      page,
      server,
    }) => {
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
      for (const [path, button] of SCREENS) {
        await page.goto(`/w/w1/${path}`)
        if (button) await page.getByRole('button', { name: button }).last().click()
        await expect(page.locator(FIELDS).nth(3), path).toBeVisible()
        const fields = await page.locator(FIELDS).all()
        for (const field of fields) await expectNoMove(page, field, device.hasTouch)
      }
    })
  })
}
