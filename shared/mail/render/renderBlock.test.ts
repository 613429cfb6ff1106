/*
 * Compares drawn blocks with the exact markup expected of them. `draw` normalizes a partial block
 * and renders it as for sending, so a case states just the properties that matter to it. The
 * constants below hold style text that many cases share, written out instead of imported, so that
 * a change in the rendering helpers makes the tests fail. The later tests cover columns, colours
 * on backgrounds, merge tags, and the lists that drawing fills.
 */
import { expect, test } from 'vitest'
import { DEFAULT_MAIL_THEME, type MailBlock, type MailTheme } from '../document/mailDocument.ts'
import { mailThemeOnBackground } from '../document/mailTheme.ts'
import { normalizeMailBlock } from '../document/normalizeMail.ts'
import { renderMailBlock } from './renderBlock.ts'
import type { MailImage, MailLink, RenderState } from './renderContext.ts'

const URLS = { site: 'https://brindlemark.com', linkHost: 'brindlemark.com' }

/**
 * `block` and `context` are spread last, so a case can replace the id 'abcd' and the mode 'send'.
 * An omitted `width` arrives as undefined, and the renderer then uses its default of 536 pixels.
 */
const draw = (
  block: object,
  context: Partial<RenderState> = {},
  theme: MailTheme = DEFAULT_MAIL_THEME,
  width?: number,
) =>
  renderMailBlock(normalizeMailBlock({ id: 'abcd', ...block }) as MailBlock, theme, {
    width,
    ctx: { urls: URLS, mode: 'send', ...context },
  })

/**
 * Has no closing `>`, so that a case can add `width`, `align` or `style` after it.
 */
const TABLE = '<table role="presentation" cellpadding="0" cellspacing="0" border="0"'
const SANS = 'font-family:Helvetica, Arial, sans-serif;'
const SERIF = "font-family:Georgia, 'Times New Roman', Times, serif;"
const EXACT = 'mso-line-height-rule:exactly;'
/**
 * Starts after the margin, which differs between paragraphs, lists and list items. The line height
 * is 16 times 1.5, or 24px.
 */
const BODY = `padding:0;${SANS}font-size:16px;font-weight:400;color:#1d2a33;line-height:24px;${EXACT}`
const RUN_LINK =
  'margin:0;padding:0;font-size:inherit;font-weight:inherit;line-height:inherit;color:#0f2a3a;text-decoration:underline;'
/**
 * Starts after `max-width`, which differs from picture to picture, and ends by closing the tag. A
 * case must therefore not add its own `">`. The colour is that of the alternative text, which for
 * a logo can differ from that of the body text.
 */
const imgEnd = (color: string) =>
  `height:auto;border:0;outline:none;text-decoration:none;margin:0;padding:0;${SANS}font-size:14px;line-height:20px;color:${color};">`
const IMG = imgEnd('#1d2a33')
const SITE = 'https://cafe.example'

