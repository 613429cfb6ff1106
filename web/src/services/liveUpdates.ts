/*
 * Asks the origin's `version.json` for a build, lets `pickLiveUpdate` decide, downloads the bundle
 * through the shell's updater, and then starts it at once or leaves it in the pending-update
 * store. A check runs at start, and again when the page becomes visible after a long enough pause.
 * Versions that the shell reports as failed go to browser storage and are passed to each pick.
 * Without an updater in the shell, `startLiveUpdates` does nothing.
 */
import { readStorage, writeStorage } from '../utils/browserStorage.ts'
import { build } from '../utils/build.ts'
import { appOrigin } from './nativeBridge.ts'
import { type NativeShell, nativeShell, type ShellBundle } from './nativeShell.ts'
import { setPendingUpdate } from './pendingUpdate.ts'
import { type LiveUpdate, pickLiveUpdate, staleBundles } from './pickLiveUpdate.ts'
import { watchInteraction } from './watchInteraction.ts'

/** Downloads new builds of the client into the native shell, which ships with a build of its own. */

type Updater = NonNullable<NativeShell['updater']>

const FAILED = 'bm.liveUpdate.failed'
const MAX_FAILED = 10
const CHECK_AFTER_MS = 30 * 60_000

/** The versions that did not start on this device. */
export function failedLiveUpdates(): string[] {
  // With nothing stored, `JSON.parse('')` throws, so a missing value and a damaged one both give
  // an empty list.
  try {
    const stored: unknown = JSON.parse(readStorage(FAILED) ?? '')
    return Array.isArray(stored) ? stored.filter((version) => typeof version === 'string') : []
  } catch {
    return []
  }
}

export function rememberFailedUpdate(version: string): void {
  // The newest failure goes first and its earlier entry is dropped, so the cut loses the oldest:
  // an eleventh version pushes out the tenth.
  const earlier = failedLiveUpdates().filter((other) => other !== version)
  writeStorage(FAILED, JSON.stringify([version, ...earlier].slice(0, MAX_FAILED)))
}

/** The shell treats a build as failed unless the build calls this function. */
export function notifyAppReady(): void {
  nativeShell()
    ?.updater?.notifyReady()
    .catch(() => {})
}

let hasStarted = false

export function startLiveUpdates(origin = appOrigin(), running = build.sha): void {
  const updater = nativeShell()?.updater
  if (!updater || hasStarted) return
  hasStarted = true
  const isUntouched = watchInteraction()
  let checkedAt = 0

  function check() {
    // Set before the request, so a check that fails also waits 30 minutes for the next.
    checkedAt = Date.now()
    checkLiveUpdate(updater as Updater, origin, running, isUntouched).catch(() => {})
  }

  check()
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'visible' && Date.now() - checkedAt >= CHECK_AFTER_MS) check()
  })
}

async function checkLiveUpdate(
  updater: Updater,
  origin: string,
  running: string,
  isUntouched: () => boolean,
): Promise<void> {
  // Comes before the pick, so that a build that has just failed is already in the list.
  const failed = await updater.lastFailed().catch(() => null)
  if (failed?.bundle?.version) rememberFailedUpdate(failed.bundle.version)

  const response = await fetch(`${origin}/version.json`, { cache: 'no-store' })
  if (!response.ok) return
  const shell = await nativeShell()
    ?.app?.info()
    .catch(() => null)
  const picked = pickLiveUpdate(running, await response.json(), shell?.build, failedLiveUpdates())

  const { bundles } = await updater.list().catch(() => ({ bundles: [] as ShellBundle[] }))
  const current = await updater.current().catch(() => null)
  // Runs without a pick too. The picked version is kept, so the search below can reuse an earlier
  // download.
  for (const { id } of staleBundles(bundles, picked?.version, current?.bundle?.id)) {
    await updater.delete({ id: id as string }).catch(() => {})
  }
  if (!picked) return

  const { id } = bundles.find(isUsable(picked)) ?? (await download(updater, origin, picked))
  if (!id) return
  const apply = applyLiveBundle(updater, id)
  // Asked only after the download, which may take long. If the shell refuses the build, it stays
  // pending for another try.
  if (isUntouched()) await apply().catch(() => setPendingUpdate(apply))
  else setPendingUpdate(apply)
}

const isUsable =
  ({ version }: LiveUpdate) =>
  (bundle: ShellBundle) =>
    bundle.version === version && bundle.status !== 'error'

const download = (updater: Updater, origin: string, { version, path, checksum }: LiveUpdate) =>
  updater.download({ url: origin + path, version, checksum })

/**
 * The returned function starts the downloaded build. Its promise never resolves, because the shell reloads the page.
 */
function applyLiveBundle(updater: Updater, id: string): () => Promise<never> {
  let isUnderWay = false
  return async () => {
    // A second call while the shell is switching doesn't call `set` again. A failure resets the
    // flag, so the same function can be retried.
    if (!isUnderWay) {
      isUnderWay = true
      try {
        await updater.set({ id })
      } catch (error) {
        isUnderWay = false
        throw error
      }
    }
    return new Promise(() => {})
  }
}
