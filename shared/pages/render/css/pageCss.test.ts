/*
 * Checks the finished text of pageCss: the custom properties that it declares and the order of the
 * sheets after them. Nothing is rendered, so precedence is tested only through that order.
 */
import { describe, expect, it } from 'vitest'
import type { PageKind } from '../../document/pageDocument.ts'
import { type PageStyle, pageStyles } from '../../document/pageTheme.ts'
import { basePageCss } from './basePageCss.ts'
import { boxCss, boxLinksCss, linkCss } from './customColorCss.ts'
import { pageCss } from './pageCss.ts'
import { styleCss } from './styleCss.ts'

/**
 * The end of a value is not consumed, so its semicolon can begin the next match. Uses such as
 * "var(--r)" do not match, as a bracket precedes them. If a property is declared twice, the last
 * value counts.
 */
const propertiesOf = (theme: object, kind?: PageKind): Record<string, string> =>
  Object.fromEntries(
    [...pageCss(theme, { kind }).matchAll(/[{;]--([\w-]+):([^;}]+)/g)].map(([, ...pair]) => pair),
  )

describe('the stylesheet of a page', () => {
  it.each<[PageStyle, PageKind, object]>([
    ['photo', 'bio', { maxw: '560px', col: '100%', gap: '22px', h1: '64px' }],
    ['photo', 'landing', { maxw: '1120px', col: '680px', gap: '30px', h1: '96px' }],
    ['letter', 'landing', { maxw: '680px', col: '100%', gap: '44px', h1: '56px' }],
    ['night', 'landing', { maxw: '680px', col: '100%' }],
  ])('gives %s as a %s page its width', (style, kind, sizes) => {
    expect(propertiesOf({ style }, kind)).toMatchObject(sizes)
  })

  // The cap in cornersOf applies here: the button gets 999px, but the field stops at 16px.
  it('never rounds a field as much as a pill', () => {
    expect(propertiesOf({ radius: 'pill' })).toMatchObject({ r: '24px', 'btn-r': '999px', 'in-r': '16px' })
  })

  it('has a separate highlight colour in one style only', () => {
    const { hl, accent } = propertiesOf({ style: 'editorial' })
    expect(hl).not.toBe(accent)
    for (const style of Object.keys(pageStyles).filter((one) => one !== 'editorial')) {
      const { hl, 'hl-t': onHighlight, accent, 'on-accent': onAccent } = propertiesOf({ style })
      expect([hl, onHighlight]).toEqual([accent, onAccent])
    }
  })

  // The last case shows that "red" and "#fff" do not count as custom colours, so no extra sheet is
  // added.
  it.each([
    [{}, [basePageCss, styleCss.studio]],
    [{ box: '#ffeedd' }, [basePageCss, boxLinksCss, styleCss.studio, boxCss]],
    [{ link: '#ffeedd' }, [basePageCss, styleCss.studio, linkCss]],
    [{ box: 'red', link: '#fff' }, [basePageCss, styleCss.studio]],
  ])('orders the CSS for the custom colours %j so that it takes precedence', (colors, sheets) => {
    // Each sheet is a single line, so splitting gives the :root rule first and then whole sheets
    // in their order.
    const [root, ...rest] = pageCss({ style: 'studio', ...colors }).split('\n')
    expect(root).toMatch(/^:root\{color-scheme:light;/)
    expect(rest).toEqual(sheets)
  })

  it('declares a dark page as such, so that its fields and scroll bars are dark too', () => {
    expect(pageCss({ bg: '#101010' })).toMatch(/^:root\{color-scheme:dark;/)
  })
})
