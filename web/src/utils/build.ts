/**
 * Exports the global `__BUILD__`, which is only declared here and must be supplied from outside.
 */
interface BuildInfo {
  sha: string
  short: string
  builtAt: string
}

declare const __BUILD__: BuildInfo

export const build = __BUILD__
