import { DAY_MS } from '../../../shared/durations.ts'
import { toHandle } from '../sampleAccounts.ts'
import { createSampleName, pickCyclic } from '../sampleNames.ts'

export const MEMBER_STATUSES = ['subscribed', 'unsubscribed', 'cleaned', 'pending', 'transactional'] as const

export type MemberStatus = (typeof MEMBER_STATUSES)[number]

/** Mailchimp's `source` of people who were added by hand. */
export const ADDED_BY_HAND = 'Admin Add'

export interface MailchimpMember {
  id: string
  email: string
  status: MemberStatus
  /** The person's values by field name, such as "First Name". The business chooses these names in Mailchimp. */
  fields: Record<string, string>
  tags: string[]
  /** How the person joined, in Mailchimp's words, such as "Embed Form". */
  source: string
  signedUpAt?: Date
  signupIp?: string
}

const PEOPLE_COUNT = 38

// The lengths of these arrays have no common divisor, so that people differ in many combinations.
const STATUSES: readonly MemberStatus[] = [
  ...Array<MemberStatus>(4).fill('subscribed'),
  'unsubscribed',
  ...Array<MemberStatus>(3).fill('subscribed'),
  'cleaned',
  'subscribed',
  'pending',
  'subscribed',
  'transactional',
]
const SOURCES = ['Embed Form', 'Hosted Form', ADDED_BY_HAND, 'Embed Form', 'Import']
const TAGS = [['Färgning'], [], ['Stamkund'], ['Stamkund', 'Färgning'], [], ['Bröllop']]
const HAIRDRESSERS = ['Saga', '', 'Nils', 'Saga', '', '', 'Amina']

/** The customers of a hair salon, with the gaps and duplicates of a list that is years old. */
export function createSamplePeople(now: number): MailchimpMember[] {
  const people = Array.from({ length: PEOPLE_COUNT }, (_, number): MailchimpMember => {
    const [firstName, lastName] = createSampleName(80 + number)
    const ip = `192.0.2.${number + 10}`
    const phone = number % 4 === 0 ? `+46 70 174 07 ${number + 10}` : ''
    return {
      id: `sample${number}`,
      email: `${toHandle(`${firstName} ${lastName}`)}@example.${pickCyclic(['com', 'org', 'net'], number)}`,
      status: pickCyclic(STATUSES, number),
      fields: {
        'First Name': firstName,
        'Last Name': lastName,
        // Some people have an IP address as their phone number, as after an import that mixed up the columns.
        Phone: number % 11 === 5 ? ip : phone,
        Birthday: number % 3 === 1 ? `0${(number % 9) + 1}/${(number % 18) + 10}` : '',
        Frisör: pickCyclic(HAIRDRESSERS, number),
      },
      tags: pickCyclic(TAGS, number),
      source: pickCyclic(SOURCES, number),
      signedUpAt: new Date(Math.floor(now / 1000) * 1000 - (20 + number * 23) * DAY_MS),
      ...(number % 2 === 0 && { signupIp: ip }),
    }
  })
  const [first] = people as [MailchimpMember]
  const secondAddress = first.email.toUpperCase()
  return [
    ...people,
    { ...first, id: 'again', email: secondAddress },
    { ...first, id: 'broken', email: 'wilma.ek@example' },
  ]
}
