import type { Area } from '../area.ts'
import { endHiddenWorkspaces } from './deletion.ts'
import { invites } from './invites.ts'
import { memberNameJob } from './memberNames.ts'
import { members } from './members.ts'
import { oldNames } from './oldNames.ts'
import { openSwitches } from './switches.ts'
import { newWorkspacesJob, workspaces as operations } from './workspaces.ts'

export const workspaces: Area = {
  operations: { ...invites, ...members, ...oldNames, ...operations },
  jobs: (services) => [memberNameJob(services), newWorkspacesJob(services)],
  start(services) {
    endHiddenWorkspaces(services)
    openSwitches(services.records)
  },
}
