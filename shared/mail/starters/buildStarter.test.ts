/*
 * Builds starter e-mails and checks them as a recipient and as the checker would see them. Each
 * test calls `buildStarter`, then looks at the returned blocks or passes them through `renderMail`
 * and `checkMail`. `fillIn` plays the author who completes a template, and `textOf` joins
 * everything readable into one string. The remaining tests cover names that look like markup, a
 * missing logo, block numbering, industry texts and kinds without a layout.
 */
import { describe, expect, test } from 'vitest'
import type { BrandKit } from '../../brand/kit.ts'
import { starterEmail } from '../../workspaces/starters/email.ts'
import { checkMail } from '../check/checkMail.ts'
import { walkMailBlocks } from '../document/mailBlocks.ts'
import { isPictureBlock, type MailDocument } from '../document/mailDocument.ts'
import { mailThemeFromKit } from '../document/mailTheme.ts'
import { renderMail } from '../render/renderMail.ts'
import { buildStarter, STARTER_KINDS, type StarterKind, type StarterOptions } from './buildStarter.ts'

const urls = { site: 'https://brindlemark.example', linkHost: 'go.example' }

const BRANDS: Record<string, BrandKit> = {
  dark: { bg: '#10231c', accent: '#7ee0b8' },
  light: { bg: '#fdf3e7', accent: '#c2410c' },
  'dark palette': {
    palette: {
      background: '#0d1117',
      surface: '#161b22',
      text: '#f0f3f6',
      muted: '#a6b0bb',
      accent: '#7ee0b8',
      onAccent: '#0d1117',
      extras: [],
    },
  },
}

const business: StarterOptions = {
  workspaceName: 'Saga Yoga & Styrka',
  website: 'https://saga.example',
  logo: { mediaId: 'logo', src: 'https://saga.example/logo.png', w: 160 },
}

/**
 * Matches one pair of brackets around 1 to 60 characters, without nested brackets or line breaks.
 * `$1` keeps the inside, so "[your business name]" becomes "your business name".
 */
const BRACKETS = /\[([^[\]\n]{1,60})\]/g

/**
 * The JSON round trip makes a deep copy, so the mail passed in keeps its placeholders and can
 * still be checked unfilled afterwards. The reviver sees each string at any depth, including those
 * in columns.
 */
function fillIn(mail: MailDocument): MailDocument {
  const filled: MailDocument = JSON.parse(JSON.stringify(mail), (_, value) =>
    typeof value === 'string' ? value.replace(BRACKETS, '$1') : value,
  )
  for (const [block] of walkMailBlocks(filled)) {
    if (isPictureBlock(block)) Object.assign(block, { mediaId: 'photo', src: 'https://saga.example/1.jpg' })
  }
  return filled
}

/**
 * Joins subject, preheader and body, so that one match covers all three.
 */
const textOf = (mail: MailDocument) => {
  const { subject, preheader, text } = renderMail(mail, { urls })
  return [subject, preheader, text].join('\n')
}

describe.each(Object.entries(BRANDS))('in a %s brand', (_, kit) => {
  test.each(['en', 'sv'])(
    'every starter passes the checks once it is filled in, and not before (%s)',
    (lang) => {
      // "blank" has no copy and so no placeholder, which the last expectation of the loop
      // requires.
      for (const kind of STARTER_KINDS.filter((one) => one !== 'blank')) {
        const mail = buildStarter(kind, { ...business, theme: mailThemeFromKit(kit), lang })
        const filled = fillIn(mail)
        expect({ kind, ...checkMail(filled, { urls }) }).toEqual({ kind, errors: [], warnings: [] })
        // A bracket, brace or asterisk left here would mean that markup or a marker reached the
        // reader.
        expect(textOf(filled)).not.toMatch(/[[\]{}*]/)
        expect(checkMail(mail, { urls }).errors).toContainEqual(
          expect.objectContaining({ code: 'placeholder_text' }),
        )
      }
    },
  )
})

// The rows cover a name with braces and brackets, one with emphasis and `$&` replacement patterns,
// and one that would start a list if it were parsed as markup.
test.each([
  ['{{Saga}} [Yoga]', 'Saga (Yoga)'],
  ['**Saga** _Yoga_ $& $1', '**Saga** _Yoga_ $& $1'],
  ['- constructor', '- constructor'],
])('a business called %j is written as %j', (workspaceName, name) => {
  const mail = buildStarter('welcome', { workspaceName })
  expect(mail.subject).toBe(`Welcome to ${name}`)
  expect(textOf(mail)).toContain(`\n${name} is [a small school`)
})

// The name " {} " is cleaned to nothing and the logo has neither a source nor an id, so the header
// is null. It takes no number, which makes the heading st01.
test('without a name and a logo, the e-mail begins with its text and has a placeholder for the name', () => {
  const mail = buildStarter('welcome', { workspaceName: ' {} ', logo: { mediaId: null, src: '' } })
  expect(mail.subject).toBe('Welcome to [your business name]')
  expect(mail.blocks[0]).toMatchObject({ id: 'st01', type: 'heading' })
})

// Twelve blocks precede the columns. Their cells take st13 to st15 and st16 to st18, then the
// columns block itself gets st19. "de" falls back to English.
test('blocks are numbered in reading order, with columns after their content', () => {
  const { blocks } = buildStarter('newsletter', { logo: { mediaId: 'logo' }, lang: 'de' })
  expect(blocks.slice(0, 2)).toMatchObject([
    { id: 'st01', type: 'logo', alt: '[your business name]' },
    { id: 'st02', style: 'eyebrow' },
  ])
  expect(blocks.find(({ type }) => type === 'columns')).toMatchObject({
    id: 'st19',
    cols: [{ blocks: [{ id: 'st13' }, {}, {}] }, { blocks: [{}, {}, { id: 'st18' }] }],
  })
})

test('the announcement of an industry replaces only the default announcement', () => {
  const copy = starterEmail('restaurant', 'en')
  const announcement = buildStarter('announcement', { ...business, copy })
  expect(announcement.subject).toBe(copy?.announcement.subject)
  expect(textOf(announcement)).not.toMatch(/class|studio/i)
  expect(announcement.blocks.map(({ type }) => type)).not.toContain('columns')
  expect(buildStarter('sale', { ...business, copy })).toEqual(buildStarter('sale', business))
})

// "constructor" is a property that plain objects inherit, so it shows that the layout lookup
// accepts own keys only.
test.each(['blank', 'constructor'])('%s builds an e-mail with the logo and an empty text', (kind) => {
  const { subject, blocks } = buildStarter(kind as StarterKind, business)
  expect(subject).toBe('')
  expect(blocks).toMatchObject([
    { type: 'logo', band: true },
    { type: 'text', paras: [] },
  ])
})
