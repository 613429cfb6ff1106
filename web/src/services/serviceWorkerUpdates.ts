import { wait } from '../utils/wait.ts'
import { reloadApp, wantsServiceWorker } from './nativeBridge.ts'
import { setPendingUpdate } from './pendingUpdate.ts'
import { waitForRunningWork } from './runningWork.ts'
import { watchInteraction } from './watchInteraction.ts'

const CHECK_EVERY_MS = 30 * 60_000

const ACTIVATION_CHECK_MS = 100

/** Reloads with a new build at once if nobody has used the page yet, and otherwise later. */
export async function startServiceWorkerUpdates(): Promise<void> {
  if (!import.meta.env.PROD || !wantsServiceWorker()) return
  const isUntouched = watchInteraction()
  // Without the worker, the client works only online.
  const registration = await navigator.serviceWorker.register('/serviceWorker.js').catch(() => null)
  if (!registration) return
  registration.addEventListener('updatefound', () => watchWorker(registration.installing))
  if (registration.waiting) handleNewWorker()
  else watchWorker(registration.installing)
  checkRegularly(registration)

  function watchWorker(worker: ServiceWorker | null) {
    // The very first worker is not an update.
    if (!worker || !registration?.active) return
    worker.addEventListener('statechange', () => worker.state === 'installed' && handleNewWorker())
  }

  function handleNewWorker() {
    if (isUntouched()) void applyUpdate()
    else setPendingUpdate(applyUpdate)
  }

  async function applyUpdate(): Promise<void> {
    await waitForRunningWork()
    // Another tab may have activated the worker already.
    while (registration?.waiting) {
      registration.waiting.postMessage({ type: 'SKIP_WAITING' })
      await wait(ACTIVATION_CHECK_MS)
    }
    // The page stays if the browser asks whether to leave it, and the person presses "Cancel".
    reloadApp()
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
