/*
 * Indexes the members of an account's lists by mailbox, so that a person can be found across lists
 * whatever the spelling of the address. The index is filled once, on construction. Later changes
 * must go through put and remove, which update the account and the index together; a change made
 * directly to the account doesn't show up here.
 */
import type { MailchimpAccount } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import type { MailchimpMember } from '../../../platforms/mailchimp/samplePeople.ts'
import { mailboxOf } from '../../inbox/addressConsent.ts'

/** Somebody on one of an account's lists. */
export interface Listed {
  listId: string
  member: MailchimpMember
}

/** Finds the people of all lists by their mailbox: another spelling of an address is no other person. */
export class ListedPeople {
  readonly #account: MailchimpAccount
  readonly #people = new Map<string, Listed[]>()

  constructor(account: MailchimpAccount) {
    this.#account = account
    for (const { id: listId } of account.lists()) {
      for (const member of account.membersOf(listId)) this.#add({ listId, member })
    }
  }

  find(email: string): readonly Listed[] {
    return this.#people.get(mailboxOf(email)) ?? []
  }

  put(listed: Listed): void {
    // The account comes first: if it throws, the index stays as it was.
    this.#account.put(listed.listId, listed.member)
    this.#drop(listed)
    this.#add(listed)
  }

  remove(listed: Listed): void {
    this.#account.remove(listed.listId, listed.member.id)
    this.#drop(listed)
  }

  #add(listed: Listed): void {
    const box = mailboxOf(listed.member.email)
    this.#people.set(box, [...(this.#people.get(box) ?? []), listed])
  }

  #drop({ listId, member }: Listed): void {
    // Only this mailbox is searched, so the member must carry the address it was filed under.
    const box = mailboxOf(member.email)
    const others = this.find(box).filter((one) => one.listId !== listId || one.member.id !== member.id)
    this.#people.set(box, others)
  }
}
