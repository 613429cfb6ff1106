import { itemsOf, oneOf, recordOf } from '../stored.ts'

/** The cards of a dashboard, in the order of somebody who never changed it. */
export const WIDGET_IDS = [
  'glance',
  'suggestions',
  'attention',
  'upcoming',
  'inbox',
  'automation',
  'results',
  'contacts',
  'analytics',
  'ideas',
] as const

export type DashboardWidgetId = (typeof WIDGET_IDS)[number]

/** How somebody has arranged the dashboard of one workspace. */
export interface DashboardLayout {
  /** Every card, the hidden ones in their places too. */
  order: DashboardWidgetId[]
  hidden: DashboardWidgetId[]
  /** Those that take the whole width. */
  wide: DashboardWidgetId[]
}

/** The known ids of a list, each once; undefined where none is stored. */
function idsIn(value: unknown): DashboardWidgetId[] | undefined {
  return Array.isArray(value) ? [...new Set(itemsOf(value, (id) => oneOf(id, WIDGET_IDS)))] : undefined
}

export function normalizeDashboard(stored: unknown): DashboardLayout {
  const { order, hidden, wide } = recordOf(stored)
  return {
    order: [...new Set([...(idsIn(order) ?? []), ...WIDGET_IDS])],
    hidden: idsIn(hidden) ?? [],
    // An empty list is a choice.
    wide: idsIn(wide) ?? ['glance'],
  }
}

export const DEFAULT_DASHBOARD = normalizeDashboard(undefined)
