/*
 * Shows a draft as a preview under its title. All props but `wsId` are gathered into one
 * `MailEdit`, from which both the title and the content are read. Closing goes back, with the mail
 * list as the given path.
 */
import { campaignTitle } from '../../../../../shared/mail/campaign.ts'
import { useGoBack } from '../../../components/hooks/useGoBack.ts'
import type { MailEdit } from '../../../components/mail/merging/mergeMail.ts'
import { MailPreview } from '../../../components/mail/preview/MailPreview.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useT } from '../../../i18n/useT.ts'

export function ReadOnlyDraft({ wsId, ...mail }: MailEdit & { wsId: string }) {
  const { t } = useT()
  const goBack = useGoBack(`/w/${wsId}/mail`)
  return (
    <>
      <PageHeader title={campaignTitle(mail) || t('mail.editor.namePlaceholder')} />
      <MailPreview wsId={wsId} content={mail.content} onClose={goBack} />
    </>
  )
}
