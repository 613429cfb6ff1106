import { CircleQuestionMark } from 'lucide-react'
import type { ReactNode } from 'react'
import { useT } from '../../i18n/useT.ts'
import { HelpLink } from './HelpLink.tsx'
import './PageTitle.css'

interface PageTitleProps {
  help?: string
  children: ReactNode
}

export function PageTitle({ help, children }: PageTitleProps) {
  const { t } = useT()
  return (
    <div className="bm-page-title">
      <h1>{children}</h1>
      {help && (
        <HelpLink topic={help} title={t('nav.helpFor')} aria-label={t('nav.helpFor')}>
          <CircleQuestionMark size={16} aria-hidden />
        </HelpLink>
      )}
    </div>
  )
}
