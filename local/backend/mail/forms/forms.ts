/*
 * Creates, changes and deletes the sign-up forms of a workspace. A form consists of two records:
 * its settings in the workspace, and a public record under its code that points back to them.
 * Creating and deleting handle both in one commit, so that neither is left without the other.
 * `readFormSettings` checks the shape of raw settings, while the operations check what depends on
 * stored data or on meaning: deleted tags, a missing name and phishing phrases.
 */
import { cleanMailLine, cleanMailText } from '../../../../shared/mail/document/mailValues.ts'
import {
  FORM_LENGTHS,
  FORM_TAGS_MAX,
  FORM_TEXT_FIELDS,
  type FormSettings,
  normalizeMailForm,
} from '../../../../shared/mail/mailForm.ts'
import type { MailOperations } from '../../../../shared/mail/operations.ts'
import { hasPhishingPhrase } from '../../../../shared/pages/check/phishing.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import { isRecord, parseIds } from '../../../../shared/stored.ts'
import { toSingleLine } from '../../../../shared/toSingleLine.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'
import { mergeRecord, newId, patchRecord, type Records, setRecord } from '../../../documents/records.ts'
import { StatusError } from '../../../status.ts'
import { SUPPORT_EMAIL } from '../../../supportEmail.ts'
import { splitSentences } from '../../ai/splitSentences.ts'
import { callerLanguageOf, type OperationsOf, refuse, requireEditor } from '../../call.ts'
import { generateFormCode, publicFormPath } from './publicForms.ts'

/**
 * Chosen by the language of the caller, who edits the form, and not by that of its visitors.
 */
const REFUSALS = {
  en: {
    nameless: 'Give the form a name.',
    phishing: (text: string) =>
      `“${text}” reads as if it asks for passwords, card details or account checks. Say it in another way. If this is a mistake, write to ${SUPPORT_EMAIL}.`,
    gone: 'This form has been deleted. Reload the page.',
    tooMany: (most: number) =>
      `You have ${most} forms, which is the most. Delete one that you no longer use.`,
  },
  sv: {
    nameless: 'Ge formuläret ett namn.',
    phishing: (text: string) =>
      `”${text}” låter som om du frågar efter lösenord eller kortuppgifter, eller ber någon bekräfta sitt konto. Skriv det på ett annat sätt. Är det ett misstag, skriv till ${SUPPORT_EMAIL}.`,
    gone: 'Formuläret har tagits bort. Ladda om sidan.',
    tooMany: (most: number) =>
      `Du har ${most} formulär, och fler går inte. Ta bort ett som du inte använder.`,
  },
}

const MAX_FORMS = 100

export const forms = {
  createMailForm(call) {
    const { workspace } = requireEditor(call)
    const texts = REFUSALS[callerLanguageOf(call)]
    const settings = removeDeletedTags(call.records, workspace, call.argument.settings)
    if (!settings.name) refuse(texts.nameless)
    const phishing = findPhishing(settings)
    if (phishing) refuse(texts.phishing(phishing))
    const formId = newId()
    const path = recordPath(workspace, 'mailForms', formId)
    // The form about to be added is not in the list yet: with 99 forms one more is accepted, with
    // 100 it is refused.
    if (call.records.list(collectionPath(workspace, 'mailForms')).length >= MAX_FORMS)
      refuse(texts.tooMany(MAX_FORMS))
    const code = generateFormCode()
    const createdAt = new Date(call.clock.now())
    call.records.commit([
      setRecord(path, { ...settings, enabled: true, submitted: 0, code, createdAt }),
      setRecord(publicFormPath(code), { form: path }),
    ])
    return { formId }
  },

  updateMailForm(call) {
    const { workspace } = requireEditor(call)
    const texts = REFUSALS[callerLanguageOf(call)]
    const path = recordPath(workspace, 'mailForms', call.argument.formId)
    // Without this check, the merge below would be written for a form that no longer exists.
    const stored = call.records.get(path) ?? refuse(texts.gone)
    // `enabled` is taken out because changing it takes more than a merge: it also clears the
    // reason for the closing and rewrites the public record.
    const { enabled, ...otherSettings } = call.argument.settings
    const settings = removeDeletedTags(call.records, workspace, otherSettings)
    // Only an empty name is refused. A missing one means that the name stays as it is, whereas
    // `createMailForm` refuses both.
    if (settings.name === '') refuse(texts.nameless)
    const phishing = findPhishing(settings)
    if (phishing) refuse(texts.phishing(phishing))
    // An update without `enabled` leaves the public record alone, so the hourly count goes on.
    // Both `true` and `false` reset it.
    call.records.commit([
      mergeRecord(path, settings),
      ...(enabled === undefined
        ? []
        : [
            patchRecord(path, [
              { path: ['enabled'], value: enabled },
              { path: ['disabledReason'], value: undefined },
            ]),
            // Resets the hourly count of sign-ups. Otherwise a form that was closed after too many sign-ups could
            // close again at the next one.
            setRecord(publicFormPath(normalizeMailForm(stored, '').code), { form: path }),
          ]),
    ])
  },

  deleteMailForm(call) {
    const { workspace } = requireEditor(call)
    const path = recordPath(workspace, 'mailForms', call.argument.formId)
    // A form that is already gone has no code, so deleting it twice ends quietly. The code has to
    // be read first, since it leads to the second record.
    const { code } = call.records.readOrEmpty('mailForms', path)
    if (code) call.records.commit([path, publicFormPath(code)].map((one) => ({ path: one, delete: true })))
  },
} satisfies Partial<OperationsOf<MailOperations>>

