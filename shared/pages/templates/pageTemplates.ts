/*
 * Defines the page templates as data plus a `blocks` function that arranges the texts of one
 * language into blocks. The functions hold no wording of their own, so one layout serves all
 * languages. They leave out ids and other fields, which `normalizePage` adds later. Small helpers
 * build the blocks that several templates share.
 */
import type { HeroLayout, PageKind } from '../document/pageDocument.ts'
import type { PageStyle } from '../document/pageTheme.ts'
import type { TemplateCopy } from './copy/templateCopy.ts'
import { faqBlock, linksBlock, socialBlock, type TemplateBlock } from './templateBlocks.ts'

/**
 * Taken from the copy, so a template can't have an id without texts. The compiler doesn't demand
 * the reverse: a new key in `TemplateCopy` still needs an entry in `pageTemplates`.
 */
export type TemplateId = keyof TemplateCopy

/** A mapped type, so that `blocks` gets the texts of the template with this `id`. */
export type PageTemplate<Id extends TemplateId = TemplateId> = {
  /**
   * Makes one object type per id, and the index at the end turns them into a union. A plain
   * generic object would let `blocks` expect the texts of any template.
   */
  [One in Id]: {
    id: One
    kind: PageKind
    name: string
    style: PageStyle
    blocks: (copy: TemplateCopy[One]) => TemplateBlock[]
  }
}[Id]

/**
 * A link within the page. Each template that uses it also has a form block, and must keep it for
 * the link to have a target.
 */
const FORM_LINK = '#form'

/**
 * Callers can pass their whole `copy`, since only the three texts are read. Without `button` the
 * field is undefined, and without `href` the member has to choose where the button leads.
 */
const heroBlock = (
  layout: HeroLayout,
  { eyebrow, heading, text }: Record<'eyebrow' | 'heading' | 'text', string>,
  button?: { label: string; href?: string },
): TemplateBlock => ({ type: 'hero', layout, eyebrow, heading, text, button })

/**
 * Renames the keys of the copy to those of the block. The prefixed names keep the person quoted
 * apart from other names in the same copy.
 */
const quoteBlock = ({
  quote,
  qName,
  qDetail,
}: Record<'quote' | 'qName' | 'qDetail', string>): TemplateBlock => ({
  type: 'quote',
  text: quote,
  name: qName,
  detail: qDetail,
})

