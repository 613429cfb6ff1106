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
import { listUnusedPictures, removeMatchingPicture } from '../../manager/week/removeMatchingPicture.ts'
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
  buttonsRound: string
  buttonsSquare: string
  buttonAdded: string
  noWebsite: string
  invalidUrl: string
  noOtherPhoto: string
  noRoom: string
  postPhotoAdded(post: string): string
  noPostPhoto: string
  photoAdded: string
  photoNotFound(words: string): string
  photoAlreadyShown(name: string, words: string): string
  hasButton(label: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    bigger: 'The heading is bigger now.',
    smaller: 'The heading is smaller now.',
    noHeading: 'There is no heading. Add one first.',
    biggest: 'The heading is as big as it can be.',
    smallest: 'The heading is as small as it can be.',
    buttonsRound: 'The buttons are round now.',
    buttonsSquare: 'The buttons are square now.',
    buttonAdded: 'There is a new button.',
    noWebsite: 'I do not know your website. Write its address in your brand voice, and try again.',
    invalidUrl: 'That is no address that a button can lead to. It begins with https://.',
    noOtherPhoto: 'Your library has no other photo. Add one there, and try again.',
    noRoom: 'There is no room for one more block there. Delete one first.',
    postPhotoAdded: (post) =>
      post ? `The photo from your post "${post}" is in the email.` : 'The photo is in the email.',
    noPostPhoto: 'I find no photo in the posts that have gone out. Choose one from your library.',
    photoAdded: 'The photo is in the email.',
    photoNotFound: (words) => `I find no photo in your library that is called "${words}".`,
    photoAlreadyShown: (name, words) =>
      `The email already shows "${name}", and I find no other photo in your library that is called "${words}".`,
    hasButton: (label) => `The email already has a button that leads there: "${label}".`,
  },
  sv: {
    bigger: 'Rubriken är större nu.',
    smaller: 'Rubriken är mindre nu.',
    noHeading: 'Det finns ingen rubrik. Lägg till en först.',
    biggest: 'Rubriken är så stor den kan bli.',
    smallest: 'Rubriken är så liten den kan bli.',
    buttonsRound: 'Knapparna är runda nu.',
    buttonsSquare: 'Knapparna är fyrkantiga nu.',
    buttonAdded: 'Det finns en ny knapp.',
    noWebsite:
      'Jag känner inte till er webbplats. Skriv adressen bland uppgifterna om hur ni låter och försök igen.',
    invalidUrl: 'Dit kan ingen knapp leda. Adressen ska börja med https://.',
    noOtherPhoto: 'Det finns ingen annan bild i biblioteket. Lägg till en där och försök igen.',
    noRoom: 'Det får inte plats fler block där. Ta bort ett först.',
    postPhotoAdded: (post) =>
      post ? `Bilden från ditt inlägg ”${post}” är med i mejlet.` : 'Bilden är med i mejlet.',
    noPostPhoto: 'Jag hittar ingen bild i de inlägg som har gått ut. Välj en ur biblioteket.',
    photoAdded: 'Bilden är med i mejlet.',
    photoNotFound: (words) => `Jag hittar ingen bild i biblioteket som heter ”${words}”.`,
    photoAlreadyShown: (name, words) =>
      `Mejlet visar redan ”${name}”, och jag hittar ingen annan bild i biblioteket som heter ”${words}”.`,
    hasButton: (label) => `Mejlet har redan en knapp som leder dit: ”${label}”.`,
  },
}

const HEADING_STEPS: Pick<HeadingBlock, 'level' | 'size'>[] = [
  { level: 2 },
  { level: 1 },
  { level: 1, size: 'xl' },
  { level: 1, size: 'xxl' },
]

/** Looks the selected block up again, since earlier edits of the same request may have changed it. */
const findSelectedBlock = (mail: MailDocument, { selected }: EditContext): MailBlock | undefined =>
  walkMailBlocks(mail).find(([{ id }]) => id === selected?.id)?.[0]

/**
 * `isNamed`: the request says "heading", so one is changed even if none is selected. "Make it bigger" changes only a
 * selected heading.
 */
