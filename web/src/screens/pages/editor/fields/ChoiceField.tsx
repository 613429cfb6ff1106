/*
 * Offers a small set of values as a labelled segmented control, and builds the field for a block's
 * alignment on top of it. The value type is inferred from the props, so `texts` must have a label
 * for each value and `onChange` reports only those.
 */
import { GroupField } from '../../../../components/forms/GroupField.tsx'
import { Segmented } from '../../../../components/forms/Segmented.tsx'
import type { MessageKey } from '../../../../i18n/messages.ts'
import { useT } from '../../../../i18n/useT.ts'

interface ChoiceFieldProps<Value extends string> {
  label: MessageKey
  value: Value
  /** The label of each value, in the order in which they are shown. */
  texts: Readonly<Record<Value, MessageKey>>
  onChange: (value: Value) => void
}

export function ChoiceField<Value extends string>({
  label,
  value,
  texts,
  onChange,
}: ChoiceFieldProps<Value>) {
  const { t } = useT()
  // `Object.keys` keeps the order in which text keys were written, so `ALIGNS` gives left, then
  // center. Keys that look like whole numbers would be sorted first.
  const options = (Object.keys(texts) as Value[]).map((one) => ({ value: one, text: t(texts[one]) }))
  return (
    <GroupField label={t(label)}>
      <Segmented value={value} options={options} onChange={onChange} />
    </GroupField>
  )
}

const ALIGNS = { left: 'pages.field.alignLeft', center: 'pages.field.alignCenter' } as const

interface AlignFieldProps {
  block: { align: keyof typeof ALIGNS }
  /**
   * Receives only the changed field, not the whole block.
   */
  set: (fields: { align: keyof typeof ALIGNS }) => void
}

export const AlignField = ({ block, set }: AlignFieldProps) => (
  <ChoiceField
    label="pages.field.align"
    value={block.align}
    texts={ALIGNS}
    onChange={(align) => set({ align })}
  />
)
