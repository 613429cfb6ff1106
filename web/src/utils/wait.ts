/**
 * Resolves after the given time; it never rejects and can't be cancelled.
 */
export const wait = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds))
