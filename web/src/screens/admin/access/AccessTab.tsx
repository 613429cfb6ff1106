/*
 * Lets an admin decide on requests for access, set the signup mode and grant access by email. One
 * `useAdminLoad` supplies the requests and the mode, and its `run` is shared by both cards and the
 * row buttons. The chosen filter narrows the loaded requests in the browser, so switching it sends
 * nothing to the server. Rows, columns and key function are kept stable, because the table's rows
 * are memoised.
 */
import { RefreshCw } from 'lucide-react'
import { useMemo, useState } from 'react'
import type { RequestStatus } from '../../../../../shared/account/accessGate.ts'
import type { AccessRequest } from '../../../../../shared/admin/lists.ts'
import { useStableCallbacks } from '../../../components/hooks/useStableCallbacks.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { PressedTabs } from '../../../components/ui/PressedTabs.tsx'
import { adminListAccessRequests, adminSetAccess } from '../../../data/admin/operations.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { DeskError } from '../DeskError.tsx'
import { type DeskColumn, DeskTable } from '../DeskTable.tsx'
import { formatNumber, formatShortDate } from '../format.ts'
import { type Run, useAdminLoad } from '../useAdminLoad.ts'
import { GrantAccessCard } from './GrantAccessCard.tsx'
import { SignupModeCard } from './SignupModeCard.tsx'

/**
 * The order here is the order of the filter tabs. Each value is also part of a text key, so a new
 * one needs its own `admin.access.filter` text.
 */
const ACCESS_FILTERS = ['pending', 'approved', 'rejected', 'all'] as const

type AccessFilter = (typeof ACCESS_FILTERS)[number]

/**
 * Partial, because a request may carry a status without an entry. The lookup then gives undefined,
 * and the status cell must supply a fallback.
 */
const ACCESS_STATUS_BADGES: Partial<Record<string, string>> = {
  pending: 'bm-badge-warn',
  approved: 'bm-badge-ok',
  rejected: 'bm-badge-danger',
}

/**
 * Used for both the visible rows and the counts on the tabs, so the two can't disagree. With two
 * pending requests and one approved, 'pending' counts 2, 'approved' 1, 'rejected' 0 and 'all' 3.
 */
const matchesFilter = (filter: AccessFilter, { status }: AccessRequest) =>
  filter === 'all' || status === filter

// Constants, because the rows of `DeskTable` are memoised.
const NO_REQUESTS: never[] = []
const uidOf = ({ uid }: AccessRequest) => uid

export function AccessTab() {
  const { t } = useT()
  const { data, error, reload, run } = useAdminLoad(adminListAccessRequests)
  const [filter, setFilter] = useState<AccessFilter>('pending')
  const requests = data?.items ?? NO_REQUESTS
  // The columns are memoised by this object, so `run` is wrapped here instead of being listed as a
  // dependency itself.
  const events = useStableCallbacks({ run })
  const columns = useMemo(() => columnsFor(t, events.run), [t, events])
  // Without the memo, `filter` would return a new array on each render and all rows would be drawn
  // again.
  const shown = useMemo(
    () => requests.filter((request) => matchesFilter(filter, request)),
    [requests, filter],
  )

  // `isKnown` tells the signup card whether the list has loaded, since `stored` is undefined both
  // before that and when the answer has no mode. The counts cover all requests, not just the shown
  // ones. The empty text also appears when requests exist but none match the filter.
  return (
    <>
      <DeskError error={error} />
      <div className="bm-desk-pair">
        <SignupModeCard stored={data?.mode} isKnown={data !== null} run={run} />
        <GrantAccessCard run={run} />
      </div>
      <div className="bm-row">
        <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={reload}>
          <RefreshCw size={16} aria-hidden />
          {t('admin.refresh')}
        </button>
        <PressedTabs
          label={t('admin.access.col.status')}
          value={filter}
          tabs={ACCESS_FILTERS.map((value) => ({
            value,
            text: t(`admin.access.filter.${value}`, {
              n: formatNumber(requests.filter((request) => matchesFilter(value, request)).length),
            }),
          }))}
          onChange={setFilter}
        />
      </div>
      <DeskTable
        name={t('admin.tab.access')}
        columns={columns}
        rows={shown}
        keyOf={uidOf}
        empty={data !== null && t('admin.empty')}
      />
    </>
  )
}

const columnsFor = (t: T, run: Run): DeskColumn<AccessRequest>[] => [
  {
    name: 'person',
    label: t('admin.access.col.person'),
    cell: (request) => (
      <>
        <strong>{request.name}</strong>
        <p className="bm-small bm-muted">{request.email}</p>
      </>
    ),
  },
  {
    name: 'company',
    label: t('admin.access.col.company'),
    cell: ({ company, website }) => (
      <>
        {company}
        {website && <p className="bm-small bm-muted">{website}</p>}
      </>
    ),
  },
  { name: 'reason', label: t('admin.access.col.reason'), cell: ({ reason }) => reason },
  {
    name: 'created',
    label: t('admin.col.created'),
    cell: ({ createdAt }) => <span className="bm-desk-whole">{formatShortDate(createdAt)}</span>,
  },
  {
    name: 'status',
    label: t('admin.access.col.status'),
    // A status without a badge class gets the plain badge, and `trim` removes the space left over.
    // The raw status is passed along as the third argument of `knownText`.
    cell: ({ status }) => (
      <span className={`bm-badge ${ACCESS_STATUS_BADGES[status] ?? ''}`.trim()}>
        {knownText(t, `admin.access.status.${status}`, status)}
      </span>
    ),
  },
  {
    name: 'actions',
    // The present status decides the buttons: a pending request can be approved or rejected, an
    // approved one only reopened, and a rejected one approved or reopened. Any other status gets
    // the same two buttons as a rejected one.
    cell: ({ uid, status: from }) => {
      // Takes the new status and returns the click handler, so `decide('approved')` in the markup
      // sends nothing yet. `from` is the status this row was drawn with, sent along with the new
      // one.
      const decide = (status: RequestStatus) => () => run(() => adminSetAccess({ uid, status, from }))
      return (
        <div className="bm-row bm-desk-actions">
          {from !== 'approved' && (
            <BusyButton className="bm-btn bm-btn-primary bm-btn-small" onClick={decide('approved')}>
              {t('admin.access.approve')}
            </BusyButton>
          )}
          {from === 'pending' && (
            <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={decide('rejected')}>
              {t('admin.access.reject')}
            </BusyButton>
          )}
          {from !== 'pending' && (
            <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={decide('pending')}>
              {t('admin.access.reopen')}
            </BusyButton>
          )}
        </div>
      )
    },
  },
]
