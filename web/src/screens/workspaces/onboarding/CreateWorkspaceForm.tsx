import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { Link, useLocation, useSearchParams } from 'react-router'
import type { Industry } from '../../../../../shared/workspaces/industries.ts'
import { DEFAULT_TIMEZONE } from '../../../../../shared/workspaces/workspaces.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useFormDraft } from '../../../components/forms/useFormDraft.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { AccessCard } from '../../../components/layout/AccessCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace, type WorkspaceEntry } from '../../../context/WorkspaceContext.tsx'
import { seedIndustry } from '../../../data/workspaces/seedIndustry.ts'
import { createWorkspace, WORKSPACE_NAME_INPUT } from '../../../data/workspaces/workspaces.ts'
import { errorText, mayHaveSucceeded } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { listTimeZones } from '../../../utils/listTimeZones.ts'
import { AccessFooter } from './gate/AccessFooter.tsx'
import { OtherAccountButton } from './gate/OtherAccountButton.tsx'
import { IndustryChoice } from './IndustryChoice.tsx'
import { useEnterWorkspace } from './useEnterWorkspace.ts'

interface CreateWorkspaceFormProps {
  notice: ReactNode
  /**
   * A workspace that the user had lost access to, and can open again. It opens by itself, unless the user has begun to
   * fill in the form.
   */
  regainedId?: string
  onCreated: (wsId: string) => void
}

const emptyForm = () => ({
  name: '',
  industry: null as Industry | null,
  timezone: DEFAULT_TIMEZONE as string,
  // Identifies this form, so that a retry doesn't create a second workspace.
  startedAt: Date.now(),
})

export function CreateWorkspaceForm({ notice, regainedId, onCreated }: CreateWorkspaceFormProps) {
  const { t, locale } = useT()
  const { user } = useAuth()
  const { workspaces } = useWorkspace()
  const [query] = useSearchParams()
  const { state } = useLocation()
  const { fields, change, forget } = useFormDraft('newWorkspace', emptyForm())
  const { name, industry, timezone, startedAt } = fields
  const hasWorkspaces = workspaces.length > 0
  const hasInput = name !== '' || industry !== null || timezone !== DEFAULT_TIMEZONE
  useEnterWorkspace(hasInput ? undefined : regainedId)

  /**
   * Set after a request whose answer was lost: the user's workspaces before it. If a new one with the entered name
   * appears, the request has created it.
   */
  const [workspacesBefore, setWorkspacesBefore] = useState<WorkspaceEntry[] | null>(null)
  const isNew = ({ id, ownerUid }: WorkspaceEntry) =>
    ownerUid === user?.uid && workspacesBefore?.every((one) => one.id !== id)
  const createdId = workspaces.find((one) => one.name === name.trim() && isNew(one))?.id

  const { busy, error, handleSubmit } = useSubmit(
    async () => {
      setWorkspacesBefore(null)
      try {
        const { wsId } = await createWorkspace({ name: name.trim(), timezone, locale, startedAt })
        finish(wsId)
      } catch (failure) {
        if (mayHaveSucceeded(failure as Error)) setWorkspacesBefore(workspaces)
        throw failure
      }
    },
    (failure) => errorText(t, failure) || t('onboarding.err.create'),
  )

  function finish(wsId: string) {
    forget()
    if (industry && user) {
      // No need to wait: the writes are queued locally until the server has them.
      seedIndustry({ wsId, uid: user.uid, industry, lang: locale }).catch((failure) =>
        console.warn('industry seed failed', failure),
      )
    }
    onCreated(wsId)
  }

  const handleCreated = useEffectEvent(finish)
  useEffect(() => {
    if (createdId) handleCreated(createdId)
  }, [createdId])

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
            // biome-ignore lint/a11y/noAutofocus: the form is the page's only purpose, except after a workspace was lost.
            autoFocus={!state?.lost}
            value={name}
            onChange={(event) => change({ name: event.target.value })}
          />
        </Field>
        <IndustryChoice value={industry} onChange={(choice) => change({ industry: choice })} />
        <Field label={t('onboarding.timezone')}>
          <select value={timezone} onChange={(event) => change({ timezone: event.target.value })}>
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
          <Link className="bm-btn bm-btn-ghost bm-btn-small" to="/" onClick={() => busy || forget()}>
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
