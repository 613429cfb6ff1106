/*
 * Checks the HTML, the plain text and the lists of links and images that the renderer returns for
 * small e-mails. Most of the expected markup is written out in full by helpers that rebuild the
 * page's repeated pieces as plain strings, so a change of a single style in the renderer has to be
 * repeated here. The e-mails are deliberately incomplete objects, which the renderer fills with
 * its defaults, and the helpers rely on those defaults for colours, fonts and corners.
 */
import { expect, test } from 'vitest'
import type { MailRenderContext } from './renderContext.ts'
import { renderMail, renderMailFooterCanvas } from './renderMail.ts'

const URLS = { site: 'https://brindlemark.com', linkHost: 'brindlemark.com' }
const SITE = 'https://cafe.example'

/**
 * Leaves `mode` unset unless a test passes it, which means "preview". `mail` is a loose object, so
 * that tests can pass incomplete and invalid values.
 */
const render = (mail: object, context: Partial<MailRenderContext> = {}) =>
  renderMail(mail, { urls: URLS, ...context })

/**
 * Has no closing bracket, so that each use can add its own attributes.
 */
const TABLE = '<table role="presentation" cellpadding="0" cellspacing="0" border="0"'
const SANS = 'font-family:Helvetica, Arial, sans-serif;'
/**
 * The separator between links in the HTML. Its last space is an ordinary one, where a line may
 * break.
 */
const DOT = '&nbsp;&nbsp;&middot;&nbsp; '

/**
 * Mirrors a paragraph of the footer. The height is passed as a number instead of being computed,
 * so the tests pin the rounding too: a size of 13 gives 20, and 11 gives 17. White is the text
 * colour on the default band.
 */
const line = (margin: string, size: number, height: number, content: string, weight = 400, extra = '') =>
  `<p style="margin:${margin};padding:0;${SANS}font-size:${size}px;font-weight:${weight};color:#ffffff;line-height:${height}px;mso-line-height-rule:exactly;text-align:center;${extra}">${content}</p>`

const STRONG_LINK =
  'margin:0;padding:0;font-size:inherit;font-weight:700;line-height:inherit;color:#ffffff;text-decoration:none;'

/**
 * The colour and the radius of 8 are those of the default theme. A test with another theme has to
 * replace them.
 */
const footer = (...lines: string[]) =>
  `${TABLE} width="100%" bgcolor="#0f2a3a" style="background:#0f2a3a;border-collapse:separate;border-radius:8px;margin-top:16px;"><tr><td style="padding:32px 32px 28px 32px;">${lines.join('')}</td></tr></table>`

const POWERED_BY = line(
  '20px 0 0 0',
  11,
  17,
  `Powered by <a href="https://brindlemark.com/?utm_source=brindlemail&amp;utm_medium=email&amp;utm_campaign=footer" target="_blank" style="${STRONG_LINK}">brindlemark.com</a>`,
  400,
  'opacity:0.75;',
)

/**
 * Takes the two URLs as they should appear in the page, so "#" stands for the placeholder of a
 * preview.
 */
const unsubscribeLine = (unsubscribe: string, abuse: string) =>
  line(
    '8px 0 0 0',
    12,
    18,
    [
      [unsubscribe, 'Unsubscribe'],
      [abuse, 'Report abuse'],
    ]
      .map(
        ([url, label]) =>
          `<a href="${url}" target="_blank" style="margin:0;padding:0;font-size:inherit;font-weight:inherit;line-height:inherit;color:#ffffff;text-decoration:underline;">${label}</a>`,
      )
      .join(DOT),
  )

