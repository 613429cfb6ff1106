/** How many screens a member can put on the phone's navigation bar, beside the Menu button. */
export const MAX_PHONE_BAR_ITEMS = 4
