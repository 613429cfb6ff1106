/*
 * Converts a contact to input texts and back into the changes to save. Both directions use the
 * same keys, the ids of the fields plus `EMAIL_KEY`, so stored and edited texts can be compared
 * one by one.
 */
import type { FieldValue } from '../../../../../shared/inbox/conversation.ts'
import { normalizeEmail } from '../../../../../shared/inbox/emailAddress.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import type { ContactChanges } from '../../../../../shared/inbox/operations.ts'
import { normalizeBirthday } from '../../../../../shared/inbox/typedAnswers.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { formatFieldValue, parseFieldValue } from './fieldValues.ts'

/** The key of the e-mail address among the input texts. No contact field can have it. */
export const EMAIL_KEY = '@email'

export type ContactTexts = Record<string, string>

export const formatContactTexts = (
  { email, fields }: ContactChanges,
  fieldDefs: FieldDef[],
  tz: string,
): ContactTexts => ({
  [EMAIL_KEY]: email ?? '',
  ...Object.fromEntries(fieldDefs.map((def) => [def.id, formatFieldValue(def, fields[def.id], tz)])),
})

export const normalizeTypedEmail = (text = ''): string => text.trim().toLowerCase()

/** Null if nothing has changed. Throws if a changed address or birthday is invalid. */
export function findContactChanges(
  texts: ContactTexts,
  stored: ContactTexts,
  fieldDefs: FieldDef[],
  tz: string,
): ContactChanges | null {
  const email = normalizeTypedEmail(texts[EMAIL_KEY])
  const isNewEmail = email !== normalizeTypedEmail(stored[EMAIL_KEY])
  // An empty address passes, since it means removal. An unchanged one isn't checked, so an old
  // invalid address doesn't block saving other fields.
  if (isNewEmail && email && !normalizeEmail(email)) {
    throw i18nError('inbox.contact.invalidEmail', 'The e-mail address is not complete.')
  }
  // Compares texts, not values, so a field nobody touched is never parsed and written back.
  const changed = fieldDefs.filter(({ id }) => texts[id] !== stored[id])
  if (!isNewEmail && changed.length === 0) return null
  // `email` is left out if unchanged, while null removes it. If only the address changed, `fields`
  // is {}.
  return {
    ...(isNewEmail && { email: email || null }),
    fields: Object.fromEntries(changed.map((def) => [def.id, parseTypedValue(def, texts[def.id] ?? '', tz)])),
  }
}

/**
 * Null clears the field, so an emptied birthday must return before the check that would reject it.
 */
function parseTypedValue(def: FieldDef, text: string, tz: string): FieldValue | null {
  const value = parseFieldValue(def, text, tz)
  if (def.id !== 'birthday' || value === null) return value
  const birthday = normalizeBirthday(value)
  if (!birthday) throw i18nError('inbox.contact.invalidBirthday', 'The birthday cannot be read.')
  return birthday
}
