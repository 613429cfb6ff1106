/*
 * Serves one person's view of a business account as a page, and takes the forms on it. A POST
 * hands its form to handlePhoneForm and redirects to the same address, where the next GET builds
 * header, posts, chat and what-ifs anew from the records.
 */
import { platformNameOf } from '../../shared/channels/platform.ts'
import { type Html, html } from '../../shared/html.ts'
import { type Handler, isSameOrigin, readForm } from '../http.ts'
import { sendPage } from '../page.ts'
import { isFollowing } from './following.ts'
import { handlePhoneForm } from './handlePhoneForm.ts'
import type { Phone } from './phone.ts'
import { PHONE_SCRIPT, PHONE_STYLE } from './phoneAssets.ts'
import { choicesHtml } from './phoneChoices.ts'
import { postsHtml } from './phonePosts.ts'
import { threadHtml } from './phoneThread.ts'
import { whatIfHtml } from './phoneWhatIf.ts'

export function phoneHandler(phone: Phone): Handler {
  return async (request, response, url) => {
    if (request.method === 'POST') {
      const form = await readForm(request)
      if (isSameOrigin(request)) handlePhoneForm(phone, form)
      // With 303 the browser follows up with a GET, so a reload does not send the form again. A
      // form from another origin is dropped but gets the same redirect.
      response.writeHead(303, { Location: url.pathname + url.search }).end()
      return
    }
    const content = html`${PHONE_STYLE}<p>This is their phone. <a href="${url.pathname}">Be somebody else</a></p>
      <a id="notice" href="#chat" hidden></a>${accountHtml(phone)}
      <div id="phone"><section id="posts"><h2>Posts</h2>${postsHtml(phone)}</section>
      <article id="chat"><h2>Messages</h2>${threadHtml(phone)}${choicesHtml(phone)}${WRITE_FORM}</article>
      <article id="what-if"><h2>What if</h2>${whatIfHtml(phone)}</article></div>${PHONE_SCRIPT}`
    sendPage(response, phone.customer.name ?? '', content)
  }
}

function accountHtml({ services, channel, conversationPath }: Phone): Html {
  const { name = '', platform } = channel
  const follows = isFollowing(services, conversationPath)
  // The value is the state that a tap asks for, so somebody who follows sends "no".
  const button = html`<button name="follows" value="${follows ? 'no' : 'yes'}"${!follows && html` class="main"`}>${follows ? 'Unfollow' : 'Follow'}</button>`
  // Spreading splits the name by code point, so an emoji at its start is not cut in half.
  return html`<header><span aria-hidden="true">${[...name][0]}</span>
    <p><b>${name}</b><br><small>${platformNameOf(platform)}</small></p>
    <form method="post" id="account" data-live>${button}</form></header>`
}

/**
 * Send has to stay the first button, because Enter in the text field presses the first submit
 * button of a form.
 */
const WRITE_FORM = html`<form method="post"><div class="write">
  <input name="text" aria-label="Message" placeholder="Message" autocomplete="off" maxlength="1000">
  <button class="main" name="write" value="message">Send</button></div>
  <div class="row"><button name="write" value="picture">Picture</button>
  <button name="write" value="story_reply">Answer story</button>
  <button name="write" value="story_mention">Mention in story</button></div></form>`
