/*
 * Lets the user pick a month, create its report and open the result, and lets owners switch the
 * monthly report mail on or off. The report button and the link share one place: once a report for
 * the selected month is in state, the link is drawn instead of the button. Both server actions run
 * inside `attempt`, which is passed in by the parent.
 */
import { FileDown, Mail } from 'lucide-react'
import { useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { monthlyReport, setReportMail } from '../../../data/channels/analytics.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { useT } from '../../../i18n/useT.ts'
import { reportMonths } from './reportMonths.ts'

const MONTHS_BACK = 12

interface MonthlyReportControlsProps {
  wsId: string
  attempt: (action: () => unknown) => Promise<void>
}

export function MonthlyReportControls({ wsId, attempt }: MonthlyReportControlsProps) {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  // Computed once, so the options stay the same while the component is mounted, even if a new
  // month begins.
  const [months] = useState(() => reportMonths(MONTHS_BACK, Date.now()))
  // Index 0 is the running month, so the month before it is selected at first. The default `''`
  // covers a list without a second entry.
  const [month = '', setMonth] = useState(months[1])
  // Stored with its month, since another month may be selected when the report is ready.
  const [report, setReport] = useState<{ month: string; url: string }>()
  const button = useRef<HTMLButtonElement>(null)
  const link = useRef<HTMLAnchorElement>(null)
  const getsMail = current?.reportMail === true

  function pick(next: string) {
    setMonth(next)
    // Picking another month drops the report, which brings the button back. A report that arrived
    // for a month not selected at that moment is kept when that month is then picked.
    setReport((previous) => (previous?.month === next ? previous : undefined))
  }

  const createReport = () =>
    attempt(async () => {
      const { url } = await monthlyReport({ wsId, month })
      // The link replaces the button, and gets its keyboard focus.
      const hadFocus = document.activeElement === button.current
      // The link must be in the DOM before the next line, and a normal state update could render
      // later, leaving `link.current` null. It stays null if another month is selected by now, and
      // then no focus is moved.
      flushSync(() => setReport({ month, url }))
      if (hadFocus) link.current?.focus()
    })

  return (
    <div className="bm-report">
      <select
        className="bm-input"
        aria-label={t('report.month')}
        value={month}
        onChange={({ target }) => pick(target.value)}
      >
        {months.map((one, index) => (
          <option key={one} value={one}>
            {index === 0 ? t('report.soFar', { month: monthName(one) }) : monthName(one)}
          </option>
        ))}
      </select>
      {report?.month === month ? (
        <OutboundLink ref={link} className="bm-btn bm-btn-secondary bm-btn-small" href={report.url}>
          <FileDown size={18} aria-hidden />
          {t('report.open')}
        </OutboundLink>
      ) : (
        <BusyButton
          ref={button}
          className="bm-btn bm-btn-secondary bm-btn-small"
          icon={<FileDown size={18} aria-hidden />}
          onClick={createReport}
        >
          {t('report.button')}
        </BusyButton>
      )}
      {isOwner && (
        <BusyButton
          className="bm-btn bm-btn-ghost bm-btn-small"
          icon={<Mail size={18} aria-hidden />}
          aria-pressed={getsMail}
          title={t('report.mailHint')}
          onClick={() => attempt(() => setReportMail({ wsId, on: !getsMail }))}
        >
          {t(getsMail ? 'report.mailStop' : 'report.mailStart')}
        </BusyButton>
      )}
    </div>
  )
}

/**
 * Noon UTC, formatted in UTC, keeps "2026-09" in September for readers in all time zones.
 */
const monthName = (month: string): string =>
  new Intl.DateTimeFormat(intlLocale(), { month: 'long', year: 'numeric', timeZone: 'UTC' }).format(
    Date.parse(`${month}-01T12:00:00Z`),
  )
