/*
 * Gives the pages of the site their common frame: styles, a menu with the current section marked,
 * and a footer. A handler can ask `requestedLanguage` for the language and hand it to
 * `sendSitePage` with its content, which passes the whole on to `sendPage`. A handler that names
 * no language gets an English frame, and so does the page for unknown addresses.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { type Html, html } from '../../../shared/html.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { MAIN_LANGUAGES } from '../../../shared/locales.ts'
import { parseOption } from '../../../shared/stored.ts'
import { sendPage } from '../../page.ts'

export const SITE = '/local/site'

/**
 * The `article:target` rule outlines the article whose `id` is in the URL, such as the news entry
 * that a changelog link leads to.
 */
const STYLE = html`<style>header{max-width:36rem;margin:0 auto 1.5rem}header,nav{display:flex;flex-wrap:wrap;align-items:center;
column-gap:1.25rem}header a,footer a{display:inline-flex;align-items:center;min-height:44px;margin-right:.5rem}
header a{margin:0;color:inherit;font-weight:600;text-decoration:none}header>a{margin-right:auto;gap:.6rem;
font-size:1.1875rem}header img{width:32px}header a:hover,header [aria-current]{text-decoration:underline 3px var(--accent);
text-underline-offset:.4em}footer{margin-top:2.5rem;border-top:1px solid #8884}
a.main{display:inline-block;box-sizing:border-box;min-height:44px;padding:.6rem 1rem;border-radius:12px;
background:var(--accent);color:light-dark(#fff,#0a1c28);font-weight:600;text-decoration:none}
h2 a{color:inherit}article>:last-child{margin-bottom:0}article ul{padding-left:1.25rem}article:target{outline:3px solid var(--accent)}</style>`

/**
 * `satisfies` demands an entry for each main language but not equal keys. The lookups in
 * `sendSitePage` are what make the compiler notice a text missing in one of them.
 */
const TEXTS = {
  en: {
    help: 'Help',
    academy: 'Academy',
    updates: 'News',
    about: 'This site is part of your local copy. Nothing here leaves this machine.',
    privacy: 'Privacy',
    terms: 'Terms',
  },
  sv: {
    help: 'Hjälp',
    academy: 'Akademin',
    updates: 'Nyheter',
    about: 'Den här webbplatsen hör till din lokala kopia. Inget här lämnar datorn.',
    privacy: 'Integritet',
    terms: 'Villkor',
  },
} satisfies Record<MainLanguage, object>

export function requestedLanguage({ headers }: IncomingMessage, { searchParams }: URL): MainLanguage {
  // The first match in the header wins and the weights are not read: `de-DE,en;q=0.8` gives `en`,
  // and `sv-SE,sv;q=0.9,en;q=0.8` gives `sv`.
  const first = /\b(?:en|sv)\b/.exec(headers['accept-language'] ?? '')?.[0]
  // `lang` in the URL goes before the header, which counts only when the URL has no `lang` at all.
  return parseOption(searchParams.get('lang') ?? first, MAIN_LANGUAGES) ?? 'en'
}

/**
 * Reloads the page in the language chosen in Brindlemark, unless the URL has a `lang`. Only for pages that exist in
 * English and Swedish.
 */
export const CLIENT_LANGUAGE_SCRIPT = html`<script>{
  const url = new URL(location)
  const lang = localStorage['bm.locale'] === 'sv' ? 'sv' : 'en'
  if (!url.searchParams.has('lang') && lang !== document.documentElement.lang) {
    url.searchParams.set('lang', lang)
    location.replace(url)
  }
}</script>`

export function sendSitePage(
  response: ServerResponse,
  title: string,
  content: Html | Html[],
  lang: MainLanguage = 'en',
): void {
  const texts = TEXTS[lang]
  // For `/local/site/help/inbox?lang=sv` the slice leaves `help/inbox?lang=sv`, and the split
  // leaves `help`. On the front page or the changelog no link matches, so none is marked.
  const currentSection = response.req.url?.slice(SITE.length + 1).split(/[/?]/)[0]
  const link = (section: 'help' | 'academy' | 'updates' | 'privacy' | 'terms') =>
    html`<a href="${SITE}/${section}"${section === currentSection && html` aria-current="true"`}>${texts[section]}</a>`
  const menu = html`${STYLE}<header><a href="${SITE}/"><img src="/logo.svg" alt="">Brindlemark</a>
    <nav>${link('help')}${link('academy')}${link('updates')}</nav></header>`
  const footer = html`<footer><p><small>${texts.about}</small></p>${link('privacy')}${link('terms')}</footer>`
  sendPage(response, title, html`${content}${footer}`, lang, menu)
}

export function sendNotFound(response: ServerResponse): void {
  // The status travels ahead of the body, so it has to be set before the page is sent.
  response.statusCode = 404
  sendSitePage(
    response,
    'This page is not here',
    html`<p>The address may be mistyped. <a href="${SITE}/help">Look in the help</a></p>`,
  )
}
