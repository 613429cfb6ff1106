/*
 * Shows the product's updates in a dialog behind a button, which carries a dot while some are
 * unseen. The entries and the seen mark come from useUpdates, and UpdateArticle draws each entry
 * with a link to its place on the product's site.
 */
import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import { PRODUCT_SITE } from '../../config.ts'
import { useIsAdmin } from '../../data/admin/platformAdmins.ts'
import { type UpdateEntry, useUpdates } from '../../data/updates.ts'
import { useT } from '../../i18n/useT.ts'
import { Dialog } from '../dialogs/Dialog.tsx'
import { OutboundLink } from '../ui/OutboundLink.tsx'
import './WhatsNewDialog.css'

interface WhatsNewDialogProps {
  /**
   * Leaves only the icon visible; the name stays as a tooltip and for screen readers.
   */
  compact?: boolean
}

/** The "What's new" button, with the dialog that it opens. */
export function WhatsNewDialog({ compact = false }: WhatsNewDialogProps) {
  const { t } = useT()
  // Decides only about the changelog link in the footer. The link to all updates is there for
  // everybody.
  const isAdmin = useIsAdmin()
  const { shown, hasUnseen, markSeen } = useUpdates()
  const [isOpen, setIsOpen] = useState(false)

  // Updates count as seen once the dialog opens, however it is closed and whether or not they are
  // read.
  function handleOpen() {
    setIsOpen(true)
    markSeen()
  }

  return (
    <>
      <button
        type="button"
        className={compact ? 'bm-btn bm-btn-ghost bm-btn-icon bm-news' : 'bm-nav-item bm-news'}
        title={t('whatsNew.title')}
        onClick={handleOpen}
      >
        <Sparkles size={18} aria-hidden />
        <span className={compact ? 'bm-sr-only' : 'bm-nav-label'}>{t('whatsNew.title')}</span>
        {hasUnseen && <span className="bm-news-dot" />}
      </button>
      {isOpen && (
        <Dialog
          title={
            <>
              <Sparkles size={18} aria-hidden /> {t('whatsNew.title')}
            </>
          }
          closeLabel={t('whatsNew.close')}
          onClose={() => setIsOpen(false)}
          footer={
            <>
              {isAdmin && (
                <OutboundLink href={`${PRODUCT_SITE}/changelog`}>{t('whatsNew.changelog')}</OutboundLink>
              )}
              <OutboundLink href={`${PRODUCT_SITE}/updates`}>{t('whatsNew.all')}</OutboundLink>
            </>
          }
        >
          {shown.length === 0 && <p className="bm-muted">{t('whatsNew.empty')}</p>}
          {shown.map((update) => (
            <UpdateArticle key={update.slug} update={update} />
          ))}
        </Dialog>
      )}
    </>
  )
}

interface UpdateArticleProps {
  update: UpdateEntry
}

/**
 * The slug is the anchor on the updates page, so an entry `abc` links to `/updates#abc`. Lines are
 * keyed by their text, which therefore has to differ within one update.
 */
function UpdateArticle({ update: { slug, title, date, lines } }: UpdateArticleProps) {
  return (
    <article className="bm-news-entry">
      <time dateTime={date}>{date}</time>
      <h3>
        <OutboundLink href={`${PRODUCT_SITE}/updates#${slug}`}>{title}</OutboundLink>
      </h3>
      {lines.map(({ text, bullet }) => (
        <p key={text} className={bullet ? 'bm-news-bullet' : undefined}>
          {text}
        </p>
      ))}
    </article>
  )
}
