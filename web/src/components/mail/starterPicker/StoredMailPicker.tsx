/*
 * Shows stored e-mails as a grid of buttons, each with a thumbnail and a title, to start a new
 * draft from. `StoredMailList` gets the list and the text for an empty one, and calls back for
 * each item's button. Creating the draft is left to `onChoose`, and its progress comes back
 * through `creating` and `isBusy`.
 */
import { campaignTitle, type MailTemplate } from '../../../../../shared/mail/campaign.ts'
import { useT } from '../../../i18n/useT.ts'
import type { LiveList } from '../../../services/useLiveList.ts'
import { Spinner } from '../../ui/Spinner.tsx'
import { MailThumbnail } from '../MailThumbnail.tsx'
import { StoredMailList } from '../StoredMailList.tsx'

interface StoredMailsProps<Item> {
  list: LiveList<Item>
  emptyText: string
  /** The id of the e-mail or template from which a draft is being created. */
  creating?: string
  /** Whether any draft is being created, also from a starter such as "Newsletter". */
  isBusy: boolean
  /**
   * Can also be called while `isBusy`, because `aria-disabled` doesn't stop clicks. The receiver
   * has to ignore such calls, as `create` of `useNewDraft` does.
   */
  onChoose: (item: Item) => void
}

/**
 * Generic, so that `onChoose` gets the list's own item type, with fields beyond those of
 * `MailTemplate`.
 */
export function StoredMailPicker<Item extends MailTemplate>({
  list,
  emptyText,
  creating,
  isBusy,
  onChoose,
}: StoredMailsProps<Item>) {
  const { t } = useT()
  return (
    <StoredMailList className="bm-starters bm-stored-mails" list={list} emptyText={emptyText}>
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
    </StoredMailList>
  )
}
