/** The settings offer the roles in this order. */
export const WORKSPACE_ROLES = ['owner', 'editor', 'viewer'] as const

export type WorkspaceRole = (typeof WORKSPACE_ROLES)[number]

export const INVITED_ROLES = ['editor', 'viewer'] as const satisfies readonly WorkspaceRole[]

export type InvitedRole = (typeof INVITED_ROLES)[number]

export const mayEdit = (role: WorkspaceRole | null): boolean => role === 'owner' || role === 'editor'
