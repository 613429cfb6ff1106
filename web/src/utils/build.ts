interface BuildInfo {
  sha: string
  short: string
  builtAt: string
}

declare const __BUILD__: BuildInfo

/** The running build, with the values of its `/version.json`. */
export const build = __BUILD__
