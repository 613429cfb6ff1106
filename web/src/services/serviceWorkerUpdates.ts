import { registerSW } from 'virtual:pwa-register'
import { reloadApp, wantsServiceWorker } from './nativeBridge.ts'
import { setPendingUpdate } from './pendingUpdate.ts'
import { watchUntouched } from './untouched.ts'

const CHECK_EVERY_MS = 30 * 60_000
const BACKSTOP_EVERY_MS = 1000

/** Keeps the installed build fresh: at once while nobody has touched the page, else at the next good moment. */
export function startServiceWorkerUpdates(): void {
  if (!wantsServiceWorker()) return
  const isUntouched = watchUntouched()
  let registration: ServiceWorkerRegistration | undefined

  const update = registerSW({
    immediate: true,
    onNeedRefresh() {
      if (isUntouched()) void applyWaitingWorker()
      else setPendingUpdate(applyWaitingWorker)
    },
    onRegisteredSW(_url, registered) {
      registration = registered
      if (registered) lookForUpdates(registered)
    },
  })

  let isApplying = false
  let isReloading = false

  function reloadOnce() {
    if (isReloading) return
    isReloading = true
    reloadApp()
  }

  /** Never settles: the page reloads on the new build. */
  function applyWaitingWorker(): Promise<never> {
    if (!isApplying) {
      isApplying = true
      navigator.serviceWorker.addEventListener('controllerchange', reloadOnce, { once: true })
      void update(true)
      setInterval(pushOn, BACKSTOP_EVERY_MS)
    }
    return new Promise(() => {})
  }

  function pushOn() {
    const { controller } = navigator.serviceWorker
    if (registration?.waiting) registration.waiting.postMessage({ type: 'SKIP_WAITING' })
    // A page that was there before its first worker has no controller, and would never hear of a change.
    else if (!registration?.installing && (!controller || registration?.active === controller)) reloadOnce()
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
