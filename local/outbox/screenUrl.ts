import type { Services } from '../services.ts'

/** `screen` is the part after the workspace, such as `calendar`. The URL leads through the sign-in page. */
export function screenUrl({ origin }: Pick<Services, 'origin'>, workspace: string, screen: string): string {
  return pathUrl({ origin }, `/w/${workspace.split('/')[1]}/${screen}`)
}

export const pathUrl = ({ origin }: Pick<Services, 'origin'>, path: string): string =>
  `${origin}/login?next=${encodeURIComponent(path)}`
