import { campaignTitle, type MailTemplate } from '../../../../../shared/mail/campaign.ts'
import { useT } from '../../../i18n/useT.ts'
import type { LiveQuery } from '../../../services/useLiveQuery.ts'
import { Spinner } from '../../ui/Spinner.tsx'
import { MailThumbnail } from '../MailThumbnail.tsx'
import { StoredList } from '../StoredList.tsx'

interface StoredMailsProps<Item> {
  list: LiveQuery<Item>
  /** What stands there when there are none. */
  empty: string
  /** The id of the one that an e-mail is being made from. */
  creating?: string
  /** An e-mail is being made, from whatever. */
  isBusy: boolean
  onChoose: (item: Item) => void
}

/** E-mails of the workspace to begin another one with. */
export function StoredMails<Item extends MailTemplate>({
  list,
  empty,
  creating,
  isBusy,
  onChoose,
}: StoredMailsProps<Item>) {
  const { t } = useT()
  return (
    <StoredList className="bm-starters bm-stored-mails" list={list} empty={empty}>
      {(item) => (
        <button
          type="button"
          className="bm-starter"
          aria-disabled={isBusy || undefined}
          aria-busy={creating === item.id || undefined}
          tabIndex={isBusy ? -1 : undefined}
          onClick={() => onChoose(item)}
        >
          <span className="bm-starter-look">
            <MailThumbnail content={item.content} width={150} height={100} />
            {creating === item.id && <Spinner size={28} />}
          </span>
          <strong>
            <span>{campaignTitle(item) || t('mail.editor.namePlaceholder')}</span>
          </strong>
        </button>
      )}
    </StoredList>
  )
}
