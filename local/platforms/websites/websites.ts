/*
 * Serves a few example web sites from a folder on disk, as if they were on the internet.
 * `findWebsite` turns what a person types into a front page URL, and `fetchWebFile` reads the file
 * behind such a URL. Both accept only the hosts in `WEBSITES`.
 */
import { existsSync, readFileSync } from 'node:fs'
import { basename, extname, join } from 'node:path'
import { addMissingProtocol } from '../../../shared/links.ts'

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

export const WEBSITES = new Map([
  ['salongsaga.example', 'A hair salon, in Swedish'],
  ['norrbogym.example', 'A gym, in Swedish'],
  ['harbourcafe.example', 'A café, in English'],
])

/**
 * Finds the example website for an address as people type it, such as "www.salongsaga.example/priser". Returns the URL
 * of its front page, or undefined for any other website.
 */
export function findWebsite(typed: string): URL | undefined {
  const address = addMissingProtocol(typed)
  if (!URL.canParse(address)) return undefined
  const host = new URL(address).hostname.replace(/^www\./, '')
  return WEBSITES.has(host) ? new URL(`https://${host}/`) : undefined
}

export function fetchWebFile({ protocol, hostname, pathname }: URL): WebFile | undefined {
  const name = pathname.slice(1) || 'index.html'
  const contentType = CONTENT_TYPES[extname(name)]
  const file = join(FOLDER, hostname, name)
  // A file must lie directly in the folder of its site: for `img/logo.png` the base name is
  // `logo.png`, which differs, so nothing is returned.
  const isAllowed = protocol === 'https:' && WEBSITES.has(hostname) && basename(name) === name
  return isAllowed && contentType && existsSync(file) ? { bytes: readFileSync(file), contentType } : undefined
}
