import { build } from '../utils/build.ts'
import { wait } from '../utils/wait.ts'
import { reloadApp, wantsServiceWorker } from './nativeBridge.ts'
import { hasUnreadErrors } from './notices.ts'
import { setPendingUpdate } from './pendingUpdate.ts'
import { waitForRunningWork } from './runningWork.ts'
import { watchInteraction } from './watchInteraction.ts'

const CHECK_EVERY_MS = 30 * 60_000

const TAKE_OVER_LIMIT_MS = 1500

/**
 * How long to wait for a reload that has begun. If the page is still open then, the person has cancelled the reload.
 */
const RELOAD_LIMIT_MS = 5000

/** Reloads with a new build at a moment that interrupts nobody. */
export async function startServiceWorkerUpdates(): Promise<void> {
  if (!import.meta.env.PROD || !wantsServiceWorker()) return
  const isUntouched = watchInteraction()
  const disturbsNobody = () => isUntouched() && !hasUnreadErrors()

  // Also fires when another tab has activated a new worker.
  navigator.serviceWorker.addEventListener('controllerchange', () => void handleNewWorker())

  // Without the worker, the client works only online.
  const registration = await navigator.serviceWorker.register('/serviceWorker.js').catch(() => null)
  if (!registration) return
  registration.addEventListener('updatefound', () => watchWorker(registration.installing))
  if (registration.waiting) void handleNewWorker()
  else watchWorker(registration.installing)
  checkRegularly(registration)

  function watchWorker(worker: ServiceWorker | null) {
    // The very first worker is not an update.
    if (!worker || !registration?.active) return
    worker.addEventListener('statechange', () => worker.state === 'installed' && void handleNewWorker())
  }

  async function handleNewWorker() {
    if (await isNewestBuild()) {
      registration?.waiting?.postMessage({ type: 'SKIP_WAITING' })
      return
    }
    setPendingUpdate(applyUpdate)
    // Doesn't reload while the new worker is still waiting. The reload could get the old build, which would then reload
    // again.
    if (disturbsNobody()) await applyUpdate(() => disturbsNobody() && !registration?.waiting)
  }

  async function applyUpdate(canReload = () => true) {
    await waitForRunningWork()
    await activateWorker(registration?.waiting)
    if (!canReload()) return
    reloadApp()
    await wait(RELOAD_LIMIT_MS)
  }
}

/** Waits only for a moment, since the browser may delay the activation for minutes. */
async function activateWorker(worker: ServiceWorker | null | undefined): Promise<void> {
  if (!worker) return
  const isTaken = new Promise((resolve) => worker.addEventListener('statechange', resolve, { once: true }))
  worker.postMessage({ type: 'SKIP_WAITING' })
  await Promise.race([isTaken, wait(TAKE_OVER_LIMIT_MS)])
}

/** While a new worker is waiting, a page that was loaded from the server may already have the newest build. */
async function isNewestBuild(): Promise<boolean> {
  try {
    const newest = await (await fetch('/version.json', { cache: 'no-store' })).json()
    return newest.builtAt === build.builtAt
  } catch {
    return false
  }
}

function checkRegularly(registration: ServiceWorkerRegistration): void {
  const check = () => void registration.update().catch(() => {})
  check()
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'visible') check()
  })
  setInterval(check, CHECK_EVERY_MS)
}
