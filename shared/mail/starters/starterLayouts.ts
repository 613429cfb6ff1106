/*
 * Arranges the copy of each kind of starter into a list of blocks. A layout is a plain function of
 * the copy and the business's parts, so it holds no state and knows neither the language nor the
 * theme. Parts that the business lacks arrive as null and stay in the list until `numberBlocks`
 * drops them. A coloured panel is no block of its own: it is a run of neighbouring blocks with the
 * same `bg`, with spacers as its upper and lower edge. A block without that `bg` would cut the
 * panel in two.
 */
import type { StarterCopy } from './copy/starterCopy.ts'
import {
  type ButtonOptions,
  columns,
  divider,
  heading,
  type LogoOptions,
  photo,
  type StarterBlock,
  spacer,
  type TextOptions,
  text,
} from './starterBlocks.ts'

/**
 * Adding a kind to `StarterCopy` extends this type, and `STARTER_LAYOUTS` then fails to compile
 * until it has a layout for it.
 */
export type KindWithCopy = Exclude<keyof StarterCopy, 'noName'>

/** The parts of an e-mail that depend on the business. A part is null if the business lacks it, such as a logo. */
export interface StarterParts {
  /** The logo or, without one, the business's name. */
  header: (options?: Pick<TextOptions, 'align'>) => StarterBlock | null
  /**
   * Unlike `header`, this gives null without a logo, even if the business has a name.
   */
  logo: (options?: LogoOptions) => StarterBlock | null
  /**
   * The caller chooses only label and looks; the target is the same for each button.
   */
  button: (label: string, options?: ButtonOptions) => StarterBlock
  /**
   * Null if no social link has an address.
   */
  social: StarterBlock | null
  /** A background colour, like the next three. */
  strong: string
  /**
   * Also stands in for `strong` when no text would be readable enough on the accent.
   */
  band: string
  /**
   * A mix of the accent and the card colour, used for panels that set a section apart.
   */
  tint: string
  /**
   * A mix of the band and the card colour, used to shade alternate rows of the schedule.
   */
  faint: string
  /**
   * Whether there is an announcement for the business's industry. The default announcement says that the business moves
   * to a new address. Its photo, dates and terms don't suit other announcements, so they are replaced or left out.
   */
  hasOwnAnnouncement: boolean
}

/**
 * The list may contain null so that a layout can include optional parts without checking for them.
 */
type Layout<Copy> = (copy: Copy, parts: StarterParts) => (StarterBlock | null)[]

/**
 * The two columns share one arrangement, so `colA` and `colB` can't drift apart. The notes form a
 * tinted panel that runs from the spacer above their label to the spacer below the text.
 */
const newsletter: Layout<StarterCopy['newsletter']> = (copy, { header, button, social, tint }) => [
  header({ align: 'left' }),
  text(copy.eyebrow, { style: 'eyebrow', pad: 'l' }),
  heading(copy.title, { size: 'xl', font: 'serif', pad: 's' }),
  text(copy.lead, { style: 'lead' }),
  spacer('s'),
  photo(copy.photo),
  spacer('m'),
  heading(copy.story1, { level: 2, pad: 's' }),
  text(copy.story1Text, { pad: 's' }),
  button(copy.button, { variant: 'outline', align: 'left' }),
  spacer('s'),
  divider(),
  columns(
    '1:1',
    [copy.colA, copy.colB].map((column) => [
      photo(column.photo),
      heading(column.title, { level: 2, font: 'serif' }),
      text(column.text),
    ]),
    { pad: 'l' },
  ),
  spacer('m', { bg: tint }),
  text(copy.notesLabel, { style: 'eyebrow', bg: tint, pad: 's' }),
  text(copy.notes, { bg: tint }),
  spacer('s', { bg: tint }),
  text(copy.signoff, { pad: 'l' }),
  social,
]

