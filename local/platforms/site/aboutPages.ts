/*
 * Serves the public pages around the product: a start page, two plain text pages and a waitlist
 * with its form. A handler first settles the language, takes its texts from `TEXTS` and hands the
 * finished content to `sendSitePage`. The waitlist form appears on the start page too, but it
 * posts to the waitlist page, which stores the address and redirects, or shows the form again with
 * an error.
 */
import { type Html, html } from '../../../shared/html.ts'
import { normalizeEmail } from '../../../shared/inbox/emailAddress.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { joinWaitlist } from '../../backend/account/waitlist.ts'
import { isSameOrigin, readForm } from '../../http.ts'
import { readUpdates, updateLink } from './newsPages.ts'
import { CLIENT_LANGUAGE_SCRIPT, requestedLanguage, SITE, sendSitePage } from './sitePage.ts'
import type { SiteHandler } from './siteRequest.ts'

/**
 * The texts of one language. `academy` and `help` are pairs of a heading and a sentence, which the
 * start page reads by position.
 */
interface Texts {
  title: string
  about: string
  open: string
  academy: [title: string, text: string]
  help: [title: string, text: string]
  news: string
  /**
   * `thanks` and `next` are the title and text after joining, and `noAddress` is the error above
   * the button.
   */
  waitlist: Record<'title' | 'text' | 'email' | 'join' | 'thanks' | 'next' | 'noAddress', string>
  /**
   * The first string becomes the page title and the others become paragraphs, so a paragraph can
   * be added without touching `textPage`.
   */
  privacy: [title: string, ...paragraphs: string[]]
  terms: [title: string, ...paragraphs: string[]]
}

/**
 * The `Record` type makes a language without texts a compile error, so the handlers look texts up
 * without a fallback. The texts are inserted through `html` as plain strings and contain no
 * markup.
 */
const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    title: 'Posts and messages, in one place',
    about:
      'Brindlemark is for salons, gyms and cafés. Write a post once for all your channels, and answer everybody who writes back in one place.',
    open: 'Open Brindlemark',
    academy: ['Academy', 'Learn to find customers with your posts, a few minutes at a time.'],
    help: ['Help', 'How each screen works, in plain words.'],
    news: 'The latest news',
    waitlist: {
      title: 'Not quite ready?',
      text: 'Leave your address on our waitlist. We write to you when there is something for you.',
      email: 'Email',
      join: 'Join the waitlist',
      thanks: 'You are on the list',
      next: 'We will write to you. Until then there is plenty to read here.',
      noAddress: 'That is not a complete email address. Check the spelling.',
    },
    privacy: [
      'Privacy',
      'This is a local copy of Brindlemark. Accounts, posts, messages and files lie on the machine that runs it, in its folder "data". Whoever can read that folder can read them.',
      'It sends no mail and reaches no platform. What would go out is shown on pages of the same machine.',
      'You can delete your account under Account. Your profile, your lessons and your diplomas go with it. What you wrote in a workspace stays there.',
    ],
    terms: [
      'Terms',
      'This is a local copy of Brindlemark, for trying it out and working on it. It costs nothing, and no contract comes with it.',
      'What you publish here reaches no real account, and what is bought here is not paid.',
      'Whoever runs the machine looks after what lies on it. Keep a copy of what you would miss.',
    ],
  },
  sv: {
    title: 'Inlägg och meddelanden på ett ställe',
    about:
      'Brindlemark är till för salonger, gym och kaféer. Skriv ett inlägg en gång för alla dina kanaler, och svara alla som hör av sig på ett ställe.',
    open: 'Öppna Brindlemark',
    academy: ['Akademin', 'Lär dig hitta kunder med dina inlägg, några minuter i taget. På engelska.'],
    help: ['Hjälp', 'Så fungerar varje sida, med enkla ord.'],
    news: 'Senaste nytt',
    waitlist: {
      title: 'Inte riktigt redo?',
      text: 'Lämna din adress på väntelistan. Vi hör av oss när det finns något för dig.',
      email: 'Mejl',
      join: 'Ställ dig på väntelistan',
      thanks: 'Du står på listan',
      next: 'Vi hör av oss. Under tiden finns det mycket att läsa här.',
      noAddress: 'Det är ingen fullständig mejladress. Kontrollera stavningen.',
    },
    privacy: [
      'Integritetspolicy',
      'Det här är en lokal kopia av Brindlemark. Konton, inlägg, meddelanden och filer ligger på datorn som kör den, i mappen ”data”. Den som kan läsa mappen kan läsa dem.',
      'Den skickar inga mejl och når inga plattformar. Det som skulle gå ut visas på sidor på samma dator.',
      'Du kan ta bort ditt konto under Konto. Då försvinner din profil, dina lektioner och dina diplom. Det du har skrivit i en arbetsyta blir kvar där.',
    ],
    terms: [
      'Villkor',
      'Det här är en lokal kopia av Brindlemark, för den som vill prova eller utveckla. Den kostar ingenting, och du ingår inget avtal.',
      'Det du publicerar här når inget riktigt konto, och det som köps här betalas inte.',
      'Den som kör datorn ansvarar för det som ligger på den. Spara en kopia av det du skulle sakna.',
    ],
  },
}

