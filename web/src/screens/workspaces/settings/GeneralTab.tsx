/*
 * Edits the name and time zone of the current workspace in one form. `useForm` holds the edited
 * fields, `save` hands the changes to the server call, and `RecordForm` is told to show the
 * success only after that promise has resolved. Only an owner can edit.
 */
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { RecordForm } from '../../../components/forms/RecordForm.tsx'
import { useForm } from '../../../components/forms/useForm.ts'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { saveWorkspace, WORKSPACE_NAME_INPUT } from '../../../data/workspaces/workspaces.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { listTimeZones } from '../../../utils/listTimeZones.ts'

export function GeneralTab() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''
  const edit = useForm({ name: current?.name ?? '', timezone: zoneOf(current) })
  const { fields, change } = edit

  // The name is trimmed on saving rather than while typing, so " Salong " is stored as "Salong"
  // and spaces between words can still be typed. If the changes hold no name, the key is passed
  // with the value undefined.
  const save = () => edit.save((changes) => saveWorkspace(wsId, { ...changes, name: changes.name?.trim() }))

  // The time zone options have no `value` attribute, so the visible zone name is also the value
  // that gets saved.
  return (
    <AccountCard title={t('settings.tab.general')}>
      <RecordForm edit={edit} canEdit={isOwner} onSave={(showSaved) => save().then(showSaved)}>
        <Field label={t('settings.name')}>
          <input
            {...WORKSPACE_NAME_INPUT}
            name="name"
            value={fields.name}
            onChange={({ target }) => change({ name: target.value })}
          />
        </Field>
        <Field label={t('settings.timezone')}>
          <select value={fields.timezone} onChange={({ target }) => change({ timezone: target.value })}>
            {listTimeZones(zoneOf(current)).map((zone) => (
              <option key={zone}>{zone}</option>
            ))}
          </select>
        </Field>
        <p className="bm-hint">
          {formatNameAndValue(t('settings.workspaceId'))}
          <code>{wsId}</code>
        </p>
      </RecordForm>
    </AccountCard>
  )
}
