/** In the order in which the member settings offer them. */
export const WORKSPACE_ROLES = ['owner', 'editor', 'viewer'] as const

export type WorkspaceRole = (typeof WORKSPACE_ROLES)[number]

export const mayEdit = (role: WorkspaceRole | null): boolean => role === 'owner' || role === 'editor'
