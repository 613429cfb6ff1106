import { createReadStream, existsSync, statSync } from 'node:fs'
import type { Server } from 'node:http'
import { extname, join, normalize } from 'node:path'
import type { Handler } from './http.ts'

export interface Client {
  handle: Handler
  close(): Promise<void>
}

/** The client from its sources, with every change shown at once. */
export async function sourceClient(server: Server): Promise<Client> {
  const { createServer } = await import('vite')
  const vite = await createServer({ server: { middlewareMode: true, hmr: { server } }, logLevel: 'warn' })
  return {
    handle: (request, response) =>
      new Promise((resolve, reject) => {
        response.on('close', resolve)
        vite.middlewares(request, response, reject)
      }),
    close: () => vite.close(),
  }
}

const CONTENT_TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.woff2': 'font/woff2',
}

/** The client as it was built. Any path that names no file is one of its screens. */
export function builtClient(folder: string): Client {
  return {
    handle(_request, response, url) {
      const asked = join(folder, normalize(decodeURIComponent(url.pathname)))
      const isFile = existsSync(asked) && statSync(asked).isFile()
      if (!isFile && extname(url.pathname)) {
        response.writeHead(404).end()
        return
      }
      const file = isFile ? asked : join(folder, 'index.html')
      response.writeHead(200, {
        'Content-Type': CONTENT_TYPES[extname(file)] ?? 'application/octet-stream',
        'Cache-Control': url.pathname.startsWith('/assets/')
          ? 'public, max-age=31536000, immutable'
          : 'no-cache',
      })
      createReadStream(file).pipe(response)
    },
    close: async () => {},
  }
}
