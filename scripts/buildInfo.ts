/*
 * Takes the commit from `BUILD_COMMIT`, or else asks git, and adds the current time. Where git
 * fails, as outside a repository, forty zeros stand for the commit.
 */
import { execFileSync } from 'node:child_process'

export interface BuildInfo {
  /** All zeros if the commit is unknown. */
  sha: string
  short: string
  builtAt: string
}

export function buildInfo(): BuildInfo {
  const sha = process.env.BUILD_COMMIT ?? currentCommit()
  return { sha, short: sha.slice(0, 7), builtAt: new Date().toISOString() }
}

function currentCommit(): string {
  try {
    return execFileSync('git', ['rev-parse', 'HEAD'], {
      encoding: 'utf8',
      stdio: ['ignore', 'pipe', 'ignore'],
    }).trim()
  } catch {
    return '0'.repeat(40)
  }
}
