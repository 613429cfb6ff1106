/*
 * Shows the row of summary figures above the overview, each a button that leads to the view with
 * the details. A table of tile definitions computes text and colour from the two answers, so a new
 * figure needs an entry there and not new markup. An unknown figure is shown as a dot, which keeps
 * it apart from a real zero.
 */
import type { AdminOverview } from '../../../../../shared/admin/overview.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatCurrency, formatDollars, formatNumber } from '../format.ts'
import type { RevenueAnswer } from '../useCachedAnswer.ts'

/**
 * The order here is the order of the tabs, and the OverviewView type is derived from it.
 */
export const OVERVIEW_VIEWS = ['todo', 'customers', 'health', 'revenue'] as const

export type OverviewView = (typeof OVERVIEW_VIEWS)[number]

interface Answers {
  overview: AdminOverview | null
  revenue: RevenueAnswer | null
}

interface Tile {
  key: 'waiting' | 'urgent' | 'paying' | 'mrr' | 'failed24' | 'aiMonth'
  view: OverviewView
  /**
   * Returns undefined for a figure that is not known yet.
   */
  value(answers: Answers): string | undefined
  tone?(answers: Answers): 'warn' | 'danger' | undefined
}

/**
 * Gives 0 when the overview or its items are missing, so the value functions check for the
 * overview first. With one urgent and two normal items, the waiting tile shows 3 and the urgent
 * tile 1.
 */
const countItems = ({ overview }: Answers, isIncluded: (priority: string) => boolean): number =>
  overview?.items?.filter(({ priority }) => isIncluded(priority)).length ?? 0

const isAny = () => true
const isUrgent = (priority: string) => priority === 'urgent'

const OVERVIEW_TILES: Tile[] = [
  {
    key: 'waiting',
    view: 'todo',
    value: (answers) => (answers.overview ? formatNumber(countItems(answers, isAny)) : undefined),
    tone: (answers) => (countItems(answers, isAny) > 0 ? 'warn' : undefined),
  },
  {
    key: 'urgent',
    view: 'todo',
    value: (answers) => (answers.overview ? formatNumber(countItems(answers, isUrgent)) : undefined),
    tone: (answers) => (countItems(answers, isUrgent) > 0 ? 'danger' : undefined),
  },
  {
    key: 'paying',
    view: 'revenue',
    value: ({ revenue }) => (revenue ? formatNumber(revenue.payingCustomers) : undefined),
  },
  {
    key: 'mrr',
    view: 'revenue',
    // Covers the usd amount only; revenue in other currencies is not added in. A loaded answer
    // without usd counts as 0.
    value: ({ revenue }) => (revenue ? formatCurrency(revenue.mrr?.usd ?? 0, 'usd') : undefined),
  },
  {
    key: 'failed24',
    view: 'health',
    value: ({ overview }) => {
      // A missing count gives the dot, while a count of 0 is formatted and gets no tone.
      const count = overview?.health?.failed?.h24
      return count === undefined ? undefined : formatNumber(count)
    },
    tone: ({ overview }) => ((overview?.health?.failed?.h24 ?? 0) > 0 ? 'danger' : undefined),
  },
  {
    key: 'aiMonth',
    view: 'health',
    value: ({ overview }) => (overview ? formatDollars(overview.health?.costs?.aiUsd) : undefined),
  },
]

interface OverviewTilesProps extends Answers {
  onView: (view: OverviewView) => void
}

export function OverviewTiles({ overview, revenue, onView }: OverviewTilesProps) {
  const { t } = useT()
  // An unavailable revenue answer is treated like one that has not arrived, so its tiles show dots
  // instead of zeros.
  const answers = { overview, revenue: revenue?.unavailable ? null : revenue }
  return (
    <div className="bm-desk-tiles">
      {OVERVIEW_TILES.map(({ key, view, value, tone }) => (
        <button
          key={key}
          type="button"
          className="bm-card bm-desk-tile"
          data-tone={tone?.(answers)}
          onClick={() => onView(view)}
        >
          <span>{t(`adminDash.tile.${key}`)}</span>
          <strong>{value(answers) ?? '·'}</strong>
        </button>
      ))}
    </div>
  )
}
