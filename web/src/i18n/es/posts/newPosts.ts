/*
 * Spanish explanations for a post held as a draft because its workspace is suspended. Unlike the
 * neighbouring post texts, these are typed through PackTexts.
 */
import type { newPosts as newPostsEn } from '../../en/posts/newPosts.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The two cases differ in what happens on reactivation: an untouched post goes out at its time, an
 * edited one must be scheduled again.
 */
export const newPosts: PackTexts<typeof newPostsEn> = {
  'newPosts.held':
    'Este espacio de trabajo está suspendido, así que la publicación espera como borrador. Si nadie la cambia, sale a su hora cuando el espacio de trabajo se reactive. Si la cambias, tendrás que programarla otra vez entonces.',
  'newPosts.heldChanged':
    'Este espacio de trabajo está suspendido y la publicación ha cambiado desde entonces. Sigue como borrador: prográmala otra vez cuando el espacio de trabajo se reactive.',
}
