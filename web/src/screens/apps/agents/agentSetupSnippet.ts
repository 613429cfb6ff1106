import { API_KEY_PREFIX } from '../../../../../shared/apps/apiKey.ts'
import { buildSlug } from '../../../../../shared/buildSlug.ts'
import { PRODUCT_SITE } from '../../../config.ts'
import { appOrigin } from '../../../services/nativeBridge.ts'
import type { AgentAppId, ClaudeVariant } from './agentApps.ts'

const MCP_ENDPOINT = `${appOrigin()}/api/mcp`
const OPENAPI_URL = `${PRODUCT_SITE}/openapi.json`
const CONNECTOR_BRIEF_URL = `${PRODUCT_SITE}/connectors/muse.md`

const NAME_LENGTH = 30

/** Contains only characters that need no quotes in TOML or in a shell. */
export function mcpServerName(workspaceName = ''): string {
  const name = buildSlug(workspaceName).slice(0, NAME_LENGTH).replace(/-$/, '')
  return name ? `brindlemark-${name}` : 'brindlemark'
}

interface SnippetOptions {
  key?: string
  workspaceName?: string
  variant?: ClaudeVariant
}

export function agentSetupSnippet(
  appId: AgentAppId,
  { key, workspaceName, variant }: SnippetOptions,
): string {
  const bearer = `Bearer ${key || `${API_KEY_PREFIX}...`}`
  const server = mcpServerName(workspaceName)
  switch (appId) {
    case 'muse':
      return `Build a custom connector to Brindlemark. The connector brief is at ${CONNECTOR_BRIEF_URL} and the OpenAPI document at ${OPENAPI_URL}.`
    case 'chatgpt':
      return OPENAPI_URL
    case 'codex':
      return [
        `[mcp_servers.${server}]`,
        `url = "${MCP_ENDPOINT}"`,
        `http_headers = { "Authorization" = "${bearer}" }`,
      ].join('\n')
    case 'cursor':
      return formatConfig(server, { url: MCP_ENDPOINT, headers: { Authorization: bearer } })
    case 'claude':
      if (variant === 'code') {
        return `claude mcp add --transport http -s user ${server} ${MCP_ENDPOINT} --header "Authorization: ${bearer}"`
      }
      return formatConfig(server, {
        command: 'npx',
        // The header's value contains a space, at which some systems would split the argument. So the value is in an
        // environment variable. `mcp-remote` itself replaces the literal text "${AUTH_HEADER}" with it.
        args: ['-y', 'mcp-remote', MCP_ENDPOINT, '--header', 'Authorization:$' + '{AUTH_HEADER}'],
        env: { AUTH_HEADER: bearer },
      })
  }
}

const formatConfig = (server: string, config: object) =>
  JSON.stringify({ mcpServers: { [server]: config } }, null, 2)
