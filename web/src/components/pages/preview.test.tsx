/*
 * Checks the list of preview frames and the HTML shown inside them, both as plain data without
 * rendering a component.
 */
import { expect, test } from 'vitest'
import { type Frame, withHtml, withReady } from './frames.ts'
import { stillPage } from './stillPage.ts'

/**
 * A trailing "…" marks a frame that is still loading.
 */
const shownBy = (frames: Frame[]) => frames.map(({ html, isReady }) => (isReady ? html : `${html}…`))

test('the visible version stays until the newest one has loaded, and there are never more than two', () => {
  // The empty version must add no frame, so "a" is the one with id 1 below.
  const first = withHtml(withHtml([], ''), 'a')
  expect(shownBy(withHtml(first, 'b'))).toEqual(['b…'])

  const shown = withReady(first, 1)
  // Only real changes get an id: "b" is 2, "c" is 3, the empty version and the repeated "c" are
  // skipped, and "d" is 4.
  const changed = ['b', 'c', '', 'c', 'd'].reduce(withHtml, shown)
  expect(shownBy(changed)).toEqual(['a', 'd…'])
  // A frame that was replaced while it was loading may still report that it is ready.
  expect(withReady(changed, 2)).toBe(changed)
  expect(shownBy(withReady(changed, 4))).toEqual(['d'])
})

test('links and forms in a preview do not leave the page', () => {
  const page = `<html><head></head><body><a class="btn" href="#form">Join</a>
<a href="https://a.se/?q=&quot;#form&quot;" rel="ugc">Site</a><form class="fm" action="#form"><button type="submit">Go</button></form></body></html>`
  const shown = new DOMParser().parseFromString(stillPage(page), 'text/html')
  // `links` holds only anchors with an `href`, so the outside link must have lost its own.
  expect([...shown.links].map((link) => link.getAttribute('href'))).toEqual(['#form'])
  expect(shown.forms).toHaveLength(0)
  expect(shown.querySelector('.fm > button')).toBeTruthy()
})
