import { mayHaveSucceeded } from '../i18n/errorText.ts'

/** If the request to delete the workspace or the account got no answer, it counts as successful for this long. */
const LOST_ANSWER_MS = 60_000

/**
 * A time for each workspace that the person gives up. If the workspace disappears before that time, this is not
 * reported as lost access.
 */
const leftUntil = new Map<string, number>()

export const isLeaving = (wsId: string): boolean => Date.now() < (leftUntil.get(wsId) ?? 0)

/**
 * Runs an operation that deletes the workspace or the account. Makes `isLeaving` true beforehand, since the workspace
 * may disappear before the answer arrives.
 */
export async function runLeaving(wsId: string, action: () => Promise<unknown>): Promise<void> {
  leftUntil.set(wsId, Number.POSITIVE_INFINITY)
  try {
    await action()
  } catch (failure) {
    leftUntil.set(wsId, mayHaveSucceeded(failure as Error) ? Date.now() + LOST_ANSWER_MS : 0)
    throw failure
  }
}
