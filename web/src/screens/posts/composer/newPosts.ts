import { readStorage, removeStorage, writeStorage } from '../../../utils/browserStorage.ts'

/** Which post has come of a composer that began with none: whoever comes back to it goes on with that post. */

const keyOf = (arrival: string) => `bm.newPost.${arrival}`

export const rememberNewPost = (arrival: string, postId: string) =>
  writeStorage(keyOf(arrival), postId, 'session')

export const newPostOf = (arrival: string): string | null => readStorage(keyOf(arrival), 'session')

export const forgetNewPost = (arrival: string) => removeStorage(keyOf(arrival), 'session')