/**
 * `hasOwnAnnouncement` switches three things that belong together: the photo text, the info
 * columns and the terms. Changing only one would mix details of the default move into another
 * announcement. Without the columns, seven blocks fewer are numbered: the button is st07 instead
 * of st14 if there is a header.
 */
const announcement: Layout<StarterCopy['announcement']> = (
  copy,
  { header, button, social, tint, hasOwnAnnouncement },
) => [
  header(),
  text(copy.eyebrow, { style: 'eyebrow', align: 'center', pad: 'l' }),
  heading(copy.title, { size: 'xl', align: 'center', pad: 's' }),
  spacer('s'),
  photo(hasOwnAnnouncement ? copy.photoGeneric : copy.photo),
  text(copy.body, { pad: 'l' }),
  hasOwnAnnouncement
    ? null
    : columns(
        '1:1',
        [copy.infoA, copy.infoB].map(({ label, value }) => [
          text(label, { style: 'eyebrow', bg: tint, pad: 'm' }),
          heading(value, { level: 2, bg: tint, pad: 's' }),
          spacer('s', { bg: tint }),
        ]),
      ),
  button(copy.button, { pad: 'l' }),
  text(hasOwnAnnouncement ? copy.termsGeneric : copy.terms, { style: 'small', align: 'center' }),
  spacer('s'),
  social,
]

/**
 * The band panel spans everything from the first spacer to the large one before the photo,
 * including the first button. Both buttons lead to the same address, so only their labels and
 * looks differ. The three figures match the three parts of the ratio.
 */
const launch: Layout<StarterCopy['launch']> = (copy, { header, button, social, band }) => [
  header(),
  spacer('m', { bg: band }),
  text(copy.eyebrow, { style: 'eyebrow', align: 'center', bg: band, pad: 's' }),
  heading(copy.title, { size: 'xxl', align: 'center', bg: band, pad: 's' }),
  text(copy.lead, { style: 'lead', align: 'center', bg: band }),
  button(copy.button, { bg: band, pad: 'm' }),
  spacer('l', { bg: band }),
  photo(copy.photo),
  heading(copy.whatTitle, { level: 2, align: 'center', pad: 'l' }),
  columns(
    '1:1:1',
    copy.stats.map(({ number, label }) => [
      heading(number, { level: 2, size: 'xl', align: 'center' }),
      text(label, { style: 'small', align: 'center' }),
    ]),
  ),
  spacer('s'),
  divider(),
  text(copy.body, { pad: 'l' }),
  button(copy.button2, { full: true }),
  text(copy.small, { style: 'small', align: 'center', pad: 'l' }),
  social,
]

/**
 * Two panels follow each other, `strong` for the offer and `tint` for the code. The spacer without
 * a background keeps them apart. The copy has no `title`, so `big` and `sub` serve as headings.
 */
const sale: Layout<StarterCopy['sale']> = (copy, { header, button, social, strong, tint }) => [
  header(),
  spacer('l', { bg: strong }),
  text(copy.eyebrow, { style: 'eyebrow', align: 'center', bg: strong, pad: 's' }),
  heading(copy.big, { size: 'xxl', align: 'center', bg: strong, pad: 's' }),
  heading(copy.sub, { level: 2, align: 'center', bg: strong, pad: 's' }),
  spacer('l', { bg: strong }),
  spacer('m'),
  text(copy.codeLabel, { style: 'eyebrow', align: 'center', bg: tint, pad: 'l' }),
  heading(copy.code, { level: 2, size: 'xl', align: 'center', bg: tint, pad: 'none' }),
  text(copy.codeNote, { style: 'small', align: 'center', bg: tint, pad: 'l' }),
  button(copy.button, { full: true, pad: 'l' }),
  text(copy.body, { align: 'center' }),
  columns(
    '1:1',
    [copy.colA, copy.colB].map((product) => [
      photo(product.photo),
      heading(product.title, { level: 2 }),
      text(product.price),
      button(product.button, { variant: 'outline', align: 'left' }),
    ]),
    { pad: 'l' },
  ),
  divider(),
  text(copy.small, { style: 'small', align: 'center', pad: 'l' }),
  social,
]

