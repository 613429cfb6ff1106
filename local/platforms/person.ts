import { hashOf } from '../accounts/tokens.ts'
import { handleOf } from './sampleAccounts.ts'

/** Somebody who has an account at a platform. */
export interface Person {
  participantId: string
  name: string
  username: string
}

/** Whoever has the same name is the same person. */
export const personCalled = (name: string): Person => ({
  participantId: String(Number.parseInt(hashOf(name).slice(0, 12), 16)),
  name,
  username: handleOf(name),
})
