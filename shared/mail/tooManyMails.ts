/** The reason that the backend gives when it sends no more mails to an address for a while. */
export const TOO_MANY_MAILS = 'too_many_mails'
