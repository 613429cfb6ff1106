/*
 * Serves a stylesheet joined from installed font packages, and the font files that it names. Both
 * the sheet and the map of files are prepared once, when `fontsHandler` is called: rewriting the
 * URLs fills the map in which the returned handler looks up each request.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import type { Handler } from './http.ts'

/** `family` is the name that the design tokens use. */
const SHEETS = [
  { file: '@fontsource-variable/bricolage-grotesque/opsz.css', family: 'Bricolage Grotesque' },
  { file: '@fontsource-variable/hanken-grotesk/index.css', family: 'Hanken Grotesk' },
  { file: '@fontsource/ibm-plex-mono/400.css', family: 'IBM Plex Mono' },
  { file: '@fontsource/ibm-plex-mono/500.css', family: 'IBM Plex Mono' },
]

/**
 * ES modules have no `require` of their own. This one finds the packages' files wherever they are
 * installed.
 */
const require = createRequire(import.meta.url)

export const FONTS_PATH = /^\/local\/fonts(\.css|\/.+)$/

/** Replaces the hosted web-font service, so that the client has its fonts without internet. */
export function fontsHandler(): Handler {
  const files = new Map<string, string>()
  const sheet = SHEETS.map(({ file, family }) => {
    const path = require.resolve(file)
    return readFileSync(path, 'utf8')
      .replace(/font-family: '[^']+'/g, `font-family: '${family}'`)
      .replace(/url\(\.\/(files\/([^)]+))\)/g, (_, relative: string, name: string) => {
        // Only names recorded here are served as fonts, so a request can't reach other files.
        // `url(./files/a.woff2)` becomes `url(/local/fonts/a.woff2)`.
        files.set(name, join(dirname(path), relative))
        return `url(/local/fonts/${name})`
      })
  }).join('\n')
  return (_request, response, url) => {
    const file = files.get(url.pathname.replace('/local/fonts/', ''))
    if (file)
      response
        .writeHead(200, { 'Content-Type': 'font/woff2', 'Cache-Control': 'max-age=86400' })
        .end(readFileSync(file))
    else if (url.pathname === '/local/fonts.css')
      response.writeHead(200, { 'Content-Type': 'text/css' }).end(sheet)
    else response.writeHead(404).end()
  }
}
