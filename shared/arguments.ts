export interface InWorkspace {
  wsId: string
}

/** An idempotency key: the client sends the same one again after a lost answer. */
export interface Attempt {
  attemptId: string
}

/** For operations that return nothing, but whose older clients expect an object. */
export type EmptyAnswer = Record<string, undefined>
