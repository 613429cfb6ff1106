import { isSame } from '../../../../shared/merging.ts'
import { type MergeRules, serializeEdit } from './mergeRules.ts'
import { findOverwrittenText } from './typedText.ts'

/** How many unanswered saves are remembered. */
const MAX_SENT = 5

/**
 * The three-way merge of one record: `base` is the server's last known version, `local` the person's edit of it, and
 * `remote` the server's current version.
 */
export class ThreeWayMerge<Edit extends object> {
  readonly #rules: MergeRules<Edit>
  local: Edit
  base: Edit
  /** The base as the person typed it. A trailing space that the server trims then doesn't count as a change. */
  #baseAsTyped: Edit
  /** Saves without an answer. Each may have reached the server or not. */
  sent: Edit[]

  constructor(rules: MergeRules<Edit>, stored: Edit, edit = stored, sent: Edit | Edit[] = []) {
    this.#rules = rules
    this.base = stored
    this.local = edit
    this.sent = [sent].flat() as Edit[]
    this.#baseAsTyped = stored
  }

  get hasChanges(): boolean {
    return !isSame(this.local, this.base) && !isSame(this.local, this.#baseAsTyped)
  }

  /** The local edit as the server would store it, such as with trimmed texts. */
  get normalized(): Edit {
    return this.#rules.normalize?.(this.local) ?? this.local
  }

  /**
   * The common ancestor of `local` and `remote`: the base, with the unanswered saves that `remote` turns out to
   * contain.
   */
  #findBase(remote: Edit): Edit {
    return this.sent.reduce((base, sent) => this.#rules.findBase(base, sent, remote), this.base)
  }

  conflictsWith(remote: Edit): boolean {
    return this.hasChanges && this.#rules.hasConflict(this.#findBase(remote), this.normalized, remote)
  }

  #mergeInto(remote: Edit): Edit {
    return this.#rules.merge(this.#findBase(remote), this.normalized, remote)
  }

  /** Whether the person already sees everything that `remote` contains. */
  showsAllOf(remote: Edit): boolean {
    return serializeEdit(this.#mergeInto(remote)) === serializeEdit(this.normalized)
  }

  findOverwrittenText(remote: Edit): string {
    return findOverwrittenText(remote, this.#mergeInto(remote))
  }

  mergeForSave(remote: Edit): Edit {
    const merged = this.#mergeInto(remote)
    this.rememberSent()
    return merged
  }

  rememberSent(): void {
    const local = this.normalized
    // Without a connection, the same edit is sent again and again.
    const others = this.sent.filter((sent) => serializeEdit(sent) !== serializeEdit(local))
    this.sent = [...others, local].slice(-MAX_SENT)
  }

  /** Makes `remote` the new base. `areSavesDone`: no earlier save can still arrive. */
  rebase(remote: Edit, areSavesDone = false): void {
    const { merge } = this.#rules
    const [base, local] = [this.#findBase(remote), this.normalized]
    const next = merge(base, local, remote)
    // Only changes by others are merged into the typed text. Its trailing spaces stay, since the next word may follow.
    this.local = this.#rules.normalize ? merge(local, next, this.local) : next
    // If an unanswered save still arrives, it is merged with `remote`. So the merged version is remembered.
    this.sent = areSavesDone ? [] : this.sent.map((sent) => merge(base, sent, remote))
    this.base = remote
    this.#baseAsTyped = serializeEdit(next) === serializeEdit(remote) ? this.local : remote
  }
}
