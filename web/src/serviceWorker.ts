import { PrecacheController, PrecacheRoute } from 'workbox-precaching'
import { NavigationRoute, registerRoute } from 'workbox-routing'
import { StaleWhileRevalidate } from 'workbox-strategies'

declare const self: ServiceWorkerGlobalScope & {
  __WB_MANIFEST: Parameters<PrecacheController['addToCacheList']>[0]
}

interface InstallEvent extends ExtendableEvent {
  addRoutes?: (rule: { condition: { requestDestination: '' }; source: 'network' }) => Promise<void>
}

/** Navigations to these paths go to the server. All others get the client's `index.html`. */
const SERVER_PATHS = [
  /^\/(?:__|oauth|api|\.well-known|connect|l|b|r|m|f|c|o|local)\//,
  // Files in the root folder, such as version.json.
  /^\/[^/?]+\.[^/?]+(?:\?|$)/,
]

// A new worker waits for this message, so that the page can choose when it reloads.
self.addEventListener('message', (event) => {
  if (event.data?.type === 'SKIP_WAITING') void self.skipWaiting()
})

/** Some servers return the HTML page when a file is missing, such as during a deployment. */
const isExpectedFile = ({ url }: Request, { ok, headers }: Response): boolean =>
  ok && (url.includes('.html') || !headers.get('Content-Type')?.startsWith('text/html'))

// Returning null for a file aborts the installation.
const rejectWrongFiles = {
  cacheWillUpdate: async ({ request, response }: { request: Request; response: Response }) =>
    isExpectedFile(request, response) ? response : null,
}

const precache = new PrecacheController({ plugins: [rejectWrongFiles] })
precache.addToCacheList(self.__WB_MANIFEST)
self.addEventListener('install', (event: InstallEvent) => {
  void precache.install(event)
  // `fetch` calls of the page bypass the worker. Otherwise they would keep it busy and delay a new worker.
  event.addRoutes?.({ condition: { requestDestination: '' }, source: 'network' }).catch(() => {})
})
self.addEventListener('activate', (event) => event.waitUntil(deleteOldFiles(event)))

registerRoute(new PrecacheRoute(precache))
registerRoute(
  ({ sameOrigin, url }) => sameOrigin && url.pathname.startsWith('/assets/'),
  async ({ request }) => (await caches.match(request, { ignoreVary: true })) ?? fetch(request),
)

// The fonts and their style sheet come from another server.
registerRoute(
  ({ request }) => request.destination === 'font' || request.destination === 'style',
  new StaleWhileRevalidate({ cacheName: 'fonts' }),
)

const appPage = precache.createHandlerBoundToURL('/index.html')
registerRoute(
  new NavigationRoute(
    (options) => {
      const event = options.event as FetchEvent
      event.waitUntil(deleteOldFiles(event))
      return appPage(options)
    },
    { denylist: SERVER_PATHS },
  ),
)

/** Deletes the files of all other builds, unless an open tab or a newer worker may still need them. */
async function deleteOldFiles(event: ExtendableEvent): Promise<void> {
  const { installing, waiting } = self.registration
  const tabs = await self.clients.matchAll({ type: 'window', includeUncontrolled: true })
  if (tabs.length === 0 && !installing && !waiting) await precache.activate(event)
}
