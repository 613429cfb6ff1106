/*
 * Describes the MCP endpoint to outside programs in two forms: an OpenAPI document and a Markdown
 * brief. Both are built anew for each request from the same tool list and from `services.origin`,
 * so a new tool or another port shows up without an edit here. Neither handler calls a tool; they
 * only tell a client where to post and how to send its key.
 */
import { MCP_PATH, RESOURCE_METADATA_PATH } from '../../backend/apps/agents/mcpEndpoint.ts'
import { listTools } from '../../backend/apps/agents/tools/tools.ts'
import { sendJson } from '../../http.ts'
import { sendNotFound } from './sitePage.ts'
import type { SiteHandler } from './siteRequest.ts'

const ABOUT =
  'Brindlemark plans and publishes the social posts of a small business. Read its brand before you write for it.'

function openApi(origin: string): object {
  // One schema for each tool. The constant `name` ties the arguments to their tool: `oneOf` below
  // accepts a call only if exactly one schema matches, even where two tools take similar
  // arguments.
  const calls = listTools('publish').map(({ name, description, inputSchema }) => ({
    type: 'object',
    description,
    properties: { name: { const: name }, arguments: inputSchema },
    required: ['name', 'arguments'],
  }))
  const asJson = (schema: object) => ({ 'application/json': { schema } })
  // Shared by the request and the answer, since JSON-RPC repeats the version and the id in both.
  const head = { jsonrpc: { const: '2.0' }, id: { type: 'integer' } }
  return {
    openapi: '3.1.0',
    info: { title: 'Brindlemark', version: '1.0.0', description: ABOUT },
    servers: [{ url: origin }],
    security: [{ key: [] }],
    components: {
      securitySchemes: {
        key: { type: 'http', scheme: 'bearer', description: 'A key of the workspace, from Settings, Apps.' },
      },
    },
    paths: {
      [MCP_PATH]: {
        post: {
          operationId: 'callTool',
          summary: 'Reads or changes something in the workspace of the key',
          requestBody: {
            required: true,
            content: asJson({
              type: 'object',
              properties: { ...head, method: { const: 'tools/call' }, params: { oneOf: calls } },
              required: ['jsonrpc', 'id', 'method', 'params'],
            }),
          },
          responses: {
            200: {
              description: 'What the tool says. Where "isError" is true, it says why it refused.',
              content: asJson({ type: 'object', properties: { ...head, result: { type: 'object' } } }),
            },
            401: { description: 'The key is missing, or does not work any more.' },
          },
        },
      },
    },
  }
}

function connectorBrief(origin: string): string {
  const tools = listTools('publish').map(({ name, description }) => `- \`${name}\`: ${description}`)
  // The text starts at the left margin because indentation inside the template would end up in the
  // Markdown, where four spaces make a code block.
  return `# A connector to Brindlemark

${ABOUT}

- Address: \`${origin}${MCP_PATH}\`. It speaks the Model Context Protocol: each request is one POST, with one JSON answer.
- Key: ask your person for it, and keep it in your Secure Credentials Store as \`BRINDLEMARK_API_KEY\`. It never belongs in the chat.
- Send it with every request: \`Authorization: Bearer BRINDLEMARK_API_KEY\`.
- An app that can sign its person in needs no key: \`${origin}${RESOURCE_METADATA_PATH}\` says how.
- This copy of Brindlemark runs on one machine. Only programs on that machine reach it.

## What you can do

${tools.join('\n')}

A key may allow less. What it does not allow is refused, and the answer says so.
`
}

export const connectorPages: Record<string, SiteHandler> = {
  'openapi.json': ({ response, services }) => sendJson(response, openApi(services.origin)),

  connectors: ({ response, subpath, services }) => {
    // The brief has a single address below `connectors`; the bare path gets a 404 too.
    if (subpath !== 'muse.md') return sendNotFound(response)
    response.writeHead(200, { 'Content-Type': 'text/markdown; charset=utf-8' })
    response.end(connectorBrief(services.origin))
  },
}
