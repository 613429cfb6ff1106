/*
 * Lists the workspaces and lets an admin open, transfer, switch features of, suspend or delete
 * each one. A click in a row goes through the shared event object to `useAdminLoad`, whose `run`
 * carries the change and whose `fail` takes errors from opening. The columns and table functions
 * keep their identity between renders, so that the memoised rows aren't drawn again needlessly.
 * Running deletions are kept in a module-level map, which the handlers, the row buttons and a
 * reopened tab all consult.
 */
import { LogIn, Trash2 } from 'lucide-react'
import { useEffect, useMemo } from 'react'
import type { AdminWorkspaceRow } from '../../../../shared/admin/lists.ts'
import { useStableCallbacks } from '../../components/hooks/useStableCallbacks.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import {
  adminDeleteWorkspace,
  adminListWorkspaces,
  adminSetWorkspaceBrindlemail,
  adminSetWorkspacePages,
  adminTransferOwnership,
} from '../../data/admin/operations.ts'
import { type T, useT } from '../../i18n/useT.ts'
import { confirmDelete } from '../../services/confirm.ts'
import { formatBytes } from '../../utils/formatBytes.ts'
import { type DeskColumn, DeskTable } from './DeskTable.tsx'
import { formatNumber, formatShortDate } from './format.ts'
import { RefreshBar } from './RefreshBar.tsx'
import { toggleSuspension } from './toggleSuspension.ts'
import { useAdminLoad } from './useAdminLoad.ts'
import { useOpenWorkspace } from './useOpenWorkspace.ts'

const BUTTON = 'bm-btn bm-btn-ghost bm-btn-small'

/**
 * The running deletions by workspace id. Outside the component, they survive a switch to another tab of the admin area.
 */
const deletions = new Map<string, Promise<unknown>>()

// Constants, because `DeskTable` renders all rows again if it gets a new array or function.
const NO_ROWS: never[] = []
const idOf = ({ id }: AdminWorkspaceRow) => id
const isSuspended = ({ suspended }: AdminWorkspaceRow) => suspended

export function WorkspacesTab() {
  const { t } = useT()
  const { data, error, busy, reload, fail, run } = useAdminLoad(adminListWorkspaces)
  const openWorkspace = useOpenWorkspace()

  // The `columns` memo below depends on this object, so the table keeps its rows only as long as
  // `events` stays the same.
  const events = useStableCallbacks({
    // A workspace that is being deleted can't be opened. Opening isn't a change to the list, so it
    // bypasses `run` and hands its errors to `fail`.
    onOpen: ({ id }: AdminWorkspaceRow) => !deletions.has(id) && openWorkspace(id, 'calendar').catch(fail),

    async onTransfer({ id: wsId, name }: AdminWorkspaceRow) {
      // Cancelling the prompt gives null, which becomes undefined here, and an answer of only
      // spaces is trimmed to nothing. Neither one starts a transfer.
      const email = window.prompt(t('admin.transferPrompt', { name: name || wsId }))?.trim()
      if (email) await run(() => adminTransferOwnership({ wsId, email }))
    },

    // Sends the wanted state, not a request to flip it. If the row says true, `on` is false, and a
    // second click on the same stale row sends false again instead of switching back.
    // `onSwitchPages` works the same way.
    onSwitchEmail: ({ id: wsId, brindlemail }: AdminWorkspaceRow) =>
      run(() => adminSetWorkspaceBrindlemail({ wsId, on: !brindlemail })),

    onSwitchPages: ({ id: wsId, pages }: AdminWorkspaceRow) =>
      run(() => adminSetWorkspacePages({ wsId, on: !pages })),

    onSuspend: (row: AdminWorkspaceRow) => toggleSuspension(t, row, run),

    async onDelete({ id: wsId, name }: AdminWorkspaceRow) {
      // Stops a second deletion before the dialog opens, including one started before the tab was
      // reopened.
      if (deletions.has(wsId)) return
      const isSure = await confirmDelete(t, t('admin.deleteWorkspaceConfirm', { name: name || wsId }))
      if (!isSure) return
      const deletion = run(() => adminDeleteWorkspace({ wsId }))
      // Stored before the wait, so that the other handlers and a reopened tab can find the
      // deletion while it runs.
      deletions.set(wsId, deletion)
      await deletion
      // Once the deletion is over, its entry has to go, or the id would stay blocked for opening
      // and deleting.
      deletions.delete(wsId)
    },
  })
  const columns = useMemo(() => columnsFor(t, events), [t, events])

  // If the tab was reopened during a deletion, its list may still have the deleted workspace.
  useEffect(() => {
    // Only deletions that are in the map when this effect runs are followed, which on a first
    // visit is none. `onDelete` began waiting on the same promise earlier, so the entry is already
    // removed when `reload` is called.
    for (const deletion of deletions.values()) void deletion.then(reload)
  }, [reload])

  return (
    <>
      <RefreshBar busy={busy} reload={reload} error={error} />
      <DeskTable
        name={t('admin.tab.workspaces')}
        columns={columns}
        rows={data?.items ?? NO_ROWS}
        keyOf={idOf}
        isMuted={isSuspended}
        empty={!busy && data !== null && t('admin.empty')}
      />
    </>
  )
}

