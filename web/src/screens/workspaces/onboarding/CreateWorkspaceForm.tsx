/*
 * Asks for the name, industry and time zone of a new workspace and creates it. Submitting first
 * waits for the workspace, then starts the industry seed in the background and hands the new id to
 * the parent, which decides what comes next. The same form serves a first workspace and a further
 * one, with a different heading and footer.
 */
import { type KeyboardEvent, type ReactNode, useState } from 'react'
import { Link, useSearchParams } from 'react-router'
import type { Industry } from '../../../../../shared/workspaces/industries.ts'
import { DEFAULT_TIMEZONE } from '../../../../../shared/workspaces/workspaces.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { AccessCard } from '../../../components/layout/AccessCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { seedIndustry } from '../../../data/workspaces/seedIndustry.ts'
import { createWorkspace, WORKSPACE_NAME_INPUT } from '../../../data/workspaces/workspaces.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { listTimeZones } from '../../../utils/listTimeZones.ts'
import { AccessFooter } from './gate/AccessFooter.tsx'
import { OtherAccountButton } from './gate/OtherAccountButton.tsx'
import { IndustryChoice } from './IndustryChoice.tsx'

interface CreateWorkspaceFormProps {
  notice: ReactNode
  /**
   * Called once the workspace exists, though its industry seed may still be running.
   */
  onCreated: (wsId: string) => void
}

export function CreateWorkspaceForm({ notice, onCreated }: CreateWorkspaceFormProps) {
  const { t, locale } = useT()
  const { user } = useAuth()
  const { workspaces } = useWorkspace()
  // With `?new=1` in the address, the heading speaks of a new workspace even if the user has none
  // yet.
  const [query] = useSearchParams()
  const [name, setName] = useState('')
  const [industry, setIndustry] = useState<Industry | null>(null)
  const [timezone, setTimezone] = useState<string>(DEFAULT_TIMEZONE)
  // Also decides the way out: a user with a workspace can cancel and go to `/`, and one without
  // gets the account links instead.
  const hasWorkspaces = workspaces.length > 0

  // The second function supplies the text for a failure, with a general message where `errorText`
  // returns nothing.
  const { busy, error, handleSubmit } = useSubmit(
    async () => {
      // Trimmed like the check on the button, which stays disabled for a name of spaces only.
      const { wsId } = await createWorkspace({ name: name.trim(), timezone, locale })
      // The industry is optional: without one, the workspace is created and nothing is seeded.
      if (industry && user) {
        // No need to wait: the writes are queued locally until the server has them.
        seedIndustry({ wsId, uid: user.uid, industry, lang: locale }).catch((failure) =>
          console.warn('industry seed failed', failure),
        )
      }
      // Reached even if the seed fails later, since that failure is only logged and the workspace
      // is usable without it.
      onCreated(wsId)
    },
    (failure) => errorText(t, failure) || t('onboarding.err.create'),
  )

  return (
    <AccessCard
      title={t(query.get('new') === '1' || hasWorkspaces ? 'onboarding.newWorkspace' : 'onboarding.welcome')}
      subtitle={t('onboarding.subtitle')}
      notice={notice}
    >
      <form className="bm-stack" onSubmit={handleSubmit}>
        <Field label={t('onboarding.brandName')}>
          <input
            {...WORKSPACE_NAME_INPUT}
            name="brand"
            placeholder={t('onboarding.brandPlaceholder')}
            // biome-ignore lint/a11y/noAutofocus: the form is the page's only purpose.
            autoFocus
            enterKeyHint="done"
            value={name}
            onChange={(event) => setName(event.target.value)}
            onKeyDown={closeTouchKeyboard}
          />
        </Field>
        <IndustryChoice value={industry} onChange={setIndustry} />
        <Field label={t('onboarding.timezone')}>
          <select value={timezone} onChange={(event) => setTimezone(event.target.value)}>
            {listTimeZones(DEFAULT_TIMEZONE).map((zone) => (
              <option key={zone}>{zone}</option>
            ))}
          </select>
        </Field>
        {error && <Message tone="danger">{error}</Message>}
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!name.trim()}>
          {t('onboarding.create')}
        </BusyButton>
      </form>
      {!hasWorkspaces && !notice && <p className="bm-small bm-muted">{t('onboarding.invited')}</p>}
      {hasWorkspaces ? (
        <footer className="bm-row">
          <Link className="bm-btn bm-btn-ghost bm-btn-small" to="/">
            {t('onboarding.cancel')}
          </Link>
          {notice && <OtherAccountButton />}
        </footer>
      ) : (
        <AccessFooter />
      )}
    </AccessCard>
  )
}

/** On a phone, the keyboard covers the other questions, so Enter must not create the workspace yet. */
function closeTouchKeyboard(event: KeyboardEvent<HTMLInputElement>): void {
  // With a mouse as the main pointer, Enter submits the form as usual.
  if (event.key !== 'Enter' || !window.matchMedia('(pointer: coarse)').matches) return
  // Without this, the browser would submit the form on Enter.
  event.preventDefault()
  // Losing the focus closes the keyboard on the screen and uncovers the industry and the time
  // zone.
  event.currentTarget.blur()
}
