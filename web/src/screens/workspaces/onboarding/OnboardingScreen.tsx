/*
 * Decides what a user sees before entering a workspace: a spinner, a notice that the server can't
 * be reached, an access gate or the form for a new workspace. A pending invitation comes first,
 * then a workspace that was just created, then the question of access. Once a workspace id is
 * known from either source, `useEnterWorkspace` opens that workspace as soon as it is listed.
 */
import { useState } from 'react'
import { Navigate } from 'react-router'
import { accessGateReasonOf } from '../../../../../shared/account/accessGate.ts'
import { UnreachableNotice } from '../../../components/layout/UnreachableNotice.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { FullScreenSpinner } from '../../../components/ui/FullScreenSpinner.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useSignupAccess } from '../../../data/account/signupAccess.ts'
import { useIsAdmin } from '../../../data/admin/platformAdmins.ts'
import { useT } from '../../../i18n/useT.ts'
import { useIsUnreachable } from '../../../services/reachability.ts'
import { CreateWorkspaceForm } from './CreateWorkspaceForm.tsx'
import { AccessGate } from './gate/AccessGate.tsx'
import { useEnterWorkspace } from './useEnterWorkspace.ts'
import { useInvite } from './useInvite.ts'

export function OnboardingScreen() {
  const { t } = useT()
  const { user } = useAuth()
  const { workspaces, loading, unreachable } = useWorkspace()
  const isUnreachable = useIsUnreachable()
  const isAdmin = useIsAdmin()
  const signupAccess = useSignupAccess(user?.uid)
  const invite = useInvite()
  const [createdId, setCreatedId] = useState('')
  // Set after the first checks have passed and not reset while the screen is mounted.
  const [isFormOpen, setIsFormOpen] = useState(false)
  // Called before the early returns below, since React needs the same hooks on each render.
  useEnterWorkspace(invite.wsId ?? createdId)

  if (invite.state === 'pending' && !user?.emailVerified) return <AccessGate reason="verify_email" />
  // After joining, the spinner stays until the workspace is in the list and can be opened.
  if (invite.state === 'pending' || invite.state === 'joined') {
    return <FullScreenSpinner label={t('onboarding.joining')} />
  }
  if (createdId) return <FullScreenSpinner />

  const hasWorkspaces = workspaces.length > 0
  // Only these users have to wait for the sign-up answer. The others go on without it.
  const needsAccess = !isAdmin && !hasWorkspaces && user?.emailVerified
  // A spinner must not replace the open form while the user is typing.
  if (!isFormOpen) {
    if (loading) return <FullScreenSpinner />
    if (unreachable && !hasWorkspaces) {
      // The user may have a workspace: `/` opens it once the server answers. A failed invitation stays here, where a
      // reload retries it.
      return invite.state === 'failed' ? <UnreachableNotice /> : <Navigate to="/" replace />
    }
  }
  // Without an answer, it is unknown whether the user needs access, so neither the gate nor the
  // form may appear.
  if (needsAccess && signupAccess.error) return <UnreachableNotice />
  if (needsAccess && signupAccess.loading)
    return isUnreachable ? <UnreachableNotice /> : <FullScreenSpinner />
  // Setting state during the render makes React render again at once, and the condition keeps this
  // from looping.
  if (!isFormOpen) setIsFormOpen(true)

  const notice = invite.state === 'failed' && (
    <Message tone="danger">
      {invite.error}{' '}
      {invite.retry && (
        <BusyButton className="bm-link" onClick={invite.retry}>
          {t('common.tryAgain')}
        </BusyButton>
      )}
    </Message>
  )
  // The defaults apply to users who didn't wait for the answer above.
  const { mode = 'approval', request = null } = signupAccess
  const reason = accessGateReasonOf(isAdmin === true, workspaces.length, user, { mode, request })
  return reason ? (
    <AccessGate reason={reason} notice={notice} />
  ) : (
    <CreateWorkspaceForm notice={notice} onCreated={setCreatedId} />
  )
}
