/*
 * Presents one sign-up form: its state, its public link, the HTML to embed it, the published pages
 * that contain it and its welcome automation. The link is built once from the form's code and
 * feeds the copy field, the "open" link and the embed code. Editing and the list of pages depend
 * on `canEdit`, while the link and the embed code are there for everybody who sees the card.
 */
import { Fragment } from 'react'
import { Link } from 'react-router'
import type { Tag } from '../../../../../../shared/inbox/tag.ts'
import type { MailForm } from '../../../../../../shared/mail/mailForm.ts'
import type { MailSequence } from '../../../../../../shared/mail/mailSequences.ts'
import { normalizePage } from '../../../../../../shared/pages/document/normalizePage.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { isTyping } from '../../../../components/dialogs/useFocusTrap.ts'
import { CopyField } from '../../../../components/ui/CopyField.tsx'
import { OutboundLink } from '../../../../components/ui/OutboundLink.tsx'
import { StepList } from '../../../../components/ui/StepList.tsx'
import { countText } from '../../../../i18n/countText.ts'
import { useT } from '../../../../i18n/useT.ts'
import { appOrigin } from '../../../../services/nativeBridge.ts'
import type { LiveList } from '../../../../services/useLiveList.ts'
import { FormEditor } from './FormEditor.tsx'
import { FormWelcomeRow } from './FormWelcomeRow.tsx'
import { formEmbedHtml } from './formEmbedHtml.ts'

interface MailFormCardProps {
  wsId: string
  form: MailForm
  /** The member has just created the form, so it gets the focus. */
  isNew: boolean
  canEdit: boolean
  tags: Tag[]
  /**
   * The whole live list, not just its items, because the welcome row needs its loading and error
   * state.
   */
  sequences: LiveList<MailSequence>
  pages: PageRecord[]
}

/**
 * Leaves the focus alone while the member is typing. It stands outside the component so that its
 * identity is stable: React would call an inline ref again on every render, and the card would
 * keep taking the focus.
 */
function focusCard(card: HTMLElement | null): void {
  if (!isTyping()) card?.focus()
}

export function MailFormCard({ wsId, form, isNew, canEdit, tags, sequences, pages }: MailFormCardProps) {
  const { t } = useT()
  const { name, enabled, disabledReason, submitted, code } = form
  const link = `${appOrigin()}/f/${code}`
  // A page counts if it is published, not taken down and has a form block with this form's id. The
  // cheap checks come first, so the content of drafts is not normalized.
  const livePages = pages.filter(
    ({ status, takenDown, content }) =>
      status === 'published' &&
      !takenDown &&
      normalizePage(content).blocks.some((block) => block.type === 'form' && block.formId === form.id),
  )
  const copyLabels = { copyLabel: t('email.forms.copy'), copiedLabel: t('email.forms.copied') }
  // The new form may reach the live list before its creator knows the id. The card then renders
  // with `isNew` false, and when it turns true the ref changes from undefined to `focusCard`,
  // which React calls at that moment. The `tabIndex` of -1 lets the article take that focus
  // without becoming a tab stop.
  return (
    <article
      ref={isNew ? focusCard : undefined}
      className="bm-stack bm-card-part"
      tabIndex={-1}
      aria-label={name}
    >
      <header className="bm-row bm-form-head">
        <div>
          <h3>{name}</h3>
          <p className="bm-hint">{countText(t, 'email.forms.submitted', submitted)}</p>
        </div>
        <span className={`bm-badge bm-badge-${enabled ? 'ok' : 'warn'}`}>
          {t(enabled ? 'email.forms.on' : 'email.forms.off')}
        </span>
      </header>
      {!enabled && disabledReason === 'flood' && <p className="bm-hint-error">{t('email.forms.flood')}</p>}
      <CopyField label={t('email.forms.link')} text={link} {...copyLabels} />
      <p>
        <OutboundLink href={link}>{t('email.forms.open')}</OutboundLink>
      </p>
      <CopyField label={t('email.forms.embed')} text={formEmbedHtml(link, t)} {...copyLabels} />
      <StepList keys={['email.forms.step1', 'email.forms.step2', 'email.forms.step3']} />
      <p className="bm-hint">{t('email.forms.ownForm')}</p>
      {canEdit && <FormEditor wsId={wsId} form={form} tags={tags} />}
      {canEdit && livePages.length > 0 && (
        <p className="bm-hint">
          {t('email.forms.onPages')}{' '}
          {livePages.map((page, index) => (
            <Fragment key={page.id}>
              {index > 0 && ' · '}
              <Link to={`/w/${wsId}/pages/${page.id}`}>{page.name}</Link>
            </Fragment>
          ))}
        </p>
      )}
      <FormWelcomeRow wsId={wsId} form={form} sequences={sequences} canEdit={canEdit} />
    </article>
  )
}
