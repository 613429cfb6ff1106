import { DAY_MS } from '../../../../../shared/durations.ts'
import { toHandle } from '../../../../platforms/sampleAccounts.ts'
import { pick, sampleName } from '../../../../platforms/sampleNames.ts'

/** A contact's e-mail status in the other tool. */
export type EmailStatus = 'subscribed' | 'unsubscribed' | 'bounced' | 'complained' | 'pending'

/** A contact as another newsletter tool stores it. */
export interface ToolContact {
  firstName: string
  lastName: string
  email: string
  phone: string
  status: EmailStatus
  lists: string[]
  /** Lists that the contact has left. They may still be on others. */
  leftLists: string[]
  /** Missing if the tool does not know when the contact signed up. */
  signedUpAt?: number
  signedUpBy: string
  createdAt: number
  changedAt: number
  isSmsBlocked: boolean
}

interface SampleList {
  /** Index of the first contact's name among the sample names. */
  from: number
  count: number
  /** Names of the lists, the largest first. */
  lists: readonly [string, string, string]
  signedUpBy: readonly string[]
  now: number
}

// The lengths of these arrays have no common divisor, so that nearly every combination occurs.
const STATUSES: readonly EmailStatus[] = [
  ...Array<EmailStatus>(3).fill('subscribed'),
  'unsubscribed',
  ...Array<EmailStatus>(3).fill('subscribed'),
  'bounced',
  ...Array<EmailStatus>(3).fill('subscribed'),
  'pending',
  'subscribed',
]
const DAYS_SINCE_YES = [12, 45, 130, undefined, 290, 410, 1100, undefined, 210, 610, 500]
const LISTS = [[0], [0, 1], [0], [1], [0, 2], [], [0, 1, 2]]
const LEFT_LISTS = [[], [], [1], [], [2], [], [], [2], []]

/** Generates contacts with all kinds of statuses, some of them without a sign-up date. */
export const sampleContacts = ({ from, count, lists, signedUpBy, now }: SampleList): ToolContact[] =>
  Array.from({ length: count }, (_, number) => {
    const [firstName, lastName] = sampleName(from + number)
    const days = pick(DAYS_SINCE_YES, number)
    const joined = pick(LISTS, number)
    const status = number === count - 1 ? 'complained' : pick(STATUSES, number)
    const createdAt = now - (days ?? 500) * DAY_MS
    return {
      firstName,
      lastName,
      email: `${toHandle(`${firstName} ${lastName}`)}@example.${pick(['com', 'org', 'net'], number)}`,
      phone: number % 3 === 0 ? `+46 70 174 06 ${number + 10}` : '',
      status,
      lists: joined.map((list) => lists[list] as string),
      leftLists: pick(LEFT_LISTS, number).flatMap((list) =>
        joined.includes(list) ? [] : (lists[list] as string),
      ),
      signedUpAt: days === undefined || status === 'pending' ? undefined : createdAt,
      signedUpBy: pick(signedUpBy, number),
      createdAt,
      changedAt: now - Math.min(days ?? 500, 30) * DAY_MS,
      isSmsBlocked: number % 10 === 3,
    }
  })
