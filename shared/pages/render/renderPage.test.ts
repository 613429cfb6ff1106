// @vitest-environment jsdom
import { describe, expect, test } from 'vitest'
import { renderPage } from './renderPage.ts'
import { form, logo, media, parse, post, published, renderHtml, urls, video } from './testPages.ts'

// Compares the whole document, so a change to the order of the head, to the line breaks or to the
// footer shows up here.
test('a published page is a complete document', () => {
  // The line break in the hero's text becomes a space in the description but a br in the body. The
  // image block refers to a picture that isn't in media, so it must leave no trace, not even an
  // empty line.
  const page = {
    lang: 'sv',
    seo: { title: 'Boka tid', imageMediaId: 'photo1' },
    blocks: [
      { id: 'hero', type: 'hero', heading: 'Salong Saga', text: 'Klipp\noch färg' },
      { id: 'rule', type: 'spacer', line: true },
      { id: 'gone', type: 'image', mediaId: 'gone' },
    ],
  }
  const url = 'http://pages.localhost:5181/saga'
  // The fixed year keeps the expected footer from depending on the clock.
  const options = { ...published, urls, media, logo, url, brandName: 'Saga & Co', year: 2026 }
  const { html, css } = renderPage(page, options)
  // The CSS is inserted from the result, so its content isn't checked here, only that the style
  // element holds it unchanged.
  expect(html).toBe(`<!doctype html>
<html lang="sv">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<title>Boka tid</title>
<meta name="description" content="Klipp och färg">
<link rel="canonical" href="${url}">
<meta property="og:title" content="Boka tid">
<meta property="og:description" content="Klipp och färg">
<meta property="og:url" content="${url}">
<meta property="og:type" content="website">
<meta property="og:image" content="https://cdn.example/1.jpg?a&amp;b">
<meta name="twitter:card" content="summary_large_image">
<meta name="theme-color" content="#f6f4ef">
<link rel="icon" href="https://cdn.example/logo.png">
<meta name="referrer" content="strict-origin-when-cross-origin">
<style>${css}</style>
</head>
<body>
<main class="pg s-minimal">
<header class="b hero hero-ct"><div class="hb"><h1 class="h1">Salong Saga</h1><div class="lede tx"><p>Klipp<br>och färg</p></div></div></header>
<div class="b sp sp-m" aria-hidden="true"><hr></div>
</main>
<footer class="foot"><span>&copy; 2026 Saga &amp; Co</span><a href="https://brindlemark.com/?utm_source=pages.localhost:5181&amp;utm_medium=page&amp;utm_campaign=footer" rel="noopener">Gjord med Brindlemark</a><a href="/_/report?p=abc" rel="nofollow">Rapportera sidan</a></footer><img class="px" src="/_/vabc" alt="" width="1" height="1">
</body>
</html>
`)
})

describe('the head', () => {
  // Comes second in the cases below, after a block that lacks a heading or photo, to show how far
  // the search for each goes.
  const hero = { type: 'hero', heading: 'Heading', mediaId: 'photo1' }

  // A hero's heading counts even if another block comes first, but only the first hero is asked:
  // when its heading is empty, the page's name wins over the second hero's heading. The brand name
  // is trimmed, and "Page" is the last resort.
  test.each([
    ['Heading', [{ type: 'text' }, hero], { name: 'Name' }],
    ['Name', [{ type: 'hero' }, hero], { name: 'Name', brandName: 'Brand' }],
    ['Brand', [], { brandName: ' Brand\n' }],
    ['Page', [], {}],
  ])('has the title "%s"', (title, blocks, options) => {
    expect(parse(renderHtml({ blocks }, options)).title).toBe(title)
  })

  // Unlike the title, the image may come from the second hero. An image chosen in seo that is gone
  // leads to the logo, not to the hero's photo.
  test.each([
    ['the first photo', 'https://cdn.example/1.jpg?a&b', {}],
    ['the logo for a photo that is gone', logo.url, { imageMediaId: 'gone' }],
  ])('has a preview image: %s', (_, image, seo) => {
    const page = parse(renderHtml({ seo, blocks: [{ type: 'hero' }, hero] }, { media, logo }))
    expect(page.querySelector('[property="og:image"]')?.getAttribute('content')).toBe(image)
  })

  // Plain HTTP and a quotation mark in the URL both rule out the canonical link. There is no
  // statsBase, so the report link is an email whose subject shows which URL was accepted.
  test.each([
    ['https://pages.example/saga', 'https://pages.example/saga'],
    ['http://pages.example/saga', 'a%20page%20on%20pages.localhost:5181'],
    ['https://pages.example/"saga', 'a%20page%20on%20pages.localhost:5181'],
  ])('has a canonical link only if the URL is valid: %s', (url, subject) => {
    const page = parse(renderHtml({}, { url }))
    // In the valid case the subject is the URL itself, so comparing the two columns tells the
    // cases apart.
    const isKnown = subject === url
    expect(page.querySelector('[rel=canonical]')?.getAttribute('href')).toBe(isKnown ? url : undefined)
    // The selector needs the exact value "nofollow", which the footer's report link has. Links
    // from renderLink have more words in their rel.
    expect(page.querySelector('[rel=nofollow]')?.getAttribute('href')).toBe(
      `mailto:hello@brindlemark.com?subject=Report%20${subject}`,
    )
  })
})

