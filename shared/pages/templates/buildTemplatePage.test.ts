/*
 * Builds every template in every locale and checks the result with the same `checkPage` rules as
 * other pages. The helpers walk the finished content as plain JSON, so the tests don't depend on
 * where a block keeps its texts. The remaining tests cover the language fallback, the choice of
 * theme, fresh ids and the details that templates add to the copy.
 */
import { describe, expect, test } from 'vitest'
import type { BrandKit } from '../../brand/kit.ts'
import { LOCALES } from '../../locales.ts'
import { validateSlug } from '../address/pageAddress.ts'
import { checkPage } from '../check/checkPage.ts'
import type { PageDocument } from '../document/normalizePage.ts'
import { themeForStyle, themeFromBrandKit } from '../document/pageTheme.ts'
import { buildTemplatePage, TEMPLATE_IDS, templateCopy, templateCopyFor } from './buildTemplatePage.ts'

const urls = {
  domain: 'pages.example',
  origin: 'https://app.example',
  site: 'https://example.com',
  supportEmail: 'hello@example.com',
}

const contentOf = (id: string, lang = 'en') => buildTemplatePage(id, { lang })?.content as PageDocument

/**
 * Collects every string in a nested value. It splits at line breaks because a template may join
 * two texts into one block, and each must still be found as a separate text.
 */
function textsOf(value: unknown): string[] {
  if (typeof value === 'string') return value.split('\n')
  return value && typeof value === 'object' ? Object.values(value).flatMap(textsOf) : []
}

/**
 * Plays the member who completes the page. Empty links get an address, "#form" stays, and "[Street
 * and town]" becomes "Street and town". The JSON round trip makes a copy, so the original keeps
 * its placeholders for the last check.
 */
const fillIn = (content: PageDocument): unknown =>
  JSON.parse(JSON.stringify(content), (key, value) => {
    if (key === 'mediaId' || key === 'formId') return 'chosen'
    if (key === 'href') return value || 'mailto:anna@example.com'
    return typeof value === 'string' ? value.replace(/\[([^[\]\n]{1,80})\]/g, '$1') : value
  })

describe.each(LOCALES)('the copy in "%s"', (lang) => {
  test.each(TEMPLATE_IDS)(
    'of %s is complete on its page, which can be published once it is filled in',
    (id) => {
      const content = contentOf(id, lang)
      // The slug belongs to the address and not to the content, so it is taken out of the copy.
      // The default covers templates without one.
      const { slug, ...copy } = { slug: '', ...templateCopyFor(id, lang) }
      expect(textsOf(content)).toEqual(expect.arrayContaining(Object.values(copy)))
      expect(slug && validateSlug(slug)).toBeFalsy()

      const filled = fillIn(content)
      expect(checkPage(filled, { urls }).errors).toEqual([])
      // Finds brackets that `fillIn` can't remove, such as empty ones or those around more than 80
      // characters.
      expect(textsOf(filled).join()).not.toMatch(/[[\]]/)
      expect(checkPage(content, { urls }).errors).toContainEqual(
        expect.objectContaining({ code: 'placeholder' }),
      )
    },
  )
})

// "constructor" is a name that every plain object inherits, so it shows that the language is
// matched against the list and not just looked up as a key.
test.each([
  ['sv', 'sv', templateCopy.sv],
  ['de', 'de', templateCopy.de],
  ['it', 'en', templateCopy.en],
  ['constructor', 'en', templateCopy.en],
  [undefined, 'en', templateCopy.en],
])('a template for the language "%s" is in "%s"', (lang, pageLang, copy) => {
  const page = buildTemplatePage('waitlist', { lang })
  expect(page).toMatchObject({ name: 'Coming soon', slug: copy.waitlist.slug, content: { lang: pageLang } })
  expect(page?.content.blocks[0]).toMatchObject({ heading: copy.waitlist.heading })
})

test('the brand colours are used only if there is a kit and they are wanted', () => {
  const kit: BrandKit = { accent: '#ff0000' }
  const themes = [{ useBrand: true, kit }, { useBrand: true, kit: null }, { kit }].map(
    (options) => buildTemplatePage('cafe-menu', options)?.content.theme,
  )
  const own = themeForStyle('menu')
  expect(themes).toEqual([themeFromBrandKit(kit, 'menu'), own, own])
})

test('two pages of one template differ only in their ids', () => {
  const ids: string[] = []
  // Returning undefined from the replacer leaves the id out of the JSON, while `ids` collects it.
  const [one, other] = [contentOf('waitlist'), contentOf('waitlist')].map((content) =>
    JSON.stringify(content, (key, value) => (key === 'id' ? void ids.push(value) : value)),
  )
  expect(other).toBe(one)
  // Each page has five blocks and three social links, so two pages need 2 × 8 different ids.
  expect(new Set(ids)).toHaveProperty('size', 16)
})

test.each(['constructor', 'blank', undefined])('%s is no template', (id) => {
  expect(buildTemplatePage(id)).toBeUndefined()
})

test('templates add highlights, numbers and line breaks to the copy', () => {
  // An empty object matches any item, but the array must still have exactly four.
  expect(contentOf('bio-minimal').blocks[1]).toMatchObject({ items: [{ featured: true }, {}, {}, {}] })
  expect(contentOf('product-launch', 'sv').blocks[2]).toMatchObject({
    items: [{ meta: '01' }, { meta: '02' }, { meta: '03' }],
  })
  expect(contentOf('newsletter').blocks[1]).toMatchObject({ type: 'form', heading: '' })
  expect(contentOf('studio-intro').blocks[5]).toMatchObject({
    align: 'center',
    text: '[Street and town]\nOpen [days and hours]',
  })
})
