import { readStorage, removeStorage, writeStorage } from '../../utils/browserStorage.ts'

/** Which record has come of an editor that began with none: whoever comes back to it goes on with that one. */

/** Posts came first, and open tabs know theirs by this name. */
const keyOf = (arrival: string) => `bm.newPost.${arrival}`

export const rememberNewRecord = (arrival: string, id: string) => writeStorage(keyOf(arrival), id, 'session')

export const newRecordOf = (arrival: string): string | null => readStorage(keyOf(arrival), 'session')

export const forgetNewRecord = (arrival: string) => removeStorage(keyOf(arrival), 'session')
