import { accessGateReasonOf } from '../../../../../shared/account/accessGate.ts'
import { FullScreenSpinner } from '../../../components/ui/FullScreenSpinner.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useSignupAccess } from '../../../data/account/signupAccess.ts'
import { useIsAdmin } from '../../../data/admin/platformAdmins.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { CreateWorkspaceForm } from './CreateWorkspaceForm.tsx'
import { AccessGate } from './gate/AccessGate.tsx'
import { useInvite } from './useInvite.ts'

/** The way to a first workspace, or to another one: by invitation, or by creating it. */
export function OnboardingScreen() {
  const { t } = useT()
  const { user } = useAuth()
  const { workspaces, loading } = useWorkspace()
  const isAdmin = useIsAdmin()
  const signupAccess = useSignupAccess(user?.uid)
  const invite = useInvite()

  if (invite.state === 'pending' && !user?.emailVerified) return <AccessGate reason="verify_email" />
  if (invite.state === 'pending' || invite.state === 'joined') {
    return <FullScreenSpinner label={t('onboarding.joining')} />
  }

  const isPassed = isAdmin || workspaces.length > 0
  if (loading || (!isPassed && user?.emailVerified && signupAccess.loading)) return <FullScreenSpinner />

  const notice = invite.state === 'failed' && (
    <Message tone="danger">{errorText(t, invite.error) || t('onboarding.err.invite')}</Message>
  )
  const { mode = 'approval', request = null } = signupAccess
  const reason = accessGateReasonOf(isAdmin, workspaces.length, user, { mode, request })
  return reason ? <AccessGate reason={reason} notice={notice} /> : <CreateWorkspaceForm notice={notice} />
}
