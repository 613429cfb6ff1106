/*
 * Derives a test customer from a name, so that the same name leads to the same conversation again.
 */
import { hashText } from '../accounts/tokens.ts'
import { toHandle } from './sampleAccounts.ts'

export interface Person {
  participantId: string
  name: string
  username: string
}

/**
 * Twelve hexadecimal digits are 48 bits, which a number holds exactly; more than 13 could be
 * rounded.
 */
export const createPerson = (name: string): Person => ({
  participantId: String(Number.parseInt(hashText(name).slice(0, 12), 16)),
  name,
  username: toHandle(name),
})
