/*
 * Makes up the contacts of a sample account. Each property is picked from a short array by the
 * contact's number, without randomness, so the same options give the same contacts, and their
 * times move along with `now`. The chosen sign-up age also sets the creation and change times,
 * which keeps the dates of a contact consistent.
 */
import { DAY_MS } from '../../../../../shared/durations.ts'
import { toHandle } from '../../../../platforms/sampleAccounts.ts'
import { createSampleName, pickCyclic } from '../../../../platforms/sampleNames.ts'

export type EmailStatus = 'subscribed' | 'unsubscribed' | 'bounced' | 'complained' | 'pending'

export interface ToolContact {
  firstName: string
  lastName: string
  email: string
  phone: string
  status: EmailStatus
  lists: string[]
  leftLists: string[]
  /**
   * Missing for pending contacts and for those whose sign-up date is unknown.
   */
  signedUpAt?: number
  signedUpBy: string
  createdAt: number
  /**
   * At most 30 days before `now`, and never before `createdAt`: a contact created 12 days ago was
   * also changed 12 days ago.
   */
  changedAt: number
  isSmsBlocked: boolean
}

interface SampleOptions {
  /** Index of the first contact's name among the sample names. */
  from: number
  count: number
  lists: readonly [string, string, string]
  signedUpBy: readonly string[]
  now: number
}

// The lengths of these arrays have no common divisor, so that their values combine in many ways.
const STATUSES: readonly EmailStatus[] = [
  ...Array<EmailStatus>(3).fill('subscribed'),
  'unsubscribed',
  ...Array<EmailStatus>(3).fill('subscribed'),
  'bounced',
  ...Array<EmailStatus>(3).fill('subscribed'),
  'pending',
  'subscribed',
]
const DAYS_SINCE_SIGNUP = [12, 45, 130, undefined, 290, 410, 1100, undefined, 210, 610, 500]
/**
 * The numbers are indexes into the three `lists` of the options. An empty array is a contact on no
 * list.
 */
const JOINED_LISTS = [[0], [0, 1], [0], [1], [0, 2], [], [0, 1, 2]]
/**
 * A list that the contact is still on is dropped later. Contact 4 has joined lists 0 and 2, so its
 * left list 2 disappears.
 */
const LEFT_LISTS = [[], [], [1], [], [2], [], [], [2], []]

export const sampleContacts = ({ from, count, lists, signedUpBy, now }: SampleOptions): ToolContact[] =>
  Array.from({ length: count }, (_, number) => {
    const [firstName, lastName] = createSampleName(from + number)
    const days = pickCyclic(DAYS_SINCE_SIGNUP, number)
    const joinedLists = pickCyclic(JOINED_LISTS, number)
    // The last contact is the only one with a complaint, because `STATUSES` has none.
    const status = number === count - 1 ? 'complained' : pickCyclic(STATUSES, number)
    // Without a sign-up date, the contact still needs a creation time, so it counts as 500 days
    // old.
    const createdAt = now - (days ?? 500) * DAY_MS
    return {
      firstName,
      lastName,
      email: `${toHandle(`${firstName} ${lastName}`)}@example.${pickCyclic(['com', 'org', 'net'], number)}`,
      phone: number % 3 === 0 ? `+46 70 174 06 ${number + 10}` : '',
      status,
      lists: joinedLists.map((list) => lists[list] as string),
      leftLists: pickCyclic(LEFT_LISTS, number).flatMap((list) =>
        joinedLists.includes(list) ? [] : (lists[list] as string),
      ),
      signedUpAt: days === undefined || status === 'pending' ? undefined : createdAt,
      signedUpBy: pickCyclic(signedUpBy, number),
      createdAt,
      changedAt: now - Math.min(days ?? 500, 30) * DAY_MS,
      isSmsBlocked: number % 10 === 3,
    }
  })
