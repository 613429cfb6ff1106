import type { ConnectProvider } from '../../../shared/channels/connect.ts'
import { collectionIn, pathIn } from '../../../shared/recordPath.ts'
import { newId } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'

const LIFETIME_MS = 30 * 60_000

/** At a time. Whatever is left goes with the next ones. */
const MOST_FORGOTTEN = 100

/** What somebody allowed Brindlemark on a platform's page, until its accounts are picked. */
export interface Grant {
  uid: string
  provider: ConnectProvider
  /** The person came from the native shell, and goes back there. */
  isNative: boolean
  startedAt: Date
  /** The accounts that they allowed; missing until they have answered. */
  accounts?: string[]
  publishDenied?: boolean
}

export const CONSENT_PATH = /^\/local\/consent\/([^/]+)\/([^/]+)$/

export const grantPath = (wsId: string, id: string) => pathIn(`workspaces/${wsId}`, 'localGrants', id)

/** Gives the address of the consent page. */
export function newGrant(
  { records, clock }: RecordServices,
  { wsId, ...grant }: Omit<Grant, 'startedAt'> & { wsId: string },
): string {
  const now = clock.now()
  const old = records.ids(
    collectionIn(`workspaces/${wsId}`, 'localGrants'),
    (_, { startedAt }) => Date.parse(startedAt?.timestampValue ?? '') + LIFETIME_MS <= now,
  )
  for (const id of old.slice(0, MOST_FORGOTTEN)) records.remove(grantPath(wsId, id))
  const id = newId()
  records.set(grantPath(wsId, id), { ...grant, startedAt: new Date(now) })
  return `/local/consent/${wsId}/${id}`
}

export function findGrant({ records, clock }: RecordServices, wsId: string, id: string): Grant | undefined {
  const grant = records.get<Grant>(grantPath(wsId, id))
  return grant && +grant.startedAt + LIFETIME_MS > clock.now() ? grant : undefined
}
