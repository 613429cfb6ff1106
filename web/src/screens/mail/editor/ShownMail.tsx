/*
 * Renders the e-mail from `useOpenedMail` as a preview, by way of a copy in state that takes over
 * each item that comes without an error. The views for loading and for errors are reached just
 * when that copy is empty.
 */
import { useState } from 'react'
import { UnreachableNotice } from '../../../components/layout/UnreachableNotice.tsx'
import { MailPreview } from '../../../components/mail/preview/MailPreview.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useOpenedMail } from '../../../data/mail/openedMail.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { MailMissing } from './MailMissing.tsx'
import { useWayBack } from './useWayBack.ts'

export interface MailProps {
  wsId: string
  campaignId: string
}

/** An e-mail as people get it, for whoever may not write on it. */
export function ShownMail({ wsId, campaignId }: MailProps) {
  const { t } = useT()
  const { item, error, timedOut } = useOpenedMail(wsId, campaignId)
  // Updated while rendering, not in an effect, so React renders again before it paints. The
  // comparison ends this as soon as both are the same object.
  const [mail, setMail] = useState(item)
  // A listener that fails later on takes nothing away from whoever is looking.
  if (!error && item !== mail) setMail(item)
  const list = `/w/${wsId}/mail`
  const goBack = useWayBack(list)

  if (mail) {
    return (
      <>
        <PageHeader title={mail.name || t('mail.editor.namePlaceholder')} />
        <MailPreview wsId={wsId} content={mail.content} onClose={goBack} />
      </>
    )
  }
  // With an error there is nothing left to wait for, so the loading view would never end without
  // the second condition.
  if (mail === undefined && !error) return <Loading size="lg" label={t('mail.editor.loading')} />
  if (timedOut) return <UnreachableNotice />
  return <MailMissing wsId={wsId} reason={error ? errorText(t, error) : t('mail.editor.notFound')} />
}
