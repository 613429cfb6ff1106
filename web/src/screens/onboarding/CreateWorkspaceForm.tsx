/*
 * Shows the form that creates a workspace, both for a first-time user and for someone adding
 * another. Submitting sends the name, time zone and current language, then goes to the new
 * workspace. If that fails, the form stays filled in and shows an error. The title and the link
 * below the form depend on whether the user already has a workspace.
 */
import { CircleUserRound } from 'lucide-react'
import { type FormEvent, useState } from 'react'
import { Link, useNavigate, useSearchParams } from 'react-router'
import { DEFAULT_TIMEZONE, TIMEZONES } from '../../../../shared/workspaces.ts'
import { AccessCard } from '../../components/layout/AccessCard.tsx'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Field } from '../../components/ui/Field.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { createWorkspace } from '../../data/workspaces.ts'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { takeGoPath } from '../../utils/goTargets.ts'

export function CreateWorkspaceForm() {
  const { t, locale } = useT()
  const { workspaces } = useWorkspace()
  const [query] = useSearchParams()
  const navigate = useNavigate()
  const [name, setName] = useState('')
  // Typed as a plain string, because the select reports its value as one and not as a particular
  // zone.
  const [timezone, setTimezone] = useState<string>(DEFAULT_TIMEZONE)
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState('')
  // With a workspace to go back to, the link below cancels and leads to the start page. Without
  // one it leads to the account page instead. The query `new=1` changes only the title.
  const hasWorkspaces = workspaces.length > 0

  async function handleSubmit(event: FormEvent) {
    // Without this the browser would submit the form itself and reload the page.
    event.preventDefault()
    // A form can be submitted again with Enter, and a second request while the first is running
    // could create two workspaces.
    if (busy) return
    setBusy(true)
    // Removes the message of the last attempt, so it doesn't stand there during the new one.
    setError('')
    try {
      // Spaces around the name are not sent. The button is disabled for a name of spaces alone,
      // which `required` would let through.
      const { wsId } = await createWorkspace({ name: name.trim(), timezone, locale })
      // A path from `takeGoPath` goes before the dashboard. Replacing the history entry keeps the
      // Back button from returning to the form that was just submitted.
      navigate(takeGoPath(wsId) ?? `/w/${wsId}/dashboard`, { replace: true })
    } catch (failure) {
      // The general message is used when `errorText` gives an empty text, since an empty error
      // would show nothing at all.
      setError(errorText(t, failure) || t('onboarding.err.create'))
    } finally {
      // Runs after success and failure alike; after a failure the button must work again for a new
      // try.
      setBusy(false)
    }
  }

  return (
    <AccessCard
      title={t(query.get('new') === '1' || hasWorkspaces ? 'onboarding.newWorkspace' : 'onboarding.welcome')}
      subtitle={t('onboarding.subtitle')}
    >
      <form className="bm-stack" onSubmit={handleSubmit}>
        <Field label={t('onboarding.brandName')}>
          <input
            name="brand"
            required
            minLength={2}
            maxLength={60}
            placeholder={t('onboarding.brandPlaceholder')}
            // biome-ignore lint/a11y/noAutofocus: the page has this one purpose.
            autoFocus
            value={name}
            onChange={(event) => setName(event.target.value)}
          />
        </Field>
        <Field label={t('onboarding.timezone')}>
          <select value={timezone} onChange={(event) => setTimezone(event.target.value)}>
            {TIMEZONES.map((zone) => (
              <option key={zone}>{zone}</option>
            ))}
          </select>
        </Field>
        {error && <Message tone="danger">{error}</Message>}
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!name.trim()}>
          {t('onboarding.create')}
        </BusyButton>
      </form>
      {hasWorkspaces ? (
        <Link className="bm-btn bm-btn-ghost bm-btn-small" to="/">
          {t('onboarding.cancel')}
        </Link>
      ) : (
        <Link className="bm-btn bm-btn-ghost bm-btn-small" to="/account">
          <CircleUserRound size={16} aria-hidden />
          {t('nav.account')}
        </Link>
      )}
    </AccessCard>
  )
}
