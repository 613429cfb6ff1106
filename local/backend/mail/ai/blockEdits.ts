/*
 * Builds edits that change single blocks of a mail, or its subject and theme. The exported
 * factories return a `MailEdit`: a function that takes the mail and its context and gives back the
 * document, or a sentence for the member when the edit can't be made. Edits of an existing block
 * find it with `findBlock`, where the selection comes first. New blocks go through `insertBlock`,
 * which chooses their place.
 */
import { addMissingProtocol } from '../../../../shared/links.ts'
import type { Locale, MainLanguage } from '../../../../shared/locales.ts'
import {
  findMailBlock,
  insertMailBlock,
  newMailBlock,
  patchMailBlock,
  removeMailBlock,
} from '../../../../shared/mail/document/blockChanges.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import {
  type HeadingBlock,
  isPictureBlock,
  type MailBlock,
  type MailDocument,
} from '../../../../shared/mail/document/mailDocument.ts'
import { sanitizeMailHref } from '../../../../shared/mail/document/mailValues.ts'
import type { Media } from '../../../../shared/media/media.ts'
import { listUnusedPictures, removeMatchingPicture } from '../../manager/week/removeMatchingPicture.ts'
import type { EditContext, MailEdit } from './mailEdit.ts'
import { MAIL_SENTENCES } from './mailSentences.ts'
import { findPostPicture, listRecentPosts, toImageFields } from './pictures.ts'
import { websiteOf } from './websiteOf.ts'

const TEXTS: Record<MainLanguage, { noWebsite: string; noPhoto: string }> = {
  en: {
    noWebsite: 'I do not know your website. Write its address in your brand voice, and try again.',
    noPhoto: 'I find no such photo.',
  },
  sv: {
    noWebsite:
      'Jag känner inte till er webbplats. Skriv adressen bland uppgifterna om hur ni låter och försök igen.',
    noPhoto: 'Jag hittar ingen sådan bild.',
  },
}

/**
 * Picks one member of the union by its type, so that `BlockOf<'heading'>` has the fields of a
 * heading.
 */
type BlockOf<Type> = Extract<MailBlock, { type: Type }>

/** The selected block or, if it has another type, the first block of this type. */
function findBlock<Type extends MailBlock['type']>(
  mail: MailDocument,
  { selected }: EditContext,
  type: Type,
): BlockOf<Type> | undefined {
  const isFitting = (block?: MailBlock): block is BlockOf<Type> => block?.type === type
  return isFitting(selected)
    ? selected
    : walkMailBlocks(mail)
        .map(([block]) => block)
        .find(isFitting)
}

/** Makes the edit as if the block of this type was selected. */
export const editBlock =
  (type: MailBlock['type'], edit: MailEdit): MailEdit =>
  (mail, context) =>
    edit(mail, { ...context, selected: findBlock(mail, context, type) })

/**
 * Without a block the same mail comes back, so an edit for a type that the mail lacks changes
 * nothing.
 */
const patchBlock = (mail: MailDocument, block: MailBlock | undefined, patch: object): MailDocument =>
  block ? { ...mail, blocks: patchMailBlock(mail.blocks, block.id, patch) } : mail

export const removeBlock =
  (type: MailBlock['type']): MailEdit =>
  (mail, context) => {
    const block = findBlock(mail, context, type)
    return block ? { ...mail, blocks: removeMailBlock(mail.blocks, block.id) } : mail
  }

/** `words` replace the e-mail's subject, or the text of a heading or button. */
export const setWords =
  (part: 'subject' | 'heading' | 'button', words: string): MailEdit =>
  (mail, context) =>
    part === 'subject'
      ? { ...mail, subject: words }
      : patchBlock(
          mail,
          findBlock(mail, context, part),
          part === 'button' ? { label: words } : { runs: [{ t: words }] },
        )

/**
 * From smallest to largest. `resizeHeading` moves by one place, so the order matters.
 */
const HEADING_SIZES: Pick<HeadingBlock, 'level' | 'size'>[] = [
  { level: 2 },
  { level: 1 },
  { level: 1, size: 'xl' },
  { level: 1, size: 'xxl' },
]

export const resizeHeading =
  (step: 1 | -1): MailEdit =>
  (mail, context) => {
    const heading = findBlock(mail, context, 'heading')
    // A set `size` decides before the level, because three entries share level 1. Without a
    // heading nothing matches, and `patchBlock` then leaves the mail alone.
    const index = HEADING_SIZES.findIndex(({ level, size }) =>
      heading?.size ? size === heading.size : level === heading?.level,
    )
    // Past either end there is no entry: a step up from 'xxl' asks for index 4, a step down from
    // level 2 for index -1. The mail then stays as it is.
    const next = HEADING_SIZES[index + step]
    // `size: undefined` comes first, so a size in `next` overrides it. Without it, a step down
    // from 'xl' to plain level 1 would leave the old size in place.
    return next ? patchBlock(mail, heading, { size: undefined, ...next }) : mail
  }

