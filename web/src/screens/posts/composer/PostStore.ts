import type { PostEdit } from '../../../../../shared/posts/post.ts'
import { commonGround, mergeEdits } from '../../../../../shared/posts/postChanges.ts'
import type { NewTime } from '../../../data/posts/posts.ts'
import { delivered, isQueued } from '../../../services/delivered.ts'
import { EMPTY_EDIT, editText } from './postEdit.ts'

export interface PostWrite extends NewTime {
  postId: string
  /** No document has this id yet. */
  create: boolean
  edit: PostEdit
  /** What the edit was made from. */
  before: PostEdit
}

export interface StoredPost {
  postId: string
  /** Missing where the save has not touched it. */
  status: 'scheduled' | 'draft' | undefined
  /** The write lies on this device and waits for a connection. */
  isQueued: boolean
  /** Settles when the server has taken or refused it. */
  landed: Promise<unknown>
}

interface StoreOptions {
  /** Null for a post that is not written yet. */
  postId: string | null
  edit: PostEdit
  newPostId: () => string
  /** Settles when the server has the post. */
  write: (post: PostWrite) => Promise<unknown>
  /** Settles when what was written lies on the device. */
  kept?: () => Promise<unknown>
  /** Called with each save that the server has taken, however late, with the edit as the person saw it. */
  onLanded?: (post: PostWrite) => void
  /** Called when the server refuses a first save that had to wait, with all that was saved since. */
  onRefused?: (postId: string, words: PostEdit) => void
}

/**
 * Where a composer's post lies, and how much of it. Writes take turns: a post that is saved twice while its first
 * write is on its way still becomes one document.
 */
export class PostStore {
  readonly #options: StoreOptions
  #postId: string | null
  #exists: boolean
  #lastTurn: Promise<unknown> = Promise.resolve()
  #turns = 0
  /** What the server has said. */
  #stored: PostEdit
  /** What it will have once every write has arrived. */
  #sent: PostEdit
  /** Set once the post is deleted: nothing may bring it back. */
  isClosed = false

  constructor(options: StoreOptions) {
    this.#options = options
    this.#postId = options.postId
    this.#exists = options.postId !== null
    this.#stored = options.edit
    this.#sent = options.edit
  }

  get postId(): string | null {
    return this.#postId
  }

  /** False until the first save, and when that never arrived. */
  get exists(): boolean {
    return this.#exists
  }

  /** The first save never arrived, or was refused: the next one creates the post. */
  beginAgain(): void {
    this.#exists = false
    this.#stored = EMPTY_EDIT
    this.#sent = EMPTY_EDIT
  }

  get isSaving(): boolean {
    return this.#turns > 0
  }

  get stored(): PostEdit {
    return this.#stored
  }

  get sent(): PostEdit {
    return this.#sent
  }

  /** Whether the edit holds anything that was never sent. */
  hasNews(edit: PostEdit): boolean {
    return editText(edit) !== editText(this.#sent)
  }

  /** Resolves when no write is on its way. */
  idle(): Promise<unknown> {
    return this.#lastTurn
  }

  /** Takes in what the server has now, and returns what an edit that is under way was made from. */
  take(stored: PostEdit): PostEdit {
    const before = commonGround(this.#stored, this.#sent, stored)
    this.#stored = stored
    if (!this.isSaving) this.#sent = stored
    return before
  }

  /** `written` is what goes into the document, where that is more than what the person sees. */
  save(edit: PostEdit, time: NewTime = {}, written = edit): Promise<StoredPost> {
    this.#turns++
    const turn = this.#lastTurn
      .then(() => this.#save(edit, time, written))
      .finally(() => {
        this.#turns--
      })
    this.#lastTurn = turn.catch(() => {})
    return turn
  }

  async #save(edit: PostEdit, time: NewTime, written: PostEdit): Promise<StoredPost> {
    const { newPostId, write, kept, onLanded, onRefused } = this.#options
    const create = !this.#exists
    const postId = this.#postId ?? newPostId()
    const before = this.#sent
    this.#postId = postId
    this.#sent = edit
    let waits = false
    const post = { postId, create, edit, before, ...time }
    const landed = write({ ...post, edit: written }).then(() => onLanded?.(post))
    try {
      await delivered(landed)
    } catch (error) {
      waits = isQueued(error)
      if (!waits) {
        if (create) this.#postId = null
        this.#sent = before
        throw error
      }
      if (create) landed.catch(() => onRefused?.(postId, this.#sent))
      // A slow device may not have it yet.
      await kept?.()
    }
    this.#exists = true
    if (create) this.#stored = edit
    // Others may have changed something else meanwhile.
    this.#sent = waits ? edit : mergeEdits(before, edit, this.#stored)
    const status = time.scheduledAt ? 'scheduled' : create || time.scheduledAt === null ? 'draft' : undefined
    return { postId, status, isQueued: waits, landed }
  }
}
