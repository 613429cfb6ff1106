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

function postHtml(phone: Phone, post: RecentPost): string {
  const { services, workspace } = phone
  const { id, text = '', thumbnailUrl } = normalizeRecentPost(post, post.id)
  const picture = thumbnailUrl ? `<img src="${escapeHtml(thumbnailUrl)}" alt="" loading="lazy">` : ''
  const comments = commentsUnder(services, workspace, id).map((comment) => commentHtml(phone, comment))
  return `<article>${picture}<p>${escapeHtml(text)}</p>
    <ol id="comments-${escapeHtml(id)}" data-live>${comments.join('')}</ol>
    <form method="post" class="write"><input name="text" aria-label="Comment" placeholder="Comment" required
    autocomplete="off" maxlength="1000"><button name="comment" value="${escapeHtml(id)}">Post</button></form></article>`
}

function commentHtml({ channel, conversationPath }: Phone, comment: Comment & { id: string }): string {
  const { id, author, text, conversationId, deleted, liked, publicReply } = comment
  if (deleted) return ''
  const business = escapeHtml(channel.name ?? '')
  const like = liked ? ` <small>❤️ ${business}</small>` : ''
  const reply = publicReply ? `<p class="reply"><b>${business}</b> ${escapeHtml(publicReply)}</p>` : ''
  const isOwn = conversationPath.endsWith(`/${conversationId}`)
  const remove = ` <form method="post"><button name="uncomment" value="${id}">Delete</button></form>`
  return `<li><b>${escapeHtml(author.name ?? '')}</b> ${escapeHtml(text)}${like}${isOwn ? remove : ''}${reply}</li>`
}
