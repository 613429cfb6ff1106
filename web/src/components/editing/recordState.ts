import type { EditBackup } from './editBackup.ts'
import type { SharedRecords } from './sharedRecords.ts'

/** "kept": the changes are unsaved, but kept in the browser. */
export type SaveState = '' | 'saving' | 'saved' | 'kept' | 'failed'

/**
 * Fields that a screen edits, but that are not part of the `Edit`, such as the time of a post. While they are unsaved,
 * the browser's storage keeps them together with the edit.
 */
interface ExtraFields {
  fields: object
  isUnsaved: boolean
  /**
   * Whether autosave has to save these fields. For example, it doesn't add a time to a draft that had none. Only
   * scheduling the draft does.
   */
  needsSave: boolean
}

/**
 * `How` is the type of an extra argument for saves. For a post, it has the new time, which is not part of the `Edit`.
 */
export interface ScreenOptions<Item, How> {
  canAutosave: boolean
  /** Also called when the person has left the screen. */
  onSaved?: (record: Item) => void
  autosaveArgument?: (record: Item | null) => How
  extra?: ExtraFields
  /** Adds the text that the person is still typing to the edit. */
  commit?: () => void
  saveAfterMs?: number
}

export interface RecordState<Item, Edit extends object> {
  edit: Edit
  /** May come from the offline cache. */
  record: Item | null
  isOpen: boolean
  /** The record was deleted elsewhere. Its unsaved edit stays open. */
  isGone: boolean
  loadError: Error | null
  /** The same part was also changed elsewhere. The person has to decide which version counts. */
  hasConflict: boolean
  /** Excerpts of the other version's text that the person's edit would overwrite. */
  overwrittenText: string
  isUnsaved: boolean
  saveState: SaveState
  /** The unsaved edit that an earlier session or screen left. */
  backup: EditBackup<Edit> | null
  /** A backup was restored, and there are still unsaved changes. */
  hasUnsavedBackup: boolean
}

export interface OpenOptions<Item, Edit extends object, How> {
  records: SharedRecords<Item, Edit, How>
  wsId: string
  uid: string
  id: string
  /** The content of a new record. Undefined for an existing one. */
  initial?: Edit
  /** A copy of the record to show before the first snapshot. */
  preview?: Item | null
}

export interface SaveOptions {
  /** Refuses to save if the merge would bring in changes that the person hasn't seen. */
  onlyIfSeen?: boolean
  /** Cancels the save if it returns false. */
  isStillExpected?: () => boolean
}