// A row is a name, a block and its markup. Several numbers follow from the defaults: a missing
// picture is 536 / 2 = 268 pixels high, and a caption of 15 pixels has a line height of 22.5,
// rounded to 23. In the rows with several paragraphs or lists, the last one has no bottom margin,
// while the one before it has 16 pixels. The row with social links leaves out the network whose
// address is empty, along with its separator.
test.each([
  [
    'a heading',
    { type: 'heading', runs: [{ t: 'A & b' }] },
    `<h1 style="margin:0;padding:0;${SANS}font-size:30px;font-weight:700;color:#1d2a33;line-height:38px;${EXACT}text-align:left;">A &amp; b</h1>`,
  ],
  [
    'a large heading without words',
    { type: 'heading', level: 2, size: 'xxl', font: 'serif', align: 'center' },
    `<h2 class="bm-xxl" style="margin:0;padding:0;${SERIF}font-size:60px;font-weight:700;color:#1d2a33;line-height:66px;${EXACT}text-align:center;letter-spacing:-1.5px;">&nbsp;</h2>`,
  ],
  [
    'paragraphs',
    {
      type: 'text',
      align: 'right',
      paras: [
        [
          { t: 'a\n<b>', b: true, i: true, href: `${SITE}/?a&b` },
          { tag: 'first_name', fb: '"you"' },
        ],
        [],
      ],
    },
    `<p style="margin:0 0 16px 0;${BODY}text-align:right;"><a href="https://cafe.example/?a&amp;b" target="_blank" style="${RUN_LINK}"><em style="font-style:italic;"><strong style="font-weight:700;">a<br>&lt;b&gt;</strong></em></a>&quot;you&quot;</p><p style="margin:0;${BODY}text-align:right;">&nbsp;</p>`,
  ],
  [
    'lists',
    { type: 'text', paras: [{ items: [[{ t: 'a' }], []] }, { list: 'number', items: [[{ t: 'b' }]] }] },
    `<ul style="margin:0 0 16px 0;${BODY}padding-left:24px;"><li style="margin:0 0 6px 0;${BODY}">a</li><li style="margin:0 0 6px 0;${BODY}"></li></ul><ol style="margin:0;${BODY}padding-left:24px;"><li style="margin:0 0 6px 0;${BODY}">b</li></ol>`,
  ],
  ['a text without words', { type: 'text', align: 'center' }, `<p style="margin:0;${BODY}">&nbsp;</p>`],
  [
    'an eyebrow',
    { type: 'text', style: 'eyebrow', paras: [[{ t: 'a' }]] },
    `<p style="margin:0;padding:0;${SANS}font-size:12px;font-weight:700;color:#0f2a3a;line-height:18px;${EXACT}text-align:left;text-transform:uppercase;letter-spacing:2px;">a</p>`,
  ],
  [
    'a quote',
    { type: 'text', style: 'quote', paras: [[{ t: 'a' }]] },
    `${TABLE} width="100%" style="border-collapse:collapse;"><tr><td style="padding:2px 0 2px 20px;border-left:4px solid #f4b860;"><p style="margin:0;padding:0;${SANS}font-size:22px;font-weight:400;color:#1d2a33;line-height:31px;${EXACT}text-align:left;font-style:italic;">a</p></td></tr></table>`,
  ],
  [
    'a linked image',
    { type: 'image', src: `${SITE}/a.jpg`, alt: 'A "bun"', href: SITE },
    `<a href="https://cafe.example" target="_blank" style="display:block;margin:0;padding:0;border:0;font-size:0;font-weight:400;line-height:0;color:inherit;text-decoration:none;"><img src="https://cafe.example/a.jpg" width="536" alt="A &quot;bun&quot;" style="display:block;width:100%;max-width:536px;${IMG}</a>`,
  ],
  [
    'a decorative image',
    { type: 'image', src: `${SITE}/a.jpg`, alt: 'A bun', decorative: true },
    `<img src="https://cafe.example/a.jpg" width="536" alt="" style="display:block;width:100%;max-width:536px;${IMG}`,
  ],
  [
    'an image that is missing',
    { type: 'image', alt: 'A bun' },
    `<div style="margin:0;padding:0;height:268px;line-height:268px;background:#e8eef3;text-align:center;${SANS}font-size:14px;font-weight:400;color:#5b6b75;">A bun</div>`,
  ],
  [
    'a logo',
    { type: 'logo', src: `${SITE}/a.png`, w: 90 },
    `<div style="margin:0;padding:0;text-align:center;">${TABLE} align="center" style="margin:0 auto;border-collapse:collapse;"><tr><td style="padding:0;"><img src="https://cafe.example/a.png" width="90" alt="" style="display:block;width:100%;max-width:90px;${imgEnd('#ffffff')}</td></tr></table></div>`,
  ],
  [
    'a button',
    { type: 'button', label: 'Book', href: SITE },
    `${TABLE} align="center" style="margin:0 auto;border-collapse:separate;"><tr><td align="center" bgcolor="#f4b860" style="padding:0;background:#f4b860;border:2px solid #f4b860;border-radius:8px;mso-padding-alt:14px 28px;"><a href="https://cafe.example" target="_blank" style="display:inline-block;margin:0;padding:14px 28px;${SANS}font-size:16px;font-weight:700;line-height:20px;color:#1d2a33;text-decoration:none;text-align:center;border-radius:8px;mso-padding-alt:0;">Book</a></td></tr></table>`,
  ],
  [
    'a wide outlined button without words',
    { type: 'button', variant: 'outline', full: true },
    `${TABLE} width="100%" style="margin:0;border-collapse:separate;"><tr><td align="center" bgcolor="#ffffff" style="padding:0;background:#ffffff;border:2px solid #f4b860;border-radius:8px;mso-padding-alt:14px 28px;"><span style="display:block;margin:0;padding:14px 28px;${SANS}font-size:16px;font-weight:700;line-height:20px;color:#0f2a3a;text-decoration:none;text-align:center;border-radius:8px;mso-padding-alt:0;">&nbsp;</span></td></tr></table>`,
  ],
  [
    'a post with its picture',
    { type: 'post', src: `${SITE}/a.jpg`, caption: 'One\ntwo' },
    `<img src="https://cafe.example/a.jpg" width="536" alt="" style="display:block;width:100%;max-width:536px;${IMG}<p style="margin:12px 0 0 0;padding:0;${SANS}font-size:15px;font-weight:400;color:#1d2a33;line-height:23px;${EXACT}">One<br>two</p>`,
  ],
  [
    'a post without one',
    { type: 'post', postId: 'p1', caption: 'One', href: SITE },
    `<p style="margin:0;padding:0;${SANS}font-size:15px;font-weight:400;color:#1d2a33;line-height:23px;${EXACT}"><a href="https://cafe.example" target="_blank" style="${RUN_LINK}">One</a></p>`,
  ],
  [
    'a divider',
    { type: 'divider' },
    `${TABLE} width="100%" style="border-collapse:collapse;"><tr><td style="padding:0;border-top:1px solid #d9e0e5;font-size:1px;line-height:1px;">&nbsp;</td></tr></table>`,
  ],
  [
    'a spacer',
    { type: 'spacer', size: 'l' },
    '<div style="margin:0;padding:0;height:40px;line-height:40px;font-size:1px;">&nbsp;</div>',
  ],
  [
    'social links',
    {
      type: 'social',
      links: [
        { net: 'x', href: `${SITE}/x` },
        { net: 'tiktok', href: '' },
        { net: 'website', href: SITE },
      ],
    },
    `<p style="margin:0;padding:0;${SANS}font-size:15px;font-weight:400;color:#1d2a33;line-height:23px;${EXACT}text-align:center;">${[
      ['/x', 'X'],
      ['', 'Website'],
    ]
      .map(
        ([path, label]) =>
          `<a href="https://cafe.example${path}" target="_blank" style="margin:0;padding:0;font-size:inherit;font-weight:700;line-height:inherit;color:#0f2a3a;text-decoration:none;">${label}</a>`,
      )
      .join('&nbsp;&nbsp;&middot;&nbsp; ')}</p>`,
  ],
])('%s has the markup that mail programs need', (_, block, markup) => {
  // There is no contact here, so the merge tag in the paragraphs shows its fallback, and the
  // missing picture is the plain box for readers instead of the drawing. `toBe` compares the whole
  // string, so the order of attributes and styles counts too.
  expect(draw(block)).toBe(markup)
})

