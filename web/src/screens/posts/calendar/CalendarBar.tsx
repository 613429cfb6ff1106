/*
 * Shows which period the calendar is on, with a switch between week and month and buttons for
 * back, today and forward. It keeps no state: each press is reported to the parent, which passes
 * in the new days and view.
 */
import { format } from 'date-fns'
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { PressedTabs } from '../../../components/ui/PressedTabs.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { WallTime } from '../../../utils/time.ts'
import type { CalendarView } from './shiftCalendar.ts'

interface CalendarBarProps {
  /**
   * In order, from the first day shown. A week needs 7 days, a month at least 16.
   */
  days: WallTime[]
  view: CalendarView
  onView: (view: CalendarView) => void
  /** -1 goes back, 0 to today, and 1 forward. */
  onStep: (steps: -1 | 0 | 1) => void
}

export function CalendarBar({ days, view, onView, onStep }: CalendarBarProps) {
  const { t } = useT()
  return (
    <div className="bm-calendar-bar">
      <p className="bm-calendar-period">{formatPeriod(days, view, t('calendar.to'))}</p>
      <PressedTabs
        label={t('calendar.title')}
        value={view}
        tabs={(['week', 'month'] as const).map((one) => ({ value: one, text: t(`calendar.${one}`) }))}
        onChange={onView}
      />
      <div className="bm-calendar-steps">
        <button
          type="button"
          className="bm-btn bm-btn-ghost bm-btn-icon"
          aria-label={t('calendar.prev')}
          onClick={() => onStep(-1)}
        >
          <ChevronLeft size={20} aria-hidden />
        </button>
        <button type="button" className="bm-btn bm-btn-secondary" onClick={() => onStep(0)}>
          {t('calendar.today')}
        </button>
        <button
          type="button"
          className="bm-btn bm-btn-ghost bm-btn-icon"
          aria-label={t('calendar.next')}
          onClick={() => onStep(1)}
        >
          <ChevronRight size={20} aria-hidden />
        </button>
      </div>
    </div>
  )
}

/**
 * If six days of the month before come first, the 16th entry is the 10th of the month; if none do,
 * it is the 16th. In a week that entry doesn't exist, so `middle` may be read only in the month
 * view.
 */
function formatPeriod(days: WallTime[], view: CalendarView, to: string): string {
  // A month view may begin with days of the month before, but its 16th day always belongs to the month itself.
  const [first, last, middle] = [days[0], days[6], days[15]] as [WallTime, WallTime, WallTime]
  // A week shows the year once, after its last day: from "29 Dec" to "4 Jan 2026".
  return view === 'month'
    ? format(middle, 'LLLL yyyy')
    : `${format(first, 'd MMM')} ${to} ${format(last, 'd MMM yyyy')}`
}
