/*
 * Lets a member choose posts and name a client, then creates the review link and shows it. The
 * selection is computed from `preselect` until the member ticks something or presses the button;
 * from then on `picked` holds it. `postIds` is the list that is counted, limited and sent. After a
 * successful answer `created` is set, and `ReviewLink` replaces the form for good.
 */
import { Fragment, useState } from 'react'
import { shortText } from '../../../../../shared/channels/platform.ts'
import { normalizeEmail } from '../../../../../shared/inbox/emailAddress.ts'
import type { CreatedReview } from '../../../../../shared/posts/operations.ts'
import type { Post } from '../../../../../shared/posts/post.ts'
import { reviewChangedSince } from '../../../../../shared/posts/reviewChangedSince.ts'
import { Dialog } from '../../../components/dialogs/Dialog.tsx'
import { Check } from '../../../components/forms/Check.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { CopyButton } from '../../../components/ui/CopyButton.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { createReview, findCurrentReview, REVIEW_MAX_POSTS } from '../../../data/posts/reviews.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import type { ListState } from '../../../services/listState.ts'
import { formatDateTime, toDate } from '../../../utils/time.ts'

/**
 * Keeps the address that was typed, so that `ReviewLink` can name it after the form is gone.
 */
interface SentReview extends CreatedReview {
  email: string
}

/** Null if the post has no review, or has changed since the business's client answered. */
const getCurrentReview = (post: Post) => (reviewChangedSince(post) ? null : findCurrentReview(post))

interface ReviewDialogProps {
  wsId: string
  posts: Post[]
  /** The lists that the posts come from. */
  list: ListState
  /**
   * Posts to tick at the start. Those with a current review are left out, and at most
   * `REVIEW_MAX_POSTS` are taken.
   */
  preselect?: string[]
  zone: string
  onClose: () => void
}

