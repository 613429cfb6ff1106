import type { Server } from 'node:http'
import type { Handler } from './http.ts'

export interface ClientServer {
  handle: Handler
  close(): Promise<void>
}

/**
 * Replaces the service worker that a built client has left in the browser, then unregisters itself. The old worker
 * would go on showing the built client.
 */
const SELF_REMOVING_WORKER = `
self.addEventListener('install', () => self.skipWaiting())
self.addEventListener('activate', async () => {
  await self.registration.unregister()
  for (const page of await self.clients.matchAll()) page.navigate(page.url)
})`

export async function serveSourceClient(server: Server): Promise<ClientServer> {
  const { createServer } = await import('vite')
  const vite = await createServer({ server: { middlewareMode: true, ws: { server } }, logLevel: 'warn' })
  return {
    handle(request, response, url) {
      if (url.pathname === '/serviceWorker.js') {
        response.writeHead(200, { 'Content-Type': 'text/javascript' }).end(SELF_REMOVING_WORKER)
        return
      }
      return new Promise((resolve, reject) => {
        response.on('close', resolve)
        vite.middlewares(request, response, reject)
      })
    },
    close: () => vite.close(),
  }
}
