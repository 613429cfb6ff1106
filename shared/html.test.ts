/*
 * Checks that `html` escapes what is inserted, whatever its form: texts, numbers, nested lists,
 * empty values and finished markup.
 */
import { expect, test } from 'vitest'
import { type Html, type HtmlPart, html, joinHtml } from './html.ts'

const ODD = `<b title="x">R&D's</b>`
const ESCAPED = '&lt;b title=&quot;x&quot;&gt;R&amp;D&#39;s&lt;/b&gt;'

test.each<[HtmlPart, string]>([
  [ODD, ESCAPED],
  [html`<i>${ODD}</i>`, `<i>${ESCAPED}</i>`],
  [[html`<br>`, [ODD, 0], ''], `<br>${ESCAPED}0`],
  [[undefined, null, false], ''],
  [joinHtml(['a', '&', html`<i>b</i>`], html`<hr>`), 'a<hr>&amp;<hr><i>b</i>'],
  ['&amp; $& \\n', '&amp;amp; $&amp; \\n'],
])('%o is written as %s', (part, written) => {
  // Each value is inserted twice, since it must come out the same within a quoted attribute and
  // between tags.
  expect(html`<p title="${part}">${part}</p>`.markup).toBe(`<p title="${written}">${written}</p>`)
})

test('a plain string is escaped, and does not compile as markup', () => {
  // @ts-expect-error: a string is not assignable to `Html`.
  const text: Html = ODD
  // Escaping goes by the value at run time, so a string that gets past the types is still escaped.
  expect(html`${text}`.markup).toBe(ESCAPED)
})
