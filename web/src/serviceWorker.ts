import { PrecacheController, PrecacheRoute } from 'workbox-precaching'
import { NavigationRoute, registerRoute } from 'workbox-routing'

declare const self: ServiceWorkerGlobalScope & {
  __WB_MANIFEST: Parameters<PrecacheController['addToCacheList']>[0]
}

/** Chromium alone has it. */
interface InstallEvent extends ExtendableEvent {
  addRoutes?: (rule: { condition: { requestDestination: '' }; source: 'network' }) => Promise<void>
}

/** Paths that the server answers itself: the pages of Google's sign-in, and the backend's pages, links and interfaces. */
const SERVER_PATHS = [
  /^\/(?:__|oauth|api|\.well-known|connect|l|b|r|m|f|c|o|local)\//,
  // Files beside the page, such as version.json. No screen's address looks like one.
  /^\/[^/?]+\.[^/?]+(?:\?|$)/,
]

const SERVER_LIMIT_MS = 3000

// A new worker waits until the page asks for it: the page decides when a reload disturbs nobody.
self.addEventListener('message', (event) => {
  if (event.data?.type === 'SKIP_WAITING') void self.skipWaiting()
})

/** Some servers answer with the page where a file is missing for a moment, as while a build is copied there. */
const isItself = ({ url }: Request, { ok, headers }: Response): boolean =>
  ok && (url.includes('.html') || !headers.get('Content-Type')?.startsWith('text/html'))

// One file that is refused ends the installation. The next visit tries again.
const onlyFiles = {
  cacheWillUpdate: async ({ request, response }: { request: Request; response: Response }) =>
    isItself(request, response) ? response : null,
}

const files = new PrecacheController({ plugins: [onlyFiles] })
files.addToCacheList(self.__WB_MANIFEST)
self.addEventListener('install', (event: InstallEvent) => {
  void files.install(event)
  // Nothing that scripts ask for lies here. Past the worker it wakes none, which would keep a new one waiting.
  event.addRoutes?.({ condition: { requestDestination: '' }, source: 'network' }).catch(() => {})
})
self.addEventListener('activate', (event) => event.waitUntil(dropEarlierFiles(event)))

registerRoute(new PrecacheRoute(files))
registerRoute(
  ({ sameOrigin, url }) => sameOrigin && url.pathname.startsWith('/assets/'),
  async ({ request }) => (await caches.match(request, { ignoreVary: true })) ?? fetch(request),
)

const appPage = files.createHandlerBoundToURL('/index.html')
registerRoute(
  new NavigationRoute(
    async (options) => {
      const event = options.event as FetchEvent
      event.waitUntil(dropEarlierFiles(event))
      return (self.registration.waiting && (await newestPage())) || appPage(options)
    },
    { denylist: SERVER_PATHS },
  ),
)

/** While a new build waits, whoever reloads gets it from the server, however long the browser holds its worker back. */
async function newestPage(): Promise<Response | null> {
  try {
    const page = await fetch('/index.html', {
      cache: 'no-cache',
      redirect: 'error',
      signal: AbortSignal.timeout(SERVER_LIMIT_MS),
    })
    return page.ok ? page : null
  } catch {
    return null
  }
}

/** Open tabs stay on the build that they began with, and may ask for its files until they are gone. */
async function dropEarlierFiles(event: ExtendableEvent): Promise<void> {
  const { installing, waiting } = self.registration
  const tabs = await self.clients.matchAll({ type: 'window', includeUncontrolled: true })
  if (tabs.length === 0 && !installing && !waiting) await files.activate(event)
}