test('the HTML page has the markup that mail programs need', () => {
  // The subject has a tag with a fallback and the preheader one without. Both also have a
  // character that HTML must escape, but that the returned subject and preheader must keep as it
  // is.
  const mail = {
    subject: 'Soup & {{first_name|you}}',
    preheader: 'Today > {{city}}',
    theme: { page: '#eeeeee', radius: 4 },
    blocks: [{ type: 'spacer' }],
  }
  // The mode "send" without URLs and the switched-off mention of the website reduce the footer to
  // the reason alone.
  const { html, subject, preheader, bytes, text } = render(mail, {
    mode: 'send',
    contact: { city: 'Malmö' },
    footer: { poweredBy: false },
  })
  const spacer = '<div style="margin:0;padding:0;height:24px;line-height:24px;font-size:1px;">&nbsp;</div>'
  const reason = line('18px 0 0 0', 12, 18, 'You get this email because you signed up with .')
  // The only row is both the first and the last, but has no background, so only its upper corners
  // are rounded: "4px 4px 0 0". The footer follows the card's table, inside the same box of 600
  // pixels.
  expect(html).toBe(
    [
      '<!DOCTYPE html><html lang="en" dir="ltr" xmlns:v="urn:schemas-microsoft-com:vml" xmlns:o="urn:schemas-microsoft-com:office:office">',
      '<head><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1"><meta name="x-apple-disable-message-reformatting"><meta name="color-scheme" content="light"><meta name="supported-color-schemes" content="light">',
      '<title>Soup &amp; you</title>',
      '<!--[if mso]><noscript><xml><o:OfficeDocumentSettings><o:PixelsPerInch>96</o:PixelsPerInch></o:OfficeDocumentSettings></xml></noscript><![endif]-->',
      '<style>:root{color-scheme:light;supported-color-schemes:light;}body{margin:0;padding:0;}@media (max-width:620px){',
      '.bm-stack{display:block!important;max-width:100%!important;margin:0 0 16px 0!important;}.bm-stack img{max-width:100%!important;}',
      '.bm-pad{padding-left:20px!important;padding-right:20px!important;}',
      '.bm-xl{font-size:34px!important;line-height:38px!important;}',
      '.bm-xxl{font-size:44px!important;line-height:48px!important;}}</style></head>',
      '<body style="margin:0;padding:0;background:#eeeeee;">',
      `<div style="display:none;max-height:0;max-width:0;overflow:hidden;opacity:0;mso-hide:all;font-size:1px;line-height:1px;color:#eeeeee;">Today &gt; Malmö${'&#8199;&#65279;&#847; '.repeat(20)}</div>`,
      `${TABLE} width="100%" bgcolor="#eeeeee" style="background:#eeeeee;border-collapse:collapse;"><tr><td align="center" style="padding:24px 8px;word-break:break-word;">`,
      `<!--[if mso]>${TABLE} width="600"><tr><td><![endif]--><div style="margin:0 auto;padding:0;max-width:600px;">`,
      `${TABLE} width="100%" bgcolor="#ffffff" style="background:#ffffff;border-collapse:separate;border-radius:4px;">`,
      `<tr><td class="bm-pad" style="padding:16px 32px;border-radius:4px 4px 0 0;">${spacer}</td></tr></table>`,
      footer(reason).replace('border-radius:8px', 'border-radius:4px'),
      '</div><!--[if mso]></td></tr></table><![endif]--></td></tr></table></body></html>',
    ].join(''),
  )
  expect({ subject, preheader, text }).toEqual({
    subject: 'Soup & you',
    preheader: 'Today > Malmö',
    text: 'You get this email because you signed up with .',
  })
  // The "ö" of "Malmö" is the page's only character outside ASCII. It takes two bytes in UTF-8 but
  // counts once in `length`, hence the 1. The invisible characters are written as entities, so
  // they add nothing.
  expect(bytes).toBe(html.length + 1)
})

test('an empty preheader leaves no hidden text', () => {
  // Without a contact or a fallback the tag becomes an empty text, so the check must look at the
  // merged preheader and not at the stored one.
  expect(render({ preheader: '{{first_name}}' }).html).not.toContain('display:none')
})

const SPACER = { type: 'spacer' }
/**
 * Shared by several cases below, and also compared by identity to tell which width to expect.
 */
const IMAGE = { type: 'image', src: `${SITE}/a.jpg` }

