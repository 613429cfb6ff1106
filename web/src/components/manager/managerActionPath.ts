/*
 * Turns a link from the agent into a path within the app, or null if the screen is unknown or a
 * required id is missing.
 */
import type { ActionLink } from '../../../../shared/manager/agent.ts'

/** `id` says whether the id of a record may or must follow the path. */
const SCREENS: Record<string, { path: string; id?: 'optional' | 'required' }> = {
  compose: { path: 'compose', id: 'optional' },
  calendar: { path: 'calendar' },
  mail: { path: 'mail', id: 'optional' },
  plans: { path: 'plans', id: 'required' },
  channels: { path: 'channels' },
  flows: { path: 'flows', id: 'optional' },
  inbox: { path: 'inbox' },
  manager: { path: 'manager' },
  memory: { path: 'manager/memory' },
  brand: { path: 'settings/brand' },
}

export function managerActionPath(wsId: string, link: ActionLink | undefined): string | null {
  // `Object.hasOwn` refuses inherited names such as "toString", which a plain lookup would find.
  const screen = link && Object.hasOwn(SCREENS, link.screen) ? SCREENS[link.screen] : undefined
  if (!screen || (screen.id === 'required' && !link?.id)) return null
  // An id is dropped if the screen takes none: `calendar` with "p1" gives `/w/w1/calendar`.
  const id = screen.id && link?.id ? `/${encodeURIComponent(link.id)}` : ''
  return `/w/${wsId}/${screen.path}${id}`
}
