/** What the owner answers before an import may be written. */

export const SIGNUP_HOW_ANSWERS = [
  'website_form',
  'shop_checkbox',
  'previous_tool',
  'in_person',
  'other',
] as const

export type SignupHow = (typeof SIGNUP_HOW_ANSWERS)[number]

/** With these the import can't go on. */
export const STOP_ANSWERS = ['bought', 'customers', 'collected', 'not_sure'] as const

export const LAST_EMAILED_ANSWERS = ['under_3m', '3_to_12m', 'over_12m', 'never'] as const

export type LastEmailed = (typeof LAST_EMAILED_ANSWERS)[number]

/** How long an explanation has to be, to be one. */
export const LEAST_WORDS = 10
export const HOW_TEXT_LENGTH = 300
export const RECORD_TEXT_LENGTH = 500
export const MAX_IMPORT_TAGS = 3

export interface ImportBasis {
  basis: {
    how: SignupHow
    /** For `other` alone. */
    howText: string
    lastEmailed: LastEmailed
  }
  attested: boolean
  /** People without a sign-up date come in as contacts only. */
  leaveOut: boolean
  /** What shows that the people of the spot check signed up. */
  records: { row: number; text: string }[]
  tags: string[]
}
