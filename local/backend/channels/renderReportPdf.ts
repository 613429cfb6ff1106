/*
 * Draws the monthly report of a workspace as a PDF of A4 pages and returns its bytes. Sections are
 * drawn from top to bottom: each takes the y where it starts and returns the y where it ends, and
 * the caller adds the gap. A `Sheet` carries the document, the numbers and the texts through all
 * of them. The table of channels comes last and moves to a second page if it doesn't fit, so the
 * footers wait until the number of pages is known. Unknown numbers stay null up to the point of
 * drawing, so that they are never shown as 0.
 */
import { buffer } from 'node:stream/consumers'
import PDFDocument from 'pdfkit'
import type { StatsPost } from '../../../shared/channels/analytics.ts'
import { isPublishPlatform } from '../../../shared/channels/channelSpecs.ts'
import type { ChannelPost } from '../../../shared/channels/channelTotals.ts'
import type { DayPoint } from '../../../shared/channels/dayMaps.ts'
import { PLATFORM_COLORS, platformNameOf } from '../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { PALETTE } from '../../../shared/palette.ts'
import { roundHalfUp } from '../../../shared/roundHalfUp.ts'
import { fillPlaceholders, formatDate, formatMonth, REPORT_TEXTS } from './reportTexts.ts'
import { type TextStyle, Typesetter } from './typesetter.ts'

/** A number is null if it is unknown. */
export interface ChannelMonth {
  channelId: string
  platform: string
  name: string
  /** At the end of the month, or the latest number while the month is running. */
  followers: number | null
  /**
   * Followers gained during the month, below 0 if the channel lost some.
   */
  change: number | null
  posts: number
  /** Posts published through Brindlemark. */
  ownPosts: number
  /**
   * If this is null, the table shows no engagement for the channel, even if its comments are
   * known.
   */
  likes: number | null
  comments: number | null
  top: StatsPost[]
}

export interface MonthNumbers {
  /** Like "2026-09". */
  month: string
  /** Whether the month is still running. */
  isSoFar: boolean
  workspaceName: string
  timezone: string
  /** Sorted by followers, most first. */
  channels: ChannelMonth[]
  /** The followers of all channels together, day by day, from the last day of the previous month on. */
  followersByDay: DayPoint[]
  top: ChannelPost[]
}

/** A4, in points. */
const PAGE = { width: 595, height: 842 }
/**
 * Both margins are 48, so content runs from x = 48 to x = 547 and is 499 wide.
 */
const LEFT = 48
const RIGHT = PAGE.width - LEFT
const WIDTH = RIGHT - LEFT
/** Only the footer is drawn below this. */
const BOTTOM = PAGE.height - 66

/**
 * The space between two sections. A section with nothing to draw returns `top - GAP`, which takes
 * back the gap its caller added, so the next section moves up into its place.
 */
const GAP = 36

const WHITE = '#ffffff'
const LINE = '#d5dedd'

const TITLE: TextStyle = { face: 'display', size: 26, color: PALETTE.djup }
const HEADING: TextStyle = { face: 'display', size: 14, color: PALETTE.djup }
const HEADLINE: TextStyle = { face: 'display', size: 46, color: WHITE }
const FIGURE: TextStyle = { face: 'display', size: 22, color: PALETTE.djup }
const TEXT: TextStyle = { face: 'body', size: 10, color: PALETTE.djup }
const STRONG: TextStyle = { face: 'strong', size: 10, color: PALETTE.djup }
const SMALL: TextStyle = { face: 'body', size: 8.5, color: PALETTE.granit }
const ON_DARK: TextStyle = { face: 'body', size: 9, color: PALETTE.is }

interface Sheet {
  document: PDFKit.PDFDocument
  typesetter: Typesetter
  numbers: MonthNumbers
  texts: (typeof REPORT_TEXTS)[MainLanguage]
  lang: MainLanguage
  formatNumber: (value: number) => string
}

