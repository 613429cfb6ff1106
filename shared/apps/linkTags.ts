import { recordOf } from '../stored.ts'

/** Links in sent messages get UTM parameters, unless the workspace has turned them off. */
export const areLinksTagged = (stored: unknown): boolean => recordOf(stored).utm !== false
