import type { RecordData } from '../../documents/records.ts'

/**
 * An automation on its way with one person. The record says where it stands, so that it goes on after a stop, and
 * the steps of a deleted contact are gone with it.
 */
export interface FlowRun {
  flowId: string
  conversationId: string
  /** The comment that it answers. */
  commentId?: string
  /** The position of the step that comes next. */
  step: number
  /** When it goes on by itself. Missing while it waits for its person. */
  dueAt?: Date
}

export const RUN_PATH = /^workspaces\/[^/]+\/flowRuns\/[^/]+$/

export const runsOf = (workspace: string): string => `${workspace}/flowRuns`

export const runRecord = (run: FlowRun): RecordData => ({ ...run })
