import type { newPosts as newPostsEn } from '../../en/posts/newPosts.ts'

export const newPosts: Record<keyof typeof newPostsEn, string> = {
  'newPosts.held':
    'Arbetsytan är avstängd, så inlägget väntar som utkast. Det går ut på sin tid om arbetsytan är öppen igen då. Vill du behålla det som utkast tar du bort tiden och sparar.',
}