export const resizeHeading =
  (step: 1 | -1, isNamed: boolean): MailEdit =>
  (progress, context) => {
    const texts = TEXTS[context.lang]
    const selected = findSelectedBlock(progress.mail, context)
    const headings = walkMailBlocks(progress.mail).flatMap(([block]) =>
      block.type === 'heading' ? block : [],
    )
    const heading = selected?.type === 'heading' ? selected : isNamed ? headings[0] : undefined
    if (!isNamed && !heading) return undefined
    if (!heading) return { ...progress, problem: texts.noHeading }
    const sizes = HEADING_STEPS.map((one) => headingMetricsOf({ ...heading, size: undefined, ...one }).size)
    const next = HEADING_STEPS[sizes.indexOf(headingMetricsOf(heading).size) + step]
    if (!next) return { ...progress, problem: step > 0 ? texts.biggest : texts.smallest }
    const { size: _, ...headingWithoutSize } = heading
    // An entry of `HEADING_STEPS` with a `size` changes only the size. The heading keeps its level.
    const changed = { ...headingWithoutSize, ...next, ...(next.size && { level: heading.level }) }
    return addChange(progress, replaceBlock(progress.mail, changed), step > 0 ? texts.bigger : texts.smaller)
  }

export const setButtonRadius =
  (radius: number): MailEdit =>
  (progress, { lang }) => {
    const { mail } = progress
    const theme = { ...mail.theme, radius }
    const summary = radius > 0 ? TEXTS[lang].buttonsRound : TEXTS[lang].buttonsSquare
    return mail.theme.radius === radius ? progress : addChange(progress, { ...mail, theme }, summary)
  }

const isClosingBlock = (block: MailBlock): boolean =>
  ['social', 'spacer', 'divider'].includes(block.type) ||
  (block.type === 'text' && (block.style === 'small' || isSignature(getBlockText(block))))

/** Without `after`, the block goes to the top. Returns undefined if there is no room for more blocks. */
function insertAfter(mail: MailDocument, after: MailBlock | undefined, block: MailBlock) {
  const afterPosition = after && findMailBlock(mail.blocks, after.id)
  const background = after?.bg ? { bg: after.bg } : {}
  const position = afterPosition ? { ...afterPosition, index: afterPosition.index + 1 } : { index: 0 }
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
  const signatureBlock = { ...last, id: newMailBlock('text').id, paras: [signature] }
  if (!isSignature(getBlockText(signatureBlock))) return mail
  const index = mail.blocks.indexOf(last)
  const blocks = mail.blocks.toSpliced(index, 1, { ...last, paras: last.paras.slice(0, -1) }, signatureBlock)
  return { ...mail, blocks }
}

/** A new button goes below the selected block, but above the closing blocks at the end, such as a signature. */
function findBlockAboveButton(mail: MailDocument, context: EditContext): MailBlock | undefined {
  const selected = findSelectedBlock(mail, context)
  const last = mail.blocks.findLast((block) => !isClosingBlock(block))
  const isBelow = !!selected && !!last && mail.blocks.indexOf(selected) > mail.blocks.indexOf(last)
  return selected && !isBelow ? selected : last
}

const isSamePage = (url: string, otherUrl: string): boolean => {
  const [page, otherPage] = [url, otherUrl].map((href) => href.replace(/^https?:\/\/(?:www\.)?|\/$/gi, ''))
  return page === otherPage
}

export const addButton =
  (label: string, url: string): MailEdit =>
  (progress, context) => {
    const texts = TEXTS[context.lang]
    const { mail } = progress
    const website = websiteOf(context.services, context.workspace)
    const href = sanitizeMailHref(url ? addMissingProtocol(url) : website)
    if (!href) return { ...progress, problem: url ? texts.invalidUrl : texts.noWebsite }
    const existingButton = walkMailBlocks(mail).flatMap(([block]) =>
      block.type === 'button' && isSamePage(block.href, href) && (!label || label === block.label)
        ? block
        : [],
    )[0]
    if (existingButton) return { ...progress, alreadyDone: texts.hasButton(existingButton.label) }
    const button = {
      ...newMailBlock('button'),
      label:
        label || context.foreignTexts?.websiteLabel || chooseButtonLabel(context.mailLang, { href, website }),
      href,
      pad: 'm',
    } as MailBlock
    const mailWithRoom = splitOffSignature(mail)
    const changed = insertAfter(mailWithRoom, findBlockAboveButton(mailWithRoom, context), button)
    return changed ? addChange(progress, changed, texts.buttonAdded) : { ...progress, problem: texts.noRoom }
  }

