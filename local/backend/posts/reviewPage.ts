/*
 * Shows a client the posts of one review request and stores the answers. A GET finds the request
 * through the token in the link and renders its posts in a single form. A POST saves the
 * unfinished notes, then the answer to the one post whose button was pressed, and redirects back
 * to the page. The answer lands on the post itself, while unfinished notes stay on the request,
 * and the member who asked is told by mail. The time in the field `seen` links the two halves: it
 * tells which version of a post the client answered to.
 */
import { type Html, html, joinHtml } from '../../../shared/html.ts'
import { addMissingProtocol } from '../../../shared/links.ts'
import { mediaIdsOf, type Post, type PostReview } from '../../../shared/posts/post.ts'
import { reviewChangedSince } from '../../../shared/posts/reviewChangedSince.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { trimTo } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { roleIn } from '../../documents/membership.ts'
import { workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import { type Handler, readForm } from '../../http.ts'
import { mainLanguageOf } from '../../language.ts'
import { screenUrl } from '../../outbox/screenUrl.ts'
import { sendPage } from '../../page.ts'
import { buildPublishedItem, type PublishedItem } from '../../publishing/publishedItem.ts'
import { renderPublishedItem } from '../../publishing/publishedPage.ts'
import type { Services } from '../../services.ts'
import { isWorkspaceSuspended } from '../../workspaceFlags.ts'
import { findToken } from '../account/hashedTokens.ts'
import { formatWorkspaceTime } from '../workspaces/formatWorkspaceTime.ts'
import type { ReviewRequest } from './reviews.ts'

export const REVIEW_PATH = /^\/r\/([0-9a-f]+)$/

const TEXTS = {
  en: {
    title: 'Posts to review',
    goesOut: (when: string) => `Goes out on ${when}`,
    planned: (when: string) => `Planned for ${when}`,
    gone: 'This link no longer works. Ask for a new one.',
    approve: 'Approve',
    ask: 'Ask for changes',
    note: 'What should change?',
    noteMissing: 'Write here what should change, and press once more.',
    pending: 'Waiting for your answer',
    approved: 'You approved this post.',
    changes: 'You asked for changes:',
    approvedBefore: 'This post has changed since you approved it. Please look at it again.',
    changesBefore: 'This post has changed since you asked for changes. Please look at it again. You wrote:',
    mediaGone: 'A picture or video in this post has been deleted.',
    sent: 'This post is no longer waiting for a review.',
    mail: {
      // These two keys equal the states of an `Answer`, so `saveAnswer` can look up the subject by
      // state.
      approved: (client: string) => `${client} approved a post`,
      changes: (client: string) => `${client} asked for changes`,
      changedSince: 'The post has changed since they opened it. Their page asks them to look at it again.',
      stillScheduled: (when: string) => `The post goes out on ${when} unless somebody stops it.`,
      open: 'Open the post',
    },
  },
  sv: {
    title: 'Inlägg att granska',
    goesOut: (when: string) => `Går ut ${when}`,
    planned: (when: string) => `Planerat till ${when}`,
    approve: 'Godkänn',
    ask: 'Be om ändringar',
    note: 'Vad ska ändras?',
    noteMissing: 'Skriv här vad som ska ändras, och tryck en gång till.',
    pending: 'Väntar på ditt svar',
    approved: 'Du har godkänt inlägget.',
    changes: 'Du har bett om ändringar:',
    approvedBefore: 'Inlägget har ändrats sedan du godkände det. Titta gärna på det igen.',
    changesBefore: 'Inlägget har ändrats sedan du bad om ändringar. Titta gärna på det igen. Du skrev:',
    mediaGone: 'En bild eller video i inlägget har tagits bort.',
    sent: 'Inlägget väntar inte längre på granskning.',
    mail: {
      approved: (client: string) => `${client} har godkänt ett inlägg`,
      changes: (client: string) => `${client} vill ändra något i ett inlägg`,
      changedSince:
        'Inlägget har ändrats sedan sidan öppnades. Där står nu en fråga om att titta på det igen.',
      stillScheduled: (when: string) => `Inlägget går ut ${when} om ingen stoppar det.`,
      open: 'Öppna inlägget',
    },
  },
}

/**
 * Taken from the Swedish texts because they lack `gone`, which exists only in English: without a
 * valid link there is no workspace whose language could be used.
 */
type Texts = (typeof TEXTS)['sv']

/**
 * Serves the page where the business's client approves posts or asks for changes. There is no sign-in: the link grants
 * access.
 */
export function reviewHandler(services: Services): Handler {
  const { records } = services
  return async (request, response, url) => {
    const token = findToken(services, 'review', REVIEW_PATH.exec(url.pathname)?.[1] ?? '')
    const review = token && !token.isExpired ? records.get<ReviewRequest>(token.subject) : undefined
    // Stands before the check of the method, so a dead link or a suspended workspace stops answers
    // as well as views.
    if (!token || !review || isWorkspaceSuspended(records, token.subject)) {
      sendPage(response, TEXTS.en.title, html`<p>${TEXTS.en.gone}</p>`)
      return
    }
    const workspacePath = workspaceOf(token.subject)
    const { name = '' } = records.readOrEmpty('workspaces', workspacePath)
    const lang = mainLanguageOf(records, workspacePath)
    const texts = TEXTS[lang]
    if (request.method === 'POST') {
      const form = await readForm(request)
      const answer = parseAnswer(form)
      // Runs even if the answer turns out to lack a note, so that text typed at the other posts
      // survives the redirect.
      saveNotes(services, token.subject, review, form, answer)
      const isNoteMissing = answer.state === 'changes' && !answer.note
      if (!isNoteMissing) saveAnswer(services, token.subject, review, answer)
      // The id comes from the form and ends up in a header and a URL, so it has to be encoded.
      const fragment = encodeURIComponent(answer.postId)
      // Status 303 makes the browser load the page with GET, so a reload doesn't send the answer
      // again. If the note for `p7` is missing, the address ends in `?note=p7#p7`, which shows the
      // hint and scrolls to that post.
      response
        .writeHead(303, {
          Location: `${url.pathname}${isNoteMissing ? `?note=${fragment}` : ''}#${fragment}`,
        })
        .end()
      return
    }
    // Posts that have been deleted since the request are left out.
    const posts = review.postIds.flatMap((id) => {
      const post = records.readIn(workspacePath, 'posts', id)
      const noteField = { note: review.notes?.[id] ?? '', isNoteMissing: url.searchParams.get('note') === id }
      return post ? renderPost(services, workspacePath, post, texts, noteField) : []
    })
    // One form surrounds all posts, so each press sends the notes of all of them. `seen` is the
    // server's time, which makes it comparable with the times stored on the posts.
    const content = html`<p><strong>${name}</strong></p><p>${review.message}</p>
      <form method="post"><input type="hidden" name="seen" value="${services.clock.now()}">${posts}</form>`
    sendPage(response, texts.title, content, lang)
  }
}

const canBeReviewed = ({ status }: Post) => status === 'draft' || status === 'scheduled'

interface Answer {
  postId: string
  state: 'approved' | 'changes'
  note: string
  seenAt: number
}

/**
 * The limit equals the `maxlength` of the text box, which only browsers enforce. Trimming comes
 * last, so a note of only spaces counts as missing.
 */
const readNote = (form: URLSearchParams, postId: string): string =>
  trimTo(form.get(`note ${postId}`), 1000).trim()

/**
 * Splits the value of the pressed button: `changes p1` gives the state `changes` and the post
 * `p1`. Anything but `approved` counts as a request for changes, so an unknown value never
 * approves a post. A note typed beside an approval is dropped.
 */
function parseAnswer(form: URLSearchParams): Answer {
  const [pressed, postId = ''] = (form.get('answer') ?? '').split(' ')
  const state = pressed === 'approved' ? 'approved' : 'changes'
  return {
    postId,
    state,
    note: state === 'changes' ? readNote(form, postId) : '',
    seenAt: timestampMs(form.get('seen')),
  }
}

/** Saves unfinished notes on the other posts, so that the reloaded page still has them. */
function saveNotes(
  { records }: Services,
  reviewPath: string,
  { postIds }: ReviewRequest,
  form: URLSearchParams,
  answer: Answer,
): void {
  // Takes only posts of this request whose field was sent. An emptied field counts too, so the
  // client can take a note back.
  const otherPostIds = postIds.filter((id) => id !== answer.postId && form.has(`note ${id}`))
  if (otherPostIds.length === 0) return
  records.merge(reviewPath, { notes: Object.fromEntries(otherPostIds.map((id) => [id, readNote(form, id)])) })
}

function saveAnswer(services: Services, reviewPath: string, request: ReviewRequest, answer: Answer) {
  const { records, documents, clock, outbox, accounts } = services
  const workspacePath = workspaceOf(reviewPath)
  const { postId, state, note, seenAt } = answer
  const path = recordPath(workspacePath, 'posts', postId)
  // The id comes from the form, so it must be in the request. Otherwise one link could answer for
  // other posts of the workspace.
  const post = request.postIds.includes(postId) ? records.read('posts', path) : undefined
  // The post may have been published or deleted while the page was open. The answer is then
  // dropped.
  if (!post || !canBeReviewed(post)) return
  const { clientName } = request
  // Dates the answer to when the page was rendered, so that later edits of the post count as changes since the answer.
  const at = new Date(Math.min(seenAt || clock.now(), clock.now()))
  const review: PostReview = { state, clientName, note, at }
  records.merge(path, { review })
  // The one who asked may have left the workspace since. The answer is already stored by now, so
  // only the mail is skipped.
  const isMember = roleIn(documents, idInPath(workspacePath), request.askedBy) !== undefined
  const email = isMember && accounts.get(request.askedBy)?.email
  if (!email) return
  const texts = TEXTS[mainLanguageOf(records, workspacePath)].mail
  // `post` was read before the answer was stored, so the new review is laid over it for the
  // comparison. An approval has no note, and its mail quotes the post instead, unless the post has
  // changed.
  const lines = reviewChangedSince({ ...post, review })
    ? [note, texts.changedSince]
    : [note || (post.baseText ?? '')]
  // Asking for changes leaves the schedule as it is, so the mail warns that the post still goes
  // out.
  if (state === 'changes' && post.status === 'scheduled') {
    const when = formatWorkspaceTime(services, workspacePath, timestampMs(post.scheduledAt))
    lines.push(texts.stillScheduled(when))
  }
  outbox.send({
    to: email,
    subject: texts[state](clientName),
    text: lines.filter(Boolean).join('\n\n'),
    link: { label: texts.open, url: screenUrl(services, workspacePath, `compose/${postId}`) },
  })
}

/**
 * Renders one post with its buttons, or without them if it can no longer be reviewed. Channels
 * that get the same version share one view.
 */
function renderPost(
  services: Services,
  workspacePath: string,
  post: Post,
  texts: Texts,
  noteField: { note: string; isNoteMissing: boolean },
): Html {
  const path = recordPath(workspacePath, 'posts', post.id)
  const targets = Object.entries(post.targets ?? {})
  const items = targets.map(([channelId, target]) => {
    const channel = services.records.readIn(workspacePath, 'channels', channelId)
    return buildPublishedItem(services, path, post, target, channel?.name ?? '')
  })
  /** Equal for channels that get the same post. Some channels allow no link, and so have none. */
  const versionKey = ({ text, media, title, link, firstComment }: PublishedItem) =>
    JSON.stringify([text, media, title, link || addMissingProtocol(post.link ?? ''), firstComment])
  const views = items.flatMap((item) => {
    // Keeps an item only if it is the first of its equals. If `c1` and `c2` match, `c1` gives a
    // view that names both, and `c2` gives none.
    const equalItems = items.filter((other) => versionKey(other) === versionKey(item))
    if (equalItems[0] !== item) return []
    // The first of the equal items may be on a channel without links, so one that has a link is
    // shown if there is any.
    return renderPublishedItem(equalItems.find(({ link }) => link) ?? item, equalItems)
  })
  // A post without targets has no channel to imitate, so its plain text is shown.
  const content = views.length > 0 ? joinHtml(views, html`<hr>`) : html`<p>${post.baseText}</p>`
  if (!canBeReviewed(post)) return html`<article>${content}<p id="${post.id}">${texts.sent}</p></article>`
  const at = timestampMs(post.scheduledAt)
  // Stays empty for a missing or past time, which also drops the heading below.
  const when = at > services.clock.now() ? formatWorkspaceTime(services, workspacePath, at) : ''
  const isMediaGone = mediaIdsOf(post).some(
    (id) => !services.records.get(recordPath(workspacePath, 'media', id)),
  )
  const time = post.status === 'scheduled' ? texts.goesOut(when) : texts.planned(when)
  // The values of the buttons and the names of the text boxes must keep the form that
  // `parseAnswer` and `readNote` expect. The `id` is the target of the redirect.
  return html`<article>${when && html`<h2>${time}</h2>`}${content}
    ${isMediaGone && html`<p><strong>${texts.mediaGone}</strong></p>`}
    <p id="${post.id}" style="scroll-margin-top:25vh"><strong>${formatReviewState(post, texts)}</strong> ${post.review?.note}</p>
    <p><button class="main" name="answer" value="approved ${post.id}">${texts.approve}</button></p>
    <label>${texts.note}<textarea name="note ${post.id}" rows="3" maxlength="1000">${noteField.note}</textarea></label>
    ${noteField.isNoteMissing && html`<p role="alert">${texts.noteMissing}</p>`}
    <button name="answer" value="changes ${post.id}">${texts.ask}</button></article>`
}

/**
 * A post without a review counts as pending. If the post has changed since the answer, `approved`
 * becomes the key `approvedBefore`, so each answered state needs such a twin in the texts.
 */
function formatReviewState(post: Post, texts: Texts): string {
  const { state = 'pending' } = post.review ?? {}
  if (state === 'pending') return texts.pending
  return texts[reviewChangedSince(post) ? (`${state}Before` as const) : state]
}
