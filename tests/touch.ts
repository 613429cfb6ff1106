/*
 * Plays finger swipes and a phone keyboard's composing through Chromium's DevTools protocol, in a
 * session opened for each call.
 */
import type { Locator, Page } from '@playwright/test'

interface Point {
  x: number
  y: number
}

export async function swipe(page: Page, from: Point, to: Point): Promise<void> {
  const devtools = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', [from])
  // A swipe from x 100 to x 300 passes 150, 200 and 250 and ends at 300.
  for (const share of [0.25, 0.5, 0.75, 1]) {
    const [x, y] = [from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share]
    await touch('touchMove', [{ x, y }])
  }
  // The protocol wants no touch points in a touchEnd.
  await touch('touchEnd', [])
  await devtools.detach()
}

/** Phones' keyboards replace the whole word with each letter. A field that changes its text meanwhile doubles letters. */
export async function typeWithSuggestions(field: Locator, word: string): Promise<void> {
  await field.focus()
  const devtools = await field.page().context().newCDPSession(field.page())
  for (let end = 1; end <= word.length; end++) {
    const composed = { text: word.slice(0, end), selectionStart: end, selectionEnd: end }
    await devtools.send('Input.imeSetComposition', composed)
  }
  // Commits the word and ends the composition that the loop left open.
  await devtools.send('Input.insertText', { text: word })
  await devtools.detach()
}

export async function middleOf(element: Locator): Promise<Point> {
  // boundingBox gives null for an invisible element; the middle is then 0, 0.
  const { x, y, width, height } = (await element.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  return { x: x + width / 2, y: y + height / 2 }
}
