import type { KeptEdit } from './keptEdits.ts'
import type { SharedRecords } from './sharedRecords.ts'

/** "kept": on this device, until the server has it. */
export type SaveState = '' | 'saving' | 'saved' | 'kept' | 'failed'

/** What an editor keeps beside the words, such as the time that somebody has picked. */
interface Beside {
  fields: object
  isUnsaved: boolean
  /** Whether a save of the words takes it along, and is worth making for it alone. */
  isToSave: boolean
}

/** What the screen says of the record that it shows. */
export interface Wishes<Item, How> {
  /** Whether it may be saved by itself now. */
  maySave: boolean
  /** Called after each save, also when its person has left the screen. */
  onSaved?: (record: Item) => void
  /** What a save by itself says beside the words. */
  how?: (record: Item | null) => How
  beside?: Beside
  /** Takes over what is typed at this moment, before anything else changes the words. */
  commit?: () => void
  saveAfterMs?: number
}

export interface RecordState<Item, Edit extends object> {
  edit: Edit
  /** As this device has heard of it last. */
  record: Item | null
  isOpen: boolean
  /** Somebody has deleted the record while it was open here. */
  isGone: boolean
  /** Why it can't be shown yet. */
  failure: Error | null
  /** Somebody else has changed the same: then the person decides. */
  isContested: boolean
  /** What of theirs would be replaced. */
  replaced: string
  /** Whether something would be lost with the device. */
  isUnsaved: boolean
  saveState: SaveState
  /** What lay on the device when it was opened. */
  found: KeptEdit<Edit> | null
  /** Some of that is still not saved. */
  wasLeftBehind: boolean
}

export interface OpenOptions<Item, Edit extends object, How> {
  records: SharedRecords<Item, Edit, How>
  wsId: string
  uid: string
  id: string
  /** What a new record begins with; none for a stored one. */
  beginning?: Edit
  /** The record as another screen has shown it. */
  opened?: Item | null
}

export interface SaveOptions {
  asSeen?: boolean
  isWanted?: () => boolean
}
