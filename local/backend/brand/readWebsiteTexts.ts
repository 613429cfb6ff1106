/*
 * Collects the texts of a web site from its front page and the same-host pages that it links to.
 * `loadWebPage` parses each page, and the small readers below pull trimmed texts out of its
 * document. If the front page can't be loaded, there is no result; a linked page that fails is
 * just left out.
 */
import { loadWebPage, type WebPage } from './loadWebPage.ts'

const MAX_PAGES = 8

export interface WebsiteTexts {
  /** A language code without a region, such as "sv". */
  language?: string
  pagesRead: number
  /** The meta description of the front page. */
  summary: string
  headings: string[]
  paragraphs: string[]
  /** The label of the first link or button in the front page's `<main>` that has a background colour, or empty. */
  button: string
  hashtags: string[]
}

export async function readWebsiteTexts(siteUrl: URL): Promise<WebsiteTexts | undefined> {
  const front = await loadWebPage(siteUrl)
  if (!front) return undefined
  // Without the query and fragment, "/priser?a=1" and "/priser#top" become one address, which the
  // `Set` then keeps once.
  const links = [...front.document.links].map(({ href }) => href.replace(/[?#].*$/, ''))
  const linkedUrls = [...new Set(links)].filter((href) => href !== siteUrl.href && URL.canParse(href))
  const pages = [front]
  // The front page takes one of the eight places, so at most seven links are tried, in document
  // order.
  for (const href of linkedUrls.slice(0, MAX_PAGES - 1)) {
    const page = await loadWebPage(new URL(href))
    if (page?.url.host === siteUrl.host) pages.push(page)
  }
  const { document } = front
  return {
    language: /^[a-z]{2,3}(?=-|$)/i.exec(document.documentElement.lang)?.[0].toLowerCase(),
    pagesRead: pages.length,
    summary: document.querySelector('meta[name="description" i]')?.getAttribute('content')?.trim() ?? '',
    headings: readTexts(front, 'main h2'),
    paragraphs: pages.flatMap((page) => readTexts(page, 'main p, main small')),
    button: readFirstButton(front),
    hashtags: pages.flatMap((page) => readTexts(page, 'body')).flatMap(findHashtags),
  }
}

const readText = (element: Element): string => (element.textContent ?? '').replace(/\s+/g, ' ').trim()

const readTexts = ({ document }: WebPage, selector: string): string[] =>
  [...document.querySelectorAll(selector)].map(readText).filter(Boolean)

function readFirstButton({ document, colorOf }: WebPage): string {
  const button = [...document.querySelectorAll('main a, main button')].find((element) =>
    colorOf(element, 'background-color'),
  )
  return button ? readText(button) : ''
}

/**
 * At least one letter is needed: "#sommar24" is found, but "#1" isn't.
 */
export const findHashtags = (text: string): string[] =>
  text.match(/#[\p{L}\p{N}_]*\p{L}[\p{L}\p{N}_]*/gu) ?? []
