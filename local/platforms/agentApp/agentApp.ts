import { createHash } from 'node:crypto'
import { createSecret } from '../../accounts/tokens.ts'

export const AGENT_APP_PATH = '/local/agent-app'

/** Brindlemark knows this sample app from the start. Other apps have to register themselves. */
export const VERIFIED_APP = { clientId: 'sample-assistant', name: 'Sample assistant' }

const UNKNOWN_APP_NAME = 'Homemade helper'

interface AuthorizationRequest {
  clientId: string
  state: string
  verifier: string
}

interface CalendarPost {
  time?: string
  status: string
  text: string
  openAt: string
}

interface Calendar {
  posts: CalendarPost[]
  draftsWithoutTime: CalendarPost[]
}

/**
 * A stand-in for an external AI app with one user. Like a real one, this OAuth and MCP client uses Brindlemark's public
 * URLs.
 */
export class AgentApp {
  readonly #origin: string
  readonly #redirectUri: string
  #request: AuthorizationRequest | undefined
  #accessToken = ''

  constructor(origin: string) {
    this.#origin = origin
    this.#redirectUri = origin + AGENT_APP_PATH
  }

  get isConnected(): boolean {
    return this.#accessToken !== ''
  }

  async startAuthorization(scope: string, isKnown: boolean): Promise<string> {
    const clientId = isKnown ? VERIFIED_APP.clientId : await this.#register()
    this.#request = { clientId, state: createSecret(), verifier: createSecret() }
    const { state, verifier } = this.#request
    const query = new URLSearchParams({
      response_type: 'code',
      client_id: clientId,
      redirect_uri: this.#redirectUri,
      code_challenge: createHash('sha256').update(verifier).digest('base64url'),
      code_challenge_method: 'S256',
      scope,
      state,
    })
    return `${this.#origin}/connect/authorize?${query}`
  }

  async handleRedirect(answer: URLSearchParams): Promise<string> {
    const request = this.#request
    this.#request = undefined
    if (!request || answer.get('state') !== request.state) {
      return 'This answer belongs to no request of mine, so I have not used it.'
    }
    const code = answer.get('code')
    if (!code) return 'You have not let me in. Nothing is connected.'
    const form = new URLSearchParams({
      grant_type: 'authorization_code',
      client_id: request.clientId,
      redirect_uri: this.#redirectUri,
      code_verifier: request.verifier,
      code,
    })
    const response = await fetch(`${this.#origin}/api/oauth/token`, { method: 'POST', body: form })
    const { access_token: key, scope, error_description: reason } = await response.json()
    if (!key) return `Brindlemark gave me no key: ${reason}`
    this.#accessToken = key
    return `I have a key of my own now. It allows: ${scope}.`
  }

  readCalendar = () =>
    this.#callTool('list_calendar', {}, ({ posts, draftsWithoutTime }: Calendar) => {
      const lines = [...posts, ...draftsWithoutTime].map(
        ({ time, status, text }) =>
          `${time?.replace('T', ' ').slice(0, 16) ?? 'No time yet'} (${status}): ${text}`,
      )
      return lines.join('\n') || 'There is nothing in your calendar.'
    })

  writeDraft = (text: string) =>
    this.#callTool(
      'create_draft',
      { text },
      ({ openAt }: CalendarPost) => `The draft is written. You find it at ${openAt}`,
    )

  async #callTool<Answer>(name: string, input: object, format: (answer: Answer) => string): Promise<string> {
    const response = await fetch(`${this.#origin}/api/mcp`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${this.#accessToken}`, 'Content-Type': 'application/json' },
      body: JSON.stringify({
        jsonrpc: '2.0',
        id: 1,
        method: 'tools/call',
        params: { name, arguments: input },
      }),
    })
    if (response.status === 401) {
      this.#accessToken = ''
      return 'Brindlemark has refused my key. Somebody has removed it, so I am no longer connected.'
    }
    const { result } = await response.json()
    const [{ text }] = result.content
    return result.isError ? `Brindlemark has refused: ${text}` : format(JSON.parse(text))
  }

  async #register(): Promise<string> {
    const response = await fetch(`${this.#origin}/api/oauth/register`, {
      method: 'POST',
      body: JSON.stringify({ client_name: UNKNOWN_APP_NAME, redirect_uris: [this.#redirectUri] }),
    })
    return (await response.json()).client_id
  }
}
