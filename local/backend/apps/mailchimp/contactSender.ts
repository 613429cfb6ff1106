import type { MailchimpIntegration } from '../../../../shared/apps/mailchimp.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { GoneError, newId } from '../../../documents/records.ts'
import type { MailchimpMember, MemberStatus } from '../../../platforms/mailchimp/createSamplePeople.ts'
import type { ListedMember, MailchimpAccount } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import type { Services } from '../../../services.ts'
import { findContactsAndConsent, type KnownAddress } from '../../inbox/addressConsent.ts'
import { createContactFilter } from './createContactFilter.ts'
import { createFieldMapper } from './createFieldMapper.ts'
import type { FormerDetails } from './syncQueue.ts'

interface SenderOptions {
  workspace: string
  account: MailchimpAccount
  settings: MailchimpIntegration
}

const MAILED_STATUSES: readonly MemberStatus[] = ['subscribed', 'pending']

const isUnsubscribed = ({ member }: ListedMember) => member.status === 'unsubscribed'

export class ContactSender {
  readonly #options: SenderOptions
  readonly #services: Services
  readonly #account: MailchimpAccount
  readonly #shouldSend: (contact: Conversation) => boolean
  readonly #fieldsOf: (contact: Conversation) => Record<string, string>

  constructor(services: Services, options: SenderOptions) {
    const { workspace, account, settings } = options
    const { records } = services
    this.#services = services
    this.#options = options
    this.#account = account
    this.#shouldSend = createContactFilter(services, workspace, settings)
    this.#fieldsOf = createFieldMapper(records, workspace)
  }

  /**
   * Copies the contacts with this address to Mailchimp, as one list member. If the person has opted out, only the
   * opt-out is sent. Returns false if no contact is copied.
   */
  send(email: string, former: FormerDetails = { addresses: [], tags: [] }): boolean {
    this.#checkWorkspace()
    for (const old of this.#findOrphans(former.addresses)) this.#changeAddress(old, email)
    const { contacts, consent } = this.#findContactsAndConsent(email)
    if (consent.status === 'unsubscribed') {
      this.#unsubscribe(email)
      return false
    }
    const { audienceId = '' } = this.#options.settings
    const listed = this.#account.findMembers(email)
    const listMember = listed.find(({ listId }) => listId === audienceId)
    const canBeAdded = !consent.blocked && !listed.some(isUnsubscribed)
    const contactsToSend = contacts.filter(this.#shouldSend)
    if (contactsToSend.length === 0 || !(listMember || canBeAdded)) return false

    const member = listMember?.member ?? this.#newMember(email)
    const fields = Object.assign({}, member.fields, ...contactsToSend.map(this.#fieldsOf))
    const tags = this.#mergeTags(member.tags, contactsToSend, former.tags)
    this.#account.saveMember(audienceId, { ...member, fields, tags })
    return true
  }

  /** Removes addresses from every Mailchimp list, unless a contact still has them. */
  removeFromLists(addresses: readonly string[]): void {
    this.#checkWorkspace()
    for (const { listId, member } of this.#findOrphans(addresses))
      this.#account.removeMember(listId, member.id)
  }

  /** No personal data may be copied to Mailchimp after the workspace has been deleted. */
  #checkWorkspace(): void {
    if (!this.#services.records.hasWorkspace(this.#options.workspace)) throw new GoneError()
  }

  #findContactsAndConsent(email: string): KnownAddress {
    return findContactsAndConsent(this.#services, this.#options.workspace, email)
  }

  #newMember(email: string): MailchimpMember {
    return {
      id: newId(),
      email,
      status: this.#options.settings.status,
      fields: {},
      tags: [],
      source: 'Brindlemark',
      signedUpAt: new Date(this.#services.clock.now()),
    }
  }

  /**
   * Moves a list member to the new address. If the list already has a member with the new address, the old member is
   * removed, and only their opt-out is kept.
   */
  #changeAddress(old: ListedMember, email: string): void {
    const { listId, member } = old
    const existing = this.#account.findMembers(email).find((one) => one.listId === listId)
    const next = existing?.member ?? { ...member, id: newId(), email }
    // "Cleaned" means that e-mails to the old address bounced. The new address may work.
    const status = next.status === 'cleaned' && !existing ? this.#options.settings.status : next.status
    this.#account.saveMember(listId, { ...next, status: isUnsubscribed(old) ? 'unsubscribed' : status })
    this.#account.removeMember(listId, member.id)
  }

  #findOrphans(addresses: readonly string[]): ListedMember[] {
    return addresses
      .filter((address) => this.#findContactsAndConsent(address).contacts.length === 0)
      .flatMap((address) => this.#account.findMembers(address))
  }

  #unsubscribe(email: string): void {
    for (const { listId, member } of this.#account.findMembers(email)) {
      if (MAILED_STATUSES.includes(member.status)) {
        this.#account.saveMember(listId, { ...member, status: 'unsubscribed' })
      }
    }
  }

  /** Keeps tags that exist only in Mailchimp. */
  #mergeTags(
    currentNames: readonly string[],
    contacts: readonly Conversation[],
    removed: readonly string[],
  ): string[] {
    if (!this.#options.settings.syncTags) return [...currentNames]
    const { records } = this.#services
    const namesOf = (ids: readonly string[]) =>
      ids.flatMap((id) => records.readIn(this.#options.workspace, 'tags', id)?.name || [])
    const removedNames = namesOf(removed)
    const remainingNames = currentNames.filter((name) => !removedNames.includes(name))
    return [...new Set([...remainingNames, ...contacts.flatMap(({ tags }) => namesOf(tags))])]
  }
}
