/*
 * Runs `checkMail` on small e-mails and compares all the issues that it reports. Most cases add a
 * block or change a field of one valid e-mail that has no issues by itself, so whatever is
 * reported comes from the change. The helper `check` turns issues into short strings, and `found`
 * builds the expected result in the same form. The size test also renders its e-mails, to find the
 * exact length at which a limit is reached.
 */
import { expect, test } from 'vitest'
import { renderMail } from '../render/renderMail.ts'
import { checkMail, type MailCheckOptions } from './checkMail.ts'

const URLS = { site: 'https://brindlemark.com', linkHost: 'brindlemark.com' }
const SITE = 'https://cafe.example'

const HEADING = { type: 'heading', id: 'head', runs: [{ t: 'Soup' }] }
/**
 * "Warm soup. " has 11 characters, so this is 550 characters of text, enough to stay clear of the
 * warning below 500.
 */
const TEXT = { type: 'text', id: 'text', paras: [[{ t: 'Warm soup. '.repeat(50) }]] }

const VALID_MAIL = { subject: 'Soup', preheader: 'Every day', blocks: [HEADING, TEXT] }

/**
 * Writes an issue as "code blockId", or as the code alone if it belongs to no block. The lists
 * keep the order of reporting, so the expected lists also pin down the order in which the checks
 * run.
 */
const check = (mail: unknown, options: Omit<MailCheckOptions, 'urls'> = {}) => {
  const { errors, warnings } = checkMail(mail, { urls: URLS, ...options })
  const written = (issues: { code: string; blockId: string | null }[]) =>
    issues.map(({ code, blockId }) => (blockId ? `${code} ${blockId}` : code))
  return { errors: written(errors), warnings: written(warnings) }
}

const found = (errors: string[], warnings: string[] = []) => ({ errors, warnings })

const text = (...runs: object[]) => ({ type: 'text', id: 'more', paras: [runs] })
const withBlocks = (...blocks: object[]) => ({ ...VALID_MAIL, blocks: [...VALID_MAIL.blocks, ...blocks] })

test('any invalid value is checked as an empty e-mail', () => {
  const missing = found(
    ['subject_missing', 'content_empty'],
    ['preheader_missing', 'no_h1', 'text_too_short'],
  )
  for (const mail of [null, 7, 'hej', {}]) expect(check(mail)).toEqual(missing)
})

// Lengths are tested on both sides of the limit: 60 characters pass and 61 don't. "SO" has too few
// capitals, "SOUPs" doesn't end with a capital, and its exclamation marks are apart. "Re : soup"
// passes because the colon must follow the prefix directly.
test.each([
  [{}, found([])],
  [{ subject: 'x'.repeat(60) }, found([])],
  [{ subject: 'x'.repeat(61) }, found([], ['subject_long'])],
  [{ subject: 'x'.repeat(151) }, found(['subject_too_long'], ['subject_long'])],
  [{ subject: 'RE: soup' }, found(['subject_reply_prefix'])],
  [{ subject: 'Re : soup' }, found([])],
  [{ subject: 'Soup NOW!!' }, found([], ['subject_capitals', 'subject_repeated_bang'])],
  [{ subject: 'SO up! SOUPs !' }, found([])],
  [{ preheader: ' SOUP ' }, found([], ['preheader_equals_subject'])],
  [{ subject: 'Soup in [month]', preheader: '{{city}}' }, found(['placeholder_text', 'merge_tag_unknown'])],
])('subject and preheader: %j', (lines, issues) => {
  // An empty list still means that the contact fields are known, so {{city}} is reported. Without
  // the option it would not count as unknown.
  expect(check({ ...VALID_MAIL, ...lines }, { fieldKeys: [] })).toEqual(issues)
})

