/** What many operations have in common. */

export interface InWorkspace {
  wsId: string
}

/** An idempotency key: the client sends the same one again after a lost answer. */
export interface Attempt {
  attemptId: string
}

/** An object without fields, where older clients expect one. */
export type EmptyAnswer = Record<string, undefined>
