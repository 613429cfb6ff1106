import { type ReactNode, useEffect } from 'react'
import { takeLostFocus } from '../hooks/takeLostFocus.ts'
import { useEndInView } from '../hooks/useEndInView.ts'
import './MessageLog.css'

interface MessageLogProps {
  label: string
  /** The person's own latest message. A new value scrolls to the end. */
  sent: string | undefined
  /** Screen readers don't read new messages. */
  silent?: boolean
  /** List items, the oldest first. */
  children: ReactNode
}

/** A scrolling conversation that follows new messages. */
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
      // biome-ignore lint/a11y/noNoninteractiveTabindex: keyboard users need the focus here to scroll.
      tabIndex={0}
    >
      <ol>{children}</ol>
    </div>
  )
}
