import { mayHaveSucceeded } from '../i18n/errorText.ts'

/** If the request to leave or delete a workspace got no answer, it counts as successful for this long. */
const LOST_ANSWER_MS = 60_000

/** When the person leaves or deletes a workspace, its disappearance is not reported as lost access until this time. */
const leftUntil = new Map<string, number>()

export const isLeaving = (wsId: string): boolean => Date.now() < (leftUntil.get(wsId) ?? 0)

/** Call this for every operation by which the person leaves or deletes a workspace. */
export async function runLeaving(wsId: string, action: () => Promise<unknown>): Promise<void> {
  leftUntil.set(wsId, Number.POSITIVE_INFINITY)
  try {
    await action()
  } catch (failure) {
    leftUntil.set(wsId, mayHaveSucceeded(failure as Error) ? Date.now() + LOST_ANSWER_MS : 0)
    throw failure
  }
}