export async function renderReportPdf(
  numbers: MonthNumbers,
  lang: MainLanguage,
  now: number,
): Promise<Buffer> {
  // Without margins, pdfkit doesn't start a page by itself when text comes close to the lower
  // edge; only `drawChannels` adds one. Buffered pages can still be drawn on later, which
  // `drawFooters` needs.
  const document = new PDFDocument({
    size: [PAGE.width, PAGE.height],
    margin: 0,
    bufferPages: true,
    lang,
    displayTitle: true,
    info: {
      Title: `${numbers.workspaceName}, ${formatMonth(numbers.month, lang)}`,
      Author: numbers.workspaceName,
      Creator: 'Brindlemark',
    },
  })
  // Starts to collect the output before anything is drawn. The promise settles only after
  // `document.end()`, so awaiting it here would wait forever.
  const bytes = buffer(document)
  const sheet: Sheet = {
    document,
    typesetter: new Typesetter(document),
    numbers,
    texts: REPORT_TEXTS[lang],
    lang,
    // Keeps one decimal at most: 2.5 stays 2.5, and 1234.56 becomes 1,234.6 in English.
    formatNumber: (value) => new Intl.NumberFormat(lang, { maximumFractionDigits: 1 }).format(value),
  }
  drawTitle(sheet)
  const { channels } = numbers
  // Also true if there are no channels at all; `drawEmptyMonth` tells the two cases apart.
  if (channels.every(({ followers, posts }) => followers === null && posts === 0)) {
    drawEmptyMonth(sheet)
  } else {
    // 122 is the y where the box of an empty month starts, too.
    let y = drawHeadline(sheet, 122)
    y = drawKeyNumbers(sheet, y + GAP)
    y = drawTopPosts(sheet, y + GAP)
    drawChannels(sheet, y + GAP)
  }
  drawFooters(sheet, now)
  document.end()
  return bytes
}

function drawTitle({ typesetter, numbers, texts, lang }: Sheet): void {
  const month = formatMonth(numbers.month, lang)
  const period = numbers.isSoFar ? fillPlaceholders(texts.soFar, { month }) : month
  const above = { ...STRONG, color: PALETTE.brindle }
  typesetter.write(`${texts.title} · ${period}`, above, { x: LEFT, y: 62, width: WIDTH })
  const { workspaceName } = numbers
  typesetter.write(workspaceName, typesetter.shrinkToFit(workspaceName, TITLE, WIDTH), {
    x: LEFT,
    y: 94,
    width: WIDTH,
  })
}

function drawEmptyMonth({ document, typesetter, numbers, texts }: Sheet): void {
  document.roundedRect(LEFT, 122, WIDTH, 112, 16).fill(PALETTE.frost)
  typesetter.write(texts.emptyTitle, FIGURE, { x: LEFT + 28, y: 172, width: WIDTH - 56 })
  const text = numbers.channels.length === 0 ? texts.noChannels : texts.emptyText
  typesetter.write(text, TEXT, { x: LEFT + 28, y: 196, width: WIDTH - 56, lines: 3, lineHeight: 15 })
}

/**
 * Shows the followers of all channels in large type or, if no channel shares them, the number of
 * posts in a lower box.
 */
function drawHeadline(sheet: Sheet, top: number): number {
  const { document, typesetter, numbers, texts, lang, formatNumber } = sheet
  const { followersByDay, channels, isSoFar } = numbers
  const followers = sumKnown(channels, 'followers')
  const change = sumKnown(channels, 'change')
  const height = followers === null ? 112 : 156
  document.roundedRect(LEFT, top, WIDTH, height, 16).fill(PALETTE.djup)
  const x = LEFT + 26
  const label = followers === null ? texts.posts : texts.followers
  typesetter.write(label, { ...ON_DARK, size: 11 }, { x, y: top + 38, width: 180 })
  // The 0 only satisfies the type: this is drawn only if there are channels, and their posts are
  // always known.
  const headline = formatNumber(followers ?? sumKnown(channels, 'posts') ?? 0)
  typesetter.write(headline, typesetter.shrinkToFit(headline, HEADLINE, 190), { x, y: top + 86, width: 190 })
  if (change !== null) {
    // "2026-09" is parsed as midnight UTC on the first of September. The name of the month goes
    // without the year here, unlike in the title.
    const name = formatDate(Date.parse(numbers.month), lang, { month: 'long' })
    const month = isSoFar ? fillPlaceholders(texts.soFar, { month: name }) : name
    const text =
      change === 0
        ? texts.noGrowth
        : fillPlaceholders(texts.growth, { n: formatSigned(sheet, change), month })
    typesetter.write(text, { ...STRONG, size: 11, color: PALETTE.sol }, { x, y: top + 112, width: 190 })
  }
  // One point makes no line, and the chart divides by the number of points minus one.
  if (followersByDay.length > 1)
    drawFollowerChart(sheet, { x: LEFT + 232, y: top + 28, width: 240, height: 88 })
  return top + height
}

interface Box {
  x: number
  y: number
  width: number
  height: number
}

