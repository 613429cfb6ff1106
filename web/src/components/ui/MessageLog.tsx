import { type ReactNode, useEffect } from 'react'
import { takeLostFocus } from '../hooks/takeLostFocus.ts'
import { useEndInView } from '../hooks/useEndInView.ts'
import './MessageLog.css'

interface MessageLogProps {
  label: string
  /** The person's own latest message. */
  sent: string | undefined
  /** What is added is not read out. */
  silent?: boolean
  /** List items, the oldest first. */
  children: ReactNode
}

/** A conversation, which scrolls by itself. */
export function MessageLog({ label, sent, silent, children }: MessageLogProps) {
  const box = useEndInView(sent)
  useEffect(() => takeLostFocus(box.current), [box])

  return (
    <div
      ref={box}
      className="bm-messages"
      role="log"
      aria-label={label}
      aria-live={silent ? 'off' : undefined}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: whoever has no mouse scrolls with the keys.
      tabIndex={0}
    >
      <ol>{children}</ol>
    </div>
  )
}
