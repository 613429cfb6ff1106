/** The most that fit on the phone's bar beside the Menu button. */
export const MAX_FAVOURITES = 4
