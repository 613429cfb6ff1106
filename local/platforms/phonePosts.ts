import { normalizeRecentPost, type RecentPost } from '../../shared/flows/recentPost.ts'
import { type Comment, commentsUnder } from '../backend/flows/comments/comment.ts'
import { recentPosts } from '../backend/flows/comments/recentPosts.ts'
import { escapeHtml } from '../http.ts'
import type { Phone } from './phone.ts'

/** The account's posts, with what people have written under them. */
export function postsHtml(phone: Phone): string {
  const { services, workspace, channel } = phone
  const posts = recentPosts(services, workspace).filter(({ channelId }) => channelId === channel.id)
  return `<div id="feed">${posts.map((post) => postHtml(phone, post)).join('')}</div>`
}

function postHtml({ services, workspace, channel }: Phone, post: RecentPost): string {
  const { id, text = '', thumbnailUrl } = normalizeRecentPost(post, post.id)
  const picture = thumbnailUrl ? `<img src="${escapeHtml(thumbnailUrl)}" alt="" loading="lazy">` : ''
  const comments = commentsUnder(services, workspace, id).map((comment) =>
    commentHtml(comment, channel.name ?? ''),
  )
  return `<article>${picture}<p>${escapeHtml(text)}</p>
    <ol id="comments-${escapeHtml(id)}" data-live>${comments.join('')}</ol>
    <form method="post" class="write"><input name="text" aria-label="Comment" placeholder="Comment" required
    autocomplete="off" maxlength="1000"><button name="comment" value="${escapeHtml(id)}">Post</button></form></article>`
}

function commentHtml({ author, text, deleted, liked, publicReply }: Comment, business: string): string {
  if (deleted) return ''
  const like = liked ? ` <small>❤️ ${escapeHtml(business)}</small>` : ''
  const reply = publicReply
    ? `<p class="reply"><b>${escapeHtml(business)}</b> ${escapeHtml(publicReply)}</p>`
    : ''
  return `<li><b>${escapeHtml(author.name ?? '')}</b> ${escapeHtml(text)}${like}${reply}</li>`
}