const outlook = (markup: string) => `<!--[if mso]>${markup}<![endif]-->`

test('columns stand side by side in Outlook too, and one under the other on a phone', () => {
  // The first column is empty, to show that it is filled with a space. The block in the second has
  // its own background, which gives it 16 pixels of padding at the sides.
  const cols = [
    { blocks: [] },
    { blocks: [{ type: 'spacer', id: 'efgh', size: 's', pad: 'm', bg: '#ffffff' }] },
  ]
  const spacer = '<div style="margin:0;padding:0;height:12px;line-height:12px;font-size:1px;">&nbsp;</div>'
  // The editor's canvas needs the block's id in `data-block`. The second check below removes it,
  // because it draws for sending.
  const inner = `<div data-block="efgh" style="margin:0;padding:16px 16px;background:#ffffff;">${spacer}</div>`
  // Takes as parameters what differs between the two layouts, so the Outlook table is the same in
  // both. The gap of 16 leaves 520 of 536 pixels, and a third of that is 173.33, which gives
  // widths of 173 and 346 after rounding down.
  const wrap = (left: string, right: string, classes: string, leftSize: string, rightSize: string) =>
    `<div style="margin:0;padding:0;font-size:0;text-align:left;">${outlook(`${TABLE} width="536"><tr>`)}${outlook(
      '<td width="173" valign="top" style="padding:0 16px 0 0;">',
    )}<div class="${classes}" style="display:inline-block;vertical-align:top;${leftSize}padding:0;font-size:16px;">${left}</div>${outlook('</td>')}${outlook(
      '<td width="346" valign="top" style="padding:0 0px 0 0;">',
    )}<div class="${classes}" style="display:inline-block;vertical-align:top;${rightSize}padding:0;font-size:16px;">${right}</div>${outlook('</td>')}${outlook('</tr></table>')}</div>`
  // `stack` is not given, and the class `bm-stack` shows that columns stack by default. The full
  // width with a maximum in pixels lets a column wrap below the other on a narrow screen.
  expect(draw({ type: 'columns', ratio: '1:2', cols }, { mode: 'canvas' })).toBe(
    wrap(
      '&nbsp;',
      inner,
      'bm-col bm-stack',
      'width:100%;max-width:173px;margin:0 16px 0 0;',
      'width:100%;max-width:346px;margin:0 0px 0 0;',
    ),
  )
  // Columns that stay side by side shrink by percentages: 173 / 536 is 32.276…%, cut to 32.27.
  // Together with the gap of 2.98 and the other column's 64.55 that makes 99.8, so the row still
  // fits.
  expect(draw({ type: 'columns', ratio: '1:2', stack: false, cols })).toBe(
    wrap(
      '&nbsp;',
      inner.replace(' data-block="efgh"', ''),
      'bm-col',
      'width:32.27%;max-width:173px;margin:0 2.98% 0 0;',
      'width:64.55%;max-width:346px;margin:0 0% 0 0;',
    ),
  )
})