/**
 * Here the columns block carries the tint itself, so the cells don't set it. It has to match the
 * blocks around it, because the panel continues from the eyebrow to the large spacer below the
 * button.
 */
const event: Layout<StarterCopy['event']> = (copy, { header, button, social, tint }) => [
  header(),
  spacer('l', { bg: tint }),
  text(copy.eyebrow, { style: 'eyebrow', align: 'center', bg: tint, pad: 's' }),
  heading(copy.title, { size: 'xxl', font: 'serif', align: 'center', bg: tint, pad: 's' }),
  text(copy.lead, { style: 'lead', font: 'serif', align: 'center', bg: tint }),
  columns(
    '1:1:1',
    copy.details.map(({ label, value }) => [
      text(label, { style: 'eyebrow', align: 'center' }),
      text(value, { align: 'center', pad: 'none' }),
    ]),
    { bg: tint, pad: 'm' },
  ),
  button(copy.button, { bg: tint, pad: 'm' }),
  spacer('l', { bg: tint }),
  photo(copy.photo),
  spacer('m'),
  heading(copy.bringTitle, { level: 2, font: 'serif', pad: 's' }),
  text(copy.bring, { pad: 's' }),
  text(copy.small, { style: 'small', pad: 'l' }),
  social,
]

/**
 * Rows with an even index are shaded, so of the seven days the first, third, fifth and seventh
 * are. For the others the spread of `false` adds no `bg` at all. `stack: false` keeps a day next
 * to its classes on a narrow screen. Each row uses four numbers: three for its content and one for
 * the columns.
 */
const schedule: Layout<StarterCopy['schedule']> = (copy, { header, button, social, tint, faint }) => [
  header({ align: 'left' }),
  text(copy.eyebrow, { style: 'eyebrow', pad: 'l' }),
  heading(copy.title, { size: 'xl', pad: 's' }),
  text(copy.lead, { pad: 'm' }),
  spacer('s'),
  ...copy.days.map(({ day, date, classes }, index) =>
    columns(
      '1:2',
      [
        [heading(day, { level: 2, pad: 'none' }), text(date, { style: 'small', pad: 'none' })],
        [text(classes, { pad: 'none' })],
      ],
      { stack: false, pad: 'm', ...(index % 2 === 0 && { bg: faint }) },
    ),
  ),
  spacer('s'),
  spacer('m', { bg: tint }),
  text(copy.newLabel, { style: 'eyebrow', bg: tint, pad: 's' }),
  heading(copy.newTitle, { level: 2, bg: tint, pad: 's' }),
  text(copy.newText, { bg: tint }),
  spacer('s', { bg: tint }),
  button(copy.button, { full: true, pad: 'l' }),
  text(copy.small, { style: 'small', align: 'center' }),
  spacer('s'),
  social,
]

/**
 * Each step is a row with its number in the narrow column and title and text in the wide one;
 * `stack: false` keeps them side by side. If the business has neither logo nor name, `header`
 * gives null and the title becomes the first block.
 */
const welcome: Layout<StarterCopy['welcome']> = (copy, { header, button, social }) => [
  header(),
  heading(copy.title, { size: 'xl', pad: 'l' }),
  text(copy.lead, { style: 'lead', pad: 's' }),
  spacer('s'),
  ...copy.steps.map((step) =>
    columns(
      '1:2',
      [
        [heading(step.number, { level: 2, size: 'xl', pad: 'none' })],
        [heading(step.title, { level: 2, pad: 'none' }), text(step.text, { pad: 's' })],
      ],
      { stack: false, pad: 'm' },
    ),
  ),
  button(copy.button, { align: 'left', pad: 'l' }),
  divider(),
  text(copy.promise, { style: 'small', pad: 'l' }),
  text(copy.signoff),
  spacer('s'),
  social,
]

