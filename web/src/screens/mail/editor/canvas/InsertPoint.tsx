/*
 * Shows a plus button at one place in a list of blocks and lets a new block be added there. On a
 * phone the press is passed on as a request for a picker, and elsewhere it opens a menu at the
 * button. The chosen type goes to `onInsert` together with the position.
 */
import { Plus } from 'lucide-react'
import { useRef } from 'react'
import type { BlockPosition } from '../../../../../../shared/mail/document/blockChanges.ts'
import { useT } from '../../../../i18n/useT.ts'
import { BlockTypeGrid } from '../rail/BlockTypeGrid.tsx'
import { CanvasMenu } from './CanvasMenu.tsx'
import { useCanvas } from './canvasContext.ts'
import { StopClicks } from './StopClicks.tsx'

/** `isLone`: the e-mail or the column has no blocks. */
export function InsertPoint({ position, isLone }: { position: BlockPosition; isLone?: boolean }) {
  const { t } = useT()
  const { events, tier, menu, setMenu } = useCanvas()
  const { index, parentId, colIndex } = position
  const leafOnly = Boolean(parentId)
  // The place is the identity of the menu: index 0 in column 1 of block aaaa gives "insert
  // aaaa:1:0", and index 2 outside of columns gives "insert top:2".
  const key = parentId ? `insert ${parentId}:${colIndex}:${index}` : `insert top:${index}`
  const isOpen = menu === key
  const button = useRef<HTMLButtonElement>(null)

  function press() {
    // The canvas menu isn't used here, so `isOpen` stays false, and `aria-expanded` is left out
    // below.
    if (tier === 'phone') events.onRequestPicker(position, leafOnly)
    else setMenu(isOpen ? null : key)
  }

  const classNames = ['bm-mail-insert', isOpen && 'is-open', isLone && 'is-lone']
  return (
    <StopClicks className={classNames.filter(Boolean).join(' ')}>
      <button
        ref={button}
        type="button"
        className="bm-mail-insert-btn"
        title={t('mail.canvas.addHere')}
        aria-label={t('mail.canvas.addHere')}
        aria-expanded={tier === 'phone' ? undefined : isOpen}
        onClick={press}
      >
        <Plus size={12} aria-hidden />
      </button>
      {isOpen && (
        <CanvasMenu>
          <BlockTypeGrid
            leafOnly={leafOnly}
            takesFocus
            onClose={() => {
              setMenu(null)
              // The menu took the focus when it opened. Without this, the focus would be lost when
              // it closes.
              button.current?.focus()
            }}
            onPick={(type, options) => {
              // The key would still match after the insertion, because the index of this place is
              // the same, so the menu has to be closed here.
              setMenu(null)
              events.onInsert(type, position, options)
            }}
          />
        </CanvasMenu>
      )}
    </StopClicks>
  )
}