function drawFollowerChart(
  { document, typesetter, numbers, lang, formatNumber }: Sheet,
  { x, y, width, height }: Box,
): void {
  const points = numbers.followersByDay
  const values = points.map(({ value }) => value)
  const [lowest, highest] = [Math.min(...values), Math.max(...values)]
  // The y axis covers at least 2% of the highest value, so that small changes don't look steep.
  const range = Math.max(highest - lowest, highest * 0.02, 1)
  const middle = (lowest + highest) / 2
  // The middle value sits at 40% of the height, and the line stays between 0% and 80%, which
  // leaves a filled strip below it. With 1000 to 1010 followers the range is 20.2, so the lowest
  // point lies at 0.4 + 0.8 × 5 / 20.2, about 60% of the way down, and the highest at about 20%.
  const positions = points.map(({ value }, index): [number, number] => [
    x + (index / (points.length - 1)) * width,
    y + height * (0.4 - 0.8 * ((value - middle) / range)),
  ])
  // Filling or stroking uses up the current path, so it is traced twice: once closed along the
  // lower edge for the area, once open for the line.
  const trace = () => {
    document.moveTo(...(positions[0] as [number, number]))
    for (const position of positions.slice(1)) document.lineTo(...position)
    return document
  }
  trace()
    .lineTo(x + width, y + height)
    .lineTo(x, y + height)
    .fill(PALETTE.brindle)
  trace().lineWidth(2).lineJoin('round').lineCap('round').stroke(PALETTE.is)
  document.circle(...(positions.at(-1) as [number, number]), 5).fill(PALETTE.sol)
  const formatPoint = ({ date, value }: DayPoint) =>
    `${formatDate(Date.parse(date), lang, { day: 'numeric', month: 'short' })} · ${formatNumber(value)}`
  const below = { x, y: y + height + 16, width }
  typesetter.write(formatPoint(points[0] as DayPoint), ON_DARK, below)
  typesetter.write(formatPoint(points.at(-1) as DayPoint), ON_DARK, { ...below, align: 'right' })
}

/**
 * Draws up to three figures side by side. If no followers are known, the headline already shows
 * the posts, and the whole row is left out.
 */
function drawKeyNumbers({ typesetter, numbers, texts, formatNumber }: Sheet, top: number): number {
  const { channels } = numbers
  if (sumKnown(channels, 'followers') === null) return top - GAP
  const [likes, comments] = [sumKnown(channels, 'likes'), sumKnown(channels, 'comments')]
  const ownPostCount = channels.reduce((all, { ownPosts }) => all + ownPosts, 0)
  const figures = [
    {
      label: texts.posts,
      value: sumKnown(channels, 'posts') ?? 0,
      detail: ownPostCount > 0 ? fillPlaceholders(texts.ownPosts, { n: formatNumber(ownPostCount) }) : '',
    },
  ]
  // Likes and comments are added up only if some channel shares each of them.
  if (likes !== null && comments !== null) {
    const detail = fillPlaceholders(texts.engagementParts, {
      likes: formatNumber(likes),
      comments: formatNumber(comments),
    })
    figures.push({ label: texts.engagement, value: likes + comments, detail })
    const perPost = engagementPerPost(channels)
    if (perPost !== null) figures.push({ label: texts.perPost, value: perPost, detail: '' })
  }
  // Three columns with two gaps of 16 between them. The width stays the same if there are fewer
  // figures.
  const width = (WIDTH - 32) / 3
  figures.forEach(({ label, value, detail }, index) => {
    const column = { x: LEFT + index * (width + 16), width }
    typesetter.write(label, SMALL, { ...column, y: top })
    typesetter.write(formatNumber(value), FIGURE, { ...column, y: top + 26 })
    typesetter.write(detail, SMALL, { ...column, y: top + 42 })
  })
  return top + 42
}

const NUMBER_WIDTH = 60
const POST_HEIGHT = 56
const PLATFORM_WIDTH = 58
const ROW_HEIGHT = 24
/**
 * The 60 points hold the heading and labels, 42 down to the first row, and the remark 16 below the
 * last one. Four channels need 60 + 4 × 24 = 156.
 */
const heightOfTable = (rows: number) => 60 + rows * ROW_HEIGHT

