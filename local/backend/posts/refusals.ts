/*
 * Holds the texts with which calls about posts are refused, in English and Swedish under the same
 * keys. Callers choose a text by its key, and `{n}` is filled in by the call, as with the 30 posts
 * of `createReview`.
 */
import type { MainLanguage } from '../../../shared/locales.ts'

export const REFUSALS = {
  en: {
    gone: 'Post not found.',
    notFailed: 'This post has not failed.',
    partlyOut: 'A post that is partly published cannot become a draft again.',
    noTikTok: 'This TikTok account is no longer connected.',
    notPublished: 'Only a published post can be evergreen.',
    reviewedPosts: 'Pick 1 to {n} drafts or scheduled posts.',
  },
  sv: {
    gone: 'Inlägget finns inte.',
    notFailed: 'Inlägget har inte misslyckats.',
    partlyOut: 'Ett inlägg som är delvis publicerat kan inte bli ett utkast igen.',
    noTikTok: 'TikTok-kontot är inte anslutet längre.',
    notPublished: 'Bara publicerade inlägg kan vara återkommande.',
    reviewedPosts: 'Välj 1 till {n} utkast eller schemalagda inlägg.',
  },
} satisfies Record<MainLanguage, Record<string, string>>
