import type { ShellBundle } from './nativeShell.ts'

export interface LiveUpdate {
  version: string
  path: string
  checksum: string
}

interface VersionInfo {
  sha?: unknown
  /** `min` is the oldest build of the app's native shell that can run the bundle. */
  native?: { zip?: unknown; sha256?: unknown; min?: unknown }
}

/**
 * Returns the newest build of the client for the native app to download. Null if there is none, or if it is already
 * running, has failed on this device, or needs a newer native shell. `remote` is the content of `/version.json`.
 */
export function pickLiveUpdate(
  running: string,
  remote: unknown,
  shellBuild: unknown,
  failed: string[],
): LiveUpdate | null {
  const { sha, native } = (remote ?? {}) as VersionInfo
  const [version, path, checksum] = [sha, native?.zip, native?.sha256].map(String) as [string, string, string]
  const isWellFormed =
    /^[0-9a-f]{7,40}$/.test(version) &&
    /^\/native\/[0-9a-f]{7,40}\.zip$/.test(path) &&
    /^[0-9a-f]{64}$/.test(checksum)
  if (!isWellFormed || !running || version === running || failed.includes(version)) return null
  const canRun = Number.parseInt(String(shellBuild), 10) >= (Number(native?.min) || 0)
  return canRun ? { version, path, checksum } : null
}

export function staleBundles(bundles: ShellBundle[], keep?: string, currentId?: string): ShellBundle[] {
  return bundles.filter(({ id, version }) => id && id !== 'builtin' && id !== currentId && version !== keep)
}
