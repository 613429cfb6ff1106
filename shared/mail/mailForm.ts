import {
  documentNormalizer,
  filledTextOf,
  idsOf,
  isRecord,
  normalizer,
  numberOf,
  plainTextOf,
  textOf,
  timeOf,
} from '../stored.ts'

/** The texts that people see on a sign-up form, and how many characters each may have. */
export const FORM_TEXT_FIELDS = [
  { key: 'heading', max: 80, isLong: false },
  { key: 'text', max: 400, isLong: true },
  { key: 'emailLabel', max: 40, isLong: false },
  { key: 'button', max: 30, isLong: false },
  { key: 'success', max: 300, isLong: true },
] as const

/** Of the texts beside those. */
export const FORM_LENGTHS = { name: 60, nameLabel: 40, reward: 300 }
export const FORM_TAGS_MAX = 10

export type FormText = (typeof FORM_TEXT_FIELDS)[number]['key'] | 'nameLabel'

/** What members decide of a form. An empty text shows the usual one. */
export interface FormSettings extends Record<FormText, string> {
  /** Only members see it. */
  name: string
  askName: boolean
  /** For everybody who signs up. */
  tagIds: string[]
  /** A thank-you, which people see once they have confirmed. */
  reward: string
}

/** Lets people sign up for a workspace's e-mails. The backend writes it. */
export interface MailForm extends FormSettings {
  id: string
  enabled: boolean
  /** "flood" where too many people signed up at once. */
  disabledReason?: string
  /** How often somebody has signed up. */
  submitted: number
  /** Its public address ends in it. */
  code: string
  welcome?: { sequenceId?: string; mailId?: string }
  createdAt?: Date
}

const welcomeOf = normalizer<NonNullable<MailForm['welcome']>>({
  sequenceId: filledTextOf,
  mailId: filledTextOf,
})

export const normalizeMailForm = documentNormalizer<MailForm>({
  name: plainTextOf,
  heading: plainTextOf,
  text: plainTextOf,
  emailLabel: plainTextOf,
  button: plainTextOf,
  success: plainTextOf,
  nameLabel: plainTextOf,
  askName: (value) => value === true,
  tagIds: idsOf,
  reward: plainTextOf,
  enabled: (value) => value !== false,
  disabledReason: textOf,
  submitted: (value) => numberOf(value) ?? 0,
  code: plainTextOf,
  welcome: (value) => (isRecord(value) ? welcomeOf(value) : undefined),
  createdAt: timeOf,
})
