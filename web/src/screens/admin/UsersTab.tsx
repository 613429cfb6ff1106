/*
 * Lists the user accounts in a table and lets an admin delete them. `useAdminLoad` supplies the
 * rows, and a confirmed deletion goes through its `run`, so progress and errors show in the same
 * refresh bar as loading does. The signed-in user is needed only to leave the delete button out of
 * their own row.
 */
import { Trash2 } from 'lucide-react'
import type { AdminUserRow } from '../../../../shared/admin/lists.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import { adminDeleteUser, adminListUsers } from '../../data/admin/operations.ts'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { type DeskColumn, DeskTable } from './DeskTable.tsx'
import { formatNumber, formatShortDate } from './format.ts'
import { RefreshBar } from './RefreshBar.tsx'
import { useAdminLoad } from './useAdminLoad.ts'

export function UsersTab() {
  const { t } = useT()
  const { user } = useAuth()
  const { data, error, busy, reload, run } = useAdminLoad(adminListUsers)

  // The confirmation names the email, which a person can recognise, but the request identifies the
  // account by uid. Returning early on a declined dialog isn't needed, since nothing follows the
  // request.
  async function handleDelete({ uid, email }: AdminUserRow) {
    const isSure = await askConfirm({
      message: t('admin.deleteUserConfirm', { email }),
      confirmLabel: t('admin.deleteUser'),
      danger: true,
    })
    if (isSure) await run(() => adminDeleteUser({ uid }))
  }

  // Built inside the component because the last cell uses `user` and `handleDelete`. The array is
  // new on each render, so the memoised rows of `DeskTable` render again along with this tab.
  const columns: DeskColumn<AdminUserRow>[] = [
    {
      name: 'user',
      label: t('admin.col.user'),
      cell: ({ uid, email, displayName }) => (
        <>
          <strong>{email}</strong>
          <p className="bm-small bm-muted">
            {displayName} · {uid}
          </p>
        </>
      ),
    },
    {
      name: 'workspaces',
      label: t('admin.col.workspaces'),
      isNumber: true,
      cell: ({ workspaceIds }) => formatNumber(workspaceIds.length),
    },
    {
      name: 'created',
      label: t('admin.col.created'),
      cell: ({ createdAt }) => <span className="bm-desk-whole">{formatShortDate(createdAt)}</span>,
    },
    {
      name: 'actions',
      // This column has no label, so `DeskTable` puts a plain cell in the header instead of a
      // column heading. The admin badge doesn't affect the button: other admins can be deleted
      // from here too.
      cell: (row) => (
        <div className="bm-row bm-desk-actions">
          {row.isAdmin && <span className="bm-badge bm-badge-accent">{t('admin.adminBadge')}</span>}
          {row.uid !== user?.uid && (
            <BusyButton
              className="bm-btn bm-btn-danger bm-btn-small bm-btn-icon"
              icon={<Trash2 size={16} aria-hidden />}
              title={t('admin.deleteUser')}
              aria-label={t('admin.deleteUser')}
              onClick={() => handleDelete(row)}
            />
          )}
        </div>
      ),
    },
  ]

  return (
    <>
      <RefreshBar busy={busy} reload={reload} error={error} />
      <DeskTable
        name={t('admin.tab.users')}
        columns={columns}
        rows={data?.items ?? []}
        keyOf={({ uid }) => uid}
        empty={!busy && data !== null && t('admin.empty')}
      />
    </>
  )
}
