import { CircleAlert, TriangleAlert } from 'lucide-react'
import { useId } from 'react'
import type { MailCheckIssue, MailCheckResult } from '../../../../../shared/mail/check/checkMail.ts'
import { CloseButton } from '../../../components/ui/CloseButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import './ChecksPanel.css'

const TONES = {
  errors: { tone: 'danger', Icon: CircleAlert },
  warnings: { tone: 'warn', Icon: TriangleAlert },
} as const

interface ChecksPanelProps {
  result?: Partial<MailCheckResult>
  /** Leads to a block by its id, or to the field "subject" or "preheader". */
  onJump: (place: string) => void
  onClose: () => void
}

/** What is still wrong with the e-mail, and the way to it. */
export function ChecksPanel({ result = {}, onJump, onClose }: ChecksPanelProps) {
  const { t } = useT()
  const titleId = useId()
  const groups = (['errors', 'warnings'] as const).filter((group) => result[group]?.length)
  return (
    <section className="bm-mail-checks" aria-labelledby={titleId}>
      <header>
        <h2 id={titleId}>{t('mail.checks.title')}</h2>
        <CloseButton onClick={onClose} />
      </header>
      <div className="bm-mail-checks-body">
        {groups.length === 0 && <p className="bm-muted">{t('mail.checks.none')}</p>}
        {groups.map((group) => (
          <Findings key={group} group={group} issues={result[group] ?? []} onJump={onJump} />
        ))}
      </div>
    </section>
  )
}

interface FindingsProps extends Pick<ChecksPanelProps, 'onJump'> {
  group: keyof typeof TONES
  issues: MailCheckIssue[]
}

function Findings({ group, issues, onJump }: FindingsProps) {
  const { t } = useT()
  const { tone, Icon } = TONES[group]
  return (
    <>
      <h3 className={`bm-badge bm-badge-${tone}`}>{t(`mail.checks.${group}`, { n: issues.length })}</h3>
      <ul>
        {issues.map((issue, index) => {
          const place = placeOf(issue)
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: a block may have the same finding twice.
            <li key={index}>
              <button
                type="button"
                className={`bm-mail-finding bm-mail-finding-${tone}`}
                disabled={!place}
                onClick={() => place && onJump(place)}
              >
                <Icon size={18} aria-hidden />
                <span>{t(`mail.check.${issue.code}`)}</span>
              </button>
            </li>
          )
        })}
      </ul>
    </>
  )
}

/** Of what people write, only the two lines above the e-mail are no block. The subject stands first. */
function placeOf({ code, blockId }: MailCheckIssue): string | null {
  if (blockId) return blockId
  if (code.startsWith('preheader_')) return 'preheader'
  return /^(subject|placeholder|merge_tag)_/.test(code) ? 'subject' : null
}
