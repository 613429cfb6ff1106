import { Field } from '../../components/forms/Field.tsx'
import { SaveRow } from '../../components/forms/SaveRow.tsx'
import { useKeptFields } from '../../components/forms/useKeptFields.ts'
import { useSubmit } from '../../components/forms/useSubmit.ts'
import { useBriefly } from '../../components/hooks/useBriefly.ts'
import { AccountCard } from '../../components/ui/AccountCard.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import { LOCALE_NAMES } from '../../i18n/locales.ts'
import { availableLocales } from '../../i18n/messages.ts'
import { useT } from '../../i18n/useT.ts'

export function ProfileCard() {
  const { t, locale, setLocale } = useT()
  const { user, updateDisplayName } = useAuth()
  const kept = useKeptFields<{ name?: string }>('profile', {}, { untilLeft: true })
  const { name = user?.displayName ?? '' } = kept.fields
  const [isSaved, showSaved] = useBriefly(2000)

  const { busy, error, handleSubmit } = useSubmit(async () => {
    await updateDisplayName(name.trim())
    kept.reset(kept.fields)
    showSaved()
  })

  return (
    <AccountCard title={t('account.profile')}>
      <form className="bm-stack" onSubmit={handleSubmit}>
        <Field label={t('settings.name')}>
          <input
            autoComplete="name"
            value={name}
            onChange={(event) => kept.change({ name: event.target.value })}
          />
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
        <SaveRow busy={busy} isSaved={isSaved} />
      </form>
    </AccountCard>
  )
}
