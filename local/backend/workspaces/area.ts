/*
 * Joins the operations, argument definitions and background job for workspaces, their members and
 * invites into the one object that describes this area.
 */
import type { WorkspaceOperations } from '../../../shared/workspaces/operations.ts'
import type { Area } from '../area.ts'
import { workspaceArguments } from './arguments.ts'
import { invites } from './invites.ts'
import { memberNameJob } from './memberNames.ts'
import { members } from './members.ts'
import { workspaces as operations } from './workspaces.ts'

/**
 * In `operations` a later group replaces an earlier one's entry of the same name, so the names
 * must differ.
 */
export const workspaces = {
  operations: { ...invites, ...members, ...operations },
  arguments: workspaceArguments,
  jobs: (services) => [memberNameJob(services)],
} satisfies Area<WorkspaceOperations>
