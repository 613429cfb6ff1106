import { build } from '../utils/build.ts'
import { wait } from '../utils/wait.ts'
import { reloadApp, wantsServiceWorker } from './nativeBridge.ts'
import { hasBadNews } from './notices.ts'
import { workEnds } from './pageWork.ts'
import { setPendingUpdate } from './pendingUpdate.ts'
import { watchUntouched } from './untouched.ts'

const CHECK_EVERY_MS = 30 * 60_000

/** How long an update waits for the new worker. */
const TAKE_OVER_LIMIT_MS = 1500

/** After this the person has told the browser to stay on the page. */
const RELOAD_LIMIT_MS = 5000

/** Keeps the installed build fresh: at once while nobody has touched the page, else at the next good moment. */
export async function startServiceWorkerUpdates(): Promise<void> {
  if (!import.meta.env.PROD || !wantsServiceWorker()) return
  const isUntouched = watchUntouched()
  const disturbsNobody = () => isUntouched() && !hasBadNews()

  // Another tab has let a new worker take over. This page stays on its build until its own good moment.
  navigator.serviceWorker.addEventListener('controllerchange', () => void announce())

  // Without it the client works as well, but not offline.
  const registration = await navigator.serviceWorker.register('/serviceWorker.js').catch(() => null)
  if (!registration) return
  registration.addEventListener('updatefound', () => follow(registration.installing))
  if (registration.waiting) void announce()
  else follow(registration.installing)
  lookForUpdates(registration)

  function follow(worker: ServiceWorker | null) {
    // The first worker of all brings nothing new.
    if (!worker || !registration?.active) return
    worker.addEventListener('statechange', () => worker.state === 'installed' && void announce())
  }

  async function announce() {
    if (await isNewestBuild()) {
      registration?.waiting?.postMessage({ type: 'SKIP_WAITING' })
      return
    }
    setPendingUpdate(update)
    // Reloading before the new worker has taken over could bring the same build again, and again.
    if (disturbsNobody()) await update(() => disturbsNobody() && !registration?.waiting)
  }

  async function update(isWelcome = () => true) {
    await workEnds()
    await takeOver(registration?.waiting)
    if (!isWelcome()) return
    reloadApp()
    await wait(RELOAD_LIMIT_MS)
  }
}

/** The browser may hold a new worker back for minutes. A page that loads meanwhile comes from the server. */
async function takeOver(worker: ServiceWorker | null | undefined): Promise<void> {
  if (!worker) return
  const isTaken = new Promise((resolve) => worker.addEventListener('statechange', resolve, { once: true }))
  worker.postMessage({ type: 'SKIP_WAITING' })
  await Promise.race([isTaken, wait(TAKE_OVER_LIMIT_MS)])
}

/** Whether this page came from the server while its worker was still held back. */
async function isNewestBuild(): Promise<boolean> {
  try {
    const newest = await (await fetch('/version.json', { cache: 'no-store' })).json()
    return newest.builtAt === build.builtAt
  } catch {
    return false
  }
}

function lookForUpdates(registration: ServiceWorkerRegistration): void {
  // Without a connection there is nothing new to find.
  const check = () => void registration.update().catch(() => {})
  check()
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'visible') check()
  })
  setInterval(check, CHECK_EVERY_MS)
}