/** The template picker shows the templates in this order. */
export const pageTemplates: readonly PageTemplate[] = [
  {
    id: 'bio-minimal',
    kind: 'bio',
    name: 'Link in bio',
    style: 'minimal',
    // Writes the hero out because this copy has no eyebrow, which `heroBlock` requires.
    // `linksBlock` highlights the first link.
    blocks: ({ name, line, l1, l2, l3, l4 }) => [
      { type: 'hero', layout: 'avatar', heading: name, text: line },
      linksBlock(l1, l2, l3, l4),
      socialBlock('instagram', 'tiktok', 'youtube', 'email'),
    ],
  },
  {
    id: 'bio-photo',
    kind: 'bio',
    name: 'Link in bio, big photo',
    style: 'photo',
    // `linksBlock` takes labels only, so the items are written out to give the first link its
    // second line. That link must then be marked as featured here too.
    blocks: ({ eyebrow, name, line, l1, l1sub, l2, l3, l4, posts }) => [
      { type: 'hero', layout: 'cover', eyebrow, heading: name, text: line },
      {
        type: 'links',
        items: [{ label: l1, sub: l1sub, featured: true }, { label: l2 }, { label: l3 }, { label: l4 }],
      },
      { type: 'posts', heading: posts, count: 6 },
      socialBlock('instagram', 'tiktok', 'youtube', 'threads'),
    ],
  },
  {
    id: 'class-signup',
    kind: 'landing',
    name: 'Class or event signup',
    style: 'studio',
    // In each row `meta` is the label and `title` the value, such as `when` beside `whenV`. The
    // hero and the form share `cta`, so the button that leads to the form reads the same as the
    // one that sends it.
    blocks: (copy) => [
      heroBlock('split', copy, { label: copy.cta, href: FORM_LINK }),
      {
        type: 'list',
        layout: 'rows',
        heading: copy.infoH,
        items: [
          { meta: copy.when, title: copy.whenV },
          { meta: copy.where, title: copy.studio, text: copy.address },
          { meta: copy.bring, title: copy.bringV, text: copy.bringT },
          { meta: copy.price, title: copy.priceV },
        ],
      },
      quoteBlock(copy),
      { type: 'form', heading: copy.formH, text: copy.formT, button: copy.cta },
      faqBlock(copy.faqH, copy.answer, copy.q1, copy.q2, copy.q3),
      socialBlock('instagram', 'facebook', 'website'),
    ],
  },
  {
    id: 'lead-magnet',
    kind: 'landing',
    name: 'Free guide',
    style: 'editorial',
    // The list wants objects, so each of the four texts becomes the title of an item. Unlike the
    // class signup, the form has a button text of its own, `formB`.
    blocks: (copy) => [
      heroBlock('split', copy, { label: copy.cta, href: FORM_LINK }),
      {
        type: 'list',
        layout: 'checks',
        heading: copy.insideH,
        items: [copy.i1, copy.i2, copy.i3, copy.i4].map((title) => ({ title })),
      },
      quoteBlock(copy),
      { type: 'form', heading: copy.formH, text: copy.formT, button: copy.formB },
      { type: 'heading', eyebrow: copy.aboutE, text: copy.aboutName },
      { type: 'text', text: copy.aboutT },
    ],
  },
  {
    id: 'product-launch',
    kind: 'landing',
    name: 'Product launch',
    style: 'launch',
    // The index starts at 0, so the three cards get "01", "02" and "03". The zero is a fixed
    // prefix, which gives two digits for up to nine cards. All cards share the text `rT`, and both
    // buttons share `buy` but have no link yet.
    blocks: (copy) => [
      heroBlock('center', copy, { label: copy.buy }),
      { type: 'image', shape: 'wide', alt: copy.alt },
      {
        type: 'list',
        layout: 'cards',
        heading: copy.whyH,
        items: [copy.r1, copy.r2, copy.r3].map((title, index) => ({
          meta: `0${index + 1}`,
          title,
          text: copy.rT,
        })),
      },
      quoteBlock(copy),
      faqBlock(copy.faqH, copy.answer, copy.q1, copy.q2, copy.q3),
      { type: 'button', label: copy.buy },
    ],
  },
  {
    id: 'coach-booking',
    kind: 'landing',
    name: 'Coach or consultant',
    style: 'calm',
    // The three offers differ only in their titles. Price and description are the same placeholder
    // texts on each card, for the member to replace one by one.
    blocks: (copy) => [
      heroBlock('split', copy, { label: copy.cta }),
      {
        type: 'list',
        layout: 'cards',
        heading: copy.offersH,
        items: [copy.o1, copy.o2, copy.o3].map((title) => ({ meta: copy.price, title, text: copy.oT })),
      },
      quoteBlock(copy),
      { type: 'heading', eyebrow: copy.aboutE, text: copy.aboutName },
      { type: 'text', text: copy.aboutT },
      { type: 'button', label: copy.cta },
      socialBlock('linkedin', 'instagram', 'email'),
    ],
  },
  {
    id: 'studio-intro',
    kind: 'landing',
    name: 'Studio or gym intro offer',
    style: 'sport',
    // `cta` appears three times: on the hero button, as the form's heading and on its button.
    // Address and hours share one centred text block, and the line break keeps them on separate
    // lines.
    blocks: (copy) => [
      heroBlock('cover', copy, { label: copy.cta, href: FORM_LINK }),
      {
        type: 'list',
        layout: 'steps',
        heading: copy.stepsH,
        items: [
          { title: copy.s1, text: copy.s1T },
          { title: copy.s2, text: copy.s2T },
          { title: copy.s3, text: copy.s3T },
        ],
      },
      { type: 'image', shape: 'wide', alt: copy.alt },
      { type: 'form', heading: copy.cta, text: copy.formT, button: copy.cta },
      faqBlock(copy.faqH, copy.answer, copy.q1, copy.q2, copy.q3),
      { type: 'text', align: 'center', text: `${copy.address}\n${copy.hours}` },
      socialBlock('instagram', 'tiktok', 'facebook'),
    ],
  },
  {
    id: 'cafe-menu',
    kind: 'landing',
    name: 'Café or restaurant',
    style: 'menu',
    // The copy describes a single dish, which is repeated to make a menu of four. `Array.from`
    // calls the function for each row, so every row is an object of its own. The last row of the
    // opening hours holds the address, with `findL` as its label.
    blocks: (copy) => [
      heroBlock('split', copy, { label: copy.order }),
      {
        type: 'list',
        layout: 'menu',
        heading: copy.menuH,
        items: Array.from({ length: 4 }, () => ({ title: copy.dish, meta: copy.price, text: copy.dishT })),
      },
      { type: 'image', shape: 'square', alt: copy.alt },
      {
        type: 'list',
        layout: 'rows',
        heading: copy.hoursH,
        items: [
          { meta: copy.weekdays, title: copy.weekdayHours },
          { meta: copy.weekend, title: copy.weekendHours },
          { meta: copy.findL, title: copy.address },
        ],
      },
      { type: 'button', label: copy.map, variant: 'secondary' },
      socialBlock('instagram', 'facebook', 'tiktok'),
    ],
  },
  {
    id: 'newsletter',
    kind: 'landing',
    name: 'Newsletter',
    style: 'letter',
    // The hero has no button because the form follows directly. The form gets no heading, which
    // `normalizePage` turns into an empty one. One sample title fills all three rows of recent
    // letters.
    blocks: (copy) => [
      heroBlock('avatar', copy),
      { type: 'form', text: copy.formT, button: copy.formB },
      {
        type: 'list',
        layout: 'checks',
        heading: copy.recentH,
        items: Array.from({ length: 3 }, () => ({ title: copy.letter })),
      },
      quoteBlock(copy),
      socialBlock('x', 'threads', 'linkedin'),
    ],
  },
  {
    id: 'waitlist',
    kind: 'landing',
    name: 'Coming soon',
    style: 'night',
    // As in the newsletter, the form comes right after a hero without a button. A test counts the
    // ids of this template, so adding a block or a social link changes its expected number.
    blocks: (copy) => [
      heroBlock('center', copy),
      { type: 'form', heading: copy.formH, text: copy.formT, button: copy.formB },
      { type: 'spacer', size: 'm', line: true },
      { type: 'text', align: 'center', text: copy.who },
      socialBlock('instagram', 'tiktok', 'email'),
    ],
  },
]
