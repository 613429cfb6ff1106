/*
 * Joins the operations of each area into one interface, and derives from it the types for calling
 * an operation by name. An operation added to an area's interface is therefore available here
 * without further changes.
 */
import type { AccountOperations } from './account/operations.ts'
import type { AdminOperations } from './admin/operations.ts'
import type { AppOperations } from './apps/operations.ts'
import type { AssistantOperations } from './assistant/operations.ts'
import type { BrandOperations } from './brand/operations.ts'
import type { ChannelOperations } from './channels/operations.ts'
import type { FlowOperations } from './flows/operations.ts'
import type { InboxOperations } from './inbox/operations.ts'
import type { MailOperations } from './mail/operations.ts'
import type { ManagerOperations } from './manager/operations.ts'
import type { MediaOperations } from './media/operations.ts'
import type { PageOperations } from './pages/operations.ts'
import type { PostOperations } from './posts/operations.ts'
import type { WorkspaceOperations } from './workspaces/operations.ts'

/**
 * The areas share one set of names, so two of them can't declare the same operation with
 * incompatible types.
 */
export interface ServerOperations
  extends AccountOperations,
    AdminOperations,
    AppOperations,
    AssistantOperations,
    BrandOperations,
    ChannelOperations,
    FlowOperations,
    InboxOperations,
    MailOperations,
    ManagerOperations,
    MediaOperations,
    PageOperations,
    PostOperations,
    WorkspaceOperations {}

export type OperationName = keyof ServerOperations
/**
 * An operation has its input in its first parameter: for "deleteMedia", the workspace fields plus
 * `mediaId`.
 */
export type Argument<Name extends OperationName> = Parameters<ServerOperations[Name]>[0]
/**
 * For "registerFont" this is `{ fontId: string }`.
 */
export type Answer<Name extends OperationName> = ReturnType<ServerOperations[Name]>
