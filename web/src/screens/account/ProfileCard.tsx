import { useState } from 'react'
import { AccountCard } from '../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Field } from '../../components/ui/Field.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { SavedNote } from '../../components/ui/SavedNote.tsx'
import { useAttempt } from '../../components/ui/useAttempt.ts'
import { useBriefly } from '../../components/ui/useBriefly.ts'
import { useAuth } from '../../context/AuthContext.tsx'
import { LOCALE_NAMES } from '../../i18n/locales.ts'
import { availableLocales } from '../../i18n/messages.ts'
import { useT } from '../../i18n/useT.ts'

export function ProfileCard() {
  const { t, locale, setLocale } = useT()
  const { user, updateDisplayName } = useAuth()
  const [name, setName] = useState(user?.displayName ?? '')
  const [isSaved, showSaved] = useBriefly(2000)
  const { error, attempt } = useAttempt()

  async function handleSave() {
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
        <BusyButton className="bm-btn bm-btn-primary" onClick={() => attempt(handleSave)}>
          {t('settings.save')}
        </BusyButton>
        <SavedNote isShown={isSaved} />
      </div>
    </AccountCard>
  )
}
