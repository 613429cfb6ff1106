/*
 * Lays out the top of a screen: the title, an optional subtitle and actions, and a coloured label
 * for the part of the app. The label follows from the current path alone, so callers don't pass
 * it.
 */
import type { ReactNode } from 'react'
import { useLocation } from 'react-router'
import type { MessageKey } from '../../i18n/messages.ts'
import { useT } from '../../i18n/useT.ts'
import { PageTitle } from './PageTitle.tsx'
import './PageHeader.css'

interface Eyebrow {
  key: MessageKey
  colour: string
}

const SOCIAL: Eyebrow = { key: 'nav.part.social', colour: 'var(--part-brindlesocial)' }
const CHAT: Eyebrow = { key: 'nav.part.chat', colour: 'var(--part-brindlechat)' }
const EMAIL: Eyebrow = { key: 'nav.part.email', colour: 'var(--part-brindlemail)' }
const LIBRARY: Eyebrow = { key: 'nav.library', colour: 'var(--bm-is)' }

/** The label above the title, by the first path segment after the workspace id. */
const PART_EYEBROWS: Record<string, Eyebrow> = {
  queue: SOCIAL,
  analytics: SOCIAL,
  compose: SOCIAL,
  inbox: CHAT,
  flows: CHAT,
  chat: CHAT,
  mail: EMAIL,
  email: EMAIL,
  pages: EMAIL,
  contacts: LIBRARY,
  media: LIBRARY,
  channels: LIBRARY,
}

interface PageHeaderProps {
  title: ReactNode
  subtitle?: ReactNode
  actions?: ReactNode
  /**
   * The help topic that `PageTitle` links to; without it there is no help link.
   */
  help?: string
}

export function PageHeader({ title, subtitle, actions, help }: PageHeaderProps) {
  const { t } = useT()
  // The path starts with a slash, so the first item is empty: `/x/42/queue` splits into ``, `x`,
  // `42` and `queue`, and index 3 is `queue`. A shorter path gives an empty section.
  const section = useLocation().pathname.split('/')[3] ?? ''
  // An unlisted section gets no label, even if it is named like an inherited property, such as
  // `constructor`.
  const eyebrow = Object.hasOwn(PART_EYEBROWS, section) ? PART_EYEBROWS[section] : undefined
  return (
    <header className="bm-page-header">
      <div>
        {eyebrow && (
          <p className="bm-eyebrow">
            <span style={{ background: eyebrow.colour }} />
            {t(eyebrow.key)}
          </p>
        )}
        <PageTitle help={help}>{title}</PageTitle>
        {subtitle && <p className="bm-secondary">{subtitle}</p>}
      </div>
      {actions && <div className="bm-row">{actions}</div>}
    </header>
  )
}