// Issues are counted per link, run or tag, so a block can have the same one several times, as the
// social block does with two networks that lack a URL. Brackets that open in one run and close in
// the next are no placeholder, nor are empty ones or those around 61 characters. A picture with a
// media id but no `src` counts as empty, while one whose id is not in the library is reported as
// missing even if it has a `src`.
test.each([
  [text({ t: 'the menu', href: `http://cafe.example` }), found(['link_not_https more'])],
  [text({ t: 'the menu', href: 'http://localhost:8080/menu' }), found([])],
  [text({ t: 'write', href: 'mailto:hej@cafe.example' }), found([])],
  [
    text({ t: 'a', href: `${SITE}/?a=b@cafe.example` }, { t: 'b', href: `${SITE}/?b%40cafe.example` }),
    found(['link_email_in_query more']),
  ],
  [
    text({ t: 'a', href: `${SITE}/{{first_name|x}}` }, { t: 'b', href: `${SITE}/{{` }),
    found(['link_merge_tag_in_url more', 'link_merge_tag_in_url more']),
  ],
  [text({ t: ' Läs mer ', href: SITE }, { t: 'here' }), found([], ['link_text_vague more'])],
  [{ type: 'button', id: 'book', label: 'Click here', href: SITE }, found([], ['link_text_vague book'])],
  [{ type: 'button', id: 'book', label: 'Click here' }, found(['link_no_url book'])],
  [
    { type: 'social', id: 'social', links: [{ net: 'x' }, { net: 'x', href: SITE }, { net: 'tiktok' }] },
    found(['link_no_url social', 'link_no_url social']),
  ],
  [
    text({ t: 'on [date], []' }, { t: '[a', b: true }, { t: `b] [${'x'.repeat(61)}]` }),
    found(['placeholder_text more']),
  ],
  [{ type: 'button', id: 'book', label: '[Book]', href: SITE }, found(['placeholder_text book'])],
  [
    text({ tag: 'first_name', fb: '' }, { tag: 'city', fb: 'here' }),
    found([], ['merge_tag_no_fallback more']),
  ],
  [
    text({ tag: 'constructor', fb: 'x' }, { t: '{{First_name|x}} {{ first_name | x }} {{}}' }),
    found(['merge_tag_unknown more', 'merge_tag_unknown more', 'merge_tag_unknown more']),
  ],
  [{ type: 'logo', id: 'logo', mediaId: 'm1', alt: 'Sol' }, found(['image_empty logo'])],
  [{ type: 'logo', id: 'logo', src: `${SITE}/a.png` }, found([], ['image_alt_missing logo'])],
  [{ type: 'image', id: 'image', src: `${SITE}/a.png`, decorative: true }, found([])],
  [
    { type: 'image', id: 'image', mediaId: 'gone', src: `${SITE}/a.png`, alt: 'A' },
    found(['media_missing image']),
  ],
  [{ type: 'post', id: 'post', postId: 'p1' }, found([])],
  [{ type: 'post', id: 'post' }, found(['image_empty post'])],
])('%j in an e-mail', (block, issues) => {
  expect(check(withBlocks(block), { fieldKeys: ['city'], mediaIds: ['m1'] })).toEqual(issues)
})

test('unknown merge tags are reported only if the contact fields are known', () => {
  // Without `fieldKeys`, only the form of the tag is checked.
  expect(check(withBlocks(text({ tag: 'city', fb: 'here' })))).toEqual(found([]))
})

test('the 26th link is one too many', () => {
  const runs = Array.from({ length: 26 }, () => ({ t: 'soup ', href: SITE }))
  // Leaving out the first run gives 25 links. They all have the same URL, and each one still
  // counts.
  expect(check(withBlocks(text(...runs.slice(1))))).toEqual(found([]))
  expect(check(withBlocks(text(...runs)))).toEqual(found([], ['too_many_links']))
})

test('invisible text is an error, and low contrast a warning', () => {
  const button = { type: 'button', id: 'book', label: 'Book', href: SITE }
  // The heading "dark" has its own black background, so it is judged there and not on the card.
  // That is why it is missing from the issues below.
  const mail = (theme: object) => ({
    ...withBlocks(button, { ...HEADING, id: 'dark', bg: '#000000' }),
    theme,
  })
  expect(check(mail({ text: '#ffffff', onAccent: '#000000' }))).toEqual(
    found(['hidden_text head', 'hidden_text text']),
  )
  // White on the default accent #f4b860 has a contrast of about 1.8, which is above the 1.5 of
  // hidden text but too low to read well.
  expect(check(mail({ text: '#888888', onAccent: '#ffffff' }))).toEqual(
    found([], ['contrast_low head', 'contrast_low text', 'contrast_low book']),
  )
  const outline = { ...button, variant: 'outline' }
  // An outline button is judged by the link colour on the card, not by the accent colours.
  expect(check({ ...withBlocks(outline), theme: { link: '#fefefe' } })).toEqual(found(['hidden_text book']))
  const columns = { type: 'columns', bg: '#f4b860', cols: [{ blocks: [button] }] }
  // The default accent is #f4b860 too, and would be invisible on this background. So the button gets other colours.
  expect(check({ ...withBlocks(columns), theme: { onAccent: '#f4b860' } })).toEqual(found([]))
})

const picture = (id: string, mediaId = 'm1') => ({
  type: 'image',
  id,
  mediaId,
  src: `${SITE}/a.jpg`,
  alt: 'A bun',
})

// One picture beside a heading is half of the content, below the ratio of 0.6. Two pictures in
// columns are two of three blocks, as the columns count too. Dividers and spacers don't count,
// which leaves the third e-mail with a single block, too few for a ratio.
test.each([
  [[HEADING, picture('one1')], []],
  [[{ type: 'columns', cols: [{ blocks: [picture('one1'), picture('two2')] }] }], ['no_h1', 'mostly_images']],
  [[picture('one1'), { type: 'divider' }, { type: 'spacer' }], ['no_h1']],
  [[picture('one1'), picture('two2'), HEADING], ['mostly_images']],
])('%j has too little text beside its pictures', (blocks, warnings) => {
  expect(check({ ...VALID_MAIL, blocks })).toEqual(
    found(['text_too_short_with_images'], [...warnings, 'text_too_short']),
  )
})

