import type { StoredFlow } from '../../data/flows/flows.ts'
import { useT } from '../../i18n/useT.ts'
import { Field } from '../forms/Field.tsx'
import { listSelectableFlows } from './chatMenuForm.ts'
import { FlowSelect } from './FlowSelect.tsx'

interface FlowFieldProps {
  id: string
  flows: StoredFlow[]
  flowId: string
  onChange: (changes: { flowId: string }) => void
}

/** Selects the auto-reply that starts when a customer taps a suggested question or a menu item in the chat. */
export function FlowField({ id, flows, flowId, onChange }: FlowFieldProps) {
  const { t } = useT()
  return (
    <Field label={t('channels.profile.flow')}>
      <FlowSelect
        id={id}
        flows={listSelectableFlows(flows, flowId)}
        placeholder={t('channels.profile.pickFlow')}
        value={flowId}
        onChange={(next) => onChange({ flowId: next })}
      />
    </Field>
  )
}
