/*
 * Renders the help in English or Swedish: without a subpath the list of all topics, otherwise the
 * one topic that the subpath names. The language is settled first and then passed down to every
 * piece of HTML. Topics and screen names come from their own tables, so new help text needs no
 * change here.
 */
import { type Html, type HtmlPart, html, joinHtml } from '../../../../shared/html.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { CLIENT_LANGUAGE_SCRIPT, requestedLanguage, SITE, sendNotFound, sendSitePage } from '../sitePage.ts'
import type { SiteHandler } from '../siteRequest.ts'
import type { HelpSection, HelpTopic } from './helpTopic.ts'
import { HELP_TOPICS } from './helpTopics.ts'
import { SCREENS } from './screens.ts'

const TEXTS = {
  en: { title: 'What do you want to do?', all: 'All help', open: 'Open', other: 'På svenska' },
  sv: { title: 'Vad vill du göra?', all: 'All hjälp', open: 'Öppna', other: 'In English' },
} satisfies Record<MainLanguage, object>

const STYLE = html`<style>summary,main .row a,li a{display:flex;align-items:center;min-height:44px}
li a{padding:.4rem 0;box-sizing:border-box}details{border-bottom:1px solid #8884}summary{gap:.75rem;font-weight:600;font-size:1.125rem;cursor:pointer}
summary::before{content:"+";width:1ch;color:var(--accent)}[open]>summary::before{content:"–"}
ul{margin:0 0 1rem;padding:0 0 0 1.75rem;list-style:none}article>:last-child{margin-bottom:0}</style>`

const OTHER_LANGUAGE: Record<MainLanguage, MainLanguage> = { en: 'sv', sv: 'en' }

export const helpPages: SiteHandler = ({ request, response, url, subpath }) => {
  const lang = requestedLanguage(request, url)
  const texts = TEXTS[lang]
  // A link with only a query stays on the same page. Its text and its `lang` are in the language
  // that it leads to.
  const languageLink = html`<a href="?lang=${OTHER_LANGUAGE[lang]}" lang="${OTHER_LANGUAGE[lang]}">${texts.other}</a>`
  // Carries the language along only if the URL already names one; otherwise the next page follows
  // the browser again. From "?lang=sv", the topic "mcp" gives "/help/mcp?lang=sv" below `SITE`,
  // and an empty topic leads back to the list.
  const pathTo = (topic: string) =>
    `${SITE}/help${topic && `/${topic}`}${url.searchParams.has('lang') ? `?lang=${lang}` : ''}`

  if (!subpath) {
    const topics = Object.entries(HELP_TOPICS).map(([name, topic]) => topicHtml(topic, pathTo(name), lang))
    return sendSitePage(
      response,
      texts.title,
      [CLIENT_LANGUAGE_SCRIPT, STYLE, html`<p class="row">${languageLink}</p>`, ...topics],
      lang,
    )
  }
  // Keys such as "brindlesocial/queue" contain a slash, so the whole subpath is the key. The
  // own-key check keeps "constructor" from being taken for a topic.
  const topic = Object.hasOwn(HELP_TOPICS, subpath) && HELP_TOPICS[subpath]
  if (!topic) return sendNotFound(response)
  const headerHtml = html`${CLIENT_LANGUAGE_SCRIPT}${STYLE}<p class="row"><a href="${pathTo('')}">${texts.all}</a> ${languageLink}</p>`
  const sections = topic.sections.map((section) => sectionHtml(section, lang))
  sendSitePage(response, topic.title[lang], [headerHtml, ...sections], lang)
}

function topicHtml({ title, sections }: HelpTopic, path: string, lang: MainLanguage): Html {
  const questions = sections.map(
    (section) => html`<li><a href="${path}#${section.id}">${section[lang].question}</a></li>`,
  )
  return html`<details><summary>${title[lang]}</summary><ul>${questions}</ul></details>`
}

function sectionHtml(section: HelpSection, lang: MainLanguage): Html {
  const { question, answer } = section[lang]
  // A screen without a `goName` has no `/go/` URL, and the empty array drops it from the links.
  const links = (section.leadsTo ?? []).flatMap((screen) => {
    const { goName, [lang]: name } = SCREENS[screen]
    return goName ? html`<a href="/go/${goName}">${TEXTS[lang].open} ${name}</a>` : []
  })
  return html`<article id="${section.id}"><h2>${question}</h2><p>${formatAnswer(answer)}</p>
    ${links.length > 0 && html`<p class="row">${joinHtml(links, html` `)}</p>`}</article>`
}

const formatAnswer = (text: string): HtmlPart =>
  text.split(/(\*.+?\*|`.+?`)/).map((part, index) => {
    // Splitting by a group keeps the matches at odd places: "Press *Save* now" gives "Press ",
    // "*Save*" and " now". An answer that begins with a label gets an empty first part, so the
    // rule still holds.
    if (index % 2 === 0) return part
    const inside = part.slice(1, -1)
    return part.startsWith('*') ? html`<strong>${inside}</strong>` : html`<code>${inside}</code>`
  })
