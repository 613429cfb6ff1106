/*
 * Serves the files of a built client from a folder, and answers paths that name no file with
 * `index.html`. Files under `assets/` go through a cache in memory and may be kept by browsers for
 * a year, while other files are read again for each request. Text is compressed as the request
 * allows.
 */
import { existsSync, statSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { extname, join, normalize } from 'node:path'
import { type EncodedFile, type Encoding, encodeContent, encodingFor, sendContent } from './content.ts'
import type { ClientServer } from './serveSourceClient.ts'

const TEXT_TYPES: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
}

const assetCache = new Map<string, Promise<EncodedFile>>()

/** An asset's file name changes with its content, so a cached asset is never outdated. */
function loadAsset(file: string, encoding: Encoding): Promise<EncodedFile> {
  // The encoding is part of the key, since each encoding has its own bytes. The promise itself is
  // cached, so simultaneous requests share one read.
  const key = `${encoding} ${file}`
  const content = assetCache.get(key) ?? readContent(file, encoding)
  assetCache.set(key, content)
  return content
}

/** A path such as `/w/w1/inbox` names a screen of the client instead of a file, and gets `index.html`. */
export function serveBuiltClient(folder: string): ClientServer {
  return {
    async handle(request, response, url) {
      // Normalising an absolute path drops any leading "..", so "/..%2f..%2fpackage.json" becomes
      // "/package.json" inside the folder.
      const requestedFile = join(folder, normalize(decodeURIComponent(url.pathname)))
      const isFile = existsSync(requestedFile) && statSync(requestedFile).isFile()
      // A missing script must not be answered with HTML, so a path with an extension gets 404.
      if (!isFile && extname(requestedFile)) {
        response.writeHead(404).end()
        return
      }
      const file = isFile ? requestedFile : join(folder, 'index.html')
      const isAsset = file.startsWith(join(folder, 'assets/'))
      const textType = TEXT_TYPES[extname(file)]
      const encoding = textType ? encodingFor(request) : 'identity'
      const content = await (isAsset ? loadAsset : readContent)(file, encoding)
      response.setHeader('Cache-Control', isAsset ? 'public, max-age=31536000, immutable' : 'no-cache')
      if (textType) response.setHeader('Vary', 'Accept-Encoding')
      const type = textType ? `${textType}; charset=utf-8` : 'application/octet-stream'
      sendContent(request, response, content, type)
    },
    close: async () => {},
  }
}

const readContent = async (file: string, encoding: Encoding): Promise<EncodedFile> =>
  encodeContent(await readFile(file), encoding)
