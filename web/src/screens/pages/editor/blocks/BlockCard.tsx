/*
 * Shows one block of the page as a card: a head with the toggle and the block's actions, and the
 * fields below it while it is open. The card holds no block data of its own. Each action reports
 * the block's id through the callbacks, and the result comes back as new props. Two things happen
 * around a change: `keepPosition` is called before a toggle or a move, and a new `focusRequest`
 * takes the focus to the head.
 */
import { ArrowDown, ArrowUp, ChevronDown, ChevronRight, Copy, Trash2 } from 'lucide-react'
import { memo, useEffect, useId, useRef } from 'react'
import type { PageBlock } from '../../../../../../shared/pages/document/pageDocument.ts'
import { useScrollAnchor } from '../../../../components/hooks/useScrollAnchor.ts'
import type { PagePreviewContext } from '../../../../components/pages/usePreviewContext.ts'
import { ToolButton } from '../../../../components/ui/ToolButton.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { BlockFields } from '../fields/BlockFields.tsx'
import type { BlockEvents } from '../usePageEditor.ts'
import { blockSummary } from './blockSummary.ts'

interface BlockCardProps extends BlockEvents {
  wsId: string
  block: PageBlock
  /**
   * Position in the list, from 0. It disables "up" on the first block, and a change of it tells
   * the scroll anchor that the card has moved.
   */
  index: number
  isLast: boolean
  /** The page has the maximum number of blocks. */
  isFull: boolean
  isOpen: boolean
  /**
   * Marks the card with a class; the findings themselves aren't shown here.
   */
  isFaulty: boolean
  /** A new object whenever the block should get the focus and scroll into view. */
  focusRequest: object | null
  canEdit: boolean
  ctx: PagePreviewContext
  hasForm: boolean
}

/**
 * `memo` skips the render while all props are the same by identity. That is why the callbacks take
 * an id: one set of functions can serve all cards, where a closure for each block would be new on
 * every render of the list.
 */
export const BlockCard = memo(function BlockCard(props: BlockCardProps) {
  const { wsId, block, index, isLast, isFull, isOpen, isFaulty, focusRequest, canEdit, ctx, hasForm } = props
  const { onToggle, onPatch, onMove, onCopy, onRemove } = props
  const { t } = useT()
  const fieldsId = useId()
  const card = useRef<HTMLDivElement>(null)
  // The second argument changes with every toggle or move: opening the third card turns "false 2"
  // into "true 2", and moving it up then gives "true 1".
  const keepPosition = useScrollAnchor(card, `${isOpen} ${index}`)
  const head = useRef<HTMLButtonElement>(null)
  const { id, type } = block
  const name = t(`pages.block.${type}`)
  const Chevron = isOpen ? ChevronDown : ChevronRight

  // Depends on the object's identity, so a second request for the same block works too, as long as
  // it is a new object.
  useEffect(() => {
    if (!focusRequest) return
    // Without `preventScroll`, the browser would jump to the button at once and spoil the smooth
    // scrolling that follows.
    head.current?.focus({ preventScroll: true })
    card.current?.scrollIntoView({ behavior: 'smooth', block: 'start' })
  }, [focusRequest])

  // `aria-controls` is set only while the card is open, because the fieldset doesn't exist
  // otherwise. A disabled fieldset disables the native form controls inside it, so members who
  // can't edit can still open a card and read it.
  return (
    <div ref={card} className={`bm-page-block ${isFaulty ? 'is-faulty' : ''}`.trim()}>
      <div className="bm-page-block-head">
        <button
          ref={head}
          type="button"
          className="bm-page-block-toggle"
          aria-expanded={isOpen}
          aria-controls={isOpen ? fieldsId : undefined}
          onClick={() => {
            // Has to come before the callback, while the card is still at its old position. The
            // same holds for the two moves below.
            keepPosition()
            onToggle(id)
          }}
        >
          <Chevron size={18} aria-hidden />
          <strong>{name}</strong>
          {!isOpen && <span>{blockSummary(block)}</span>}
        </button>
        {canEdit && (
          <>
            <ToolButton
              icon={<ArrowUp size={16} />}
              label={t('pages.block.up')}
              itemName={name}
              disabled={index === 0}
              onClick={() => {
                keepPosition()
                // The second argument is the direction: -1 is towards the start of the page, 1
                // towards its end.
                onMove(id, -1)
              }}
            />
            <ToolButton
              icon={<ArrowDown size={16} />}
              label={t('pages.block.down')}
              itemName={name}
              disabled={isLast}
              onClick={() => {
                keepPosition()
                onMove(id, 1)
              }}
            />
            <ToolButton
              icon={<Copy size={16} />}
              label={t('pages.block.duplicate')}
              itemName={name}
              disabled={isFull}
              onClick={() => onCopy(id)}
            />
            <ToolButton
              icon={<Trash2 size={16} />}
              label={t('pages.block.remove')}
              itemName={name}
              onClick={() => onRemove(id)}
            />
          </>
        )}
      </div>
      {isOpen && (
        <fieldset id={fieldsId} className="bm-page-fields" disabled={!canEdit} aria-label={name}>
          <BlockFields
            block={block}
            set={(fields) => onPatch(id, fields)}
            wsId={wsId}
            ctx={ctx}
            canEdit={canEdit}
            hasForm={hasForm}
          />
        </fieldset>
      )}
    </div>
  )
})
