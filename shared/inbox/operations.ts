import type { Attempt, InWorkspace } from '../arguments.ts'
import type { ApiSource, ImportPreviewCounts, SpotRow } from './contactImport/contactImport.ts'
import type { ImportBasis } from './contactImport/importBasis.ts'
import type { WholeFileStatus } from './contactImport/importStatus.ts'
import type { FieldValue } from './conversation.ts'

export interface InboxOperations {
  sendInboxMessage(argument: ConversationRef & Attempt & { text: string }): void
  markConversationRead(argument: ConversationRef): void
  /** Auto-replies pause for a while after a member has answered. `enabled: true` also ends that pause. */
  setConversationAutomation(argument: ConversationRef & { enabled: boolean }): void
  assignConversation(argument: ConversationRef & { uid: string | null }): void
  setConversationStatus(argument: ConversationRef & { status: 'open' | 'closed' }): void
  /**
   * Closes the open conversations that are assigned to the caller. One that changes meanwhile stays open, since the
   * person may have written again.
   */
  closeAssignedConversations(argument: InWorkspace): { closed: number }
  /** `add` and `remove` hold tag ids. */
  tagConversation(argument: ConversationRef & { add: string[]; remove: string[] }): void

  setConversationFields(argument: ConversationRef & ContactChanges): void
  deleteContact(argument: ConversationRef): void

  /** Asks the person by e-mail whether they want e-mails. */
  requestEmailConsent(argument: ConversationRef): void
  /** A member states that the person has agreed to e-mails. */
  attestEmailConsent(argument: ConversationRef): void

  /**
   * `rows` is the number of rows that the client has counted, `savedAt` the file's last change in milliseconds. The
   * client then uploads the file to `path`.
   */
  startContactImport(
    argument: InWorkspace & { fileName: string; size: number; rows: number; savedAt: number },
  ): { importId: string; path: string }
  previewContactImport(argument: ImportRef & { mapping: string[]; wholeFile: WholeFileStatus }): ImportCheck
  submitContactImport(argument: ImportRef & ImportBasis): void
  cancelContactImport(argument: ImportRef): void

  listContactImportLists(argument: ToolAccess): ImportListsAnswer
  /** `list` is the id of a list in the other tool, or `EVERYONE` for all its contacts. */
  startApiContactImport(argument: ToolAccess & { list: string }): { importId: string }
  getContactImportRows(argument: ImportRef): ImportRowsAnswer
}

export interface ConversationRef extends InWorkspace {
  conversationId: string
}

/** Null removes a value. A missing `email` leaves the address unchanged. */
export interface ContactChanges {
  email?: string | null
  fields: Record<string, FieldValue | null>
}

export interface ImportRef extends InWorkspace {
  importId: string
}

export interface ImportCheck {
  counts: ImportPreviewCounts
  spotCheck: SpotRow[]
  wholeFile?: WholeFileStatus
}

/** Access to another e-mail tool, to import contacts from there. */
export interface ToolAccess extends InWorkspace {
  source: ApiSource
  apiKey: string
}

export interface ImportListsAnswer {
  /** The number of all contacts. Missing if the other tool does not report it. */
  total?: number
  lists: { id: string; name: string; count?: number }[]
}

export interface ImportRowsAnswer {
  name: string
  source: ApiSource
  /** The indexes of the columns that members can't remap, such as "Email". */
  locked: number[]
  headers: string[]
  rows: string[][]
  total: number
  /** The import target of each column, such as `email` or `tags`. */
  mapping: string[]
}
