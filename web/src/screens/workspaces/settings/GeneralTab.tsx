import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { SaveRow } from '../../../components/forms/SaveRow.tsx'
import { useKeptFields } from '../../../components/forms/useKeptFields.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { useBriefly } from '../../../components/hooks/useBriefly.ts'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { saveWorkspace, WORKSPACE_NAME_INPUT } from '../../../data/workspaces/workspaces.ts'
import { named } from '../../../i18n/named.ts'
import { useT } from '../../../i18n/useT.ts'
import { offeredZones } from '../../../utils/offeredZones.ts'

export function GeneralTab() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''
  /** Only what was changed here: the rest may change elsewhere meanwhile. */
  const kept = useKeptFields<{ name?: string; timezone?: string }>(
    `settings.${wsId}`,
    {},
    { untilLeft: true },
  )
  const { fields: changes, change } = kept
  const { name, timezone } = { name: current?.name ?? '', timezone: zoneOf(current), ...changes }
  const [isSaved, showSaved] = useBriefly(2000)

  const { busy, error, handleSubmit } = useSubmit(async () => {
    const news = 'name' in changes ? { ...changes, name: name.trim() } : changes
    await kept.handOver(saveWorkspace(wsId, news), () => kept.reset(changes))
    showSaved()
  })

  return (
    <AccountCard title={t('settings.tab.general')}>
      <form className="bm-stack" onSubmit={handleSubmit}>
        <Field label={t('settings.name')}>
          <input
            {...WORKSPACE_NAME_INPUT}
            name="name"
            disabled={!isOwner}
            value={name}
            onChange={(event) => change({ name: event.target.value })}
          />
        </Field>
        <Field label={t('settings.timezone')}>
          <select
            disabled={!isOwner}
            value={timezone}
            onChange={(event) => change({ timezone: event.target.value })}
          >
            {offeredZones(zoneOf(current)).map((zone) => (
              <option key={zone}>{zone}</option>
            ))}
          </select>
        </Field>
        <p className="bm-hint">
          {named(t('settings.workspaceId'))}
          <code>{wsId}</code>
        </p>
        {error && <Message tone="danger">{error}</Message>}
        {isOwner && <SaveRow busy={busy} isSaved={isSaved} />}
      </form>
    </AccountCard>
  )
}
