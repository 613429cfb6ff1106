// @vitest-environment jsdom
import { describe, expect, test } from 'vitest'
import type { PageService } from '../pageService.ts'
import type { PageRenderOptions } from './renderOptions.ts'
import { renderPage } from './renderPage.ts'

const service: PageService = {
  domain: 'pages.localhost:5181',
  origin: 'http://localhost:5181',
  site: 'https://brindlemark.com',
  supportEmail: 'hello@brindlemark.com',
}

const published = { mode: 'publish', statsBase: 'abc' } as const
const media = {
  photo1: { url: 'https://cdn.example/1.jpg?a&b', w: 800.6, h: 600 },
  unsafe: { url: 'https://cdn.example/"1.jpg' },
  plain: { url: 'http://cdn.example/1.jpg' },
}
const logo = { url: 'https://cdn.example/logo.png' }
const video = 'https://youtu.be/abcdefghijk'
const post = {
  image: 'https://cdn.example/p.jpg',
  caption: 'Balayage',
  href: 'https://www.instagram.com/p/1',
}
const form = {
  code: 'abcdefghij12',
  askName: true,
  enabled: true,
  emailLabel: 'Mejl',
  nameLabel: '',
  button: 'Ja tack',
}

const draw = (page: unknown, options: Partial<PageRenderOptions> = {}): string =>
  renderPage(page, { service, ...options }).html

/** What stands in `main` for one block. */
const drawBlock = (block: object, options: Partial<PageRenderOptions> = {}): string =>
  /<main[^>]*>\n(.*)<\/main>/s.exec(draw({ blocks: [{ id: 'bloc', ...block }] }, options))?.[1]?.trimEnd() ??
  'no main'

const parse = (markup: string): Document => new DOMParser().parseFromString(markup, 'text/html')

test('a published page is one whole document', () => {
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
  const options = { ...published, service, media, logo, url, brandName: 'Saga & Co', year: 2026 }
  const { html, css } = renderPage(page, options)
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
  const hero = { type: 'hero', heading: 'Heading', mediaId: 'photo1' }

  test.each([
    ['Heading', [{ type: 'text' }, hero], { name: 'Name' }],
    ['Name', [{ type: 'hero' }, hero], { name: 'Name', brandName: 'Brand' }],
    ['Brand', [], { brandName: ' Brand\n' }],
    ['Page', [], {}],
  ])('has the title "%s"', (title, blocks, options) => {
    expect(parse(draw({ blocks }, options)).title).toBe(title)
  })

  test.each([
    ['the first photo', 'https://cdn.example/1.jpg?a&b', {}],
    ['the logo for a photo that is gone', logo.url, { imageMediaId: 'gone' }],
  ])('shares %s', (_, image, seo) => {
    const page = parse(draw({ seo, blocks: [{ type: 'hero' }, hero] }, { media, logo }))
    expect(page.querySelector('[property="og:image"]')?.getAttribute('content')).toBe(image)
  })

  test.each([
    ['https://pages.example/saga', 'https://pages.example/saga'],
    ['http://pages.example/saga', 'a%20page%20on%20pages.localhost:5181'],
    ['https://pages.example/"saga', 'a%20page%20on%20pages.localhost:5181'],
  ])('of a page at %s', (url, subject) => {
    const page = parse(draw({}, { url }))
    const isKnown = subject === url
    expect(page.querySelector('[rel=canonical]')?.getAttribute('href')).toBe(isKnown ? url : undefined)
    expect(page.querySelector('[rel=nofollow]')?.getAttribute('href')).toBe(
      `mailto:hello@brindlemark.com?subject=Report%20${subject}`,
    )
  })
})

describe('a link', () => {
  const track = { campaign: 'sommar', ref: 'p_1' }
  const tags = 'utm_source=brindlemark&amp;utm_medium=page&amp;utm_campaign=sommar&amp;utm_content=p_1'
  const rel = 'rel="nofollow ugc noopener"'
  const ping = 'ping="/_/cabc?b=bloc&amp;i=b"'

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
    expect(drawBlock({ type: 'button', label: 'Boka', href }, options)).toBe(
      `<div class="b bt">${link}</div>`,
    )
  })

  test('of an icon, a post or a video is counted, but gets no tags', () => {
    const blocks = [
      {
        id: 'soci',
        type: 'social',
        items: [{ id: 'inst', network: 'instagram', href: 'instagram.com/saga' }],
      },
      { id: 'post', type: 'posts' },
      { id: 'vide', type: 'video', href: video },
    ]
    const links = parse(draw({ blocks }, { ...published, track, posts: [post] })).querySelectorAll('main a')
    expect([...links].map((link) => [link.getAttribute('href'), link.getAttribute('ping')])).toEqual([
      ['https://instagram.com/saga', '/_/cabc?b=soci&i=inst'],
      [post.href, '/_/cabc?b=post&i=p'],
      [video, '/_/cabc?b=vide&i=v'],
    ])
  })
})

