/*
 * Acts as a stopover route: it starts the creation on mount, shows a loading indicator and then
 * replaces itself with the e-mail's editor. The outer component checks the edit rights and reads
 * the URL, and the inner one does the work once per workspace and form. If the creation fails, the
 * error is shown with a link back to the e-mail settings.
 */
import { useEffect, useEffectEvent, useRef } from 'react'
import { Link, Navigate, useNavigate, useParams } from 'react-router'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { useStarterContent } from '../../../components/mail/starterPicker/useStarters.ts'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { createFormWelcome } from '../../../data/mail/automations.ts'
import { useT } from '../../../i18n/useT.ts'

/** Opens the first e-mail of a sign-up form's welcome automation, which is created if necessary. */
export function FormWelcomeStart() {
  const { formId = '' } = useParams()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  // Redirecting here keeps `WelcomeStart` from mounting, so a member without edit rights does not
  // trigger the creation.
  if (!canEdit) return <Navigate to={`/w/${wsId}/email/settings`} replace />
  // Another form or workspace mounts a new instance with a fresh `hasStarted`. Without the key,
  // the creation would not run for the second form.
  return <WelcomeStart key={`${wsId}/${formId}`} wsId={wsId} formId={formId} />
}

function WelcomeStart({ wsId, formId }: { wsId: string; formId: string }) {
  const { t } = useT()
  const buildContent = useStarterContent(wsId)
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const { error, attempt } = useAttempt()
  const hasStarted = useRef(false)

  // As an effect event, it sees the current props and functions without being a dependency, so the
  // effect below can keep its empty list.
  const create = useEffectEvent(() =>
    attempt(async () => {
      const content = await buildContent('welcome')
      const { mailId } = await createFormWelcome({ wsId, formId, content, name: t('seq.welcome.title') })
      // `replace` removes this route from the history. Otherwise Back would lead here and start
      // the process again.
      if (mailId && isStillHere()) navigate(`/w/${wsId}/mail/${mailId}`, { replace: true })
    }),
  )
  useEffect(() => {
    // In development, React's strict mode runs this effect twice.
    if (hasStarted.current) return
    // Set before the asynchronous work begins, so that a second run of the effect finds it.
    hasStarted.current = true
    void create()
  }, [])

  if (!error) return <Loading label={t('seq.editor.creating')} />
  return (
    <div className="bm-stack">
      <Message tone="danger">{error}</Message>
      <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/email/settings`} replace>
        {t('seq.welcome.backToForms')}
      </Link>
    </div>
  )
}
