import type { Server } from 'node:http'
import type { Handler } from './http.ts'

export interface Client {
  handle: Handler
  close(): Promise<void>
}

/** Takes the place of the worker that a built client has left in the browser, and goes; it would go on showing that one. */
const LAST_WORKER = `
self.addEventListener('install', () => self.skipWaiting())
self.addEventListener('activate', async () => {
  await self.registration.unregister()
  for (const page of await self.clients.matchAll()) page.navigate(page.url)
})`

/** The client from its sources, with every change shown at once. */
export async function sourceClient(server: Server): Promise<Client> {
  const { createServer } = await import('vite')
  const vite = await createServer({ server: { middlewareMode: true, ws: { server } }, logLevel: 'warn' })
  return {
    handle(request, response, url) {
      if (url.pathname === '/serviceWorker.js') {
        response.writeHead(200, { 'Content-Type': 'text/javascript' }).end(LAST_WORKER)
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
