/*
 * Lists the platform admins, with a button to remove each one and a form to add another by email.
 * The list comes from `useAdminLoad`, and both changes go through its `run`, so they share its
 * busy and error state with the refresh bar. Removal asks for confirmation first, while adding
 * doesn't.
 */
import { UserMinus } from 'lucide-react'
import { type FormEvent, useState } from 'react'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import { adminAddAdmin, adminListAdmins, adminRemoveAdmin } from '../../data/admin/operations.ts'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { RefreshBar } from './RefreshBar.tsx'
import { useAdminLoad } from './useAdminLoad.ts'

export function AdminsTab() {
  const { t } = useT()
  const { user } = useAuth()
  const { data, error, busy, reload, run } = useAdminLoad(adminListAdmins)
  const [email, setEmail] = useState('')
  const [isAdding, setIsAdding] = useState(false)

  async function handleRemove(uid: string) {
    const isSure = await askConfirm({
      message: t('admin.removeConfirm'),
      confirmLabel: t('settings.remove'),
      danger: true,
    })
    // The request is passed as a function, so nothing is sent until `run` calls it, and a declined
    // confirmation never gets that far.
    if (isSure) await run(() => adminRemoveAdmin({ uid }))
  }

  async function handleAdd(event: FormEvent) {
    // Without this the browser would submit the form itself and reload the page.
    event.preventDefault()
    // Pressing Enter in the field can submit the form again while the first request is still
    // running.
    if (isAdding) return
    setIsAdding(true)
    await run(async () => {
      await adminAddAdmin({ email })
      // Runs only after the request has succeeded, so a failed address stays in the field for
      // another try. If the admin has typed a different address in the meantime, `latest` no
      // longer equals the submitted `email` and is kept.
      setEmail((latest) => (latest === email ? '' : latest))
    })
    setIsAdding(false)
  }

  // The signed-in admin's own row gets the "you" mark in place of a remove button. A row without
  // an email shows its uid as the heading.
  return (
    <>
      <section className="bm-card bm-stack" aria-label={t('admin.tab.admins')}>
        <RefreshBar busy={busy} reload={reload} error={error} />
        <ul className="bm-desk-lines">
          {data?.items?.map(({ uid, email }) => (
            <li key={uid}>
              <div>
                <strong>{email || uid}</strong>
                <p className="bm-small bm-muted">
                  {uid}
                  {uid === user?.uid && ` · ${t('settings.you')}`}
                </p>
              </div>
              {uid !== user?.uid && (
                <BusyButton
                  className="bm-btn bm-btn-ghost bm-btn-small bm-btn-icon"
                  icon={<UserMinus size={16} aria-hidden />}
                  title={t('settings.remove')}
                  aria-label={t('settings.remove')}
                  onClick={() => handleRemove(uid)}
                />
              )}
            </li>
          ))}
        </ul>
      </section>
      <form className="bm-card bm-row" onSubmit={handleAdd}>
        <input
          type="email"
          required
          className="bm-input bm-desk-field"
          aria-label={t('admin.addAdminPlaceholder')}
          placeholder={t('admin.addAdminPlaceholder')}
          value={email}
          onChange={({ target }) => setEmail(target.value)}
        />
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={isAdding}>
          {t('admin.addAdmin')}
        </BusyButton>
      </form>
    </>
  )
}
