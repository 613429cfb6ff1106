import { shortText } from '../../../../shared/channels/platform.ts'
import { addMissingProtocol } from '../../../../shared/links.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import {
  findMailBlock,
  insertMailBlock,
  newMailBlock,
} from '../../../../shared/mail/document/blockChanges.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import {
  type HeadingBlock,
  type ImageBlock,
  isPictureBlock,
  type MailBlock,
  type MailDocument,
} from '../../../../shared/mail/document/mailDocument.ts'
import { headingMetricsOf } from '../../../../shared/mail/document/mailTheme.ts'
import { sanitizeMailHref } from '../../../../shared/mail/document/mailValues.ts'
import type { Media } from '../../../../shared/media/media.ts'
import { capitalize } from '../../capitalize.ts'
import { removeHashtags } from '../../manager/agent/changes/textChanges.ts'
import { listUnusedPictures, pickPicture } from '../../manager/week/pickPicture.ts'
import { chooseButtonLabel } from './chooseButtonLabel.ts'
import { type EditContext, getBlockText, isBodyText, type MailEdit, replaceBlock } from './editContext.ts'
import { isSignature } from './letterText.ts'
import { findPictureByName, findPostPicture, listRecentPosts, toImageFields } from './pictures.ts'
import { addChange } from './textEdits.ts'
import { websiteOf } from './websiteOf.ts'

interface Texts {
  bigger: string
  smaller: string
  noHeading: string
  biggest: string
  smallest: string
  pill: string
  square: string
  button: string
  noWebsite: string
  badAddress: string
  noOther: string
  full: string
  photo(post: string): string
  noPhoto: string
  named: string
  notNamed(words: string): string
  shown(name: string, words: string): string
  hasButton(label: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    bigger: 'The heading is bigger now.',
    smaller: 'The heading is smaller now.',
    noHeading: 'There is no heading. Add one first.',
    biggest: 'The heading is as big as it can be.',
    smallest: 'The heading is as small as it can be.',
    pill: 'The buttons are round now.',
    square: 'The buttons are square now.',
    button: 'There is a new button.',
    noWebsite: 'I do not know your website. Write its address in your brand voice, and try again.',
    badAddress: 'That is no address that a button can lead to. It begins with https://.',
    noOther: 'Your library has no other photo. Add one there, and try again.',
    full: 'There is no room for one more block there. Delete one first.',
    photo: (post) =>
      post ? `The photo from your post "${post}" is in the email.` : 'The photo is in the email.',
    noPhoto: 'I find no photo in the posts that have gone out. Choose one from your library.',
    named: 'The photo is in the email.',
    notNamed: (words) => `I find no photo in your library that is called "${words}".`,
    shown: (name, words) =>
      `The email already shows "${name}", and I find no other photo in your library that is called "${words}".`,
    hasButton: (label) => `The email already has a button that leads there: "${label}".`,
  },
  sv: {
    bigger: 'Rubriken är större nu.',
    smaller: 'Rubriken är mindre nu.',
    noHeading: 'Det finns ingen rubrik. Lägg till en först.',
    biggest: 'Rubriken är så stor den kan bli.',
    smallest: 'Rubriken är så liten den kan bli.',
    pill: 'Knapparna är runda nu.',
    square: 'Knapparna är fyrkantiga nu.',
    button: 'Det finns en ny knapp.',
    noWebsite:
      'Jag känner inte till er webbplats. Skriv adressen bland uppgifterna om hur ni låter och försök igen.',
    badAddress: 'Dit kan ingen knapp leda. Adressen ska börja med https://.',
    noOther: 'Det finns ingen annan bild i biblioteket. Lägg till en där och försök igen.',
    full: 'Det får inte plats fler block där. Ta bort ett först.',
    photo: (post) =>
      post ? `Bilden från ditt inlägg ”${post}” är med i mejlet.` : 'Bilden är med i mejlet.',
    noPhoto: 'Jag hittar ingen bild i de inlägg som har gått ut. Välj en ur biblioteket.',
    named: 'Bilden är med i mejlet.',
    notNamed: (words) => `Jag hittar ingen bild i biblioteket som heter ”${words}”.`,
    shown: (name, words) =>
      `Mejlet visar redan ”${name}”, och jag hittar ingen annan bild i biblioteket som heter ”${words}”.`,
    hasButton: (label) => `Mejlet har redan en knapp som leder dit: ”${label}”.`,
  },
}

/** The steps of "bigger" and "smaller", from the smallest heading to the largest. */
const HEADING_STEPS: Pick<HeadingBlock, 'level' | 'size'>[] = [
  { level: 2 },
  { level: 1 },
  { level: 1, size: 'xl' },
  { level: 1, size: 'xxl' },
]

