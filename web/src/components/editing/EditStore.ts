import { delivered, isQueued } from '../../services/delivered.ts'
import { type EditRules, editText } from './editRules.ts'

/** One write of a record. `How` is what the editor says of a save beside the edit. */
export interface EditWrite<Edit, How> {
  id: string
  /** No document has this id yet. */
  create: boolean
  edit: Edit
  /** What the edit was made from. */
  before: Edit
  /** The same for who knows what the server has now: some of it may be from an earlier write whose answer was lost. */
  groundIn: (now: Edit) => Edit
  how?: How
}

export interface SavedEdit<Edit, How> extends EditWrite<Edit, How> {
  /** The write lies on this device and waits for a connection. */
  isQueued: boolean
  /** Settles when the server has taken or refused it. */
  landed: Promise<unknown>
}

interface StoreOptions<Edit, How> {
  /** Null for a record that is not written yet. */
  id: string | null
  edit: Edit
  rules: EditRules<Edit>
  newId: () => string
  /** Settles when the server has the record. */
  write: (write: EditWrite<Edit, How>) => Promise<unknown>
  /** The write needs the server, and fails without it: it never waits on the device. */
  needsServer?: boolean
  /** Settles when what was written lies on the device. */
  kept: () => Promise<unknown>
  /** Called when the server refuses a first save that had to wait, with all that was saved since. */
  onRefused: (id: string, words: Edit) => void
}

/** An answer is rarely lost more often than that in a row. */
const MOST_UNSURE = 5

/**
 * Where the record of an editor lies, and how much of it. Writes take turns: a record that is saved twice while its
 * first write is on its way still becomes one document.
 */
export class EditStore<Edit extends object, How = never> {
  readonly #options: StoreOptions<Edit, How>
  #id: string | null
  #exists: boolean
  #lastTurn: Promise<unknown> = Promise.resolve()
  #turns = 0
  /** What the server has said. */
  #stored: Edit
  /** What it will have once every write has arrived. */
  #sent: Edit
  /** What failed writes were to bring, and may have brought. */
  #unsure: Edit[] = []
  #landed: Promise<unknown> = Promise.resolve()
  /** Set once the record is deleted: nothing may bring it back. */
  isClosed = false

  constructor(options: StoreOptions<Edit, How>) {
    this.#options = options
    this.#id = options.id
    this.#exists = options.id !== null
    this.#stored = options.edit
    this.#sent = options.edit
  }

  get id(): string | null {
    return this.#id
  }

  /** False until the first save, and when that never arrived. */
  get exists(): boolean {
    return this.#exists
  }

  /** The first save never arrived, or was refused: the next one creates the record. */
  beginAgain(): void {
    const { empty } = this.#options.rules
    this.#exists = false
    this.#stored = empty
    this.#sent = empty
  }

  get isSaving(): boolean {
    return this.#turns > 0
  }

  get stored(): Edit {
    return this.#stored
  }

  get sent(): Edit {
    return this.#sent
  }

  /** Whether the edit holds anything that was never sent. */
  hasNews(edit: Edit): boolean {
    return editText(edit) !== editText(this.#sent)
  }

  /** Resolves when no write is on its way. */
  async idle(): Promise<void> {
    // Somebody else who has waited for it may have begun another.
    while (this.isSaving) await this.#lastTurn
  }

  /** Takes in what the server has now, and returns what an edit that is under way was made from. */
  take(stored: Edit): Edit {
    const { rules, needsServer } = this.#options
    const before = this.#ground(this.#stored, [...this.#unsure, this.#sent], stored)
    // What is on its way will be laid over this.
    const rebased = (sent: Edit) => rules.merge(before, sent, stored)
    this.#unsure = this.#unsure.map(rebased)
    if (!this.isSaving) this.#sent = stored
    else if (needsServer) this.#sent = rebased(this.#sent)
    this.#stored = stored
    return before
  }

  #ground(before: Edit, sent: Edit[], stored: Edit): Edit {
    const { commonGround } = this.#options.rules
    return sent.reduce((known, one) => commonGround(known, one, stored), before)
  }

  /** A function gives the edit as it is when its turn has come. */
  save(edit: Edit | (() => Edit), how?: How): Promise<SavedEdit<Edit, How>> {
    this.#turns++
    const turn = this.#lastTurn
      .then(() => this.#save(typeof edit === 'function' ? edit() : edit, how))
      .finally(() => {
        this.#turns--
      })
    this.#lastTurn = turn.catch(() => {})
    return turn
  }

  async #save(edit: Edit, how: How | undefined): Promise<SavedEdit<Edit, How>> {
    const { rules, newId, write, needsServer, kept, onRefused } = this.#options
    const create = !this.#exists
    const id = this.#id ?? newId()
    const before = this.#sent
    const known = this.#stored
    this.#id = id
    this.#sent = edit
    let waits = false
    const unsure = this.#unsure
    const groundIn = (now: Edit) => this.#ground(known, unsure, now)
    const saved = { id, create, edit, before, groundIn, how }
    const landed = write(saved)
    this.#landed = landed
    try {
      await (needsServer ? landed : delivered(landed))
      this.#unsure = []
    } catch (error) {
      waits = isQueued(error)
      if (!waits) {
        if (create) this.#id = null
        // Offline, each try fails with the same words.
        const isOther = (one: Edit) => editText(one) !== editText(this.#sent)
        if (needsServer) this.#unsure = [...this.#unsure.filter(isOther), this.#sent].slice(-MOST_UNSURE)
        this.#sent = needsServer ? this.#stored : before
        throw error
      }
      landed.catch(() => {
        if (create) onRefused(id, this.#sent)
        // Then it is still to be sent.
        else if (this.#landed === landed) this.#sent = this.#stored
      })
      // A slow device may not have it yet.
      await kept()
    }
    this.#exists = true
    if (create) this.#stored = edit
    const hasHeard = needsServer && this.#stored !== known
    // Others may have changed something else meanwhile.
    this.#sent = waits ? edit : hasHeard ? this.#stored : rules.merge(before, edit, this.#stored)
    return { ...saved, isQueued: waits, landed }
  }
}
