/*
 * Lists the links of one campaign with their click counts and lets a member replace the address of
 * a link in place when `canChange` is set. All rows share one `openKey`, so at most one form is
 * open at a time. Opening a form clears the last success message; saving passes the new address to
 * `editCampaignLink`, notes the result for that row and closes its form. The addresses and their
 * edits are read from the `campaign` prop and are not copied into local state.
 */
import { useLayoutEffect, useRef, useState } from 'react'
import type { Campaign, CampaignLink } from '../../../../../shared/mail/campaign.ts'
import { recoverFocus } from '../../../components/hooks/recoverFocus.ts'
import { linkClicksText } from '../../../components/mail/campaign/campaignReport.ts'
import { AddressLink } from '../../../components/ui/AddressLink.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { editCampaignLink } from '../../../data/mail/sending.ts'
import { useT } from '../../../i18n/useT.ts'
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
  const [openKey, setOpenKey] = useState('')
  // Result of the last successful save, with the key of its row. `isChecked` chooses between the
  // two messages shown there.
  const [saved, setSaved] = useState<{ key: string; isChecked: boolean }>()
  const links = Object.entries(campaign.links)
  // This return has to stay below the hooks, because React needs the same hooks to run on each
  // render.
  if (links.length === 0) return <p className="bm-muted">{t('mail.report.noLinks')}</p>

  function openForm(key: string) {
    setSaved(undefined)
    setOpenKey(key)
  }

  async function save(key: string, url: string) {
    // If this call rejects, the lines below don't run: no success message appears, the form isn't
    // closed here, and `LinkEditForm` receives the rejected promise from `onSave`.
    const { isChecked } = await editCampaignLink({ wsId, campaignId: campaign.id, key, url })
    setSaved({ key, isChecked })
    // The member may have opened another link's form meanwhile.
    setOpenKey((latest) => (latest === key ? '' : latest))
  }

  // Links whose key starts with `footer` show their clicks and address but get no change button.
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
          {canChange && key !== openKey && !key.startsWith('footer') && (
            <ChangeButton url={link.url} onClick={() => openForm(key)} />
          )}
          {canChange && key === openKey && (
            <LinkEditForm url={link.url} onSave={(url) => save(key, url)} onCancel={() => setOpenKey('')} />
          )}
        </li>
      ))}
    </ul>
  )
}

function LinkAddress({ url }: { url: string }) {
  // An address that gives no `href` is shown as plain text, so it can be read but not followed.
  const href = safeHttpUrl(url)
  return (
    <p className="bm-report-address" title={url}>
      {href ? <AddressLink href={href} /> : url}
    </p>
  )
}

function LastEdit({ link: { edits }, zone }: { link: CampaignLink; zone: string }) {
  const { t } = useT()
  // Takes the last entry as the latest edit, so new edits must be added at the end. A link without
  // edits gets no line.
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
  useLayoutEffect(() => recoverFocus(button.current), [])
  // The visible text is the same in all rows, so the accessible name adds the address to tell the
  // buttons apart.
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
