import type { Handler } from '../../http.ts'
import { sendPage } from '../../page.ts'
import type { Services } from '../../services.ts'

export const AGENT_APP_PATH = /^\/local\/agent-app(?:\/|$)/

export function agentAppHandler(_services: Services): Handler {
  return (_request, response) => sendPage(response, 'An agent app', [])
}