/**
 * Returns the error instead of throwing it, so that the `throw` at each call shows the compiler
 * that the path ends there.
 */
const settingError = (name: string) =>
  new StatusError('INVALID_ARGUMENT', `"${name}" cannot be set like this.`)

/**
 * The limits for each text field. `isLong` chooses between cleaning as a text and cleaning as a
 * single line.
 */
const TEXT_RULES = new Map<string, { max: number; isLong: boolean }>([
  ...FORM_TEXT_FIELDS.map(({ key, ...text }) => [key, text] as const),
  ['name', { max: FORM_LENGTHS.name, isLong: false }],
  ['nameLabel', { max: FORM_LENGTHS.nameLabel, isLong: false }],
  ['reward', { max: FORM_LENGTHS.reward, isLong: true }],
])

/** Returns the first phishing sentence among the texts that visitors see. */
function findPhishing({ nameLabel = '', reward = '', ...form }: Partial<FormSettings>): string | undefined {
  // The form's `name` is not among the texts. In an update, fields that were not sent count as
  // empty, so only the sent ones are tested.
  const texts = [nameLabel, reward, ...FORM_TEXT_FIELDS.map(({ key }) => form[key] ?? '')]
  // Searches whole texts first and then narrows down to the sentence. If no single sentence
  // contains the phrase, the whole text is quoted instead, cut to 60 characters.
  const text = texts.find(hasPhishingPhrase)
  if (!text) return undefined
  // A phrase may go on in the next line, where `splitSentences` would cut it.
  return truncateAtWord(toSingleLine(splitSentences(text).find(hasPhishingPhrase) ?? text), 60)
}

/** Throws on unknown fields, because all fields of the result are stored. */
export const readFormSettings =
  ({ allowsEnabled = false } = {}) =>
  (settings: unknown, name: string) => {
    if (!isRecord(settings)) throw settingError(name)
    return Object.fromEntries(
      Object.entries(settings).map(([field, value]) => {
        const text = TEXT_RULES.get(field)
        // The length counts before cleaning. A text of exactly `max` characters passes, and a
        // longer one is rejected, not cut. A text field with another type of value also ends at
        // the `throw` below.
        if (text && typeof value === 'string' && value.length <= text.max) {
          return [field, text.isLong ? cleanMailText(value, text.max).trim() : cleanMailLine(value, text.max)]
        }
        if (field === 'askName' && typeof value === 'boolean') return [field, value]
        if (field === 'tagIds' && Array.isArray(value)) return [field, parseIds(value)]
        // Without `allowsEnabled`, the field is rejected like an unknown one.
        if (field === 'enabled' && allowsEnabled && typeof value === 'boolean') return [field, value]
        throw settingError(field)
      }),
    )
  }

/**
 * Missing `tagIds` stay missing, so an update leaves the stored tags alone. An empty list is kept
 * and clears them.
 */
function removeDeletedTags(
  records: Records,
  workspace: string,
  settings: Partial<FormSettings>,
): Partial<FormSettings> {
  if (!settings.tagIds) return settings
  const tagIds = settings.tagIds.filter((id) => records.get(recordPath(workspace, 'tags', id)))
  // Counted after the filter, so deleted tags do not use up the limit.
  if (tagIds.length > FORM_TAGS_MAX) throw settingError('tagIds')
  return { ...settings, tagIds }
}
