import type { ReactNode } from 'react'
import { GroupField } from '../../../../components/forms/GroupField.tsx'
import { PressedTabs } from '../../../../components/ui/PressedTabs.tsx'

interface BlockChoiceFieldProps<Option extends string | null> {
  label: string
  /** One option may be null. It stands for the default, such as the normal size of a heading. */
  options: readonly Option[]
  value: Option
  text: (option: Option) => ReactNode
  onChange: (option: Option) => void
}

export function BlockChoiceField<Option extends string | null>({
  label,
  options,
  value,
  text,
  onChange,
}: BlockChoiceFieldProps<Option>) {
  return (
    <GroupField className="bm-inspector-row" label={label}>
      <PressedTabs
        value={options.indexOf(value)}
        tabs={options.map((option, index) => ({ value: index, text: text(option) }))}
        onChange={(index) => onChange(options[index] as Option)}
      />
    </GroupField>
  )
}
