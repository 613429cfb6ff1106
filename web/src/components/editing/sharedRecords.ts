import type { MessageKey } from '../../i18n/messages.ts'
import type { WatchFlags } from '../../services/watchDocument.ts'
import type { EditRules } from './editRules.ts'
import type { KeptEdit } from './keptEdits.ts'

/** A kind of record that people write, several of them at once. `How` is what an editor says of a save beside the words. */
export interface SharedRecords<Item, Edit extends object, How = never> {
  rules: EditRules<Edit>
  /** Makes what reads the edit of a record. Each editor has one of its own. */
  reader: () => (item: Item) => Edit
  /** Whether it may be saved in this way, or by itself. */
  maySave: (item: Item, how?: How) => boolean
  /** Whether words that lie on the device are of such a record. Every editor keeps its words there. */
  isOurs: (edit: Edit) => boolean
  /** Where such a record is written. */
  pathOf: (wsId: string, id: string) => string
  /** Says that there is no such record. */
  notFound: MessageKey
  /** Says that it is not here yet, in other words than usual. */
  waiting?: MessageKey
  watch: (
    wsId: string,
    id: string,
    onData: (item: Item | null, flags: WatchFlags) => void,
    onError: (error: Error) => void,
  ) => () => void
  /** The record as the server itself has it now. */
  read: (wsId: string, id: string) => Promise<Item | null>
  /** Changes the record as the server has it. Where `begins`, there may be none yet. */
  change: (wsId: string, id: string, change: (stored: Item | null) => Edit, how?: How) => Promise<unknown>
  /** Whether a record begins with its first words. */
  begins?: boolean
  /** Whether nothing but the words is still to be saved of what lies on the device. */
  isRestSaved?: (kept: KeptEdit<Edit>) => boolean
}
