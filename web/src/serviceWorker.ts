import { cleanupOutdatedCaches, createHandlerBoundToURL, precacheAndRoute } from 'workbox-precaching'
import { NavigationRoute, registerRoute } from 'workbox-routing'

declare const self: ServiceWorkerGlobalScope & { __WB_MANIFEST: Parameters<typeof precacheAndRoute>[0] }

/** Paths that the server answers itself: the backend's pages, links and interfaces. */
const SERVER_PATHS = [
  /^\/(?:oauth|api|\.well-known|connect|l|b|r|m|f|c|o|local)\//,
  /^\/version\.json(?:\?|$)/,
]

// A new worker waits until the page asks for it: the page decides when a reload disturbs nobody.
self.addEventListener('message', (event) => {
  if (event.data?.type === 'SKIP_WAITING') void self.skipWaiting()
})

precacheAndRoute(self.__WB_MANIFEST)
cleanupOutdatedCaches()
registerRoute(new NavigationRoute(createHandlerBoundToURL('/index.html'), { denylist: SERVER_PATHS }))
