import {
  type ApiSource,
  EVERYONE,
  type ImportFailure,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { sampleContacts, type ToolContact } from './sampleContacts.ts'

/** A key that opens a sample account: no tool is reached from here. */
interface SampleKey {
  key: string
  /** What whoever tries it gets to see. */
  about: string
  /** How the fetching ends. */
  failure?: ImportFailure
  /** How many people each contact stands for in the counts. */
  crowd?: number
}

const REFUSED = {
  about: 'The key stops working while the contacts are fetched.',
  failure: 'key_refused',
} as const
const LARGE = {
  about: 'A large account. Some lists are too big to pick, and the others turn out to be.',
  failure: 'too_big',
  crowd: 3000,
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
  /** None where the tool does not tell. */
  total?: number
  lists: { id: string; name: string; count: number }[]
  failure?: ImportFailure
  contactsOf(list: string): ToolContact[]
}

/** The account that a key opens; undefined where the tool does not know the key. */
export function openAccount(source: ApiSource, apiKey: string, now: number): ToolAccount | undefined {
  const sample = SAMPLE_KEYS[source].find(({ key }) => key === apiKey)
  if (!sample) return undefined
  const { crowd = 1, failure } = sample
  const everyone = sampleContacts({ ...SAMPLES[source], now })
  const lists = SAMPLES[source].lists.map((name, index) => ({ id: String(index + 1), name }))
  const membersOf = (name: string) => everyone.filter((contact) => contact.lists.includes(name))
  return {
    total: source === 'klaviyo' ? undefined : everyone.length * crowd,
    lists: lists.map(({ id, name }) => ({ id, name, count: membersOf(name).length * crowd })),
    failure,
    contactsOf(list) {
      // A yes to one list is none to the lists that its person left.
      if (list === EVERYONE) return everyone.map(leftWhereTheyLeftAList)
      const name = lists.find(({ id }) => id === list)?.name
      return name === undefined ? [] : membersOf(name)
    },
  }
}

const leftWhereTheyLeftAList = (contact: ToolContact): ToolContact =>
  contact.leftLists.length > 0 && contact.standing === 'subscribed'
    ? { ...contact, standing: 'unsubscribed' }
    : contact
