import {
  createDocumentNormalizer,
  createNormalizer,
  isRecord,
  parseDate,
  parseIds,
  parseNonEmptyText,
  parseNumber,
  parseText,
  parseTextOrEmpty,
} from '../stored.ts'

export const FORM_TEXT_FIELDS = [
  { key: 'heading', max: 80, isLong: false },
  { key: 'text', max: 400, isLong: true },
  { key: 'emailLabel', max: 40, isLong: false },
  { key: 'button', max: 30, isLong: false },
  { key: 'success', max: 300, isLong: true },
] as const

export const FORM_LENGTHS = { name: 60, nameLabel: 40, reward: 300 }
export const FORM_TAGS_MAX = 10

export type FormText = (typeof FORM_TEXT_FIELDS)[number]['key'] | 'nameLabel'

/** If a `FormText` is empty, visitors see its default. */
export interface FormSettings extends Record<FormText, string> {
  /** Visible to members only. */
  name: string
  askName: boolean
  /** Tags for the people who sign up. */
  tagIds: string[]
  /** A thank-you text that people see once they have confirmed their address. */
  reward: string
}

/** Only the backend writes sign-up forms. */
export interface MailForm extends FormSettings {
  id: string
  enabled: boolean
  /** "flood" after too many sign-ups within an hour. */
  disabledReason?: string
  /** The number of sign-ups, including those that were never confirmed. */
  submitted: number
  /** The last part of the form's public URL. */
  code: string
  welcome?: { sequenceId?: string; mailId?: string }
  createdAt?: Date
}

const normalizeWelcome = createNormalizer<NonNullable<MailForm['welcome']>>({
  sequenceId: parseNonEmptyText,
  mailId: parseNonEmptyText,
})

export const normalizeMailForm = createDocumentNormalizer<MailForm>({
  name: parseTextOrEmpty,
  heading: parseTextOrEmpty,
  text: parseTextOrEmpty,
  emailLabel: parseTextOrEmpty,
  button: parseTextOrEmpty,
  success: parseTextOrEmpty,
  nameLabel: parseTextOrEmpty,
  askName: (value) => value === true,
  tagIds: parseIds,
  reward: parseTextOrEmpty,
  enabled: (value) => value !== false,
  disabledReason: parseText,
  submitted: (value) => parseNumber(value) ?? 0,
  code: parseTextOrEmpty,
  welcome: (value) => (isRecord(value) ? normalizeWelcome(value) : undefined),
  createdAt: parseDate,
})
