/*
 * Holds the two German notices for a post kept as a draft by a suspended workspace: an unchanged
 * post goes out at its time after reopening, a changed one must be scheduled again.
 */
import type { newPosts as newPostsEn } from '../../en/posts/newPosts.ts'
import type { PackTexts } from '../../packTexts.ts'

export const newPosts: PackTexts<typeof newPostsEn> = {
  'newPosts.held':
    'Dieser Arbeitsbereich ist gesperrt, deshalb wartet der Beitrag als Entwurf. Wenn ihn niemand ändert, geht er zu seinem Termin raus, sobald der Arbeitsbereich wieder offen ist. Änderst du ihn, musst du ihn danach neu planen.',
  'newPosts.heldChanged':
    'Dieser Arbeitsbereich ist gesperrt, und der Beitrag wurde seitdem geändert. Er bleibt ein Entwurf: Plane ihn neu, sobald der Arbeitsbereich wieder offen ist.',
}
