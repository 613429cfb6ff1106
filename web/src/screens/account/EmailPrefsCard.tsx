/*
 * Lists the email preferences as checkboxes and saves each toggle right away, without a save
 * button. The stored preferences come from a hook, and a local choice covers them while a save is
 * running.
 */
import { useState } from 'react'
import { Check } from '../../components/forms/Check.tsx'
import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { AccountCard } from '../../components/ui/AccountCard.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import {
  EMAIL_PREF_KEYS,
  type EmailPrefs,
  saveEmailPrefs,
  useEmailPrefs,
} from '../../data/account/emailPrefs.ts'
import { useT } from '../../i18n/useT.ts'

export function EmailPrefsCard() {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  const { item: stored, ...live } = useEmailPrefs(uid)
  const [chosen, setChosen] = useState<EmailPrefs | null>(null)
  const { error, attempt } = useAttempt()
  // Without a choice or a stored value there is nothing to toggle, so the loading or error state
  // takes the place of the checkboxes.
  const prefs = chosen ?? stored

  /** Shows the change at once. After the save, the stored value is shown again, so that a failed change is undone. */
  async function handleToggle(key: keyof EmailPrefs) {
    if (!prefs) return
    // Starts from the values on screen, including a toggle still being saved, so that a second
    // click doesn't revert the first.
    const next = { ...prefs, [key]: !prefs[key] }
    setChosen(next)
    await attempt(() => saveEmailPrefs(uid, next))
    // Compares by identity. If a second toggle was made during this save, `latest` is already the
    // newer object and must stay until its own save ends.
    setChosen((latest) => (latest === next ? null : latest))
  }

  return (
    <AccountCard title={t('account.emails')}>
      <p className="bm-secondary">{t('account.emailsText')}</p>
      {!prefs && <LoadingOrError list={live} />}
      {prefs &&
        EMAIL_PREF_KEYS.map((key) => (
          <Check
            key={key}
            checked={prefs[key]}
            hint={t(`account.pref.${key}Hint`)}
            onChange={() => handleToggle(key)}
          >
            {t(`account.pref.${key}`)}
          </Check>
        ))}
      {error && <Message tone="danger">{error}</Message>}
    </AccountCard>
  )
}
