import { type FocusEvent, type KeyboardEvent, useEffect, useState } from 'react'
import { useT } from '../../../../i18n/useT.ts'
import { LinkPrompt } from './LinkPrompt.tsx'
import { MergeTagPopover } from './MergeTagPopover.tsx'
import type { TextMode } from './mailTextSchema.ts'
import { TextToolbar } from './TextToolbar.tsx'
import { insertMergeTag, linkAt, setMailLink, unsetMailLink } from './textCommands.ts'
import { type OpenText, type TextValue, useTextView } from './useTextView.ts'

interface InlineTextEditorProps {
  mode: TextMode
  value: TextValue
  onCommit: (value: TextValue) => void
  /** Another block is wanted in place of an empty text. */
  onSlashMenu?: () => void
  /** By a key: the text stays open, but the focus goes. */
  onLeave: () => void
  fieldKeys: string[]
  /** Keeps the tools in sight, at the screen's lower end. */
  sticky?: boolean
  openText: { current: OpenText | null }
}

/** A heading or a text, written where it stands in the e-mail. */
export function InlineTextEditor(props: InlineTextEditorProps) {
  const { mode, fieldKeys, sticky = false } = props
  const { t } = useT()
  const [popover, setPopover] = useState<'link' | 'fields'>()
  const [isFull, setIsFull] = useState(false)
  const placeholder = t(mode === 'heading' ? 'mail.text.placeholderHeading' : 'mail.text.placeholder')
  const { place, state, run, commit, focus } = useTextView({
    mode,
    value: props.value,
    onCommit: props.onCommit,
    openText: props.openText,
    placeholder,
    label: t(`mail.block.${mode}`),
    onLeave: props.onLeave,
    onFieldWanted: () => setPopover('fields'),
    onBlockWanted: mode === 'text' ? props.onSlashMenu : undefined,
    onFull: () => setIsFull(true),
  })

  // It is about what was just tried.
  const doc = state?.doc
  // biome-ignore lint/correctness/useExhaustiveDependencies(doc): the next change of the text ends it.
  useEffect(() => setIsFull(false), [doc])

  function closePopover() {
    setPopover(undefined)
    focus()
  }

  function handleKey(event: KeyboardEvent) {
    if ((event.metaKey || event.ctrlKey) && event.key.toLowerCase() === 'k') {
      event.preventDefault()
      setPopover('link')
    } else if (event.key === 'Escape' && popover) {
      event.preventDefault()
      event.stopPropagation()
      closePopover()
    }
  }

  function handleBlur({ currentTarget, relatedTarget }: FocusEvent) {
    if (!currentTarget.contains(relatedTarget as Node | null)) commit()
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: its parts have their roles.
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
      {popover === 'fields' && (
        <MergeTagPopover
          fieldKeys={fieldKeys}
          onInsert={(tag, fallback) => {
            run(insertMergeTag(tag, fallback))
            setPopover(undefined)
          }}
        />
      )}
      {isFull && (
        <p className="bm-mail-note" role="alert">
          {t('newMail.textFull')}
        </p>
      )}
      <div ref={place} data-ready={state ? '1' : '0'} />
    </div>
  )
}
