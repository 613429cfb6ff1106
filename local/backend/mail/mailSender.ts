/*
 * Saves who the e-mails of a workspace come from, and gives a handle at the shared domain to one
 * workspace at a time. The fields are cleaned and checked, then the record of the handle tells
 * whether somebody else holds it, and a single commit frees the old handle, claims the new one and
 * updates the sender. Nothing is awaited between the look-up and the commit, so two saves in the
 * same process can't both find a handle free. Refusals come before the commit and change nothing.
 */
import { normalizeEmail } from '../../../shared/inbox/emailAddress.ts'
import { cleanMailLine } from '../../../shared/mail/document/mailValues.ts'
import {
  isSenderComplete,
  type MailSender,
  SENDER_FIELDS,
  SENDER_LENGTHS,
  type SenderField,
  type SenderFields,
  senderFromLine,
} from '../../../shared/mail/mailSender.ts'
import type { MailOperations } from '../../../shared/mail/operations.ts'
import { RESERVED_LOCAL_PARTS } from '../../../shared/mail/reservedLocalParts.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord, type Records, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { type Call, callerLanguageOf, type OperationsOf, refuse, requireOwner } from '../call.ts'
import { areAddressesReserved } from '../workspaces/deletion.ts'
import { SENDING_DOMAIN } from './getMailUrls.ts'
import { senderPath } from './sending/sendingState.ts'

const REFUSALS = {
  en: {
    missing: 'Something is missing. Fill in every field and save again.',
    tooLong: (max: number) => `One of the texts is longer than ${max} characters. Make it shorter.`,
    handle:
      'The sending address needs 3 to 30 characters: lower-case letters from a to z, digits or dashes, with no dash first or last.',
    reserved: 'No business can send from this address. Choose another one.',
    taken: 'Another business already sends from this address. Choose another one.',
    replyTo: 'The address for replies is not a complete email address. Check the spelling.',
  },
  sv: {
    missing: 'Något fattas. Fyll i alla fält och spara igen.',
    tooLong: (max: number) => `En av texterna är längre än ${max} tecken. Korta ner den.`,
    handle:
      'Avsändaradressen ska ha 3 till 30 tecken: små bokstäver från a till z, siffror eller bindestreck, och inget bindestreck först eller sist.',
    reserved: 'Inget företag kan skicka från den här adressen. Välj en annan.',
    taken: 'Ett annat företag skickar redan från den här adressen. Välj en annan.',
    replyTo: 'Svarsadressen är ingen fullständig mejladress. Kontrollera stavningen.',
  },
}

/**
 * The look-arounds take up no characters, so 3 to 30 is the length of the whole handle: `a-b`
 * passes, but `-ab` and `ab-` don't.
 */
const HANDLE_PATTERN = /^(?!-)[a-z0-9-]{3,30}(?<!-)$/

/** Which workspace has which address at `SENDING_DOMAIN`. The ids are the parts before the "@". */
const HANDLES = 'localMailHandles'

const handlePath = (handle: string) => `${HANDLES}/${handle}`

const byWorkspace: KeyOf = ({ workspace }) => workspace?.stringValue

/**
 * Searches by workspace rather than by handle, so a handle that another workspace has taken over
 * stays with it. The writes do nothing until the caller commits them.
 */
export const buildHandleReleaseWrites = (records: Records, workspace: string): Write[] =>
  records.find(HANDLES, byWorkspace, workspace).map(({ id }) => ({ path: handlePath(id), delete: true }))

export const mailSender = {
  saveMailSender(call) {
    const { records } = call
    const { wsId, workspace } = requireOwner(call)
    const texts = REFUSALS[callerLanguageOf(call)]
    const sender = readSenderFields(call, texts)
    const owner = records.get<{ workspace: string }>(handlePath(sender.handle))?.workspace
    // The entry of another workspace blocks the handle only as long as that workspace's addresses
    // are reserved. After that, the commit below overwrites it.
    if (owner && owner !== workspace && areAddressesReserved(records, owner)) refuse(texts.taken)

    const path = senderPath(workspace)
    // What is stored wins over the defaults, so saving again doesn't turn a status such as
    // `review` into `active`.
    const { status = 'active', tenantName = wsId } = records.get<Partial<MailSender>>(path) ?? {}
    // If the handle stays the same, the release and the claim concern the same path. The release
    // has to come first, or it would delete the entry just claimed.
    records.commit([
      ...buildHandleReleaseWrites(records, workspace),
      setRecord(handlePath(sender.handle), { workspace }),
      mergeRecord(path, { ...sender, status, tenantName }),
    ])
    return { from: senderFromLine(sender, SENDING_DOMAIN) }
  },
} satisfies Partial<OperationsOf<MailOperations>>

/** Each field becomes a single line, because it goes into the headers or the footer of e-mails. */
function readSenderFields({ argument }: Call<SenderFields>, texts: (typeof REFUSALS)['en']): SenderFields {
  // A run of control characters becomes one space, to keep the words around it apart: a name typed
  // as "A", line break, "B" ends up as "A B". Format characters, which are invisible, go without a
  // trace.
  const lineOf = (field: SenderField) =>
    cleanMailLine(argument[field].replace(/\p{Cc}+/gu, ' ').replace(/\p{Cf}/gu, ''), 1000)
  const sender = Object.fromEntries(SENDER_FIELDS.map((field) => [field, lineOf(field)])) as SenderFields
  if (!isSenderComplete(sender)) refuse(texts.missing)
  // Lengths count after the cleaning. The first field that is too long supplies the number in the
  // message: 61 characters in `fromName` give "60".
  const longField = SENDER_FIELDS.find((field) => sender[field].length > SENDER_LENGTHS[field])
  if (longField) refuse(texts.tooLong(SENDER_LENGTHS[longField]))

  const { handle } = sender
  if (!HANDLE_PATTERN.test(handle)) refuse(texts.handle)
  // Mails that ask people to confirm their address come from "<handle>-confirm", so no handle may end like that.
  if (RESERVED_LOCAL_PARTS.includes(handle) || handle.endsWith('-confirm')) refuse(texts.reserved)
  return { ...sender, replyTo: normalizeEmail(sender.replyTo) ?? refuse(texts.replyTo) }
}
