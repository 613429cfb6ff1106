/*
 * Lists the contact fields of a workspace and lets members who can edit add or delete them. A
 * field's key is also its id, and the add form proposes one from the label until the member types
 * their own. `keyOf` settles which key counts, and the preview, the completeness check and the
 * creation all go through it, so what the form proposes is what gets stored.
 */
import {
  FIELD_LABEL_LENGTH,
  FIELD_TYPES,
  type FieldType,
  normalizeFieldKey,
} from '../../../../../shared/inbox/fieldDef.ts'
import { AddForm } from '../../../components/forms/AddForm.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { createFieldDef, deleteFieldDef, useFieldDefs } from '../../../data/inbox/fieldDefs.ts'
import { buildFieldKey } from '../../../data/inbox/standardFields.ts'
import { useT } from '../../../i18n/useT.ts'
import { DeleteButton } from './DeleteButton.tsx'
import type { MemberProps } from './MemberProps.ts'

interface NewField {
  /** If null or empty, the key is derived from the label. */
  key: string | null
  label: string
  type: FieldType
}

/**
 * The add form starts from this. After an addition only the chosen type is kept, which helps when
 * adding several fields of one type.
 */
const NEW_FIELD: NewField = { key: null, label: '', type: 'text' }

export function ContactFieldsCard({ wsId, uid, canEdit }: MemberProps) {
  const { t } = useT()
  const fieldDefs = useFieldDefs(wsId)
  const title = t('settings.inbox.fields')
  // A typed key wins once normalized. `||` rather than `??` matters here: a key that normalizes to
  // an empty string also falls back to the label.
  const keyOf = ({ key, label }: NewField): string => normalizeFieldKey(key ?? '') || buildFieldKey(t, label)

  // In the key input, null and '' differ. With null the input shows the derived key and follows
  // the label; with '' it stays empty, so a member can clear it and type anew while the
  // placeholder shows the derived key. Typing in the label turns '' back into null, so the key
  // follows again. Leaving the input normalizes a typed key but keeps null and '' as they are. A
  // field can be added only if its final key has at least one character from a-z or 0-9.
  return (
    <AccountCard title={title}>
      {fieldDefs.items.length === 0 && <LoadingOrError list={fieldDefs} />}
      <ul aria-label={title} className="bm-settings-rows">
        {fieldDefs.items.map(({ id: key, label, type }) => (
          <li key={key} className="bm-settings-row">
            <div className="bm-row">
              <strong>{label}</strong>
              <code>{key}</code>
              <span className="bm-badge">{t(`settings.inbox.type.${type}`)}</span>
            </div>
            {canEdit && <DeleteButton name={label} onDelete={() => deleteFieldDef(wsId, key)} />}
          </li>
        ))}
      </ul>
      {canEdit && (
        <AddForm
          empty={NEW_FIELD}
          next={({ type }) => ({ ...NEW_FIELD, type })}
          label={t('settings.inbox.addField')}
          isComplete={(field) => /[a-z0-9]/.test(keyOf(field))}
          onAdd={(field) => createFieldDef(wsId, { ...field, key: keyOf(field) }, uid)}
        >
          {(field, change) => (
            <div className="bm-settings-fields">
              <Field label={t('settings.inbox.fieldLabel')}>
                <input
                  maxLength={FIELD_LABEL_LENGTH}
                  value={field.label}
                  onChange={({ target }) => change({ label: target.value, key: field.key || null })}
                />
              </Field>
              <Field label={t('settings.inbox.fieldKey')}>
                <input
                  autoCapitalize="none"
                  autoComplete="off"
                  spellCheck={false}
                  placeholder={keyOf(field)}
                  value={field.key ?? keyOf(field)}
                  onChange={({ target }) => change({ key: target.value })}
                  onBlur={() => change({ key: field.key && keyOf(field) })}
                />
              </Field>
              <Field label={t('settings.inbox.fieldType')}>
                <select
                  value={field.type}
                  onChange={({ target }) => change({ type: target.value as FieldType })}
                >
                  {FIELD_TYPES.map((one) => (
                    <option key={one} value={one}>
                      {t(`settings.inbox.type.${one}`)}
                    </option>
                  ))}
                </select>
              </Field>
            </div>
          )}
        </AddForm>
      )}
      <p className="bm-hint">{t('settings.inbox.fieldHint')}</p>
    </AccountCard>
  )
}
