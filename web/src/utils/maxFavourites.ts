/** How many items fit on the phone's navigation bar, beside the Menu button. */
export const MAX_FAVOURITES = 4
