/*
 * Looks up the card component for a widget id and renders it with the remaining props.
 */
import type { ComponentType } from 'react'
import type { DashboardWidgetId } from '../../../../../shared/account/dashboard.ts'
import { AnalyticsCard } from './cards/AnalyticsCard.tsx'
import { AttentionCard } from './cards/AttentionCard.tsx'
import { AutomationCard } from './cards/AutomationCard.tsx'
import { ContactsCard } from './cards/ContactsCard.tsx'
import type { CardProps } from './cards/DashboardCard.tsx'
import { GlanceCard } from './cards/GlanceCard.tsx'
import { IdeasCard } from './cards/IdeasCard.tsx'
import { InboxCard } from './cards/InboxCard.tsx'
import { ResultsCard } from './cards/ResultsCard.tsx'
import { SuggestionsCard } from './cards/SuggestionsCard.tsx'
import { UpcomingCard } from './cards/UpcomingCard.tsx'

/**
 * The `Record` type demands an entry for every widget id, so a new id without a card doesn't
 * compile. The order of the entries has no effect, as the layout decides where a card appears.
 */
const WIDGETS: Record<DashboardWidgetId, ComponentType<CardProps>> = {
  glance: GlanceCard,
  suggestions: SuggestionsCard,
  attention: AttentionCard,
  upcoming: UpcomingCard,
  inbox: InboxCard,
  automation: AutomationCard,
  results: ResultsCard,
  contacts: ContactsCard,
  analytics: AnalyticsCard,
  ideas: IdeasCard,
}

interface DashboardWidgetProps extends CardProps {
  id: DashboardWidgetId
}

/**
 * `id` is taken out because it only selects the component and isn't part of `CardProps`.
 */
export function DashboardWidget({ id, ...props }: DashboardWidgetProps) {
  const Card = WIDGETS[id]
  return <Card {...props} />
}