// Each case lists blocks and the attributes expected of their rows. The cases cover a single
// coloured row, which is rounded on all corners and has no shadow; plain rows; a band that takes
// the theme's colour and the largest padding; and a block's own colour and padding, which win over
// those of the band.
test.each([
  [
    [{ ...SPACER, bg: '#111111' }],
    [
      'class="bm-pad" bgcolor="#111111" style="padding:16px 32px;background:#111111;border-radius:8px 8px 8px 8px;"',
    ],
  ],
  [
    [SPACER, SPACER],
    [
      'class="bm-pad" style="padding:16px 32px;border-radius:8px 8px 0 0;"',
      'class="bm-pad" style="padding:16px 32px;"',
    ],
  ],
  [
    [{ type: 'logo' }, { ...IMAGE, pad: 's' }, { ...IMAGE, width: 'content', bg: '#111111' }],
    [
      'class="bm-pad" bgcolor="#0f2a3a" style="padding:32px 32px;background:#0f2a3a;box-shadow:0 1px 0 #0f2a3a;border-radius:8px 8px 0 0;"',
      'style="padding:8px 0px;"',
      'class="bm-pad" bgcolor="#111111" style="padding:16px 32px;background:#111111;border-radius:0 0 8px 8px;"',
    ],
  ],
  [
    [{ type: 'logo', band: false }, { type: 'logo', bg: '#222222', pad: 'none' }, IMAGE],
    [
      'class="bm-pad" style="padding:16px 32px;border-radius:8px 8px 0 0;"',
      'class="bm-pad" bgcolor="#222222" style="padding:0px 32px;background:#222222;box-shadow:0 1px 0 #222222;"',
      'style="padding:0px 0px;"',
    ],
  ],
])('the rows of %j have their padding, background and corners', (blocks, rows) => {
  // Takes what follows the opening tag of the card's table. The footer's table has a margin after
  // its radius, so the text doesn't match there and can't split the page again.
  const [, card = ''] = render({ blocks }, { mode: 'send' }).html.split(
    'border-collapse:separate;border-radius:8px;">',
  )
  // Matches only cells with exactly two padding values in pixels. That skips the footer's cell,
  // which has four, and inner cells with "padding:0;".
  const found = [
    ...card.matchAll(/<tr><td ((?:class="bm-pad" )?(?:bgcolor="[^"]*" )?style="padding:\d+px \d+px;[^"]*")/g),
  ]
  expect(found.map(([, attributes]) => attributes)).toEqual(rows)
  // A full-width image takes the whole 600 pixels. Any other loses 32 on each side, which leaves
  // 536. The third case ends in a copy of `IMAGE`, not the object itself, so it expects 536.
  const width = blocks.at(-1) === IMAGE ? 600 : 536
  if (blocks.some(({ type }) => type === 'image')) expect(card).toContain(`width="${width}"`)
})

test('the editor finds each block in the page', () => {
  const { html } = render({ blocks: [{ ...SPACER, id: 'abcd' }] }, { mode: 'canvas' })
  expect(html).toContain('<tr><td data-block="abcd" class="bm-pad" style="')
})

test('links are numbered across the whole e-mail, the footer included', () => {
  // Has two links in one block, to show that the number counts links and not blocks, and an image
  // and a logo that have no link and so use up no number.
  const mail = {
    blocks: [
      {
        type: 'heading',
        id: 'abcd',
        runs: [
          { t: 'a', href: `${SITE}/1` },
          { t: 'b', href: `${SITE}/2` },
        ],
      },
      { type: 'button', id: 'efgh', label: 'c', href: `${SITE}/3` },
      { type: 'image', id: 'ijkl', mediaId: 'm1' },
      { type: 'logo', id: 'mnop', src: `${SITE}/a.png` },
    ],
  }
  const keys: string[] = []
  const context: Partial<MailRenderContext> = {
    footer: { website: SITE, social: [{ net: 'x', href: `${SITE}/x` }] },
    unsubscribeUrl: `${SITE}/bye`,
    // Ends the URL in "&", to show that the replacement is escaped when it is put in the
    // attribute.
    wrapLink: (url, key) => {
      keys.push(`${key} ${url}`)
      return `https://count.example/?${key}&`
    },
  }
  const { html, links, images } = render(mail, { ...context, mode: 'send' })
  const order = ['abcd-1 /1', 'abcd-2 /2', 'efgh-3 /3', 'footer-4 ', 'footer-5 /x']
  expect(keys).toEqual(order.map((key) => key.replace(' ', ` ${SITE}`)))
  expect(html).toContain('<a href="https://count.example/?efgh-3&amp;" target="_blank"')
  // The link to unsubscribe keeps its own URL, although a function that wraps links is given.
  expect(html).toContain(`<a href="${SITE}/bye" target="_blank"`)
  // The list holds the original URLs, in the same order as the calls. Removing the number from a
  // key leaves the block's id.
  expect(links.map(({ url, blockId }) => `${blockId} ${url}`)).toEqual(
    keys.map((key) => key.replace(/-\d/, '')),
  )
  // The logo is drawn twice, in its block and in the footer, but must be listed once. The image is
  // listed even though it has only a `mediaId`.
  expect(images.map(({ blockId }) => blockId)).toEqual(['ijkl', 'mnop'])
  // The key list still has its five entries from the first call if no other mode calls `wrapLink`.
  // Undefined stands for the default mode.
  for (const mode of [undefined, 'preview', 'canvas', 'test'] as const) render(mail, { ...context, mode })
  expect(keys).toHaveLength(5)
})

test('the footer shows the sender, the reason for the e-mail, and the link to unsubscribe', () => {
  // Only the last entry is valid. The others are no object, an address without a scheme, and a
  // network that isn't supported.
  const social = [
    null,
    { net: 'x', href: 'x.com' },
    { net: 'myspace', href: SITE },
    { net: 'instagram', href: SITE },
  ]
  // The name has spaces to collapse and brackets to escape, and the reason is one character over
  // its limit of 300, so the final "y" must disappear.
  const context = {
    urls: URLS,
    mode: 'send' as const,
    sender: { companyName: ' Café  <Sol>', postalAddress: 'Torget 1' },
    footer: { website: `${SITE}/`, social: social as { net: string; href: string }[] },
    unsubscribeUrl: `${SITE}/bye`,
    abuseUrl: `${SITE}/abuse`,
    reason: `${'x'.repeat(300)}y`,
  }
  // The logo is 200 wide, but the footer caps it at 140. Having no band in the content doesn't
  // keep it out of the footer.
  const mail = { blocks: [{ type: 'logo', band: false, w: 200, src: `${SITE}/a.png`, alt: 'Sol' }] }
  const logo = `<div style="margin:0 0 16px 0;padding:0;text-align:center;">${TABLE} align="center" style="margin:0 auto;border-collapse:collapse;"><tr><td style="padding:0;"><img src="${SITE}/a.png" width="140" alt="Sol" style="display:block;width:100%;max-width:140px;height:auto;border:0;outline:none;text-decoration:none;margin:0;padding:0;font-family:Helvetica, Arial, sans-serif;font-size:14px;line-height:20px;color:#ffffff;"></td></tr></table></div>`
  const icon = `<a href="${SITE}" target="_blank" style="display:inline-block;margin:0 8px;padding:0;border:0;font-size:0;line-height:0;text-decoration:none;"><img src="https://brindlemark.com/email-icons/instagram-light.png" width="24" height="24" alt="Instagram" style="display:inline-block;width:24px;height:24px;border:0;outline:none;margin:0;padding:0;"></a>`
  expect(renderMailFooterCanvas(mail, context)).toBe(
    footer(
      logo,
      line('0', 15, 23, 'Café &lt;Sol&gt;', 700),
      line(
        '6px 0 0 0',
        13,
        20,
        `Torget 1${DOT}<a href="${SITE}/" target="_blank" style="${STRONG_LINK}">cafe.example</a>`,
      ),
      line('16px 0 0 0', 14, 21, icon),
      line('18px 0 0 0', 12, 18, 'x'.repeat(300)),
      unsubscribeLine(`${SITE}/bye`, `${SITE}/abuse`),
      POWERED_BY,
    ),
  )
  // The same values without escaping: the name keeps its brackets, and the website its slash,
  // which the HTML shows only in the address and not in the label.
  expect(renderMail(mail, context).text).toBe(
    [
      'Café <Sol>, Torget 1',
      `${SITE}/`,
      `Instagram: ${SITE}`,
      'x'.repeat(300),
      `Unsubscribe: ${SITE}/bye`,
      `Report abuse: ${SITE}/abuse`,
      'Powered by brindlemark.com',
    ].join('\n'),
  )
})

test('without a URL, the link to unsubscribe is shown in previews only', () => {
  const reason = line('18px 0 0 0', 12, 18, 'You get this email because you signed up with .')
  // This function defaults to the mode "canvas", while `renderMail` defaults to "preview". Both
  // must show the placeholders.
  expect(renderMailFooterCanvas({}, { urls: URLS })).toBe(
    footer(reason, unsubscribeLine('#', '#'), POWERED_BY),
  )
  for (const mode of ['send', 'test'] as const) {
    expect(render({}, { mode }).html).toContain(footer(reason, POWERED_BY))
  }
  expect(render({}).html).toContain(unsubscribeLine('#', '#'))
  // The plain text has no placeholders, even in a preview.
  expect(render({}).text).not.toContain('#')
})

// The last language has no texts of its own, so the English sentence is expected.
test.each([
  ['it', 'Ricevi questa email perché ti sei iscritto a Sol.'],
  ['sv', 'Du får det här mejlet för att du har anmält dig hos Sol.'],
  ['nl', 'You get this email because you signed up with Sol.'],
])('the footer of an e-mail in "%s" says: %s', (lang, sentence) => {
  expect(render({ lang }, { sender: { companyName: 'Sol' } }).text).toContain(sentence)
})

test('the footer shows up to ten icons, in a tone that contrasts with the band', () => {
  const good = Array.from({ length: 12 }, () => ({ net: 'x', href: SITE }))
  // The invalid link comes first on purpose. If the list were cut to ten before it is checked,
  // only nine icons would remain.
  const social = [{ net: 'x', href: 'x.com' }, ...good]
  const { html } = render({ theme: { band: '#ffffff' } }, { footer: { social } })
  expect(html.match(/email-icons\/x-dark\.png/g)).toHaveLength(10)
})

// Blocks are separated by an empty line and those in columns follow one another in order. Blocks
// that say nothing in text, such as the logo, the divider and the spacer, must not leave empty
// paragraphs behind.
test('the plain text version has every text and link', () => {
  // Its text differs from its URL, so both are printed. The other link in that paragraph has its
  // URL as text, which must appear only once.
  const link = { t: 'the menu', href: `${SITE}/menu` }
  const { text } = render(
    {
      blocks: [
        { type: 'logo', src: `${SITE}/a.png`, alt: 'Sol' },
        { type: 'heading', runs: [{ t: 'Hi ' }, { tag: 'first_name', fb: 'you' }, { t: ', {{city|here}}' }] },
        {
          type: 'text',
          paras: [
            [{ t: 'See ' }, link, { t: ' or ' }, { t: SITE, href: SITE }],
            { items: [[{ t: 'soup' }], [link]] },
            { list: 'number', items: [[{ t: 'one' }], [{ t: 'two' }]] },
          ],
        },
        { type: 'divider' },
        {
          type: 'columns',
          cols: [
            {
              blocks: [
                { type: 'image', alt: 'A bun', href: SITE },
                { type: 'image', alt: 'unlinked' },
              ],
            },
            { blocks: [{ type: 'spacer' }, { type: 'button', label: 'Book', href: SITE }] },
          ],
        },
        { type: 'image', href: SITE },
        { type: 'image', href: SITE, decorative: true },
        { type: 'post', caption: 'One\ntwo', href: SITE },
        { type: 'button', label: 'Nowhere yet' },
        { type: 'button', href: SITE },
        {
          type: 'social',
          links: [{ net: 'x', href: SITE }, { net: 'tiktok' }, { net: 'linkedin', href: SITE }],
        },
      ],
    },
    {
      mode: 'send',
      contact: { first_name: 'Saga' },
      // Would show up as "counted" if the plain text used wrapped links.
      wrapLink: () => 'counted',
      footer: { poweredBy: false },
    },
  )
  expect(text.split('\n\n')).toEqual([
    'Hi Saga, here',
    `See the menu (${SITE}/menu) or ${SITE}`,
    `- soup\n- the menu (${SITE}/menu)`,
    '1. one\n2. two',
    `A bun (${SITE})`,
    `Book: ${SITE}`,
    `(${SITE})`,
    `One\ntwo\n${SITE}`,
    'Nowhere yet',
    `X: ${SITE}\nLinkedIn: ${SITE}`,
    'You get this email because you signed up with .',
  ])
})
