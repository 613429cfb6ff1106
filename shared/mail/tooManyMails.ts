/** The reason that the backend gives when it sends no more mails to an address for a while. */
export const TOO_MANY_MAILS = 'too_many_mails'

/** The same when it sends none to anybody for whoever asks, since they have had so many sent today. */
export const TOO_MANY_READERS = 'too_many_readers'
