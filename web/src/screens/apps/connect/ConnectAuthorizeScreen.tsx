import { useEffect, useMemo } from 'react'
import { Navigate, useLocation } from 'react-router'
import { FullScreenSpinner } from '../../../components/ui/FullScreenSpinner.tsx'
import { MainHeading } from '../../../components/ui/MainHeading.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { rememberConnectPath } from '../../../utils/connectPath.ts'
import { ConsentCard } from './ConsentCard.tsx'
import { ConsentForm } from './ConsentForm.tsx'
import { parseAuthorizeRequest } from './parseAuthorizeRequest.ts'

/**
 * The OAuth consent page. An external app, such as an AI agent, sends its user here to ask for access to a workspace.
 */
export function ConnectAuthorizeScreen() {
  const { t } = useT()
  const { user, loading } = useAuth()
  const { pathname, search } = useLocation()
  const request = useMemo(() => parseAuthorizeRequest(search), [search])

  if (loading) return <FullScreenSpinner />
  if (!user) return <SignInFirst path={pathname + search} />
  if (request) return <ConsentForm key={search} request={request} />
  return (
    <ConsentCard>
      <MainHeading>{t('verifyEmail.failedTitle')}</MainHeading>
      <p>{t('mcpConnect.badRequest')}</p>
    </ConsentCard>
  )
}

interface SignInFirstProps {
  /** The path to return to after signing in. */
  path: string
}

function SignInFirst({ path }: SignInFirstProps) {
  useEffect(() => rememberConnectPath(path), [path])
  return <Navigate to="/login" replace />
}