function drawTopPosts(sheet: Sheet, top: number): number {
  const { typesetter, numbers, texts } = sheet
  if (numbers.top.length === 0) return top - GAP
  typesetter.write(texts.top, HEADING, { x: LEFT, y: top, width: WIDTH - 2 * NUMBER_WIDTH })
  for (const [column, label] of [texts.likes, texts.comments].entries()) {
    typesetter.write(label, SMALL, numberCell(column, 2, top))
  }
  // Leaves out the last posts if the table of channels then fits on the same page. If fewer than 3 would be left, shows
  // all.
  const room = BOTTOM - top - 10 - GAP - heightOfTable(numbers.channels.length)
  // If the section starts at 392 and there are four channels, the room is 776 − 392 − 10 − 36 −
  // 156 = 182, enough for 3 posts of 56. With five channels it is 158, enough for only 2, so all
  // posts are shown and the table goes to the next page. A negative room ends the same way.
  const fitting = Math.floor(room / POST_HEIGHT)
  const posts = numbers.top.slice(0, fitting >= 3 ? fitting : undefined)
  return posts.reduce((y, post) => drawPost(sheet, post, y), top + 10)
}

/**
 * Counts columns from the left but places them from the right edge: of two, column 0 begins at 427
 * and column 1 at 487.
 */
const numberCell = (column: number, columns: number, y: number) => ({
  x: RIGHT - (columns - column) * NUMBER_WIDTH,
  y,
  width: NUMBER_WIDTH,
  align: 'right' as const,
})

function drawPost(
  { document, typesetter, numbers, texts, lang, formatNumber }: Sheet,
  post: ChannelPost,
  top: number,
): number {
  drawRule(document, top)
  const width = WIDTH - 2 * NUMBER_WIDTH - 16
  // A caption of nothing but emoji can end up empty here and then gets the same text as a post
  // without a caption.
  const text = typesetter.removeUnprintable(post.text, TEXT) || texts.noText
  const lines = typesetter.write(text, TEXT, { x: LEFT, y: top + 18, width, lines: 2, lineHeight: 13.5 })
  // In the time zone of the workspace, because a post from around midnight could otherwise show
  // the day before or after.
  const date = formatDate(Date.parse(post.at), lang, {
    day: 'numeric',
    month: 'long',
    timeZone: numbers.timezone,
  })
  // Follows the lines really written: a post takes 18 + 2 × 13.5 + 11 = 56 points, the
  // `POST_HEIGHT`, with two lines and 42.5 with one.
  const y = top + 18 + lines * 13.5
  drawDot(document, post.platform, LEFT, y)
  typesetter.write(`${date} · ${platformNameOf(post.platform)} · ${post.channelName}`, SMALL, {
    x: LEFT + 12,
    y,
    width: width - 12,
  })
  typesetter.write(formatNumber(post.likes), STRONG, numberCell(0, 2, top + 18))
  typesetter.write(formatNumber(post.comments), STRONG, numberCell(1, 2, top + 18))
  return y + 11
}

/**
 * Never splits the table: it fits below the posts as a whole or starts on a new page.
 */
function drawChannels(sheet: Sheet, start: number): void {
  const { document, typesetter, numbers, texts } = sheet
  const { channels } = numbers
  const fits = start + heightOfTable(channels.length) <= BOTTOM
  if (!fits) document.addPage()
  const top = fits ? start : 68
  typesetter.write(texts.channels, HEADING, { x: LEFT, y: top, width: WIDTH })
  const labels = [texts.followers, texts.change, texts.postsShort, texts.engagement, texts.perPostShort]
  for (const [column, label] of labels.entries()) {
    const cell = numberCell(column, labels.length, top + 24)
    // Labels may take two lines. One that needs a single line moves down by 10 to stand level with
    // the second line of the others.
    const isShort = typesetter.widthOf(label, SMALL) <= cell.width
    typesetter.write(label, SMALL, { ...cell, y: cell.y + (isShort ? 10 : 0), lines: 2, lineHeight: 10 })
  }
  // Cuts the list only on a new page, where (776 − 68 − 60) / 24 gives 27 rows. Of 60 channels,
  // the remark below then mentions the other 33.
  const room = Math.floor((BOTTOM - top - heightOfTable(0)) / ROW_HEIGHT)
  const shown = channels.slice(0, room)
  let y = top + 42
  for (const channel of shown) {
    drawChannel(sheet, channel, y)
    y += ROW_HEIGHT
  }
  drawRule(document, y)
  const remarks = [
    channels.length > shown.length && fillPlaceholders(texts.more, { n: channels.length - shown.length }),
    shown.some(({ followers, likes }) => followers === null || likes === null) && texts.notShared,
  ]
  typesetter.write(remarks.filter(Boolean).join(' '), SMALL, { x: LEFT, y: y + 16, width: WIDTH })
}

