/*
 * Swedish texts for a post held back as a draft because its workspace is suspended.
 */
import type { newPosts as newPostsEn } from '../../en/posts/newPosts.ts'

/**
 * The difference is what happens on reopening: an unchanged post goes out at its time, a changed
 * one must be scheduled again.
 */
export const newPosts: Record<keyof typeof newPostsEn, string> = {
  'newPosts.held':
    'Arbetsytan är avstängd, så inlägget väntar som utkast. Om ingen ändrar det går det ut på sin tid när arbetsytan är öppen igen. Ändrar du det får du schemalägga det på nytt då.',
  'newPosts.heldChanged':
    'Arbetsytan är avstängd, och inlägget har ändrats sedan dess. Det förblir ett utkast: schemalägg det på nytt när arbetsytan är öppen.',
}
