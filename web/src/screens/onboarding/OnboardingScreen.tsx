/*
 * Chooses between a spinner, a gate card and the form for a new workspace. Admins and members of a
 * workspace skip the wait for signupAccess, which holds up only users with a verified email.
 */
import { accessGateReasonOf } from '../../../../shared/accessGate.ts'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useIsAdmin } from '../../data/platformAdmins.ts'
import { useSignupAccess } from '../../data/signupAccess.ts'
import { CreateWorkspaceForm } from './CreateWorkspaceForm.tsx'
import { AccessGate } from './gate/AccessGate.tsx'

/** The way to a first workspace, or to another one. */
export function OnboardingScreen() {
  const { user } = useAuth()
  const { workspaces, loading } = useWorkspace()
  const isAdmin = useIsAdmin()
  const signupAccess = useSignupAccess(user?.uid)

  const isPassed = isAdmin || workspaces.length > 0
  if (loading || (!isPassed && user?.emailVerified && signupAccess.loading)) return <FullScreenSpinner />

  // An undefined mode counts as 'approval' and an undefined request as none, so somebody let
  // through before the answer is judged by these.
  const { mode = 'approval', request = null } = signupAccess
  const reason = accessGateReasonOf(isAdmin, workspaces.length, user, { mode, request })
  return reason ? <AccessGate reason={reason} /> : <CreateWorkspaceForm />
}
