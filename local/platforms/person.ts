import { hashOf } from '../accounts/tokens.ts'
import { handleOf } from './sampleAccounts.ts'

/** A simulated user of a platform. */
export interface Person {
  participantId: string
  name: string
  username: string
}

/** The same name always gives the same person. */
export const personCalled = (name: string): Person => ({
  participantId: String(Number.parseInt(hashOf(name).slice(0, 12), 16)),
  name,
  username: handleOf(name),
})
