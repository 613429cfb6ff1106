/*
 * Edits the single link of a block and keeps the typed text apart from the stored link. The text
 * is remembered under index 0, and only its parsed form goes to `onChange`, so an unfinished
 * address stays visible while the block holds an empty link.
 */
import { useId } from 'react'
import { useT } from '../../../../i18n/useT.ts'
import { MailLinkField } from './MailLinkField.tsx'
import { parseLink } from './typedLink.ts'
import { useTypedLinks } from './useTypedLinks.ts'

interface BlockLinkFieldProps {
  blockId: string
  value: string
  websiteUrl?: string
  onChange: (href: string) => void
}

export function BlockLinkField({ blockId, value, websiteUrl = '', onChange }: BlockLinkFieldProps) {
  const { t } = useT()
  const listId = useId()
  const typedLinks = useTypedLinks(blockId)
  // Empty if the website URL is missing or can't be linked to. Then there is no datalist, and the
  // input doesn't refer to one.
  const website = parseLink(websiteUrl)
  return (
    <div className="bm-inspector-link">
      <MailLinkField
        label={t('mail.inspector.link')}
        list={website ? listId : undefined}
        text={typedLinks.textOf(0, value)}
        onType={(text) => {
          typedLinks.remember(0, text)
          const href = parseLink(text)
          if (href !== value) onChange(href)
        }}
      />
      {website && (
        <datalist id={listId}>
          <option value={website} label={t('mail.inspector.linkSuggestionsWebsite')} />
        </datalist>
      )}
    </div>
  )
}
