/*
 * Lets AI agents work in one workspace through MCP, with JSON-RPC messages sent by POST. The
 * handler checks the key, the HTTP method and the protocol version before it reads the body, then
 * passes the message through `handleMessage` and `runMethod` to a tool. Failures leave by three
 * ways: a `StatusError` from the handler itself becomes an HTTP error, a `ProtocolError` becomes a
 * JSON-RPC error, and a refusal by a tool becomes an ordinary result marked as an error.
 */
import type { IncomingMessage } from 'node:http'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { parseOption, parseText, type Stored, toRecord } from '../../../../shared/stored.ts'
import { type Handler, readJson, sendJson } from '../../../http.ts'
import { mainLanguageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { refuse } from '../../call.ts'
import { type ApiKeyAccess, authenticateApiKey } from './apiKeys.ts'
import { checkInput } from './tools/checkInput.ts'
import { findTool, isAllowed, listTools } from './tools/tools.ts'

export const MCP_PATH = '/api/mcp'
export const RESOURCE_METADATA_PATH = `/.well-known/oauth-protected-resource${MCP_PATH}`

/** Versions of MCP, newest first. If `initialize` asks for an unknown one, the client is offered the first. */
const VERSIONS = ['2025-11-25', '2025-06-18'] as const

const INVALID_REQUEST = -32600
const UNKNOWN_METHOD = -32601
const INVALID_PARAMS = -32602

/**
 * Carries a JSON-RPC error code up to `handleMessage`, which turns it into the `error` of the
 * answer.
 */
class ProtocolError extends Error {
  readonly code: number

  constructor(code: number, message: string) {
    super(message)
    this.code = code
  }
}

const MAX_BYTES = 1024 * 1024

/** This MCP endpoint has no sessions and no streams, so it accepts only POST. */
export function mcpHandler(services: Services): Handler {
  return async (request, response) => {
    // The key is checked first, so a request without one gets a 401 whatever its method, and the
    // header tells the app where to ask for access.
    const access = authenticateApiKey(services, request.headers.authorization)
    if (!access) {
      response.setHeader('WWW-Authenticate', buildAuthenticateHeader(services, request))
      throw new StatusError('UNAUTHENTICATED', 'This needs a key that works. Make one under Settings, Apps.')
    }
    if (request.method !== 'POST') {
      response.writeHead(405, { Allow: 'POST' }).end()
      return
    }
    // The header may be missing, as it is before `initialize` has settled on a version.
    const version = request.headers['mcp-protocol-version']
    if (version !== undefined && !parseOption(version, VERSIONS)) {
      throw new StatusError(
        'INVALID_ARGUMENT',
        `The protocol's version must be one of ${VERSIONS.join(', ')}.`,
      )
    }
    const message = await readJson(request, MAX_BYTES)
    // JSON-RPC notifications have no id, and get no JSON-RPC response.
    if (message.id === undefined) response.writeHead(202).end()
    else sendJson(response, handleMessage(services, access, message))
  }
}

/**
 * `error` is added only if the request had an `Authorization` header, so an app can tell a key
 * that failed from one that it has yet to request.
 */
function buildAuthenticateHeader({ origin }: Services, { headers }: IncomingMessage): string {
  const error = headers.authorization ? ', error="invalid_token"' : ''
  return `Bearer resource_metadata="${origin}${RESOURCE_METADATA_PATH}", scope="draft"${error}`
}

function handleMessage(services: Services, access: ApiKeyAccess, { id, method, params }: Stored): object {
  // The id goes back as it came, because the client matches answers to its requests by it.
  const envelope = { jsonrpc: '2.0', id }
  try {
    return { ...envelope, result: runMethod(services, access, method, toRecord(params)) }
  } catch (error) {
    if (!(error instanceof ProtocolError)) throw error
    return { ...envelope, error: { code: error.code, message: error.message } }
  }
}

function runMethod(services: Services, access: ApiKeyAccess, method: unknown, params: Stored): object {
  switch (method) {
    case 'initialize':
      return {
        protocolVersion: parseOption(params.protocolVersion, VERSIONS) ?? VERSIONS[0],
        capabilities: { tools: {} },
        serverInfo: { name: 'brindlemark', title: 'Brindlemark', version: '1.0.0' },
        instructions:
          'Brindlemark plans and publishes the social posts of a small business. Read its brand before you write for it.',
      }
    case 'ping':
      return {}
    case 'tools/list':
      return { tools: listTools(access.scope) }
    case 'tools/call':
      return callTool(services, access, params)
    default:
      // A text is an unknown method, but anything else makes the message itself invalid: "foo"
      // gives -32601, while 5 or a missing method gives -32600.
      if (typeof method === 'string') throw new ProtocolError(UNKNOWN_METHOD, `There is no "${method}" here.`)
      throw new ProtocolError(INVALID_REQUEST, 'This is no request of the protocol.')
  }
}

const SUSPENDED: Record<MainLanguage, string> = {
  en: 'This workspace is suspended, so apps cannot work in it right now.',
  sv: 'Arbetsytan är avstängd, så appar kan inte arbeta i den just nu.',
}

/** A refusal is returned as a result with `isError`, so that the agent can read the reason and tell its user. */
function callTool(services: Services, access: ApiKeyAccess, params: Stored): object {
  const name = parseText(params.name) ?? ''
  const tool = findTool(name)
  // This is thrown outside the `try`, as an unknown tool is an error of the protocol and not a
  // refusal by a tool.
  if (!tool) throw new ProtocolError(INVALID_PARAMS, `There is no tool "${name}".`)
  try {
    // Scope, suspension and argument types are checked in this order before `run`, so the tools
    // themselves don't repeat these checks.
    if (!isAllowed(access.scope, tool)) {
      refuse('This key does not allow that. The owner can make one that does, under Settings, Apps.')
    }
    if (getWorkspaceFlags(services.records, access.workspace).isSuspended) {
      refuse(SUSPENDED[mainLanguageOf(services.records, access.workspace)])
    }
    const argument = toRecord(params.arguments)
    checkInput(tool, argument)
    // An app has a key but no signed-in caller, so `caller` is cleared. The workspace comes from
    // the access of the key and not from the arguments.
    const result = tool.run({ ...services, ...access, argument, caller: undefined })
    return { content: [{ type: 'text', text: JSON.stringify(result) }] }
  } catch (error) {
    // Only a `StatusError` has a message meant for the agent. Other errors go on to whoever called
    // the handler.
    if (!(error instanceof StatusError)) throw error
    return { content: [{ type: 'text', text: error.message }], isError: true }
  }
}
