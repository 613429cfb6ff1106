import { isSame } from '../../../../shared/merging.ts'
import { type EditRules, editText } from './editRules.ts'
import { replacedWords } from './ownWords.ts'

/** An answer is rarely lost more often than that in a row. */
const MOST_SENT = 5

/** Optimistic edits: what somebody is writing, beside what the server has. */
export class Words<Edit extends object> {
  readonly #rules: EditRules<Edit>
  /** As it was typed. */
  edit: Edit
  /** What the server has said. */
  stored: Edit
  /** The same as it was typed: a space at the end of a line is no news. */
  #typed: Edit
  /** What has been sent since, and may have arrived. */
  sent: Edit[]

  constructor(rules: EditRules<Edit>, stored: Edit, edit = stored, sent: Edit | Edit[] = []) {
    this.#rules = rules
    this.stored = stored
    this.edit = edit
    // Earlier builds kept the last alone.
    this.sent = [sent].flat() as Edit[]
    this.#typed = stored
  }

  get hasNews(): boolean {
    return !isSame(this.edit, this.stored) && !isSame(this.edit, this.#typed)
  }

  /** As it would be stored. */
  get tidied(): Edit {
    return this.#rules.tidied?.(this.edit) ?? this.edit
  }

  /** What was written here was made from this, for who knows what the server has now. */
  #groundIn(now: Edit): Edit {
    return this.sent.reduce((known, sent) => this.#rules.commonGround(known, sent, now), this.stored)
  }

  /** Whether somebody else has changed the same. */
  isContestedBy(now: Edit): boolean {
    return this.hasNews && this.#rules.isContested(this.#groundIn(now), this.tidied, now)
  }

  /** These words, laid over what the server has now. */
  #over(now: Edit): Edit {
    return this.#rules.merge(this.#groundIn(now), this.tidied, now)
  }

  /** Whether their writer sees all that the server has now. */
  haveSeen(now: Edit): boolean {
    return editText(this.#over(now)) === editText(this.tidied)
  }

  /** What somebody else has written, and these words would take the place of. */
  replacedIn(now: Edit): string {
    return replacedWords(now, this.#over(now))
  }

  /** What is to be written, for a server that has `now`. */
  sendOver(now: Edit): Edit {
    const merged = this.#over(now)
    this.noteSent()
    return merged
  }

  /** The words are on their way, as they are now. */
  noteSent(): void {
    const mine = this.tidied
    // Without a connection, each try fails with the same words.
    const others = this.sent.filter((sent) => editText(sent) !== editText(mine))
    this.sent = [...others, mine].slice(-MOST_SENT)
  }

  /** The server has this now. `isSettled`: nothing is on its way there any more. */
  take(now: Edit, isSettled = false): void {
    const { merge } = this.#rules
    const [ground, mine] = [this.#groundIn(now), this.tidied]
    const next = merge(ground, mine, now)
    // What nobody else has changed stays as it was typed: somebody may be about to go on after a space.
    this.edit = this.#rules.tidied ? merge(mine, next, this.edit) : next
    // What is on its way will be laid over this.
    this.sent = isSettled ? [] : this.sent.map((sent) => merge(ground, sent, now))
    this.stored = now
    this.#typed = editText(next) === editText(now) ? this.edit : now
  }
}
