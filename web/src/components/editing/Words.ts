import { isSame } from '../../../../shared/merging.ts'
import { type EditRules, editText } from './editRules.ts'
import { replacedWords } from './ownWords.ts'

/** How many unanswered saves are remembered. Rarely are more than this lost in a row. */
const MOST_SENT = 5

/**
 * The three-way merge of one record: `base` is the server's last known version, `local` what was made from it, `remote`
 * the server's version of this moment.
 */
export class Words<Edit extends object> {
  readonly #rules: EditRules<Edit>
  edit: Edit
  stored: Edit
  /** The base with the blanks that were typed and not stored, so that a trailing space doesn't count as a change. */
  #typed: Edit
  /** Saves without an answer. Each may have reached the server or not. */
  sent: Edit[]

  constructor(rules: EditRules<Edit>, stored: Edit, edit = stored, sent: Edit | Edit[] = []) {
    this.#rules = rules
    this.stored = stored
    this.edit = edit
    // Earlier builds stored only the last one.
    this.sent = [sent].flat() as Edit[]
    this.#typed = stored
  }

  get hasNews(): boolean {
    return !isSame(this.edit, this.stored) && !isSame(this.edit, this.#typed)
  }

  /** The local edit as the server would store it, such as with trimmed texts. */
  get tidied(): Edit {
    return this.#rules.tidied?.(this.edit) ?? this.edit
  }

  /** The common ancestor of `local` and `remote`. Unanswered saves that `remote` contains count as known. */
  #groundIn(now: Edit): Edit {
    return this.sent.reduce((known, sent) => this.#rules.commonGround(known, sent, now), this.stored)
  }

  isContestedBy(now: Edit): boolean {
    return this.hasNews && this.#rules.isContested(this.#groundIn(now), this.tidied, now)
  }

  /** The result of the three-way merge. */
  #over(now: Edit): Edit {
    return this.#rules.merge(this.#groundIn(now), this.tidied, now)
  }

  /** Whether the person already sees everything that `remote` contains. */
  haveSeen(now: Edit): boolean {
    return editText(this.#over(now)) === editText(this.tidied)
  }

  /** The text in `remote` that saving would overwrite. */
  replacedIn(now: Edit): string {
    return replacedWords(now, this.#over(now))
  }

  /** The merged version to write, which is remembered as sent. */
  sendOver(now: Edit): Edit {
    const merged = this.#over(now)
    this.noteSent()
    return merged
  }

  noteSent(): void {
    const mine = this.tidied
    // Without a connection, the same edit is sent again and again.
    const others = this.sent.filter((sent) => editText(sent) !== editText(mine))
    this.sent = [...others, mine].slice(-MOST_SENT)
  }

  /** Makes `remote` the new base. `isSettled`: no save is on its way. */
  take(now: Edit, isSettled = false): void {
    const { merge } = this.#rules
    const [ground, mine] = [this.#groundIn(now), this.tidied]
    const next = merge(ground, mine, now)
    // Only changes by others are merged in. Typed blanks stay, since the person may be about to go on after a space.
    this.edit = this.#rules.tidied ? merge(mine, next, this.edit) : next
    // An unanswered save will be merged into `remote` too, once it arrives.
    this.sent = isSettled ? [] : this.sent.map((sent) => merge(ground, sent, now))
    this.stored = now
    this.#typed = editText(next) === editText(now) ? this.edit : now
  }
}