/**
 * Builds a published page with the given text in the fields of many kinds of blocks, the theme,
 * the head, the form and the posts. The same call with a harmless word gives a page of the same
 * structure to compare with. A new text field that reaches the markup should be added here, or the
 * escaping test won't cover it.
 */
function pageFullOf(text: string): string {
  // Puts the text in the path, the query and the fragment, as each may be encoded differently.
  const href = `https://salong.se/${text}?${text}#${text}`
  const written = {
    ...Object.fromEntries(
      ['eyebrow', 'heading', 'text', 'alt', 'caption', 'label', 'name', 'detail', 'title'].map((field) => [
        field,
        text,
      ]),
    ),
    href,
    mediaId: 'photo1',
  }
  // One item with the field names of several block types, so that lists, links and questions can
  // share it.
  const row = { id: 'item', title: text, text, meta: text, q: text, a: text, label: text, sub: text, href }
  // The specific fields come last, so they replace the shared ones, as the video's href does.
  const block = (type: string, fields: object = {}) => ({ ...written, type, items: [row], ...fields })
  // The form appears twice because the block's button text hides the form's own; the second one,
  // without a text, writes the latter.
  const blocks = [
    ...['avatar', 'cover', 'split', 'center'].map((layout) =>
      block('hero', { layout, button: { label: text, href } }),
    ),
    ...['cards', 'rows', 'menu', 'steps', 'checks'].map((layout) => block('list', { layout })),
    ...['heading', 'text', 'image', 'links', 'button', 'social', 'posts', 'quote', 'faq'].map((type) =>
      block(type),
    ),
    block('form', { formId: 'f1', button: text }),
    block('form', { formId: 'f1' }),
    block('video', { href: `${video}?${text}` }),
  ]
  // None of these is meant as a real setting. Since the test compares the CSS too, it fails if
  // such a value reaches the style element.
  const theme = { style: text, bg: text, box: text, onAccent: text, display: text, radius: text }
  return renderHtml(
    { lang: text, theme, seo: { title: text, description: text }, blocks },
    {
      ...published,
      name: text,
      brandName: text,
      media,
      logo,
      forms: { f1: { ...form, emailLabel: text, nameLabel: text, button: text } },
      posts: [{ ...post, caption: text, href }],
      track: { campaign: text, ref: text },
    },
  )
}

/**
 * Describes each element by its parent, tag, attribute names and classes, plus the CSS of a style
 * element. Attribute values and texts are left out, since they differ between two pages with
 * different content. Markup that breaks out of its place adds an element or attribute, or moves
 * one, and so changes the list.
 */
const elementsOf = (markup: string): string[] =>
  [...parse(markup).querySelectorAll('*')].map((element) =>
    [
      element.parentElement?.tagName,
      element.tagName,
      ...element.getAttributeNames(),
      element.className,
      element.tagName === 'STYLE' && element.textContent,
    ].join(' '),
  )

// The cases try to end a double-quoted attribute, a single-quoted one, a title or style element,
// and a textarea followed by an open comment. The last is text that already looks escaped: its
// ampersands must be escaped again, or it would read back as different characters.
test.each([
  '"><script>alert(1)</script>',
  "' onmouseover='alert(1)' x='",
  '</title></style><img src=x onerror=alert(1)>',
  '</textarea><!-- <svg/onload=alert(1)',
  '&quot;&gt;&lt;script&gt;',
])('%s is escaped wherever it is written', (attack) => {
  const markup = pageFullOf(attack)
  // Equal structure shows that nothing was added; the checks after it show that the text also
  // survived, rather than being stripped.
  expect(elementsOf(markup)).toEqual(elementsOf(pageFullOf('Hej')))
  const page = parse(markup)
  expect(page.title).toBe(attack)
  expect(page.querySelector('h1')?.textContent).toBe(attack)
  expect(page.querySelector('figure img')?.getAttribute('alt')).toBe(attack)
  // A style attribute would not be covered by the hash that allows the page's CSS, so none may
  // appear.
  expect(page.querySelector('script, iframe, [style]')).toBeNull()
})
