/** The reason that the backend gives when the link of a mail is used up, too old, or replaced by a newer one. */
export const DEAD_LINK = 'dead_link'
