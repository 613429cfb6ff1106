import { brandStyleOf } from '../../../../shared/brand/kit.ts'
import { cutText, startOf } from '../../../../shared/cutText.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { cleanBusinessName } from '../../../../shared/mail/businessName.ts'
import {
  MAIL_LIMITS,
  type MailDocument,
  type MailParagraph,
} from '../../../../shared/mail/document/mailDocument.ts'
import { mailThemeFromKit } from '../../../../shared/mail/document/mailTheme.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { partsOf } from '../../../../shared/mail/starters/buildStarter.ts'
import type { Media } from '../../../../shared/media/media.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { brandIn } from '../../../brandRecord.ts'
import type { RecordServices } from '../../../services.ts'
import { houseStyle } from '../../brand/houseStyle.ts'
import { withoutHashtags } from '../../manager/agent/changes/rewriting.ts'
import { websiteOf } from './business.ts'
import { buttonLabel } from './buttonLabel.ts'
import { type MailWords, POSTS_HEADING } from './draftWords.ts'
import { clearerText } from './letterText.ts'
import { mediaFields, pictureAt, pictureOf } from './pictures.ts'
import { subjectOf } from './subjectOf.ts'
import { greetingIn } from './textChanges.ts'

export interface MailPlan {
  words: MailWords
  /** The language of the greeting, headings and closing that are added to the words. */
  lang: MainLanguage
  /** The words or the e-mail are in another language than `lang`, so no greeting or closing is added. */
  isForeign?: boolean
  /** The language code of the whole e-mail, such as `de`. */
  mailLang: string
  picture?: Media
  posts?: Post[]
  /** URLs. The first one becomes a button, the others a list. */
  links?: string[]
  /** Texts that hint at the button's label, such as the brief. */
  wishes?: string[]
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

/** In characters. Longer paragraphs are split, because they are hard to read and a block's text has a limit. */
const LONG_PARAGRAPH = 500

/** Builds an e-mail in the business's colours and house style. The editor fills in the URLs of the pictures later. */
export function composeMail(services: RecordServices, workspace: string, plan: MailPlan): MailDocument {
  const { words, lang, isForeign = false, mailLang, picture, posts = [], links = [] } = plan
  const texts = TEXTS[lang]
  const { kit } = brandIn(services.records, workspace)
  const business = cleanBusinessName(services.records.readOrEmpty('workspaces', workspace).name)
  const theme = mailThemeFromKit({ ...brandStyleOf(kit) })
  const { logoMediaId } = brandStyleOf(kit)
  const media = logoMediaId ? pictureAt(services, workspace, logoMediaId) : undefined
  const logo = media ? { mediaId: media.id, w: 160, alt: business || 'Logo' } : null
  const { header } = partsOf({ theme, logo }, business)
  const style = houseStyle(services, workspace)

  const paragraphs = style
    .text(withoutHashtags(words.paragraphs.join('\n\n')))
    .split('\n\n')
    .flatMap((text) => (text.length > LONG_PARAGRAPH ? clearerText(text).split('\n\n') : text))
    .filter(Boolean)
  const news = isForeign ? business : texts.news(business)
  const [title = ''] = style.text(words.heading || news).split('\n\n')
  const subject = subjectOf(style.text(withoutHashtags(words.subject))) || title
  const preheader = words.preheader || news
  const plain = (t: string): MailParagraph => [{ t }]
  const [first, ...others] = links
  const website = websiteOf(services, workspace)
  const cards = posts.map((post) => {
    const shown = pictureOf(services, workspace, post)
    const caption = cutText(withoutHashtags(post.baseText ?? ''), MAIL_LIMITS.caption - 100)
    return {
      type: 'post',
      postId: post.id,
      caption,
      ...(shown && mediaFields(shown, caption)),
    }
  })
  const blocks = [
    header(),
    title && { type: 'heading', runs: [{ t: title }], size: 'xl', pad: 'l' },
    picture && { type: 'image', ...mediaFields(picture, subject) },
    {
      type: 'text',
      pad: 'm',
      paras: [
        ...(isForeign ? [] : [greetingIn(lang)]),
        ...paragraphs.map(plain),
        ...(others.length > 0 ? [{ list: 'bullet', items: others.map(linked) }] : []),
      ],
    },
    first && {
      type: 'button',
      label: buttonLabel(lang, { href: first, website, wishes: plan.wishes }),
      href: first,
      pad: 'm',
    },
    cards.length > 0 && { type: 'divider' },
    cards.length > 0 && { type: 'heading', level: 2, runs: [{ t: POSTS_HEADING[lang] }], pad: 'm' },
    cards.length > 1
      ? { type: 'columns', ratio: '1:1', cols: cards.map((card) => ({ blocks: [card] })), pad: 's' }
      : cards[0],
    business && !isForeign && { type: 'text', paras: [plain(`${texts.regards}\n${business}`)], pad: 'l' },
  ]
  return normalizeMail({
    subject,
    preheader: cutText(startOf(preheader, 1000).replace(/\s+/g, ' '), 100),
    lang: mailLang,
    theme,
    blocks: blocks.filter(Boolean),
  })
}

/** A link, labelled by the end of its path or else by its host. Example: "About us" for `/about-us`. */
function linked(href: string) {
  const { hostname = href, pathname = '' } = URL.canParse(href) ? new URL(href) : {}
  const page = /\/([a-z][a-z-]+)(?:\.html?)?\/?$/i.exec(pathname)?.[1]?.replaceAll('-', ' ')
  return [{ t: page ? page.charAt(0).toUpperCase() + page.slice(1) : hostname.replace(/^www\./, ''), href }]
}
