/*
 * Portuguese wording for posts held back while a workspace is suspended.
 */
import type { newPosts as newPostsEn } from '../../en/posts/newPosts.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * An untouched post goes out by itself after reactivation; a changed one must be scheduled again,
 * so the texts aren't interchangeable.
 */
export const newPosts: PackTexts<typeof newPostsEn> = {
  'newPosts.held':
    'Este espaço de trabalho está suspenso, por isso o post espera como rascunho. Se ninguém mexer nele, ele sai no horário marcado quando o espaço de trabalho for reativado. Se você mudar algo, agende de novo depois.',
  'newPosts.heldChanged':
    'Este espaço de trabalho está suspenso, e o post foi alterado desde então. Ele continua como rascunho: agende de novo quando o espaço de trabalho for reativado.',
}
