import type { ReviewDecision } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import type { Fields } from '../../../documents/values.ts'
import type { Services } from '../../../services.ts'
import {
  type AddressConsent,
  findContactsByAddress,
  hashMailbox,
  importDecision,
} from '../../inbox/addressConsent.ts'

export interface Addressee {
  email: string
  contacts: Conversation[]
  barrier?: Barrier
}

/**
 * Why a person gets no e-mails in spite of their consent: it came with an import that an operator has not approved yet,
 * or has rejected.
 */
type Barrier = 'waiting' | 'rejected'

export interface Audience {
  /** The `consentId` of each recipient, which `AddressBook` explains. */
  consentIds: string[]
  /** How many people in the whole workspace can get e-mails, not only in the chosen group. */
  total: number
  /** How many people in the chosen group cannot get e-mails in spite of their consent, by reason. */
  barrierCounts: Record<Barrier, number>
}

/**
 * Finds who may get e-mails. Several contacts can share a mailbox, so a recipient is identified by a `consentId`: a
 * hash of the mailbox, which is also the id of its `AddressConsent` record.
 *
 * Do not keep an instance for long, because it caches which imports are approved.
 */
export class AddressBook {
  readonly #services: Services
  readonly #workspace: string
  readonly #decisions = new Map<string, ReviewDecision>()

  constructor(services: Services, workspace: string) {
    this.#services = services
    this.#workspace = workspace
  }

  /** Undefined if the person has not consented or has opted out, or if e-mails to them bounce. */
  find(consentId: string): Addressee | undefined {
    const path = recordPath(this.#workspace, 'addressConsents', consentId)
    const contacts = findContactsByAddress(this.#services, path)
    const storedConsent = this.#services.records.get<AddressConsent>(path)
    const consents = [storedConsent ?? {}, ...contacts.map(({ emailConsent }) => emailConsent)]
    if (consents.some(({ status, blocked }) => status === 'unsubscribed' || blocked)) return undefined
    const confirmedContacts = contacts
      // Ignore contacts that only typed the address in a chat, since they may have misspelt it.
      .filter(({ emailConsent, isClaim }) => emailConsent.status === 'confirmed' && !isClaim)
    const decisions = confirmedContacts.map(({ emailConsent }) => this.#decisionOn(emailConsent.importId))
    // One approved consent is enough. Those that need no approval count as approved.
    const approvedIndex = decisions.indexOf('approved')
    const email = confirmedContacts[Math.max(approvedIndex, 0)]?.email
    if (!email) return undefined
    const barrier = decisions.includes('waiting') ? 'waiting' : 'rejected'
    return { email, contacts, barrier: approvedIndex === -1 ? barrier : undefined }
  }

  /** Contacts who share a mailbox are one recipient. */
  listRecipients(matchesGroup?: (contact: Conversation) => boolean): Audience {
    const audience: Audience = {
      consentIds: [],
      total: 0,
      barrierCounts: { waiting: 0, rejected: 0 },
    }
    const seen = new Set<string>()
    for (const { fields } of this.#services.documents.collection(
      collectionPath(this.#workspace, 'conversations'),
    )) {
      const consentId = hasConsent(fields) && hashMailbox(fields.email?.stringValue ?? '')
      if (!consentId || seen.has(consentId)) continue
      seen.add(consentId)
      const person = this.find(consentId)
      if (!person) continue
      const isInGroup =
        !matchesGroup || person.contacts.some((contact) => !contact.isClaim && matchesGroup(contact))
      if (!person.barrier) audience.total++
      if (isInGroup && person.barrier) audience.barrierCounts[person.barrier]++
      else if (isInGroup) audience.consentIds.push(consentId)
    }
    return audience
  }

  #decisionOn(importId: string | undefined): ReviewDecision {
    if (!importId) return 'approved'
    const known = this.#decisions.get(importId)
    if (known) return known
    const decision = importDecision(this.#services.records, this.#workspace, importId)
    this.#decisions.set(importId, decision)
    return decision
  }
}

/** Reads the stored fields, so that contacts without consent need not be decoded. */
const hasConsent = ({ email, emailConsent }: Fields): boolean =>
  Boolean(email?.stringValue) && emailConsent?.mapValue?.fields?.status?.stringValue === 'confirmed'
