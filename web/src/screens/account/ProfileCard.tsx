import { useState } from 'react'
import { AccountCard } from '../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Field } from '../../components/ui/Field.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { SavedNote } from '../../components/ui/SavedNote.tsx'
import { useBriefly } from '../../components/ui/useBriefly.ts'
import { useAuth } from '../../context/AuthContext.tsx'
import { errorText } from '../../i18n/errorText.ts'
import { LOCALE_NAMES } from '../../i18n/locales.ts'
import { availableLocales } from '../../i18n/messages.ts'
import { useT } from '../../i18n/useT.ts'

export function ProfileCard() {
  const { t, locale, setLocale } = useT()
  const { user, updateDisplayName } = useAuth()
  const [name, setName] = useState(user?.displayName ?? '')
  const [isSaved, showSaved] = useBriefly(2000)
  const [error, setError] = useState('')

  async function handleSave() {
    setError('')
    await updateDisplayName(name.trim())
    showSaved()
  }

  return (
    <AccountCard title={t('account.profile')}>
      <Field label={t('settings.name')}>
        <input autoComplete="name" value={name} onChange={(event) => setName(event.target.value)} />
      </Field>
      <Field label={t('account.email')} hint={t('account.emailHint')}>
        <input type="email" value={user?.email ?? ''} disabled />
      </Field>
      <Field label={t('settings.language')}>
        <select value={locale} onChange={(event) => setLocale(event.target.value)}>
          {availableLocales().map((code) => (
            <option key={code} value={code}>
              {LOCALE_NAMES[code]}
            </option>
          ))}
        </select>
      </Field>
      {error && <Message tone="danger">{error}</Message>}
      <div className="bm-row">
        <BusyButton
          className="bm-btn bm-btn-primary"
          onClick={handleSave}
          onError={(failure) => setError(errorText(t, failure))}
        >
          {t('settings.save')}
        </BusyButton>
        <SavedNote isShown={isSaved} />
      </div>
    </AccountCard>
  )
}