// Two equal columns share 536 - 16 = 520 pixels, so they get 260 each. Three columns have two
// gaps, which leaves 504 pixels, or 168 each.
test.each([
  ['1:1', [260, 260]],
  ['1:2', [173, 346]],
  ['2:1', [346, 173]],
  ['1:1:1', [168, 168, 168]],
])('columns of %s share the width, less what a coloured block keeps free', (ratio, widths) => {
  const image = { type: 'image', src: `${SITE}/a.jpg` }
  // A column gets the same picture twice, first plain and then in a block with a background.
  const cols = widths.map(() => ({ blocks: [image, { ...image, bg: '#000000' }] }))
  // Reads the `width` attribute and not the style, where `width` is followed by a colon.
  const drawn = [...draw({ type: 'columns', ratio, cols }).matchAll(/<img [^>]*?width="(\d+)"/g)]
  // The pictures come out column by column, so the expected list has pairs. The second of a pair
  // is narrower by two insets of 16 pixels: 260 and 228, for example.
  expect(drawn.map(([, width]) => Number(width))).toEqual(widths.flatMap((width) => [width, width - 32]))
})

test('a block with its own background gets readable colours', () => {
  // The background is the theme's own accent colour, on which a normal button could not be seen.
  // The button takes the text colour instead, and its label the colour of the background.
  const onAccent = draw({ type: 'button', label: 'Book', bg: '#f4b860' })
  expect(onAccent).toContain(
    'bgcolor="#1d2a33" style="padding:0;background:#1d2a33;border:2px solid #1d2a33;',
  )
  expect(onAccent).toContain('line-height:20px;color:#f4b860;')
  const heading = { type: 'heading', runs: [{ t: 'a' }] }
  // The heading has no background of its own, so its white text shows that the theme of the
  // columns block reaches the blocks inside.
  expect(draw({ type: 'columns', bg: '#0f2a3a', cols: [{ blocks: [heading] }] })).toContain('color:#ffffff;')
})

test('the placeholder of a missing picture has the colours of the whole e-mail', () => {
  // On black, the theme has other colours for text. The fills and the caption expected below are
  // still those of the default theme.
  const theme = mailThemeOnBackground(DEFAULT_MAIL_THEME, '#000000')
  // The mode is 'preview' because sending would give the plain box. The odd width shows the
  // rounding of the height, from 50.5 to 51.
  expect(draw({ type: 'image', alt: 'A bun' }, { mode: 'preview' }, theme, 101)).toBe(
    `<div style="margin:0;padding:0;background:#eef0f1;"><svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 300" width="101" height="51" aria-hidden="true" style="display:block;width:100%;height:auto;"><rect width="600" height="300" fill="#eef0f1"/><circle cx="452" cy="104" r="34" fill="#f4b860"/><path d="M0 214L96 142L168 196L286 96L398 206L492 150L600 204V300H0Z" fill="#bcc3c8"/><path d="M0 262L118 206L226 258L352 188L470 262L600 222V300H0Z" fill="#7b8a93"/></svg><p style="margin:0;padding:0;${SANS}font-size:13px;font-weight:400;color:#5b6b75;line-height:20px;${EXACT}padding:10px 12px;text-align:center;">A bun</p></div>`,
  )
})

