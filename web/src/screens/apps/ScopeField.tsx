/*
 * Lets the user choose one of the API scopes, with a label above the list and an explanation for
 * each scope.
 */
import { useId } from 'react'
import { API_SCOPES, type ApiScope } from '../../../../shared/apps/apiScopes.ts'
import { RadioList } from '../../components/forms/RadioList.tsx'
import { useT } from '../../i18n/useT.ts'

interface ScopeFieldProps {
  label: string
  value: ApiScope
  onChange: (scope: ApiScope) => void
}

export function ScopeField({ label, value, onChange }: ScopeFieldProps) {
  const { t } = useT()
  // The label is a paragraph, since it names a group and not a single input. This id ties it to
  // the list and differs between instances on the same page.
  const id = useId()
  return (
    <div className="bm-field">
      <p id={id} className="bm-label">
        {label}
      </p>
      <RadioList
        aria-labelledby={id}
        choices={API_SCOPES}
        value={value}
        onChange={onChange}
        text={(scope) => t(`apikeys.scope.${scope}`)}
        hint={(scope) => t(`apikeys.scope.${scope}.text`)}
      />
    </div>
  )
}
