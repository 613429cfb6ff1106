import type { Services } from '../services.ts'

/**
 * The address of a workspace's screen, for a mail: `screen` is what follows the workspace in it. Whoever is signed in
 * goes straight there, and everybody else once they are.
 */
export function screenUrl({ origin }: Pick<Services, 'origin'>, workspace: string, screen: string): string {
  return pathUrl({ origin }, `/w/${workspace.split('/')[1]}/${screen}`)
}

/** The same for what lies in no workspace. */
export const pathUrl = ({ origin }: Pick<Services, 'origin'>, path: string): string =>
  `${origin}/login?next=${encodeURIComponent(path)}`
