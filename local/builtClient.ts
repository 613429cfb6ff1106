import { existsSync, statSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { extname, join, normalize } from 'node:path'
import type { Client } from './client.ts'
import { type Content, type Encoding, encodeContent, encodingFor, sendContent } from './content.ts'

const TEXT_TYPES: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
}

const assets = new Map<string, Promise<Content>>()

/**
 * An asset's file name changes with its content, so each is read and compressed once, for all servers of this process.
 */
function assetOf(file: string, encoding: Encoding): Promise<Content> {
  const key = `${encoding} ${file}`
  const content = assets.get(key) ?? readContent(file, encoding)
  assets.set(key, content)
  return content
}

/**
 * Serves the built client. A path without a file extension that names no file is a screen of the client, and gets
 * `index.html`.
 */
export function builtClient(folder: string): Client {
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
      const encoding = textType ? encodingFor(request) : 'identity'
      const content = await (isAsset ? assetOf : readContent)(file, encoding)
      response.setHeader('Cache-Control', isAsset ? 'public, max-age=31536000, immutable' : 'no-cache')
      if (textType) response.setHeader('Vary', 'Accept-Encoding')
      const type = textType ? `${textType}; charset=utf-8` : 'application/octet-stream'
      sendContent(request, response, content, type)
    },
    close: async () => {},
  }
}

const readContent = async (file: string, encoding: Encoding): Promise<Content> =>
  encodeContent(await readFile(file), encoding)
