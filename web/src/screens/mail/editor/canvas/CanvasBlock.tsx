/*
 * Draws a block in the canvas, either as the HTML of the sent e-mail or as text that can be
 * edited. `CanvasBlock` shows a block at rest, and `EditedText` takes its place while a heading or
 * a text is open. Both the placeholder of an empty text and the editor sit in `TextFrame`, which
 * gives them the same styles. The editor's changes leave through the canvas events.
 */
import { type CSSProperties, type MouseEvent, memo, type ReactNode, type RefObject, useMemo } from 'react'
import { blockToMarkup } from '../../../../../../shared/mail/document/blockMarkup.ts'
import type { MailBlock, TextBlock } from '../../../../../../shared/mail/document/mailDocument.ts'
import {
  mailTextStyle,
  mailThemeOnBackground,
  type ResolvedMailTheme,
  textMetricsOf,
} from '../../../../../../shared/mail/document/mailTheme.ts'
import { renderMailBlock } from '../../../../../../shared/mail/render/renderBlock.ts'
import { MAIL_URLS } from '../../../../data/mail/mailUrls.ts'
import { useT } from '../../../../i18n/useT.ts'
import { InlineTextEditor } from '../text/InlineTextEditor.tsx'
import { useCanvas } from './canvasContext.ts'

interface CanvasBlockProps {
  block: MailBlock
  theme: ResolvedMailTheme
  /** The width in the sent e-mail, in pixels. */
  width: number
}

/**
 * `memo` compares the props by identity. Pass the same block and theme objects while nothing has
 * changed, or the HTML is rendered again.
 */
export const CanvasBlock = memo(function CanvasBlock({ block, theme, width }: CanvasBlockProps) {
  // Calculated even for an empty text, because a hook can't come after the early return below.
  const markup = useMemo(
    () => renderMailBlock(block, theme, { width, ctx: { urls: MAIL_URLS, mode: 'canvas' } }),
    [block, theme, width],
  )
  const { t } = useT()
  // An empty heading or text has no markup and would leave nothing to see or press, so it gets a
  // placeholder. Other types go to the renderer even when they are empty.
  if (!isText(block) || blockToMarkup(block)) return <RenderedHtml markup={markup} />
  return (
    <TextFrame block={block} theme={theme}>
      <p className="bm-mail-empty" data-placeholder={t(PLACEHOLDERS[block.type])}>
        &nbsp;
      </p>
    </TextFrame>
  )
})

/** `inert` disables the links in the HTML. */
export const RenderedHtml = ({ markup }: { markup: string }) => (
  // biome-ignore lint/security/noDangerouslySetInnerHtml: the renderer escapes all text that people type.
  <div inert dangerouslySetInnerHTML={{ __html: markup }} />
)

type EditableTextBlock = Extract<MailBlock, { type: 'heading' | 'text' }>

/**
 * A type guard, so that after the check in `CanvasBlock` the compiler accepts `block.type` as a
 * key of `PLACEHOLDERS`.
 */
const isText = (block: MailBlock): block is EditableTextBlock =>
  block.type === 'heading' || block.type === 'text'

/**
 * `as const` keeps the exact message keys, which `t` can then check.
 */
const PLACEHOLDERS = { heading: 'mail.text.placeholderHeading', text: 'mail.text.placeholder' } as const

/** As in the e-mail, so that the text doesn't move when it is opened. A quote has a bar at its left. */
const spacingOf = (block: TextBlock) =>
  ({
    '--gap': `${textMetricsOf(block).gap}px`,
    padding: block.style === 'quote' ? '2px 0 2px 24px' : 0,
  }) as CSSProperties

function TextFrame({
  block,
  theme,
  children,
}: Pick<EditedTextProps, 'block' | 'theme'> & { children: ReactNode }) {
  // A background of the block's own needs a theme that is adapted to it. Without one, the theme of
  // the surroundings applies unchanged.
  const blockTheme = block.bg ? mailThemeOnBackground(theme, block.bg) : theme
  return (
    <div
      className={block.type === 'heading' && block.size ? `bm-${block.size}` : undefined}
      style={{
        ...mailTextStyle(block, blockTheme),
        textAlign: block.align,
        ...(block.type === 'text' && spacingOf(block)),
      }}
    >
      {children}
    </div>
  )
}

interface EditedTextProps {
  block: EditableTextBlock
  theme: ResolvedMailTheme
  /**
   * A ref, because it is only set for the moment in which the editor opens. It is null when the
   * text was opened with the keyboard.
   */
  pressedAt: RefObject<MouseEvent | null>
  onSlashMenu: (isOpen: boolean) => void
  onLeave: () => void
}

/**
 * `mode` and `value` have to agree: a heading is edited as `runs`, and a text as `paras`. The
 * committed value goes back with the block's id, so the event needs no other hint about where it
 * belongs.
 */
export function EditedText({ block, theme, pressedAt, onSlashMenu, onLeave }: EditedTextProps) {
  const { events, fieldKeys, tier, openText } = useCanvas()
  return (
    <TextFrame block={block} theme={theme}>
      <InlineTextEditor
        mode={block.type}
        value={block.type === 'heading' ? block.runs : block.paras}
        pressedAt={pressedAt}
        onCommit={(value) => events.onCommitEdit(block.id, value)}
        onSlashMenu={onSlashMenu}
        onLeave={onLeave}
        fieldKeys={fieldKeys}
        sticky={tier === 'phone'}
        openText={openText}
      />
    </TextFrame>
  )
}
