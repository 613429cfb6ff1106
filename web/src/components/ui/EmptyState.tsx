/*
 * Shows a card with a drawn scene above a heading, and below that an optional text and action. The
 * whole scene is hidden from screen readers, including the face and `icon`, so anything they must
 * learn belongs in `title` or `text`.
 */
import type { ReactElement, ReactNode } from 'react'
import type { FaceMood } from '../manager/faces.ts'
import { RuvoFace } from '../manager/RuvoFace.tsx'
import './EmptyState.css'

interface EmptyStateProps {
  icon?: ReactElement
  title: ReactNode
  text?: ReactNode
  /**
   * Rendered as it is after the text, so the caller passes the whole button or link.
   */
  action?: ReactNode
  mood?: FaceMood
}

export function EmptyState({ icon, title, text, action, mood = 'idle' }: EmptyStateProps) {
  return (
    <section className="bm-card bm-empty">
      <div className="bm-empty-scene" aria-hidden="true">
        <svg viewBox="0 0 200 60" preserveAspectRatio="none" focusable="false">
          <path
            className="bm-empty-far"
            d="M0 26C14 22 24 9 40 8s24 14 40 17 26 5 42 2 22-21 40-22 24 10 38 13v42H0z"
          />
          <path className="bm-empty-near" d="M0 31c20 0 32 9 56 11s56 2 82-1 38-12 62-13v32H0z" />
          <path className="bm-empty-water" d="M0 42h200v18H0z" />
          <path className="bm-empty-glint" d="M90 49h20M95 54h10" />
        </svg>
        <div className="bm-empty-face">
          <RuvoFace size={64} mood={mood} animate />
          {icon && <span>{icon}</span>}
        </div>
      </div>
      <h2>{title}</h2>
      {text && <p className="bm-secondary">{text}</p>}
      {action}
    </section>
  )
}
