import {
  createNormalizer,
  parseBoolean,
  parseId,
  parseIds,
  parseMap,
  parseTextOrEmpty,
  parseTexts,
} from '../stored.ts'
import { type DashboardLayout, normalizeDashboard } from './dashboard.ts'

export const EMAIL_PREF_KEYS = ['inbox', 'productUpdates', 'weeklySummary', 'publishFailures'] as const

export type EmailPrefs = Record<(typeof EMAIL_PREF_KEYS)[number], boolean>

export const MAX_DISPLAY_NAME_LENGTH = 80

/** Only the backend changes `workspaceIds`. */
export interface UserDoc {
  email: string
  displayName: string
  photoURL: string
  locale: string
  workspaceIds: string[]
  defaultWorkspaceId?: string
  /** The menu items that the user has chosen for the navigation bar on phones, such as `inbox`, in order. */
  phoneBar?: string[]
  /** By workspace id. */
  dashboards: Record<string, DashboardLayout>
  emailPrefs: EmailPrefs
}

const parseSwitch = (value: unknown) => parseBoolean(value) ?? true

export const normalizeUserDoc = createNormalizer<UserDoc>({
  email: parseTextOrEmpty,
  displayName: parseTextOrEmpty,
  photoURL: parseTextOrEmpty,
  locale: parseTextOrEmpty,
  workspaceIds: parseIds,
  defaultWorkspaceId: parseId,
  phoneBar: (value) => (Array.isArray(value) ? parseTexts(value) : undefined),
  dashboards: (value) => parseMap(value, normalizeDashboard),
  emailPrefs: createNormalizer({
    inbox: parseSwitch,
    productUpdates: parseSwitch,
    weeklySummary: parseSwitch,
    publishFailures: parseSwitch,
  }),
})
