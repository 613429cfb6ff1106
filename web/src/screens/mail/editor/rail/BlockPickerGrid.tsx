import { useT } from '../../../../i18n/useT.ts'
import { BlockButtons } from './BlockButtons.tsx'
import { choicesAt, type PickBlock } from './blockChoices.ts'

interface BlockPickerGridProps {
  /** For a place in a column. */
  leafOnly?: boolean
  onPick: PickBlock
}

/** What can be put at a place of the e-mail, in a phone's sheet. */
export function BlockPickerGrid({ leafOnly = false, onPick }: BlockPickerGridProps) {
  const { t } = useT()
  return <BlockButtons columns={3} choices={choicesAt(t, leafOnly)} onPick={onPick} />
}