/** Creates a link where the business's client reviews posts, and e-mails it on request. */
export function ReviewDialog({ wsId, posts, list, preselect = [], zone, onClose }: ReviewDialogProps) {
  const { t } = useT()
  // Posts with another status are neither listed nor sent, even if `preselect` names them.
  const reviewablePosts = posts.filter(({ status }) => status === 'draft' || status === 'scheduled')
  // Null means that the selection is still computed. An empty array is a real choice: after the
  // last post is unticked, `??` keeps the empty array instead of ticking the preselected posts
  // again.
  const [picked, setPicked] = useState<string[] | null>(null)
  /** Id of the post that was ticked although the maximum was reached. */
  const [refusedPostId, setRefusedPostId] = useState('')
  const [name, setName] = useState('')
  const [email, setEmail] = useState('')
  const [message, setMessage] = useState('')
  /** The same at each press, so that the client gets only one e-mail. */
  const [attemptId] = useState(() => crypto.randomUUID())
  const [created, setCreated] = useState<SentReview | null>(null)
  const { error, attempt } = useAttempt()
  // Until the member ticks something, compute the selection at each render, since posts may still be loading.
  const chosen =
    picked ??
    reviewablePosts
      .filter((post) => preselect.includes(post.id) && !getCurrentReview(post))
      .slice(0, REVIEW_MAX_POSTS)
      .map(({ id }) => id)
  // Puts the chosen ids in list order and drops those no longer reviewable. If a chosen post gets
  // published while the dialog is open, it leaves the count and isn't sent.
  const postIds = reviewablePosts.flatMap(({ id }) => (chosen.includes(id) ? id : []))

  const isFull = postIds.length >= REVIEW_MAX_POSTS
  // True if the limit leaves out posts that still need a review. With 40 new posts and a maximum
  // of 30, ten remain and the hint appears; unticked posts with a current review don't count.
  const hasMorePosts =
    isFull && reviewablePosts.some((post) => !chosen.includes(post.id) && !getCurrentReview(post))

  // Unticking is possible even when the selection is full, and it also clears the message about a
  // refused post. The new selection starts from `postIds` rather than `chosen`, so ids that
  // dropped out of the list don't linger in `picked`.
  function toggle(id: string) {
    const isChosen = chosen.includes(id)
    const isRefused = isFull && !isChosen
    setRefusedPostId(isRefused ? id : '')
    if (!isRefused) setPicked(isChosen ? postIds.filter((one) => one !== id) : [...postIds, id])
  }

  // Runs within `attempt`, so that a bad address and a failed request both end up in `error` and
  // the form stays open for another try.
  const send = () =>
    attempt(async () => {
      // An empty address is fine, as the link can be passed on by hand. The check comes before
      // `setPicked`, so a mistyped address doesn't freeze the selection.
      if (email.trim() && !normalizeEmail(email)) {
        throw i18nError('auth.err.invalid-email', 'This is no email address.')
      }
      // The posts may get their review although the answer is lost, and would then no longer be preselected.
      setPicked(postIds)
      const client = { clientName: name.trim(), clientEmail: email.trim() || null }
      // A retry after a failure sends the same `attemptId`. The ids are the same too, unless the
      // member changes the ticks or a post stops being reviewable.
      const answer = await createReview({ wsId, postIds, ...client, message: message.trim(), attemptId })
      setCreated({ ...answer, email })
    })

  // Has to stay below the hooks, since React needs the same hooks in the same order at each
  // render.
  if (created) return <ReviewLink created={created} onClose={onClose} />

  // Sending is blocked while the lists load, because the computed selection could still grow. It
  // also needs at least one post and a name that isn't just spaces. The button's text depends on
  // whether an address is filled in.
  return (
    <Dialog
      title={t('review.title')}
      onClose={onClose}
      action={
        <BusyButton
          className="bm-btn bm-btn-primary"
          disabled={list.loading || postIds.length === 0 || !name.trim()}
          onClick={send}
        >
          {t(email.trim() ? 'review.sendEmail' : 'review.makeLink')}
        </BusyButton>
      }
    >
      <div className="bm-stack">
        <p className="bm-secondary">{t('review.text')}</p>
        {reviewablePosts.length === 0 ? (
          <LoadingOrError list={list}>
            <p>{t('review.none')}</p>
          </LoadingOrError>
        ) : (
          <fieldset className="bm-group">
            <legend className="bm-label">
              {t('review.pick', { n: postIds.length, max: REVIEW_MAX_POSTS })}
            </legend>
            <div className="bm-group bm-review-posts">
              {reviewablePosts.map((post) => {
                const { id, scheduledAt, baseText } = post
                // A post that has changed since the client's answer counts as not reviewed, so its
                // hint shows only the text, without the old state.
                const { state, clientName = '' } = getCurrentReview(post) ?? {}
                const text = shortText(baseText) || '…'
                // The refusal appears right below the box that was pressed. The general hint under
                // the list has the same text, so it is hidden meanwhile.
                return (
                  <Fragment key={id}>
                    <Check
                      checked={chosen.includes(id)}
                      hint={state ? `${t(`review.state.${state}`, { name: clientName })} · ${text}` : text}
                      onChange={() => toggle(id)}
                    >
                      {formatDateTime(toDate(scheduledAt), zone) || t('review.noDate')}
                    </Check>
                    {refusedPostId === id && (
                      <Message tone="warn" urgent reveal>
                        {t('review.full', { max: REVIEW_MAX_POSTS })}
                      </Message>
                    )}
                  </Fragment>
                )
              })}
            </div>
            {hasMorePosts && !refusedPostId && (
              <p className="bm-hint">{t('review.full', { max: REVIEW_MAX_POSTS })}</p>
            )}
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
  created: SentReview
  onClose: () => void
}

function ReviewLink({ created, onClose }: ReviewLinkProps) {
  const { t } = useT()
  // `emailed` comes from the server's answer and decides the text; an address that was typed in is
  // not enough to claim that an e-mail went out.
  const { url, email, emailed } = created
  // Focusing the read-only field selects the whole link, so it can also be copied by keyboard.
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
        <p>{emailed ? t('review.doneEmailed', { email }) : t('review.done')}</p>
        <div className="bm-review-link">
          <input
            readOnly
            className="bm-input"
            aria-label={t('review.link')}
            value={url}
            onFocus={({ target }) => target.select()}
          />
          <CopyButton
            staysCopied
            text={url}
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
