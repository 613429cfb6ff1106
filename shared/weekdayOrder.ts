/** From Monday to Sunday, numbered as in `Date.getDay()`, where Sunday is 0. */
export const WEEKDAY_ORDER = [1, 2, 3, 4, 5, 6, 0] as const
