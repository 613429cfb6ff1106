/*
 * Lays the given block choices out as a grid of buttons. A click hands `onPick` to the choice
 * itself, which calls it with its own block type and options, so the grid needs to know neither.
 */
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import type { BlockChoice, PickBlock } from './blockChoices.ts'
import './BlockButtons.css'

interface BlockButtonsProps {
  choices: BlockChoice[]
  columns: 2 | 3
  onPick: PickBlock
}

export function BlockButtons({ choices, columns, onPick }: BlockButtonsProps) {
  return (
    <div className="bm-mail-blocks" style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
      {choices.map(({ label, Icon, pick }) => (
        <BusyButton
          key={label}
          className="bm-mail-block"
          icon={<Icon size={22} aria-hidden />}
          onClick={() => pick(onPick)}
        >
          {label}
        </BusyButton>
      ))}
    </div>
  )
}
