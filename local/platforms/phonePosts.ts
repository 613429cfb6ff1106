/*
 * Renders the channel's recent posts as a feed, each with its comments and a form to add one. The
 * phone is passed down from feed to post to comment, because a comment needs the conversation path
 * to tell whether this person wrote it.
 */
import { normalizeRecentPost, type RecentPost } from '../../shared/flows/recentPost.ts'
import { type Html, html } from '../../shared/html.ts'
import { collectRecentPosts } from '../backend/flows/comments/collectRecentPosts.ts'
import { type Comment, listPostComments } from '../backend/flows/comments/comment.ts'
import type { Phone } from './phone.ts'

export function postsHtml(phone: Phone): Html {
  const { services, workspace, channel } = phone
  // The posts are collected for the whole workspace, so those of its other channels have to be
  // left out here.
  const posts = collectRecentPosts(services, workspace).filter(({ channelId }) => channelId === channel.id)
  return html`<div id="feed">${posts.map((post) => postHtml(phone, post))}</div>`
}

function postHtml(phone: Phone, post: RecentPost): Html {
  const { services, workspace } = phone
  const { id, text = '', thumbnailUrl } = normalizeRecentPost(post, post.id)
  const picture = thumbnailUrl && html`<img src="${thumbnailUrl}" alt="" loading="lazy">`
  const comments = listPostComments(services, workspace, id).map((comment) => commentHtml(phone, comment))
  return html`<article>${picture}<p>${text}</p>
    <ol id="comments-${id}" data-live>${comments}</ol>
    <form method="post" class="write"><input name="text" aria-label="Comment" placeholder="Comment" required
    autocomplete="off" maxlength="1000"><button name="comment" value="${id}">Post</button></form></article>`
}

function commentHtml({ channel, conversationPath }: Phone, comment: Comment & { id: string }): Html | false {
  const { id, author, text, conversationId, deleted, liked, publicReply } = comment
  if (deleted) return false
  const business = channel.name
  const like = liked && html` <small>❤️ ${business}</small>`
  const reply = publicReply && html`<p class="reply"><b>${business}</b> ${publicReply}</p>`
  // The slash makes the whole last segment count: the id "12" does not match a path that ends in
  // "/312". Without it, the Delete button could appear on somebody else's comment.
  const isOwn = conversationPath.endsWith(`/${conversationId}`)
  const remove = html` <form method="post"><button name="uncomment" value="${id}">Delete</button></form>`
  return html`<li><b>${author.name}</b> ${text}${like}${isOwn && remove}${reply}</li>`
}