/**
 * The offer is the tinted panel between the two spacers of size "m", button included. The untinted
 * small spacer before it separates it from the lead.
 */
const winback: Layout<StarterCopy['winback']> = (copy, { header, button, social, tint }) => [
  header(),
  spacer('m'),
  heading(copy.title, { size: 'xl', font: 'serif', align: 'center', pad: 's' }),
  text(copy.lead, { style: 'lead', align: 'center' }),
  spacer('s'),
  spacer('m', { bg: tint }),
  text(copy.offerLabel, { style: 'eyebrow', align: 'center', bg: tint, pad: 's' }),
  heading(copy.offerTitle, { level: 2, size: 'xl', font: 'serif', align: 'center', bg: tint, pad: 's' }),
  text(copy.offerText, { align: 'center', bg: tint }),
  button(copy.button, { bg: tint, pad: 'm' }),
  spacer('m', { bg: tint }),
  heading(copy.newTitle, { level: 2, align: 'center', pad: 'l' }),
  columns(
    '1:1',
    copy.news.map((news) => [heading(news.title, { level: 2, font: 'serif' }), text(news.text)]),
  ),
  spacer('s'),
  divider(),
  text(copy.small, { style: 'small', align: 'center', pad: 'l' }),
  social,
]

/**
 * The figures stand in a band whose colour is set on the columns block. The spacers around it have
 * no background, so the band ends with the columns.
 */
const story: Layout<StarterCopy['story']> = (copy, { header, button, social, band }) => [
  header(),
  text(copy.eyebrow, { style: 'eyebrow', pad: 'l' }),
  heading(copy.title, { size: 'xl', font: 'serif', pad: 's' }),
  text(copy.lead, { style: 'lead' }),
  spacer('s'),
  photo(copy.photo),
  spacer('m'),
  text(copy.quote, { style: 'quote', font: 'serif' }),
  text(copy.who, { style: 'small', pad: 's' }),
  spacer('m'),
  columns(
    '1:1:1',
    copy.stats.map(({ number, label }) => [
      heading(number, { level: 2, size: 'xl', font: 'serif', align: 'center' }),
      text(label, { style: 'small', align: 'center' }),
    ]),
    { bg: band, pad: 'l' },
  ),
  spacer('m'),
  heading(copy.whatTitle, { level: 2, pad: 's' }),
  text(copy.body, { pad: 's' }),
  button(copy.button, { align: 'left', pad: 'l' }),
  text(copy.small, { style: 'small' }),
  spacer('s'),
  social,
]

/**
 * Leaves out the header, the button and the social links, so that it reads like a personal letter.
 * The logo comes last, like a signature. Its width of 120 replaces the stored one, for example
 * 160. A business without a logo gets no signature, not even its name.
 */
const letter: Layout<StarterCopy['letter']> = (copy, { logo }) => [
  spacer('m'),
  text(copy.eyebrow, { style: 'eyebrow', pad: 's' }),
  heading(copy.title, { font: 'serif', pad: 's' }),
  text(copy.body, { font: 'serif', pad: 'm' }),
  text(copy.quote, { style: 'quote', font: 'serif', pad: 'l' }),
  text(copy.body2, { font: 'serif', pad: 'm' }),
  logo({ band: false, align: 'left', w: 120 }),
  spacer('m'),
]

/**
 * The mapped type ties each layout to the copy of its own kind. The keys also decide at run time
 * which kinds are built from copy: "blank" isn't among them, so `buildStarter` treats it
 * separately.
 */
export const STARTER_LAYOUTS: { [Kind in KindWithCopy]: Layout<StarterCopy[Kind]> } = {
  newsletter,
  announcement,
  launch,
  sale,
  event,
  schedule,
  welcome,
  winback,
  story,
  letter,
}
