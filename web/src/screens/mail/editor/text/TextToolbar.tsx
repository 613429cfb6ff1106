/*
 * Shows the formatting buttons of a text field and turns a press into a ProseMirror command or a
 * request for a popover. It keeps no state: what is pressed or open is worked out from `state` and
 * `popover` at each render, so the caller has to pass in the new editor state after a change.
 * Commands are handed to `run`, not dispatched here.
 */
import { Bold, Italic, Link, List, ListOrdered, type LucideIcon, UserRound } from 'lucide-react'
import { toggleMark } from 'prosemirror-commands'
import type { MarkType } from 'prosemirror-model'
import type { Command, EditorState } from 'prosemirror-state'
import type { MessageKey } from '../../../../i18n/messages.ts'
import { useT } from '../../../../i18n/useT.ts'
import { blockLabel } from '../blockTypes.ts'
import type { TextMode } from './mailTextSchema.ts'
import { isMarkActive, toggleList } from './textCommands.ts'

interface TextToolbarProps {
  mode: TextMode
  state: EditorState
  run: (command: Command) => void
  sticky: boolean
  popover: 'link' | 'fields' | undefined
  onPopover: (name: 'link' | 'fields') => void
}

interface Tool {
  Icon: LucideIcon
  label: MessageKey
  /**
   * Undefined for a button that is no toggle. React then leaves out `aria-pressed`, whereas
   * `false` would announce a toggle that is off.
   */
  isPressed?: boolean
  isOpen?: boolean
  press: () => void
}

export function TextToolbar({ mode, state, run, sticky, popover, onPopover }: TextToolbarProps) {
  const { t } = useT()
  // Taken from the schema of `state`, because ProseMirror compares mark types by identity and
  // headings and texts have separate schemas.
  const { bold, italic } = state.schema.marks as Record<'bold' | 'italic', MarkType>
  // The list buttons exist for texts only, since the heading schema has no list nodes that
  // `toggleList` could create.
  const tools: Tool[] = [
    {
      Icon: Bold,
      label: 'mail.text.bold',
      isPressed: isMarkActive(state, 'bold'),
      // With a mere cursor, this changes the stored marks and not the document. `isMarkActive`
      // reads them too, so the button looks pressed before the next letter is typed.
      press: () => run(toggleMark(bold)),
    },
    {
      Icon: Italic,
      label: 'mail.text.italic',
      isPressed: isMarkActive(state, 'italic'),
      press: () => run(toggleMark(italic)),
    },
    ...(mode === 'text'
      ? ([
          { Icon: List, label: 'mail.text.bulletList', press: () => run(toggleList('bulletList')) },
          { Icon: ListOrdered, label: 'mail.text.numberedList', press: () => run(toggleList('orderedList')) },
        ] as const)
      : []),
    {
      Icon: Link,
      label: 'mail.text.link',
      isPressed: isMarkActive(state, 'link'),
      isOpen: popover === 'link',
      // Also called while the popover is open, so the caller decides whether a second press closes
      // it.
      press: () => onPopover('link'),
    },
    {
      Icon: UserRound,
      label: 'mail.text.personalize',
      isOpen: popover === 'fields',
      press: () => onPopover('fields'),
    },
  ]
  return (
    <div
      className={sticky ? 'bm-mail-toolbar bm-mail-toolbar-sticky' : 'bm-mail-toolbar'}
      role="toolbar"
      aria-label={blockLabel(t, mode)}
    >
      {tools.map(({ Icon, label, isPressed, isOpen, press }) => (
        <button
          key={label}
          type="button"
          className="bm-mail-toolbar-btn"
          title={t(label)}
          aria-label={t(label)}
          aria-pressed={isPressed}
          aria-expanded={isOpen}
          onClick={press}
        >
          <Icon size={13} aria-hidden />
        </button>
      ))}
    </div>
  )
}
