/** What the arguments of many operations have in common. */

export interface InWorkspace {
  wsId: string
}

/** An idempotency key: the client sends the same one again after a lost answer, and the work is done once. */
export interface Attempt {
  attemptId: string
}
