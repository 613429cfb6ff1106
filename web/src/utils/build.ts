interface BuildInfo {
  sha: string
  short: string
  builtAt: string
}

declare const __BUILD__: BuildInfo

/** The running build, as its own `/version.json` names it. */
export const build = __BUILD__
