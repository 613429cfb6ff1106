import type { ComponentType } from 'react'
import { MailReviewTab } from './mailReview/MailReviewTab.tsx'
import { OverviewTab } from './overview/OverviewTab.tsx'

/** In the order in which they are shown. One without a screen is still to come. */
export const ADMIN_TABS = [
  { id: 'overview', Tab: OverviewTab },
  { id: 'plan' },
  { id: 'roadmap' },
  { id: 'workspaces' },
  { id: 'users' },
  { id: 'aiCost' },
  { id: 'access' },
  { id: 'mailReview', Tab: MailReviewTab },
  { id: 'pages' },
  { id: 'waitlist' },
  { id: 'admins' },
] as const satisfies readonly { id: string; Tab?: ComponentType }[]
