/*
 * Grants access to an account by its email address, without a request in the list. The parent's
 * `run` carries the call, so its outcome is handled together with the rest of the tab.
 */
import { useState } from 'react'
import { Field } from '../../../components/forms/Field.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { adminSetAccess } from '../../../data/admin/operations.ts'
import { useT } from '../../../i18n/useT.ts'
import type { Run } from '../useAdminLoad.ts'

/** Lets a person who has an account create workspaces, even if they haven't asked for early access. */
export function GrantAccessCard({ run }: { run: Run }) {
  const { t } = useT()
  const [email, setEmail] = useState('')

  const handleGrantAccess = () =>
    run(async () => {
      // No `from` is sent, unlike in the request table, because the present status isn't known
      // here.
      await adminSetAccess({ email: email.trim(), status: 'approved' })
      // Reached only after a successful call, so a failed address stays in place. The comparison
      // uses the untrimmed `email`, as the field holds it, and keeps anything typed during the
      // request.
      setEmail((latest) => (latest === email ? '' : latest))
    })

  return (
    <section className="bm-card bm-stack">
      <Field label={t('admin.access.letIn')}>
        <input
          type="email"
          placeholder={t('settings.inviteEmail')}
          value={email}
          onChange={({ target }) => setEmail(target.value)}
        />
      </Field>
      <BusyButton className="bm-btn bm-btn-primary" disabled={!email.trim()} onClick={handleGrantAccess}>
        {t('admin.access.approve')}
      </BusyButton>
      <p className="bm-small bm-muted">{t('admin.access.letInHint')}</p>
    </section>
  )
}