describe('a picture', () => {
  test('has its size, and only the first one is fetched at once', () => {
    const image = { type: 'image', mediaId: 'photo1', alt: 'Salongen', shape: 'tall' }
    const start =
      '<figure class="b fig tall"><img src="https://cdn.example/1.jpg?a&amp;b" alt="Salongen" width="800" height="600"'
    const page = draw({ blocks: [image, image] }, { media })
    expect(page).toContain(`${start} fetchpriority="high" decoding="async"></figure>`)
    expect(page).toContain(`${start} loading="lazy" decoding="async"></figure>`)
  })

  test.each(['gone', 'unsafe', 'plain', 'constructor', null])(
    'that is missing (%s) is seen in previews alone',
    (mediaId) => {
      const image = { type: 'image', mediaId, caption: 'Salongen' }
      expect(drawBlock(image, { media, mode: 'publish' })).toBe('')
      expect(drawBlock(image, { media })).toMatch(
        /^<figure class="b fig wide"><span class="ph" role="img" aria-label="Your photo here">.*<figcaption>Salongen</,
      )
    },
  )

  test.each([
    ['the photo', { mediaId: 'photo1' }, { logo }, /<img src="https:\/\/cdn.example\/1.jpg[^>]* class="av"/],
    ['the logo', {}, { logo }, /<img class="av" src="https:\/\/cdn.example\/logo.png" alt="" fetch[^ ]*>/],
    ['the logo', { mediaId: 'gone' }, { logo, mode: 'publish' }, /<img class="av"/],
    ['initials', { mediaId: 'gone' }, { logo }, />SS<\/span>/],
    ['initials', { heading: '[ditt namn]' }, {}, />DN<\/span>/],
    ['initials', { heading: '' }, { brandName: 'åsa' }, />Å<\/span>/],
    ['an empty disc', { heading: '' }, {}, /<span class="av-i" aria-hidden="true"><\/span>/],
  ] as const)('of a person is %s', (_, fields, options, expected) => {
    const hero = { type: 'hero', layout: 'avatar', heading: 'Salong av Saga', ...fields }
    expect(drawBlock(hero, { media, ...options })).toMatch(expected)
  })
})

describe('a sign-up form', () => {
  const block = { type: 'form', formId: 'f1' }

  test.each([
    ['is posted', form, published, 'action="/f/abcdefghij12" method="post"'],
    ['of a preview goes nowhere', form, {}, 'action="#form"'],
    ['without a sound code goes nowhere', { ...form, code: 'ABCDEFGHIJ12' }, published, 'action="#form"'],
  ])('%s', (_, known, options, target) => {
    expect(drawBlock(block, { ...options, forms: { f1: known } })).toContain(`<form class="fm" ${target}>`)
  })

  test('says what the block, the form or the page has for it', () => {
    const words = (fields: object, forms?: PageRenderOptions['forms']) => {
      const { body } = parse(drawBlock({ ...block, ...fields }, { forms }))
      return [...body.querySelectorAll('label, button')].map(({ textContent }) => textContent)
    }
    expect(words({ button: 'Skicka' }, { f1: form })).toEqual(['Mejl', 'First name', 'Skicka'])
    expect(words({}, { f1: form })).toEqual(['Mejl', 'First name', 'Ja tack'])
    expect(words({ formId: 'constructor' }, { f1: form })).toEqual(['Email', 'Sign me up'])
  })
})

test('the newest posts are shown, as many as the block wants', () => {
  const block = { type: 'posts', count: 3 }
  const posts = ['1', '2"', '3', '4', '5'].map((name) => ({ ...post, image: `https://cdn.example/${name}` }))
  const images = [...parse(drawBlock(block, { posts })).images].map(({ src }) => src.at(-1))
  expect(images).toEqual(['1', '3', '4'])
  expect(drawBlock(block, { posts: [], mode: 'publish' })).toBe('')
  expect(drawBlock(block).match(/<span><span class="ph"/g)).toHaveLength(3)
})

test.each([
  [{ href: video, title: 'Före & efter' }, 'Före & efter', 'Före & efterWatch on YouTube'],
  [{ href: 'vimeo.com/123456' }, 'Vimeo', 'Watch on Vimeo'],
  [{ href: 'salong.se/film' }, null, ''],
])('the video %j is a card that leads to it', (fields, label, text) => {
  const card = parse(drawBlock({ type: 'video', ...fields }, published)).querySelector('a.vd')
  expect(card?.getAttribute('aria-label')).toBe(label)
  expect(card?.textContent).toBe(text)
  expect(card?.querySelector('.ph, img')).toBeNull()
})

const item = { id: 'item', title: 'Klippning', text: 'Med tvätt\n\noch fön', meta: '450 kr' }
const text = '<p>Med tvätt<br><br>och fön</p>'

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
  expect(drawBlock({ type: 'list', layout, heading: 'Priser', items: [item] })).toContain(
    `<h2 class="h2 bh">Priser</h2>${list}</section>`,
  )
})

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
  expect(drawBlock(block)).toBe(markup)
})

/** A page that has `text` wherever somebody can write, also into links and the theme. */
function pageFullOf(text: string): string {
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
  const row = { id: 'item', title: text, text, meta: text, q: text, a: text, label: text, sub: text, href }
  const block = (type: string, fields: object = {}) => ({ ...written, type, items: [row], ...fields })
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
  const theme = { style: text, bg: text, box: text, onAccent: text, display: text, radius: text }
  return draw(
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

/** Every element with the names of its attributes, and with what no text may change. */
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

test.each([
  '"><script>alert(1)</script>',
  "' onmouseover='alert(1)' x='",
  '</title></style><img src=x onerror=alert(1)>',
  '</textarea><!-- <svg/onload=alert(1)',
  '&quot;&gt;&lt;script&gt;',
])('%s is nothing but text, wherever it is written', (attack) => {
  const markup = pageFullOf(attack)
  expect(elementsOf(markup)).toEqual(elementsOf(pageFullOf('Hej')))
  const page = parse(markup)
  expect(page.title).toBe(attack)
  expect(page.querySelector('h1')?.textContent).toBe(attack)
  expect(page.querySelector('figure img')?.getAttribute('alt')).toBe(attack)
  expect(page.querySelector('script, iframe, [style]')).toBeNull()
})
