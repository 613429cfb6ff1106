/*
 * Pairs the id of an admin tab with the component that renders it, as one ordered list.
 */
import type { ComponentType } from 'react'
import { AdminsTab } from './AdminsTab.tsx'
import { AiCostTab } from './AiCostTab.tsx'
import { AccessTab } from './access/AccessTab.tsx'
import { MailReviewTab } from './mailReview/MailReviewTab.tsx'
import { OverviewTab } from './overview/OverviewTab.tsx'
import { PagesAdminTab } from './pages/PagesAdminTab.tsx'
import { PlanTab } from './plan/PlanTab.tsx'
import { RoadmapTab } from './roadmap/RoadmapTab.tsx'
import { UsersTab } from './UsersTab.tsx'
import { WaitlistTab } from './WaitlistTab.tsx'
import { WorkspacesTab } from './WorkspacesTab.tsx'

/**
 * `as const` keeps the ids as literal types, so a union of tab ids can be derived from the list.
 * `satisfies` checks the entries without widening those types: a component with required props is
 * a type error here.
 */
export const ADMIN_TABS = [
  { id: 'overview', Tab: OverviewTab },
  { id: 'plan', Tab: PlanTab },
  { id: 'roadmap', Tab: RoadmapTab },
  { id: 'workspaces', Tab: WorkspacesTab },
  { id: 'users', Tab: UsersTab },
  { id: 'aiCost', Tab: AiCostTab },
  { id: 'access', Tab: AccessTab },
  { id: 'mailReview', Tab: MailReviewTab },
  { id: 'pages', Tab: PagesAdminTab },
  { id: 'waitlist', Tab: WaitlistTab },
  { id: 'admins', Tab: AdminsTab },
] as const satisfies readonly { id: string; Tab: ComponentType }[]
