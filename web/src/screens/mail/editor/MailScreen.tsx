/*
 * Shows one e-mail as a preview and follows its changes. `useOpenedMail` delivers the item or an
 * error, and the last item without an error is held in state, from which the preview is drawn.
 * Only when no e-mail is held do the other views have their turn: loading, unreachable, and
 * finally the error or not-found text.
 */
import { useState } from 'react'
import { Link, useParams } from 'react-router'
import { UnreachableNotice } from '../../../components/layout/UnreachableNotice.tsx'
import { MailPreview } from '../../../components/mail/preview/MailPreview.tsx'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useOpenedMail } from '../../../data/mail/openedMail.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { useWayBack } from './useWayBack.ts'

/** One e-mail, whatever has become of it. */
export function MailScreen() {
  const { campaignId = '' } = useParams()
  const wsId = useWorkspace().current?.id ?? ''
  // The key gives each e-mail a fresh `LiveMail`. Otherwise, an error on the second e-mail could
  // leave the first one on the screen, as errors don't clear the held item.
  return <LiveMail key={`${wsId}/${campaignId}`} wsId={wsId} campaignId={campaignId} />
}

function LiveMail({ wsId, campaignId }: { wsId: string; campaignId: string }) {
  const { t } = useT()
  const { item, error, timedOut } = useOpenedMail(wsId, campaignId)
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
  // `undefined` means that there is no answer yet. Any other empty item is an answer, and leads to
  // the not-found text.
  if (mail === undefined && !error) return <Loading size="lg" label={t('mail.editor.loading')} />
  // Comes before the general case, so that a timeout gets its own notice instead of the text
  // below.
  if (timedOut) return <UnreachableNotice />
  return (
    <EmptyState
      title={error ? errorText(t, error) : t('mail.editor.notFound')}
      action={
        <Link className="bm-btn bm-btn-secondary" to={list} replace>
          {t('mail.editor.back')}
        </Link>
      }
    />
  )
}
