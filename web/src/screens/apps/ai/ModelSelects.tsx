/*
 * Renders one select for each model role, all with the same options. It keeps no state: the values
 * come from `choice`, and a change is reported for its own role alone, such as `{ light: 'b' }`,
 * for the parent to merge.
 */
import type { AiModels } from '../../../../../shared/apps/aiIntegration.ts'
import { AI_MODEL_ROLES } from '../../../../../shared/apps/aiProviders.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { ModelChoice } from './modelChoice.ts'

interface ModelSelectsProps {
  choice: ModelChoice
  onChange: (model: AiModels) => void
}

export function ModelSelects({ choice, onChange }: ModelSelectsProps) {
  const { t } = useT()
  return AI_MODEL_ROLES.map((role) => (
    <Field key={role} label={t(`integrations.ai.model.${role}`)}>
      <select value={choice[role]} onChange={({ target }) => onChange({ [role]: target.value })}>
        {choice.options.map((model) => (
          <option key={model}>{model}</option>
        ))}
      </select>
    </Field>
  ))
}
