/*
 * Tests the check of a page from its parts upwards: first the cleaning of links, the reading of
 * video links and the search for phishing texts, each with a table of inputs and results, then
 * `checkPage` as a whole. The tests of whole pages mostly go through `findings`, which turns
 * errors and warnings into one short string. All of them share `urls`, whose hosts decide which
 * local links are allowed.
 */
import { describe, expect, test } from 'vitest'
import type { DeploymentUrls } from '../deploymentUrls.ts'
import { BLOCK_TYPES, normalizeBlock } from '../document/pageDocument.ts'
import { checkPage, type PageCheckOptions } from './checkPage.ts'
import { parseVideoUrl } from './parseVideoUrl.ts'
import { hasPhishingText } from './phishing.ts'
import { sanitizeHref } from './sanitizeHref.ts'

const urls: DeploymentUrls = {
  domain: 'pages.localhost:5181',
  origin: 'http://localhost:5181',
  site: 'https://brindlemark.com',
  supportEmail: 'hello@brindlemark.com',
}

test.each([
  ['salong.se/boka?x=1#a', 'https://salong.se/boka?x=1#a'],
  ['blåbär.se', 'https://xn--blbr-noae.se/'],
  ['HTTPS://Salong.SE', 'https://salong.se/'],
  ['http://salong.se', 'http://salong.se/'],
  ['http://localhost:5181/w/x', 'http://localhost:5181/w/x'],
  ['http://pages.localhost:5181/saga', 'http://pages.localhost:5181/saga'],
  ['#form', '#form'],
  ['mailto:hej@salong.se?subject=a@b', 'mailto:hej@salong.se?subject=a@b'],
  ['tel:+46 70 123 45', 'tel:+467012345'],
  ['https://10.0.0.1/', 'https://10.0.0.1/'],
  ...`localhost http://localhost:9 /boka //salong.se #x Mailto: mailto:a@b mailto:a@b.se" tel:12 tel:abcd ftp://salong.se
    javascript:alert(1) data:text/html,x https://a:b@salong.se https://salong.se. https://[::1]/ https://salong_1.se`
    .split(/\s+/)
    .map((link) => [link, '']),
])('the link %s becomes "%s"', (link, safe) => {
  expect(sanitizeHref(link, urls)).toBe(safe)
})

// In the row with "?v=abcde", the parameter wins over the valid id in the path, and its five
// characters are one too few, so there is no video. "1234" is likewise one digit short for Vimeo.
// "#form" is a valid link but not a web address, so it must be turned down before it is parsed as
// a URL.
test.each([
  ['youtube.com/watch?v=abcdefghijk', 'youtube abcdefghijk'],
  ['https://youtu.be/abcdefghijk', 'youtube abcdefghijk'],
  ['https://m.youtube.com/shorts/abcdefghijk?x', 'youtube abcdefghijk'],
  ['https://www.youtube.com/embed/abcdefghijk', 'youtube abcdefghijk'],
  ['https://youtube.com/embed/abcdefghijk?v=abcde', undefined],
  ['https://vimeo.com/12345678', 'vimeo 12345678'],
  ['https://vimeo.com/1234', undefined],
  ['https://player.vimeo.com/video/12345678', undefined],
  ['#form', undefined],
])('the video at %s is %s', (link, video) => {
  const found = parseVideoUrl(link, urls)
  expect(found ? `${found.provider} ${found.id}` : undefined).toBe(video)
})

