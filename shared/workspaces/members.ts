import { documentNormalizer, filledTextOf, flagOf, oneOf, textOf } from '../stored.ts'
import { WORKSPACE_ROLES, type WorkspaceRole } from './roles.ts'

export interface WorkspaceMember {
  /** The person's uid. */
  id: string
  /** Missing until they have given one. */
  name?: string
  email?: string
  role: WorkspaceRole
  reportMail?: boolean
  /** One of Brindlemark's own people, who came to help. */
  support?: boolean
}

export interface WorkspaceInvite {
  id: string
  email?: string
  role: WorkspaceRole
  status?: string
}

/** Whoever has no role that is known here may look. */
const roleOf = (value: unknown): WorkspaceRole => oneOf(value, WORKSPACE_ROLES) ?? 'viewer'

export const normalizeMember = documentNormalizer<WorkspaceMember>({
  name: filledTextOf,
  email: textOf,
  role: roleOf,
  reportMail: flagOf,
  support: flagOf,
})

export const normalizeInvite = documentNormalizer<WorkspaceInvite>({
  email: textOf,
  role: roleOf,
  status: textOf,
})
