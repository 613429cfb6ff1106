/*
 * Turns a contact into the text fields of a Mailchimp list member, keyed by the names that the
 * list uses. Standard fields come first, then the workspace's own fields by label. Empty values
 * are left out, so a caller that spreads the result over a member's fields keeps what was there.
 */
import type { Conversation, FieldValue } from '../../../../shared/inbox/conversation.ts'
import type { Records } from '../../../documents/records.ts'

export const STANDARD_LIST_FIELDS = {
  'First Name': 'first_name',
  'Last Name': 'last_name',
  Phone: 'phone',
  Birthday: 'birthday',
} as const

export function buildMemberFields(
  records: Records,
  workspace: string,
  { fields, participant }: Conversation,
): Record<string, string> {
  const customFields = records.newestIn(workspace, 'fieldDefs')
  const standard: string[] = Object.values(STANDARD_LIST_FIELDS)
  const names = [
    ...Object.entries(STANDARD_LIST_FIELDS),
    ...customFields.filter(({ id }) => !standard.includes(id)).map(({ id, label }) => [label, id] as const),
  ]
  // Used only if the contact has neither name field: `Anna Maria Berg` gives `Anna` and `Maria
  // Berg`.
  const [first = '', ...lastNames] = (participant.name ?? '').split(/\s+/)
  const values =
    fields.first_name || fields.last_name
      ? fields
      : { ...fields, first_name: first, last_name: lastNames.join(' ') }
  return Object.fromEntries(
    names.flatMap(([name, key]) => {
      // A birthday stored as `1990-05-17` becomes `05/17`.
      const text = textOf(values[key])
      return text ? [[name, key === 'birthday' ? formatBirthday(text) : text]] : []
    }),
  )
}

const textOf = (value: FieldValue | undefined) =>
  Array.isArray(value) ? value.join(', ') : String(value ?? '')

/** Mailchimp stores a birthday as MM/DD, without the year. */
const formatBirthday = (birthday: string) => birthday.slice(-5).replace('-', '/')
