/*
 * Edits the profile links of a social block, with a network, a link and a remove button in each
 * row. Rows are known only by their index, so the texts kept by `useTypedLinks` have to stay in
 * step with `links`: the handlers update the typed text first and then send a new array. The user
 * sees the typed text, while the block stores the link parsed from it for the chosen network.
 */
import { Plus, X } from 'lucide-react'
import {
  MAIL_LIMITS,
  SOCIAL_NETWORKS,
  type SocialBlock,
  type SocialLink,
  type SocialNetwork,
} from '../../../../../../shared/mail/document/mailDocument.ts'
import { SOCIAL_LABELS } from '../../../../../../shared/mail/render/plainText.ts'
import { buildProfileUrl, moveProfileLink } from '../../../../../../shared/pages/document/socialItem.ts'
import { IconAction } from '../../../../components/ui/IconAction.tsx'
import { useT } from '../../../../i18n/useT.ts'
import type { BlockFieldsProps } from './blockFields.ts'
import { MailLinkField } from './MailLinkField.tsx'
import { parseLink } from './typedLink.ts'
import { useTypedLinks } from './useTypedLinks.ts'

export function MailSocialFields({ block: { id, links }, change }: BlockFieldsProps<SocialBlock>) {
  const { t } = useT()
  const typedLinks = useTypedLinks(id)
  // `with` returns a copy, so the array in the block is not mutated.
  const replace = (index: number, link: SocialLink) => change({ links: links.with(index, link) })
  // The parser depends on the network. A text that `buildProfileUrl` gives no result for is parsed
  // as an ordinary link.
  const parserFor = (net: SocialNetwork) => (typed: string) => buildProfileUrl(net, typed) ?? parseLink(typed)

  // Takes the text along to the next network. It is read with the parser of the old network before
  // `remember` overwrites it, and the moved text is then parsed with the rules of the new one, so
  // the visible text and `href` match.
  function changeNetwork(index: number, { net, href }: SocialLink, next: SocialNetwork) {
    const text = moveProfileLink(typedLinks.textOf(index, href, parserFor(net)), net, next)
    typedLinks.remember(index, text)
    replace(index, { net: next, href: parserFor(next)(text) })
  }

  return (
    <fieldset className="bm-group bm-inspector-row">
      <legend className="bm-label">{t('mail.inspector.socialNetwork')}</legend>
      {links.map(({ net, href }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: links have no id, and two may be equal.
        <div key={index} className="bm-inspector-social">
          <select
            className="bm-input"
            aria-label={t('mail.inspector.socialNetwork')}
            value={net}
            onChange={({ target }) => changeNetwork(index, { net, href }, target.value as SocialNetwork)}
          >
            {SOCIAL_NETWORKS.map((network) => (
              <option key={network} value={network}>
                {SOCIAL_LABELS[network]}
              </option>
            ))}
          </select>
          <MailLinkField
            label={<span className="bm-sr-only">{`${t('mail.inspector.link')}: ${SOCIAL_LABELS[net]}`}</span>}
            text={typedLinks.textOf(index, href, parserFor(net))}
            onType={(text) => {
              // Remembered even if the link stays the same, because otherwise an unfinished text
              // would be lost on the next render.
              typedLinks.remember(index, text)
              const link = parserFor(net)(text)
              if (link !== href) replace(index, { net, href: link })
            }}
            parse={parserFor(net)}
          />
          <IconAction
            icon={<X size={16} aria-hidden />}
            label={t('mail.inspector.socialRemoveLink')}
            itemName={SOCIAL_LABELS[net]}
            onClick={() => {
              // Removes the typed text along with the link, because the later rows move up. If row
              // 0 of three is removed, rows 1 and 2 become 0 and 1 and must keep their own texts.
              typedLinks.remove(index)
              change({ links: links.toSpliced(index, 1) })
            }}
          />
        </div>
      ))}
      {links.length < MAIL_LIMITS.links && (
        <button
          type="button"
          className="bm-btn bm-btn-secondary bm-btn-small"
          onClick={() => {
            // The new row gets the index `links.length`, which is 2 if there are two links. The
            // empty text makes sure that the row starts blank.
            typedLinks.remember(links.length, '')
            change({ links: [...links, { net: 'instagram', href: '' }] })
          }}
        >
          <Plus size={16} aria-hidden />
          {t('mail.inspector.socialAddLink')}
        </button>
      )}
    </fieldset>
  )
}
