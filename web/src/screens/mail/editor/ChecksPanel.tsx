/*
 * Lists the findings of a mail check, errors before warnings, and turns a click on a finding into
 * a jump to where it belongs. `ChecksPanel` keeps the groups that have findings and hands each to
 * `Findings`, which asks `findTarget` for the place of every issue. That place is a block id,
 * "subject" or "preheader", and it travels up through `onJump`; an issue without one gets a
 * disabled button. The panel holds no findings of its own: they come in through `result`, and
 * closing is left to the owner through `onClose`.
 */
import { CircleAlert, TriangleAlert } from 'lucide-react'
import { type KeyboardEvent, useId } from 'react'
import type { MailCheckIssue, MailCheckResult } from '../../../../../shared/mail/check/checkMail.ts'
import { useFocusWhileOpen } from '../../../components/hooks/useFocusWhileOpen.ts'
import { CloseButton } from '../../../components/ui/CloseButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import './ChecksPanel.css'

const TONES = {
  errors: { tone: 'danger', Icon: CircleAlert },
  warnings: { tone: 'warn', Icon: TriangleAlert },
} as const

interface ChecksPanelProps {
  result?: Partial<MailCheckResult>
  nameOf: (blockId: string) => string
  /** Gets the id of a block, or "subject" or "preheader". */
  onJump: (target: string) => void
  onClose: () => void
}

export function ChecksPanel({ result = {}, nameOf, onJump, onClose }: ChecksPanelProps) {
  const { t } = useT()
  const titleId = useId()
  const panel = useFocusWhileOpen<HTMLElement>()

  // Escape closes the panel and goes no further, so handlers higher up don't act on the same key
  // press as well.
  function handleKey(event: KeyboardEvent) {
    if (event.key !== 'Escape') return
    event.stopPropagation()
    onClose()
  }

  // The order of this list is the order on the screen. A missing or empty group drops out: two
  // errors and no warnings leave `['errors']`. If both drop out, the text for "none" is shown
  // instead.
  const groups = (['errors', 'warnings'] as const).filter((group) => result[group]?.length)
  return (
    <section
      ref={panel}
      className="bm-mail-checks"
      aria-labelledby={titleId}
      tabIndex={-1}
      onKeyDown={handleKey}
    >
      <header>
        <h2 id={titleId}>{t('mail.checks.title')}</h2>
        <CloseButton onClick={onClose} />
      </header>
      <div className="bm-mail-checks-body">
        {groups.length === 0 && <p className="bm-muted">{t('mail.checks.none')}</p>}
        {groups.map((group) => (
          <Findings key={group} group={group} issues={result[group] ?? []} nameOf={nameOf} onJump={onJump} />
        ))}
      </div>
    </section>
  )
}

interface FindingsProps extends Pick<ChecksPanelProps, 'nameOf' | 'onJump'> {
  group: keyof typeof TONES
  issues: MailCheckIssue[]
}

function Findings({ group, issues, nameOf, onJump }: FindingsProps) {
  const { t } = useT()
  const { tone, Icon } = TONES[group]
  return (
    <>
      <h3 className={`bm-badge bm-badge-${tone}`}>{t(`mail.checks.${group}`, { n: issues.length })}</h3>
      <ul>
        {issues.map((issue, index) => {
          const target = findTarget(issue)
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: a block may have the same finding twice.
            <li key={index}>
              <button
                type="button"
                className={`bm-mail-finding bm-mail-finding-${tone}`}
                disabled={!target}
                onClick={() => target && onJump(target)}
              >
                <Icon size={18} aria-hidden />
                <span>
                  {t(`mail.check.${issue.code}`)}
                  {issue.blockId && <small>{nameOf(issue.blockId)}</small>}
                  {target === 'subject' && !issue.code.startsWith(target) && (
                    <small>{t('mail.editor.subject')}</small>
                  )}
                </span>
              </button>
            </li>
          )
        })}
      </ul>
    </>
  )
}

/**
 * The block or field to jump to. Null if the finding is about the whole e-mail or its sender.
 *
 * The check doesn't say whether a placeholder or merge tag is in the subject or in the preheader, so the subject is
 * returned for both.
 */
function findTarget({ code, blockId }: MailCheckIssue): string | null {
  if (blockId) return blockId
  // A block id has won by now, so the code decides only for issues without one. The prefix
  // includes the underscore, so a code must go on after it to match.
  if (code.startsWith('preheader_')) return 'preheader'
  return /^(subject|placeholder|merge_tag)_/.test(code) ? 'subject' : null
}
