/*
 * Merges the groups of tools into one table, which serves both the lookup by name and the list for
 * MCP clients. A name must be unique across the groups, because a later spread replaces an earlier
 * tool.
 */
import { API_SCOPES, type ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import { calendarTools } from './calendarTools.ts'
import { draftTools } from './draftTools.ts'
import type { Tool } from './tool.ts'
import { workspaceTools } from './workspaceTools.ts'

const TOOLS: Record<string, Tool> = { ...workspaceTools, ...draftTools, ...calendarTools }

/**
 * `Object.hasOwn` stops a name such as `constructor` from finding an inherited member. The scope
 * isn't checked here, so callers need `isAllowed` as well.
 */
export const findTool = (name: string): Tool | undefined =>
  Object.hasOwn(TOOLS, name) ? TOOLS[name] : undefined

/** Each scope of `API_SCOPES` includes the ones before it. */
export const isAllowed = (scope: ApiScope, tool: Tool): boolean =>
  API_SCOPES.indexOf(scope) >= API_SCOPES.indexOf(tool.scope)

/** Lists the tools in the format of the MCP method `tools/list`. */
export const listTools = (scope: ApiScope) =>
  Object.entries(TOOLS)
    .filter(([, tool]) => isAllowed(scope, tool))
    .map(([name, { title, description, scope: needed, input, required = [] }]) => ({
      name,
      title,
      description,
      inputSchema: { type: 'object', properties: input, required, additionalProperties: false },
      annotations: { readOnlyHint: needed === 'read' },
    }))
