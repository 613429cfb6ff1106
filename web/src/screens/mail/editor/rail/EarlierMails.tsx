/*
 * Lists the latest other e-mails of the workspace, so that the content of one can replace that of
 * the open e-mail. A click gives `onReplace` a function that returns the stored content, and
 * whether the replacement happens is decided there.
 */
import { type Campaign, campaignTitle } from '../../../../../../shared/mail/campaign.ts'
import { parseTextOrEmpty, toRecord } from '../../../../../../shared/stored.ts'
import { zoneOf } from '../../../../../../shared/workspaces/workspaces.ts'
import { StoredMailList } from '../../../../components/mail/StoredMailList.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useLatestCampaigns } from '../../../../data/mail/campaigns.ts'
import { useT } from '../../../../i18n/useT.ts'
import { formatDate } from '../../../../utils/time.ts'
import type { Replace } from './useReplacement.ts'

const MAX_MAILS = 10

interface EarlierMailsProps {
  wsId: string
  campaignId: string
  onReplace: Replace
}

export function EarlierMails({ wsId, campaignId, onReplace }: EarlierMailsProps) {
  const { t } = useT()
  const zone = zoneOf(useWorkspace().current)
  // One more than is shown, because the open e-mail may be among them: of 11 fetched, the filter
  // then leaves 10. If it isn't among them, `slice` drops the eleventh.
  const latest = useLatestCampaigns(wsId, MAX_MAILS + 1)
  const items = latest.items.filter(({ id }) => id !== campaignId).slice(0, MAX_MAILS)

  function detailOf({ name, content, updatedAt }: Campaign) {
    const subject = parseTextOrEmpty(toRecord(content).subject).trim()
    // A subject is shown only beside a different name: 'May' with the subject 'Spring news' gives
    // 'Spring news'. Without a name or a subject, or if both are equal, the date tells the entries
    // apart.
    return name && subject && subject !== name ? subject : formatDate(updatedAt, zone)
  }

  return (
    <section>
      <h3>{t('mail.rail.recentCampaigns')}</h3>
      <StoredMailList
        className="bm-mail-rail-list"
        list={{ ...latest, items }}
        emptyText={t('mail.rail.noCampaigns')}
      >
        {(campaign) => {
          const name = campaignTitle(campaign) || t('mail.editor.namePlaceholder')
          return (
            <BusyButton
              className="bm-menu-item"
              title={name}
              onClick={() => onReplace(() => campaign.content)}
            >
              <span className="bm-mail-rail-line">{name}</span>
              <span className="bm-mail-rail-line bm-small bm-muted">{detailOf(campaign)}</span>
            </BusyButton>
          )
        }}
      </StoredMailList>
    </section>
  )
}
