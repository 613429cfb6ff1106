import type { PostEdit, PostStatus } from '../../../../../shared/posts/post.ts'
import { isQueued } from '../../../services/delivered.ts'
import { editText } from './postEdit.ts'

interface PostWrite {
  postId: string
  /** No document has this id yet. */
  create: boolean
  edit: PostEdit
  scheduledAt: Date | null
}

export interface StoredPost {
  postId: string
  status: PostStatus
  /** The write lies on this device and waits for a connection. */
  isQueued: boolean
}

interface StoreOptions {
  /** Null for a post that is not written yet. */
  postId: string | null
  edit: PostEdit
  newPostId: () => string
  write: (post: PostWrite) => Promise<unknown>
}

/**
 * Where a composer's post lies, and how much of it. Writes take turns: a post that is saved twice while its first
 * write is on its way still becomes one document.
 */
export class PostStore {
  readonly #newPostId: () => string
  readonly #write: (post: PostWrite) => Promise<unknown>
  #postId: string | null
  #exists: boolean
  #lastTurn: Promise<unknown> = Promise.resolve()
  #turns = 0
  /** What is stored, as `editText` tells it. */
  storedText: string
  /** Set once the post is deleted: nothing may bring it back. */
  isClosed = false

  constructor({ postId, edit, newPostId, write }: StoreOptions) {
    this.#newPostId = newPostId
    this.#write = write
    this.#postId = postId
    this.#exists = postId !== null
    this.storedText = editText(edit)
  }

  get isSaving(): boolean {
    return this.#turns > 0
  }

  /** Resolves when no write is on its way. */
  idle(): Promise<unknown> {
    return this.#lastTurn
  }

  /** `written` is what goes into the document, where that is more than what the person sees. */
  save(edit: PostEdit, scheduledAt: Date | null = null, written = edit): Promise<StoredPost> {
    this.#turns++
    const turn = this.#lastTurn
      .then(() => this.#save(edit, scheduledAt, written))
      .finally(() => {
        this.#turns--
      })
    this.#lastTurn = turn.catch(() => {})
    return turn
  }

  async #save(edit: PostEdit, scheduledAt: Date | null, written: PostEdit): Promise<StoredPost> {
    const create = !this.#exists
    const postId = this.#postId ?? this.#newPostId()
    this.#postId = postId
    let waits = false
    try {
      await this.#write({ postId, create, edit: written, scheduledAt })
    } catch (error) {
      waits = isQueued(error)
      if (!waits) {
        if (create) this.#postId = null
        throw error
      }
    }
    this.#exists = true
    this.storedText = editText(edit)
    return { postId, status: scheduledAt ? 'scheduled' : 'draft', isQueued: waits }
  }
}
