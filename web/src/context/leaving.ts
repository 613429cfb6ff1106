import { mayBeDone } from '../i18n/errorText.ts'

/** What the person leaves by their own hand: nobody has to tell them that it is gone. */
const left = new Set<string>()

export const hasLeft = (wsId: string): boolean => left.has(wsId)

/** Runs what takes them out of the workspace. */
export async function leaving(wsId: string, action: () => Promise<unknown>): Promise<void> {
  left.add(wsId)
  try {
    await action()
  } catch (failure) {
    if (!mayBeDone(failure as Error)) left.delete(wsId)
    throw failure
  }
}