type RowEvents = Record<
  'onOpen' | 'onTransfer' | 'onSwitchEmail' | 'onSwitchPages' | 'onSuspend' | 'onDelete',
  (row: AdminWorkspaceRow) => unknown
>

/**
 * Depends only on its arguments, so the caller can memoise the result by `t` and `events`.
 */
const columnsFor = (t: T, events: RowEvents): DeskColumn<AdminWorkspaceRow>[] => [
  {
    name: 'workspace',
    label: t('admin.col.workspace'),
    cell: ({ id, name }) => (
      <>
        <strong>{name}</strong>
        <p className="bm-small bm-muted">{id}</p>
      </>
    ),
  },
  {
    name: 'owner',
    label: t('admin.col.owner'),
    // Falls back to the uid for an owner without an email.
    cell: ({ ownerEmail, ownerUid }) => ownerEmail || ownerUid,
  },
  ...(['member', 'channel', 'post'] as const).map((what) => ({
    name: what,
    label: t(`admin.col.${what}s`),
    isNumber: true,
    // One word yields the column name, the label key and the field: 'member' gives
    // `admin.col.members` and `memberCount`. A new entry needs both to exist.
    cell: (row: AdminWorkspaceRow) => formatNumber(row[`${what}Count`]),
  })),
  {
    name: 'storage',
    label: t('admin.col.storage'),
    isNumber: true,
    cell: ({ storageBytes }) => <span className="bm-desk-whole">{formatBytes(storageBytes)}</span>,
  },
  {
    name: 'created',
    label: t('admin.col.created'),
    cell: ({ createdAt }) => <span className="bm-desk-whole">{formatShortDate(createdAt)}</span>,
  },
  { name: 'actions', cell: (row) => <Actions row={row} {...events} /> },
]

/**
 * The rest pattern gathers the six handlers, and each button passes the whole row to its own. The
 * handler's result is returned from `onClick`, so the button receives the promise of an
 * asynchronous action.
 */
function Actions({ row, ...events }: RowEvents & { row: AdminWorkspaceRow }) {
  const { t } = useT()
  // These flags choose labels that name the next action, not the current state. With `pages` true
  // the button reads as switching off, which matches the `on: false` that the handler sends.
  const { brindlemail, pages, suspended } = row
  return (
    <div className="bm-row bm-desk-actions">
      <BusyButton
        className={BUTTON}
        icon={<LogIn size={16} aria-hidden />}
        title={t('admin.open')}
        onClick={() => events.onOpen(row)}
      >
        {t('admin.open')}
      </BusyButton>
      <BusyButton className={BUTTON} title={t('admin.transferHint')} onClick={() => events.onTransfer(row)}>
        {t('admin.transfer')}
      </BusyButton>
      <BusyButton
        className={BUTTON}
        title={t('admin.brindlemailHint')}
        onClick={() => events.onSwitchEmail(row)}
      >
        {t(brindlemail ? 'admin.brindlemailOff' : 'admin.brindlemailOn')}
      </BusyButton>
      <BusyButton className={BUTTON} title={t('admin.pagesHint')} onClick={() => events.onSwitchPages(row)}>
        {t(pages ? 'admin.pagesOff' : 'admin.pagesOn')}
      </BusyButton>
      <BusyButton
        className="bm-btn bm-btn-secondary bm-btn-small"
        title={t('admin.suspendHint')}
        onClick={() => events.onSuspend(row)}
      >
        {t(suspended ? 'admin.unsuspend' : 'admin.suspend')}
      </BusyButton>
      <BusyButton
        className="bm-btn bm-btn-danger bm-btn-small bm-btn-icon"
        icon={<Trash2 size={16} aria-hidden />}
        title={t('admin.deleteWorkspace')}
        aria-label={t('admin.deleteWorkspace')}
        busy={deletions.has(row.id) || undefined}
        onClick={() => events.onDelete(row)}
      />
    </div>
  )
}
