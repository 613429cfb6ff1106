import type { ReactElement, ReactNode } from 'react'
import type { FaceMood } from '../manager/faces.ts'
import { RuvoFace } from '../manager/RuvoFace.tsx'
import './EmptyState.css'

interface EmptyStateProps {
  icon?: ReactElement
  title: ReactNode
  text?: ReactNode
  action?: ReactNode
  mood?: FaceMood
}

/** What a screen shows when it has nothing to list. */
export function EmptyState({ icon, title, text, action, mood = 'idle' }: EmptyStateProps) {
  return (
    <section className="bm-card bm-empty">
      <div className="bm-empty-scene" aria-hidden="true">
        <svg viewBox="0 0 200 60" preserveAspectRatio="none" focusable="false">
          <path
            className="bm-empty-far"
            d="M0 42C24 34 40 18 62 20s30 16 50 14 26-22 48-20 26 16 40 20v26H0z"
          />
          <path className="bm-empty-near" d="M0 46c30-2 44-12 72-11s40 10 64 9 40-8 64-6v22H0z" />
          <path className="bm-empty-water" d="M0 48h200v12H0z" />
          <path className="bm-empty-glint" d="M44 52h26M128 55h34" />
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
