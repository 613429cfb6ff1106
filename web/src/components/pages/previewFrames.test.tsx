/*
 * Checks how preview frames replace each other, and that the prepared HTML keeps only the link to
 * the page's own form.
 */
import { expect, test } from 'vitest'
import { disableLinksAndForms } from './disableLinksAndForms.ts'
import { addFrame, markFrameReady, type PreviewVersion } from './previewFrames.ts'

/**
 * A trailing "…" marks a frame that is still loading.
 */
const describeFrames = (frames: PreviewVersion[]) =>
  frames.map(({ html, isReady }) => (isReady ? html : `${html}…`))

test('the visible version stays until the newest one has loaded, and there are never more than two', () => {
  // `addFrame` ignores the empty version, so "a" becomes the first frame, with id 1.
  const first = addFrame(addFrame([], ''), 'a')
  expect(describeFrames(addFrame(first, 'b'))).toEqual(['b…'])

  const shown = markFrameReady(first, 1)
  // "b" gets id 2 and "c" id 3. The empty version and the repeated "c" return the list as it is,
  // so "d" gets id 4. Frame 2 is gone by then.
  const changed = ['b', 'c', '', 'c', 'd'].reduce(addFrame, shown)
  expect(describeFrames(changed)).toEqual(['a', 'd…'])
  // A frame that was replaced while it was loading may still report that it is ready.
  expect(markFrameReady(changed, 2)).toBe(changed)
  expect(describeFrames(markFrameReady(changed, 4))).toEqual(['d'])
})

test('links and forms in a preview do not leave the page', () => {
  // The second link has "#form" inside a longer address, so a match on part of the value would
  // wrongly keep it.
  const page = `<html><head></head><body><a class="btn" href="#form">Join</a>
<a href="https://a.se/?q=&quot;#form&quot;" rel="ugc">Site</a><form class="fm" action="#form"><button type="submit">Go</button></form></body></html>`
  const shown = new DOMParser().parseFromString(disableLinksAndForms(page), 'text/html')
  expect([...shown.links].map((link) => link.getAttribute('href'))).toEqual(['#form'])
  expect(shown.forms).toHaveLength(0)
  // The element that replaces the form must keep its class and its button, or the page's styles
  // would no longer apply.
  expect(shown.querySelector('.fm > button')).toBeTruthy()
})
