/*
 * Shows an e-mail without any means of editing it. `useCampaign` supplies the record: one past the
 * draft stage goes to the status view, without actions, and a draft to the preview. Without a
 * record, the cases are told apart in a fixed order, from loading through timeout to an error or a
 * missing e-mail.
 */
import { useMemo } from 'react'
import { campaignTitle } from '../../../../../shared/mail/campaign.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { useGoBack } from '../../../components/hooks/useGoBack.ts'
import { MailPreview } from '../../../components/mail/preview/MailPreview.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useCampaign } from '../../../data/mail/campaigns.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { MailMissing } from './MailMissing.tsx'
import { CampaignStatusView } from './sending/CampaignStatusView.tsx'

export interface MailProps {
  wsId: string
  campaignId: string
}

export function ReadOnlyMail({ wsId, campaignId }: MailProps) {
  const { t } = useT()
  const { item: mail, error, timedOut } = useCampaign(wsId, campaignId)
  const listPath = `/w/${wsId}/mail`
  const goBack = useGoBack(listPath)

  // Hooks must run before the early returns, so `mail` can still be empty here and its content
  // undefined. The memo keeps the same content object until the record changes.
  const content = useMemo(() => normalizeMail(mail?.content), [mail])

  if (mail && mail.status !== 'draft') return <CampaignStatusView wsId={wsId} campaign={mail} />
  if (mail) {
    return (
      <>
        <PageHeader title={campaignTitle(mail) || t('mail.editor.namePlaceholder')} />
        <MailPreview wsId={wsId} content={content} onClose={goBack} />
      </>
    )
  }
  // `undefined` without an error means that the answer is still to come. An empty value other than
  // that counts as not found.
  if (mail === undefined && !error) return <Loading size="lg" label={t('mail.editor.loading')} />
  if (timedOut) return <LoadingOrError />
  return <MailMissing wsId={wsId} reason={error ? errorText(t, error) : t('mail.editor.notFound')} />
}
