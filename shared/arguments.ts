export interface InWorkspace {
  wsId: string
}

/** An idempotency key: the client sends the same one again after a lost answer. */
export interface Attempt {
  attemptId: string
}

/** An empty object, which older clients expect. */
export type EmptyAnswer = Record<string, undefined>
