/*
 * Builds a complete e-mail from plain text and optional extras. Hashtags go and the house style is
 * applied before the text is split into sentences. The first sentence supplies the heading and
 * subject where it is short enough, and the others form the body. Greeting, picture, links,
 * button, posts and sign-off are placed around that body, and `normalizeMail` turns the result
 * into the returned document.
 */
import { withBrandDefaults } from '../../../../shared/brand/kit.ts'
import type { Locale } from '../../../../shared/locales.ts'
import { cleanBusinessName } from '../../../../shared/mail/businessName.ts'
import { MAIL_LIMITS, type MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { parseMailText } from '../../../../shared/mail/document/mailMarkup.ts'
import { mailThemeFromKit } from '../../../../shared/mail/document/mailTheme.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { buildStarterParts } from '../../../../shared/mail/starters/buildStarter.ts'
import type { Media } from '../../../../shared/media/media.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'
import { loadBrand } from '../../../brandRecord.ts'
import type { RecordServices } from '../../../services.ts'
import { ADDED_SENTENCES } from '../../ai/addedSentences.ts'
import { isGreeting, removeHashtags } from '../../ai/rewriteText.ts'
import { splitSentences } from '../../ai/splitSentences.ts'
import { loadHouseStyle } from '../../brand/loadHouseStyle.ts'
import { MAIL_SENTENCES } from './mailSentences.ts'
import { findPicture, findPostPicture, toImageFields } from './pictures.ts'
import { makeClearer } from './rewriteMail.ts'

interface MailIngredients {
  text: string
  /**
   * Selects the greeting, sign-off and other fixed sentences, whereas `mailLang` only sets the
   * `lang` of the result.
   */
  textLang: Locale
  /** The e-mail's language code. Defaults to the language of the text. */
  mailLang?: string
  picture?: Media
  posts?: Post[]
  button?: { label: string; href: string }
  /** More URLs, for a list. */
  links?: string[]
}

/** In characters. A longer first sentence is no heading. */
const MAX_HEADING_LENGTH = 70

const MAX_PARAGRAPH_LENGTH = 600

/**
 * Drops a single final full stop but keeps an ellipsis: "We are open." loses its stop, "Soon..."
 * stays as it is.
 */
export const removeFullStop = (sentence: string): string => sentence.trim().replace(/(?<!\.)\.$/, '')

const splitLongParagraph = (text: string): string[] =>
  text.length > MAX_PARAGRAPH_LENGTH ? makeClearer(text).split('\n\n') : [text]

/** The pictures have no URLs yet. The editor adds them. */
export function composeMail(
  services: RecordServices,
  workspace: string,
  { text, textLang, mailLang = textLang, picture, posts = [], button, links = [] }: MailIngredients,
): MailDocument {
  const { greeting, regards, news, latestPosts } = MAIL_SENTENCES[textLang]
  const kit = withBrandDefaults(loadBrand(services.records, workspace).kit)
  const business = cleanBusinessName(services.records.readOrEmpty('workspaces', workspace).name)
  const theme = mailThemeFromKit({ ...kit })
  const media = kit.logoMediaId ? findPicture(services, workspace, kit.logoMediaId) : undefined
  const logo = media ? { mediaId: media.id, w: 160, alt: business || 'Logo' } : null

  // A greeting is dropped only if another sentence follows, so a text that is just "Hello!" still
  // has a first sentence.
  const said = splitSentences(loadHouseStyle(services, workspace).applyRules(removeHashtags(text)))
  // The e-mail has its own greeting.
  const [first = '', ...rest] = said.length > 1 && isGreeting(said[0] ?? '') ? said.slice(1) : said
  // With 70 characters or fewer the first sentence moves out of the body into the heading. With 71
  // it stays in the body, under a general news heading.
  const isHeading = first.length <= MAX_HEADING_LENGTH
  const heading = isHeading ? removeFullStop(first) : news(business)
  // Measured against its own limit, so the subject can differ from the heading.
  const subject = first.length <= MAIL_LIMITS.subject ? removeFullStop(first) : heading
  // Joined without a separator, so the sentences must bring their own spaces and blank lines,
  // which later separate the paragraphs. A text of one short sentence leaves nothing here and gets
  // the added closing sentence.
  const body = (isHeading ? rest : [first, ...rest]).join('') || ADDED_SENTENCES[textLang].seeYou
  const cards = posts.map((post) => {
    const postPicture = findPostPicture(services, workspace, post)
    const caption = truncateAtWord(removeHashtags(post.baseText ?? ''), MAIL_LIMITS.caption)
    return { type: 'post', postId: post.id, caption, ...(postPicture && toImageFields(postPicture, caption)) }
  })
  // Absent parts leave falsy entries, which the filter at the end removes. Two posts stand side by
  // side in columns, while a single post is placed directly in the list.
  const blocks = [
    buildStarterParts({ theme, logo }, business).header(),
    { type: 'heading', runs: [{ t: heading }], size: 'xl', pad: 'l' },
    picture && { type: 'image', ...toImageFields(picture, subject) },
    {
      type: 'text',
      pad: 'm',
      paras: [
        ...parseMailText(greeting),
        ...body
          .split(/\n{2,}/)
          .flatMap(splitLongParagraph)
          .map((t) => [{ t: t.trim() }]),
        ...(links.length > 0 ? [{ list: 'bullet', items: links.map((href) => [{ t: href, href }]) }] : []),
      ],
    },
    button && { type: 'button', ...button, pad: 'm' },
    ...(cards.length > 0
      ? [{ type: 'divider' }, { type: 'heading', level: 2, runs: [{ t: latestPosts }], pad: 'm' }]
      : []),
    cards.length > 1
      ? { type: 'columns', ratio: '1:1', cols: cards.map((card) => ({ blocks: [card] })), pad: 's' }
      : cards[0],
    business && { type: 'text', paras: [[{ t: `${regards}\n${business}` }]], pad: 'l' },
  ]
  // Comes from the body, so a first sentence that became the heading isn't repeated in the
  // preview.
  const [preheader = ''] = splitSentences(body)
  return normalizeMail({
    subject,
    preheader: truncateAtWord(preheader.trim(), MAIL_LIMITS.preheader),
    lang: mailLang,
    theme,
    blocks: blocks.filter(Boolean),
  })
}
