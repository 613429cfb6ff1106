/*
 * Creates a blank e-mail once mounted, then replaces its own address with that of the new e-mail.
 * `create` is called by the effect and, after an error, by the retry button; `isCreating` keeps
 * two runs from overlapping. Whoever can't edit is sent to the mail list instead.
 */
import { useCallback, useEffect, useRef } from 'react'
import { Navigate, useNavigate } from 'react-router'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { buildStarterMail } from '../../../components/mail/starterPicker/useStarters.ts'
import { Loading } from '../../../components/ui/Loading.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { getBrand } from '../../../data/brand/brand.ts'
import { createCampaign } from '../../../data/mail/campaigns.ts'
import { useT } from '../../../i18n/useT.ts'
import { MailMissing } from './MailMissing.tsx'

export function NewMail({ wsId }: { wsId: string }) {
  const { t, locale } = useT()
  const { canEdit } = useWorkspace()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const { error, attempt } = useAttempt()
  // A ref takes effect at once, unlike state. If React's strict mode runs the effect twice, the
  // second call finds it set.
  const isCreating = useRef(false)

  const create = useCallback(() => {
    if (isCreating.current) return
    isCreating.current = true
    void attempt(async () => {
      try {
        // If the brand has no language, the e-mail starts in that of the interface.
        const lang = (await getBrand(wsId)).language || locale
        const id = await createCampaign(wsId, buildStarterMail('blank', { lang }))
        // Creating can outlast the visit, and whoever has moved on is not pulled back. `replace`
        // drops the old address from the history, so that going back doesn't create another
        // e-mail.
        if (isStillHere()) navigate(`/w/${wsId}/mail/${id}`, { replace: true })
      } finally {
        // Needed after a failure as well, or the retry would do nothing.
        isCreating.current = false
      }
    })
  }, [wsId, locale, attempt, navigate, isStillHere])

  // biome-ignore lint/correctness/useExhaustiveDependencies(create): runs once. A retry needs a press on the button.
  useEffect(() => {
    if (canEdit) create()
  }, [canEdit])

  if (!canEdit) return <Navigate to={`/w/${wsId}/mail`} replace />
  if (error) return <MailMissing wsId={wsId} reason={error} onRetry={create} />
  return <Loading size="lg" label={t('mail.editor.creating')} />
}
