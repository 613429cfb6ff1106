/*
 * Lists a workspace's sign-up forms and lets editors create another. It loads tags, sequences and
 * pages once and hands them to the cards, so that the cards don't each subscribe. After a
 * creation, the new form's id is kept here to tell its card to take the focus. A sender that isn't
 * ready leads to a warning but blocks nothing.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { isSenderReady, type MailSender } from '../../../../../../shared/mail/mailSender.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { HelpLink } from '../../../../components/ui/HelpLink.tsx'
import { LoadingOrError } from '../../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useTags } from '../../../../data/inbox/tags.ts'
import { useMailSequences } from '../../../../data/mail/automations.ts'
import { createMailForm, useMailForms } from '../../../../data/mail/forms.ts'
import { usePages } from '../../../../data/pages/pages.ts'
import { useT } from '../../../../i18n/useT.ts'
import { isWaiting } from '../../../../services/listState.ts'
import { MailFormCard } from './MailFormCard.tsx'
import './MailFormsCard.css'

export function MailFormsCard({ wsId, sender }: { wsId: string; sender: MailSender }) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  // Kept whole, unlike tags and pages: its loading and error state decides about the empty text
  // and the create button.
  const forms = useMailForms(wsId)
  const { items: tags } = useTags(wsId)
  const sequences = useMailSequences(wsId)
  const { items: pages } = usePages(wsId)
  const { error, attempt } = useAttempt()

  const [createdId, setCreatedId] = useState('')

  async function create() {
    // With two forms, the new one gets the number 3. The button is disabled until the list is
    // there, because an unloaded list would count as zero and give 1.
    const name = t('email.forms.newName', { n: forms.items.length + 1 })
    const { formId } = await createMailForm({ wsId, settings: { name } })
    // Reached only if the creation succeeded; a rejection goes to `attempt` and the focus stays
    // where it is.
    setCreatedId(formId)
  }

  // The empty text sits inside `LoadingOrError`, as a list without items may also be one that is
  // loading or has failed. The warning about the sender depends on its `status`: without one there
  // is no sender yet, with one it is held.
  return (
    <section className="bm-card bm-stack bm-forms" id="forms" aria-labelledby="forms-title">
      <h2 id="forms-title">{t('email.forms.title')}</h2>
      <p className="bm-secondary">
        {t('email.forms.text')} <HelpLink topic="signup-forms">{t('email.forms.help')}</HelpLink>
      </p>
      {!isSenderReady(sender) && (
        <Message tone="warn">{t(sender.status ? 'email.forms.senderHeld' : 'email.forms.noSender')}</Message>
      )}
      {forms.items.length === 0 && (
        <LoadingOrError list={forms}>
          <p>{t('email.forms.empty')}</p>
        </LoadingOrError>
      )}
      {forms.items.map((form) => (
        <MailFormCard
          key={form.id}
          wsId={wsId}
          form={form}
          isNew={form.id === createdId}
          canEdit={canEdit}
          tags={tags}
          sequences={sequences}
          pages={pages}
        />
      ))}
      {canEdit && (
        <BusyButton
          className="bm-btn bm-btn-secondary"
          icon={<Plus size={18} aria-hidden />}
          disabled={isWaiting(forms) || forms.error !== null}
          onClick={() => attempt(create)}
        >
          {t('email.forms.create')}
        </BusyButton>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </section>
  )
}
