import { useState } from 'react'
import { shortText } from '../../../../../shared/channels/platform.ts'
import { normalizeEmail } from '../../../../../shared/inbox/emailAddress.ts'
import type { Post } from '../../../../../shared/posts/post.ts'
import { Dialog } from '../../../components/dialogs/Dialog.tsx'
import { Check } from '../../../components/forms/Check.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { CopyButton } from '../../../components/ui/CopyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { type CreatedReview, createReview, REVIEW_MAX_POSTS } from '../../../data/posts/reviews.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatDateTime, toDate } from '../../../utils/time.ts'

interface ReviewDialogProps {
  wsId: string
  posts: Post[]
  preselect?: string[]
  zone: string
  onClose: () => void
}

/** Asks the business's own client what they think of some posts. */
export function ReviewDialog({ wsId, posts, preselect = [], zone, onClose }: ReviewDialogProps) {
  const { t } = useT()
  const offered = posts.filter(({ status }) => status === 'draft' || status === 'scheduled')
  const [picked, setPicked] = useState<string[] | null>(null)
  const [name, setName] = useState('')
  const [email, setEmail] = useState('')
  const [message, setMessage] = useState('')
  const [created, setCreated] = useState<CreatedReview | null>(null)
  const { error, attempt } = useAttempt()
  const offeredIds = offered.map(({ id }) => id)
  // Posts may still be on their way when the dialog opens.
  const chosen = picked ?? offeredIds.filter((id) => preselect.includes(id)).slice(0, REVIEW_MAX_POSTS)
  const postIds = offeredIds.filter((id) => chosen.includes(id))

  function toggle(id: string) {
    if (chosen.includes(id)) setPicked(chosen.filter((one) => one !== id))
    else if (chosen.length < REVIEW_MAX_POSTS) setPicked([...chosen, id])
  }

  const send = () =>
    attempt(async () => {
      const [clientName, clientEmail] = [name.trim(), email.trim() || null]
      if (clientEmail && !normalizeEmail(clientEmail)) {
        throw i18nError('auth.err.invalid-email', 'This is no email address.')
      }
      setCreated(await createReview({ wsId, postIds, clientName, clientEmail, message: message.trim() }))
    })

  if (created) return <ReviewLink created={created} email={email} onClose={onClose} />

  return (
    <Dialog
      title={t('review.title')}
      onClose={onClose}
      action={
        <BusyButton
          className="bm-btn bm-btn-primary"
          disabled={postIds.length === 0 || !name.trim()}
          onClick={send}
        >
          {t(email.trim() ? 'review.sendEmail' : 'review.makeLink')}
        </BusyButton>
      }
    >
      <div className="bm-stack">
        <p className="bm-secondary">{t('review.text')}</p>
        {offered.length === 0 ? (
          <p>{t('review.none')}</p>
        ) : (
          <fieldset className="bm-group">
            <legend className="bm-label">
              {t('review.pick', { n: chosen.length, max: REVIEW_MAX_POSTS })}
            </legend>
            {offered.map(({ id, scheduledAt, baseText }) => (
              <Check
                key={id}
                checked={chosen.includes(id)}
                hint={shortText(baseText) || '…'}
                onChange={() => toggle(id)}
              >
                {formatDateTime(toDate(scheduledAt), zone) || t('review.noDate')}
              </Check>
            ))}
          </fieldset>
        )}
        <Field label={t('review.name')}>
          <input
            maxLength={60}
            placeholder={t('review.namePlaceholder')}
            value={name}
            onChange={({ target }) => setName(target.value)}
          />
        </Field>
        <Field label={t('review.email')}>
          <input
            type="email"
            placeholder={t('review.emailPlaceholder')}
            value={email}
            onChange={({ target }) => setEmail(target.value)}
          />
        </Field>
        <Field label={t('review.message')}>
          <textarea
            rows={2}
            maxLength={500}
            value={message}
            onChange={({ target }) => setMessage(target.value)}
          />
        </Field>
        {error && (
          <Message tone="danger" reveal>
            {error}
          </Message>
        )}
      </div>
    </Dialog>
  )
}

interface ReviewLinkProps {
  created: CreatedReview
  email: string
  onClose: () => void
}

function ReviewLink({ created, email, onClose }: ReviewLinkProps) {
  const { t } = useT()
  return (
    <Dialog
      title={t('review.title')}
      onClose={onClose}
      footer={
        <button type="button" className="bm-btn bm-btn-primary" onClick={onClose}>
          {t('review.close')}
        </button>
      }
    >
      <div className="bm-stack">
        <p>{created.emailed ? t('review.doneEmailed', { email }) : t('review.done')}</p>
        <div className="bm-review-link">
          <input
            readOnly
            className="bm-input"
            aria-label={t('review.link')}
            value={created.url}
            onFocus={({ target }) => target.select()}
          />
          <CopyButton
            lasting
            text={created.url}
            label={t('review.copy')}
            copiedLabel={t('review.copied')}
            className="bm-btn bm-btn-secondary"
          />
        </div>
        <p className="bm-hint">{t('review.doneHint')}</p>
      </div>
    </Dialog>
  )
}
