/*
 * Draws the toolbar for one block of an e-mail, with tools that depend on the type of the block.
 * `toolsFor` describes the tools as data, and the component turns each entry into a button.
 * Disabled tools and unwanted repeats are filtered in the shared click handler, so the callbacks
 * need no such check.
 */
import { ArrowDown, ArrowUp, Copy, type LucideIcon, Palette, Pencil, Sparkles, Trash2 } from 'lucide-react'
import type { MailBlock } from '../../../../../shared/mail/document/mailDocument.ts'
import type { MessageKey } from '../../../i18n/messages.ts'
import { useT } from '../../../i18n/useT.ts'
import { blockLabel } from './blockTypes.ts'
import './MobileBlockBar.css'

interface MobileBlockBarProps {
  block?: MailBlock | null
  canUp: boolean
  canDown: boolean
  onEdit: () => void
  onStyle: () => void
  onMoveUp: () => void
  onMoveDown: () => void
  onDuplicate: () => void
  onDelete: () => void
  onRewrite: () => void
}

interface Tool {
  /**
   * Also the React key of the button, so it must be unique within the bar.
   */
  text: MessageKey
  Icon: LucideIcon
  /**
   * The button can still be focused and clicked; the click handler ignores the press.
   */
  isDisabled?: boolean
  isDanger?: boolean
  /** Whether a double press acts twice, as for moving a block two places up. */
  repeats?: boolean
  onPress: () => void
}

/**
 * A press counts if the tool is enabled and either repeats or is not part of a series. A double
 * press arrives with `detail` 1 and then 2, so moving down runs twice but deleting once. A press
 * by keyboard has `detail` 0 and passes too.
 */
export function MobileBlockBar({ block, ...props }: MobileBlockBarProps) {
  const { t } = useT()
  if (!block) return null
  const isText = block.type === 'heading' || block.type === 'text'
  return (
    <div className="bm-mail-block-bar" role="toolbar" aria-label={blockLabel(t, block.type)}>
      {toolsFor(isText, props).map(({ text, Icon, isDisabled, isDanger, repeats, onPress }) => (
        <button
          key={text}
          type="button"
          className={isDanger ? 'bm-mail-block-danger' : undefined}
          // Not `disabled`, which would take the focus from the pressed button.
          aria-disabled={isDisabled || undefined}
          onClick={({ detail }) => !isDisabled && (repeats || detail < 2) && onPress()}
        >
          <Icon size={20} aria-hidden />
          <span>{t(text)}</span>
        </button>
      ))}
    </div>
  )
}

/**
 * The order of the array is the order on the screen. A tool that doesn't suit the type is left out
 * instead of disabled: a heading has seven tools, a divider five.
 */
function toolsFor(isText: boolean, props: Omit<MobileBlockBarProps, 'block'>): Tool[] {
  const edit: Tool = { text: 'mail.mobile.edit', Icon: Pencil, onPress: props.onEdit }
  const rewrite: Tool = { text: 'mail.mobile.rewrite', Icon: Sparkles, onPress: props.onRewrite }
  return [
    ...(isText ? [edit] : []),
    { text: 'mail.mobile.style', Icon: Palette, onPress: props.onStyle },
    {
      text: 'mail.canvas.moveUp',
      Icon: ArrowUp,
      isDisabled: !props.canUp,
      repeats: true,
      onPress: props.onMoveUp,
    },
    {
      text: 'mail.canvas.moveDown',
      Icon: ArrowDown,
      isDisabled: !props.canDown,
      repeats: true,
      onPress: props.onMoveDown,
    },
    { text: 'mail.canvas.duplicate', Icon: Copy, onPress: props.onDuplicate },
    ...(isText ? [rewrite] : []),
    { text: 'mail.canvas.delete', Icon: Trash2, isDanger: true, onPress: props.onDelete },
  ]
}
