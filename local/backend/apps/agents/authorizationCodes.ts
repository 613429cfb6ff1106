import { createHash } from 'node:crypto'
import type { ApiScope } from '../../../../shared/apps/apiScopes.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Services } from '../../../services.ts'
import { findToken, issueToken, revokeTokens } from '../../account/hashedTokens.ts'

interface Approval {
  clientId: string
  name: string
  redirectUri: string
  codeChallenge: string
  scope: ApiScope
  uid: string
}

/** Issues an OAuth authorization code. An earlier code for the same user, app and workspace stops working. */
export function issueCode(services: Services, { wsId, ...approval }: Approval & { wsId: string }): string {
  const path = recordPath(`workspaces/${wsId}`, 'localApprovals', `${approval.uid}-${approval.clientId}`)
  services.records.set(path, { ...approval })
  return issueToken(services, 'appCode', path)
}

interface Redemption extends Pick<Approval, 'clientId' | 'redirectUri'> {
  code: string
  /** The PKCE secret whose hash is the `codeChallenge`. */
  codeVerifier: string
}

/** A code works only once: even a request with wrong details deletes it. */
export function redeemCode(
  services: Services,
  redemption: Redemption,
): (Approval & { wsId: string }) | undefined {
  const found = findToken(services, 'appCode', redemption.code)
  const approval = found && services.records.get<Approval>(found.subject)
  if (!approval) return undefined
  revokeTokens(services, found.subject)
  services.records.remove(found.subject)
  const isValid =
    !found.isExpired &&
    approval.clientId === redemption.clientId &&
    approval.redirectUri === redemption.redirectUri &&
    approval.codeChallenge === hashVerifier(redemption.codeVerifier)
  return isValid ? { ...approval, wsId: idInPath(workspaceOf(found.subject)) } : undefined
}

const hashVerifier = (verifier: string) => createHash('sha256').update(verifier).digest('base64url')
