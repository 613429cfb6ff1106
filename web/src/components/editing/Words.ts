import { type EditRules, editText } from './editRules.ts'

/** An answer is rarely lost more often than that in a row. */
const MOST_SENT = 5

/** What somebody is writing, beside what the server has. */
export class Words<Edit extends object> {
  readonly #rules: EditRules<Edit>
  /** As it was typed. */
  edit: Edit
  /** What the server has said. */
  stored: Edit
  /** What has been sent since, and may have arrived. */
  #sent: Edit[]

  constructor(rules: EditRules<Edit>, stored: Edit, edit = stored, sent?: Edit) {
    this.#rules = rules
    this.stored = stored
    this.edit = edit
    this.#sent = sent ? [sent] : []
  }

  #last?: { edit: Edit; tidied: Edit }

  /** As it would be stored. */
  get tidied(): Edit {
    const { tidied = (edit) => edit } = this.#rules
    if (this.#last?.edit !== this.edit) this.#last = { edit: this.edit, tidied: tidied(this.edit) }
    return this.#last.tidied
  }

  get hasNews(): boolean {
    return this.edit !== this.stored && editText(this.tidied) !== editText(this.stored)
  }

  get lastSent(): Edit | undefined {
    return this.#sent.at(-1)
  }

  /** What was written here was made from this, for who knows what the server has now. */
  #groundIn(now: Edit): Edit {
    return this.#sent.reduce((known, sent) => this.#rules.commonGround(known, sent, now), this.stored)
  }

  /** Whether somebody else has changed the same. */
  isContestedBy(now: Edit): boolean {
    return this.hasNews && this.#rules.isContested(this.#groundIn(now), this.tidied, now)
  }

  /** What is to be written, for a server that has `now`. */
  sendOver(now: Edit): Edit {
    const ground = this.#groundIn(now)
    // Without a connection, each try fails with the same words.
    const others = this.#sent.filter((sent) => editText(sent) !== editText(this.tidied))
    this.#sent = [...others, this.tidied].slice(-MOST_SENT)
    return this.#rules.merge(ground, this.tidied, now)
  }

  /** The server has this now. `isSettled`: nothing is on its way there any more. */
  take(now: Edit, isSettled = false): void {
    const { merge } = this.#rules
    const [ground, mine] = [this.#groundIn(now), this.tidied]
    // What nobody else has changed stays as it was typed: somebody may be about to go on after a space.
    this.edit = merge(mine, merge(ground, mine, now), this.edit)
    // What is on its way will be laid over this.
    this.#sent = isSettled ? [] : this.#sent.map((sent) => merge(ground, sent, now))
    this.stored = now
  }
}
