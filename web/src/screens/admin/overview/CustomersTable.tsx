/*
 * Shows a searchable, filterable customer table and lets an operator change a workspace's email
 * switches or suspension. Search text and filter are local state, and the visible rows are worked
 * out from them at render time, while the customer list belongs to the parent. Rows report back
 * through one shared set of handlers, which run the server call and then call onChanged so that
 * the parent can load new data. Opening a row mounts a WorkspaceDrawer for its id.
 */
import { useDeferredValue, useState } from 'react'
import type { AdminCustomer } from '../../../../../shared/admin/overview.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useStableCallbacks } from '../../../components/hooks/useStableCallbacks.ts'
import { PressedTabs } from '../../../components/ui/PressedTabs.tsx'
import { adminSetWorkspaceBrindlemail } from '../../../data/admin/operations.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { DeskError } from '../DeskError.tsx'
import { formatNumber } from '../format.ts'
import { toggleSuspension } from '../toggleSuspension.ts'
import { CustomerRow } from './CustomerRow.tsx'
import {
  CUSTOMER_FILTERS,
  type CustomerFilter,
  matchesCustomerFilter,
  matchesSearch,
} from './customerFilter.ts'
import type { EmailSwitchName } from './EmailSwitch.tsx'
import { WorkspaceDrawer } from './WorkspaceDrawer.tsx'
import '../DeskTable.css'
import './CustomersTable.css'

/**
 * These are the ends of the heading translation keys, in display order. The cells in CustomerRow
 * have to follow the same order, and the length sets the colSpan of the empty row.
 */
const CUSTOMER_COLUMNS = ['workspace', 'customer', 'active', 'channels', 'email', 'status'] as const

interface CustomersTableProps {
  customers: AdminCustomer[]
  onChanged: () => void
}

export function CustomersTable({ customers, onChanged }: CustomersTableProps) {
  const { t } = useT()
  const [search, setSearch] = useState('')
  const [filter, setFilter] = useState<CustomerFilter>('all')
  const [openId, setOpenId] = useState('')
  const { error, attempt } = useAttempt()
  // The input shows the typed text at once, while filtering uses this deferred copy, so React can
  // put off re-rendering a long table. The rows may briefly lag behind the input.
  const deferredSearch = useDeferredValue(search)
  const shown = customers.filter(
    (customer) => matchesCustomerFilter(customer, filter) && matchesSearch(customer, deferredSearch),
  )

  const events = useStableCallbacks({
    onOpen: setOpenId,

    async onToggle({ id, name }: AdminCustomer, field: EmailSwitchName, on: boolean) {
      const what = t(`adminDash.cust.${field}`)
      const question = on ? 'adminDash.cust.toggleConfirmOn' : 'adminDash.cust.toggleConfirmOff'
      // Turning opens on has its own confirmation text. The other cases, including turning opens
      // off, use the general on or off question with the switch label and the customer's name, or
      // the id if there is no name.
      const message =
        field === 'opens' && on ? t('mail.review.confirmOpens') : t(question, { what, name: name || id })
      if (!(await askConfirm({ message, confirmLabel: t('adminDash.confirm.yes') }))) return
      // Picks the part of the request that belongs to the field. For sending turned on the call
      // gets { wsId, sending: true }, but for brindlemail it gets { wsId, on: true }, without the
      // field name.
      const switches = { brindlemail: { on }, sending: { sending: on }, opens: { opens: on } }[field]
      await attempt(async () => {
        await adminSetWorkspaceBrindlemail({ wsId: id, ...switches })
        onChanged()
      })
    },

    // toggleSuspension receives a runner instead of calling the server directly, so a failure
    // lands in the same error state as the email switches.
    onSuspend: (customer: AdminCustomer) =>
      toggleSuspension(t, customer, (action) =>
        attempt(async () => {
          // The reload must wait for the action, or it could fetch the old state; if the action
          // rejects, no reload is requested.
          await action()
          onChanged()
        }),
      ),
  })

  return (
    <div className="bm-stack">
      <div className="bm-row">
        <input
          type="search"
          className="bm-input bm-customers-search"
          aria-label={t('adminDash.cust.search')}
          placeholder={t('adminDash.cust.search')}
          value={search}
          onChange={({ target }) => setSearch(target.value)}
        />
        <PressedTabs
          label={t('adminDash.cust.col.status')}
          value={filter}
          tabs={CUSTOMER_FILTERS.map((value) => {
            // Counts ignore the search. If 3 of 40 customers match a filter and the search leaves
            // 1 of them, the tab says 3 and the line below the table says 1.
            const count = customers.filter((customer) => matchesCustomerFilter(customer, value)).length
            return { value, text: `${t(`adminDash.cust.filter.${value}`)} ${formatNumber(count)}` }
          })}
          onChange={setFilter}
        />
      </div>
      <DeskError error={error} />
      <div className="bm-card bm-desk-table bm-customers">
        <table className="bm-table">
          <thead>
            <tr>
              {CUSTOMER_COLUMNS.map((column) => (
                <th key={column} scope="col">
                  {t(`adminDash.cust.col.${column}`)}
                </th>
              ))}
            </tr>
          </thead>
          <tbody>
            {shown.map((customer) => (
              <CustomerRow key={customer.id} customer={customer} {...events} />
            ))}
            {shown.length === 0 && (
              <tr>
                <td colSpan={CUSTOMER_COLUMNS.length}>{t('adminDash.cust.none')}</td>
              </tr>
            )}
          </tbody>
        </table>
      </div>
      <p className="bm-small bm-muted">{t('adminDash.cust.count', { n: formatNumber(shown.length) })}</p>
      {openId && <WorkspaceDrawer wsId={openId} onClose={() => setOpenId('')} />}
    </div>
  )
}
