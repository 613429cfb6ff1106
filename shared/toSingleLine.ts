/** Invisible characters for the writing direction, which can reorder the text after them. */
export const DIRECTION_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g

/** Makes one line of a stranger's text, so that it can't look like several entries of a list. */
export const toSingleLine = (text: string): string =>
  text
    .replace(DIRECTION_MARKS, '')
    .replace(/[\s\p{Cc}]+/gu, ' ')
    .trim()
