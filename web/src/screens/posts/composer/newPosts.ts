import { readStorage, removeStorage, writeStorage } from '../../../utils/browserStorage.ts'

/** Which post a composer has begun that was opened for a new one: whoever comes back to it goes on with that post. */

const keyOf = (arrival: string) => `bm.newPost.${arrival}`

export const rememberNewPost = (arrival: string, id: string) => writeStorage(keyOf(arrival), id, 'session')

export const newPostOf = (arrival: string): string | null => readStorage(keyOf(arrival), 'session')

export const forgetNewPost = (arrival: string) => removeStorage(keyOf(arrival), 'session')
