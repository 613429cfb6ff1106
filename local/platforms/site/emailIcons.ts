/*
 * Draws the icons of social networks as SVG and sends them as PNG, a format that mail programs
 * show far more widely than SVG. The file name in the URL picks a shape and a colour, and a name
 * that fits neither table ends in a 404 before anything is drawn.
 */
import sharp from 'sharp'
import { type Html, html } from '../../../shared/html.ts'
import type { SocialNetwork } from '../../../shared/mail/document/mailDocument.ts'
import { sendNotFound } from './sitePage.ts'
import type { SiteHandler } from './siteRequest.ts'

/**
 * The shapes inherit fill and stroke from the `svg` element around them, so they name no colour
 * and only switch off the one they do not need. The `Record` type makes a network without a shape
 * a compile error.
 */
const SHAPES: Record<SocialNetwork, Html> = {
  instagram: html`<rect x="3" y="3" width="18" height="18" rx="5.5" fill="none" stroke-width="2"/>
    <circle cx="12" cy="12" r="4" fill="none" stroke-width="2"/><circle cx="17" cy="7" r="1.3" stroke="none"/>`,
  facebook: html`<path stroke="none" fill-rule="evenodd" d="M12 1.5a10.5 10.5 0 1 0 0 21a10.5 10.5 0 1 0 0-21z
    M10.2 22.5V14.8H7.6V11.7h2.6V9.5c0-2.8 1.6-4.3 4.1-4.3q1.2 0 2.2.2v2.7h-1.4c-1.3 0-1.7.8-1.7 1.7v1.9h2.9l-.5 3.1h-2.4v7.7z"/>`,
  tiktok: html`<path fill="none" stroke-width="3.2" d="M13.6 2v13.6a4.3 4.3 0 1 1-4.3-4.3M13.6 2.4c.3 3.2 2.6 5.4 6 5.6"/>`,
  youtube: html`<path stroke="none" fill-rule="evenodd" d="M5.5 4.5h13a4.5 4.5 0 0 1 4.5 4.5v6a4.5 4.5 0 0 1-4.5 4.5h-13
    a4.5 4.5 0 0 1-4.5-4.5V9a4.5 4.5 0 0 1 4.5-4.5zM9.8 8.2v7.6l6.4-3.8z"/>`,
  linkedin: html`<path stroke="none" fill-rule="evenodd" d="M5 2h14a3 3 0 0 1 3 3v14a3 3 0 0 1-3 3H5a3 3 0 0 1-3-3V5a3 3 0 0 1 3-3z
    M5.6 9.8v8.4h2.8V9.8zM7 5.3a1.6 1.6 0 1 0 0 3.2a1.6 1.6 0 1 0 0-3.2z
    M10.3 9.8v8.4h2.8v-4.5c0-1.2.6-1.9 1.5-1.9s1.4.6 1.4 1.9v4.5h2.8v-5.1c0-2.3-1.2-3.5-3-3.5q-1.7 0-2.7 1.4V9.8z"/>`,
  x: html`<path fill="none" stroke-width="2" d="M4 3.5h3.6L20 20.5h-3.6zM19.6 3.5l-6.4 7M10.8 13.4l-6.4 7.1"/>`,
  website: html`<g fill="none" stroke-width="1.8"><circle cx="12" cy="12" r="9.6"/><ellipse cx="12" cy="12" rx="4.2" ry="9.6"/>
    <path d="M3.4 8.6h17.2M3.4 15.4h17.2"/></g>`,
}

/**
 * The tone is the colour of the icon itself, not of its background.
 */
const COLORS = { light: '#ffffff', dark: '#1b1b1b' }

const SIZE = 24

/** Icons for the footer of e-mails, such as "instagram-dark.png". */
export const emailIcons: SiteHandler = async ({ response, subpath }) => {
  // A name that does not match leaves both parts empty, and the check below refuses them.
  const [, net = '', tone = ''] = /^(\w+)-(\w+)\.png$/.exec(subpath) ?? []
  if (!isKeyOf(SHAPES, net) || !isKeyOf(COLORS, tone)) return sendNotFound(response)
  const icon = html`<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="0 0 24 24" fill="${COLORS[tone]}" stroke="${COLORS[tone]}">${SHAPES[net]}</svg>`
  const png = await sharp(Buffer.from(icon.markup)).png().toBuffer()
  response.writeHead(200, { 'Content-Type': 'image/png', 'Cache-Control': 'max-age=86400' }).end(png)
}

/**
 * Looks at own keys only. With `in`, "constructor-dark.png" would pass as a network, because every
 * plain object inherits `constructor`.
 */
const isKeyOf = <Table extends object>(table: Table, key: PropertyKey): key is keyof Table =>
  Object.hasOwn(table, key)
