import { isSame } from '../../../../shared/merging.ts'
import { type MergeRules, serializeEdit } from './mergeRules.ts'
import { findOverwrittenText } from './typedText.ts'

/** How many unanswered saves are remembered. */
const MAX_SENT = 5

/**
 * The three-way merge of one record: `local` is the person's edit of `base`, and `remote` the server's current version.
 */
export class ThreeWayMerge<Edit extends object> {
  readonly #rules: MergeRules<Edit>
  local: Edit
  base: Edit
  /** The base as the person typed it. If a save trims a trailing space, that doesn't count as a change. */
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

  get normalized(): Edit {
    return this.#rules.normalize?.(this.local) ?? this.local
  }

  /**
   * The common ancestor of `local` and `remote`: the base, with those parts of unanswered saves that `remote` contains.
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

  /** Whether merging `remote` would leave the local edit as it is. */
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
    // A retry sends the same edit again.
    const others = this.sent.filter((sent) => serializeEdit(sent) !== serializeEdit(local))
    this.sent = [...others, local].slice(-MAX_SENT)
  }

  /**
   * Makes `remote` the new base and merges it into the local edit. `areSavesDone`: no earlier save can still arrive.
   */
  rebase(remote: Edit, areSavesDone = false): void {
    const { merge } = this.#rules
    const [base, local] = [this.#findBase(remote), this.normalized]
    const next = merge(base, local, remote)
    // Trailing spaces of the typed text stay, since the next word may follow.
    this.local = this.#rules.normalize ? merge(local, next, this.local) : next
    this.sent = areSavesDone ? [] : this.sent.map((sent) => merge(base, sent, remote))
    this.base = remote
    this.#baseAsTyped = serializeEdit(next) === serializeEdit(remote) ? this.local : remote
  }
}
