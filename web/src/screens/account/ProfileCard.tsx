/*
 * Shows the display name, the email address and the language of the user. Only the name is part of
 * the form state and waits for a save, which passes it on without surrounding spaces. A new
 * language goes to `setLocale` as soon as it is picked, and the email field is disabled.
 */
import { useEffect } from 'react'
import { MAX_DISPLAY_NAME_LENGTH } from '../../../../shared/account/userDoc.ts'
import { Field } from '../../components/forms/Field.tsx'
import { RecordForm } from '../../components/forms/RecordForm.tsx'
import { useForm } from '../../components/forms/useForm.ts'
import { AccountCard } from '../../components/ui/AccountCard.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import { LOCALE_NAMES } from '../../i18n/locales.ts'
import { availableLocales } from '../../i18n/messages.ts'
import { useT } from '../../i18n/useT.ts'

export function ProfileCard() {
  const { t, locale, setLocale } = useT()
  const { user, refreshUser, updateDisplayName } = useAuth()
  // A user without a display name starts with an empty string, which keeps the input controlled.
  const edit = useForm({ name: user?.displayName ?? '' })
  const { name } = edit.fields

  // The name may have changed in another tab or on another device.
  useEffect(() => {
    // The user didn't ask for this refresh, so a failure is ignored silently. The next focus tries
    // again.
    const refresh = () => void refreshUser().catch(() => {})
    window.addEventListener('focus', refresh)
    // Needs the same function reference that was added. Otherwise listeners would pile up whenever
    // `refreshUser` changes, and would outlive the card.
    return () => window.removeEventListener('focus', refresh)
  }, [refreshUser])

  return (
    <AccountCard title={t('account.profile')}>
      <RecordForm
        edit={edit}
        canEdit
        onSave={(showSaved) => edit.save(() => updateDisplayName(name.trim())).then(showSaved)}
      >
        <Field label={t('settings.name')}>
          <input
            autoComplete="name"
            maxLength={MAX_DISPLAY_NAME_LENGTH}
            value={name}
            onChange={({ target }) => edit.change({ name: target.value })}
          />
        </Field>
        <Field label={t('account.email')} hint={t('account.emailHint')}>
          <input type="email" value={user?.email ?? ''} disabled />
        </Field>
        <Field label={t('settings.language')}>
          <select value={locale} onChange={({ target }) => setLocale(target.value)}>
            {availableLocales().map((code) => (
              <option key={code} value={code}>
                {LOCALE_NAMES[code]}
              </option>
            ))}
          </select>
        </Field>
      </RecordForm>
    </AccountCard>
  )
}
