import {
  type FieldTarget,
  fieldOfTarget,
  IMPORT_TARGETS,
  type NamedTarget,
} from '../../../../../../shared/inbox/contactImport/importTargets.ts'
import type { T } from '../../../../i18n/useT.ts'

const CONTACT_TARGETS = ['email', 'first_name', 'last_name', 'name', 'phone', 'birthday', 'tags'] as const

const CONSENT_TARGETS = ['status', 'blocklist', 'optin_at', 'signup_at', 'optin_ip', 'signup_ip'] as const

interface Choice {
  target: string
  text: string
}

interface Group {
  title: string
  choices: Choice[]
}

/**
 * A target is what a column of the import becomes, such as `email` or `tags`. `ColumnRow` adds the targets `ignore` and
 * `new`. `isFetched`: the contacts come from another e-mail tool, not from a file.
 */
export function listTargets(t: T, fields: readonly FieldTarget[], isFetched: boolean): Group[] {
  const named = (targets: readonly NamedTarget[]) =>
    targets.map((target) => ({ target, text: t(`import.target.${target}`) }))
  const contact = { title: t('import.target.groupContact'), choices: named(CONTACT_TARGETS) }
  const consent = { title: t('import.target.groupConsent'), choices: named(CONSENT_TARGETS) }
  const customFields = {
    title: t('import.target.groupFields'),
    choices: fields.map(({ key, label }) => ({
      target: `field:${key}`,
      text: t('import.target.field', { name: label }),
    })),
  }
  if (!isFetched) return [contact, consent, customFields]
  // The address and consent columns of another tool are fixed, so no other column can take their targets.
  const others = contact.choices.filter(({ target }) => target !== 'email')
  return [{ ...contact, choices: others }, customFields]
}

/** The label of a target that is not offered, such as a deleted field. */
export function targetLabel(t: T, target: string): string {
  const named = IMPORT_TARGETS.find((known) => known === target)
  if (named) return t(`import.target.${named}`)
  return t('import.target.field', { name: fieldOfTarget(target) ?? target })
}
