import type { EditBackup } from './editBackup.ts'
import type { SharedRecords } from './sharedRecords.ts'

/**
 * "kept": the changes are only in the browser's storage. Either there is no connection, or they aren't saved
 * automatically.
 */
export type SaveState = '' | 'saving' | 'saved' | 'kept' | 'failed'

/** Fields that an editor keeps in the backup beside the edit, such as the time of a post. */
interface ExtraFields {
  fields: object
  isUnsaved: boolean
  /** Whether a change of these fields alone starts an autosave. */
  needsSave: boolean
}

export interface ScreenOptions<Item, How> {
  canAutosave: boolean
  /** Called after each save, also when the person has left the screen. */
  onSaved?: (record: Item) => void
  autosaveArgument?: (record: Item | null) => How
  extra?: ExtraFields
  /** Moves text that is still in an input field into the edit. Called before the edit is merged or saved. */
  commit?: () => void
  saveAfterMs?: number
}

export interface RecordState<Item, Edit extends object> {
  edit: Edit
  /** The last snapshot, which may come from the cache. */
  record: Item | null
  isOpen: boolean
  /** The record was deleted elsewhere while it was open. */
  isGone: boolean
  loadError: Error | null
  /** The same part was also changed elsewhere. The person has to decide which version counts. */
  hasConflict: boolean
  /** The text of the other version, which saving would overwrite. */
  overwrittenText: string
  /** Whether there are changes that the server doesn't have. */
  isUnsaved: boolean
  saveState: SaveState
  /** The unsaved edit of an earlier session, from the browser's storage. */
  backup: EditBackup<Edit> | null
  /** Whether the server still lacks part of the backup. */
  hasUnsavedBackup: boolean
}

export interface OpenOptions<Item, Edit extends object, How> {
  records: SharedRecords<Item, Edit, How>
  wsId: string
  uid: string
  id: string
  /** The content of a new record. Undefined for an existing one. */
  initial?: Edit
  /** The record from a list, to show it before the first snapshot. */
  preview?: Item | null
}

export interface SaveOptions {
  /** Refuses to save if the merge would bring in changes that the person hasn't seen. */
  onlyIfSeen?: boolean
  /** Cancels the save if it returns false, because the save has been reported as failed. */
  isStillExpected?: () => boolean
}
