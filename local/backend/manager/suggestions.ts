import type { ManagerSuggestion } from '../../../shared/manager/agent.ts'
import { WORKSPACE_ROLES } from '../../../shared/workspaces/roles.ts'
import type { Services } from '../../services.ts'
import { memberOf, type Operations } from '../call.ts'

export const suggestions: Operations = {
  managerSuggestions(call) {
    const { wsId } = memberOf(call, WORKSPACE_ROLES)
    return { suggestions: suggestionsFor(call, `workspaces/${wsId}`) }
  },
}

/** What the agent would do next, the most urgent first. */
export function suggestionsFor(_services: Services, _workspace: string): ManagerSuggestion[] {
  return []
}