/**
 * Builds the handler for a page that has nothing but a title and paragraphs. The texts are looked
 * up on each request, because the language depends on the visitor.
 */
const textPage =
  (page: 'privacy' | 'terms'): SiteHandler =>
  ({ request, response, url }) => {
    const lang = requestedLanguage(request, url)
    const [title, ...paragraphs] = TEXTS[lang][page]
    sendSitePage(
      response,
      title,
      html`${CLIENT_LANGUAGE_SCRIPT}<article>${paragraphs.map((text) => html`<p>${text}</p>`)}</article>`,
      lang,
    )
  }

/**
 * Without `wrongAddress` the form is empty and shows no error. An empty string does count as a
 * wrong address, which is why the check compares with undefined instead of testing for a truthy
 * value. The language travels in the form's URL, so the answer to the submission can use the same
 * one.
 */
const waitlistForm = (lang: MainLanguage, wrongAddress?: string): Html => {
  const { text, email, join, noAddress } = TEXTS[lang].waitlist
  return html`<p>${text}</p><form method="post" action="${SITE}/waitlist?lang=${lang}"><label>${email}<input
    type="email" name="email" autocomplete="email" maxlength="254" required value="${wrongAddress}"></label>
    ${wrongAddress !== undefined && html`<p role="alert">${noAddress}</p>`}<button class="main">${join}</button></form>`
}

const waitlistPage: SiteHandler = async ({ request, response, url, services }) => {
  const lang = requestedLanguage(request, url)
  const { title, thanks, next } = TEXTS[lang].waitlist
  // A POST from another origin is treated like a plain visit: its form is not read, and nobody is
  // added to the list.
  const isSent = request.method === 'POST' && isSameOrigin(request)
  // Undefined means that nothing was submitted, while an empty string means that the field was
  // empty or absent. The form needs this difference to decide whether to show the error.
  const typed = isSent ? ((await readForm(request)).get('email') ?? '') : undefined
  // Stays falsy for a plain visit and for an empty field. Otherwise the result of `normalizeEmail`
  // decides whether the address is accepted.
  const email = typed && normalizeEmail(typed)
  if (email) {
    joinWaitlist(services, email, 'site')
    // After a 303 the browser loads the target with GET, so reloading the thanks page does not
    // submit the address again. `joined` has no value, as its presence is enough for the check
    // below.
    response.writeHead(303, { Location: `${SITE}/waitlist?joined&lang=${lang}` }).end()
  } else if (!isSent && url.searchParams.has('joined')) {
    sendSitePage(response, thanks, html`<p>${next}</p>`, lang)
  } else {
    // Serves both the first visit and a rejected address, which is put back into the field for
    // correcting. The cut at 254 characters matches the field's `maxlength`, which binds only the
    // browser's own form.
    sendSitePage(response, title, html`<article>${waitlistForm(lang, typed?.slice(0, 254))}</article>`, lang)
  }
}

export const aboutPages: Record<string, SiteHandler> = {
  '': ({ request, response, url }) => {
    const lang = requestedLanguage(request, url)
    const { title, about, open, academy, help, news, waitlist } = TEXTS[lang]
    // The first update counts as the latest. If there are none, `latest` is undefined and the
    // start page has no news article.
    const [latest] = readUpdates()
    // The news link is marked as English because it sits on Swedish pages too. The waitlist form
    // gets no address here, so it starts without an error, and a rejected one is shown on the
    // waitlist page.
    const content = html`${CLIENT_LANGUAGE_SCRIPT}<p>${about}</p><p><a class="main" href="/">${open}</a></p>
      <article><h2><a href="${SITE}/academy">${academy[0]}</a></h2><p>${academy[1]}</p></article>
      <article><h2><a href="${SITE}/help">${help[0]}</a></h2><p>${help[1]}</p></article>
      ${latest && html`<article><h2>${news}</h2><p lang="en">${updateLink(latest)}</p></article>`}
      <article><h2>${waitlist.title}</h2>${waitlistForm(lang)}</article>`
    sendSitePage(response, title, content, lang)
  },
  privacy: textPage('privacy'),
  terms: textPage('terms'),
  waitlist: waitlistPage,
}
