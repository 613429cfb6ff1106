import { recordOf } from '../stored.ts'

/** Links that are sent get campaign tags, unless the workspace has turned that off. */
export const areLinksTagged = (stored: unknown): boolean => recordOf(stored).utm !== false
