export interface InWorkspace {
  wsId: string
}

/** An idempotency key: the client sends the same one again after a lost answer. */
export interface Attempt {
  attemptId: string
}

/** Older clients expect an object, even an empty one. */
export type EmptyAnswer = Record<string, undefined>
