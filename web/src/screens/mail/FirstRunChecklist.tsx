/*
 * Lists what a workspace should set up before its first campaign and links to the place for each
 * open step. Three hooks supply the state of the sender, the brand and the contacts, which is
 * reduced to done, open or unknown. The last row has no such state: its button hands over to the
 * caller through `onCreateEmail`.
 */
import { Check, Circle } from 'lucide-react'
import { Link } from 'react-router'
import { isSenderComplete } from '../../../../shared/mail/mailSender.ts'
import { useBrand } from '../../data/brand/brand.ts'
import { useMailSender } from '../../data/mail/mailFooter.ts'
import { useHasSubscribers } from '../../data/mail/useHasSubscribers.ts'
import { useT } from '../../i18n/useT.ts'
import './FirstRunChecklist.css'

interface FirstRunChecklistProps {
  wsId: string
  onCreateEmail: () => void
}

interface Step {
  key: 'sender' | 'brand' | 'contacts'
  /** Undefined while it is unknown whether the step is done. */
  done: boolean | undefined
  /** Relative to the workspace's URL. */
  to: string
  /**
   * `false` is allowed because the value comes from an `&&` expression.
   */
  pendingReason?: string | false
}

export function FirstRunChecklist({ wsId, onCreateEmail }: FirstRunChecklistProps) {
  const { t } = useT()
  const sender = useMailSender(wsId)
  const brand = useBrand(wsId)
  // Until the sender has loaded, an empty object stands in for it, so the check has something to
  // work on.
  const hasSender = isSenderComplete(sender.item ?? {})
  const hasSubscribers = useHasSubscribers(wsId)
  // `useHasSubscribers` can return `'waiting'` besides its other results. That string is truthy,
  // so it must be turned into `false` below, or the step would get a check mark.
  const isInReview = hasSubscribers === 'waiting'
  // A step counts as open only when its data is known. A brand kit of `null` gives `undefined`
  // while loading or after an error, but `false` once loaded. An existing kit gives `true` even if
  // an error is reported as well.
  const steps: Step[] = [
    { key: 'sender', done: hasSender || (sender.item ? false : undefined), to: 'email/settings' },
    {
      key: 'brand',
      done: brand.kit !== null || (brand.loading || brand.error ? undefined : false),
      to: 'settings/look',
    },
    {
      key: 'contacts',
      done: isInReview ? false : hasSubscribers,
      to: 'contacts',
      pendingReason: isInReview && t('mail.firstRun.imported'),
    },
  ]

  // An unknown step gets the empty circle but no link, because the link requires `done === false`.
  // This way no link shows up for a step that turns out to be done after loading.
  return (
    <section className="bm-card bm-stack" aria-label={t('mail.firstRun.title')}>
      <h2>{t('mail.firstRun.title')}</h2>
      <ul className="bm-first-run">
        {steps.map(({ key, done, to, pendingReason }) => (
          <li key={key} data-done={done}>
            {done ? (
              <Check size={20} role="img" aria-label={t('start.done')} />
            ) : (
              <Circle size={20} aria-hidden />
            )}
            <span id={`first-run-${key}`}>
              {t(`mail.firstRun.${key}`)}
              {pendingReason && <small className="bm-muted">{pendingReason}</small>}
            </span>
            {done === false && (
              <Link
                className="bm-btn bm-btn-secondary bm-btn-small"
                to={`/w/${wsId}/${to}`}
                aria-describedby={`first-run-${key}`}
              >
                {t('mail.firstRun.go')}
              </Link>
            )}
          </li>
        ))}
        <li>
          <Circle size={20} aria-hidden />
          <span>{t('mail.firstRun.createFirst')}</span>
          <button type="button" className="bm-btn bm-btn-primary bm-btn-small" onClick={onCreateEmail}>
            {t('mail.firstRun.createFirstCta')}
          </button>
        </li>
      </ul>
    </section>
  )
}
