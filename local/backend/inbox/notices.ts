/*
 * Mails workspace members about a conversation, either because it waits for an answer or because
 * it was assigned to one of them. Both notices take the workspace's language, put the contact's
 * name in the subject and choose the addresses. Both then go through `mailMembers`, which quotes
 * the contact's last message and sends one mail per address. The waiting notice also stores
 * `waitingToldAt` on the conversation, which holds back the next one for a day.
 */
import { DAY_MS } from '../../../shared/durations.ts'
import {
  type Conversation,
  normalizeConversation,
  participantName,
} from '../../../shared/inbox/conversation.ts'
import { cleanBusinessName } from '../../../shared/mail/businessName.ts'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import type { Caller } from '../../caller.ts'
import { roleIn } from '../../documents/membership.ts'
import { idInPath } from '../../documents/store.ts'
import { mainLanguageOf, workspaceLocaleOf } from '../../language.ts'
import { screenUrl } from '../../outbox/screenUrl.ts'
import type { Services } from '../../services.ts'
import { listMemberAddresses } from '../account/listMemberAddresses.ts'
import { formatMessagePreview } from './formatMessagePreview.ts'

const TEXTS = {
  en: {
    somebody: 'Somebody',
    quote: (text: string) => `"${text}"`,
    written: (name: string) => `${name} has written to you`,
    waiting: 'It waits for an answer.',
    assigned: (name: string) => `You have got the conversation with ${name}`,
    assignedBy: (name: string) => `${name} has assigned it to you.`,
    open: 'Open the conversation',
  },
  sv: {
    somebody: 'Någon',
    quote: (text: string) => `”${text}”`,
    written: (name: string) => `${name} har skrivit till er`,
    waiting: 'Meddelandet väntar på svar.',
    assigned: (name: string) => `Du har fått konversationen med ${name}`,
    assignedBy: (name: string) => `${name} har gett den till dig.`,
    open: 'Öppna konversationen',
  },
}

/** Writes at most once a day about each chat, unless the contact has just asked for a person. */
export function notifyMembersOfWaiting(
  services: Services,
  workspace: string,
  id: string,
  hasAskedForPerson = false,
): void {
  const { records, clock } = services
  const path = recordPath(workspace, 'conversations', id)
  const stored = records.get(path)
  const conversation = normalizeConversation(stored, id)
  // An assignee who has left the workspace or may no longer edit doesn't count, so the other
  // members are still told.
  const hasAssignee = mayEdit(
    roleIn(services.documents, idInPath(workspace), conversation.assignedTo ?? '') ?? null,
  )
  // Example: 23 hours after the last notice this is true; after exactly 24 hours it is false and a
  // new notice may go out.
  const wasToldToday = clock.now() - timestampMs(stored?.waitingToldAt) < DAY_MS
  // An assignee who can edit stops the notice even when the contact has asked for a person. That
  // request lifts only the daily limit.
  if (hasAssignee || (wasToldToday && !hasAskedForPerson)) return
  // Stored before the addresses are listed, so the day also counts when nobody turns out to get a
  // mail.
  records.merge(path, { waitingToldAt: new Date(clock.now()) })
  const texts = TEXTS[mainLanguageOf(records, workspace)]
  const subject = texts.written(cleanBusinessName(participantName(conversation)) || texts.somebody)
  const addresses = listMemberAddresses(services, workspace, 'inbox', mayEdit)
  mailMembers(services, workspace, addresses, conversation, subject, texts.waiting)
}

export function notifyAssignee(
  services: Services,
  workspace: string,
  conversation: Conversation,
  uid: string,
  assignedBy: Caller,
): void {
  const texts = TEXTS[mainLanguageOf(services.records, workspace)]
  // `||` also falls back to the email address when the display name is an empty string.
  const assignerName = cleanBusinessName(
    services.accounts.get(assignedBy.uid)?.displayName || assignedBy.email,
  )
  const subject = texts.assigned(cleanBusinessName(participantName(conversation)) || texts.somebody)
  // The filter ignores the role and compares ids, so the list comes down to the new assignee.
  const addresses = listMemberAddresses(services, workspace, 'inbox', (_, id) => id === uid)
  mailMembers(services, workspace, addresses, conversation, subject, texts.assignedBy(assignerName))
}

function findLastInboundText({ records }: Services, workspace: string, id: string): string {
  // The filter sees fields in their stored form, where a string sits under `stringValue`. The sort
  // below puts the latest message first, whatever order `newest` gives.
  const messages = records
    .newest(
      collectionPath(recordPath(workspace, 'conversations', id), 'conversations/messages'),
      (_, { direction }) => direction?.stringValue === 'in',
    )
    .sort((one, other) => timestampMs(other.at) - timestampMs(one.at))
  // If the contact has deleted the newest message, the mail has no quote; an older message doesn't
  // take its place.
  return messages[0]?.deleted ? '' : formatMessagePreview(messages[0], workspaceLocaleOf(records, workspace))
}

function mailMembers(
  services: Services,
  workspace: string,
  addresses: string[],
  { id }: Conversation,
  subject: string,
  reason: string,
): void {
  const texts = TEXTS[mainLanguageOf(services.records, workspace)]
  const lastText = findLastInboundText(services, workspace, id)
  // Without a text, the quotation marks and the blank line go too, and the mail starts with the
  // reason.
  const quote = lastText ? `${texts.quote(lastText)}\n\n` : ''
  const url = screenUrl(services, workspace, `inbox?c=${encodeURIComponent(id)}`)
  for (const to of addresses)
    services.outbox.send({ to, subject, text: quote + reason, link: { label: texts.open, url } })
}
