/** A month as monthly counts are kept: YYYY-MM, in UTC. */
export const monthKeyOf = (date: Date | number): string => new Date(date).toISOString().slice(0, 7)
