import type { MessageKey } from '../../i18n/messages.ts'
import type { WatchFlags } from '../../services/watchDocument.ts'

/** A kind of record whose editor saves by itself: posts, e-mails or landing pages. */
export interface AutosavedRecords<Item, Edit extends object> {
  /** Begins the names under which the browser keeps unsaved texts. */
  kind: 'post' | 'mail' | 'page'
  empty: Edit
  /**
   * Creates the function that gets the editable part of a record. Each editor needs its own function, because it may
   * cache the record that it got last.
   */
  createReader: () => (item: Item) => Edit
  /** Applies the local changes since `base` to `remote`. */
  merge: (base: Edit, local: Edit, remote: Edit) => Edit
  /** Changes an edit as saving it does, such as by trimming texts. */
  normalize?: (edit: Edit) => Edit
  /** False for a sent e-mail, for example. */
  canEdit: (item: Item) => boolean
  /** False if people save the record with a button, such as a scheduled post. */
  savesItself: (item: Item) => boolean
  /** The words of an edit, for people whose changes can't be saved any more. */
  toText: (edit: Edit) => string
  notFoundText: MessageKey
  watch: (
    wsId: string,
    id: string,
    onData: (item: Item | null, flags: WatchFlags) => void,
    onError: (error: Error) => void,
  ) => () => void
  save: SaveRecord<Item, Edit>
}

/** `stored` is the record as this device knows it. It is null for a new one. Resolves when the server has the edit. */
export type SaveRecord<Item, Edit> = (
  address: { wsId: string; id: string },
  edit: Edit,
  stored: Item | null,
) => Promise<unknown>
