import {
  createDocumentNormalizer,
  parseBoolean,
  parseNonEmptyText,
  parseOption,
  parseText,
} from '../stored.ts'
import { WORKSPACE_ROLES, type WorkspaceRole } from './roles.ts'

export interface WorkspaceMember {
  id: string
  /** Undefined if the member's account has no name. */
  name?: string
  email?: string
  role: WorkspaceRole
  reportMail?: boolean
  /** True for an operator of Brindlemark who joined to give support. */
  support?: boolean
}

export interface WorkspaceInvite {
  id: string
  email?: string
  role: WorkspaceRole
  status?: string
}

const roleOf = (value: unknown): WorkspaceRole => parseOption(value, WORKSPACE_ROLES) ?? 'viewer'

export const normalizeMember = createDocumentNormalizer<WorkspaceMember>({
  name: parseNonEmptyText,
  email: parseText,
  role: roleOf,
  reportMail: parseBoolean,
  support: parseBoolean,
})

export const normalizeInvite = createDocumentNormalizer<WorkspaceInvite>({
  email: parseText,
  role: roleOf,
  status: parseText,
})
