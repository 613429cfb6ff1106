import { withBrandDefaults } from '../../../../shared/brand/kit.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { cleanBusinessName } from '../../../../shared/mail/businessName.ts'
import {
  MAIL_LIMITS,
  type MailDocument,
  type MailParagraph,
} from '../../../../shared/mail/document/mailDocument.ts'
import { mailThemeFromKit } from '../../../../shared/mail/document/mailTheme.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { buildStarterParts } from '../../../../shared/mail/starters/buildStarter.ts'
import type { Media } from '../../../../shared/media/media.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { truncate, truncateAtWord } from '../../../../shared/truncate.ts'
import { loadBrand } from '../../../brandRecord.ts'
import type { RecordServices } from '../../../services.ts'
import { loadHouseStyle } from '../../brand/loadHouseStyle.ts'
import { removeHashtags } from '../../manager/agent/changes/textChanges.ts'
import { chooseButtonLabel } from './chooseButtonLabel.ts'
import { splitLongParagraphs } from './letterText.ts'
import { type MailTexts, POSTS_HEADING } from './mailTexts.ts'
import { pickSubject } from './pickSubject.ts'
import { findPicture, findPostPicture, toImageFields } from './pictures.ts'
import { getGreeting } from './textEdits.ts'
import { websiteOf } from './websiteOf.ts'

export interface MailIngredients {
  mailTexts: MailTexts
  /** The language of the texts that `composeMail` adds, such as the greeting. */
  lang: MainLanguage
  /** The brief or the e-mail is in another language than `lang`, so the greeting and the closing are left out. */
  isForeign?: boolean
  /** The e-mail's language code, such as `de`. */
  mailLang: string
  picture?: Media
  posts?: Post[]
  /** URLs. The first one becomes a button, the others a list. */
  links?: string[]
  /** Texts, such as the brief, whose words choose the button's label: "book" makes it "Book now". */
  labelHints?: string[]
}

interface Texts {
  news(business: string): string
  regards: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    news: (business) => (business ? `News from ${business}` : 'News'),
    regards: 'Warm regards,',
  },
  sv: {
    news: (business) => (business ? `Nyheter från ${business}` : 'Nyheter'),
    regards: 'Varma hälsningar,',
  },
}

const MAX_PARAGRAPH_LENGTH = 500

/** The pictures have no URLs yet. The editor adds them. */
export function composeMail(
  services: RecordServices,
  workspace: string,
  plan: MailIngredients,
): MailDocument {
  const { mailTexts, lang, isForeign = false, mailLang, picture, posts = [], links = [] } = plan
  const texts = TEXTS[lang]
  const { kit } = loadBrand(services.records, workspace)
  const business = cleanBusinessName(services.records.readOrEmpty('workspaces', workspace).name)
  const theme = mailThemeFromKit({ ...withBrandDefaults(kit) })
  const { logoMediaId } = withBrandDefaults(kit)
  const media = logoMediaId ? findPicture(services, workspace, logoMediaId) : undefined
  const logo = media ? { mediaId: media.id, w: 160, alt: business || 'Logo' } : null
  const { header } = buildStarterParts({ theme, logo }, business)
  const style = loadHouseStyle(services, workspace)

  const paragraphs = style
    .applyRules(removeHashtags(mailTexts.paragraphs.join('\n\n')))
    .split('\n\n')
    .flatMap((text) => (text.length > MAX_PARAGRAPH_LENGTH ? splitLongParagraphs(text).split('\n\n') : text))
    .filter(Boolean)
  const defaultTitle = isForeign ? business : texts.news(business)
  const [title = ''] = style.applyRules(mailTexts.heading || defaultTitle).split('\n\n')
  const subject = pickSubject(style.applyRules(removeHashtags(mailTexts.subject))) || title
  const preheader = mailTexts.preheader || defaultTitle
  const toParagraph = (t: string): MailParagraph => [{ t }]
  const [mainLink, ...otherLinks] = links
  const website = websiteOf(services, workspace)
  const cards = posts.map((post) => {
    const postPicture = findPostPicture(services, workspace, post)
    const caption = truncateAtWord(removeHashtags(post.baseText ?? ''), MAIL_LIMITS.caption - 100)
    return {
      type: 'post',
      postId: post.id,
      caption,
      ...(postPicture && toImageFields(postPicture, caption)),
    }
  })
  const blocks = [
    header(),
    title && { type: 'heading', runs: [{ t: title }], size: 'xl', pad: 'l' },
    picture && { type: 'image', ...toImageFields(picture, subject) },
    {
      type: 'text',
      pad: 'm',
      paras: [
        ...(isForeign ? [] : [getGreeting(lang)]),
        ...paragraphs.map(toParagraph),
        ...(otherLinks.length > 0 ? [{ list: 'bullet', items: otherLinks.map(toLabelledLink) }] : []),
      ],
    },
    mainLink && {
      type: 'button',
      label: chooseButtonLabel(lang, { href: mainLink, website, hints: plan.labelHints }),
      href: mainLink,
      pad: 'm',
    },
    cards.length > 0 && { type: 'divider' },
    cards.length > 0 && { type: 'heading', level: 2, runs: [{ t: POSTS_HEADING[lang] }], pad: 'm' },
    cards.length > 1
      ? { type: 'columns', ratio: '1:1', cols: cards.map((card) => ({ blocks: [card] })), pad: 's' }
      : cards[0],
    business &&
      !isForeign && { type: 'text', paras: [toParagraph(`${texts.regards}\n${business}`)], pad: 'l' },
  ]
  return normalizeMail({
    subject,
    preheader: truncateAtWord(truncate(preheader, 1000).replace(/\s+/g, ' '), 100),
    lang: mailLang,
    theme,
    blocks: blocks.filter(Boolean),
  })
}

function toLabelledLink(href: string) {
  const { hostname = href, pathname = '' } = URL.canParse(href) ? new URL(href) : {}
  const page = /\/([a-z][a-z-]+)(?:\.html?)?\/?$/i.exec(pathname)?.[1]?.replaceAll('-', ' ')
  return [{ t: page ? page.charAt(0).toUpperCase() + page.slice(1) : hostname.replace(/^www\./, ''), href }]
}
