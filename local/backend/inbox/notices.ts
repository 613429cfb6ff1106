import { DAY_MS } from '../../../shared/durations.ts'
import {
  type Conversation,
  normalizeConversation,
  participantName,
} from '../../../shared/inbox/conversation.ts'
import { nameInMail } from '../../../shared/mail/nameInMail.ts'
import { collectionIn, pathIn } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import type { Caller } from '../../caller.ts'
import { roleIn } from '../../documents/membership.ts'
import { idInPath } from '../../documents/store.ts'
import { languageOf, workspaceLocaleOf } from '../../language.ts'
import { screenUrl } from '../../outbox/screenUrl.ts'
import type { Services } from '../../services.ts'
import { addressFor } from '../account/wantedMail.ts'
import { previewOf } from './preview.ts'

const TEXTS = {
  en: {
    somebody: 'Somebody',
    quote: (text: string) => `"${text}"`,
    written: (name: string) => `${name} has written to you`,
    waiting: 'Nobody has picked up this conversation yet.',
    assigned: (name: string) => `You have got the conversation with ${name}`,
    assignedBy: (name: string) => `${name} has assigned it to you.`,
    open: 'Open the conversation',
  },
  sv: {
    somebody: 'Någon',
    quote: (text: string) => `”${text}”`,
    written: (name: string) => `${name} har skrivit till er`,
    waiting: 'Ingen har tagit hand om konversationen än.',
    assigned: (name: string) => `Du har fått konversationen med ${name}`,
    assignedBy: (name: string) => `${name} har gett den till dig.`,
    open: 'Öppna konversationen',
  },
}

/** Mails all members who can answer that an unassigned conversation waits, at most once a day. */
export function tellOfWaiting(services: Services, workspace: string, id: string): void {
  const { records, clock } = services
  const path = pathIn(workspace, 'conversations', id)
  const stored = records.get(path)
  const conversation = normalizeConversation(stored, id)
  const isTakenCareOf = mayEdit(
    roleIn(services.documents, idInPath(workspace), conversation.assignedTo ?? '') ?? null,
  )
  if (isTakenCareOf || clock.now() - timestampMs(stored?.waitingToldAt) < DAY_MS) return
  records.merge(path, { waitingToldAt: new Date(clock.now()) })
  const texts = TEXTS[languageOf(records, workspace)]
  const subject = texts.written(nameInMail(participantName(conversation)) || texts.somebody)
  const members = records.listIn(workspace, 'members').filter(({ role }) => mayEdit(role))
  for (const { id: uid } of members) tell(services, workspace, uid, conversation, subject, texts.waiting)
}

export function tellAssignee(
  services: Services,
  workspace: string,
  conversation: Conversation,
  uid: string,
  assignedBy: Caller,
): void {
  // Limits the mails when a conversation is assigned back and forth.
  if (!services.outbox.mayAsk({ assigned: `${workspace} ${conversation.id} ${uid}` })) return
  const texts = TEXTS[languageOf(services.records, workspace)]
  const by = nameInMail(services.accounts.get(assignedBy.uid)?.displayName || assignedBy.email)
  const subject = texts.assigned(nameInMail(participantName(conversation)) || texts.somebody)
  tell(services, workspace, uid, conversation, subject, texts.assignedBy(by))
}

/** The preview of the person's newest message. Empty if they withdrew it. */
function lastWritten({ records }: Services, workspace: string, id: string): string {
  const messages = records
    .newest(
      collectionIn(pathIn(workspace, 'conversations', id), 'conversations/messages'),
      (_, { direction }) => direction?.stringValue === 'in',
    )
    .sort((one, other) => timestampMs(other.at) - timestampMs(one.at))
  return messages[0]?.deleted ? '' : previewOf(messages[0], workspaceLocaleOf(records, workspace))
}

/** Mails a member about a conversation, unless they have turned such mails off. */
function tell(
  services: Services,
  workspace: string,
  uid: string,
  { id }: Conversation,
  subject: string,
  reason: string,
): void {
  const email = addressFor(services, uid, 'inbox')
  if (!email) return
  const texts = TEXTS[languageOf(services.records, workspace)]
  const written = lastWritten(services, workspace, id)
  const quote = written ? `${texts.quote(written)}\n\n` : ''
  const url = screenUrl(services, workspace, `inbox?c=${encodeURIComponent(id)}`)
  services.outbox.send({ to: email, subject, text: quote + reason, link: { label: texts.open, url } })
}
