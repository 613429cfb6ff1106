/*
 * Puts a screen's heading beside an optional help link. The link lies outside `MainHeading`, so it
 * adds nothing to the heading's text, which names the tab if `tabTitle` is missing.
 */
import { CircleQuestionMark } from 'lucide-react'
import type { ReactNode } from 'react'
import { useT } from '../../i18n/useT.ts'
import { HelpLink } from './HelpLink.tsx'
import { MainHeading } from './MainHeading.tsx'
import './PageTitle.css'

interface PageTitleProps {
  help?: string
  tabTitle?: string
  children: ReactNode
}

export function PageTitle({ help, tabTitle, children }: PageTitleProps) {
  const { t } = useT()
  return (
    <div className="bm-page-title">
      <MainHeading tabTitle={tabTitle}>{children}</MainHeading>
      {help && (
        <HelpLink topic={help} title={t('nav.helpFor')} aria-label={t('nav.helpFor')}>
          <CircleQuestionMark size={16} aria-hidden />
        </HelpLink>
      )}
    </div>
  )
}
