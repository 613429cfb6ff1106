import type { Handler } from '../../../http.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'

export const MCP_PATH = '/api/mcp'

export function mcpHandler(_services: Services): Handler {
  return () => {
    throw new StatusError('UNIMPLEMENTED', 'Not yet.')
  }
}
