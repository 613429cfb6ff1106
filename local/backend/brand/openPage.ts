import { fetchWebFile } from '../../platforms/websites/websites.ts'

/** A page of a web site, with what its style sheets say. Nothing in it is run or drawn. */
export interface Page {
  url: URL
  document: Document
  /** What the style sheets set for the element itself. */
  styleOf(element: Element, property: string): string | undefined
  /** The same for a colour, as "#" and six digits. A colour that lets others through is none. */
  colorOf(element: Element, property: string): string | undefined
}

/** What is read of the element itself or, failing that, of the closest one around it that has any. */
export function nearest<Value>(
  element: Element | null,
  read: (element: Element) => Value | undefined,
): Value | undefined {
  for (let at = element; at; at = at.parentElement) {
    const value = read(at)
    if (value) return value
  }
  return undefined
}

export async function openPage(url: URL): Promise<Page | undefined> {
  const file = fetchWebFile(url)
  if (!file?.contentType.startsWith('text/html')) return undefined
  // It takes a moment to load, and only who reads a web site needs it.
  const { JSDOM } = await import('jsdom')
  const { window } = new JSDOM(file.bytes.toString(), { url: url.href })
  const { document } = window
  const sheets = [...document.querySelectorAll('link[rel~="stylesheet" i], style')]
  const style = document.createElement('style')
  style.textContent = withoutVariables(sheets.map(cssOf).join('\n'))
  for (const sheet of sheets) sheet.remove()
  document.head.append(style)
  const rules = [...(style.sheet?.cssRules ?? [])].flatMap((rule) => selectorsOf(rule as CSSStyleRule))

  function styleOf(element: Element, property: string): string | undefined {
    const own = (element as HTMLElement).style?.getPropertyValue(property)
    const [strongest] = rules
      .filter(({ style, selector }) => style.getPropertyValue(property) && matches(element, selector))
      .sort((a, b) => a.weight - b.weight)
      .slice(-1)
    const value = own || strongest?.style.getPropertyValue(property)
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

function cssOf(sheet: Element): string {
  const href = sheet.getAttribute('href')
  if (!href) return sheet.textContent ?? ''
  const { baseURI } = sheet
  return URL.canParse(href, baseURI) ? (fetchWebFile(new URL(href, baseURI))?.bytes.toString() ?? '') : ''
}

/** Puts the values of custom properties where they are used. The first value counts: later ones are for themes. */
function withoutVariables(css: string): string {
  const values = new Map<string, string>()
  for (const [, name = '', value = ''] of css.matchAll(/(--[\w-]+)\s*:\s*([^;}]+)/g)) {
    if (!values.has(name)) values.set(name, value.trim())
  }
  const resolve = (text: string, depth = 0): string =>
    text.replace(/var\(\s*(--[\w-]+)\s*(?:,([^()]*))?\)/g, (_, name: string, fallback = '') =>
      depth < 5 ? resolve(values.get(name) ?? fallback, depth + 1) : '',
    )
  return resolve(css)
}

/** Each selector by itself, with how much it outweighs others: ids, then classes, then names. */
function selectorsOf({ selectorText, style }: CSSStyleRule) {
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
    // Half of a list in brackets, or newer than this reader.
    return false
  }
}
