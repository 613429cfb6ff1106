import { createHash } from 'node:crypto'
import { existsSync, statSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { extname, join, normalize } from 'node:path'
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
  const assets = new Map<string, Promise<Content>>()

  /** An asset's name changes with its content, so it is read and compressed once. */
  function assetOf(file: string, encoding: Encoding): Promise<Content> {
    const key = `${encoding} ${file}`
    const content = assets.get(key) ?? readContent(file, encoding)
    assets.set(key, content)
    return content
  }

  return {
    async handle(request, response, url) {
      const asked = join(folder, normalize(decodeURIComponent(url.pathname)))
      const isFile = existsSync(asked) && statSync(asked).isFile()
      if (!isFile && extname(asked)) {
        response.writeHead(404).end()
        return
      }
      const file = isFile ? asked : join(folder, 'index.html')
      const isAsset = file.startsWith(join(folder, 'assets/'))
      const textType = TEXT_TYPES[extname(file)]
      const encoding = textType ? acceptedEncoding(request.headers['accept-encoding']) : 'identity'
      const { bytes, etag } = await (isAsset ? assetOf : readContent)(file, encoding)
      response.setHeader('ETag', etag)
      response.setHeader('Cache-Control', isAsset ? 'public, max-age=31536000, immutable' : 'no-cache')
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
