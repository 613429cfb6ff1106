/*
 * Answers the OAuth requests by which an app gets a key for the API. Fixed metadata tells the app
 * where to go, registration gives it a client id, and the token request exchanges a code for a
 * newly issued API key. Between the last two, an owner approves the app in the consent step, which
 * issues the code. The metadata is built once per handler from `origin`, and all other work
 * happens per request.
 */
import type { ServerResponse } from 'node:http'
import { API_SCOPES } from '../../../../shared/apps/apiScopes.ts'
import { roleIn } from '../../../documents/membership.ts'
import { type Handler, readForm, readJson, sendJson } from '../../../http.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'
import { issueApiKey } from './apiKeys.ts'
import { registerClient } from './appClients.ts'
import { redeemCode } from './authorizationCodes.ts'
import { MCP_PATH, RESOURCE_METADATA_PATH } from './mcpEndpoint.ts'

/**
 * Tests only the start of a path. `/api/oauth/token` matches, and so does an unknown path such as
 * `/api/oauth/x`, which the handler then answers with NOT_FOUND.
 */
export const AUTHORIZATION_PATH = /^\/(?:\.well-known\/oauth-|api\/oauth\/)/

const TOKEN_PATH = '/api/oauth/token'
const REGISTRATION_PATH = '/api/oauth/register'
const SERVER_METADATA_PATH = '/.well-known/oauth-authorization-server'

const MAX_BYTES = 30_000

export function authorizationHandler(services: Services): Handler {
  const { origin } = services
  const resource = {
    resource: origin + MCP_PATH,
    resource_name: 'Brindlemark',
    authorization_servers: [origin],
    scopes_supported: API_SCOPES,
    bearer_methods_supported: ['header'],
  }
  const server = {
    issuer: origin,
    authorization_endpoint: `${origin}/connect/authorize`,
    token_endpoint: origin + TOKEN_PATH,
    registration_endpoint: origin + REGISTRATION_PATH,
    scopes_supported: API_SCOPES,
    response_types_supported: ['code'],
    grant_types_supported: ['authorization_code'],
    code_challenge_methods_supported: ['S256'],
    token_endpoint_auth_methods_supported: ['none'],
    authorization_response_iss_parameter_supported: true,
  }
  const metadataByPath: Record<string, object> = {
    [RESOURCE_METADATA_PATH]: resource,
    // Some clients request the metadata without `MCP_PATH` at the end.
    [RESOURCE_METADATA_PATH.replace(MCP_PATH, '')]: resource,
    [SERVER_METADATA_PATH]: server,
  }

  return async (request, response, { pathname }) => {
    const isPost = request.method === 'POST'
    // Metadata is sent whatever the request method is, while the other two addresses need POST: a
    // GET of the token path falls through to NOT_FOUND.
    if (metadataByPath[pathname]) sendJson(response, metadataByPath[pathname])
    else if (isPost && pathname === REGISTRATION_PATH) {
      registerApp(response, await readJson(request, MAX_BYTES))
    } else if (isPost && pathname === TOKEN_PATH) {
      exchangeCode(services, response, await readForm(request, MAX_BYTES))
    } else throw new StatusError('NOT_FOUND', 'There is nothing at this address.')
  }
}

function registerApp(response: ServerResponse, metadata: Record<string, unknown>): void {
  // `registerClient` gets no `services` here. The client is stored by `mcpOAuthApprove`, once an
  // owner agrees.
  const client = registerClient(metadata)
  if (!client) {
    sendOAuthError(
      response,
      'invalid_redirect_uri',
      'Return addresses begin with https, or lead to this machine.',
    )
    return
  }
  const { clientId, name, redirectUris } = client
  const registered = {
    client_id: clientId,
    client_name: name,
    redirect_uris: redirectUris,
    grant_types: ['authorization_code'],
    response_types: ['code'],
    token_endpoint_auth_method: 'none',
  }
  sendJson(response, registered, 201)
}

function exchangeCode(services: Services, response: ServerResponse, form: URLSearchParams): void {
  if (form.get('grant_type') !== 'authorization_code') {
    sendOAuthError(response, 'unsupported_grant_type', 'Only a code can be exchanged for a key.')
    return
  }
  // A missing field becomes an empty string, because `redeemCode` takes strings only.
  const getField = (name: string) => form.get(name) ?? ''
  // This uses up the code before the role is checked below, so a person who is no longer an owner
  // cannot try the same code again later.
  const approval = redeemCode(services, {
    clientId: getField('client_id'),
    redirectUri: getField('redirect_uri'),
    code: getField('code'),
    codeVerifier: getField('code_verifier'),
  })
  // The user may have lost the owner role since they approved the app.
  if (!approval || roleIn(services.documents, approval.wsId, approval.uid) !== 'owner') {
    sendOAuthError(response, 'invalid_grant', 'This code does not work, or no longer. Ask for access again.')
    return
  }
  const { wsId, uid, name, scope } = approval
  const { key } = issueApiKey(services, { wsId, uid, name, scope })
  // The answer contains the key, so no cache may keep it. The header has to be set before
  // `sendJson` sends the response.
  response.setHeader('Cache-Control', 'no-store')
  sendJson(response, { access_token: key, token_type: 'Bearer', scope })
}

/**
 * OAuth clients read errors in this JSON form, with status 400, so they are sent from here and not
 * thrown as a `StatusError`.
 */
const sendOAuthError = (response: ServerResponse, error: string, description: string) =>
  sendJson(response, { error, error_description: description }, 400)
