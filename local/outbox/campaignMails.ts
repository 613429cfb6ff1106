/*
 * Shows who got a campaign's mail, and each stored mail with buttons that play the recipient's
 * part. The list links to single mails. A button there posts the name of an event, which is looked
 * up in a table and stored through the mail event functions, and the next rendering reads its
 * result back from the sent mail.
 */
import { type Html, html, joinHtml } from '../../shared/html.ts'
import {
  type MailRef,
  sentMailAt,
  storeBounce,
  storeComplaint,
  unsubscribe,
} from '../backend/mail/sending/mailEvents.ts'
import { renderSentMail } from '../backend/mail/sending/renderSentMail.ts'
import { mailsPath, type SentMail } from '../backend/mail/sending/sentRecords.ts'
import type { StoredDocument } from '../documents/document.ts'
import { idInPath } from '../documents/store.ts'
import { decodeFields } from '../documents/values.ts'
import type { Services } from '../services.ts'
import { renderMail } from './mailView.ts'
import { paginate } from './paginate.ts'

export function renderRecipients({ documents }: Services, campaign: string, url: URL): Html {
  const search = url.searchParams.get('to')?.trim().toLowerCase() ?? ''
  // The filter runs before the paging, so `from` counts matches and not all mails of the campaign.
  const { shown, older } = paginate(filterByRecipient(documents.collection(mailsPath(campaign)), search), url)
  const people = shown.map(({ path, fields }) => {
    const mail = decodeFields(fields) as unknown as SentMail
    return html`<a href="${url.pathname}/${idInPath(path)}">${mail.to}</a> <small>${joinHtml(describeEvents(mail), html`, `)}</small>`
  })
  return html`<form class="row"><input name="to" aria-label="Address" placeholder="Search by address" value="${search}">
    <button>Search</button></form>
    <article>${people.length > 0 ? joinHtml(people, html`<hr>`) : html`<p>Nobody found.</p>`}</article>${older}`
}

/**
 * Being a generator, this tests no more mails than `paginate` asks for. `search` must already be
 * in lower case. An empty one matches every mail that has a `to` string, and mails without one are
 * left out.
 */
function* filterByRecipient(mails: Iterable<StoredDocument>, search: string): Iterable<StoredDocument> {
  for (const mail of mails) if (mail.fields.to?.stringValue?.toLowerCase().includes(search)) yield mail
}

/**
 * Any bounce other than `hard` is described as a full mailbox.
 */
const describeEvents = ({ bounced, unsubscribed, complained }: SentMail): string[] => [
  ...(bounced ? [bounced === 'hard' ? 'the address does not exist' : 'the mailbox was full'] : []),
  ...(unsubscribed ? ['unsubscribed'] : []),
  ...(complained ? ['marked as spam'] : []),
]

/**
 * The keys are the values that the buttons submit. In the wrappers, `mail` is the whole argument
 * pair of services and mail reference, passed on with one more argument.
 */
const EVENTS: Record<string, { label: string; run(services: Services, mail: MailRef): void }> = {
  unsubscribe: { label: 'Unsubscribe', run: (...mail) => unsubscribe(...mail, 'unsubsOneClick') },
  spam: { label: 'Mark as spam', run: storeComplaint },
  hard: { label: 'This address does not exist', run: (...mail) => storeBounce(...mail, 'hard') },
  soft: { label: 'The mailbox is full for now', run: (...mail) => storeBounce(...mail, 'soft') },
}

/**
 * `event` comes from a form. Without the check for an own key, a word such as `constructor` would
 * find an inherited property. Unknown events do nothing.
 */
export const simulateEvent = (services: Services, mailRef: MailRef, event: string): void =>
  Object.hasOwn(EVENTS, event) ? EVENTS[event]?.run(services, mailRef) : undefined

export function renderCampaignMail(services: Services, mailRef: MailRef): Html | undefined {
  const mail = renderSentMail(services, mailRef.campaignPath, mailRef.id)
  const sent = sentMailAt(services, mailRef)
  // The caller turns undefined into a message that there is no such email.
  if (!mail || !sent) return undefined
  // After a bounce, the recipient can't unsubscribe or complain. A soft bounce may still become a hard one.
  const possible = sent.bounced ? (sent.bounced === 'soft' ? ['hard'] : []) : Object.keys(EVENTS)
  // After a hard bounce the list is empty, so the form has no buttons.
  const buttons = possible.map(
    (event) => html`<button name="event" value="${event}">${EVENTS[event]?.label}</button>`,
  )
  const events = describeEvents(sent)
  const eventList = events.length > 0 && html`<p>What has happened: ${events.join(', ')}.</p>`
  return renderMail(mail, html`${eventList}<form method="post" class="row">${buttons}</form>`)
}