/** The selected block, with the edits that this request has made so far. */
const findSelectedBlock = (mail: MailDocument, { selected }: EditContext): MailBlock | undefined =>
  walkMailBlocks(mail).find(([{ id }]) => id === selected?.id)?.[0]

/** `isNamed`: the request says "heading". Otherwise it only says "bigger", which means the selected block. */
export const resizeHeading =
  (step: 1 | -1, isNamed: boolean): MailEdit =>
  (work, around) => {
    const texts = TEXTS[around.lang]
    const selected = findSelectedBlock(work.mail, around)
    const headings = walkMailBlocks(work.mail).flatMap(([block]) => (block.type === 'heading' ? block : []))
    const heading = selected?.type === 'heading' ? selected : isNamed ? headings[0] : undefined
    if (!isNamed && !heading) return undefined
    if (!heading) return { ...work, problem: texts.noHeading }
    const sizes = HEADING_STEPS.map((one) => headingMetricsOf({ ...heading, size: undefined, ...one }).size)
    const next = HEADING_STEPS[sizes.indexOf(headingMetricsOf(heading).size) + step]
    if (!next) return { ...work, problem: step > 0 ? texts.biggest : texts.smallest }
    const { size: _, ...plain } = heading
    // A step with a `size` changes only the size, and not the level.
    const changed = { ...plain, ...next, ...(next.size && { level: heading.level }) }
    return addChange(work, replaceBlock(work.mail, changed), step > 0 ? texts.bigger : texts.smaller)
  }

export const setButtonRadius =
  (radius: number): MailEdit =>
  (work, { lang }) => {
    const { mail } = work
    const theme = { ...mail.theme, radius }
    const told = radius > 0 ? TEXTS[lang].pill : TEXTS[lang].square
    return mail.theme.radius === radius ? work : addChange(work, { ...mail, theme }, told)
  }

/** Whether a block can follow the last text: a signature, small print, social links, a divider or space. */
const isClosingBlock = (block: MailBlock): boolean =>
  ['social', 'spacer', 'divider'].includes(block.type) ||
  (block.type === 'text' && (block.style === 'small' || isSignature(getBlockText(block))))

/**
 * Inserts a block below `after`, with the same background, or else at the top. Undefined if there is no room for more
 * blocks.
 */
function insertAfter(mail: MailDocument, after: MailBlock | undefined, block: MailBlock) {
  const place = after && findMailBlock(mail.blocks, after.id)
  const background = after?.bg ? { bg: after.bg } : {}
  const position = place ? { ...place, index: place.index + 1 } : { index: 0 }
  const blocks = insertMailBlock(mail.blocks, { ...block, ...background }, position)
  return blocks.length === mail.blocks.length && !findMailBlock(blocks, block.id)
    ? undefined
    : { ...mail, blocks }
}

/** Moves a signature out of a longer text into a block of its own, so that a button fits above it. */
function splitOffSignature(mail: MailDocument): MailDocument {
  const last = mail.blocks.findLast((block) => !isClosingBlock(block))
  const signature = last?.type === 'text' && last.paras.length > 1 ? last.paras.at(-1) : undefined
  if (last?.type !== 'text' || !signature) return mail
  const apart = { ...last, id: newMailBlock('text').id, paras: [signature] }
  if (!isSignature(getBlockText(apart))) return mail
  const place = mail.blocks.indexOf(last)
  const blocks = mail.blocks.toSpliced(place, 1, { ...last, paras: last.paras.slice(0, -1) }, apart)
  return { ...mail, blocks }
}

/** The block to put a new button below: the selected one, unless that is the signature or below it. */
function findBlockAboveButton(mail: MailDocument, around: EditContext): MailBlock | undefined {
  const selected = findSelectedBlock(mail, around)
  const last = mail.blocks.findLast((block) => !isClosingBlock(block))
  const isBelow = !!selected && !!last && mail.blocks.indexOf(selected) > mail.blocks.indexOf(last)
  return selected && !isBelow ? selected : last
}

const isSamePage = (one: string, other: string): boolean => {
  const [page, otherPage] = [one, other].map((href) => href.replace(/^https?:\/\/(?:www\.)?|\/$/gi, ''))
  return page === otherPage
}

