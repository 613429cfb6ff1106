/*
 * Checks the two string functions that prepare an e-mail for the preview, and the meter that shows
 * its size. The string tests compare whole results, so any change outside the intended attribute
 * fails them too.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import '../../../i18n/mailTexts.ts'
import { disablePreviewLinks, hidePreviewImages } from './previewHtml.ts'
import { SizeMeter } from './SizeMeter.tsx'

afterEach(cleanup)

test('hiding images keeps their alt texts and sizes', () => {
  // Near misses that must survive: `src="a"` is plain text outside a tag, and `data-src` has no
  // space right before `src`. The upper-case `IMG` must still match.
  const html =
    '<p>src="a"</p><IMG alt="A cut" src="https://a.se/1.png" width="600"><img data-src="b" src="c">'
  expect(hidePreviewImages(html)).toBe(
    '<p>src="a"</p><IMG alt="A cut" src="" width="600"><img data-src="b" src="">',
  )
})

test('links are disabled, but keep their role', () => {
  // `abbr` also starts with an "a" and has an `href`, but the word boundary in the pattern keeps
  // it from matching.
  const html = '<a href="https://a.se" target="_blank">Book</a><abbr href="x">'
  expect(disablePreviewLinks(html)).toBe(
    '<a role="link" aria-disabled="true" target="_blank">Book</a><abbr href="x">',
  )
})

// 80% of 102,400 is 81,920, where the text changes. One byte less already gives the same bar
// width, so only the text tells them apart. 204,800 would be 200%, but the bar stops at 100%.
test.each([
  [81_919, 'Well under', '80%'],
  [81_920, 'Getting close', '80%'],
  [102_400, 'Over 100 KB', '100%'],
  [204_800, 'Over 100 KB', '100%'],
])('%i bytes: %s', (bytes, text, width) => {
  render(<SizeMeter bytes={bytes} />, { wrapper: LocaleProvider })
  const meter = screen.getByRole('meter', { name: 'Size' })
  expect(meter.getAttribute('aria-valuenow')).toBe(String(bytes))
  expect((meter.firstElementChild as HTMLElement).style.width).toBe(width)
  expect(screen.getByText(new RegExp(text))).toBeTruthy()
})
