/*
 * Explains in French why a post stays a draft while its workspace is suspended.
 */
import type { newPosts as newPostsEn } from '../../en/posts/newPosts.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The two texts promise different things: an untouched post still leaves at its planned time after
 * reopening, a changed one has to be scheduled again.
 */
export const newPosts: PackTexts<typeof newPostsEn> = {
  'newPosts.held':
    'Cet espace de travail est suspendu : la publication attend donc sous forme de brouillon. Si personne ne la modifie, elle partira à l’heure prévue une fois l’espace rouvert. Si vous la modifiez, reprogrammez-la à ce moment-là.',
  'newPosts.heldChanged':
    'Cet espace de travail est suspendu, et la publication a été modifiée depuis. Elle reste un brouillon : reprogrammez-la une fois l’espace rouvert.',
}
