import { useT } from '../../../../i18n/useT.ts'
import { BlockButtons } from './BlockButtons.tsx'
import { choicesAt, type PickBlock } from './blockChoices.ts'

interface BlockPickerGridProps {
  /** Offers only the block types that a column can contain. */
  leafOnly?: boolean
  onPick: PickBlock
}

export function BlockPickerGrid({ leafOnly = false, onPick }: BlockPickerGridProps) {
  const { t } = useT()
  return <BlockButtons columns={3} choices={choicesAt(t, leafOnly)} onPick={onPick} />
}
