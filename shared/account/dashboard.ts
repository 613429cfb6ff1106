import { parseList, parseOption, toRecord } from '../stored.ts'

/** The cards of the dashboard, in their default order. */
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

export interface DashboardLayout {
  /** Includes the hidden cards. */
  order: DashboardWidgetId[]
  hidden: DashboardWidgetId[]
  /** The cards that take the full width. */
  wide: DashboardWidgetId[]
}

function parseWidgetIds(value: unknown): DashboardWidgetId[] | undefined {
  return Array.isArray(value)
    ? [...new Set(parseList(value, (id) => parseOption(id, WIDGET_IDS)))]
    : undefined
}

export function normalizeDashboard(stored: unknown): DashboardLayout {
  const { order, hidden, wide } = toRecord(stored)
  return {
    order: [...new Set([...(parseWidgetIds(order) ?? []), ...WIDGET_IDS])],
    hidden: parseWidgetIds(hidden) ?? [],
    // An empty list means that the user has made every card narrow.
    wide: parseWidgetIds(wide) ?? ['glance'],
  }
}

export const DEFAULT_DASHBOARD = normalizeDashboard(undefined)
