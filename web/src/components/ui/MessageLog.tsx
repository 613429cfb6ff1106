import { type ReactNode, useLayoutEffect } from 'react'
import { recoverFocus } from '../hooks/recoverFocus.ts'
import { useStickToEnd } from '../hooks/useStickToEnd.ts'
import './MessageLog.css'

interface MessageLogProps {
  label: string
  /** A new value scrolls to the newest message, even if the person has scrolled up. */
  lastSent: string | undefined
  silent?: boolean
  /** List items, the oldest first. */
  children: ReactNode
}

export function MessageLog({ label, lastSent, silent, children }: MessageLogProps) {
  const box = useStickToEnd(lastSent)
  useLayoutEffect(() => recoverFocus(box.current), [box])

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
