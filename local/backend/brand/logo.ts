import sharp, { type Sharp } from 'sharp'
import { contrastRatio } from '../../../shared/colors.ts'
import { fetchWebFile } from '../../platforms/websites/websites.ts'
import type { Services } from '../../services.ts'
import { readFromClosest, type WebPage } from './loadWebPage.ts'

interface LogoSource {
  url?: string
  svg?: string
}

const MAX_SVG_LENGTH = 200_000
const RENDER_TIMEOUT_MS = 8000

/** Matches what a logo's SVG must not contain, such as external references or a DOCTYPE. */
const UNSAFE = /<!(?!--)|<\?|<script|<foreignObject|\bhref\s*=\s*(?!["']?#)|url\((?!["']?#)|@import/i

export async function drawLogo(
  { taskWorker }: Pick<Services, 'taskWorker'>,
  { url, svg }: LogoSource,
): Promise<Buffer | undefined> {
  const bytes = svg
    ? readSafeSvg(svg)
    : url && URL.canParse(url)
      ? fetchWebFile(new URL(url))?.bytes
      : undefined
  if (!bytes) return undefined
  // Even a short SVG can take hours to render, so there is a time limit.
  return taskWorker.run('drawLogo', bytes, RENDER_TIMEOUT_MS).catch(() => undefined)
}

/**
 * The markup must begin with `<svg`. Otherwise an XML parser could take it for UTF-16, and read a script where `UNSAFE`
 * has found none.
 */
const readSafeSvg = (svg: string): Buffer | undefined =>
  svg.length <= MAX_SVG_LENGTH && /^<svg[\s>]/.test(svg) && !UNSAFE.test(svg) ? Buffer.from(svg) : undefined

/**
 * Reads the logo from a business's web site. If it is hard to see on `background`, `logoBg` is the colour that the web
 * site has behind it.
 */
export async function readLogo(
  services: Pick<Services, 'taskWorker'>,
  page: WebPage,
  background = '#ffffff',
) {
  const found = findLogo(page)
  const picture = found && (await drawLogo(services, found.source))
  if (!picture) return {}
  const logoBg = (await isVisibleOn(picture, background)) ? undefined : found.behind
  const preview = `data:image/png;base64,${picture.toString('base64')}`
  return { logo: { ...found.source, preview, behind: logoBg ?? background }, logoBg }
}

function findLogo({ document, colorOf }: WebPage): { source: LogoSource; behind?: string } | undefined {
  const element = LOGO_SELECTORS.map((selector) => document.querySelector(selector)).find(Boolean)
  if (!element) return undefined
  const behind = readFromClosest(element, (one) => colorOf(one, 'background-color'))
  if (element.matches('img')) return { source: { url: (element as HTMLImageElement).src }, behind }
  const drawing = element.cloneNode(true) as Element
  // An inline SVG may use the colour of the text around it (`currentColor`). The copy has no text around it, so it gets
  // that colour itself.
  drawing.setAttribute('color', readFromClosest(element, (one) => colorOf(one, 'color')) ?? '#000000')
  const serializer = new (document.defaultView as typeof globalThis).XMLSerializer()
  return { source: { svg: serializer.serializeToString(drawing) }, behind }
}

/** The first selector that matches is used, so the likeliest ones come first. */
const LOGO_SELECTORS = [
  'img[class*="logo" i], img[id*="logo" i], img[alt*="logo" i], img[src*="logo" i]',
  'svg[class*="logo" i], [class*="logo" i] svg, [id*="logo" i] svg',
  'header a img',
  'header a svg',
]

async function isVisibleOn(logo: Buffer, background: string): Promise<boolean> {
  const { isOpaque } = await sharp(logo).stats()
  return isOpaque || contrastRatio(await averageColor(sharp(logo)), background) >= 1.5
}

async function averageColor(picture: Sharp): Promise<string> {
  const [red = 0, green = 0, blue = 0] = await picture.resize(1, 1, { fit: 'fill' }).raw().toBuffer()
  return `#${Buffer.of(red, green, blue).toString('hex')}`
}