test.each([
  [409_599, found([])],
  [409_600, found([], ['images_over_400kb'])],
  [1_048_576, found(['images_over_1mb'])],
])('pictures of %d bytes', (bytes, issues) => {
  // The second `TEXT` makes the three pictures half of six blocks. With five blocks they would
  // reach 0.6 and add the warning "mostly_images".
  const mail = withBlocks(picture('one1'), picture('two2'), picture('six6', 'constructor'), TEXT)
  // The picture m1 is used twice and counts twice. For 409,599 bytes that is 2 × 204,799, and the
  // picture "constructor" adds the odd byte. The huge m2 is not in the e-mail and must not count.
  const imageBytes = { m1: Math.floor(bytes / 2), m2: 9e9, constructor: bytes % 2 }
  expect(check(mail, { imageBytes })).toEqual(issues)
  // A size that is not a number counts as 0, and so does the media id "constructor", which has no
  // entry of its own here.
  expect(check(mail, { imageBytes: { m1: '9000000' } })).toEqual(found([]))
})

test.each([
  [499, 0, found([], ['text_too_short'])],
  [500, 0, found([])],
  [49, 1, found(['text_too_short_with_images'], ['text_too_short'])],
  [50, 1, found([], ['text_too_short'])],
])('%d characters beside %d pictures', (length, pictures, issues) => {
  // The other 12 characters are "Soup" (4), the fallback "you" (3) and the label "Book!" (5).
  const runs = [{ tag: 'first_name', fb: 'you' }, { t: 'x'.repeat(length - 12) }]
  const button = { type: 'button', label: 'Book!', href: SITE }
  const blocks = [HEADING, text(...runs), button, picture('one1')].slice(0, 3 + pictures)
  expect(check({ ...VALID_MAIL, blocks })).toEqual(issues)
})

const SENDER = {
  companyName: 'Café Sol',
  postalAddress: 'Torget 1',
  fromName: 'Café Sol',
  handle: 'sol',
  replyTo: 'hej@cafe.example',
}

// An incomplete sender gets only that error, even if the name is invalid too.
test.each([
  [{}, []],
  [{ replyTo: '', fromName: 'SOL!!' }, ['sender_incomplete']],
  [{ fromName: 'Sol ☀' }, ['sender_name_invalid']],
  [{ fromName: 'SOL' }, ['sender_name_invalid']],
  [{ fromName: '{{first_name}}' }, ['sender_name_invalid']],
])('a sender with %j', (changes, errors) => {
  expect(check(VALID_MAIL, { sender: { ...SENDER, ...changes } })).toEqual(found(errors))
})

test('the size limit applies with the longest possible footer and links', () => {
  const counted = `https://brindlemark.com/c/${'x'.repeat(64)}`
  expect(counted).toHaveLength(90)
  // Spreads the characters over up to 60 paragraphs of at most 2000, so 3000 become 2000 and 1000.
  // The room for 120,000 is more than the higher size limit needs.
  const mailOf = (length: number) => {
    const paras = Array.from({ length: 60 }, (_, index) => [
      { t: 'x'.repeat(Math.min(2000, Math.max(0, length - index * 2000))) },
    ])
    const [first, rest] = [paras.slice(0, 30), paras.slice(30)]
    return withBlocks(
      { type: 'text', paras: first },
      { type: 'text', paras: rest },
      text({ t: 'a', href: SITE }),
    )
  }
  // The options must match those that `checkSize` uses without a sender. Otherwise the length
  // found here would not be the one at which the issues change.
  const sizeOf = (mail: object) =>
    renderMail(mail, {
      urls: URLS,
      mode: 'send',
      sender: { companyName: 'x'.repeat(100), postalAddress: 'x'.repeat(200) },
      reason: 'x'.repeat(300),
      unsubscribeUrl: counted,
      abuseUrl: counted,
      wrapLink: () => counted,
    }).bytes
  for (const [limit, below, at] of [
    [81_920, found([]), found([], ['size_over_80kb'])],
    [102_400, found([], ['size_over_80kb']), found(['size_over_100kb'])],
  ] as const) {
    let length = 0
    // A binary search: each step is kept if the e-mail stays below the limit, so `length` ends as
    // the greatest one that does.
    for (let step = 65_536; step >= 1; step /= 2) if (sizeOf(mailOf(length + step)) < limit) length += step
    // One more "x" is one more byte, so the e-mail then has exactly the size of the limit.
    expect(sizeOf(mailOf(length + 1))).toBe(limit)
    expect(check(mailOf(length))).toEqual(below)
    expect(check(mailOf(length + 1))).toEqual(at)
  }
})
