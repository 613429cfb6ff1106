/*
 * Shows how often a page was viewed and its links tapped, with a bar for each day and a list of
 * links. Daily records come from `usePageStats` and are turned into days, totals and links by
 * `summarizePageStats`; sales and bookings come from a separate stat and appear only above zero.
 * Link names are looked up in the page's present content, not stored with the counts.
 */
import { useMemo, useState } from 'react'
import { pageSalesKey } from '../../../../../../shared/apps/salesStat.ts'
import { formatMoney, largestCurrencyEntry } from '../../../../../../shared/money.ts'
import { collectLinkTargets } from '../../../../../../shared/pages/check/pageContents.ts'
import type { PageDocument } from '../../../../../../shared/pages/document/normalizePage.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { Message } from '../../../../components/ui/Message.tsx'
import { useSalesStat } from '../../../../data/apps/salesStats.ts'
import { usePageStats } from '../../../../data/pages/pages.ts'
import { countText } from '../../../../i18n/countText.ts'
import { errorText } from '../../../../i18n/errorText.ts'
import { intlLocale } from '../../../../i18n/intlLocale.ts'
import { type T, useT } from '../../../../i18n/useT.ts'
import { firstShownDay, type LinkTaps, summarizePageStats } from './summarizePageStats.ts'
import './PageStatsPanel.css'

interface PageStatsPanelProps {
  wsId: string
  page: PageRecord
  content: PageDocument
}

export function PageStatsPanel({ wsId, page, content }: PageStatsPanelProps) {
  const { t } = useT()
  // Fixed when the panel opens, so that the records requested and the days drawn keep the same
  // range even if midnight passes meanwhile.
  const [firstDay] = useState(firstShownDay)
  const { days: stats, loading, error } = usePageStats(wsId, page.id, firstDay)
  // The stat may be absent. The defaults then hide the sales and bookings figures.
  const { sales = 0, revenue, bookings = 0 } = useSalesStat(wsId, pageSalesKey(page.id)) ?? {}
  const { days, views, taps, links } = useMemo(() => summarizePageStats(stats, firstDay), [stats, firstDay])
  // At least 1, since a page without views would otherwise divide 0 by 0. With a maximum of 20, a
  // day with 5 views gets a bar of 25%, and a day with none gets the minimum of 2%.
  const maxViews = Math.max(1, ...days.map((day) => day.views))
  // One currency's entry, as amounts in different currencies can't be added up.
  const money = sales > 0 ? largestCurrencyEntry(revenue) : null
  // Until the first records arrive, a zero would look like a real count, so "…" is shown. Records
  // that are already there stay visible while loading goes on.
  const isUnknown = loading && stats.length === 0
  const formatCount = (count: number) => (isUnknown ? '…' : count.toLocaleString(intlLocale()))

  // A page that is no longer published but has records still shows its figures. Loading and errors
  // also go on to the full panel.
  if (page.status !== 'published' && stats.length === 0 && !loading && !error)
    return <p className="bm-page-tab bm-muted">{t('pages.stats.notLive')}</p>
  return (
    <div className="bm-page-tab">
      {error && <Message tone="danger">{errorText(t, error)}</Message>}
      <dl className="bm-page-figures">
        <Figure value={formatCount(views)} caption={t('pages.stats.views')} />
        <Figure value={formatCount(taps)} caption={t('pages.stats.clicks')} />
        {money && (
          <Figure
            value={formatMoney(money[1], money[0], intlLocale())}
            caption={countText(t, 'pages.stats.sales', sales)}
            title={countText(t, 'pages.stats.salesCount', sales)}
          />
        )}
        {bookings > 0 && (
          <Figure value={bookings.toLocaleString(intlLocale())} caption={t('pages.stats.bookings')} />
        )}
      </dl>
      <div
        className="bm-page-days"
        role="img"
        aria-label={isUnknown ? t('app.loading') : countText(t, 'pages.stats.chart', views)}
      >
        {days.map((day) => (
          <span
            key={day.day}
            title={`${day.day}: ${day.views}`}
            className={day.views > 0 ? 'has-views' : undefined}
            style={{ height: `${Math.max(2, (day.views / maxViews) * 100)}%` }}
          />
        ))}
      </div>
      {links.length > 0 && (
        <section>
          <h2>{t('pages.stats.byLink')}</h2>
          <ul className="bm-page-taps">
            {links.map((link) => {
              const label = linkLabel(t, link, content)
              return (
                <li key={`${link.blockId} ${link.itemId}`}>
                  <span title={label}>{label}</span>
                  <span>{link.count.toLocaleString(intlLocale())}</span>
                </li>
              )
            })}
          </ul>
        </section>
      )}
      <p className="bm-muted bm-small">{t('pages.stats.privacy')}</p>
    </div>
  )
}

interface FigureProps {
  value: string
  caption: string
  title?: string
}

const Figure = ({ value, caption, title }: FigureProps) => (
  <div title={title}>
    <dt>{caption}</dt>
    <dd>{value}</dd>
  </div>
)

/**
 * Prefers the network's name, then the link's own label, then the type of its block. Taps outlive
 * their link: if the content no longer has it, the text says that it was removed, except that the
 * item id "p" gets the text for posts.
 */
function linkLabel(t: T, { blockId, itemId }: LinkTaps, content: PageDocument): string {
  const target = collectLinkTargets(content).find((one) => one.blockId === blockId && one.itemId === itemId)
  if (target?.network) return t(`pages.net.${target.network}`)
  if (target?.label) return target.label
  const block = content.blocks.find(({ id }) => id === blockId)
  if (target && block) return t(`pages.block.${block.type}`)
  return t(itemId === 'p' ? 'pages.stats.posts' : 'pages.stats.removedLink')
}
