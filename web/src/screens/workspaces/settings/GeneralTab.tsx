import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { RecordForm } from '../../../components/forms/RecordForm.tsx'
import { useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { useWorkspace, type Workspace } from '../../../context/WorkspaceContext.tsx'
import { saveWorkspace, WORKSPACE_NAME_INPUT } from '../../../data/workspaces/workspaces.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { listTimeZones } from '../../../utils/listTimeZones.ts'

const fieldsOf = (workspace: Workspace | null) => ({
  name: workspace?.name ?? '',
  timezone: zoneOf(workspace),
})

export function GeneralTab() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''
  const edit = useRecordEdit(`settings.${wsId}`, fieldsOf(current))
  const { fields, change } = edit

  const save = (showSaved: () => void) =>
    edit.save({
      write: ({ name, ...others }, check) =>
        saveWorkspace(wsId, { ...others, ...(name !== undefined && { name: name.trim() }) }, (now) =>
          check(fieldsOf(now)),
        ),
      describe: Object.values,
      onSaved: showSaved,
    })

  return (
    <AccountCard title={t('settings.tab.general')}>
      <RecordForm edit={edit} canEdit={isOwner} onSave={save}>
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
