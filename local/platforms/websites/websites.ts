import { existsSync, readFileSync } from 'node:fs'
import { basename, extname, join } from 'node:path'
import { wholeAddress } from '../../../shared/links.ts'

const FOLDER = join(import.meta.dirname, 'sites')

const CONTENT_TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.png': 'image/png',
  '.woff2': 'font/woff2',
}

interface WebFile {
  bytes: Buffer
  contentType: string
}

/** The web sites that stand in for the internet: whose each is, by its host name. */
export const WEBSITES = new Map([
  ['salongsaga.example', 'A hair salon, in Swedish'],
  ['norrbogym.example', 'A gym, in Swedish'],
  ['harbourcafe.example', 'A café, in English'],
])

/** The front page of one of the sites, however its address was typed. */
export function websiteAt(typed: string): URL | undefined {
  const address = wholeAddress(typed)
  if (!URL.canParse(address)) return undefined
  const host = new URL(address).hostname.replace(/^www\./, '')
  return WEBSITES.has(host) ? new URL(`https://${host}/`) : undefined
}

/** What one of the sites answers at an address; nothing for any other address. */
export function fetchWebFile({ protocol, hostname, pathname }: URL): WebFile | undefined {
  const name = pathname.slice(1) || 'index.html'
  const contentType = CONTENT_TYPES[extname(name)]
  const file = join(FOLDER, hostname, name)
  const isThere = protocol === 'https:' && WEBSITES.has(hostname) && basename(name) === name
  return isThere && contentType && existsSync(file) ? { bytes: readFileSync(file), contentType } : undefined
}
