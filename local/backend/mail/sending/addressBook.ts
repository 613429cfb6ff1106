import type { ReviewDecision } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { collectionIn, pathIn } from '../../../../shared/recordPath.ts'
import { textOf } from '../../../../shared/stored.ts'
import type { Fields } from '../../../documents/values.ts'
import { pauses } from '../../../pauses.ts'
import type { Services } from '../../../services.ts'
import { turns } from '../../../turns.ts'
import { type AddressNote, contactsOf, hashOfMailbox, importDecision } from '../../inbox/addressConsent.ts'

/** Somebody who has said yes, with every contact that their mailbox has here. */
export interface Addressee {
  email: string
  contacts: Conversation[]
  barrier?: Barrier
}

/**
 * The yes came with an import, which the operator has not cleared, or has refused. `undecided`: a member has to say
 * whether it still counts.
 */
type Barrier = 'waiting' | 'rejected' | 'undecided'

export interface Audience {
  /** One for each mailbox. */
  noteIds: string[]
  /** How many get e-mails, wanted or not. */
  all: number
  /** How many others would be wanted. */
  barred: Record<Barrier, number>
}

/**
 * Who may be written to: the recipients of campaigns and automations can only be these. A person has a contact for each
 * channel, and one mailbox, which is known by the id of its `AddressNote`: a no that is written anywhere counts for it.
 * The book is made anew for each portion of work, since it remembers which imports are cleared.
 */
export class AddressBook {
  readonly #services: Services
  readonly #workspace: string
  readonly #decisions = new Map<string, ReviewDecision>()

  constructor(services: Services, workspace: string) {
    this.#services = services
    this.#workspace = workspace
  }

  /** Undefined for whoever has not said yes, or has said no, and where mails come back. */
  find(noteId: string): Addressee | undefined {
    const path = pathIn(this.#workspace, 'addressConsents', noteId)
    const contacts = contactsOf(this.#services, path)
    const note = this.#services.records.get<AddressNote>(path)
    const standings = [note ?? {}, ...contacts.map(({ emailConsent }) => emailConsent)]
    if (standings.some(({ status, blocked }) => status === 'unsubscribed' || blocked)) return undefined
    const agreed = contacts
      // Whoever has only typed the address may have spelt it in another way.
      .filter(({ emailConsent, isClaim }) => emailConsent.status === 'confirmed' && !isClaim)
    const decisions = agreed.map(({ emailConsent }) => this.#decisionOn(emailConsent.importId))
    const cleared = decisions.indexOf('approved')
    const email = agreed[Math.max(cleared, 0)]?.email
    if (!email) return undefined
    if (contacts.some(({ emailConsent, isClaim }) => emailConsent.mayRefuse && !isClaim))
      return { email, contacts, barrier: 'undecided' }
    const barrier = decisions.includes('waiting') ? 'waiting' : 'rejected'
    return { email, contacts, barrier: cleared === -1 ? barrier : undefined }
  }

  /** All of them who are wanted, each once. The workspaces of one owner wait for each other, and leave room to others. */
  everybody(isWanted?: (contact: Conversation) => boolean): Promise<Audience> {
    const ownerUid = textOf(this.#services.records.field(this.#workspace, 'ownerUid'))
    return inTurn(ownerUid ?? this.#workspace, () => this.#everybody(isWanted))
  }

  async #everybody(isWanted?: (contact: Conversation) => boolean): Promise<Audience> {
    const pause = pauses()
    const audience: Audience = { noteIds: [], all: 0, barred: { waiting: 0, rejected: 0, undecided: 0 } }
    const seen = new Set<string>()
    for (const { fields } of this.#services.documents.collection(
      collectionIn(this.#workspace, 'conversations'),
    )) {
      await pause()
      const noteId = saysYes(fields) && hashOfMailbox(fields.email?.stringValue ?? '')
      if (!noteId || seen.has(noteId)) continue
      seen.add(noteId)
      const person = this.find(noteId)
      if (!person) continue
      const isMeant = !isWanted || person.contacts.some((contact) => !contact.isClaim && isWanted(contact))
      if (!person.barrier) audience.all++
      if (isMeant && person.barrier) audience.barred[person.barrier]++
      else if (isMeant) audience.noteIds.push(noteId)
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

/** Whoever goes through a whole workspace waits for others who do. */
const inTurn = turns(undefined, 2)

/** Most contacts say nothing, and are not even read. */
const saysYes = ({ email, emailConsent }: Fields): boolean =>
  Boolean(email?.stringValue) && emailConsent?.mapValue?.fields?.status?.stringValue === 'confirmed'
