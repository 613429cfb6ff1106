/*
 * Renders the card for the best times, with a bar chart by weekday below. Slots with a lift above
 * 1 become an ordered list in the order they arrive, while the chart takes all weekday values and
 * only needs one of them above 0. So the chart can show without the list. Slots with lifts of 1
 * and 0.8 give neither a list nor the empty text, which is only for a card without slots.
 */
import type { BestTimes } from '../../../../../shared/channels/bestTimes.ts'
import { useT } from '../../../i18n/useT.ts'
import { BarChart } from './BarChart.tsx'
import { formatStat, hourLabel, weekdayNames } from './statTexts.ts'

export function BestTimesCard({ best: { slots, weekdays } }: { best: BestTimes }) {
  const { t } = useT()
  // Even the best time may be no better than the average.
  const aboveAverage = slots.filter(({ lift }) => lift > 1)
  // A slot's `weekday` and the positions in `weekdays` both index this list, so all three must
  // start the week on the same day.
  const days = weekdayNames(t)

  return (
    <section className="bm-card bm-stack">
      <div>
        <h2>{t('stats.bestTimes')}</h2>
        {aboveAverage.length > 0 && <p className="bm-secondary">{t('stats.bestTimesText')}</p>}
      </div>
      {slots.length === 0 && <p className="bm-muted">{t('stats.bestTimesEmpty')}</p>}
      {aboveAverage.length > 0 && (
        <ol className="bm-best-times">
          {aboveAverage.map(({ weekday, hour, lift }) => (
            <li key={`${weekday} ${hour}`}>
              <b>
                {days[weekday]} {hourLabel(hour)}
              </b>
              <span className="bm-secondary">{t('stats.lift', { x: formatStat(lift) })}</span>
            </li>
          ))}
        </ol>
      )}
      {weekdays.some((lift) => lift > 0) && (
        <div className="bm-stack">
          <div>
            <h3>{t('stats.byWeekdayAll')}</h3>
            {aboveAverage.length > 0 && <p className="bm-hint">{t('stats.bestTimesDays')}</p>}
          </div>
          <BarChart
            label={t('stats.byWeekdayAll')}
            color="var(--bm-brindle)"
            height={150}
            bars={days.map((label, weekday) => ({ label, value: weekdays[weekday] }))}
          />
        </div>
      )}
    </section>
  )
}
