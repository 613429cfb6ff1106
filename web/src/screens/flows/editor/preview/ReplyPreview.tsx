/*
 * Shows the one reply as a bubble with an optional button, or a note as long as its text is blank.
 */
import type { ReplyText } from '../../../../data/flows/flowForm.ts'
import { useT } from '../../../../i18n/useT.ts'
import { PreviewBubble, PreviewNote } from './PreviewPieces.tsx'

interface ReplyPreviewProps {
  reply: ReplyText
  active: boolean
}

/** For auto-reply templates with a single message. */
export function ReplyPreview({ reply, active }: ReplyPreviewProps) {
  const { t } = useT()
  // A button alone is not enough: without text the note is shown, whatever the button's title.
  if (!reply.text.trim()) return <PreviewNote>{t('flows.preview.empty')}</PreviewNote>
  const button = reply.button.trim()
  return (
    <PreviewBubble side="out" active={active} buttons={button ? [button] : []}>
      {reply.text}
    </PreviewBubble>
  )
}
