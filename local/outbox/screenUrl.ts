import type { Services } from '../services.ts'

/**
 * The URL of a workspace's screen, for an e-mail. `screen` is the part after the workspace, such as `calendar`. The URL
 * leads through the sign-in page, which people who are signed in skip.
 */
export function screenUrl({ origin }: Pick<Services, 'origin'>, workspace: string, screen: string): string {
  return pathUrl({ origin }, `/w/${workspace.split('/')[1]}/${screen}`)
}

/** `screenUrl` for a page that belongs to no workspace. */
export const pathUrl = ({ origin }: Pick<Services, 'origin'>, path: string): string =>
  `${origin}/login?next=${encodeURIComponent(path)}`
