/** What the columns are called that every list of another tool has, and the contact fields that are made of them. */
export const TOOL_COLUMN_TEXTS = {
  en: {
    'import.col.consent_method': 'How they signed up',
    'import.col.created': 'Created',
    'import.col.do_not_email': 'Do not email',
    'import.col.email': 'Email',
    'import.col.email_consent': 'Email consent',
    'import.col.email_status': 'Email status',
    'import.col.first_name': 'First name',
    'import.col.last_changed': 'Last changed',
    'import.col.last_name': 'Last name',
    'import.col.left_lists': 'Left lists',
    'import.col.lists': 'Lists',
    'import.col.phone': 'Phone',
    'import.col.signed_up': 'Signed up',
    'import.col.sms_blocked': 'SMS blocked',
    'import.col.suppressed': 'Suppressed',
  },
  sv: {
    'import.col.consent_method': 'Så anmälde de sig',
    'import.col.created': 'Skapad',
    'import.col.do_not_email': 'Mejla inte',
    'import.col.email': 'E-post',
    'import.col.email_consent': 'Ja till mejl',
    'import.col.email_status': 'Status för mejl',
    'import.col.first_name': 'Förnamn',
    'import.col.last_changed': 'Senast ändrad',
    'import.col.last_name': 'Efternamn',
    'import.col.left_lists': 'Lämnade listor',
    'import.col.lists': 'Listor',
    'import.col.phone': 'Telefon',
    'import.col.signed_up': 'Anmälde sig',
    'import.col.sms_blocked': 'Sms spärrat',
    'import.col.suppressed': 'Spärrad',
  },
}

/**
 * Taken from the English texts alone, so a new key belongs in `en` and, under the same name, in
 * `sv`.
 */
type ToolColumnKey = keyof typeof TOOL_COLUMN_TEXTS.en

/**
 * Finds the text key for a column by turning its header into the form of the keys. A header
 * without a text of its own gives `undefined`.
 */
export function toolColumnKey(header: string): ToolColumnKey | undefined {
  // "First Name" becomes `import.col.first_name`. A run of other characters turns into one
  // underscore, also at the ends, so "Email " gives `email_` and finds nothing.
  const key = `import.col.${header.toLowerCase().replace(/[^a-z0-9]+/g, '_')}`
  // This check is what makes the cast to `ToolColumnKey` true.
  return Object.hasOwn(TOOL_COLUMN_TEXTS.en, key) ? (key as ToolColumnKey) : undefined
}
