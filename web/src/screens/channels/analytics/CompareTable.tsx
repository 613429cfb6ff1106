/*
 * Compares channels side by side, one row each. The same rows are rendered twice, as a table and
 * as a list of terms and values, so a new number has to be added in both places. `NumberOrNoData`
 * turns an empty text into a note, and `Change` decides whether a change needs its start day next
 * to it. Both are shared by the two layouts, which keeps their numbers equal.
 */
import type { StatsRow } from '../../../../../shared/channels/channelStats.ts'
import { useT } from '../../../i18n/useT.ts'
import { ChannelCell } from './ChannelCell.tsx'
import { changeText } from './changeText.ts'
import { formatCount } from './formatCount.ts'
import './CompareTable.css'
import { changeClass } from './Kpi.tsx'
import { formatSigned, formatStat } from './statTexts.ts'

interface CompareTableProps {
  /**
   * Shown in the given order. `channelId` is the key in both layouts, so a channel may appear only
   * once.
   */
  rows: StatsRow[]
  days: number
  /** The day `days` days ago. */
  from: string
}

/** CSS shows either the table or the list, depending on the width. */
export function CompareTable({ rows, days, from }: CompareTableProps) {
  const { t } = useT()
  // An unknown change is treated differently in the two layouts. In the table it has a cell of its
  // own, which would be blank without the note. In the list it shares an entry with the followers,
  // where `Change` simply adds nothing.
  return (
    <div className="bm-compare">
      <table className="bm-table">
        <thead>
          <tr>
            <th scope="col">{t('stats.col.channel')}</th>
            <th scope="col">{t('stats.col.followers')}</th>
            <th scope="col">{t('stats.col.change')}</th>
            <th scope="col">{t('stats.col.posts')}</th>
            <th scope="col" title={t('stats.col.perPostLong')}>
              {t('stats.col.perPostLong')}
            </th>
            <th scope="col">{t('stats.col.reach')}</th>
          </tr>
        </thead>
        <tbody>
          {rows.map((row) => (
            <tr key={row.channelId}>
              <th scope="row">
                <ChannelCell row={row} />
              </th>
              <td>
                <NumberOrNoData text={formatStat(row.followers)} />
              </td>
              <td>
                {row.change === null ? (
                  <NumberOrNoData text="" />
                ) : (
                  <Change row={row} days={days} from={from} />
                )}
              </td>
              <td>
                <NumberOrNoData text={formatCount(row.posts, row.postsComplete, t)} />
              </td>
              <td>
                <NumberOrNoData text={formatStat(row.engagementPerPost)} />
              </td>
              <td>
                <NumberOrNoData text={formatStat(row.reachDaily)} />
              </td>
            </tr>
          ))}
        </tbody>
      </table>
      <ul>
        {rows.map((row) => (
          <li key={row.channelId}>
            <ChannelCell row={row} />
            <dl>
              <div>
                <dt>{t('stats.col.followers')}</dt>
                <dd className="bm-compare-growth">
                  <NumberOrNoData text={formatStat(row.followers)} />
                  <Change row={row} days={days} from={from} />
                </dd>
              </div>
              <div>
                <dt>{t('stats.col.posts')}</dt>
                <dd>
                  <NumberOrNoData text={formatCount(row.posts, row.postsComplete, t)} />
                </dd>
              </div>
              <div>
                <dt>{t('stats.col.perPostLong')}</dt>
                <dd>
                  <NumberOrNoData text={formatStat(row.engagementPerPost)} />
                </dd>
              </div>
              <div>
                <dt>{t('stats.col.reach')}</dt>
                <dd>
                  <NumberOrNoData text={formatStat(row.reachDaily)} />
                </dd>
              </div>
            </dl>
          </li>
        ))}
      </ul>
    </div>
  )
}

/**
 * The check is on the formatted text, not on the number, so '0' shows as a value and only an empty
 * text becomes the note.
 */
function NumberOrNoData({ text }: { text: string }) {
  const { t } = useT()
  return text || <span className="bm-small bm-muted">{t('stats.noData')}</span>
}

interface ChangeProps {
  row: StatsRow
  days: number
  from: string
}

/**
 * A change that covers the whole period is just a signed number, such as +10. If `from` is Aug 24
 * but the counts began on Sep 20, the longer text with the start day is used, because ten
 * followers in three days would otherwise read as the result of 30. Without a known start day, the
 * number also stands alone.
 */
function Change({ row: { change, changeSince }, days, from }: ChangeProps) {
  const { t } = useT()
  // The list relies on this check, while the table has already handled null.
  if (change === null) return null
  return (
    <span className={changeClass(change)}>
      {changeSince && changeSince !== from
        ? changeText({ n: change, days, since: changeSince, from }, t)
        : formatSigned(change)}
    </span>
  )
}
