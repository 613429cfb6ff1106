import { type KeyboardEvent, useEffect, useRef } from 'react'
import { useT } from '../../../../i18n/useT.ts'
import { choicesAt, type PickBlock } from './blockChoices.ts'

interface BlockTypeGridProps {
  /** Offers only the types that a column can contain. */
  leafOnly?: boolean
  /** Focuses the first button. False for a menu that opens while somebody types. */
  takesFocus?: boolean
  onPick: PickBlock
  onClose: () => void
}

/** The menu is in the canvas, which is an iframe: use `ownerDocument` instead of `document`. */
export function BlockTypeGrid({ leafOnly = false, takesFocus = false, onPick, onClose }: BlockTypeGridProps) {
  const { t } = useT()
  const menu = useRef<HTMLDivElement>(null)

  useEffect(() => {
    if (takesFocus) menu.current?.querySelector('button')?.focus()
  }, [takesFocus])

  function handleKeyDown(event: KeyboardEvent<HTMLElement>) {
    const buttons = [...event.currentTarget.querySelectorAll('button')]
    const next = buttonAfter(event.key, buttons)
    if (event.key === 'Escape') onClose()
    else if (next) next.focus()
    else return
    // Otherwise the editor would also handle the key. Escape, for example, deselects the block.
    event.preventDefault()
    event.stopPropagation()
  }

  return (
    <div
      ref={menu}
      className="bm-mail-typegrid"
      role="menu"
      aria-label={t('mail.rail.addBlock')}
      onKeyDown={handleKeyDown}
    >
      {choicesAt(t, leafOnly).map(({ label, Icon, pick }) => (
        <button
          key={label}
          type="button"
          className="bm-mail-typebtn"
          role="menuitem"
          // Ignores the second click of a double click on the button that opened the menu.
          onClick={({ detail }) => detail < 2 && pick(onPick)}
        >
          <Icon size={18} aria-hidden />
          <span>{label}</span>
        </button>
      ))}
    </div>
  )
}

function buttonAfter(key: string, buttons: HTMLButtonElement[]): HTMLButtonElement | undefined {
  const current = buttons.find((button) => button === button.ownerDocument.activeElement)
  const column = buttons.filter(({ offsetLeft }) => offsetLeft === current?.offsetLeft)
  const step = (list: HTMLButtonElement[], by: number) =>
    list.at((list.indexOf(current as HTMLButtonElement) + by) % list.length)
  switch (key) {
    case 'ArrowDown':
      return step(column, 1)
    case 'ArrowUp':
      return step(column, -1)
    case 'ArrowRight':
      return step(buttons, 1)
    case 'ArrowLeft':
      return step(buttons, -1)
    case 'Home':
      return buttons[0]
    case 'End':
      return buttons.at(-1)
    default:
      return undefined
  }
}
