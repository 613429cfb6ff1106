/*
 * Holds the wording of the monthly report and its mail in English and Swedish, and the helpers
 * that put values into it. A caller picks one language's set, passes a text with marks such as
 * `{month}` to `fillPlaceholders`, and gets month names from `formatMonth`, which hands its work
 * to `formatDate`.
 */
import type { MainLanguage } from '../../../shared/locales.ts'

/**
 * Callers pass the same values whichever language they picked, so both versions of a text must use
 * the same placeholder names. A translated mark such as `{månad}` would not be filled.
 */
export const REPORT_TEXTS = {
  en: {
    title: 'Monthly report',
    soFar: '{month} so far',
    followers: 'Followers',
    growth: '{n} in {month}',
    noGrowth: 'As many as before',
    posts: 'Posts published',
    ownPosts: '{n} through Brindlemark',
    engagement: 'Likes and comments',
    engagementParts: '{likes} likes, {comments} comments',
    perPost: 'Likes and comments per post',
    top: 'What people liked most',
    likes: 'Likes',
    comments: 'Comments',
    noText: '(no text)',
    channels: 'Channel by channel',
    change: 'Change',
    postsShort: 'Posts',
    perPostShort: 'Per post',
    more: '{n} more are not shown.',
    notShared: 'A dash stands where the number is not known.',
    emptyTitle: 'A quiet month',
    emptyText: 'There are no posts and no numbers for this month.',
    noChannels:
      'No channel is connected yet. Connect Instagram, Facebook or another one, and its numbers show here.',
    made: 'Made with Brindlemark on {date}',
    page: 'Page {n} of {count}',
    gone: 'This report is no longer here. Ask whoever sent you the link for a new one.',
    mailSubject: '{name}: your report for {month}',
    mailText:
      'Here is how {month} went for {name}: followers, likes, and the posts that people liked most. You are welcome to forward the link.',
    mailLink: 'Open the report',
  },
  sv: {
    title: 'Månadsrapport',
    soFar: '{month} hittills',
    followers: 'Följare',
    growth: '{n} i {month}',
    noGrowth: 'Lika många som förut',
    posts: 'Publicerade inlägg',
    ownPosts: '{n} via Brindlemark',
    engagement: 'Gillanden och kommentarer',
    engagementParts: '{likes} gillanden, {comments} kommentarer',
    perPost: 'Gillanden och kommentarer per inlägg',
    top: 'Det här gillade folk mest',
    likes: 'Gillanden',
    comments: 'Kommentarer',
    noText: '(ingen text)',
    channels: 'Kanal för kanal',
    change: 'Ändring',
    postsShort: 'Inlägg',
    perPostShort: 'Per inlägg',
    more: '{n} till visas inte.',
    notShared: 'Ett streck betyder att siffran inte är känd.',
    emptyTitle: 'En lugn månad',
    emptyText: 'Det finns inga inlägg och inga siffror för den här månaden.',
    noChannels:
      'Ingen kanal är ansluten ännu. Anslut Instagram, Facebook eller någon annan, så visas siffrorna här.',
    made: 'Gjord med Brindlemark den {date}',
    page: 'Sida {n} av {count}',
    gone: 'Rapporten finns inte kvar. Be den som skickade länken om en ny.',
    mailSubject: '{name}: din rapport för {month}',
    mailText:
      'Så gick {month} för {name}: följare, gillanden och de inlägg som folk gillade mest. Skicka gärna länken vidare.',
    mailLink: 'Öppna rapporten',
  },
}

/**
 * Turns '{likes} likes, {comments} comments' with 12 and 3 into '12 likes, 3 comments'. A
 * placeholder without a value comes out as "undefined". Filled-in values aren't searched again, so
 * a business called "{month}" keeps its name, and because the replacement is a function, a `$&` in
 * a name stays literal.
 */
export const fillPlaceholders = (text: string, values: Record<string, string | number>): string =>
  text.replace(/\{(\w+)\}/g, (_, name: string) => String(values[name]))

/**
 * `Date.parse` reads '2024-05' as midnight UTC on 1 May, which gives "May 2024" in English.
 * Formatted in a zone west of UTC, it would become April.
 */
export const formatMonth = (month: string, lang: MainLanguage): string =>
  formatDate(Date.parse(month), lang, { month: 'long', year: 'numeric' })

/**
 * UTC is only the default: `options` is spread after it, so a `timeZone` given there wins.
 * `format` throws if `time` is NaN.
 */
export const formatDate = (time: number, lang: MainLanguage, options: Intl.DateTimeFormatOptions): string =>
  new Intl.DateTimeFormat(lang, { timeZone: 'UTC', ...options }).format(time)