/**
 * The first tag has a fallback. The second does not count as a tag, so it has to come through
 * unchanged in all three modes.
 */
const TAGGED = '{{first_name|you}} {{Odd one}}'
/**
 * The spaces are there to be tidied, and the `first_name` in `fields` must lose to the one beside
 * it. `city` is a number, and has to come out as text.
 */
const contact = { first_name: ' Saga  & co ', fields: { first_name: 'no', city: 7 } }

// The rows cover the places where a typed text ends up: a button's label, a caption, the
// placeholder of a picture, the `alt` attribute and a run.
test.each([
  [{ type: 'button', label: TAGGED }],
  [{ type: 'post', postId: 'p1', caption: TAGGED }],
  [{ type: 'image', alt: TAGGED }],
  [{ type: 'image', alt: TAGGED, src: `${SITE}/a.jpg` }],
  [{ type: 'heading', runs: [{ t: TAGGED }] }],
])('a merge tag typed into %j is replaced for readers, and stays for the editor', (block) => {
  expect(draw(block, { contact })).toContain('Saga &amp; co {{Odd one}}')
  // No contact is given, so the fallback appears.
  expect(draw(block, { mode: 'test' })).toContain('you {{Odd one}}')
  // The contact is given here too, to show that the canvas ignores it.
  expect(draw(block, { mode: 'canvas', contact })).toContain(TAGGED)
})

test("a merge tag shows the reader's value, and a chip in the editor", () => {
  // 'constructor' exists on every plain object, and 'fields' holds an object instead of a text.
  // Both must come out empty for a reader.
  const runs = ['first_name', 'city', 'constructor', 'fields'].map((tag) => ({ tag, fb: '' }))
  // The contact has no `last_name`, so the fallback is used, and its `<` has to be escaped.
  const block = { type: 'heading', runs: [...runs, { tag: 'last_name', fb: 'x<y' }] }
  // The values follow each other directly: the name, the 7 of `city`, nothing for the next two
  // tags, and the fallback.
  expect(draw(block, { contact })).toContain('>Saga &amp; co7x&lt;y</h1>')
  // A chip without a fallback shows the tag itself in braces.
  const chip = (tag: string, text = `{{${tag}}}`) =>
    `<span data-tag="${tag}" style="background:#e8eef3;color:#1d2a33;border-radius:4px;padding:0 4px;">${text}</span>`
  expect(draw(block, { mode: 'canvas', contact })).toContain(
    `>${runs.map(({ tag }) => chip(tag)).join('')}${chip('last_name', 'x&lt;y')}</h1>`,
  )
})

test('links and pictures are added to the lists of the context', () => {
  const links: MailLink[] = []
  const images: MailImage[] = []
  // Puts both arguments into the address, so that one comparison checks the URL and the key.
  const wrapLink = (url: string, key: string) => `https://count.example/${key}?${url}`
  const block = { type: 'image', alt: 'A bun', decorative: true, src: `${SITE}/a.jpg`, href: SITE }
  expect(draw(block, { links, images, wrapLink })).toContain(
    'href="https://count.example/abcd-1?https://cafe.example"',
  )
  // Without the `links` list there is nothing to count, so the key ends in 0.
  expect(draw(block, { wrapLink })).toContain('/abcd-0?')
  // The canvas keeps the original address, even with `wrapLink`, and opens no new tab.
  expect(draw(block, { wrapLink, mode: 'canvas' })).toContain('<a href="https://cafe.example" style=')
  // One entry after three drawings, because just the first was given the lists. It holds the
  // address from before wrapping.
  expect(links).toEqual([{ url: SITE, blockId: 'abcd' }])
  // The alternative text is recorded although the picture is decorative and is drawn with an empty
  // `alt`.
  expect(images).toEqual([
    { src: `${SITE}/a.jpg`, mediaId: null, blockId: 'abcd', alt: 'A bun', decorative: true },
  ])
})
