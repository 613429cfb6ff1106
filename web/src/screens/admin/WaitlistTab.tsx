/*
 * Shows the waitlist with its size and a button that copies all the email addresses. The table,
 * the count and the copied text are all built from the same loaded items, so they agree with each
 * other. Nothing can be changed here, so `run` isn't taken from `useAdminLoad`.
 */
import type { WaitlistEntry } from '../../../../shared/admin/lists.ts'
import { CopyButton } from '../../components/ui/CopyButton.tsx'
import { adminListWaitlist } from '../../data/admin/operations.ts'
import { useT } from '../../i18n/useT.ts'
import { type DeskColumn, DeskTable } from './DeskTable.tsx'
import { formatNumber, formatShortDate } from './format.ts'
import { RefreshBar } from './RefreshBar.tsx'
import { useAdminLoad } from './useAdminLoad.ts'

export function WaitlistTab() {
  const { t } = useT()
  const { data, error, busy, reload } = useAdminLoad(adminListWaitlist)
  // Empty while `data` is null. The count below therefore checks `data` itself, so a loaded empty
  // list shows a zero but a list still loading shows no count. The copy button needs at least one
  // item and puts each address on its own line.
  const items = data?.items ?? []
  const label = t('admin.copyEmails')

  const columns: DeskColumn<WaitlistEntry>[] = [
    { name: 'email', label: t('auth.email'), cell: ({ email }) => email },
    { name: 'source', label: t('admin.col.source'), cell: ({ source }) => source },
    {
      name: 'created',
      label: t('admin.col.created'),
      cell: ({ createdAt }) => <span className="bm-desk-whole">{formatShortDate(createdAt)}</span>,
    },
  ]

  return (
    <>
      <div className="bm-row">
        <RefreshBar busy={busy} reload={reload} error={error} />
        {data && <span className="bm-badge">{formatNumber(items.length)}</span>}
        {items.length > 0 && (
          <CopyButton label={label} copiedLabel={label} text={items.map(({ email }) => email).join('\n')} />
        )}
      </div>
      <DeskTable
        name={t('admin.tab.waitlist')}
        columns={columns}
        rows={items}
        keyOf={({ id }) => id}
        empty={!busy && data !== null && t('admin.empty')}
      />
    </>
  )
}
