import { openPage, type Page } from './openPage.ts'

const MOST_PAGES = 8

/** The texts of a web site, without the parts that every page repeats. */
export interface SiteTexts {
  /** Such as "sv". Undefined if the site doesn't declare it. */
  language?: string
  pagesRead: number
  /** The meta description of the front page. */
  summary: string
  headings: string[]
  paragraphs: string[]
  /** The label of the front page's first button. */
  button: string
  hashtags: string[]
}

/** Reads the front page and the pages of the same host that it links to. */
export async function readSite(address: URL): Promise<SiteTexts | undefined> {
  const front = await openPage(address)
  if (!front) return undefined
  const links = [...front.document.links].map(({ href }) => href.replace(/[?#].*$/, ''))
  const others = [...new Set(links)].filter((href) => href !== address.href && URL.canParse(href))
  const pages = [front]
  for (const href of others.slice(0, MOST_PAGES - 1)) {
    const page = await openPage(new URL(href))
    if (page?.url.host === address.host) pages.push(page)
  }
  const { document } = front
  return {
    language: /^[a-z]{2,3}(?=-|$)/i.exec(document.documentElement.lang)?.[0].toLowerCase(),
    pagesRead: pages.length,
    summary: document.querySelector('meta[name="description" i]')?.getAttribute('content')?.trim() ?? '',
    headings: textsOf(front, 'main h2'),
    paragraphs: pages.flatMap((page) => textsOf(page, 'main p, main small')),
    button: buttonOf(front),
    hashtags: pages.flatMap((page) => textsOf(page, 'body')).flatMap(hashtagsIn),
  }
}

const wordsOf = (element: Element): string => (element.textContent ?? '').replace(/\s+/g, ' ').trim()

const textsOf = ({ document }: Page, selector: string): string[] =>
  [...document.querySelectorAll(selector)].map(wordsOf).filter(Boolean)

function buttonOf({ document, colorOf }: Page): string {
  const button = [...document.querySelectorAll('main a, main button')].find((element) =>
    colorOf(element, 'background-color'),
  )
  return button ? wordsOf(button) : ''
}

export const hashtagsIn = (text: string): string[] => text.match(/#[\p{L}\p{N}_]*\p{L}[\p{L}\p{N}_]*/gu) ?? []