/** Adds a button. Without a URL, it links to the business's website. */
export const addButton =
  (label: string, address: string): MailEdit =>
  (work, around) => {
    const texts = TEXTS[around.lang]
    const { mail } = work
    const website = websiteOf(around.services, around.workspace)
    const href = sanitizeMailHref(address ? addMissingProtocol(address) : website)
    if (!href) return { ...work, problem: address ? texts.badAddress : texts.noWebsite }
    const same = walkMailBlocks(mail).flatMap(([block]) =>
      block.type === 'button' && isSamePage(block.href, href) && (!label || label === block.label)
        ? block
        : [],
    )[0]
    if (same) return { ...work, alreadyDone: texts.hasButton(same.label) }
    const button = {
      ...newMailBlock('button'),
      label: label || around.added?.toWebsite || chooseButtonLabel(around.mailLang, { href, website }),
      href,
      pad: 'm',
    } as MailBlock
    const opened = splitOffSignature(mail)
    const changed = insertAfter(opened, findBlockAboveButton(opened, around), button)
    return changed ? addChange(work, changed, texts.button) : { ...work, problem: texts.full }
  }

interface Picture {
  media: Media
  /** Alt text for a picture that has none. */
  defaultAlt: string
  summary: string
  /** Never replaces a picture, but may fill an empty block. */
  isMore?: boolean
}

/**
 * Shows a picture in the selected image block, the first empty one or the first of all. Without any, it adds a block
 * below the selected block or the heading. Undefined if there is no room for it.
 */
function placePicture(
  mail: MailDocument,
  around: EditContext,
  { media, defaultAlt, isMore = false }: Picture,
): MailDocument | undefined {
  const selected = findSelectedBlock(mail, around)
  const images = walkMailBlocks(mail).flatMap(([block]) => (block.type === 'image' ? block : []))
  const isEmpty = ({ mediaId, src }: ImageBlock) => !mediaId && !src
  const meant = selected?.type === 'image' && (!isMore || isEmpty(selected)) ? selected : undefined
  const place = meant ?? images.find(isEmpty) ?? (isMore ? undefined : images[0])
  if (place?.mediaId === media.id) return mail
  const fields = toImageFields(media, defaultAlt)
  if (place) return replaceBlock(mail, { ...place, ...fields, decorative: false })
  const block = { ...newMailBlock('image'), ...fields } as ImageBlock
  const after = selected ?? mail.blocks.find(({ type }) => type === 'heading') ?? mail.blocks.find(isBodyText)
  return insertAfter(mail, after ?? mail.blocks[0], block)
}

/** `find` returns the picture, or a sentence that says why there is none. */
const showPicture =
  (find: (around: EditContext, mail: MailDocument) => Picture | string): MailEdit =>
  (work, around) => {
    const found = find(around, work.mail)
    if (typeof found === 'string') return { ...work, problem: found }
    const changed = placePicture(work.mail, around, found)
    if (!changed) return { ...work, problem: TEXTS[around.lang].full }
    return changed === work.mail ? work : addChange(work, changed, found.summary)
  }

export const showLatestPostPhoto: MailEdit = showPicture(({ services, workspace, lang }) => {
  for (const post of listRecentPosts(services, workspace)) {
    const media = findPostPicture(services, workspace, post)
    if (!media) continue
    const about = removeHashtags(post.baseText ?? '')
    return { media, defaultAlt: about, summary: TEXTS[lang].photo(shortText(about, 40)) }
  }
  return TEXTS[lang].noPhoto
})

const picturesIn = (mail: MailDocument): string[] =>
  walkMailBlocks(mail).flatMap(([block]) => (isPictureBlock(block) && block.mediaId) || [])

export const showPhotoByName = (words: string, { isMore }: { isMore: boolean }): MailEdit =>
  showPicture(({ services, workspace, lang }, mail) => {
    const texts = TEXTS[lang]
    const shown = picturesIn(mail)
    const media = findPictureByName(services, workspace, words, shown)
    if (!media) return texts.notNamed(words)
    if (shown.includes(media.id)) return texts.shown(media.name || media.altText || words, words)
    return { media, defaultAlt: capitalize(words), summary: texts.named, isMore }
  })

/**
 * Shows a picture that the e-mail doesn't have yet: one that fits the subject and the headings, or else the latest in
 * the library.
 */
export const showLibraryPhoto = ({ isMore }: { isMore: boolean }): MailEdit =>
  showPicture(({ services, workspace, lang }, mail) => {
    const shown = picturesIn(mail)
    const others = listUnusedPictures(services, workspace, []).filter(({ id }) => !shown.includes(id))
    const headings = walkMailBlocks(mail).map(([block]) =>
      block.type === 'heading' ? getBlockText(block) : '',
    )
    const [latest] = others
    const [fitting] = pickPicture([mail.subject, ...headings].join(' '), [...others])
    const media = others.find(({ id }) => id === fitting) ?? latest
    return media ? { media, defaultAlt: '', summary: TEXTS[lang].named, isMore } : TEXTS[lang].noOther
  })
