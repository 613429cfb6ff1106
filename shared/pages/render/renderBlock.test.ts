// @vitest-environment jsdom
import { describe, expect, test } from 'vitest'
import type { PageRenderOptions } from './renderOptions.ts'
import { form, logo, media, parse, post, published, renderHtml, video } from './testPages.ts'

/**
 * Renders a page with this one block and returns what stands inside its main element. The fallback
 * is a text and not an empty string, or tests that expect no markup would pass when the element
 * isn't found.
 */
const renderBlockHtml = (block: object, options: Partial<PageRenderOptions> = {}): string =>
  /<main[^>]*>\n(.*)<\/main>/s
    .exec(renderHtml({ blocks: [{ id: 'bloc', ...block }] }, options))?.[1]
    ?.trimEnd() ?? 'no main'

describe('a link', () => {
  const track = { campaign: 'sommar', ref: 'p_1' }
  // Written with `&amp;`, because these tests compare the raw markup.
  const tags = 'utm_source=brindlemark&amp;utm_medium=page&amp;utm_campaign=sommar&amp;utm_content=p_1'
  const rel = 'rel="nofollow ugc noopener"'
  // The click counter's address: '/_/c' and the stats base 'abc', then the block's id and the 'b'
  // that `renderButton` sets for its link.
  const ping = 'ping="/_/cabc?b=bloc&amp;i=b"'

  // Tags go before the fragment. With `utm: false`, the payment link still gets the `ref`, as
  // `client_reference_id`. The row without `mode` is a preview, where neither `statsBase` nor
  // `track` has an effect. Email links are counted but get no tags, anchors get neither, and a
  // `javascript:` address leaves plain text in a span.
  test.each([
    ['salong.se/#tid', published, `<a class="btn" href="https://salong.se/#tid" ${rel} ${ping}>Boka</a>`],
    [
      'salong.se/#tid',
      { ...published, track },
      `<a class="btn" href="https://salong.se/?${tags}#tid" ${rel} ${ping}>Boka</a>`,
    ],
    [
      'https://buy.stripe.com/x',
      { mode: 'publish', track: { ...track, utm: false } } as const,
      `<a class="btn" href="https://buy.stripe.com/x?client_reference_id=p_1" ${rel}>Boka</a>`,
    ],
    ['salong.se', { statsBase: 'abc', track }, `<a class="btn" href="https://salong.se/" ${rel}>Boka</a>`],
    ['mailto:a@b.se', { ...published, track }, `<a class="btn" href="mailto:a@b.se" ${ping}>Boka</a>`],
    ['#form', { ...published, track }, '<a class="btn" href="#form">Boka</a>'],
    ['javascript:alert(1)', published, '<span class="btn">Boka</span>'],
  ])('to %s', (href, options, link) => {
    // The block sets no `align`, so the absent ' l' also shows that buttons are centred by
    // default.
    expect(renderBlockHtml({ type: 'button', label: 'Boka', href }, options)).toBe(
      `<div class="b bt">${link}</div>`,
    )
  })

  test('of an icon, a post or a video is counted, but gets no campaign tags', () => {
    const blocks = [
      {
        id: 'soci',
        type: 'social',
        items: [{ id: 'inst', network: 'instagram', href: 'instagram.com/saga' }],
      },
      { id: 'post', type: 'posts' },
      { id: 'vide', type: 'video', href: video },
    ]
    // Attributes read from the parsed page are unescaped, hence the plain `&` below.
    const links = parse(renderHtml({ blocks }, { ...published, track, posts: [post] })).querySelectorAll(
      'main a',
    )
    expect([...links].map((link) => [link.getAttribute('href'), link.getAttribute('ping')])).toEqual([
      ['https://instagram.com/saga', '/_/cabc?b=soci&i=inst'],
      [post.href, '/_/cabc?b=post&i=p'],
      [video, '/_/cabc?b=vide&i=v'],
    ])
  })
})

