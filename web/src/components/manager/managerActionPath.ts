import type { ActionLink } from '../../../../shared/manager/agent.ts'

/** The paths of the screens that a card can link to, and whether the id of a record may or must follow. */
const SCREENS: Record<string, { path: string; opens?: 'one' | 'only one' }> = {
  compose: { path: 'compose', opens: 'one' },
  calendar: { path: 'calendar' },
  mail: { path: 'mail', opens: 'one' },
  plans: { path: 'plans', opens: 'only one' },
  channels: { path: 'channels' },
  flows: { path: 'flows', opens: 'one' },
  inbox: { path: 'inbox' },
  manager: { path: 'manager' },
  memory: { path: 'manager/memory' },
  brand: { path: 'settings/brand' },
}

/** The path for a card's "Open" button, or null if the link leads nowhere. */
export function managerActionPath(wsId: string, link: ActionLink | undefined): string | null {
  const screen = link && Object.hasOwn(SCREENS, link.screen) ? SCREENS[link.screen] : undefined
  if (!screen || (screen.opens === 'only one' && !link?.id)) return null
  const id = screen.opens && link?.id ? `/${encodeURIComponent(link.id)}` : ''
  return `/w/${wsId}/${screen.path}${id}`
}
