/*
 * Puts a decorative scene beside the content of a page. The scene, taglines included, is hidden
 * from assistive technology, so nothing a person needs may go there. The children land in the
 * page's `main` element and therefore must not bring their own.
 */
import type { ReactNode } from 'react'
import { useT } from '../../i18n/useT.ts'
import { RuvoFace } from '../manager/RuvoFace.tsx'
import { NightLandscape } from './NightLandscape.tsx'
import './AuthFrame.css'

interface AuthFrameProps {
  children: ReactNode
}

export function AuthFrame({ children }: AuthFrameProps) {
  const { t } = useT()
  return (
    <div className="bm-auth">
      <div className="bm-auth-scene" aria-hidden="true">
        <NightLandscape />
        <div className="bm-auth-words">
          <RuvoFace size={112} animate />
          <p>
            {t('auth.tagline1')}
            <br />
            <span>{t('auth.tagline2')}</span>
          </p>
        </div>
      </div>
      <main className="bm-auth-main">{children}</main>
    </div>
  )
}
