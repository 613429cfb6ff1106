/*
 * Renders a short notice in place of its children if the page is framed.
 */
import type { ReactNode } from 'react'
import { useT } from '../i18n/useT.ts'
import { isFramed } from '../services/nativeBridge.ts'

interface FrameGuardProps {
  children: ReactNode
}

/** Prevents clickjacking. */
export function FrameGuard({ children }: FrameGuardProps) {
  // Stays above the early return, since React requires the same hooks in each render.
  const { t } = useT()
  if (!isFramed()) return children
  return (
    <div className="bm-centre">
      <p className="bm-small">{t('app.framed')}</p>
    </div>
  )
}