describe('a picture', () => {
  test('has its size, and only the first one is loaded with priority', () => {
    const image = { type: 'image', mediaId: 'photo1', alt: 'Salongen', shape: 'tall' }
    const start =
      '<figure class="b fig tall"><img src="https://cdn.example/1.jpg?a&amp;b" alt="Salongen" width="800" height="600"'
    const page = renderHtml({ blocks: [image, image] }, { media })
    expect(page).toContain(`${start} fetchpriority="high" decoding="async"></figure>`)
    expect(page).toContain(`${start} loading="lazy" decoding="async"></figure>`)
  })

  // 'constructor' is a name that plain objects inherit, so a lookup that ignores ownership would
  // find something.
  test.each(['gone', 'unsafe', 'plain', 'constructor', null])(
    'that is missing (%s) gets a placeholder in previews only',
    (mediaId) => {
      const image = { type: 'image', mediaId, caption: 'Salongen' }
      expect(renderBlockHtml(image, { media, mode: 'publish' })).toBe('')
      expect(renderBlockHtml(image, { media })).toMatch(
        /^<figure class="b fig wide"><span class="ph" role="img" aria-label="Your photo here">.*<figcaption>Salongen</,
      )
    },
  )

  // The order is photo, logo, initials, empty disc. A photo that is set but can't be found is a
  // special case: the published page falls back to the logo, while a preview shows the initials
  // even though there is a logo.
  test.each([
    ['the photo', { mediaId: 'photo1' }, { logo }, /<img src="https:\/\/cdn.example\/1.jpg[^>]* class="av"/],
    ['the logo', {}, { logo }, /<img class="av-l" src="https:\/\/cdn.example\/logo.png" alt="" fetch[^ ]*>/],
    ['the logo', { mediaId: 'gone' }, { logo, mode: 'publish' }, /<img class="av-l"/],
    ['initials', { mediaId: 'gone' }, { logo }, />SS<\/span>/],
    ['initials', { heading: '[ditt namn]' }, {}, />DN<\/span>/],
    ['initials', { heading: '' }, { brandName: 'åsa' }, />Å<\/span>/],
    ['an empty disc', { heading: '' }, {}, /<span class="av-i" aria-hidden="true"><\/span>/],
  ] as const)('of a hero with an avatar is %s', (_, fields, options, expected) => {
    const hero = { type: 'hero', layout: 'avatar', heading: 'Salong av Saga', ...fields }
    expect(renderBlockHtml(hero, { media, ...options })).toMatch(expected)
  })
})

describe('a sign-up form', () => {
  const block = { type: 'form', formId: 'f1' }

  // The form of the third row differs by its code in capitals, which isn't accepted. An action of
  // '#form' keeps a submission on the page.
  test.each([
    ['is posted', form, published, 'action="/f/abcdefghij12" method="post"'],
    ['of a preview cannot be submitted', form, {}, 'action="#form"'],
    [
      'without a valid code cannot be submitted',
      { ...form, code: 'ABCDEFGHIJ12' },
      published,
      'action="#form"',
    ],
  ])('%s', (_, known, options, target) => {
    expect(renderBlockHtml(block, { ...options, forms: { f1: known } })).toContain(
      `<form class="fm" ${target}>`,
    )
  })

  test('takes its texts from the block, else the form, else the built-in texts', () => {
    const words = (fields: object, forms?: PageRenderOptions['forms']) => {
      const { body } = parse(renderBlockHtml({ ...block, ...fields }, { forms }))
      return [...body.querySelectorAll('label, button')].map(({ textContent }) => textContent)
    }
    // One text from each source: 'Mejl' from the form, 'First name' built in, 'Skicka' from the
    // block.
    expect(words({ button: 'Skicka' }, { f1: form })).toEqual(['Mejl', 'First name', 'Skicka'])
    expect(words({}, { f1: form })).toEqual(['Mejl', 'First name', 'Ja tack'])
    // No form has this id, although objects inherit the name, so only the built-in texts remain
    // and the name field is gone.
    expect(words({ formId: 'constructor' }, { f1: form })).toEqual(['Email', 'Sign me up'])
  })
})

test('the newest posts are shown, up to the number that the block has set', () => {
  const block = { type: 'posts', count: 3 }
  // The quote in the second address makes that post unusable.
  const posts = ['1', '2"', '3', '4', '5'].map((name) => ({ ...post, image: `https://cdn.example/${name}` }))
  const images = [...parse(renderBlockHtml(block, { posts })).images].map(({ src }) => src.at(-1))
  // The whole post is dropped before counting to 3; if only its image were, 1 and 3 would remain.
  expect(images).toEqual(['1', '3', '4'])
  expect(renderBlockHtml(block, { posts: [], mode: 'publish' })).toBe('')
  // A preview without posts fills the block with as many placeholders as `count`.
  expect(renderBlockHtml(block).match(/<span><span class="ph"/g)).toHaveLength(3)
})

// The last row is no known video address: the card is still a link, but without label or text.
test.each([
  [{ href: video, title: 'Före & efter' }, 'Före & efter', 'Före & efterWatch on YouTube'],
  [{ href: 'vimeo.com/123456' }, 'Vimeo', 'Watch on Vimeo'],
  [{ href: 'salong.se/film' }, null, ''],
])('the video %j is a card with a link', (fields, label, text) => {
  const card = parse(renderBlockHtml({ type: 'video', ...fields }, published)).querySelector('a.vd')
  expect(card?.getAttribute('aria-label')).toBe(label)
  expect(card?.textContent).toBe(text)
  expect(card?.querySelector('.ph, img')).toBeNull()
})

const item = { id: 'item', title: 'Klippning', text: 'Med tvätt\n\noch fön', meta: '450 kr' }
/**
 * A blank line in an item's text becomes two line breaks in one paragraph, unlike in the answers
 * of a FAQ block, which are split into paragraphs.
 */
const text = '<p>Med tvätt<br><br>och fön</p>'

// Only steps leave out `meta`.
test.each([
  [
    'cards',
    `<div class="cards"><div class="card"><span class="m">450 kr</span><h3 class="h3">Klippning</h3>${text}</div></div>`,
  ],
  [
    'rows',
    `<ul class="rows"><li><span class="m">450 kr</span><div><div class="t">Klippning</div>${text}</div></li></ul>`,
  ],
  [
    'menu',
    `<ul class="mn"><li><div class="r"><span class="t">Klippning</span><span class="ld" aria-hidden="true"></span><span class="m">450 kr</span></div>${text}</li></ul>`,
  ],
  ['steps', `<ol class="st"><li><div class="t">Klippning</div>${text}</li></ol>`],
])('a list as %s', (layout, list) => {
  // The closing tag right after the list shows that nothing follows it.
  expect(renderBlockHtml({ type: 'list', layout, heading: 'Priser', items: [item] })).toContain(
    `<h2 class="h2 bh">Priser</h2>${list}</section>`,
  )
})

// The link with an ftp address becomes a span, and the question without an answer gets no
// paragraph.
test.each([
  [
    { type: 'quote', text: 'Bäst\ni stan', name: 'Eva', detail: 'kund' },
    '<figure class="b qt"><blockquote>Bäst<br>i stan</blockquote><figcaption><b>Eva</b>, kund</figcaption></figure>',
  ],
  [
    { type: 'faq', items: [{ q: 'Öppet?', a: 'Ja.\n\nVarje dag.' }, { q: 'När?' }] },
    '<section class="b fq"><details><summary>Öppet?</summary><p>Ja.</p><p>Varje dag.</p></details><details><summary>När?</summary></details></section>',
  ],
  [
    { type: 'links', items: [{ id: 'item', label: 'Boka', sub: 'Nu', href: 'ftp://x.se', featured: true }] },
    '<nav class="b lks" aria-label="Links"><span class="lk ft">Boka<small>Nu</small></span></nav>',
  ],
  [
    { type: 'heading', eyebrow: 'Nytt', text: 'Höst', align: 'center' },
    '<div class="b hd c"><span class="ey">Nytt</span><h2 class="h2">Höst</h2></div>',
  ],
  [{ type: 'text', text: 'Hej', size: 'l' }, '<div class="b tx l"><p>Hej</p></div>'],
])('the block %j', (block, markup) => {
  expect(renderBlockHtml(block)).toBe(markup)
})
