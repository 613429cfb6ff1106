/*
 * Simulates Mailchimp accounts on top of the local records. openMailchimpAccount finds an account
 * by its API key, and constructing it for the first time stores the sample people in its lists;
 * later instances work on the same records. Membership is stored per list, so a person on two
 * lists has two records whose statuses can differ. The build methods return writes for the caller
 * to commit, while setStatus changes the record at once.
 */
import type { MailchimpAudience } from '../../../shared/apps/mailchimp.ts'
import { normalizeMailbox } from '../../backend/inbox/addressConsent.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'
import type { SampleKey, SampleKeys } from '../sampleKeys.ts'
import { createSamplePeople, type MailchimpMember, type MemberStatus } from './createSamplePeople.ts'

interface SampleAccount extends SampleKey {
  id: string
  name: string
  /** If set, saving a person to the account's lists always fails with this message. */
  refusal?: string
}

/**
 * Pads on the right, so numbers that differ only in trailing zeros, such as 1 and 10, would give
 * the same key. Keys must differ, because openMailchimpAccount takes the first match.
 */
const sampleKey = (number: number) => `${String(number).padEnd(32, '0')}-us1`

/**
 * The `id` is part of the record path, so changing it starts a new account with fresh sample
 * people and leaves the old records behind.
 */
export const SAMPLE_ACCOUNTS: readonly [SampleAccount, SampleAccount] = [
  { id: 'salon', name: 'Salong Saga', key: sampleKey(1), about: 'The customers of a hair salon.' },
  {
    id: 'paused',
    name: 'Salong Saga (paused)',
    key: sampleKey(2),
    about: 'The same customers, in an account that is paused: nobody can be sent to it.',
    refusal: 'Your account is paused. Sign in to Mailchimp to see why.',
  },
]

export const MAILCHIMP_SAMPLE_KEYS: SampleKeys[] = [
  { name: 'Mailchimp', where: 'Settings, Apps', keys: SAMPLE_ACCOUNTS },
]

/** The message is shown to users of Brindlemark. */
export class MailchimpRefusal extends Error {}

/**
 * `has` is used only when the sample people are added. Somebody tagged `Stamkund` is stored under
 * both `newsletter` and `regulars`.
 */
const LISTS = [
  { id: 'newsletter', name: 'Nyhetsbrev', has: () => true },
  { id: 'regulars', name: 'Stamkunder', has: ({ tags }: MailchimpMember) => tags.includes('Stamkund') },
  { id: 'weddings', name: 'Bröllop och fest', has: ({ tags }: MailchimpMember) => tags.includes('Bröllop') },
]

/**
 * Must normalize just as findMember does with the address it looks for, or the two would not meet.
 */
const byMailbox: KeyOf = ({ email }) => normalizeMailbox(email?.stringValue)

/** Stands in for a Mailchimp account. Its lists keep their members when a workspace disconnects the account. */
export class MailchimpAccount {
  readonly name: string
  readonly #records: RecordServices['records']
  readonly #path: string
  readonly #refusal: string | undefined

  constructor({ records, clock }: RecordServices, { id, name, refusal }: SampleAccount) {
    this.name = name
    this.#records = records
    this.#path = `localMailchimp/${id}`
    this.#refusal = refusal
    // The account's own record marks that the people were added. Opening the account again
    // therefore doesn't bring back removed members or undo changed statuses.
    if (!records.get(this.#path)) this.#addSamplePeople(clock.now())
  }

  listAudiences(): MailchimpAudience[] {
    return LISTS.map(({ id, name }) => {
      // Only subscribed members count, so this can be lower than the length of listMembers.
      const subscribed = this.#records.ids(
        this.#membersPath(id),
        (_, { status }) => status?.stringValue === 'subscribed',
      )
      return { id, name, members: subscribed.length }
    })
  }

  listMembers(listId: string): MailchimpMember[] {
    return this.#records.list<MailchimpMember>(this.#membersPath(listId))
  }

  /** Different spellings of one mailbox match, such as `ida@…` and `ida+1@…`. */
  findMember(listId: string, email = ''): MailchimpMember | undefined {
    // If several members share the mailbox, the first one found is returned.
    return this.#records.find<MailchimpMember>(
      this.#membersPath(listId),
      byMailbox,
      normalizeMailbox(email),
    )[0]
  }

  buildMemberWrite(listId: string, { id, ...member }: MailchimpMember): Write {
    // Thrown before a write exists, so nothing can be committed for a refused person. Removals and
    // status changes don't check the refusal.
    if (this.#refusal) throw new MailchimpRefusal(this.#refusal)
    return setRecord(`${this.#membersPath(listId)}/${id}`, member)
  }

  /**
   * Gives an empty array if nobody matches, and otherwise deletes one member, even if more share
   * the mailbox.
   */
  buildRemovalWrites(listId: string, email: string | undefined): Write[] {
    const member = this.findMember(listId, email)
    return member ? [{ path: `${this.#membersPath(listId)}/${member.id}`, delete: true }] : []
  }

  setStatus(listId: string, memberId: string, status: MemberStatus): void {
    const path = `${this.#membersPath(listId)}/${memberId}`
    // Ids that lead to no member are ignored, so that no record comes into being with only a
    // status in it.
    if (this.#records.get(path)) this.#records.merge(path, { status })
  }

  #membersPath(listId: string): string {
    return `${this.#path}/lists/${listId}/members`
  }

  #addSamplePeople(now: number): void {
    const people = createSamplePeople(now)
    // The account's record and its members go into one commit. If the record were stored without
    // them, the constructor would take the account as filled and never add them.
    this.#records.commit([
      setRecord(this.#path, { openedAt: new Date(now) }),
      ...LISTS.flatMap((list) =>
        people
          .filter(list.has)
          .map(({ id, ...member }) => setRecord(`${this.#membersPath(list.id)}/${id}`, member)),
      ),
    ])
  }
}

/** The accounts that have been connected at least once, by id. */
export const listOpenedAccounts = (services: RecordServices): Map<string, MailchimpAccount> =>
  new Map(
    SAMPLE_ACCOUNTS.filter(({ id }) => services.records.get(`localMailchimp/${id}`)).map((sample) => [
      sample.id,
      new MailchimpAccount(services, sample),
    ]),
  )

export function openMailchimpAccount(
  services: RecordServices,
  apiKey: string | undefined,
): MailchimpAccount | undefined {
  // An undefined or unknown key matches no sample, and the caller gets undefined.
  const sample = SAMPLE_ACCOUNTS.find(({ key }) => key === apiKey)
  return sample && new MailchimpAccount(services, sample)
}