export const setButtonRadius =
  (radius: number): MailEdit =>
  (mail) => ({ ...mail, theme: { ...mail.theme, radius } })

/** Below the selected block, or else below the first block of the given type, or else at the end. */
function insertBlock(
  mail: MailDocument,
  { selected }: EditContext,
  block: MailBlock,
  type: 'heading' | 'text',
) {
  // An 'eyebrow' block is passed over even if its type fits, so the new block goes below the first
  // ordinary heading or text.
  const isFitting = (one: MailBlock) => one.type === type && !('style' in one && one.style === 'eyebrow')
  const above = selected ?? mail.blocks.find(isFitting) ?? mail.blocks.at(-1)
  // Index -1 stands for no block found, so the new one lands at 0. Otherwise it goes right after
  // the one above: index 2 becomes 3, with the rest of the place unchanged.
  const { index, ...place } = findMailBlock(mail.blocks, above?.id) ?? { index: -1 }
  // The new block takes over `bg` from the one above, so the two match.
  const blocks = insertMailBlock(mail.blocks, { ...block, bg: above?.bg }, { ...place, index: index + 1 })
  return { ...mail, blocks }
}

export const addButton =
  (label: string, url: string): MailEdit =>
  (mail, context) => {
    // A given address gets a protocol if it has none; an empty one falls back to the workspace's
    // website.
    const href = sanitizeMailHref(
      url ? addMissingProtocol(url) : websiteOf(context.services, context.workspace),
    )
    // The sentence is returned in place of a document, and no button is added.
    if (!href) return TEXTS[context.lang].noWebsite
    const fields = { label: label || chooseButtonLabel(href, context.textLang), href }
    return insertBlock(mail, context, { ...newMailBlock('button'), ...fields } as MailBlock, 'text')
  }

/** `about` says what the e-mail is for, such as "get people to book a class". */
export function chooseButtonLabel(href: string, lang: Locale, about = ''): string {
  const { book, visitWebsite, readMore } = MAIL_SENTENCES[lang]
  // Tested first, so it wins over the two labels below. Example: a path with 'boka-tid' gives the
  // booking label, and so does the purpose 'get people to book a class'.
  if (/bo(?:ok|ka)/i.test(`${href} ${about}`)) return book
  // The pattern fits a bare host with at most one slash after it, so a home page gets
  // `visitWebsite` and a deeper path `readMore`.
  return /^https?:\/\/[^/]+\/?$/i.test(href) ? visitWebsite : readMore
}

/** `add` leaves the pictures of the e-mail as they are, but fills an empty place. */
export type PhotoUse = 'add' | 'replace'

/**
 * `findPhoto` runs with the edit and not when the edit is built, so it sees the mail as it is
 * then.
 */
const showPhoto =
  (use: PhotoUse, findPhoto: (mail: MailDocument, context: EditContext) => Media | undefined): MailEdit =>
  (mail, context) => {
    const photo = findPhoto(mail, context)
    if (!photo) return TEXTS[context.lang].noPhoto
    const images = walkMailBlocks(mail).flatMap(([block]) => (block.type === 'image' ? block : []))
    // A place is empty only if it has neither `mediaId` nor `src`; an image with just a `src` is
    // kept.
    const empty = images.find(({ mediaId, src }) => !mediaId && !src)
    const replaced = use === 'replace' ? findBlock(mail, context, 'image') : undefined
    const fields = toImageFields(photo)
    // A new image is inserted if 'add' finds no empty place or 'replace' finds no image at all. It
    // goes below the selected block, or else below the first heading.
    return (replaced ?? empty)
      ? patchBlock(mail, replaced ?? empty, fields)
      : insertBlock(mail, context, { ...newMailBlock('image'), ...fields } as MailBlock, 'heading')
  }

/**
 * Posts without a picture are skipped, so the photo may come from a later post in the list than
 * the first.
 */
export const showLatestPostPhoto = (use: PhotoUse): MailEdit =>
  showPhoto(use, (_, { services, workspace }) =>
    listRecentPosts(services, workspace)
      .map((post) => findPostPicture(services, workspace, post))
      .find(Boolean),
  )

/** Shows another photo than before. */
export const showLibraryPhoto = (use: PhotoUse, name = ''): MailEdit =>
  showPhoto(use, (mail, { services, workspace }) => {
    // Blocks that aren't pictures put false in this list, which equals no photo's id.
    const shown = walkMailBlocks(mail).map(([block]) => isPictureBlock(block) && block.mediaId)
    const photos = listUnusedPictures(services, workspace, []).filter(({ id }) => !shown.includes(id))
    if (!name) return photos[0]
    // Gets a copy of the array, since the next line still has to find the photo in `photos`.
    // Photos that the mail already shows can't match, even by name.
    const [id] = removeMatchingPicture(name, [...photos])
    return photos.find((photo) => photo.id === id)
  })
