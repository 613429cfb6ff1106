import { fetchWebFile } from '../../platforms/websites/websites.ts'

/** A page as parsed from its HTML. Its scripts don't run, so anything that they would add is missing. */
export interface WebPage {
  url: URL
  document: Document
  /** The CSS value that is set for the element itself, not an inherited one. */
  styleOf(element: Element, property: string): string | undefined
  /** An opaque colour that is set for the element itself, as "#rrggbb". */
  colorOf(element: Element, property: string): string | undefined
}

export function readFromClosest<Value>(
  element: Element | null,
  read: (element: Element) => Value | undefined,
): Value | undefined {
  for (let ancestor = element; ancestor; ancestor = ancestor.parentElement) {
    const value = read(ancestor)
    if (value) return value
  }
  return undefined
}

export async function loadWebPage(url: URL): Promise<WebPage | undefined> {
  const file = fetchWebFile(url)
  if (!file?.contentType.startsWith('text/html')) return undefined
  // Imported on demand, since jsdom is slow to load.
  const { JSDOM } = await import('jsdom')
  const { window } = new JSDOM(file.bytes.toString(), { url: url.href })
  const { document } = window
  const sheets = [...document.querySelectorAll('link[rel~="stylesheet" i], style')]
  const style = document.createElement('style')
  style.textContent = resolveCssVariables(sheets.map(loadCss).join('\n'))
  for (const sheet of sheets) sheet.remove()
  document.head.append(style)
  const rules = [...(style.sheet?.cssRules ?? [])].flatMap((rule) => splitSelectors(rule as CSSStyleRule))

  function styleOf(element: Element, property: string): string | undefined {
    const inlineValue = (element as HTMLElement).style?.getPropertyValue(property)
    const [winningRule] = rules
      .filter(({ style, selector }) => style.getPropertyValue(property) && matches(element, selector))
      .sort((a, b) => a.weight - b.weight)
      .slice(-1)
    const value = inlineValue || winningRule?.style.getPropertyValue(property)
    return value === 'inherit' ? undefined : value
  }

  const probe = document.createElement('i')
  document.head.append(probe)
  function colorOf(element: Element, property: string): string | undefined {
    const value = styleOf(element, property)
    if (!value || /^(?:currentcolor|initial|unset|revert)/i.test(value)) return undefined
    probe.style.color = ''
    probe.style.color = value
    if (!probe.style.color) return undefined
    const channels = /^rgb\((\d+), (\d+), (\d+)\)$/.exec(window.getComputedStyle(probe).color)?.slice(1)
    return channels && `#${channels.map((channel) => (+channel).toString(16).padStart(2, '0')).join('')}`
  }

  return { url, document, styleOf, colorOf }
}

function loadCss(sheet: Element): string {
  const href = sheet.getAttribute('href')
  if (!href) return sheet.textContent ?? ''
  const { baseURI } = sheet
  return URL.canParse(href, baseURI) ? (fetchWebFile(new URL(href, baseURI))?.bytes.toString() ?? '') : ''
}

/**
 * Replaces `var(--name)` with the first value that the CSS gives to `--name`. Later values are usually for other
 * themes, such as a dark one.
 */
function resolveCssVariables(css: string): string {
  const values = new Map<string, string>()
  for (const [, name = '', value = ''] of css.matchAll(/(--[\w-]+)\s*:\s*([^;}]+)/g)) {
    if (!values.has(name)) values.set(name, value.trim())
  }
  // Properties that refer to each other would recurse for ever, so `depth` is limited.
  const resolve = (text: string, depth = 0): string =>
    text.replace(/var\(\s*(--[\w-]+)\s*(?:,([^()]*))?\)/g, (_, name: string, fallback = '') =>
      depth < 5 ? resolve(values.get(name) ?? fallback, depth + 1) : '',
    )
  return resolve(css)
}

/** Splits a selector list. `weight` approximates the specificity. */
function splitSelectors({ selectorText, style }: CSSStyleRule) {
  return (selectorText ?? '').split(',').map((selector) => {
    const count = (pattern: RegExp) => selector.match(pattern)?.length ?? 0
    const weight = count(/#/g) * 10_000 + count(/[.[]|:(?!:)/g) * 100 + count(/(?:^|[\s>+~])\w/g)
    return { selector: selector.trim(), style, weight }
  })
}

function matches(element: Element, selector: string): boolean {
  try {
    return element.matches(selector)
  } catch {
    // `element.matches` throws for a selector that jsdom doesn't support, and for half of an `:is(a, b)`, which
    // `splitSelectors` cuts at the comma.
    return false
  }
}
