import { createHash } from 'node:crypto'
import { readdirSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { extname, join, relative, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import type { Client } from './client.ts'

const TEXT_TYPES: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
}

const FAST_BROTLI = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }

/** In the order that we prefer them. */
const ENCODERS = {
  br: (bytes: Buffer) => promisify(brotliCompress)(bytes, FAST_BROTLI),
  gzip: (bytes: Buffer) => promisify(gzip)(bytes),
  identity: async (bytes: Buffer) => bytes,
}

type Encoding = keyof typeof ENCODERS

interface Content {
  bytes: Buffer
  etag: string
}

/** The client as it was built. Any path that names no file is one of its screens. */
export function builtClient(folder: string): Client {
  const files = new Set(
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile())
      .map((entry) => relative(folder, join(entry.parentPath, entry.name)).replaceAll(sep, '/')),
  )
  const contents = new Map<string, Promise<Content>>()

  /** Each file is read and compressed once. */
  function contentOf(name: string, encoding: Encoding): Promise<Content> {
    const key = `${encoding} ${name}`
    const known = contents.get(key) ?? readContent(join(folder, name), encoding)
    contents.set(key, known)
    return known
  }

  return {
    async handle(request, response, url) {
      const asked = decodeURIComponent(url.pathname).slice(1)
      if (!files.has(asked) && extname(asked)) {
        response.writeHead(404).end()
        return
      }
      const name = files.has(asked) ? asked : 'index.html'
      const textType = TEXT_TYPES[extname(name)]
      const encoding = textType ? acceptedEncoding(request.headers['accept-encoding']) : 'identity'
      const { bytes, etag } = await contentOf(name, encoding)
      response.setHeader('ETag', etag)
      // The names of the files in `assets/` change with their contents.
      response.setHeader(
        'Cache-Control',
        name.startsWith('assets/') ? 'public, max-age=31536000, immutable' : 'no-cache',
      )
      if (textType) response.setHeader('Vary', 'Accept-Encoding')
      if (request.headers['if-none-match']?.includes(etag)) {
        response.writeHead(304).end()
        return
      }
      if (encoding !== 'identity') response.setHeader('Content-Encoding', encoding)
      response.writeHead(200, {
        'Content-Type': textType ? `${textType}; charset=utf-8` : 'application/octet-stream',
        'Content-Length': bytes.length,
      })
      response.end(bytes)
    },
    close: async () => {},
  }
}

async function readContent(file: string, encoding: Encoding): Promise<Content> {
  const bytes = await ENCODERS[encoding](await readFile(file))
  return { bytes, etag: `"${createHash('sha256').update(bytes).digest('base64url')}"` }
}

function acceptedEncoding(header = ''): Encoding {
  const accepted = header
    .toLowerCase()
    .split(',')
    .map((entry) => entry.split(';').map((part) => part.trim()))
    .filter(([, quality = '']) => !/^q=0(\.0*)?$/.test(quality))
    .map(([name]) => name)
  return (Object.keys(ENCODERS) as Encoding[]).find((name) => accepted.includes(name)) ?? 'identity'
}
