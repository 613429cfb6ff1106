/**
 * Fills up to two digits: 7 gives "07", while 123 stays as it is.
 */
export const pad2 = (number: number): string => String(number).padStart(2, '0')
