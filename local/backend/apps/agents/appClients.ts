import { KEY_NAME_MAX } from '../../../../shared/apps/apiKey.ts'
import { parseId, parseTextOrEmpty, parseTexts, trimTo } from '../../../../shared/stored.ts'
import { newId } from '../../../documents/records.ts'
import { AGENT_APP_PATH, VERIFIED_APP } from '../../../platforms/agentApp/agentApp.ts'
import type { Services } from '../../../services.ts'

interface AppClient {
  name: string
  redirectUris: string[]
}

const CLIENTS = 'localAppClients'
const MAX_REDIRECT_URIS = 10
const MAX_URI_LENGTH = 2000
const LOOPBACK_HOSTS = ['localhost', '127.0.0.1', '[::1]']

/** OAuth clients (AI apps) that no user has approved yet. They are kept only in memory. */
const pendingClients = new Map<string, AppClient>()

/** Authorization codes may only be sent over HTTPS, or to a program on the user's own computer. */
function isAllowedRedirectUri(uri: string): boolean {
  if (uri.length > MAX_URI_LENGTH || !URL.canParse(uri)) return false
  const { protocol, hostname, username, password, hash } = new URL(uri)
  if (username || password || hash) return false
  return protocol === 'https:' || (protocol === 'http:' && LOOPBACK_HOSTS.includes(hostname))
}

export function registerClient(
  metadata: Record<string, unknown>,
): (AppClient & { clientId: string }) | undefined {
  const redirectUris = parseTexts(metadata.redirect_uris)
  const [first] = redirectUris
  if (!first || redirectUris.length > MAX_REDIRECT_URIS || !redirectUris.every(isAllowedRedirectUri))
    return undefined
  // Control and direction characters could make one app's name look like another's.
  const name = trimTo(parseTextOrEmpty(metadata.client_name).replace(/\p{C}/gu, ''), KEY_NAME_MAX)
  const client = { name: name || new URL(first).host, redirectUris }
  const clientId = newId()
  pendingClients.set(clientId, client)
  return { ...client, clientId }
}

export function storeClient({ records }: Services, clientId: string): void {
  const client = pendingClients.get(clientId)
  if (client) records.set(`${CLIENTS}/${clientId}`, { ...client })
  pendingClients.delete(clientId)
}

/** Only the sample app is verified. Apps that register themselves could choose any name. */
export const isVerified = (clientId: string): boolean => clientId === VERIFIED_APP.clientId

export function findClient(services: Services, clientId: string, redirectUri: string): AppClient | undefined {
  const client = findClientById(services, clientId)
  return client?.redirectUris.includes(redirectUri) ? client : undefined
}

function findClientById({ records, origin }: Services, clientId: string): AppClient | undefined {
  if (isVerified(clientId)) return { name: VERIFIED_APP.name, redirectUris: [origin + AGENT_APP_PATH] }
  const stored = parseId(clientId) ? records.get<AppClient>(`${CLIENTS}/${clientId}`) : undefined
  return stored ?? pendingClients.get(clientId)
}
