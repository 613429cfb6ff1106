/*
 * Lets an operator set how sign-up works, let in one address and decide on requests for access.
 * `useAdminLoad` supplies the list and the stored mode, and its `run` is handed to both cards and
 * to the table's buttons, so their operations share one path. The filter works on the loaded list
 * in the browser and needs no new request. The columns are built outside the component and
 * memoised.
 */
import { RefreshCw } from 'lucide-react'
import { useMemo, useState } from 'react'
import type { SignupAccess } from '../../../../shared/account/accessGate.ts'
import type { AccessRequest } from '../../../../shared/admin/lists.ts'
import { Field } from '../../components/forms/Field.tsx'
import { useKeptFields } from '../../components/forms/useKeptFields.ts'
import { useSteadyEvents } from '../../components/hooks/useSteadyEvents.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { PressedTabs } from '../../components/ui/PressedTabs.tsx'
import { adminListAccessRequests, adminSetAccess, adminSetSignupMode } from '../../data/admin/operations.ts'
import { knownText } from '../../i18n/knownText.ts'
import { type T, useT } from '../../i18n/useT.ts'
import { DeskError } from './DeskError.tsx'
import { type DeskColumn, DeskTable } from './DeskTable.tsx'
import { formatNumber, formatShortDate } from './format.ts'
import { useAdminLoad } from './useAdminLoad.ts'

const ACCESS_FILTERS = ['pending', 'approved', 'rejected', 'all'] as const

type AccessFilter = (typeof ACCESS_FILTERS)[number]

/**
 * `Partial` makes a lookup possibly undefined, so the status column has to handle a status without
 * a badge colour.
 */
const ACCESS_STATUS_BADGES: Partial<Record<string, string>> = {
  pending: 'bm-badge-warn',
  approved: 'bm-badge-ok',
  rejected: 'bm-badge-danger',
}

const MODES = { approval: 'admin.access.modeApproval', open: 'admin.access.modeOpen' } as const

/**
 * Serves both the shown rows and the counts on the tabs, so a tab's number matches the rows it
 * shows. With two pending requests and one approved, 'pending' gives 2 and 'all' gives 3.
 */
const fits = (filter: AccessFilter, { status }: AccessRequest) => filter === 'all' || status === filter

type Run = ReturnType<typeof useAdminLoad>['run']

/**
 * One shared array keeps the same identity between renders. A new `[]` each time would make the
 * `useMemo` for the rows run again on every render before the data arrives.
 */
const NONE: never[] = []
const uidOf = ({ uid }: AccessRequest) => uid

/** Who may create a workspace. */
export function AccessTab() {
  const { t } = useT()
  const { data, error, reload, run } = useAdminLoad(adminListAccessRequests)
  const [filter, setFilter] = useState<AccessFilter>('pending')
  const requests = data?.items ?? NONE
  const events = useSteadyEvents({ run })
  // The memo depends on `events` instead of on `run` itself, and the buttons in the cells call
  // `events.run`.
  const columns = useMemo(() => columnsFor(t, events.run), [t, events])
  const shown = useMemo(() => requests.filter((request) => fits(filter, request)), [requests, filter])

  return (
    <>
      <DeskError error={error} />
      <div className="bm-desk-pair">
        <ModeCard stored={data?.mode} isKnown={data !== null} run={run} />
        <LetInCard run={run} />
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
              n: formatNumber(requests.filter((request) => fits(value, request)).length),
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

interface ModeCardProps {
  stored: SignupAccess['mode'] | undefined
  isKnown: boolean
  run: Run
}

/**
 * Until the data has loaded, `stored` falls back to 'approval' just to give the select a value.
 * `isKnown` keeps the button disabled meanwhile, so this assumed mode cannot be saved.
 */
function ModeCard({ stored = 'approval', isKnown, run }: ModeCardProps) {
  const { t } = useT()
  const [chosen, setChosen] = useState<SignupAccess['mode'] | null>(null)
  // Null means that the operator has chosen nothing and the select follows `stored`. With
  // 'approval' stored and 'open' chosen, `mode` is 'open' and the button is enabled; choosing
  // 'approval' again disables it.
  const mode = chosen ?? stored

  async function handleSave() {
    // The choice is dropped only if `run` gives a truthy result, after which the select follows
    // `stored` again. Otherwise the choice stays, ready for another try.
    if (await run(() => adminSetSignupMode({ mode }))) setChosen(null)
  }

  return (
    <section className="bm-card bm-stack">
      <Field label={t('admin.access.mode')}>
        <select value={mode} onChange={({ target }) => setChosen(target.value as SignupAccess['mode'])}>
          {Object.entries(MODES).map(([value, text]) => (
            <option key={value} value={value}>
              {t(text)}
            </option>
          ))}
        </select>
      </Field>
      <BusyButton
        className="bm-btn bm-btn-primary"
        disabled={!isKnown || mode === stored}
        onClick={handleSave}
      >
        {t('admin.access.saveMode')}
      </BusyButton>
      <p className="bm-small bm-muted">{t('admin.access.modeHint')}</p>
    </section>
  )
}

function LetInCard({ run }: { run: Run }) {
  const { t } = useT()
  const { fields, change, reset } = useKeptFields('letIn', { email: '' })
  // The trimmed address is what is sent, and it also decides whether the button is enabled, so a
  // field with only spaces cannot be submitted.
  const email = fields.email.trim()

  async function handleLetIn() {
    // No `uid` or `from` is sent, unlike in the table, because there may be no request for this
    // address. `fields` holds the values as they were when the button was pressed, and they stay
    // in place if `run` gives a falsy result.
    if (await run(() => adminSetAccess({ email, status: 'approved' }))) reset(fields)
  }

  return (
    <section className="bm-card bm-stack">
      <Field label={t('admin.access.letIn')}>
        <input
          type="email"
          placeholder={t('settings.inviteEmail')}
          value={fields.email}
          onChange={({ target }) => change({ email: target.value })}
        />
      </Field>
      <BusyButton className="bm-btn bm-btn-primary" disabled={!email} onClick={handleLetIn}>
        {t('admin.access.approve')}
      </BusyButton>
      <p className="bm-small bm-muted">{t('admin.access.letInHint')}</p>
    </section>
  )
}

/**
 * Takes `t` and `run` as arguments instead of using hooks, so that `AccessTab` can call it inside
 * `useMemo`.
 */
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
    cell: ({ status }) => (
      <span className={`bm-badge ${ACCESS_STATUS_BADGES[status] ?? ''}`.trim()}>
        {knownText(t, `admin.access.status.${status}`, status)}
      </span>
    ),
  },
  {
    name: 'actions',
    // A pending request can be approved or rejected, an approved one only reopened, and a rejected
    // one approved or reopened. Reopening sets the status back to 'pending'.
    cell: ({ uid, status: from }) => {
      // `decide` returns the click handler, so nothing runs during rendering. `from` sends along
      // the status that this row showed when the operator decided.
      const decide = (status: string) => () => run(() => adminSetAccess({ uid, status, from }))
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
