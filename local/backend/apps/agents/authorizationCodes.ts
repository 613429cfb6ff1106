import { createHash } from 'node:crypto'
import type { ApiScope } from '../../../../shared/apps/apiScopes.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Services } from '../../../services.ts'
import { dropTokens, findToken, issueToken } from '../../account/oneTimeTokens.ts'

/** What somebody has allowed an app, until the app fetches its key. */
interface Approval {
  clientId: string
  /** The app's. */
  name: string
  redirectUri: string
  codeChallenge: string
  scope: ApiScope
  /** Who has allowed it. */
  uid: string
}

/** The app's earlier code, if that person has allowed it before, no longer works. */
export function issueCode(services: Services, { wsId, ...approval }: Approval & { wsId: string }): string {
  const path = pathIn(`workspaces/${wsId}`, 'localApprovals', `${approval.uid}-${approval.clientId}`)
  services.records.set(path, { ...approval })
  return issueToken(services, 'appCode', path)
}

interface Redemption extends Pick<Approval, 'clientId' | 'redirectUri'> {
  code: string
  /** What the challenge was made from. Only the app that asked knows it. */
  codeVerifier: string
}

/** Uses the code up, whoever comes with it. Its approval is only for the app that asked. */
export function redeemCode(services: Services, asked: Redemption): (Approval & { wsId: string }) | undefined {
  const found = findToken(services, 'appCode', asked.code)
  const approval = found && services.records.get<Approval>(found.subject)
  if (!approval) return undefined
  dropTokens(services, found.subject)
  services.records.remove(found.subject)
  const isTheirs =
    !found.isExpired &&
    approval.clientId === asked.clientId &&
    approval.redirectUri === asked.redirectUri &&
    approval.codeChallenge === challengeOf(asked.codeVerifier)
  return isTheirs ? { ...approval, wsId: idInPath(workspaceOf(found.subject)) } : undefined
}

const challengeOf = (verifier: string) => createHash('sha256').update(verifier).digest('base64url')
