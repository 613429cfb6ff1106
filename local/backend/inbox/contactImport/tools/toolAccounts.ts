/*
 * Stands in for the accounts of the contact tools. An API key selects a sample account, whose
 * contacts are generated anew on each lookup and then filtered by list. The account also carries
 * the failure that its key is meant to show, but nothing here acts on it: lists and contacts are
 * returned all the same.
 */
import {
  type ApiSource,
  EVERYONE,
  type ImportFailure,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { sampleContacts, type ToolContact } from './sampleContacts.ts'

/** Testers enter such a key to import from a sample account, because the local backend never calls Brevo or Klaviyo. */
interface SampleKey {
  key: string
  about: string
  failure?: ImportFailure
  /**
   * Multiplies the reported counts only. With 3000, the 32 Brevo contacts are announced as 96000,
   * while `contactsOf` still returns the generated ones.
   */
  countFactor?: number
}

const REFUSED = {
  about: 'The key stops working while the contacts are fetched.',
  failure: 'key_refused',
} as const
const LARGE = {
  about: 'A large account. Some lists are too big to pick, and the others turn out to be.',
  failure: 'too_big',
  countFactor: 3000,
} as const

export const SAMPLE_KEYS: Record<ApiSource, SampleKey[]> = {
  brevo: [
    { key: 'xkeysib-sample', about: 'The customers of a hair salon.' },
    { key: 'xkeysib-sample-refused', ...REFUSED },
    {
      key: 'xkeysib-sample-blocked',
      about: 'Brevo blocks the call, since it comes from a new IP address.',
      failure: 'ip_blocked',
    },
    { key: 'xkeysib-sample-large', ...LARGE },
  ],
  klaviyo: [
    { key: 'pk_sample', about: 'The members of a gym.' },
    { key: 'pk_sample_refused', ...REFUSED },
    { key: 'pk_sample_large', ...LARGE },
  ],
}

/**
 * The name ranges don't overlap: Brevo uses the indexes 0 to 31 and Klaviyo 40 to 68.
 */
const SAMPLES = {
  brevo: {
    from: 0,
    count: 32,
    lists: ['Nyhetsbrev', 'Stamkunder', 'Bröllop och fest'],
    signedUpBy: [''],
  },
  klaviyo: {
    from: 40,
    count: 29,
    lists: ['Nyhetsbrev', 'Medlemmar', 'Provträning'],
    signedUpBy: ['Signup form', 'Checkout', 'Signup form', 'On paper'],
  },
} as const

interface ToolAccount {
  /**
   * Undefined for Klaviyo, so callers must cope with an account of unknown size.
   */
  total?: number
  lists: { id: string; name: string; count: number }[]
  failure?: ImportFailure
  contactsOf(list: string): ToolContact[]
}

/**
 * The key has to match exactly and belong to the same source; otherwise the result is undefined.
 */
export function findSampleAccount(source: ApiSource, apiKey: string, now: number): ToolAccount | undefined {
  const sample = SAMPLE_KEYS[source].find(({ key }) => key === apiKey)
  if (!sample) return undefined
  const { countFactor = 1, failure } = sample
  const everyone = sampleContacts({ ...SAMPLES[source], now })
  // List ids are the positions counted from 1, as strings: '1', '2' and '3'.
  const lists = SAMPLES[source].lists.map((name, index) => ({ id: String(index + 1), name }))
  const membersOf = (name: string) => everyone.filter((contact) => contact.lists.includes(name))
  return {
    total: source === 'klaviyo' ? undefined : everyone.length * countFactor,
    lists: lists.map(({ id, name }) => ({ id, name, count: membersOf(name).length * countFactor })),
    failure,
    contactsOf(list) {
      // Somebody who has left a list still consents to e-mails for their other lists, but not to all e-mails. So an
      // import of all contacts counts them as unsubscribed.
      if (list === EVERYONE) return everyone.map(unsubscribeIfLeftAnyList)
      // An unknown list id gives no contacts instead of an error.
      const name = lists.find(({ id }) => id === list)?.name
      return name === undefined ? [] : membersOf(name)
    },
  }
}

/**
 * Changes a copy, since the same contact must stay subscribed when one of their lists is imported.
 * Other statuses, such as `bounced`, are kept because they say more than "unsubscribed".
 */
const unsubscribeIfLeftAnyList = (contact: ToolContact): ToolContact =>
  contact.leftLists.length > 0 && contact.status === 'subscribed'
    ? { ...contact, status: 'unsubscribed' }
    : contact
