import { mayBeDone } from '../i18n/errorText.ts'

/** So long after a lost answer, what goes may still go by their hand. */
const UNANSWERED_MS = 60_000

/** What the person leaves by their own hand, and until when: nobody has to tell them that it is gone. */
const left = new Map<string, number>()

export const hasLeft = (wsId: string): boolean => Date.now() < (left.get(wsId) ?? 0)

/** Runs what takes them out of the workspace. */
export async function leaving(wsId: string, action: () => Promise<unknown>): Promise<void> {
  left.set(wsId, Number.POSITIVE_INFINITY)
  try {
    await action()
  } catch (failure) {
    left.set(wsId, mayBeDone(failure as Error) ? Date.now() + UNANSWERED_MS : 0)
    throw failure
  }
}
