import { readStorage, removeStorage, writeStorage } from '../../../utils/browserStorage.ts'

/**
 * Remembers the id of the post that was begun in a new composer. `arrival` is the key of the composer's history entry,
 * so going back to that entry continues the same post.
 */

const keyOf = (arrival: string) => `bm.newPost.${arrival}`

export const rememberNewPost = (arrival: string, id: string) => writeStorage(keyOf(arrival), id, 'session')

export const getNewPost = (arrival: string): string | null => readStorage(keyOf(arrival), 'session')

export const forgetNewPost = (arrival: string) => removeStorage(keyOf(arrival), 'session')
