/*
 * Lets a user without access ask for it. The answers live in one state object, which is passed
 * whole to `requestAccess` when the button is pressed, and a failure is shown above that button.
 */
import { type ChangeEvent, useState } from 'react'
import { Field } from '../../../../components/forms/Field.tsx'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { AccessCard } from '../../../../components/layout/AccessCard.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useAuth } from '../../../../context/AuthContext.tsx'
import { requestAccess } from '../../../../context/accountOperations.ts'
import { useT } from '../../../../i18n/useT.ts'
import { AccessFooter } from './AccessFooter.tsx'
import type { GateCardProps } from './gateCardProps.ts'

export function RequestAccessForm({ notice }: GateCardProps) {
  const { t } = useT()
  const { user } = useAuth()
  // The keys must equal the `name` attributes of the fields below. The display name is only a
  // starting value, so a later change of `user` doesn't overwrite what has been typed.
  const [request, setRequest] = useState({
    name: user?.displayName ?? '',
    company: '',
    website: '',
    reason: '',
  })
  const { error, fail } = useAttempt()

  // Serves all the fields: typing in the one named `company` replaces `company` and copies the
  // rest. Building on `latest` keeps both changes if two arrive before the next render, as can
  // happen when the browser fills in several fields.
  const handleChange = ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) =>
    setRequest((latest) => ({ ...latest, [target.name]: target.value }))

  // Only the name is required, and one of spaces only leaves the button disabled.
  return (
    <AccessCard title={t('access.request.title')} notice={notice}>
      <p>{t('access.request.text')}</p>
      <Field label={t('access.request.name')}>
        <input name="name" maxLength={80} autoComplete="name" value={request.name} onChange={handleChange} />
      </Field>
      <Field label={t('access.request.company')}>
        <input
          name="company"
          maxLength={100}
          autoComplete="organization"
          value={request.company}
          onChange={handleChange}
        />
      </Field>
      <Field label={t('access.request.website')}>
        <input name="website" maxLength={200} value={request.website} onChange={handleChange} />
      </Field>
      <Field label={t('access.request.reason')}>
        <textarea name="reason" rows={3} maxLength={500} value={request.reason} onChange={handleChange} />
      </Field>
      {error && <Message tone="danger">{error}</Message>}
      <BusyButton
        className="bm-btn bm-btn-primary"
        disabled={!request.name.trim()}
        // Needs no message of success, because `OnboardingScreen` replaces this form once the request is stored.
        // An earlier error stays until then, so that the buttons below don't move.
        onClick={() => requestAccess(request)}
        onError={fail}
      >
        {t('access.request.send')}
      </BusyButton>
      <AccessFooter />
    </AccessCard>
  )
}
