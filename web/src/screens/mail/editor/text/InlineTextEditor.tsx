import type { Node as TextNode } from 'prosemirror-model'
import {
  type FocusEvent,
  type KeyboardEvent,
  type MouseEvent,
  type RefObject,
  useEffect,
  useEffectEvent,
  useState,
} from 'react'
import { DEFAULT_MERGE_TAGS } from '../../../../../../shared/mail/document/mailMarkup.ts'
import { useT } from '../../../../i18n/useT.ts'
import { blockLabel } from '../blockTypes.ts'
import { LinkPrompt } from './LinkPrompt.tsx'
import { MergeTagPopover } from './MergeTagPopover.tsx'
import type { TextMode } from './mailTextSchema.ts'
import { TextToolbar } from './TextToolbar.tsx'
import {
  insertMergeTag,
  isMergeTagStarted,
  isSlashCommand,
  linkAt,
  setMailLink,
  unsetMailLink,
} from './textCommands.ts'
import { type OpenText, type TextValue, useTextView } from './useTextView.ts'

interface InlineTextEditorProps {
  mode: TextMode
  value: TextValue
  /** The press that opens the text. Null if it is opened in another way, which puts the caret at its end. */
  pressedAt: RefObject<MouseEvent | null>
  onCommit: (value: TextValue) => void
  /** Gets true while the text is just "/", which opens the menu of blocks. */
  onSlashMenu: (isOpen: boolean) => void
  /** Called for Escape, and for Enter in a heading. Moves the focus out of the text, and ends its editing. */
  onLeave: () => void
  /** The merge tags of the workspace's own contact fields. */
  fieldKeys: string[]
  sticky?: boolean
  openText: { current: OpenText | null }
}

export function InlineTextEditor(props: InlineTextEditorProps) {
  const { mode, fieldKeys, sticky = false } = props
  const { t } = useT()
  const [popover, setPopover] = useState<'link' | 'fields'>()
  const [isFull, setIsFull] = useState(false)
  const placeholder = t(mode === 'heading' ? 'mail.text.placeholderHeading' : 'mail.text.placeholder')
  const { editorRef, state, run, caretBottom, commit, focus } = useTextView({
    mode,
    value: props.value,
    pressedAt: props.pressedAt,
    onCommit: props.onCommit,
    openText: props.openText,
    placeholder,
    label: blockLabel(t, mode),
    onLeave: props.onLeave,
    isMergeTag: (key) => DEFAULT_MERGE_TAGS.includes(key) || fieldKeys.includes(key),
    onFull: () => setIsFull(true),
  })

  // The next change of the text hides the error that the block can't hold more.
  const doc = state?.doc
  // biome-ignore lint/correctness/useExhaustiveDependencies(doc): runs after every change of the text.
  useEffect(() => setIsFull(false), [doc])

  // Once closed, the menu of merge tags stays closed until the text changes.
  const [dismissedDoc, setDismissedDoc] = useState<TextNode>()
  const isTagMenuOpen = state !== undefined && !popover && doc !== dismissedDoc && isMergeTagStarted(state)
  const isSlashMenuOpen = state !== undefined && isSlashCommand(state)
  const onSlashMenu = useEffectEvent(props.onSlashMenu)
  useEffect(() => onSlashMenu(isSlashMenuOpen), [isSlashMenuOpen])

  function closePopover() {
    setPopover(undefined)
    setDismissedDoc(doc)
    focus()
  }

  function handleKey(event: KeyboardEvent) {
    if ((event.metaKey || event.ctrlKey) && event.key.toLowerCase() === 'k') {
      event.preventDefault()
      setPopover('link')
    } else if (event.key === 'Escape' && !isSlashMenuOpen) {
      event.preventDefault()
      event.stopPropagation()
      if (popover || isTagMenuOpen) closePopover()
      else props.onLeave()
    }
  }

  function handleBlur({ currentTarget, relatedTarget }: FocusEvent) {
    if (!currentTarget.contains(relatedTarget as Node | null)) commit()
  }

  function insertTag(tag: string, fallback: string) {
    run(insertMergeTag(tag, fallback))
    setPopover(undefined)
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: only handles events that bubble from the controls inside.
    <div className="bm-mail-inline" onKeyDown={handleKey} onBlur={handleBlur}>
      {state && (
        <TextToolbar
          mode={mode}
          state={state}
          run={run}
          sticky={sticky}
          popover={popover}
          onPopover={(name) => setPopover(popover === name ? undefined : name)}
        />
      )}
      {state && popover === 'link' && (
        <LinkPrompt
          href={linkAt(state)?.href ?? ''}
          onApply={(href) => {
            run(href ? setMailLink(href) : unsetMailLink())
            setPopover(undefined)
          }}
          onClose={closePopover}
        />
      )}
      {popover === 'fields' && <MergeTagPopover fieldKeys={fieldKeys} onInsert={insertTag} takesFocus />}
      {isFull && (
        <p className="bm-mail-note" role="alert">
          {t('mail.editor.textFull')}
        </p>
      )}
      <div ref={editorRef} data-ready={state ? '1' : '0'} />
      {isTagMenuOpen && (
        <div ref={(offer) => offer?.style.setProperty('top', `${caretBottom()}px`)} className="bm-mail-offer">
          <MergeTagPopover fieldKeys={fieldKeys} onInsert={insertTag} />
        </div>
      )}
    </div>
  )
}
