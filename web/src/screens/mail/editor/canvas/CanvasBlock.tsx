import { memo, useMemo } from 'react'
import type { MailBlock } from '../../../../../../shared/mail/document/mailDocument.ts'
import {
  mailTextStyle,
  mailThemeOnBackground,
  type ResolvedMailTheme,
} from '../../../../../../shared/mail/document/mailTheme.ts'
import { renderMailBlock } from '../../../../../../shared/mail/render/renderBlock.ts'
import { MAIL_SERVICE } from '../../../../data/mail/mailService.ts'
import { InlineTextEditor } from '../text/InlineTextEditor.tsx'
import { useCanvas } from './canvasContext.ts'

interface CanvasBlockProps {
  block: MailBlock
  theme: ResolvedMailTheme
  /** In pixels, as the e-mail will have it. */
  width: number
}

/** A block as the e-mail will show it. */
export const CanvasBlock = memo(function CanvasBlock({ block, theme, width }: CanvasBlockProps) {
  const markup = useMemo(
    () => renderMailBlock(block, theme, { width, ctx: { service: MAIL_SERVICE, mode: 'canvas' } }),
    [block, theme, width],
  )
  return <Drawn markup={markup} />
})

/** What the renderer has written. Its links lead nowhere here, and whoever presses them means the block. */
export const Drawn = ({ markup }: { markup: string }) => (
  // biome-ignore lint/security/noDangerouslySetInnerHtml: the renderer escapes all that people write.
  <div className="bm-mail-drawn" inert dangerouslySetInnerHTML={{ __html: markup }} />
)

type EditedBlock = Extract<MailBlock, { type: 'heading' | 'text' }>

interface EditedTextProps {
  block: EditedBlock
  theme: ResolvedMailTheme
  onSlashMenu: () => void
  onLeave: () => void
}

/** The same block while it is written on. */
export function EditedText({ block, theme, onSlashMenu, onLeave }: EditedTextProps) {
  const { events, fieldKeys, tier, openText } = useCanvas()
  const own = block.bg ? mailThemeOnBackground(theme, block.bg) : theme
  return (
    <div
      className={block.type === 'heading' && block.size ? `bm-${block.size}` : undefined}
      style={{ ...mailTextStyle(block, own), textAlign: block.align }}
    >
      <InlineTextEditor
        mode={block.type}
        value={block.type === 'heading' ? block.runs : block.paras}
        onCommit={(value) => events.onCommitEdit(block.id, value)}
        onSlashMenu={onSlashMenu}
        onLeave={onLeave}
        fieldKeys={fieldKeys}
        sticky={tier === 'phone'}
        openText={openText}
      />
    </div>
  )
}