function drawChannel(sheet: Sheet, channel: ChannelMonth, top: number): void {
  const { document, typesetter, formatNumber } = sheet
  const { platform, name, followers, change, posts, likes, comments } = channel
  drawRule(document, top)
  const y = top + 16
  drawDot(document, platform, LEFT, y)
  typesetter.write(platformNameOf(platform), STRONG, { x: LEFT + 12, y, width: PLATFORM_WIDTH })
  const x = LEFT + 12 + PLATFORM_WIDTH
  // The name gets what the platform and the five number columns leave over: 547 − 300 − 118 = 129
  // points.
  typesetter.write(name, SMALL, { x, y, width: RIGHT - 5 * NUMBER_WIDTH - x })
  const formatKnown = (value: number | null, write = formatNumber) => (value === null ? null : write(value))
  // Unknown comments count as 0 beside known likes, but unknown likes make the engagement unknown.
  // The order has to match the labels in `drawChannels`.
  const values = [
    formatKnown(followers),
    formatKnown(change, (value) => formatSigned(sheet, value)),
    formatNumber(posts),
    formatKnown(likes === null ? null : likes + (comments ?? 0)),
    formatKnown(engagementPerPost([channel])),
  ]
  for (const [column, value] of values.entries()) {
    typesetter.write(value ?? '–', value === null ? SMALL : TEXT, numberCell(column, values.length, y))
  }
}

/**
 * Has to run after everything else, since a page added later would get no footer and the count
 * would be wrong. A single page gets no page number.
 */
function drawFooters({ document, typesetter, numbers, texts, lang }: Sheet, now: number): void {
  const { count } = document.bufferedPageRange()
  const date = formatDate(now, lang, { dateStyle: 'long', timeZone: numbers.timezone })
  for (let page = 0; page < count; page++) {
    document.switchToPage(page)
    const box = { x: LEFT, y: PAGE.height - 36, width: WIDTH }
    typesetter.write(fillPlaceholders(texts.made, { date }), SMALL, box)
    if (count > 1)
      typesetter.write(fillPlaceholders(texts.page, { n: page + 1, count }), SMALL, {
        ...box,
        align: 'right',
      })
  }
}

/**
 * Sets the line width each time, because the follower chart leaves a width of 2 behind.
 */
const drawRule = (document: PDFKit.PDFDocument, y: number) =>
  document.moveTo(LEFT, y).lineTo(RIGHT, y).lineWidth(0.75).stroke(LINE)

/**
 * The dot is 6 points high and stands on the baseline of the text beside it.
 */
function drawDot(document: PDFKit.PDFDocument, platform: string, x: number, baseline: number): void {
  const color = isPublishPlatform(platform) ? PLATFORM_COLORS[platform] : PALETTE.granit
  document.circle(x + 3, baseline - 3, 3).fill(color)
}

/**
 * Null means that no channel has a known value, which is not the same as a sum of 0. 120, null and
 * 30 give 150; an empty list gives null.
 */
function sumKnown(
  channels: ChannelMonth[],
  field: 'followers' | 'change' | 'posts' | 'likes' | 'comments',
): number | null {
  const known = channels.map((channel) => channel[field]).filter((value) => value !== null)
  return known.length > 0 ? known.reduce((all, value) => all + value, 0) : null
}

/** Ignores channels whose likes are unknown: their posts would lower the average. */
function engagementPerPost(channels: ChannelMonth[]): number | null {
  const sharing = channels.filter(({ likes }) => likes !== null)
  // With 40 likes and 5 comments on 10 posts, and a second channel with 20 posts but unknown
  // likes, the result is 45 / 10 = 4.5. Dividing by all 30 posts would give 1.5. Without posts
  // there is no average.
  const posts = sumKnown(sharing, 'posts') ?? 0
  const engagement = (sumKnown(sharing, 'likes') ?? 0) + (sumKnown(sharing, 'comments') ?? 0)
  return posts > 0 ? roundHalfUp(engagement / posts, 1) : null
}

/**
 * Formats the absolute value and sets the sign itself, a real minus sign rather than a hyphen:
 * −12, +12, and plain 0.
 */
const formatSigned = ({ formatNumber }: Sheet, value: number): string =>
  `${value > 0 ? '+' : value < 0 ? '−' : ''}${formatNumber(Math.abs(value))}`