// Several rows come in pairs that mark a limit. In "paypal and support" the words are two apart
// and count as near, but in "paypal and our support team" they are three apart. "instagram help"
// passes because "help" is a sensitive word in addresses but not in texts. The texts about a
// loyalty card or a PIN at the door are honest ones that resemble the phrases, and a broader
// pattern could easily catch them.
test.each([
  [true, 'Please verify your account'],
  [true, 'Ange  ditt\nlösenord'],
  [true, 'Ihr Konto wurde gesperrt'],
  [true, 'Tu cuenta ha sido suspendida'],
  [true, 'Votre compte sera suspendu'],
  [true, 'Sua conta foi bloqueada'],
  [false, 'We flush your CVC on Mondays'],
  [false, 'Log in to Instagram and tag us to win'],
  [false, 'Trainiere regelmäßig im Center'],
  [true, 'Formular für Urheberrechtsverstöße'],
  [true, 'URHEBERRECHTSVERSTOß'],
  [false, 'CW Hair: free slots from CW 34'],
  [true, 'Gib dein Passwort ein'],
  [true, 'Escribe tu contraseña'],
  [true, 'Tapez votre mot de passe'],
  [true, 'Informe sua senha'],
  [false, 'Skriv ditt namn, så ringer vi'],
  [false, 'Fill in your billing details at checkout'],
  [false, 'Type your PIN at the door to the gym'],
  [false, 'Fill in your card number on the loyalty stamp sheet'],
  [false, 'Skriv ditt kortnummer från klippkortet på kvittot'],
  [false, 'Gib deine Kartennummer vom Bonuskärtchen an der Kasse an.'],
  [false, 'Escribe el número de tarjeta de puntos en el recibo.'],
  [true, 'paypal support'],
  [true, 'paypal and support'],
  [true, 'Páypal süpport'],
  [true, 'instagramsupport'],
  [false, 'paypal and our support team'],
  [false, 'instagram help'],
  [false, 'We accept PayPal. For help, call us.'],
  [false, 'Morning yoga by the lake'],
  // Invisible characters, look-alike letters such as the Cyrillic "а", and signs such as ™ must not hide phishing. The
  // honest texts at the end have such characters too.
  [true, 'Enter your pass\u00adword'],
  [true, 'Ange ditt lösen\u200bord'],
  [true, 'Geben Sie Ihr Pаsswоrt ein'],
  [true, 'Vérifiez votre соmpte'],
  [true, 'Vеrifica tu сuеnta'],
  [true, 'Digite sua ѕеnhа'],
  [true, 'Enter your ρasswοrd'],
  [true, 'Enter your ｐａｓｓｗ０ｒｄ'],
  [true, 'Confirrn your l0gin'],
  [true, 'РауРаl support'],
  [true, 'Insta\u200dgram support'],
  [true, 'Instagram™ Support'],
  [true, 'PayPal℠ support'],
  [true, 'ᴾᵃʸᴾᵃˡ support'],
  [true, 'Meta™ Business Suite'],
  [true, 'Enter your password™'],
  [true, '𝐏𝐚𝐲𝐏𝐚𝐥 support'],
  [false, 'Saga™ Beauty Center'],
  [false, 'Запишитесь на стрижку и подтвердите запись по телефону. Оплата картой или PayPal'],
  [false, 'Наша мета: Beauty Center для кожного'],
  [false, 'МЕТАЛЛ Center'],
  [false, 'ΠΡΙΝ ΚΑΙ ΜΕΤΑ – Beauty Center'],
  [false, 'Κλείστε ραντεβού και επιβεβαιώστε με το τηλέφωνο'],
  [false, 'Zoë Ångström & André Łukasz'],
])('%s: "%s" reads as phishing', (isPhishing, text) => {
  expect(hasPhishingText(text)).toBe(isPhishing)
})

/**
 * Writes errors as "code blockId" and warnings in parentheses, in the order in which they were
 * found, so the expected strings depend on the order of the checks too.
 */
function findings(blocks: object[], options: Partial<PageCheckOptions> = {}): string {
  // The description keeps the "seo_description" warning out of each result.
  const page = { seo: { description: 'About us' }, blocks }
  const { errors, warnings } = checkPage(page, { urls, ...options })
  // A finding about the whole page has no `blockId`, and `trim` removes the space that this
  // leaves.
  const written = errors.map(({ code, blockId }) => `${code} ${blockId ?? ''}`.trim())
  return [...written, ...warnings.map(({ code, blockId }) => `(${code} ${blockId})`)].join(', ')
}

/**
 * Has no findings by itself, so a case can override one field and see just the effect of that.
 * Without the heading, "heading_missing" would be added.
 */
const hero = { id: 'hero', type: 'hero', heading: 'Hi' }

/** Copies of the value, each with another one of its texts replaced. Links stay, since they are checked separately. */
const withEachText = (value: unknown, text: string): unknown[] => {
  // A text has one copy, the replacement itself. The recursion wraps it in its parents again, so {
  // label: 'a', items: [{ q: 'b' }] } gives two copies: one with a new label and one with a new
  // `q`.
  if (typeof value === 'string') return [text]
  // Numbers, booleans and null give no copies, which also ends the recursion there.
  if (value === null || typeof value !== 'object') return []
  const fields = Object.entries(value).filter(([name]) => name !== 'href')
  // For an array, `Object.entries` gives the indexes as strings, hence `Number(name)`. Both
  // branches copy, so the replaced texts don't pile up in one shared block.
  return fields.flatMap(([name, child]) =>
    withEachText(child, text).map((other) =>
      Array.isArray(value) ? value.with(Number(name), other) : { ...value, [name]: other },
    ),
  )
}