interface PictureToShow {
  media: Media
  defaultAlt: string
  summary: string
  /** The picture replaces no other one, but may fill an empty image block. */
  isAdditional?: boolean
}

/**
 * Shows the picture in an existing image block, or else in a new one. Returns `mail` itself if the picture is there
 * already, and undefined if there is no room for a new block.
 */
function placePicture(
  mail: MailDocument,
  context: EditContext,
  { media, defaultAlt, isAdditional = false }: PictureToShow,
): MailDocument | undefined {
  const selected = findSelectedBlock(mail, context)
  const images = walkMailBlocks(mail).flatMap(([block]) => (block.type === 'image' ? block : []))
  const isEmpty = ({ mediaId, src }: ImageBlock) => !mediaId && !src
  const selectedImage =
    selected?.type === 'image' && (!isAdditional || isEmpty(selected)) ? selected : undefined
  const target = selectedImage ?? images.find(isEmpty) ?? (isAdditional ? undefined : images[0])
  if ((isAdditional ? images : [target]).some((image) => image?.mediaId === media.id)) return mail
  const fields = toImageFields(media, defaultAlt)
  if (target) return replaceBlock(mail, { ...target, ...fields, decorative: false })
  const block = { ...newMailBlock('image'), ...fields } as ImageBlock
  const after = selected ?? mail.blocks.find(({ type }) => type === 'heading') ?? mail.blocks.find(isBodyText)
  return insertAfter(mail, after ?? mail.blocks[0], block)
}

/** `find` returns the picture, or a sentence that says why there is none. */
const showPicture =
  (find: (context: EditContext, mail: MailDocument) => PictureToShow | string): MailEdit =>
  (progress, context) => {
    const picture = find(context, progress.mail)
    if (typeof picture === 'string') return { ...progress, problem: picture }
    const changed = placePicture(progress.mail, context, picture)
    if (!changed) return { ...progress, problem: TEXTS[context.lang].noRoom }
    return changed === progress.mail ? progress : addChange(progress, changed, picture.summary)
  }

export const showLatestPostPhoto = ({ isAdditional }: { isAdditional: boolean }): MailEdit =>
  showPicture(({ services, workspace, lang }) => {
    for (const post of listRecentPosts(services, workspace)) {
      const media = findPostPicture(services, workspace, post)
      if (!media) continue
      const postText = removeHashtags(post.baseText ?? '')
      const summary = TEXTS[lang].postPhotoAdded(shortText(postText, 40))
      return { media, defaultAlt: postText, summary, isAdditional }
    }
    return TEXTS[lang].noPostPhoto
  })

const listPictureIds = (mail: MailDocument): string[] =>
  walkMailBlocks(mail).flatMap(([block]) => (isPictureBlock(block) && block.mediaId) || [])

export const showPhotoByName = (photoName: string, { isAdditional }: { isAdditional: boolean }): MailEdit =>
  showPicture(({ services, workspace, lang }, mail) => {
    const texts = TEXTS[lang]
    const shownIds = listPictureIds(mail)
    const media = findPictureByName(services, workspace, photoName, shownIds)
    if (!media) return texts.photoNotFound(photoName)
    if (shownIds.includes(media.id))
      return texts.photoAlreadyShown(media.name || media.altText || photoName, photoName)
    return { media, defaultAlt: capitalize(photoName), summary: texts.photoAdded, isAdditional }
  })

export const showLibraryPhoto = ({ isAdditional }: { isAdditional: boolean }): MailEdit =>
  showPicture(({ services, workspace, lang }, mail) => {
    const shownIds = listPictureIds(mail)
    const unusedPictures = listUnusedPictures(services, workspace, []).filter(
      ({ id }) => !shownIds.includes(id),
    )
    const headings = walkMailBlocks(mail).map(([block]) =>
      block.type === 'heading' ? getBlockText(block) : '',
    )
    const [latest] = unusedPictures
    const [fittingId] = removeMatchingPicture([mail.subject, ...headings].join(' '), [...unusedPictures])
    const media = unusedPictures.find(({ id }) => id === fittingId) ?? latest
    return media
      ? { media, defaultAlt: '', summary: TEXTS[lang].photoAdded, isAdditional }
      : TEXTS[lang].noOtherPhoto
  })
