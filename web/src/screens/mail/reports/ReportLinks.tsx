import { useEffect, useRef, useState } from 'react'
import type { Campaign, CampaignLink } from '../../../../../shared/mail/campaign.ts'
import type { OverwriteCheck } from '../../../components/forms/useRecordEdit.ts'
import { recoverFocus } from '../../../components/hooks/recoverFocus.ts'
import { linkClicksText } from '../../../components/mail/campaign/campaignReport.ts'
import { AddressLink } from '../../../components/ui/AddressLink.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { editCampaignLink } from '../../../data/mail/sending.ts'
import { useT } from '../../../i18n/useT.ts'
import { unsavedNames } from '../../../services/unsaved.ts'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'
import { formatDate } from '../../../utils/time.ts'
import { LinkEditForm } from './LinkEditForm.tsx'
import './ReportLinks.css'

interface ReportLinksProps {
  wsId: string
  campaign: Campaign
  zone: string
  canChange: boolean
}

export function ReportLinks({ wsId, campaign, zone, canChange }: ReportLinksProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  const storagePrefix = `mailLink.${campaign.id}.`
  // Opens the form of a link that has unsaved text from an earlier visit.
  const [open, setOpen] = useState(() => ({
    key: unsavedNames(uid, storagePrefix)[0],
    isOpenedByMember: false,
  }))
  const [saved, setSaved] = useState<{ key: string; isChecked: boolean }>()
  const links = Object.entries(campaign.links)
  if (links.length === 0) return <p className="bm-muted">{t('mail.report.noLinks')}</p>

  function openForm(key: string) {
    setSaved(undefined)
    setOpen({ key, isOpenedByMember: true })
  }

  const closeForm = (key: string) =>
    setOpen((latest) => (latest.key === key ? { key: undefined, isOpenedByMember: false } : latest))

  async function save(key: string, url: string, check: OverwriteCheck<{ url: string }>) {
    const { isChecked } = await editCampaignLink({ wsId, campaignId: campaign.id, key, url }, check)
    setSaved({ key, isChecked })
  }

  return (
    <ul className="bm-report-links">
      {links.map(([key, link], index) => (
        <li key={key}>
          <p className="bm-report-clicks">{linkClicksText(t, campaign.report, key, index)}</p>
          <div>
            <LinkAddress url={link.url} />
            <LastEdit link={link} zone={zone} />
            {saved?.key === key && (
              <Message tone="ok">
                {t(saved.isChecked ? 'mail.report.linkSaved' : 'mail.report.linkUnchecked')}
              </Message>
            )}
          </div>
          {canChange && key !== open.key && !key.startsWith('footer') && (
            <ChangeButton url={link.url} onClick={() => openForm(key)} />
          )}
          {canChange && key === open.key && (
            <LinkEditForm
              storageKey={storagePrefix + key}
              url={link.url}
              autoFocus={open.isOpenedByMember}
              onSave={(url, check) => save(key, url, check)}
              onClose={() => closeForm(key)}
            />
          )}
        </li>
      ))}
    </ul>
  )
}

function LinkAddress({ url }: { url: string }) {
  const href = safeHttpUrl(url)
  return (
    <p className="bm-report-address" title={url}>
      {href ? <AddressLink href={href} /> : url}
    </p>
  )
}

function LastEdit({ link: { edits }, zone }: { link: CampaignLink; zone: string }) {
  const { t } = useT()
  const last = edits.at(-1)
  if (!last) return null
  return (
    <p className="bm-hint">{t('mail.report.edited', { date: formatDate(last.at, zone), url: last.from })}</p>
  )
}

function ChangeButton({ url, onClick }: { url: string; onClick: () => void }) {
  const { t } = useT()
  const button = useRef<HTMLButtonElement>(null)
  // When the form closes, this button is mounted again and takes over the focus.
  useEffect(() => recoverFocus(button.current), [])
  const label = t('mail.report.editLink')
  return (
    <button
      ref={button}
      type="button"
      className="bm-btn bm-btn-secondary bm-btn-small"
      aria-label={`${label}: ${url}`}
      onClick={onClick}
    >
      {label}
    </button>
  )
}