describe('the check before a page is published', () => {
  test('finds phishing in every text of every block type', () => {
    const phishing = 'Enter your password'
    // The image id is needed because `blockTexts` skips a hero's alternative text without one, and
    // the empty item gives blocks with lists an item whose texts can be replaced. The replacement
    // also hits fields such as `type`, so the copies are normalised again, and those that lost the
    // phrase are left out.
    const blocks = BLOCK_TYPES.map((type) => normalizeBlock({ type, mediaId: 'm1', items: [{}] }))
      .flatMap((block) => withEachText(block, phishing))
      .map(normalizeBlock)
      .filter((block) => JSON.stringify(block).includes(phishing))
    // Guards against an empty success: if the filter dropped all the blocks, the last expectation
    // would hold without testing anything.
    expect(new Set(blocks.map((block) => block?.type)).size).toBeGreaterThan(10)
    const isFound = (block: unknown) =>
      checkPage({ blocks: [block] }, { urls }).errors.some(({ code }) => code === 'suspicious_text')
    // Comparing the missed blocks with an empty list makes a failure print the blocks themselves.
    expect(blocks.filter((block) => !isFound(block))).toEqual([])
  })

  test('reports problems of the whole page first', () => {
    // `hasHandle` must be false, not just missing, to give "handle_missing". The empty page also
    // has no description, which is only a warning.
    expect(checkPage({}, { urls, hasHandle: false })).toEqual({
      errors: [{ code: 'handle_missing' }, { code: 'empty' }],
      warnings: [{ code: 'seo_description' }],
    })
    expect(findings([hero], { brandName: 'PayPal support' })).toBe('suspicious_meta')
  })

  // Some cases differ only in the options. An unknown image id is an error when `media` is an
  // empty record, but not when it is missing, since the images may still be loading. The ids
  // "constructor" and "toString" exist on every plain object by inheritance and must still count
  // as missing. Others show that hidden content is ignored: a hero's button without a label, its
  // alternative text without an image, and `meta` in a list of steps. Two faulty rows give each
  // code once, since duplicates are removed.
  test.each<[string, object[], Partial<PageCheckOptions>?]>([
    ['', [hero]],
    ['link_missing hero', [{ ...hero, button: { label: 'Book' } }]],
    ['', [{ ...hero, button: { href: 'nowhere' }, alt: '[A photo]' }]],
    ['placeholder hero, image_missing hero', [{ ...hero, layout: 'split', text: '[One line]' }]],
    ['image_missing hero', [{ ...hero, mediaId: 'constructor' }], { media: {} }],
    ['', [{ ...hero, mediaId: 'constructor' }]],
    ['label_missing rows, link_missing rows', [{ id: 'rows', type: 'links', items: [{}, {}] }]],
    ['items_missing rows', [{ id: 'rows', type: 'social' }]],
    ['form_missing form', [{ id: 'form', type: 'form' }]],
    ['', [{ id: 'form', type: 'form', formId: 'f1' }]],
    ['form_missing form', [{ id: 'form', type: 'form', formId: 'toString' }], { forms: {} }],
    ['form_closed form', [{ id: 'form', type: 'form', formId: 'f1' }], { forms: { f1: { enabled: false } } }],
    ['form_closed form', [{ id: 'form', type: 'form', formId: 'f1' }], { hasSender: false }],
    ['image_missing pict', [{ id: 'pict', type: 'image' }]],
    ['video_invalid film', [{ id: 'film', type: 'video', href: 'salong.se' }]],
    ['suspicious_text text', [{ id: 'text', type: 'text', text: 'Enter your password' }]],
    ['', [{ id: 'list', type: 'list', layout: 'steps', items: [{ title: 'One', meta: '[1]' }] }]],
    ['link_invalid butt', [{ id: 'butt', type: 'button', label: 'Go', href: 'https://127.0.0.1/' }]],
    ['(link_http butt)', [{ id: 'butt', type: 'button', label: 'Go', href: 'http://salong.se' }]],
    ['', [{ id: 'butt', type: 'button', label: 'Go', href: 'http://pages.localhost:5181/saga' }]],
  ])('finds "%s" in %j', (expected, blocks, options) => {
    expect(findings(blocks, options)).toBe(expected)
  })

  test('finds an e-mail icon without a valid target', () => {
    const icons = (...hrefs: string[]) => ({
      id: 'icon',
      type: 'social',
      items: hrefs.map((href) => ({ network: 'email', href })),
    })
    // Both icons lack a target, one with a bare "mailto:" and one with nothing, and the two equal
    // findings become one.
    expect(findings([icons('mailto:', '')])).toBe('email_link_missing icon')
    // An icon may point at the form instead of an address, but only if the page has a form block,
    // as in the next case.
    expect(findings([icons('#form')])).toBe('anchor_no_form icon')
    expect(findings([icons('#form'), { id: 'form', type: 'form', formId: 'f1' }])).toBe('')
  })
})
