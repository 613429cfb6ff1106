import { flagOf, idOf, idsOf, mapOf, normalizer, plainTextOf, textsOf } from '../stored.ts'
import { type DashboardLayout, normalizeDashboard } from './dashboard.ts'

/** The e-mails that a person can do without. */
export const EMAIL_PREF_KEYS = ['inbox', 'productUpdates', 'weeklySummary', 'publishFailures'] as const

export type EmailPrefs = Record<(typeof EMAIL_PREF_KEYS)[number], boolean>

/** The person's own settings. The backend adds and removes `workspaceIds`. */
export interface UserDoc {
  email: string
  displayName: string
  photoURL: string
  locale: string
  workspaceIds: string[]
  defaultWorkspaceId?: string
  /** The favourites of the phone's bar, in their order; missing until some are chosen. */
  phoneBar?: string[]
  /** By workspace; missing where nothing was arranged. */
  dashboards: Record<string, DashboardLayout>
  emailPrefs: EmailPrefs
}

/** A choice that was never made counts as a yes. */
const isWanted = (value: unknown) => flagOf(value) ?? true

export const normalizeUserDoc = normalizer<UserDoc>({
  email: plainTextOf,
  displayName: plainTextOf,
  photoURL: plainTextOf,
  locale: plainTextOf,
  workspaceIds: idsOf,
  defaultWorkspaceId: idOf,
  phoneBar: (value) => (Array.isArray(value) ? textsOf(value) : undefined),
  dashboards: (value) => mapOf(value, normalizeDashboard),
  emailPrefs: normalizer({
    inbox: isWanted,
    productUpdates: isWanted,
    weeklySummary: isWanted,
    publishFailures: isWanted,
  }),
})
