import type { MailchimpIntegration } from '../../../../shared/apps/mailchimp.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { normalizeTag } from '../../../../shared/inbox/tag.ts'
import { GoneError, newId } from '../../../documents/records.ts'
import type { MailchimpAccount } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import type { MailchimpMember, MemberStatus } from '../../../platforms/mailchimp/samplePeople.ts'
import type { Services } from '../../../services.ts'
import { findAddress, type KnownAddress } from '../../inbox/addressConsent.ts'
import { type Listed, ListedPeople } from './listedPeople.ts'
import { listFieldsIn } from './listFields.ts'
import type { Former } from './waitingNews.ts'
import { wantedContacts } from './wantedContacts.ts'

interface Sending {
  workspace: string
  account: MailchimpAccount
  settings: MailchimpIntegration
}

const GETS_MAIL: readonly MemberStatus[] = ['subscribed', 'pending']

const hasLeft = ({ member }: Listed) => member.status === 'unsubscribed'

/** Brings a workspace's contacts to the chosen list in Mailchimp. */
export class ContactSender {
  readonly #sending: Sending
  readonly #services: Services
  readonly #people: ListedPeople
  readonly #isWanted: (contact: Conversation) => boolean
  readonly #fieldsOf: (contact: Conversation) => Record<string, string>
  readonly #tagNames: ReadonlyMap<string, string>

  constructor(services: Services, sending: Sending) {
    const { workspace, account, settings } = sending
    const { records } = services
    this.#services = services
    this.#sending = sending
    this.#people = new ListedPeople(account)
    this.#isWanted = wantedContacts(services, workspace, settings)
    this.#fieldsOf = listFieldsIn(records, workspace)
    this.#tagNames = new Map(
      records.list(`${workspace}/tags`).map((stored) => [stored.id, normalizeTag(stored, stored.id).name]),
    )
  }

  /** Whoever has the address, in whichever contacts, is one person there. Says whether they were sent. */
  send(email: string, former: Former = { addresses: [], tags: [] }): boolean {
    this.#checkWorkspace()
    for (const old of this.#left(former.addresses)) this.#move(old, email)
    const { contacts, consent } = this.#known(email)
    if (consent.status === 'unsubscribed') {
      this.#tellNo(email)
      return false
    }
    const { audienceId = '' } = this.#sending.settings
    const listed = this.#people.find(email)
    const there = listed.find(({ listId }) => listId === audienceId)
    const mayJoin = !consent.blocked && !listed.some(hasLeft)
    const wanted = contacts.filter(this.#isWanted)
    if (wanted.length === 0 || !(there || mayJoin)) return false

    const member = there?.member ?? this.#newMember(email)
    const fields = Object.assign({}, member.fields, ...wanted.map(this.#fieldsOf))
    const tags = this.#tagsOf(member.tags, wanted, former.tags)
    this.#people.put({ listId: audienceId, member: { ...member, fields, tags } })
    return true
  }

  /** Takes addresses that no contact has anymore out of every list. */
  forget(addresses: readonly string[]): void {
    this.#checkWorkspace()
    for (const listed of this.#left(addresses)) this.#people.remove(listed)
  }

  /** Nobody is told of people whose workspace has been deleted meanwhile. */
  #checkWorkspace(): void {
    if (!this.#services.records.hasHome(this.#sending.workspace)) throw new GoneError()
  }

  #known(email: string): KnownAddress {
    return findAddress(this.#services, this.#sending.workspace, email)
  }

  #newMember(email: string): MailchimpMember {
    return {
      id: newId(),
      email,
      status: this.#sending.settings.status,
      fields: {},
      tags: [],
      source: 'Brindlemark',
      signedUpAt: new Date(this.#services.clock.now()),
    }
  }

  /** Gives somebody their new address. Where that is listed too, they are one person from now on. */
  #move(old: Listed, email: string): void {
    const { listId, member } = old
    const there = this.#people.find(email).find((one) => one.listId === listId)
    const next = there?.member ?? { ...member, id: newId(), email }
    // That mails to the old address came back says nothing of the new one.
    const status = next.status === 'cleaned' && !there ? this.#sending.settings.status : next.status
    this.#people.put({ listId, member: { ...next, status: hasLeft(old) ? 'unsubscribed' : status } })
    this.#people.remove(old)
  }

  /** Who is listed with an address that nobody here has now. */
  #left(addresses: readonly string[]): Listed[] {
    return addresses
      .filter((address) => this.#known(address).contacts.length === 0)
      .flatMap((address) => this.#people.find(address))
  }

  /** Whoever wants no e-mails from a business wants none from any of its lists. */
  #tellNo(email: string): void {
    for (const { listId, member } of this.#people.find(email)) {
      if (GETS_MAIL.includes(member.status)) {
        this.#people.put({ listId, member: { ...member, status: 'unsubscribed' } })
      }
    }
  }

  /** Tags that were only ever given in Mailchimp stay. */
  #tagsOf(there: readonly string[], contacts: readonly Conversation[], removed: readonly string[]): string[] {
    if (!this.#sending.settings.syncTags) return [...there]
    const namesOf = (ids: readonly string[]) => ids.flatMap((id) => this.#tagNames.get(id) || [])
    const gone = namesOf(removed)
    const kept = there.filter((name) => !gone.includes(name))
    return [...new Set([...kept, ...contacts.flatMap(({ tags }) => namesOf(tags))])]
  }
}
