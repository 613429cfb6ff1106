import type { MessageKey } from '../../i18n/messages.ts'
import type { WatchFlags } from '../../services/watchDocument.ts'
import type { EditBackup } from './editBackup.ts'
import type { MergeRules } from './mergeRules.ts'

/**
 * A kind of record that several people may edit at once: e-mails, pages, posts or plans for a week. `How` is an extra
 * argument for saves, such as the time of a post.
 */
export interface SharedRecords<Item, Edit extends object, How = never> {
  rules: MergeRules<Edit>
  /**
   * Creates the function that gets the editable part of a record. Each editor needs its own function, because it may
   * cache the record that it got last.
   */
  createReader: () => (item: Item) => Edit
  /** False if the record can't be saved any more, such as a sent e-mail. */
  canSave: (item: Item, how?: How) => boolean
  /** Whether an edit in the browser's storage is of this kind. All kinds share that storage. */
  isOfThisKind: (edit: Edit) => boolean
  /** The path of the editor's screen. */
  pathOf: (wsId: string, id: string) => string
  notFoundText: MessageKey
  /** The message if the record is neither in the cache nor loaded from the server yet. */
  notCachedText?: MessageKey
  watch: (
    wsId: string,
    id: string,
    onData: (item: Item | null, flags: WatchFlags) => void,
    onError: (error: Error) => void,
  ) => () => void
  /** Reads from the server, not from the cache. */
  read: (wsId: string, id: string) => Promise<Item | null>
  /** Saves in a transaction. `change` gets the server's version. */
  save: (wsId: string, id: string, change: (stored: Item | null) => Edit, how?: How) => Promise<unknown>
  canCreate?: boolean
  /**
   * False if `saveLeftoverEdits` can't save everything in `backup`, such as a new time of a post. The backup then stays
   * in the browser's storage.
   */
  isFullySaved?: (backup: EditBackup<Edit>) => boolean
}
