/** The permissions of a member go by their role. In the order in which the member settings offer them. */
export const WORKSPACE_ROLES = ['owner', 'editor', 'viewer'] as const

export type WorkspaceRole = (typeof WORKSPACE_ROLES)[number]

/** An owner is made among the members, never by invitation. */
export const INVITED_ROLES = ['editor', 'viewer'] as const satisfies readonly WorkspaceRole[]

export type InvitedRole = (typeof INVITED_ROLES)[number]

export const mayEdit = (role: WorkspaceRole | null): boolean => role === 'owner' || role === 'editor'
