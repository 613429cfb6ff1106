/** How many screens a member can put on the phone's navigation bar, beside the Menu button. */
export const MAX_FAVOURITES = 4
