import type { Attempt, InWorkspace } from '../arguments.ts'
import type { ApiSource, ImportPreviewCounts, SpotRow } from './contactImport/contactImport.ts'
import type { ImportBasis } from './contactImport/importBasis.ts'
import type { WholeFileStatus } from './contactImport/importStatus.ts'
import type { FieldValue } from './conversation.ts'

export interface InboxOperations {
  sendInboxMessage(argument: ConversationRef & Attempt & { text: string }): void
  markConversationRead(argument: ConversationRef): void
  /** Switching auto-replies on also ends their pause. */
  setConversationAutomation(argument: ConversationRef & { enabled: boolean }): void
  /** `uid` is a member's, or null for nobody. */
  assignConversation(argument: ConversationRef & { uid: string | null }): void
  setConversationStatus(argument: ConversationRef & { status: 'open' | 'closed' }): void
  /** Closes the caller's own. */
  closeAssignedConversations(argument: InWorkspace): { closed: number }
  /** Tags are named by their ids. */
  tagConversation(argument: ConversationRef & { add: string[]; remove: string[] }): void

  setConversationFields(argument: ConversationRef & ContactNotes): void
  deleteContact(argument: ConversationRef): void

  /**
   * Asks the person by e-mail whether the workspace may write to them. `knowsNo`: the member has read what speaks
   * against it.
   */
  requestEmailConsent(argument: ConversationRef & { knowsNo?: boolean }): void
  /** A member says that the person has agreed. */
  attestEmailConsent(argument: ConversationRef): void
  /** A member says that the person wants no e-mails; with `refuses` false, that they have not written so. */
  attestEmailRefusal(argument: ConversationRef & { refuses?: boolean }): void

  /**
   * `rows` as the device counts them, `savedAt` when the file was last changed, in milliseconds. Then the file is uploaded
   * to `path`.
   */
  startContactImport(
    argument: InWorkspace & { fileName: string; size: number; rows: number; savedAt: number },
  ): { importId: string; path: string }
  /** `answered`: the columns about which the owner has answered what a yes in them means. */
  previewContactImport(
    argument: ImportRef & { mapping: string[]; wholeFile: WholeFileStatus; answered: number[] },
  ): ImportCheck
  submitContactImport(argument: ImportRef & ImportBasis & Pick<ImportCheck, 'checkedAt'>): void
  cancelContactImport(argument: ImportRef): void

  listContactImportLists(argument: ToolAccess): ImportListsAnswer
  /** `list` is a list's id, or `EVERYONE`. */
  startApiContactImport(argument: ToolAccess & Attempt & { list: string }): { importId: string }
  getContactImportRows(argument: ImportRef): FetchedRows
}

export interface ConversationRef extends InWorkspace {
  conversationId: string
}

/** What members can note of a contact. A null empties; a missing `email` leaves it as it is. */
export interface ContactNotes {
  email?: string | null
  fields: Record<string, FieldValue | null>
}

export interface ImportRef extends InWorkspace {
  importId: string
}

export interface ImportCheck {
  counts: ImportPreviewCounts
  spotCheck: SpotRow[]
  /** What the check took for everybody in the file. */
  wholeFile?: WholeFileStatus
  /** When the check was made, in milliseconds. `submitContactImport` names the check by it. */
  checkedAt: number
}

/** Another tool, and a key of it. */
export interface ToolAccess extends InWorkspace {
  source: ApiSource
  apiKey: string
}

export interface ImportListsAnswer {
  /** None where the tool does not tell. */
  total?: number
  lists: { id: string; name: string; count?: number }[]
}

interface FetchedRows {
  name: string
  source: ApiSource
  /** The columns whose target the other tool fixes. */
  locked: number[]
  headers: string[]
  rows: string[][]
  total: number
  mapping: string[]
}
